/*
 * Holds the measures, the caption and button builders and the wording that the field boss screens
 * share. The wording is worked out from the models at each call, so a screen has to call again to
 * show a change.
 */
import type { FORESTBOSSRESOURCE } from 'ResourceSystem/csv/adventure';
import { ForestBossModel } from 'com/game/forestBoss/model/ForestBossModel';
import { MonsterCfgObj } from 'com/game/info/vo/MonsterCfgObj';
import type { ViewProps } from 'engine';
import { say } from '../kit';
import { button, text } from '../kit/parts';

export const SIZE = { width: 576, height: 1024 };

/** Words that can be read over any picture. */
export function caption(props: ViewProps) {
  // The caller's props come last and override any default, as a left-aligned list does.
  return text({ width: SIZE.width, align: 'center', color: '#fffbe8', stroke: 4, strokeColor: '#3a2a18', ...props });
}

/** One of four buttons along the bottom. */
export function lowButton(name: string, place: number, color = 'c_style1') {
  // Places count from 0 to 3: place 3 lies at x 436.
  return button({ var: name, x: 16 + 140 * place, y: 936, sizeType: 'size_8', color });
}

export function lineName(line: number): string {
  const name = ForestBossModel.ins.getLineNameByLineId(line);
  return ForestBossModel.ins.getIsSpecialLine(line) ? name.replace(/:$/, '') : say(`${name}线`, `Line ${name}`);
}

export function bossName({ objectId }: FORESTBOSSRESOURCE): string {
  return MonsterCfgObj.ins.getCfgById(objectId)?.name ?? '';
}

export function killsText(): string {
  const model = ForestBossModel.ins;
  // Never shows less than 0, even if the value used exceeds the total.
  const left = Math.max(0, model.totalTiredTimes - model.tiredValue());
  const double = model.getIsDouble() ? say('　双倍掉落', ' · Double loot') : '';
  return `${say('剩余次数', 'Kills left')} ${left}/${model.totalTiredTimes}${double}`;
}
