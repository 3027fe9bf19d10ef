/*
 * Keeps the progress of each road and tells the rest of the game when it changes. `OnMainInfo`
 * stores an update, sets the red dots and then notifies listeners; the getters answer with 0 or
 * false for a road that has no data yet.
 */
import { GiftBagModel } from 'com/game/giftBag/model/GiftBagModel';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { EventDispatcher, single } from 'engine';
import { RewardState } from '../constant/names';
import { ChapterRewardCfgObj } from './ChapterRewardCfgObj';

/** How far the player has come on one road. */
export class VarrowRoadInfoVO {
  curMapId = 0;
  /** By chapter reward. */
  rewardStateMap: Map<number, number> | null = null;
  passMapIds: number[] | null = null;
}

/** The progress on the normal and the hard road. */
export class VarrowRoadModel extends EventDispatcher<'MAIN_INFO'> {
  static get ins() {
    return single(VarrowRoadModel);
  }

  /** By road type. */
  readonly infoMap = new Map<number, VarrowRoadInfoVO>();
  /** The next fight follows by itself. */
  isAuto = false;

  OnMainInfo(type: number, curMapId: number, rewardStates: ReadonlyMap<number, number>, passMapIds: number[]) {
    // An existing record is updated in place, so references to it stay current.
    const info = this.GetInfo(type) ?? new VarrowRoadInfoVO();
    const rewards = ChapterRewardCfgObj.ins.GetCfgsByType(type);
    info.curMapId = curMapId;
    // The table decides which rewards exist: a row without a given state counts as FAR, and a
    // state without a row is dropped.
    info.rewardStateMap = new Map(rewards.map(({ id }) => [id, rewardStates.get(id) ?? RewardState.FAR]));
    info.passMapIds = passMapIds;
    this.infoMap.set(type, info);
    this.UpdateReddot(type);
    // Sent after the record is stored, so that listeners read the new values.
    this.event('MAIN_INFO');
    GiftBagModel.ins.checkMainButtonRed();
  }

  GetInfo(type: number): VarrowRoadInfoVO | undefined {
    return this.infoMap.get(type);
  }
  GetCurMapId(type: number): number {
    return this.GetInfo(type)?.curMapId ?? 0;
  }
  GetChapterRewardState(type: number, rewardId: number): number {
    return this.GetInfo(type)?.rewardStateMap?.get(rewardId) ?? 0;
  }
  IsPass(type: number, mapId: number): boolean {
    return this.GetInfo(type)?.passMapIds?.includes(mapId) ?? false;
  }

  UpdateReddot(type: number) {
    const { VarrowRoadType, VarrowRoad_ChapterReward, VarrowRoad_SingleChapterReward } = ReddotConst;
    const stem = `${VarrowRoadType}${type}${VarrowRoad_ChapterReward}${VarrowRoad_SingleChapterReward}`;
    for (const [id, state] of this.GetInfo(type)?.rewardStateMap ?? []) {
      // False is set too, so a dot goes out once its reward is taken.
      ReddotControl.ins.SetValue(stem + id, state === RewardState.CLAIMABLE);
    }
  }
}
