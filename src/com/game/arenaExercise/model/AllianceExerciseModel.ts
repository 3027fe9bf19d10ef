import { ConfigCfgObj } from 'ResourceSystem/data/ConfigCfgObj';
import { BadgeEnum } from 'com/badge/BadgeEnum';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import type { long } from 'com/common/connect/utils/long';
import { AllianceControl } from 'com/game/alliance/control/AllianceControl';
import { RewardDefines } from 'com/game/missionEnd/model/RewardDefines';
import { UserObj } from 'com/game/model/UserObj';
import { ToolKit } from 'com/utils/ToolKit';
import type * as wire from 'com/zkProtocol/alliancetraining';
import { EventDispatcher, single, timer } from 'engine';
import { AllianceExerciseCfg } from './AllianceExerciseCfg';

const SECOND = 1000;
const FIRST_BOSS = 1;
const Activity = { IDLE: 0, RUNNING: 1 } as const;
const values = { challenges: 200901, buffSeconds: 200906 };
const BADGES = [
  BadgeEnum.AllianceExerciseChallenge,
  BadgeEnum.AllianceExerciseReward,
  BadgeEnum.AllianceExerciseReward2,
];

/** The training boss, whom the members of an alliance fight together. */
export class AllianceExerciseModel extends EventDispatcher<'UPDATA_INFO' | 'UPDATA_BUFF' | 'UPDATE_RANK_INFO'> {
  static get ins() {
    return single(AllianceExerciseModel);
  }

  info: wire.SM_AllianceTrainingInfo | null = null;
  actState: number = Activity.IDLE;
  /** What waits to be claimed. */
  totalReward: RewardDefines[] = [];
  damlogArr: wire.AllianceTrainingRewardInfoVo[] = [];
  buffMemberArr: wire.AllianceTrainingBuffMemberVo[] = [];
  rankInfo: wire.SM_AllianceTrainingRank | null = null;

  get bossId(): number {
    return this.info?.bossId || FIRST_BOSS;
  }
  get stopTimeAct(): number {
    return this.info?.endTime.toNumber() ?? 0;
  }
  get stopTimeBuff(): number {
    if (!this.info) return 0;
    return this.info.buffStartTime.toNumber() + SECOND * ConfigCfgObj.ins.getContenIntById(values.buffSeconds);
  }
  get buffLayer(): number {
    return this.info?.buffLayer ?? 0;
  }
  /** The challenges that are left. */
  get challengeTime(): number {
    return Math.max(0, ConfigCfgObj.ins.getContenIntById(values.challenges) - (this.info?.challengeTime ?? 0));
  }
  get totalDamage(): number {
    return this.info?.totalDamage.toNumber() ?? 0;
  }

  setInfo(info: wire.SM_AllianceTrainingInfo | null) {
    this.info = info;
    this.buffMemberArr = [...(info?.buffMemberVoList ?? [])];
    this.event('UPDATA_INFO');
    this.updateRed();
    timer.clear(this, this.followClock);
    if (info) timer.loop(SECOND, this, this.followClock);
    this.followClock();
  }

  updateReward(items: wire.SM_AllianceTrainingInfo['canRewardItems'], log: wire.AllianceTrainingRewardInfoVo[]) {
    this.totalReward = [...items.values()].map(({ itemModelId, num }) => {
      const reward = new RewardDefines();
      reward.setData(itemModelId, num);
      return reward;
    });
    this.damlogArr = log;
    AllianceControl.ins.event('UPDATA_TOTAL_REWARD');
  }

  setBuffInfo({ layer, startTime, buffMemberVoList }: wire.SM_AllianceTrainingBuffInfo) {
    if (!this.info) return;
    this.info.buffLayer = layer;
    this.info.buffStartTime = startTime;
    this.info.buffMemberVoList = buffMemberVoList;
    this.buffMemberArr = [...buffMemberVoList];
    this.event('UPDATA_BUFF');
    BadgeMgr.ins.updateRedByEnum(BadgeEnum.AllianceExerciseChallenge);
  }

  updateRankInfo(ranking: wire.SM_AllianceTrainingRank) {
    this.rankInfo = ranking;
    this.event('UPDATE_RANK_INFO');
  }

  clearInfo() {
    this.totalReward = [];
    this.damlogArr = [];
    this.setInfo(null);
  }

  hasNexBoss(): boolean {
    return !this.info || this.info.remainHp.toNumber() > 0;
  }
  /** The layers of the buff that the player has added. */
  getAddNum(): number {
    return this.buffMemberArr.filter(({ playerId }) => playerId.equal(UserObj.ins.playerInfo.personId)).length;
  }
  checkRewardIsGainById(id: number): boolean {
    return this.info?.achieveRewards.includes(id) ?? false;
  }
  getBuffMemberVoById(id: long): wire.AllianceTrainingBuffMemberVo | null {
    return this.buffMemberArr.find(({ playerId }) => playerId.equal(id)) ?? null;
  }

  updateRed() {
    for (const badge of BADGES) BadgeMgr.ins.updateRedByEnum(badge);
  }
  checkChallengeRed(): boolean {
    if (!this.info || this.actState !== Activity.RUNNING || !this.hasNexBoss()) return false;
    return this.stopTimeAct >= ToolKit.getServerTimeMS() && (this.info.challengeTime < 1 || this.getAddNum() < 1);
  }
  checkRewardRed(): boolean {
    return this.info !== null && this.totalReward.length > 0;
  }
  checkRewadRed2(): boolean {
    if (!this.info || this.actState !== Activity.RUNNING) return false;
    const rows = AllianceExerciseCfg.ins.getAchieveCfgArr();
    return rows.some(({ id, damage }) => damage.toNumber() <= this.totalDamage && !this.checkRewardIsGainById(id));
  }

  private followClock() {
    const now = ToolKit.getServerTimeMS();
    const isRunning = this.info && this.info.startTime.toNumber() < now && now < this.stopTimeAct;
    const state = isRunning ? Activity.RUNNING : Activity.IDLE;
    if (state === this.actState) return;
    this.actState = state;
    this.updateRed();
    this.event('UPDATA_INFO');
  }
}
