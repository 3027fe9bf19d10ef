import * as csv from 'ResourceSystem/csv';
import { MapresourceCfgObj } from 'ResourceSystem/data/MapresourceCfgObj';
import { ChallengeTowerResourceCfgObj } from 'com/game/crackdownPagoda/model/ChallengeTowerResourceCfgObj';
import { SoulRoadCfgObj } from 'com/game/soulRoad/model/SoulRoadCfgObj';
import { replaceInfos } from 'com/utils/placeholders';

/** What a row's `isReplace` puts into its text. */
const PLAIN = 1;
const TOWER_LAYER = 2;
const ROAD_MAP = 3;

/** The text of a config field with its placeholder filled; only these fields have one. */
export function getNewDes(row: object, field: string): string {
  if (row instanceof csv.ACTIVITYQUESTRESOURCE || row instanceof csv.ALLIANCEMOBILIZATIONTASKRESOURCE) {
    return field === 'targetText' ? targetText(row.targetText, row.isReplace, row.targetDefs[0]?.value) : '';
  }
  if (row instanceof csv.TASKRESOURCE) {
    if (field !== 'describe') return '';
    const target = row.task[0]?.param;
    if (row.isReplace === ROAD_MAP) return roadText(row.describe, target, row.type);
    return targetText(row.describe, row.isReplace, target);
  }
  if (row instanceof csv.CHALLENGETOWERPASSREWARDRESOURCE) {
    return field === 'desc' ? plainText(row.desc, row.isReplace, row.unlockStorey) : '';
  }
  if (row instanceof csv.CHALLENGETOWERRESOURCE) {
    return field === 'name' ? plainText(row.name, row.isReplace, `${row.storey}-${row.stage}`) : '';
  }
  if (row instanceof csv.MAPRESOURCE) {
    return field === 'name' ? plainText(row.name, row.isReplace, row.corresponding) : '';
  }
  return '';
}

type Target = number | string | undefined;

function plainText(text: string, isReplace: number, value: Target): string {
  return isReplace === PLAIN ? fill(text, value) : text;
}

/** Without a target the placeholder is removed. */
function targetText(text: string, isReplace: number, target: Target): string {
  if (isReplace !== TOWER_LAYER) return plainText(text, isReplace, target);
  if (target === undefined) return fill(text, target);
  const layer = ChallengeTowerResourceCfgObj.ins.getData(Number(target));
  return layer ? fill(text, getNewDes(layer, 'name')) : '';
}

/** The map's id stands between the first two colons of the target. */
function roadText(text: string, target: Target, type: number): string {
  if (target === undefined) return fill(text, target);
  const map = MapresourceCfgObj.ins.getMapById(String(target).split(':')[1]);
  return map ? fill(text, SoulRoadCfgObj.ins.getTaskNameById(map.id, type)) : '';
}

function fill(text: string, value: Target): string {
  return replaceInfos(text, [value]);
}
