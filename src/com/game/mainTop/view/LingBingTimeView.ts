import { ImgNumber } from 'com/f1/ui/ImgNumber';
import { LingBingModel } from 'com/game/lingBing/model/LingBingModel';
import { LingBingTimeViewUI } from 'com/ui/LingBingTimeViewUI';
import { ZkUtil } from 'com/utils/ZkUtil';
import { ClassUtils, timer } from 'engine';

const ICE_CHALLENGE = 31226;
const digits = { font: 'skins/pushGiftNumY', width: 22 };

/** Counts down to the ice challenge and to the ends of its stages. */
export class LingBingTimeView extends LingBingTimeViewUI {
  /** Seconds still to show. */
  declare private endTime: number;
  declare private showType: number;
  declare private fontImg: ImgNumber;

  protected override initialize() {
    super.initialize();
    this.fontImg = this.ui_num.addChild(new ImgNumber());
  }

  onOpen(seconds: number, stage: number) {
    this.endTime = seconds;
    this.showType = stage;
    this.bg.skin = 'res/unpack/_lingbingTimeBg1.png';
    this.ui_icon.skin = ZkUtil.getButtonIcon(ICE_CHALLENGE);
    this.ui_des.text = LingBingModel.ins.getDesByTimeType(this.showType);
    timer.loop(1000, this, this.tick);
    this.tick();
  }

  setVisible(isVisible: boolean) {
    this.visible = isVisible;
    LingBingModel.ins.timeVisible = isVisible;
  }

  private tick() {
    const isShown = this.endTime >= 0;
    if (isShown) {
      this.fontImg.setNumber(this.endTime, digits.font, 0, false, '', false, digits.width);
      this.fontImg.x = (this.ui_num.width - this.fontImg.width) / 2;
    } else timer.clear(this, this.tick);
    this.setVisible(isShown);
    this.endTime--;
  }
}

ClassUtils.register('com.game.mainTop.view.LingBingTimeView', LingBingTimeView);
