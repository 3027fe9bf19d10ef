import { UIManager } from 'com/f1/ui/UIManager';
import { single } from 'engine';

export class VideoRewardControl {
  static get ins() {
    return single(VideoRewardControl);
  }

  openGoblinPanel() {
    UIManager.ins.openModuleByName('sub.dailyVideoGift.DailyVideoGiftPanel');
  }
}
