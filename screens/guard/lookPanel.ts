/*
 * Shows up to three guards of the player held in the look-up model, each with its total
 * attributes. The rows only display; none of them gets a button here.
 */
import { BoneEquipModel } from 'com/game/boneEquip/model/BoneEquipModel';
import { GuardCfgObj } from 'com/game/guard/model/GuardCfgObj';
import { otherPlayerInfoModel } from 'com/game/otherPlayerInfo/model/otherPlayerInfoModel';
import type { Guard } from 'com/zkProtocol/item';
import { OVER_DETAILS } from '../details/layer';
import { attrText, board, say } from '../kit';
import { guardRow } from './parts';

/** Another player's guards, with what each brings on its position. */
export const LookGuardNewPanel = board(() => {
  const player = otherPlayerInfoModel.ins.PlayerInfo;
  // Without player info there is nothing to draw.
  if (!player) return null;
  const { guardInfo, guardSecondInfo, guardThirdInfo, dezarType, boneInfoMap } = player;
  // An absent position or empty item adds no row, so a player with guards on 1 and 3 gets two
  // rows.
  const guards = [guardInfo, guardSecondInfo, guardThirdInfo].flatMap((info) => (info?.item as Guard | null) ?? []);
  const toRow = (guard: Guard) => {
    const own = GuardCfgObj.ins.getAttrByIdLvStar(guard.itemModelId, guard.level, guard.star);
    // The guard's own attributes go in as the base for the total.
    const total = BoneEquipModel.ins.getTotalSpAttr(guard, dezarType, own, boneInfoMap);
    return { ...guardRow(guard), lines: [attrText(total)] };
  };
  return { title: say('守护', 'Guards'), rows: guards.map(toRow) };
}, OVER_DETAILS);
