import type { TALENTRESOURCE } from 'ResourceSystem/csv';
import { LotteryCfgObj } from 'ResourceSystem/data/LotteryCfgObj';
import { canPay } from 'com/game/bag/costs';
import { BagModel } from 'com/game/bag/model/BagModel';
import { LotteryModel } from 'com/game/lottery/model/LotteryModel';
import { ToolKit } from 'com/utils/ToolKit';
import type { TalentVO } from 'com/zkProtocol/talent';
import { numbersOf, RuneCfgObj } from './RuneCfgObj';

/** What a player can do with a talent, and when he can draw one. */

export const TALENT_DRAW = 30078;
const DAY_MS = 86_400_000;

export function canLevelUp({ level, breakLv }: TalentVO): boolean {
  const present = RuneCfgObj.ins.getTalentUpdateInfoByLv(level);
  const next = RuneCfgObj.ins.getTalentUpdateInfoByLv(level + 1);
  if (!present || !next) return false;
  return breakLv >= next.unlock && canPay([present.cost1, present.cost2].filter(Boolean));
}

/** None after the last break. */
export function piecesToBreak({ id, breakLv }: TalentVO): number | undefined {
  return numbersOf(RuneCfgObj.ins.getTalentStarCfgByGrade(id)?.cost)[breakLv];
}

export function canBreak(talent: TalentVO): boolean {
  return talent.pieceNum >= (piecesToBreak(talent) ?? Number.POSITIVE_INFINITY);
}

export function hasEmptySlot({ level, talentMarks }: TalentVO, { stoneNum, stoneUnlock }: TALENTRESOURCE): boolean {
  return numbersOf(stoneUnlock).some((unlock, i) => i < stoneNum && level >= unlock && !talentMarks.get(i + 1));
}

/** The marks in the player's container that a talent takes. */
export function fittingMarks({ stoneType }: TALENTRESOURCE) {
  const rows = RuneCfgObj.ins.getMarkInfosByType(numbersOf(stoneType));
  const held = BagModel.ins.GetTalentMarkBag().GetItemList();
  return held.filter(({ itemModelId }) => rows.some(({ itemId }) => itemId === itemModelId));
}

export function canPayDraw(): boolean {
  const draw = LotteryCfgObj.ins.GetCfgByButtonId(TALENT_DRAW);
  return draw ? canPay([{ modelId: draw.itemId, num: draw.itemNum }]) : false;
}

export function hasFreeDraw(): boolean {
  return lastFreeDraw() <= 0 || ToolKit.getServerTimeMS() - dayOfLastFreeDraw() > DAY_MS;
}

/** The server's midnight before the last free draw, in milliseconds; 0 when there was none. */
export function dayOfLastFreeDraw(): number {
  const seconds = lastFreeDraw();
  return seconds === 0 ? 0 : ToolKit.getTimeMSByServerData(ToolKit.getServerDateByTimeMS(seconds * 1000).at(0));
}

function lastFreeDraw(): number {
  return LotteryModel.ins.getParam(TALENT_DRAW, 'FREE_DRAW_SECOND_TIME');
}
