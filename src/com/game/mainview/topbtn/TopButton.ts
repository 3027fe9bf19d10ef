import type { BUTTONSORTRESOURCE } from 'ResourceSystem/csv';
import { GameParams } from 'com/game/GameParams';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import { GSoundManager } from 'com/game/sound/control/GSoundManager';
import { SubscribePrompt } from 'com/game/systemSetting/SubscribePrompt';
import { Lan } from 'com/lan/Lan';
import { Zk_TopButtonUI } from 'com/ui/mainMenus';
import { ToolKit } from 'com/utils/ToolKit';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { ClassUtils, type Event } from 'engine';
import { ButtonCaption, captionStyles } from '../ButtonCaption';
import { GameMenuControl } from '../gamemenu/GameMenuControl';
import { GameMenuModel } from '../gamemenu/GameMenuModel';
import { hang, takeDown } from '../overlays';
import { TopMenu } from './TopMenu';
import { TopMenuBubbleView } from './TopMenuBubbleView';
import { dotPathsOf, iconOf } from './topButtonLooks';

const TAP_SOUND = 101;
const BEFORE_START = 1;
const DAY = 86_400;
const HOUR_MS = 3_600_000;
const PAUSED = -1;
const PAUSED_TEXT = 1424600007;
const pausedLook = { color: '#ffffff', strokeColor: '#2f8710' };
/** Long texts must not run over the neighbours. */
const fittedLook = { layoutType: '4AutoWH', height: 22 };
const UNTIL_START = 14268000115;
/** It wants no function id when it opens. */
const TURNPLATE = 31227;
/** Function → the push notice that the player of a mini-game can subscribe to at its button. */
const pushIds: Readonly<Record<number, number>> = { 31101: 5 };

/** A function's button in the row under the top bar. */
export class TopButton extends Zk_TopButtonUI {
  declare protected _data: BUTTONSORTRESOURCE | null;
  /** It shows that its countdown is paused. */
  declare private isStop: boolean;
  declare private isRedHung: boolean;
  declare private caption: ButtonCaption | null;
  declare private upperCaption: ButtonCaption | null;
  declare private bubbleView: TopMenuBubbleView | null;
  declare private prompt: SubscribePrompt | null;

  protected override $initFields() {
    super.$initFields();
    this._data = null;
    this.isStop = false;
    this.isRedHung = false;
    this.caption = null;
    this.upperCaption = null;
    this.bubbleView = null;
    this.prompt = null;
  }

  protected override initialize() {
    super.initialize();
    this.bg.soundId = 0;
    this.bg.on('click', this, this.clickHandler);
    GameMenuModel.ins.on('RED_CHANGE', this, this.updateRed);
    GameMenuModel.ins.on('TIMER_STATUS', this, this.stopTime);
  }

  get isOpen(): boolean {
    return this.bg !== undefined;
  }
  get data(): BUTTONSORTRESOURCE | null {
    return this._data;
  }
  set data(row: BUTTONSORTRESOURCE | null) {
    this._data = row;
    this.prompt?.stop();
    const pushId = row && pushIds[row.id];
    this.prompt = pushId ? new SubscribePrompt(this, pushId) : null;
    this.prompt?.start();
  }

  update() {
    const { _data: row, tipGroup } = this;
    if (!row) return;
    this.bg.skin = iconOf(row);
    this.bg.alpha = 1;
    this.reddot.Bind(dotPathsOf(row));
    this.updateRed();
    this.showOrHideBubble();
    if (this.isRedHung) return;
    this.isRedHung = true;
    hang(`topbtn_red_${row.id}`, this.btn, tipGroup, { layer: 'itemLayer', x: 0, y: 0 }, [...this.containers, this]);
  }
  updateBtnSkin(image: string) {
    this.bg.skin = image;
  }

  updateRed() {
    const record = this._data && GameMenuControl.ins.getRedData(this._data.id);
    this.tipGroup.visible = (record?.red ?? 0) > 0;
  }

