import { UIManager } from 'com/f1/ui/UIManager';
import { GameMenuModel } from 'com/game/mainview/gamemenu/GameMenuModel';
import { GameMenuType } from 'com/game/mainview/gamemenu/GameMenuType';
import { PushGiftControl } from 'com/game/pushGift/control/PushGiftControl';
import { PushGiftProtocol } from 'com/game/pushGift/protocol/PushGiftProtocol';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { ToolKit } from 'com/utils/ToolKit';
import type { DirectBuyVO, SM_DirectBuyInfo } from 'com/zkProtocol/directbuy';
import { EventDispatcher, single, stage, timer } from 'engine';

export const OfferStatus = { RUNNING: 1, PAUSED: 2 } as const;

const OFFER_BUTTON = 30044;
const IDLE_SECONDS_VALUE = 101902;
const WARNING_SECONDS_VALUE = 101903;
const NO_COUNTDOWN = -1;
const SECOND = 1000;

/** Offers that the game makes at the right moment. Their clocks run only while the player is active. */
export class PushGiftModel extends EventDispatcher<'PUSH_GIFt_UPDATE' | 'PUSH_GIFt_STOP_TIME'> {
  static get ins() {
    return single(PushGiftModel);
  }

  // What an offer answers to.
  static readonly LEVEL_GIFTPACK = 1;
  static readonly WING_GIFTPACK = 2;
  static readonly GODWEAPEN_PACK = 3;
  static readonly HORSE_PACK = 4;
  static readonly PROTECT_PACK = 5;
  static readonly STRENGTHENPACK = 6;
  static readonly ADDPACK = 7;
  static readonly GUARD_SUMMONING = 8;
  static readonly IRONMAN_UPGRADE = 9;
  static readonly EQUIP_BUILDING = 10;
  static readonly RUNES_ENLIGHTENMENT = 11;
  static readonly REALM_ENHANCEMENT = 12;
  static readonly POWER_UPGRADE = 13;
  static readonly GODFRIEND_PACK = 14;
  static readonly TALENT_PACK = 15;
  static readonly HIDDEN_WEAPON_PACK = 17;
  static readonly POWER_ENHANCEEVENTID = PushGiftModel.POWER_UPGRADE;

  // Offers that are asked for by their id.
  static readonly ID_DOUBLE_OPEN_BOX = 36;
  static readonly ID_HIDDEN_WEAPON_DRAWING = 37;

  /** Money paid, by day. */
  dayToChargeMoneyMap: SM_DirectBuyInfo['accumulateRechargeInfos'] = new Map();
  /** An offer has been asked for and has not come yet. */
  isReqed = false;
  curGiftId = -1;
  /** Seconds without a touch after which the offers pause. */
  readonly outTime = ConfigValueHelper.getNumber(IDLE_SECONDS_VALUE);
  /** Seconds before the end from which the button warns. */
  readonly redTime = ConfigValueHelper.getNumber(WARNING_SECONDS_VALUE);
  /** The last touch, in seconds of the server's clock. */
  lastTime = ToolKit.getServerTime();
  private _giftList: DirectBuyVO[] = [];

  constructor() {
    super();
    this.checkMainButtonShow();
  }

  updateGiftArr({ directBuyVOList, accumulateRechargeInfos }: SM_DirectBuyInfo) {
    const hasGrown = directBuyVOList.length > this._giftList.length;
    this.dayToChargeMoneyMap = accumulateRechargeInfos;
    this._giftList = directBuyVOList;
    if (hasGrown && this.isReqed) {
      if (this.isThesePanelOpen()) PushGiftControl.ins.OpenPushGiftPanel();
      this.isReqed = false;
    }
    this.checkMainButtonShow();
    this.setTopButtonTime();
    this.eventChange();
    this.event('PUSH_GIFt_UPDATE');
  }
  /** As the server has last told them, also those that have ended since. */
  getGiftArr(): DirectBuyVO[] {
    return this._giftList;
  }
  /** Despite its name: no screen is open that an offer must not cover. */
  isThesePanelOpen(): boolean {
    return !UIManager.ins.getModuleIsOpen('sub.miracleManual.view.MiracleManualSuccessPanel');
  }

  checkMainButtonShow() {
    GameMenuType.ins.setButtonOpen(OFFER_BUTTON, this._giftList.length > 0);
  }
  setTopButtonTime() {
    if (this._giftList.length === 0) return;
    const earliestEnd = Math.min(...this._giftList.map(({ endTime }) => endTime.toNumber()));
    GameMenuModel.ins.setLimitTime(OFFER_BUTTON, this.redTime * SECOND);
    GameMenuModel.ins.setTime(OFFER_BUTTON, this.status === OfferStatus.PAUSED ? NO_COUNTDOWN : earliestEnd);
  }

  /** Starts watching for touches, and for their absence while the offers run. */
  eventChange() {
    stage.off('mousedown', this, this.upLastTime);
    stage.on('mousedown', this, this.upLastTime);
    if (this.status === OfferStatus.RUNNING) timer.loop(SECOND, this, this.isOutTime);
    else timer.clear(this, this.isOutTime);
  }
  upLastTime() {
    this.lastTime = ToolKit.getServerTime();
    if (this.status === OfferStatus.PAUSED) PushGiftProtocol.ins.reqCMContinuDirectBuy();
  }
  isOutTime() {
    if (ToolKit.getServerTime() - this.lastTime <= this.outTime) return;
    this.event('PUSH_GIFt_STOP_TIME');
    PushGiftProtocol.ins.reqCMPauseDirectBuy();
    timer.clear(this, this.isOutTime);
  }

  /** The first offer stands for all. */
  private get status(): number | undefined {
    return this._giftList[0]?.status;
  }
}
