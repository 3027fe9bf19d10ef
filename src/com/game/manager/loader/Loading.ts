import { textFont } from 'com/utils/fonts';
import { ClassUtils, Sprite, stage, Text } from 'engine';

const DEFAULT_LABEL = '#1 / #2';

/** A line in the middle of the screen that tells how far a load is. */
export class Loading extends Sprite {
  private readonly text = new Text();
  private _value = 0;
  private _total = 0;
  private _label = DEFAULT_LABEL;

  constructor() {
    super();
    this.mouseEnabled = false;
    this.text.font = textFont;
    this.text.fontSize = 24;
    this.text.color = '#FFFFFF';
    this.addChild(this.text);
    this.on('display', this, this.onShown);
    this.on('undisplay', this, this.onHidden);
  }

  get value(): number {
    return this._value;
  }
  get total(): number {
    return this._total;
  }

  /** #1 stands for the value, #2 for the total, #3 for the percentage. */
  get label(): string {
    return this._label;
  }
  set label(value: string) {
    if (value === this._label) return;
    this._label = value;
    this.update();
  }

  /** A total below 0 stays as it is. */
  setProgress(value: number, total = -1) {
    this._value = value || 0;
    const newTotal = total || 0;
    if (newTotal >= 0) this._total = newTotal;
    this.update();
  }

  update() {
    const { text, _value, _total } = this;
    const ratio = _total === 0 ? 1 : _value / _total;
    text.text = this._label
      .replace('#1', String(_value))
      .replace('#2', String(_total))
      .replace('#3', String(Math.floor(ratio * 10_000) / 100));
    text.pos(Math.floor((this.width - text.width) / 2), Math.floor((this.height - text.height) / 2));
  }

  private onShown() {
    stage.on('resize', this, this.centre);
    this.centre();
  }
  private onHidden() {
    stage.off('resize', this, this.centre);
  }

  private centre() {
    this.pos(Math.floor((stage.width - this.width) / 2), Math.floor((stage.height - this.height) / 2));
    this.update();
  }
}

ClassUtils.implement(Loading, 'com.game.manager.loader.ILoading');
