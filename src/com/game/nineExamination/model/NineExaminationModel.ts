import { NineExaminationCfgObj } from 'ResourceSystem/data/NineExaminationCfgObj';
import type { long } from 'com/common/connect/utils/long';
import { UserObj } from 'com/game/model/UserObj';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { TableWordIndex } from 'com/utils/TableWordIndex';
import { NineExaminationControl } from '../control/NineExaminationControl';

export const TRIAL_COIN = 33;
export const TRIAL_SLOTS = [1, 2, 3];
/** What the server says when a guard has been put on a slot. */
const PUT_ON = 1;

/** A run through the nine trials. Its events are raised on the control. */
export class NineExaminationModel {
  /** The current mission. */
  layerId = 0;
  grade = 0;
  /** The round of the current mission; 0 when all are passed. */
  curMissionIndex = 0;
  rewardRoundList: number[] = [];
  /** Slot → object id of its guard. */
  battleOnGuardMap = new Map<number, long>();
  /** The guards that have fought, and are tired. */
  battleGuardIdList: long[] = [];
  /** The slot that the picker fills next. */
  curSlotIndex = 0;
  /** In milliseconds. */
  lastUpdateTime?: number;
  /** Box → how many are unopened. */
  rewardBoxMap = new Map<number, number>();

  constructor() {
    UserObj.ins.playerInfo.on(`UPDATE_COIN_TYPE_${TRIAL_COIN}`, this, this.UpdatePoint);
  }

  get point(): number {
    return UserObj.ins.playerInfo.getCoinValueByType(TRIAL_COIN);
  }

  OnMainInfo(
    layerId: number,
    grade: number,
    rewardRoundList: number[],
    battleOnGuardMap: Map<number, long>,
    battleGuardIdList: long[],
    lastUpdateTime: number,
    rewardBoxMap: Map<number, number>,
  ) {
    this.layerId = layerId;
    this.grade = grade;
    this.rewardRoundList = rewardRoundList;
    this.battleOnGuardMap = battleOnGuardMap;
    this.battleGuardIdList = battleGuardIdList;
    this.lastUpdateTime = lastUpdateTime;
    this.rewardBoxMap = rewardBoxMap;
    this.curMissionIndex = NineExaminationCfgObj.ins.GetMissionCfg(layerId)?.round ?? 0;
    this.UpdateReddot();
  }

  OnHeroInfo(battleOnGuardMap: Map<number, long>, operateType: number) {
    this.battleOnGuardMap = battleOnGuardMap;
    if (operateType === PUT_ON) this.curSlotIndex = this.GetNextEmptySlotIndex();
    NineExaminationControl.ins.event('HERO_INFO_CHANGED');
  }

  OnOpenBox(boxId: number, openNum: number) {
    const unopened = this.GetRewardNum(boxId);
    if (unopened > 0) this.rewardBoxMap.set(boxId, unopened - openNum);
    NineExaminationControl.ins.event('OPEN_REWARD_BOX');
    this.UpdateReddot();
  }

  IsPass(missionId: number): boolean {
    const round = NineExaminationCfgObj.ins.GetMissionCfg(missionId)?.round ?? Infinity;
    return this.curMissionIndex === 0 || this.curMissionIndex > round;
  }
  GetRewardNum(boxId: number): number {
    return this.rewardBoxMap.get(boxId) ?? 0;
  }

  GetHeroUniqueIdByIndex(slot: number): long | undefined {
    return this.battleOnGuardMap.get(slot);
  }
  IsOnGuard(guardId: long): boolean {
    return [...this.battleOnGuardMap.values()].some((id) => guardId.equal(id));
  }
  IsTired(guardId: long): boolean {
    return this.battleGuardIdList.some((id) => guardId.equal(id));
  }
  /** 0 when all are taken. */
  GetNextEmptySlotIndex(): number {
    return TRIAL_SLOTS.find((slot) => !this.GetHeroUniqueIdByIndex(slot)?.toNumber()) ?? 0;
  }

  UpdatePoint() {
    this.UpdateReddot();
  }
  UpdateReddot() {
    for (const { id, consumes } of NineExaminationCfgObj.ins.GetAllBoxCfgs()) {
      const price = TableWordIndex.ins.parseSingleRewardByDef(consumes[0]).num;
      const canOpen = this.point >= price && this.GetRewardNum(id) > 0;
      ReddotControl.ins.SetValue(ReddotConst.NineExamination_SingleRewardBox + id, canOpen);
    }
  }
}
