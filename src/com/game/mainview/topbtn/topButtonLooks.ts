import type { BUTTONSORTRESOURCE } from 'ResourceSystem/csv';
import { ActResourceCfgObj } from 'ResourceSystem/data/ActResourceCfgObj';
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { BoneTreasureModel } from 'com/game/boneTreasure/model/BoneTreasureModel';
import { GlazedPagodaModel } from 'com/game/glazedPagoda/model/GlazedPagodaModel';
import { HighActivityModel } from 'com/game/highActivity/model/HighActivityModel';
import { ReddotConst } from 'com/game/reddot/ReddotConst';

const FOLDER = 'art/res/buttons2/';

/** Functions that have the icon of a certain activity. */
const activityIcons: Readonly<Record<number, () => string | undefined>> = {
  31240: () => activityIcon(10210) ?? `${FOLDER}a_1021001.png`,
  31296: () => ActResourceCfgObj.ins.getBtnIcon(ActivityModel.ins.getActivityResIdByActId(10310)),
};
/** Functions whose icon is not named after their own id. */
const iconNames: Readonly<Record<number, (row: BUTTONSORTRESOURCE) => number | undefined>> = {
  10226: () => 102261,
  31271: ({ activityId }) => ActivityModel.ins.GetInfoDicByActivityId(activityId[0])?.id,
};

export function iconOf(row: BUTTONSORTRESOURCE): string {
  const ofActivity = row.isNewIcon !== 0 ? activityIcon(row.activityId[0]) : undefined;
  const name = iconNames[row.id]?.(row) ?? row.id;
  return activityIcons[row.id]?.() || ofActivity || `${FOLDER}${name}.png`;
}

function activityIcon(activityId: number): string | undefined {
  const resourceId = ActivityModel.ins.getActivityResIdByActId(activityId);
  return resourceId > 0 ? `${FOLDER}a_${resourceId}.png` : undefined;
}

/** Red dots that functions have in place of their activities'. */
const ownDots: Readonly<Record<number, readonly string[]>> = {
  31253: [ReddotConst.HIGH_ACTIVITY_MAIN],
  31280: [ReddotConst.FLASH_SALE],
  31270: [ReddotConst.GLOBAL_CHAMPION_MAIN],
  31273: [ReddotConst.ALLIANCE_MOBILIZATION],
  31281: [ReddotConst.WEEKENDWEAL, ReddotConst.WEEKENDWEAL_REW],
  31296: [ReddotConst.BONE_TREASURE],
  31291: [ReddotConst.KELDER_WAR],
  31318: [ReddotConst.PRIVILEGECARD],
};

/** These write their red dots only once they exist. */
const watchers: Readonly<Record<number, () => unknown>> = {
  31253: () => HighActivityModel.ins,
  31296: () => BoneTreasureModel.ins,
  31300: () => GlazedPagodaModel.ins,
};

/** The paths of the red dots that a function's button shows. */
export function dotPathsOf({ id, activityId }: BUTTONSORTRESOURCE): readonly string[] {
  watchers[id]?.();
  return ownDots[id] ?? activityId.map((activity) => `${ReddotConst.ACTIVITY}|${activity}`);
}
