import { pending, single } from 'engine';

export class VideoRewardControl {
  static get ins() {
    return single(VideoRewardControl);
  }
  openGoblinPanel(): void {
    return pending('VideoRewardControl.openGoblinPanel');
  }
}
