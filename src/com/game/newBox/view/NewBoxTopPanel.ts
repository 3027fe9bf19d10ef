/*
 * Shows the box button, its tickets, level and double-time countdown, and turns taps into opening,
 * comparing, levelling or the automatic mode. State lives in the models and controls; their events
 * lead back to UpdateView or a narrower update, connected while the panel is open. A tap on the
 * box passes from clickRewardImg, perhaps after a walk, to onClickReward, which opens a box or
 * deals with the piece still waiting. The loading step must come before opening, since it creates
 * the prompt that onOpen starts.
 */
import { CCTween, Params } from 'app';
import { AllianceControl } from 'com/game/alliance/control/AllianceControl';
import { BagModel } from 'com/game/bag/model/BagModel';
import { CommonModel } from 'com/game/common/CommonModel';
import { gameBus } from 'com/game/common/data/gameBus';
import { playLasting } from 'com/game/equip/equipLook';
import { EffectByItemManager } from 'com/game/f1/effect/EffectByItemManager';
import { GiftBagModel } from 'com/game/giftBag/model/GiftBagModel';
import { GuideControl } from 'com/game/guide/control/GuideControl';
import { GuideModel } from 'com/game/guide/model/GuideModel';
import { MainRoleControl } from 'com/game/mainTop/control/MainRoleControl';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import { MiracleManualControl } from 'com/game/miracleManual/control/MiracleManualControl';
import { NewBoxControl } from 'com/game/newBox/control/NewBoxControl';
import { boxTicket, NewBoxModel } from 'com/game/newBox/model/NewBoxModel';
import { NewBoxRed } from 'com/game/newBox/model/NewBoxRed';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { PlayerControl } from 'com/game/player/control/PlayerControl';
import { PlayerModel } from 'com/game/player/model/PlayerModel';
import { PushGiftControl } from 'com/game/pushGift/control/PushGiftControl';
import { PushGiftModel } from 'com/game/pushGift/model/PushGiftModel';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { SettingControl } from 'com/game/setting/control/SettingControl';
import { ResourceNames } from 'com/game/staticdata/ResourceNames';
import { SubscribePrompt } from 'com/game/systemSetting/SubscribePrompt';
import { TreasureBoxControl } from 'com/game/treasureBox/control/TreasureBoxControl';
import { NewBoxTopPanelUI } from 'com/ui/NewBoxTopPanelUI';
import { Binder } from 'com/utils/Binder';
import { BinderVo } from 'com/utils/BinderVo';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { ToolKit } from 'com/utils/ToolKit';
import { ZkUtil } from 'com/utils/ZkUtil';
import { ClassUtils, type EventDispatcher, Handler, type Method, stage, timer } from 'engine';

const PLACE = { x: -2, y: 691 };
/** Taps that follow faster open nothing. */
const TAP_GAP = 200;
const SECOND = 1000;
const COUNTDOWN_FORMAT = 13;
const gainLabel = { from: 295, to: 285, rise: 300, rest: 500, fade: 1 };

const pushNotice = 5;
/** What the tutorial calls the buttons, and its steps here. */
const guideControls = { box: 1, level: 6, automatic: 31 };
const guides = [1, 3];

/** Setting: the rebirth stage from which everybody may have boxes opened for him. */
const freeAutomaticMode = 104604;
/**
 * Notice ids: the first two explain why the automatic mode is refused, the third fills the tip on
 * double boxes.
 */
const [needsCard, needsRebirth, doubled] = [1000085, 1000121, 2003903];

/** Opens boxes and the screens around them. */
export class NewBoxTopPanel extends NewBoxTopPanelUI {
  /** The tickets shown. */
  declare lastNum: number;
  declare private subscribePrompt: SubscribePrompt;

  /**
   * `declare` emits no field, so the starting value is assigned here. A normal field initialiser
   * would run after the base constructor and overwrite anything set during it.
   */
  protected override $initFields() {
    super.$initFields();
    this.lastNum = 0;
  }

