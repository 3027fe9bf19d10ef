import { single } from 'engine';

export class VideoRewardModel {
  static get ins() {
    return single(VideoRewardModel);
  }

  /** When the player entered the game, in milliseconds. */
  curLoginTime = 0;
}
