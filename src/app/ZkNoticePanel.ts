import { LocalStorage } from 'engine';
import { App } from './App';
import { AppToolKit } from './animation/AppToolKit';
import { miniBridge } from './hosts';
import { LangControl } from './LangControl';
import { ZkNoticePanelUI } from './layouts/ZkNoticePanelUI';
import { Params } from './Params';

/** What the client reads of the notice file. */
interface NoticeFile {
  state?: number;
  data?: { notice?: { tags?: { element?: { title?: string; content?: string }[] }[] } };
}

/** Shows the game's notice, or another long text that it is given. */
export class ZkNoticePanel extends ZkNoticePanelUI {
  /** The notice file, once it has been fetched. */
  static noticeJson: NoticeFile | null = null;

  /** Replaces a text everywhere it occurs. */
  static replace(text: string, from: string, to: string): string {
    return text.split(from).join(to);
  }

  declare _title: string;
  declare _msg: string | null;
  declare _content: string;
  declare isNotice: boolean;

  protected override $initFields() {
    super.$initFields();
    this._title = '';
    this._msg = null;
    this._content = '';
    this.isNotice = false;
  }

  /** The text to show in place of the notice. */
  get msg(): string | null {
    return this._msg;
  }
  set msg(text: string | null) {
    this._msg = text;
  }

  get isOpen(): boolean {
    return this.visible && this.isLoadAltas;
  }

  protected override getAltas(): string[] {
    return [LangControl.getImgPath('img/_notice.json')];
  }

  protected override needAutoResize(): boolean {
    return true;
  }

  protected override onFirstOpen() {
    Object.assign(this.txtContent.style, {
      fontSize: 22,
      stroke: 0,
      color: '#545454',
      bold: true,
      align: 'left',
      fontFamily: 'FZZhunYuan-M02S',
    });
    this.panel.scrollDir = 'vertical';
    this.panel.mouseEnabled = true;
    for (const control of [this.closeImg, this.closeBtn, this.clickbg]) control.on('click', this, this.close);
  }

  protected override onOpen() {
    this.panel.vScrollBar?.stopScroll();
    this.panel.scrollTo(0, 0);
    if (this._msg) this.setContent(this._msg);
  }

  protected override onClose() {
    if (this.isNotice) App.CanEnter = true;
    this._msg = null;
  }

  protected override onFont() {
    this.update();
  }

  /** What the next opening shows; without a text it is the notice. */
  setData(title: string, msg: string | null) {
    this._title = title;
    this._msg = msg;
  }

  setContent(text: string) {
    this._content = ZkNoticePanel.replace(text, '\n', '<br>');
    this.titleLabel.text = this._title;
    this.update();
  }

  /** Lays the text out anew. */
  update() {
    if (!this.isLoadAltas) return;
    const { txtContent, _content } = this;
    // What cannot be read as markup is still worth reading.
    if (!AppToolKit.trySetHtml(txtContent, _content)) txtContent.innerHTML = _content.replace(/<[^>]*>?/g, ' ');
    this.panel.addChild(txtContent);
    this.panel.refresh();
  }

  /** Shows the last notice known, and the present one as soon as it is there. */
  showNotice() {
    this.isNotice = true;
    if (this._msg) return this.setContent(this._msg);
    this.setContent(LangControl.getI18(30091));
    if (ZkNoticePanel.noticeJson) return this.refreshNotice();
    const stored = LocalStorage.getItem(storageKey());
    if (stored) this.setContent(stored);
    ZkNoticePanel.fetchNotice(() => this.refreshNotice());
    miniBridge()?.deleteUnVerFiles();
  }

  /** Calls back only if a notice has come that can be read. */
  static fetchNotice(arrived: () => void) {
    const address = noticeAddress();
    if (Params.isTest) console.log(`notice: ${address}`);
    App.load(address, (answer) => {
      ZkNoticePanel.noticeJson = parseNotice(answer);
      if (ZkNoticePanel.noticeJson) arrived();
    });
  }

  /** The first article of the notice, as markup. */
  static get noticeText(): string | undefined {
    const article = ZkNoticePanel.noticeJson?.data?.notice?.tags?.[0]?.element?.[0];
    return article && AppToolKit.filterColor(`${article.title ?? ''}<br><br>${article.content ?? ''}`);
  }

  refreshNotice() {
    const text = ZkNoticePanel.noticeText;
    if (text) LocalStorage.setItem(storageKey(), text);
    // The panel may have been given another text since the notice was asked for.
    if (!this._msg) this.setContent(text ?? LangControl.getI18(40082));
  }
}

function storageKey(): string {
  return `zknotice${Params.gamePlat}`;
}

function noticeAddress(): string {
  const values: Record<string, string> = { $1: Params.gid, $2: Params.PID };
  if (Params.isHwPlat) values.$3 = Params.getNoticeCode(Params.Language);
  return App.noticeUrl.replace(/\$\d/g, (placeholder) => values[placeholder] ?? placeholder);
}

function parseNotice(answer: string | null): NoticeFile | null {
  try {
    const file: NoticeFile | null = JSON.parse(answer ?? '');
    if (file?.state) console.log(`notice: state ${file.state}`);
    return file;
  } catch {
    console.log('notice: no answer');
    return null;
  }
}
