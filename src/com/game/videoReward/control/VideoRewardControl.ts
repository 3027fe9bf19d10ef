import { settings } from 'app';
import { UIManager } from 'com/f1/ui/UIManager';
import { AllianceMassProtocol } from 'com/game/allianceMass/protocol/AllianceMassProtocol';
import { GiftBagModel } from 'com/game/giftBag/model/GiftBagModel';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { VideoRewardCfgObj } from 'com/game/videoReward/model/VideoRewardCfgObj';
import { VideoRewardProtocol } from 'com/game/videoReward/VideoRewardProtocol';
import { ToolKit } from 'com/utils/ToolKit';
import { single } from 'engine';
import { playAdvert, WAIT_NOTICE } from './adverts';

const DAILY_GIFT = 30088;
/** The functions whose rows name the adverts of the daily gift and of the alliance hunt. */
const DAILY_GIFT_ADVERT = 30078;
const MASS_HUNT_ADVERT = 31007;
const NEVER_COOLS = 30001;
/** Added to a cooldown, so that the server's has surely ended before ours. */
const MARGIN_SECONDS = 1.5;

/** Rewards for watching an advert. The server hears of it only when the advert has been seen to its end. */
export class VideoRewardControl {
  static get ins() {
    return single(VideoRewardControl);
  }

  /** When each button's reward was last asked for, in seconds of the server's clock. */
  private readonly buttonId2LastPlayVideoTimeSec = new Map<number, number>();

  /** With `cost` the player pays the row's price instead of watching. */
  reqVideo(functionId: number, cost = false) {
    if (this.isCD(functionId)) return;
    const claim = () => this.reqVideoInfo(functionId, cost);
    if (cost) claim();
    else playAdvert({ functionId, label: 'buttonId', defaultUnit: '' }, claim);
  }
  /** Claims a step of the daily gift. */
  reqGoblin(stepId: number) {
    const use = { functionId: DAILY_GIFT_ADVERT, label: 'reqGoblin', defaultUnit: settings.dailyGiftAdId };
    playAdvert(use, () => VideoRewardProtocol.ins.reqGoblin(stepId));
  }
  /** Renews the time in which the player joins the alliance hunt by himself. */
  reqMass() {
    const use = { functionId: MASS_HUNT_ADVERT, label: 'reqMass', defaultUnit: settings.massHuntAdId };
    playAdvert(use, () => AllianceMassProtocol.ins.reqUpdateAutoAssembleTime());
  }
  reqDailyVideoInfo() {
    MainTopControl.ins.reqFunction([DAILY_GIFT]);
  }

  openBoxVideoPanel() {
    UIManager.ins.openModuleByName('sub.newBox.view.NewBoxUpgradeVideoPanel');
  }
  openGoblinPanel() {
    UIManager.ins.openModuleByName('sub.dailyVideoGift.DailyVideoGiftPanel');
  }

  /** Tells the player how long he has to wait, if at all. */
  isCD(functionId: number): boolean {
    const last = this.buttonId2LastPlayVideoTimeSec.get(functionId);
    const row = VideoRewardCfgObj.ins.getCfgByFuncId(functionId);
    if (functionId === NEVER_COOLS || last === undefined || !row) return false;
    const cooldown = GiftBagModel.ins.getMonthOrLifeCardCDState() ? row.privilegeCd : row.cd;
    const secondsLeft = cooldown - (ToolKit.getServerTime() - last) + MARGIN_SECONDS;
    if (secondsLeft > 1) NoticeControl.ins.noticeConfig(WAIT_NOTICE, [Math.floor(secondsLeft)]);
    return secondsLeft > 1;
  }

  private reqVideoInfo(functionId: number, cost: boolean) {
    this.buttonId2LastPlayVideoTimeSec.set(functionId, ToolKit.getServerTime());
    VideoRewardProtocol.ins.reqInfo(functionId, cost);
  }
}
