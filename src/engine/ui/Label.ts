import { timer } from '../core/Timer';
import { Browser } from '../host/Browser';
import { Text } from '../text/Text';
import { UIComponent } from './UIComponent';
import { View } from './View';

/** Settings that a label has in common with its text field. */
const FIELD_SETTINGS = [
  'fontSize',
  'color',
  'bold',
  'italic',
  'stroke',
  'strokeColor',
  'underline',
  'underlineColor',
  'bgColor',
  'borderColor',
  'align',
  'valign',
  'leading',
  'wordWrap',
  'overflow',
  'scrollY',
  'isPassword',
] as const;
export type FieldSetting = (typeof FIELD_SETTINGS)[number];

export interface Label extends Pick<Text, FieldSetting> {}

/** A text as a widget. */
export class Label extends UIComponent {
  static defaultColor = '#000000';
  /** Top, right, bottom, left. */
  static defaultPadding: readonly number[] = [0, 0, 0, 0];
  /** What layouts and tables write for a line break and a tab. */
  static escapeSequence: Record<string, string> = { '\\n': '\n', '\\t': '\t' };

  declare protected _tf: Text;

  constructor(text = '') {
    super();
    if (text) this.text = text;
  }

  protected override createChildren() {
    Text.defaultColor = Label.defaultColor;
    this._tf = this.$makeTextField();
    this._tf.on('resize', this, this.$sizeChanged);
    this.addChild(this._tf);
  }

  /** Subclasses bring text fields of their own. */
  protected $makeTextField(): Text {
    return new Text();
  }

  get textField(): Text {
    return this._tf;
  }

  get text(): string {
    return this._tf.text;
  }

  set text(value: string) {
    const text = this.adptString(String(value ?? ''));
    if (text === this._tf.text) return;
    this._tf.text = text;
    timer.callLater(this, this.$tellChange);
  }

  /** Gives the text field this text as it stands, without an event. */
  changeText(text: string) {
    this._tf.changeText(text);
  }

  /** Lays the text out now. */
  typeset() {
    this._tf.typeset();
  }

  /** Turns the escape sequences of a text into what they stand for. */
  adptString(text: string): string {
    return text.includes('\\') ? text.replace(/\\\w/g, this._getReplaceStr) : text;
  }

  _getReplaceStr(word: string): string {
    return Label.escapeSequence[word] ?? word;
  }

  get font(): string {
    return this._tf.font;
  }

  set font(value: string) {
    this.$setField('font', Browser.CheckFont(value));
  }

  /** Distances of the text from the edges: top, right, bottom, left; a text parts them by commas. */
  get padding(): readonly number[] {
    return this._tf.padding;
  }

  set padding(value: readonly number[] | string) {
    const given = typeof value === 'string' ? value.split(',').map(Number) : value;
    this._tf.padding = Label.defaultPadding.map((usual, i) => given[i] ?? usual);
  }

  get lines(): readonly string[] {
    return this._tf.lines;
  }

  get textWidth(): number {
    return this._tf.textWidth;
  }

  get textHeight(): number {
    return this._tf.textHeight;
  }

  override get measureWidth(): number {
    return this._tf.width;
  }

  override get measureHeight(): number {
    return this._tf.height;
  }

  override get width(): number {
    return super.width;
  }

  override set width(value: number | undefined) {
    super.width = value;
    this._tf.width = this.hasWidth ? super.width : 0;
  }

  override get height(): number {
    return super.height;
  }

  override set height(value: number | undefined) {
    super.height = value;
    this._tf.height = this.hasHeight ? super.height : 0;
  }

  protected override $takeValue(value: number | string) {
    this.text = String(value);
  }

  /** Every setting reaches the text field through here. */
  protected $setField<K extends FieldSetting | 'font'>(name: K, value: Text[K]) {
    if (value !== this._tf[name]) this._tf[name] = value;
  }

  protected $tellChange() {
    if (!this.destroyed) this.event('change');
  }
}

for (const name of FIELD_SETTINGS) {
  Object.defineProperty(Label.prototype, name, {
    get(this: Label) {
      return this.textField[name];
    },
    set(this: { $setField(name: FieldSetting, value: unknown): void }, value: unknown) {
      this.$setField(name, value);
    },
    configurable: true,
  });
}

View.registerComponent('Label', Label);