  clickHandler(event: Event | null = null) {
    event?.stopPropagation();
    GSoundManager.ins.playSound(TAP_SOUND);
    const { _data: row } = this;
    if (!row) return;
    MainTopControl.ins.noteClick(row);
    const argument = row.id === TURNPLATE ? undefined : row.id;
    if (event) UIOperUtil.openUIByType(row.type, undefined, undefined, undefined, argument);
  }

  updateTime() {
    const { time = 0, type } = (this._data && GameMenuModel.ins.getTime(this._data.id)) ?? {};
    if (time === PAUSED) this.stopTime();
    else this.setTime(time > ToolKit.getServerTimeMS() ? time : 0, type);
  }
  /** Counts down to the start of the function's activity (type 1) or its end; a time of 0 shows nothing. */
  setTime(time: number, type = -1) {
    const { _data: row } = this;
    if (time <= 0 || row?.isShowTime !== 1) {
      this.hideTime();
      return;
    }
    const { label } = this.showCaption();
    this.isStop = false;
    const left = time - ToolKit.getServerTimeMS();
    const seconds = Math.floor(left / 1000);
    if (type === BEFORE_START) {
      Object.assign(label, fittedLook);
      label.text = ToolKit.timerFormat(seconds, seconds >= DAY ? 3 : 5) + Lan.getLan(UNTIL_START);
      return;
    }
    label.text = ToolKit.timerFormat(seconds, 5);
    GameParams.setCostColor2(label, left >= (GameMenuModel.ins.getLimitTime(row.id) ?? HOUR_MS));
  }
  /** A paused countdown says so until the function gets another time. */
  stopTime() {
    this.isStop = this.caption !== null && GameMenuModel.ins.getTime(this._data?.id ?? 0)?.time === PAUSED;
    if (!this.isStop) return;
    Object.assign(this.caption!.label, pausedLook, { text: Lan.getLan(PAUSED_TEXT) });
  }

  /** Two texts that a feature drives itself. */
  setLingBingTime(state: string, time: string) {
    const key = `topbuttonTopTxt_${this._data?.id}`;
    this.upperCaption ??= new ButtonCaption(key, this, captionStyles.overTopRow(), this.containers);
    this.upperCaption.text = state;
    this.showCaption().text = time;
  }
  removeLingbing() {
    this.upperCaption?.remove();
    this.upperCaption = null;
    this.hideTime();
  }

  showOrHideBubble() {
    const { _data: row } = this;
    const text = row && MainTopControl.ins.getBubbleTxt(row.id);
    if (!text || !this.parent) {
      this.hideBubble();
      return;
    }
    if (!this.bubbleView) {
      this.bubbleView = new TopMenuBubbleView();
      const place = { layer: 'itemLayer', x: -70, y: 65 };
      hang(`topbutton_bubbleTxt${row.id}`, this.bubbleView, this, place, this.containers);
    }
    this.bubbleView.setData(text);
  }
  hideBubble() {
    if (!this.bubbleView) return;
    takeDown(`topbutton_bubbleTxt${this._data?.id}`, this.bubbleView);
    this.bubbleView.destroy();
    this.bubbleView = null;
  }

  /** The row takes the button out; the next update hangs its red dot again. */
  removeBinder() {
    this.isRedHung = false;
    takeDown(`topbtn_red_${this._data?.id}`, this.btn);
  }
  /** The row lets go of the button for good. Nothing may stay under its keys, or the next one shows no labels. */
  recover() {
    this.bg.off('click', this, this.clickHandler);
    GameMenuModel.ins.off('RED_CHANGE', this, this.updateRed);
    GameMenuModel.ins.off('TIMER_STATUS', this, this.stopTime);
    this.prompt?.stop();
    this.removeBinder();
    this.removeLingbing();
    this.hideBubble();
    this.reddot.UnBind();
  }

  private showCaption(): ButtonCaption {
    const key = `topbutton_${this._data?.id}`;
    this.caption ??= new ButtonCaption(key, this, captionStyles.topRow(), this.containers);
    return this.caption;
  }
  private hideTime() {
    this.isStop = false;
    this.caption?.remove();
    this.caption = null;
  }

  private get containers() {
    const { view } = TopMenu.ins;
    return view ? [view.box, view] : [];
  }
}

ClassUtils.register('com.game.mainview.topbtn.TopButton', TopButton);