  protected override initialize() {
    super.initialize();
    this.isNeedMask = false;
    this.maskHideRole = false;
    this.layerKind = 100;
    this.isBlur = false;
    this.startScale = 1;
  }

  override onFirstLoad() {
    const { delegateEff, txtDoubleTime, doubleTime } = this;
    // The gain label stays invisible until updateNumWithAnim gives it its text and full alpha.
    this.txtChangeNum.alpha = 0;
    const effect = { target: delegateEff, parent: this, offsetX: 362, offsetY: 202, needVisible: false };
    bind('delegateEff', 'effLayer', effect);
    // The offsets are taken from the label's own position at first load, so a later move of the
    // label is not reflected in them.
    const countdown = { target: txtDoubleTime, parent: doubleTime, offsetX: txtDoubleTime.x, offsetY: txtDoubleTime.y };
    bind('_bdvoDoubleTime', 'topTxtLayer', { ...countdown, changeNodeList: [this] });
    this.reddot.Bind([ReddotConst.NewBox_Lv]);
    // Reading `ins` builds the singleton if needed and so connects it to box and bag events; the
    // direct call covers what was known before that.
    NewBoxRed.ins.updateRed();
    // Made once per panel, then started at each opening and stopped at each closing.
    this.subscribePrompt = new SubscribePrompt(this.upgradeBox, pushNotice);
  }

  /**
   * The box and level buttons are registered with the guide before onGuide runs. The direct calls
   * after connecting the listeners bring in whatever changed while the panel was closed.
   */
  override onOpen() {
    GuideModel.ins.addCtor(guideControls.box, this.rewardIcon, true);
    GuideModel.ins.addCtor(guideControls.level, this.upgradeBox, true);
    for (const [source, type, listener] of this.listeners) source.on(type, this, listener);
    this.subscribePrompt.start();
    this.resizeHandler();
    this.UpdateView();
    this.onGuide();
    this.onDelegateStartingChange();
    this.txtMultipleTips.text = NoticeControl.ins.getNoticeConfig(doubled);
    GuideModel.ins.addCtor(guideControls.automatic, this.autoOpenBtn, true);
  }
  /**
   * Undoes onOpen. The countdown loop has to be cleared as well, or it would go on ticking for a
   * closed panel; UpdateView starts it again at the next opening if double time still runs.
   */
  override onClose() {
    for (const [source, type, listener] of this.listeners) source.off(type, this, listener);
    this.subscribePrompt.stop();
    timer.clear(this, this.countDown);
  }

  /**
   * Builds a new list at each read, yet `off` can match `on`, because the entries name the same
   * methods and the caller is this panel both times. Listing them once keeps connecting and
   * disconnecting in step.
   */
  private get listeners(): [source: EventDispatcher, type: string, listener: Method][] {
    return [
      [stage, 'resizeComplete', this.resizeHandler],
      [gameBus, 'BUTTON_SWITCH_SHOW', this.UpdateView],
      [AllianceControl.ins, 'on_assist', this.UpdateView],
      [this.rewardIcon, 'click', this.clickRewardImg],
      [this.autoOpenBtn, 'click', this.clickAutoOpen],
      [this.upgradeBox, 'click', this.clickLevel],
      [NewBoxModel.ins, 'UPDATE_MAIN_MOX_INFO', this.UpdateView],
      [GuideModel.ins, 'GUIDE_SIGN', this.onGuide],
      [BagModel.ins.GetNormalBag(), 'BAG_UPDATE', this.UpdateView],
      [TreasureBoxControl.ins, 'AUTO_DELEGATE_CHANGE', this.onDelegateStartingChange],
      [SettingControl.ins, 'UPDATE_DEZAR_INFO', this.updateDezarType],
      [CommonModel.ins, 'CONDITION_CHANGE', this.updateLv],
      [TreasureBoxControl.ins, 'ON_DOUBLE_TIME_CHANGE', this.UpdateView],
    ];
  }

