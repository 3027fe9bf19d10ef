import { long } from 'com/common/connect/utils/long';
import { MainRoleControl } from 'com/game/mainTop/control/MainRoleControl';
import { SettingCfgObj } from 'com/game/setting/model/SettingCfgObj';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import type { SM_GoblinInfo } from 'com/zkProtocol/goblin';
import { EventDispatcher, single } from 'engine';
import { VideoRewardCfgObj } from './VideoRewardCfgObj';

const TAKEN = 2;
const VIDEOS = 30084;

/** Rewards for watching videos. Raises "GOBLIN_INFO". */
export class VideoRewardModel extends EventDispatcher {
  static get ins() {
    return single(VideoRewardModel);
  }

  /** When the player entered the game, in milliseconds. */
  curLoginTime = 0;
  /** Daily gift → 1: can be claimed, 2: taken. */
  goblinRewardMap: SM_GoblinInfo['rewardMap'] = new Map();
  goblinOnlineTime = long.ZERO;

  isVideoOpen(): boolean {
    return UIOperUtil.checkOpen(VIDEOS);
  }

  updateGoblin({ rewardMap, onlineTime }: SM_GoblinInfo) {
    this.goblinRewardMap = rewardMap;
    this.goblinOnlineTime = onlineTime;
    this.event('GOBLIN_INFO');
  }
  getDailyStateById(id: number): number {
    return this.goblinRewardMap.get(id) ?? 0;
  }
  /** Whether a daily gift is left for the rabbit to give. */
  checkCanGoblinShow(): boolean {
    const gifts = VideoRewardCfgObj.ins.getAllDailyCfg();
    return this.goblinRewardMap.size > 0 && gifts.some(({ id }) => this.getDailyStateById(id) !== TAKEN);
  }
  /** Where the rabbit stands on the strip. */
  getGoblinPosX(dezarId: number): number {
    const { rabbitPos } = SettingCfgObj.ins.getPlayerExchangeById(dezarId) ?? {};
    return MainRoleControl.ins.getOffsetPosX(dezarId) + (rabbitPos?.[0] ?? 0);
  }
}
