/*
 * Puts a question with up to two buttons to the player, or answers it at once when an earlier
 * answer was remembered under its key. The asker's record goes through cue into cueParams, and
 * onOpen copies it into $question, from which the texts, buttons, countdowns and answers are
 * served. A click or a countdown that runs out leads to an answer method, which runs the
 * callbacks, may remember the key and then closes. The remembered keys are static and so shared by
 * all dialogs of this class.
 */
import type { GameButton } from 'com/common/component/GameButton';
import type { GameHTMLDivElementEx } from 'com/common/component/GameHTMLDivElementEx';
import { late } from 'com/f1/late';
import { CueParams } from 'com/game/f1/ui/vo/CueParams';
import { Lan } from 'com/lan/Lan';
import { CueBoxUI } from 'com/ui/CueBoxUI';
import { HtmlTextUtil } from 'com/utils/HtmlTextUtil';
import { ClassUtils, Handler, type Method, timer } from 'engine';

/** Above everything else while the player is told of a lost connection. */
const [USUAL_KIND, OFFLINE_KIND] = [600, 900];

/** Room for the message; the offer not to ask again takes a part of it. */
const TEXT = { top: 372, height: 140, heightWithoutCheck: 170 };
const LINE_HEIGHT = 20;
const SCROLLING_FONT_SIZE = 20;
const READABLE_FONT_SIZE = 18;

const BUTTONS = { confirmY: 547, cancelY: 548, belowCostY: 573, left: 68, middle: 181, right: 290 };

/** Where the buttons stand by button mode; a missing one is hidden. */
const modes: Record<number, { cancel?: number; confirm?: number } | undefined> = {
  1: { confirm: BUTTONS.middle },
  2: { cancel: BUTTONS.left, confirm: BUTTONS.right },
  3: {},
  4: { cancel: BUTTONS.left, confirm: BUTTONS.right },
  5: { cancel: BUTTONS.right, confirm: BUTTONS.left },
};

/**
 * Spreading a CueParams copies its fields but not the methods of its class, so the copy has no
 * reset.
 */
type Question = Omit<CueParams, 'reset'>;

/** The system confirm dialog. */
export class SysCueBox extends CueBoxUI {
  /** Keys of the questions that answer themselves, until the page closes: with yes, and with no. */
  static readonly checkKeyObject: Record<string, 1> = Object.create(null);
  /**
   * Without a prototype, the `in` tests find only keys that were stored, not inherited names such
   * as "toString".
   */
  static readonly cancelCheckKeyObject: Record<string, 1> = Object.create(null);

  static hasCheck(key: string): boolean {
    return key in SysCueBox.checkKeyObject || key in SysCueBox.cancelCheckKeyObject;
  }

  /** The question as it was asked last. */
  declare cueParams: CueParams;
  /** The question on show. The asker can take the record back meanwhile. */
  declare private $question: Question;

  constructor(_style = '', maskAlpha = 0.7) {
    super();
    this.isNeedMask = true;
    // Chosen once, at construction. A missing LoginControl or connecter counts as offline too and
    // gives 900.
    this.layerKind = late.LoginControl?.ins.connecter?.isLive ? USUAL_KIND : OFFLINE_KIND;
    // Must come after layerKind, whose setter in PanelSettings writes a maskAlpha of its own.
    this.maskAlpha = maskAlpha;
  }

  protected override $initFields() {
    super.$initFields();
    this.cueParams = new CueParams();
    // Until the first opening both fields hold one record, so a callback set through yesFun or
    // noFun reaches the copy that onOpen makes, unless cue has brought another record by then.
    this.$question = this.cueParams;
  }

  /** Asks the question, unless a remembered answer holds. */
  cue(params: CueParams) {
    this.cueParams = params;
    const { key } = params;
    // A remembered yes goes before a remembered no. Only that one callback runs: closeFun,
    // checkFun and onCloseFun are left out, and nothing opens. A question with an empty key is
    // always shown.
    if (key && key in SysCueBox.checkKeyObject) params.yesFun?.runWith(params.params);
    else if (key && key in SysCueBox.cancelCheckKeyObject) params.noFun?.runWith(params.params);
    else this.open();
  }

  get yesFun(): Method | null {
    return this.$question.yesFun?.method ?? null;
  }
  set yesFun(value: Method | null) {
    // Changes the question on show, not the asker's record. The new handler has no caller, so the
    // method must not count on `this`.
    this.$question.yesFun = value && Handler.create(null, value);
  }
  get noFun(): Method | null {
    return this.$question.noFun?.method ?? null;
  }
  set noFun(value: Method | null) {
    this.$question.noFun = value && Handler.create(null, value);
  }

  override onFirstLoad() {
    this.confirmBtn.on('click', this, this.__yes);
    this.cancelBtn.on('click', this, this.__no);
    this.noCueBox.on('click', this, this.__check);
    this.noCueBtn.mouseEnabled = false;
  }