  resizeHandler() {
    this.pos(PLACE.x, PLACE.y);
  }

  UpdateView() {
    // Before the first box info there is no level to show, and level and tickets keep their old
    // display; the icon and the countdown are updated regardless.
    if (NewBoxModel.ins.mainMsg) {
      this.updateLv();
      this.updateNum();
    }
    this.updateDezarType();
    if (NewBoxModel.ins.isDoubleOpenBox) {
      timer.loop(SECOND, this, this.countDown);
      this.doubleTime.visible = true;
      playLasting(this.giftEff, ResourceNames.getEffectUrl('main_hunlibutton'));
    }
    // Runs at once so that the text need not wait a second for the first tick. Outside double time
    // this same call hides the countdown and removes its effect.
    this.countDown();
  }
  updateLv() {
    if (NewBoxModel.ins.mainMsg) this.upgradeLvl.value = String(NewBoxModel.ins.curLevel);
  }
  updateNum() {
    this.forceSetNum(TreasureBoxControl.ins.getBoxRemainCount());
  }
  updateDezarType() {
    this.rewardIconImg.skin = PlayerControl.ins.getDezarIcon(PlayerModel.ins.dezarId);
  }

  /** New tickets fly to their count, which shows the old one until they arrive. */
  forceSetNum(count: number) {
    this.lastNum = count;
    this.numTxt2.text = count;
  }
  /**
   * A gain of 5 shows "+5" at y 295, moves it to 285, rests and then fades. Zero or a loss skips
   * the label, but the count is refreshed in every case.
   */
  updateNumWithAnim(gain: number) {
    const { txtChangeNum } = this;
    if (gain > 0) {
      const { from, to, rise, rest, fade } = gainLabel;
      // Without this, the fade of an earlier gain could hide the new label too soon.
      CCTween.removeTweens(txtChangeNum);
      Object.assign(txtChangeNum, { text: `+${gain}`, y: from, alpha: 1 });
      CCTween.get(txtChangeNum).to({ y: to, duration: rise }).wait(rest).to({ alpha: 0, duration: fade });
    }
    this.updateNum();
  }

  playClickEff() {
    ZkUtil.playSimpleVmc(this.rewardEff, null);
    ZkUtil.playSimpleVmc(this.rewardEff, ResourceNames.getEffectUrl('hammer_click'));
  }

  private countDown() {
    // With 90,500 ms left the formatter receives 90.5 seconds. The starting value of -1 gives a
    // negative rest, so an unknown end time is treated like one that has passed.
    const left = NewBoxModel.ins.doubleRemainEndTimeMS - ToolKit.getServerTimeMS();
    if (left >= 0) {
      this.txtDoubleTime.text = ToolKit.timerFormat(left / SECOND, COUNTDOWN_FORMAT);
      return;
    }
    // The loop ends itself here once the time is over; no other event is needed to take the
    // display down.
    timer.clear(this, this.countDown);
    this.doubleTime.visible = false;
    ZkUtil.playSimpleVmc(this.giftEff, null);
  }

