import { long } from 'com/common/connect/utils/long';
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { MainRoleControl } from 'com/game/mainTop/control/MainRoleControl';
import { SettingCfgObj } from 'com/game/setting/model/SettingCfgObj';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import type { SM_GoblinInfo } from 'com/zkProtocol/goblin';
import type { VideoRewardInfoVo } from 'com/zkProtocol/videoreward';
import { EventDispatcher, single } from 'engine';
import { VideoRewardCfgObj } from './VideoRewardCfgObj';

/** Of a step of the daily gift. */
export const GiftState = { waiting: 0, claimable: 1, taken: 2 };
/** The video button of the treasure box. Other features show their videos only while it is open. */
export const BOX_VIDEO = 30084;
const WEEKEND_VIDEO = 31281;

/** Rewards for watching videos. */
export class VideoRewardModel extends EventDispatcher<'UPDATE_INFO' | 'GOBLIN_INFO'> {
  static get ins() {
    return single(VideoRewardModel);
  }

  /** When the player entered the game, in milliseconds. */
  curLoginTime = 0;
  /** Plays and cooldown by function. */
  infoMap: ReadonlyMap<number, VideoRewardInfoVo> = new Map();
  /** The state of each step of the daily gift. */
  goblinRewardMap: SM_GoblinInfo['rewardMap'] = new Map();
  goblinOnlineTime = long.ZERO;

  updateInfo(infos: ReadonlyMap<number, VideoRewardInfoVo>) {
    this.infoMap = infos;
    this.event('UPDATE_INFO');
    if (!infos.has(WEEKEND_VIDEO)) return;
    ActivityModel.ins.upWeekendWealRed();
    ActivityModel.ins.checkUpCloseStateWeelendWeal();
  }
  funcInfoVo(functionId: number): VideoRewardInfoVo | undefined {
    return this.infoMap.get(functionId);
  }
  isVideoOpen(): boolean {
    return UIOperUtil.checkOpen(BOX_VIDEO);
  }

  updateGoblin({ rewardMap, onlineTime }: SM_GoblinInfo) {
    this.goblinRewardMap = rewardMap;
    this.goblinOnlineTime = onlineTime;
    this.event('GOBLIN_INFO');
  }
  getDailyStateById(id: number): number {
    return this.goblinRewardMap.get(id) ?? GiftState.waiting;
  }
  /** Whether it is this step's turn: they are taken in order. */
  getCurIdCanReward(id: number): boolean {
    const before = this.goblinRewardMap.get(id - 1);
    return before === undefined || before === GiftState.taken;
  }
  /** Whether a daily gift is left for the rabbit to give. */
  checkCanGoblinShow(): boolean {
    const gifts = VideoRewardCfgObj.ins.getAllDailyCfg();
    return this.goblinRewardMap.size > 0 && gifts.some(({ id }) => this.getDailyStateById(id) !== GiftState.taken);
  }
  /** Where the rabbit stands on the strip. */
  getGoblinPosX(dezarId: number): number {
    const { rabbitPos } = SettingCfgObj.ins.getPlayerExchangeById(dezarId) ?? {};
    return MainRoleControl.ins.getOffsetPosX(dezarId) + (rabbitPos?.[0] ?? 0);
  }
}
