/*
 * Shows one reusable question box whose content, texts and callbacks are kept in fields.
 * `showMessageBox` fills the fields and then opens the box, or redraws it at once if it is already
 * on screen. `onOpen` turns the fields into visible controls, and a click closes the box before it
 * runs the matching callback. Long rich text takes a second route, through a scrolling area that
 * has to be measured after layout.
 */
import type { Label } from 'engine';
import { GameLogin } from './GameLogin';
import { LangControl } from './LangControl';
import { ZkLoginMessageBoxUI } from './layouts/ZkLoginMessageBoxUI';

type Callback = (() => void) | null | undefined;

/** Where the OK button stands alone, and beside the other. */
const OK_X = { alone: 222, beside: 339 };

/** Asks the player something with one or two buttons. */
export class ZkLoginMessageBox extends ZkLoginMessageBoxUI {
  declare strContent: string;
  declare strTitle: string | null | undefined;
  declare onOk: Callback;
  declare strOk: string | null | undefined;
  declare onCancel: Callback;
  declare strCancel: string | null | undefined;
  declare _showCloseBtn: boolean;
  declare _needScroll: boolean;

  protected override $initFields() {
    super.$initFields();
    this.strContent = '';
    this._showCloseBtn = true;
    this._needScroll = false;
  }

  protected override getAltas(): string[] {
    return [LangControl.getImgPath('img/zk_login.json')];
  }

  protected override needAutoResize(): boolean {
    return true;
  }

  /** Empty texts stand for the usual ones. With `needScroll` the content is rich text above links to the agreements. */
  showMessageBox(
    content: string,
    title?: string | null,
    onOk?: Callback,
    okText?: string | null,
    onCancel?: Callback,
    cancelText?: string | null,
    showClose = true,
    needScroll = false,
  ) {
    this.strContent = content;
    this.strTitle = title;
    this.onOk = onOk;
    this.strOk = okText;
    this.onCancel = onCancel;
    this.strCancel = cancelText;
    this._showCloseBtn = showClose;
    this._needScroll = needScroll;
    // A question asked while another is showing replaces it; the callbacks of the first are
    // dropped without being called.
    if (this.visible && this.isLoadAltas) this.onOpen();
    else this.open();
  }

  protected override onFirstOpen() {
    this.txtCon.scrollDir = 'vertical';
    this.txtCon.mouseThrough = true;
    Object.assign(this.html.style, { fontSize: 20, align: 'left', color: '#2A3940' });
    // The handlers read the callbacks at the click, since the fields change with each question.
    // Without a cancel callback the close button counts as OK.
    this.btnClose.on('click', this, () => this.answer(this.onCancel ?? this.onOk));
    this.btnOk.on('click', this, () => this.answer(this.onOk));
    this.btnCancel.on('click', this, () => this.answer(this.onCancel));
    this.link_txt1.on('click', null, () => GameLogin.ins.showUserPro());
    this.link_txt2.on('click', null, () => GameLogin.ins.showPrivacyPolicy());
  }

  /** Closes first, so that the callback can ask the next question. */
  private answer(callback: Callback) {
    this.close();
    callback?.();
  }

  protected override onOpen() {
    this.content.visible = !this._needScroll;
    this.txtCon.visible = this.hrefBox.visible = this._needScroll;
    if (this._needScroll) this.showScrolling();
    else this.content.text = this.strContent;
    this.btnClose.visible = this._showCloseBtn;
    this.title.text = this.strTitle || LangControl.getI18(10073);
    // Measured after the fallback is applied: a title of two characters gets size 28, one of three
    // gets 22.
    this.title.fontSize = this.title.text.length > 2 ? 22 : 28;
    this.txtOk.text = this.strOk || LangControl.getI18(10071);
    this.txtCancel.text = this.strCancel || LangControl.getI18(10072);
    // The callback decides, not the text: a `cancelText` without `onCancel` shows no second
    // button, and OK stays at 222.
    this.btnCancel.visible = Boolean(this.onCancel);
    this.btnOk.x = this.onCancel ? OK_X.beside : OK_X.alone;
  }

  private showScrolling() {
    this.html.innerHTML = this.strContent;
    this.onFont();
    // Otherwise a new text in the same box could begin where the player had scrolled the last one.
    this.txtCon.scrollTo(0, 0);
  }

  protected override onFont() {
    // Layout comes first, because the scroll height is read from its result and `refresh` then
    // works with that height.
    this.html.layout();
    this.txtCon.realContentHeigth = this.html.contextHeight;
    this.txtCon.refresh();
    this.lineUpLinks();
  }

  /** Some languages have longer names for the agreements. */
  private lineUpLinks() {
    const { hrefBox } = this;
    let end = 0;
    for (let i = 0; i < hrefBox.childCount; i++) {
      const part = hrefBox.getChildAt(i) as Label;
      // Each part starts where the one before ends: widths 100, 60 and 80 give x 0, 100 and 160,
      // and a box 240 wide.
      part.x = end;
      end += part.width;
    }
    hrefBox.width = end;
  }
}