  /** Boxes open at the desk only. */
  private clickRewardImg() {
    // Comes before the check of the gap, so even a tap that is too quick to open anything stops
    // the automatic mode.
    TreasureBoxControl.ins.stopAutoOpenBox();
    // With the last handling at 10,000 ms, a tap at 10,150 is dropped and one at 10,200 goes
    // through.
    const sinceLast = ToolKit.getServerTimeMS() - TreasureBoxControl.ins.lastHandleTimeMS;
    // A clock that was set back tells nothing.
    if (sinceLast >= 0 && sinceLast < TAP_GAP) return;
    const walk = MainTopControl.ins.mainTopBox?.mainSceneMoveHandler;
    // Without a walking handler, or already in position, the tap acts at once; otherwise the walk
    // gets the same action as its callback.
    if (!walk || walk.isInOpenBoxPos()) this.onClickReward();
    else walk.openBoxMove(Handler.create(this, this.onClickReward));
  }
  private onClickReward() {
    // Three cases: with no piece waiting a new box is opened; with one waiting while the opening
    // animation plays, the tap is passed on as a second click; otherwise the comparison is shown.
    const boxes = TreasureBoxControl.ins;
    if (!boxes.getBoxFreeEquipment()) {
      this.openBox();
    } else if (MainTopControl.ins.isPlayingOpenBoxAnim) {
      // The flag is set before the event, so listeners already find it raised.
      MainRoleControl.ins.isClickAgain = true;
      MainRoleControl.ins.event('CLICK_AGAIN');
    } else {
      endGuides();
      boxes.openCompareView();
    }
  }
  private openBox() {
    // Without a ticket the tap only asks for a push gift; no animation starts and the guides stay
    // open.
    if (!BagModel.ins.checkIsEnough(boxTicket)) {
      PushGiftControl.ins.reqAddGift(PushGiftModel.EQUIP_BUILDING);
      return;
    }
    TreasureBoxControl.ins.resetHandleTime();
    this.playClickEff();
    MainTopControl.ins.mainTopBox?.mainRoleHandler.onClickOpenBox();
    endGuides();
  }

  private clickAutoOpen() {
    // Below the free rebirth stage a month card is required. While `isAuditing` is set, the card
    // is not looked at and the notice on rebirth is given instead.
    if (!this.isAutomaticModeFree()) {
      if (Params.isAuditing) return tell(needsRebirth);
      if (!GiftBagModel.ins.hasMonthCard()) return tell(needsCard);
    }
    // The same button stops a running automatic mode at once, but starts one only by way of its
    // settings panel.
    if (TreasureBoxControl.ins.isAutoOpen) TreasureBoxControl.ins.stopAutoOpenBox();
    else TreasureBoxControl.ins.openDelegatePanel();
  }
  private isAutomaticModeFree(): boolean {
    // No career row counts as stage 0. If the setting were 3, stage 3 would be free and stage 2
    // would still need the card.
    const rebirths = MiracleManualControl.ins.curConvertCareerResource?.id ?? 0;
    return rebirths >= ConfigValueHelper.getInteger(freeAutomaticMode);
  }

  private clickLevel() {
    NewBoxControl.ins.openUpgradePanel();
  }

  private onDelegateStartingChange() {
    // Null stands for no effect, so the same call both shows and removes it.
    const effect = TreasureBoxControl.ins.isAutoOpen ? ResourceNames.getEffectUrl('trusteeship') : null;
    playLasting(this.delegateEff, effect, 3, 2.7);
  }

  private onGuide() {
    // The first match wins, so guide 1 goes before guide 3 when both apply. The ids are not zero,
    // which lets the plain truth test below tell a match from none.
    const guide = guides.find((id) => GuideControl.instance.isGuide(id));
    if (guide) GuideControl.instance.tryShowGuide(guide, 0, this.guideSp);
  }
}

/**
 * Ends both guides without asking which one is running, so callers need not know.
 */
function endGuides() {
  for (const id of guides) GuideControl.instance.endGuide(id, 1, true);
}

function tell(notice: number) {
  ZkUtil.showMsg(NoticeControl.ins.getNoticeConfig(notice));
}

/** The panel lies in a part of the screen that is drawn once; what moves lies above it. */
function bind(key: string, layer: string, place: Partial<BinderVo>) {
  // The layer is merged in last and would replace an `addtoParent` given in `place`.
  const addtoParent = EffectByItemManager.getLayer(1, layer);
  Binder.regist(key, Object.assign(new BinderVo(), { ...place, addtoParent }));
}

ClassUtils.register('com.game.newBox.view.NewBoxTopPanel', NewBoxTopPanel);
