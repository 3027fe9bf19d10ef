import type { Text } from '../text/Text';
import { AutoFitText } from './AutoFitText';
import { type FieldSetting, Label } from './Label';

/** Settings that can move the text; the others only change its look. */
const LAYOUT_SETTINGS = new Set<FieldSetting | 'font'>([
  'wordWrap',
  'font',
  'align',
  'valign',
  'bold',
  'italic',
  'leading',
  'fontSize',
]);

/** A label whose font shrinks until the text fits its box. */
export class AutoFitLabel extends Label {
  declare protected _tf: AutoFitText;
  declare protected _initFontSize: number;
  declare private _layoutType: string | null;

  constructor(text = '') {
    super(text);
    this.layoutType = '4AutoWH';
  }

  protected override $initFields() {
    super.$initFields();
    this._initFontSize = 0;
    this._layoutType = null;
  }

  protected override $makeTextField(): AutoFitText {
    return new AutoFitText();
  }

  /** Only "4AutoWH" has an effect, and leaving it does not undo that. */
  set layoutType(value: string) {
    if (value === this._layoutType) return;
    this._layoutType = value;
    if (value !== '4AutoWH') return;
    this._tf.autoChangeFontSize = true;
    this._tf.wordWrap = true;
    this._tf.valign = 'middle';
    this._tf.leading = 0;
  }

  override get text(): string {
    return super.text;
  }

  override set text(value: string) {
    const before = this._tf.text;
    super.text = value;
    if (this._tf.text !== before) this.callLaterChange();
  }

  override changeText(text: string) {
    super.changeText(text);
    this.callLaterChange();
  }

  changeWordWrap(flag: boolean) {
    this._tf.wordWrap = flag;
  }

  override get padding(): readonly number[] {
    return super.padding;
  }

  override set padding(value: readonly number[] | string) {
    super.padding = value;
    this.callLaterChange();
  }

  /** Runs after every change that affects the layout; for subclasses. */
  protected callLaterChange() {}

  protected override $setField<K extends FieldSetting | 'font'>(name: K, value: Text[K]) {
    if (name === 'overflow' || value === this._tf[name]) return;
    if (name === 'fontSize') this._initFontSize = value as number;
    super.$setField(name, value);
    if (LAYOUT_SETTINGS.has(name)) this.callLaterChange();
  }
}
