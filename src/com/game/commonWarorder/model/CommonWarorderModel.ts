import type { HUNTINGSOULBATTLEPASSRESOURCE } from 'ResourceSystem/csv';
import { BadgeEnum } from 'com/badge/BadgeEnum';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { claimableRows, freeAndPaid } from 'com/game/common/rewardLines';
import type { RewardDefines } from 'com/game/missionEnd/model/RewardDefines';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { TableWordIndex } from 'com/utils/TableWordIndex';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import type { SM_BattlePassInfo } from 'com/zkProtocol/battlepass';
import { EventDispatcher, single } from 'engine';
import { CommonWarorderCfgObj, HUNT_PASS_FUNCTION } from './CommonWarorderCfgObj';

const HUNT_SCORE_ITEM = 108;

/** Passes with a score and a free and a paid line, by their function. The event carries that function. */
export class CommonWarorderModel extends EventDispatcher<'UPDATE_INFO'> {
  static get ins() {
    return single(CommonWarorderModel);
  }

  readonly progressInfo = new Map<number, SM_BattlePassInfo>();

  updateInfo(functionId: number, info: SM_BattlePassInfo) {
    this.progressInfo.set(functionId, info);
    this.event('UPDATE_INFO', functionId);
    this.updateRed(functionId);
  }
  getProgressInfo(functionId: number): SM_BattlePassInfo | undefined {
    return this.progressInfo.get(functionId);
  }
  /** The paid line is bought. */
  isunlockRechargeGift(functionId: number): boolean {
    return this.getProgressInfo(functionId)?.pay ?? false;
  }
  getScore(functionId: number): number {
    return this.getProgressInfo(functionId)?.curr ?? 0;
  }
  /** The score that a row needs. */
  getCfgValueByFuncId(functionId: number, row: HUNTINGSOULBATTLEPASSRESOURCE): number | undefined {
    return functionId === HUNT_PASS_FUNCTION ? row.times : undefined;
  }
  /** The first row that is not reached, or 0. */
  getRewardRedId(functionId: number): number {
    const info = this.getProgressInfo(functionId);
    if (!info) return 0;
    return CommonWarorderCfgObj.ins.getTaskCfgByFuncId(functionId).find(({ times }) => times > info.curr)?.id ?? 0;
  }
  /** What a hunt adds to its rewards while the pass is open. */
  getAllianceMassScoreItem(): RewardDefines[] {
    if (!UIOperUtil.checkOpen(HUNT_PASS_FUNCTION)) return [];
    return [TableWordIndex.ins.parseSingleRewardByDef({ type: 'Item', value: `${HUNT_SCORE_ITEM}:1` })];
  }

  checkRewardRed([functionId]: [functionId: number]): boolean {
    const info = this.getProgressInfo(functionId);
    if (!info) return false;
    const rows = CommonWarorderCfgObj.ins.getTaskCfgByFuncId(functionId);
    const lines = freeAndPaid(info.freeRewards, info.payRewards, info.pay);
    return claimableRows(rows, ({ times }) => times <= info.curr, lines).length > 0;
  }
  updateRed(functionId: number) {
    if (functionId !== HUNT_PASS_FUNCTION) return;
    ReddotControl.ins.SetValue(ReddotConst.ALLIANCE_MASS_WARORDER_REWARD, Number(this.checkRewardRed([functionId])));
    // The button shows the badge too, which would else stay as it was at the login.
    BadgeMgr.ins.updateBadgeState(BadgeEnum.ALLIANCE_MASS_WARORDER);
  }
}