  override onOpen() {
    // The countdowns lower their seconds in the copy and close clears onCloseFun there, so the
    // same record can be asked again with its full times and callbacks. The copy is shallow:
    // handlers and params are still shared.
    const question = { ...this.cueParams };
    this.$question = question;
    this.isCanClose = question.isCanClose;
    // Otherwise a tick from the last question would count for this one, even with the box hidden.
    this.setTick(false);
    this.box_item.removeChildren();
    this.$showTexts(question);
    this.setCheckBox(question.hasCheck);
    for (const button of [this.closeButton, this.returnButton]) if (button) button.visible = question.closeBtnVisible;
    this.changeBtnMode(question.btnMode);
    this.$startCountdowns(question);
    this.$showCost(question);
  }

  override onClose() {
    // A countdown left running would go on changing labels, or confirm a question that is already
    // closed.
    for (const countdown of [this.onAutoYes, this.onGray, this.onGrayToCancel]) timer.clear(this, countdown);
  }

  /** Confirms. */
  __yes() {
    // The callback runs while the dialog is still open. An automatic yes takes this same path, so
    // a tick set before it is remembered as well.
    const { yesFun, params, key } = this.$question;
    yesFun?.runWith(params);
    if (this.getTick() && key) SysCueBox.checkKeyObject[key] = 1;
    this.$tellCheck();
    this.close();
  }
  /** Says no. */
  __no() {
    const { noFun, params, key, hasCancelCheck } = this.$question;
    noFun?.runWith(params);
    // Unlike a yes, a no is remembered only if the question allows it through hasCancelCheck.
    if (this.getTick() && hasCancelCheck && key) SysCueBox.cancelCheckKeyObject[key] = 1;
    this.$question.closeFun?.runWith(params);
    this.$tellCheck();
    this.close();
  }
  /** Closes, which is a no unless the question tells them apart. */
  __close() {
    const { params, _closeAndNoIsdif, closeBtnNeedCheck } = this.$question;
    if (!_closeAndNoIsdif) {
      this.__no();
      return;
    }
    // Here noFun does not run and no key is remembered, whatever the tick says.
    this.$question.closeFun?.runWith(params);
    if (closeBtnNeedCheck) this.$tellCheck();
    this.close();
  }
  __timeCountYes() {
    this.__yes();
  }

  override close(type = 0) {
    // An answer can open the next dialog, which closes this one before its own turn comes.
    const { onCloseFun, params } = this.$question;
    // Cleared before the call, so that a callback which closes the dialog again does not run
    // twice.
    this.$question.onCloseFun = null;
    onCloseFun?.runWith(params);
    super.close(type);
  }
  /** From now on a no runs only the callback for a no. */
  clearCloseFunc() {
    // Holds until the next opening, which copies closeFun from the record again.
    this.$question.closeFun = null;
  }

  /** Places the buttons; an unknown mode leaves them. */
  changeBtnMode(mode: number) {
    const places = modes[mode];
    // Mode 3 is known but has no places, so it goes on and hides both buttons.
    if (!places) return;
    placeButton(this.cancelBtn, places.cancel);
    placeButton(this.confirmBtn, places.confirm);
  }

  /** Any text gives the usual title, none the picture. */
  setTitle(title: string) {
    this.title = title ? Lan.getLan(13587) : '';
    this.win.titleImg.skin = title ? '' : this.$question.titleImgStr;
  }

  setCheckBox(isShown: boolean) {
    this.noCueBox.visible = isShown;
  }
  setTick(isTicked: boolean) {
    this.noCueBtn.selected = isTicked;
  }
  getTick(): boolean {
    return this.noCueBtn.selected;
  }
  private __check() {
    this.setTick(!this.getTick());
  }

  private $tellCheck() {
    this.$question.checkFun?.runWith(this.getTick());
  }

  private $showTexts(params: Question) {
    const { text, scrollPanel, scrollText, bottomTxtTip, topTxt } = this;
    text.visible = !params.isTextNeedScroll;
    scrollPanel.visible = params.isTextNeedScroll;
    if (params.isTextNeedScroll) {
      scrollPanel.vScrollBar!.skin = '';
      showMessage(scrollText, params, SCROLLING_FONT_SIZE, 'top');
      scrollText.layout();
      // The height is known only after the layout. The element takes all of it, so the panel can
      // scroll to the last line.
      scrollText.height = scrollText.contextHeight;
    } else {
      showMessage(text, params, params.fontSize, 'middle');
      text.layout();
      // A message asked for in size 16 is held to 16, one in size 24 only to 18.
      moveLinesTogether(text, Math.min(params.fontSize, READABLE_FONT_SIZE));
      // Centres the message once its height is final. A height of 50 gives 372 + (170 - 50) / 2 =
      // 432, or 417 with the check box.
      text.y = TEXT.top + ((params.hasCheck ? TEXT.height : TEXT.heightWithoutCheck) - text.height) / 2;
    }
    bottomTxtTip.visible = params.isShowBottomTxtTip;
    bottomTxtTip.innerHTML = params.bottomTxt;
    bottomTxtTip.y = params.bottomTxtTipY;
    topTxt.visible = params.topTxt !== '';
    topTxt.color = params.topTxtColor;
    topTxt.text = params.topTxt;
    this.setTitle(params.titleLabel);
  }

