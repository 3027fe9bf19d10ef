/*
 * Turns the guards sent along with another player into a tab. The three guard slots are flattened
 * into one list, and the page then makes a row for each entry, with its attributes as a line
 * below.
 */
import { BoneEquipModel } from 'com/game/boneEquip/model/BoneEquipModel';
import { GuardCfgObj } from 'com/game/guard/model/GuardCfgObj';
import type { Guard } from 'com/zkProtocol/item';
import type { PlayerShowInfo } from 'com/zkProtocol/player';
import { attrText, say, type Tab } from '../kit';
import { guardRow } from './parts';

/** Another player's guards, with what each brings on its position. Who has none gets no tab. */
export function otherGuardsTab(player: PlayerShowInfo): Tab | false {
  const { guardInfo, guardSecondInfo, guardThirdInfo, dezarType, boneInfoMap } = player;
  // An empty slot yields [] and drops out, so the rows keep slot order without gaps.
  const guards = [guardInfo, guardSecondInfo, guardThirdInfo].flatMap((info) => (info?.item as Guard | null) ?? []);
  const toRow = (guard: Guard) => {
    const own = GuardCfgObj.ins.getAttrByIdLvStar(guard.itemModelId, guard.level, guard.star);
    const total = BoneEquipModel.ins.getTotalSpAttr(guard, dezarType, own, boneInfoMap);
    return { ...guardRow(guard), lines: [attrText(total)] };
  };
  // The attribute totals are worked out when the page is asked for, not when the tab is made.
  return guards.length > 0 && { label: say('守护', 'Guards'), page: () => ({ rows: guards.map(toRow) }) };
}
