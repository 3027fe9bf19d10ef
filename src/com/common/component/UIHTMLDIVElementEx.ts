import { type CSSStyle, HTMLElement, Layout, Rectangle, Text, timer } from 'engine';
import { GameHTMLDivElement } from './GameHTMLDivElement';

/** These settings take effect together at the end of the frame. */
const DEFERRED = new Set<keyof CSSStyle>(['fontSize', 'italic', 'leading', 'padding', 'valign', 'align', 'wordWrap']);

interface Size {
  width: number;
  height: number;
}

/** Rich text that can shrink its font until the content fits. Its width stays what the owner set. */
export class UIHTMLDIVElementEx extends GameHTMLDivElement {
  static MINFONTSIZE = 8;

  private _initFontSize = this.style.fontSize;
  private _initHeight = 0;
  private _autoChangeFontSize = false;

  /** The size from which fitting starts. */
  get initFontSize(): number {
    this._initFontSize ||= this.style.fontSize;
    return this._initFontSize;
  }

  set initFontSize(value: number) {
    this._initFontSize = value;
  }

  /** The height that fitting keeps to; 0: any. */
  get initHeight(): number {
    return this._initHeight;
  }

  set initHeight(value: number) {
    if (value === this._initHeight) return;
    this._initHeight = value;
    this.callLaterChange();
  }

  get autoChangeFontSize(): boolean {
    return this._autoChangeFontSize;
  }

  set autoChangeFontSize(value: boolean) {
    if (value === this._autoChangeFontSize) return;
    this._autoChangeFontSize = value;
    this.callLaterChange();
  }

  override get width(): number {
    return super.width;
  }

  override set width(value: number | undefined) {
    const before = this.lineWidth;
    super.width = value;
    if (this.lineWidth !== before) this.callLaterChange();
  }

  callLaterChange() {
    timer.callLater(this, this.callLaterOnChange);
  }

  callLaterOnChange() {
    if (this.destroyed) return;
    this.style.fontSize = this.initFontSize;
    this.onChanged();
  }

  /** Takes over changes that wait for the end of the frame. */
  settle() {
    timer.runCallLater(this, this.callLaterOnChange);
  }

  /** In the font that has come the content may need less room. */
  override _measureAgain() {
    super._measureAgain();
    if (this.style.fontSize < this.initFontSize) this.callLaterChange();
  }

  onChanged() {
    UIHTMLDIVElementEx.checkStyleChild(this);
    this.layout();
  }

  /** Gives everything inside the element the element's font size, over what the markup says. */
  static checkStyleChild(element: HTMLElement) {
    for (const child of element._children) {
      if (!(child instanceof HTMLElement)) continue;
      child.style.fontSize = element.style.fontSize;
      UIHTMLDIVElementEx.checkStyleChild(child);
    }
  }

  override layout() {
    super.layout();
    if (this.destroyed) return;
    const { contextWidth: width, contextHeight: height } = this;
    if (this.newEvalTextSize({ width, height })) this.setLocalBounds(new Rectangle(0, 0, width, height));
  }

  /** Places the content of an element whose layout is due, and gives its size. */
  globalLayout(element: UIHTMLDIVElementEx | null): Size | undefined {
    if (!element?.$isLayoutPending) return undefined;
    element.$isLayoutPending = false;
    return this._multiLineLayout(element);
  }

  _multiLineLayout(element: HTMLElement): Size {
    return Text.RightToLeft ? this._multiLineLayout2(element) : Layout._multiLineLayout(element);
  }

  /** For texts that run from right to left. */
  _multiLineLayout2(element: HTMLElement): Size {
    return Layout._multiLineLayout2(element);
  }

  protected override $placeLines(): Size {
    this.$isLayoutPending = true;
    return this.globalLayout(this) ?? super.$placeLines();
  }

  /** False when the content was too large and has been laid out again in a smaller font. */
  newEvalTextSize({ width, height }: Size): boolean {
    const { lineWidth, _initHeight } = this;
    const { fontSize } = this.style;
    const isTooLarge = (lineWidth > 0 && lineWidth < width) || (_initHeight > 0 && _initHeight < height);
    if (!this._autoChangeFontSize || fontSize <= UIHTMLDIVElementEx.MINFONTSIZE || !isTooLarge) return true;
    this.style.fontSize = fontSize - 1;
    this.onChanged();
    return false;
  }

  protected override $setStyle<Name extends keyof CSSStyle>(name: Name, value: CSSStyle[Name]) {
    if (!DEFERRED.has(name)) {
      this.style[name] = value;
      return;
    }
    if (value === this.style[name]) return;
    if (name === 'fontSize') this._initFontSize = Number(value);
    this.style[name] = value;
    this.callLaterChange();
  }
}
