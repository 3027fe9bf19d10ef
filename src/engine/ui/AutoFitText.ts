import { Text } from '../text/Text';

/** A text whose font shrinks step by step until the text fits the field's width and height. */
export class AutoFitText extends Text {
  /** Smaller it does not get, even when the text still does not fit. */
  protected $minFontSize = 6;
  /** Shrinks the font further where a word would be broken in two; for short captions. */
  keepsWords = false;
  /** The size that every new text starts from. */
  protected _initFontSize = 0;
  protected _autoChangeFontSize = false;

  get autoChangeFontSize(): boolean {
    return this._autoChangeFontSize;
  }

  set autoChangeFontSize(value: boolean) {
    this._autoChangeFontSize = value;
    this.$layOutLater();
  }

  override get fontSize(): number {
    return this.style.fontSize;
  }

  override set fontSize(value: number) {
    this._initFontSize = Math.trunc(Number(value));
    this.style.fontSize = this._initFontSize;
    this.$layOutLater();
  }

  override get text(): string {
    return super.text;
  }

  override set text(value: string) {
    if (value === this._text) return;
    this.$startOver();
    super.text = value;
  }

  override changeText(text: string) {
    if (text !== this._text) this.$startOver();
    super.changeText(text);
  }

  override newEvalTextSize(): boolean {
    const { fontSize } = this.style;
    const isTooWide =
      (this.$boxWidth > 0 && this.$boxWidth < this.$linesWidth) || (this.keepsWords && this.$breaksWord);
    const isTooHigh = this.$boxHeight > 0 && this.$boxHeight < this.$linesHeight;
    if (!this._autoChangeFontSize || fontSize <= this.$minFontSize || !(isTooWide || isTooHigh)) {
      return super.newEvalTextSize();
    }
    this._initFontSize ||= fontSize;
    this.style.fontSize = fontSize - 1;
    this.typeset();
    return false;
  }

  /** What is counted more would shrink a text that has room. */
  protected override get $countsMore(): boolean {
    return super.$countsMore && !this._autoChangeFontSize;
  }

  /** In the font that has come the text may need less room. */
  override _measureAgain() {
    this.$startOver();
    super._measureAgain();
  }

  private $startOver() {
    if (this._initFontSize) this.style.fontSize = this._initFontSize;
  }

  /** Whether a line ends within a word, rather than where the text has a line end. */
  private get $breaksWord(): boolean {
    return this._lines.some((line, i) => {
      const next = this._lines[i + 1] ?? '';
      return /\w$/.test(line) && /^\w/.test(next) && this._text.includes(line + next);
    });
  }
}
