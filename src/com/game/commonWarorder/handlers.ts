/*
 * Hands the server's pass info to the model under the hunt's function id, where it is stored,
 * announced and checked for rewards.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type { SM_BattlePassInfo } from 'com/zkProtocol/battlepass';
import { HUNT_PASS_FUNCTION } from './model/CommonWarorderCfgObj';
import { CommonWarorderModel } from './model/CommonWarorderModel';

export class SM_BattlePassInfoHandler extends BaseHandler<SM_BattlePassInfo> {
  override action() {
    CommonWarorderModel.ins.updateInfo(HUNT_PASS_FUNCTION, this.message);
  }
}
