import { EventDispatcher, single, pending } from 'engine';

/** Raises "GOBLIN_INFO". */
export class VideoRewardModel extends EventDispatcher {
  static get ins() {
    return single(VideoRewardModel);
  }

  /** When the player entered the game, in milliseconds. */
  curLoginTime = 0;
  /** Whether a daily gift is left for the rabbit to give. */
  checkCanGoblinShow(): boolean {
    return pending('VideoRewardModel.checkCanGoblinShow') ?? false;
  }
  /** 1: can be claimed, 2: taken. */
  getDailyStateById(_id: number): number {
    return pending('VideoRewardModel.getDailyStateById') ?? 0;
  }
  /** Where the rabbit stands on the strip. */
  getGoblinPosX(_dezarId: number): number {
    return pending('VideoRewardModel.getGoblinPosX') ?? 0;
  }
}
