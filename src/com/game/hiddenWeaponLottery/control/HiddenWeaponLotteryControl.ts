/*
 * Opens the panels of the draw and keeps its red dot current. Item changes, draw replies and the
 * day mark's callback lead to checkLotteryRed, which asks the model and passes the answer to
 * ReddotControl. The model in turn reads isNotRedToday from here, so the two singletons use each
 * other.
 */
import { UIManager } from 'com/f1/ui/UIManager';
import { BagModel } from 'com/game/bag/model/BagModel';
import { LotteryModel } from 'com/game/lottery/model/LotteryModel';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { VideoRewardModel } from 'com/game/videoReward/model/VideoRewardModel';
import { DayMark } from 'com/utils/DayMark';
import { single } from 'engine';
import { HIDDEN_WEAPON_DRAW, HiddenWeaponLotteryModel } from '../model/HiddenWeaponLotteryModel';

/** The screens and the red dot of the draw for hidden weapons. */
export class HiddenWeaponLotteryControl {
  static get ins() {
    return single(HiddenWeaponLotteryControl);
  }

  private readonly videoMark = new DayMark('HiddenWeaponLotteryVideoRed', () => this.checkLotteryRed());

  constructor() {
    BagModel.ins.on('ITEM_UPDATE', this, this.onItemChange);
    LotteryModel.ins.on('RESP_LOTTERY_DRAW', this, this.onDrawChange);
  }

  get lotteryItemId(): number {
    return HiddenWeaponLotteryModel.ins.lotteryItemId;
  }
  /** The player has not yet taken notice of today's draw for a video. */
  get isNotRedToday(): boolean {
    return VideoRewardModel.ins.isVideoOpen() && !this.videoMark.isSet;
  }
  /**
   * Only true has an effect, and only while videos are open and today's mark is not set. Assigning
   * false does not take the mark back.
   */
  set isRedToday(isNoticed: boolean) {
    if (isNoticed && this.isNotRedToday) this.videoMark.set();
  }

  openRewardView(result: unknown) {
    UIManager.ins.openModuleByName('sub.hiddenWeaponLottery.HiddenWeaponLotteryRewardPanel', '', [result]);
  }
  openPreviewPanel() {
    UIManager.ins.openModuleByName('sub.hiddenWeaponLottery.HiddenWeaponLotteryPreviewPanel');
  }
  checkLotteryRed() {
    ReddotControl.ins.SetValue(ReddotConst.HIDEWEAPON_LOTTERY, HiddenWeaponLotteryModel.ins.checkIsRed());
  }

  private onItemChange(itemId: number) {
    // The ticket is the only item whose count enters the check.
    if (itemId === this.lotteryItemId) this.checkLotteryRed();
  }
  /**
   * The event also tells of other draws, so it is filtered by the function id.
   */
  private onDrawChange({ functionId }: { functionId: number }) {
    if (functionId === HIDDEN_WEAPON_DRAW) this.checkLotteryRed();
  }
}