  private $showCost({ hasCostBox, costIconPath, costStr, btnMode }: Question) {
    const { costBox, costIcon, costNum, confirmBtn, cancelBtn } = this;
    costBox.visible = hasCostBox;
    const isLower = hasCostBox && btnMode === 2;
    // Set before the early return, so that a question without a cost brings back buttons that an
    // earlier one had lowered.
    confirmBtn.y = isLower ? BUTTONS.belowCostY : BUTTONS.confirmY;
    cancelBtn.y = isLower ? BUTTONS.belowCostY : BUTTONS.cancelY;
    if (!hasCostBox) return;
    costIcon.skin = costIconPath;
    costNum.text = costStr;
  }

  private $startCountdowns({ autoYesFunTime, grayTime, grayTimeToCancel }: Question) {
    if (autoYesFunTime > 0) timer.loop(1000, this, this.onAutoYes);
    if (grayTime > 0) timer.loop(1000, this, this.onGray);
    if (grayTimeToCancel > 0) timer.loop(1000, this, this.onGrayToCancel);
    this.confirmBtn.disabled = grayTime > 0;
    this.cancelBtn.disabled = grayTimeToCancel > 0;
    // While the button is grey its own countdown has the label; otherwise the automatic yes shows
    // its seconds.
    this.$showConfirmLabel(grayTime > 0 ? grayTime : autoYesFunTime);
    this.$showCancelLabel(grayTimeToCancel);
  }
  private onAutoYes() {
    // Zero is still shown for a second: from 3 the label counts 2, 1, 0, and the fourth tick
    // confirms.
    const seconds = --this.$question.autoYesFunTime;
    if (seconds >= 0) {
      this.$showConfirmLabel(seconds, true);
      return;
    }
    timer.clear(this, this.onAutoYes);
    this.__yes();
  }
  private onGray() {
    const seconds = --this.$question.grayTime;
    this.$showConfirmLabel(seconds, seconds >= 0);
    if (seconds >= 0) return;
    timer.clear(this, this.onGray);
    this.confirmBtn.disabled = false;
  }
  private onGrayToCancel() {
    const seconds = --this.$question.grayTimeToCancel;
    this.$showCancelLabel(seconds, seconds >= 0);
    if (seconds >= 0) return;
    timer.clear(this, this.onGrayToCancel);
    this.cancelBtn.disabled = false;
  }
  /**
   * By default a 0 means no countdown and shows the bare label. Running countdowns pass isCounting
   * themselves, so that their last "(0)" appears.
   */
  private $showConfirmLabel(seconds: number, isCounting = seconds > 0) {
    this.confirmBtn.label = withSeconds(this.$question.confirmLabel, seconds, isCounting);
  }
  private $showCancelLabel(seconds: number, isCounting = seconds > 0) {
    this.cancelBtn.label = withSeconds(this.$question.cancelLabel, seconds, isCounting);
  }
}

function withSeconds(label: string, seconds: number, isCounting: boolean): string {
  return isCounting ? `${label}(${seconds})` : label;
}

function placeButton(button: GameButton, x?: number) {
  button.visible = x !== undefined;
  if (x !== undefined) button.x = x;
}

function showMessage(element: GameHTMLDivElementEx, params: Question, fontSize: number, valign: 'top' | 'middle') {
  const { color, strokeColor, txtAlign, leading, str } = params;
  // The element goes back to the size of its own with its next change.
  Object.assign(element, { fontSize, valign, leading });
  HtmlTextUtil.setHtmlTextStyle(element, fontSize, color, strokeColor, txtAlign);
  // An earlier message may have left the line height at 0, so it is set anew for each one.
  element.style.lineHeight = LINE_HEIGHT;
  element.innerHTML = str;
}

/** For a message that would fit only with letters smaller than these. */
function moveLinesTogether(element: GameHTMLDivElementEx, fontSize: number) {
  // A font size below the wanted one means that the layout shrank the letters. Each round gives up
  // one unit of leading and lays out again, so a leading of 6 allows at most 6 rounds; after that
  // the smaller letters stay.
  while (element.fontSize < fontSize && element.leading > 0) {
    element.style.lineHeight = 0;
    element.leading--;
    element.layout();
  }
}

ClassUtils.register('com.f1.ui.SysCueBox', SysCueBox);
