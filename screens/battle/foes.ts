import type { MAPRESOURCE } from 'ResourceSystem/csv';
import { ObjectresourceCfgObj } from 'ResourceSystem/data/ObjectresourceCfgObj';
import { rewardOf } from '../activities/tabs';
import { type Goods, type Row, say } from '../kit';

/** A card for a fight that can be had: who waits there, and what a win gives. */
export function foeRow(name: string, objectId: number, level?: number, rewards: readonly Goods[] = []): Row {
  const monster = ObjectresourceCfgObj.ins.getElement(objectId);
  return {
    name,
    icon: `art/res/head/${monster?.bossIcon}.png`,
    note: level === undefined ? monster?.name : say(`${monster?.name} ${level}级`, `${monster?.name}, Lv.${level}`),
    rewards,
  };
}

export function mapRow({ objectId, monsterLevel, passRewardShow }: MAPRESOURCE, name: string): Row {
  return foeRow(name, objectId, monsterLevel, rewardOf(Number(passRewardShow)));
}

/** How a card of a fight that is won looks. */
export function passed(): Partial<Row> {
  return { value: say('已通关', 'Passed'), rewards: [] };
}
