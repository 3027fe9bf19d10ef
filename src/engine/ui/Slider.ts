import { Rectangle } from '../core/geometry';
import type { Handler } from '../core/Handler';
import { timer } from '../core/Timer';
import { stage } from '../display/Stage';
import { drag } from './drag';
import { Image } from './Image';
import { Label } from './Label';
import { loadedSkin } from './skins';
import { UIComponent } from './UIComponent';
import { View } from './View';

/** A value picked by dragging a bar along a ground. */
export class Slider extends UIComponent {
  /** Shows the value beside the bar that is dragged; one serves all sliders. */
  private static valueLabel: Label | null = null;

  /** Told of each value that the pointer picks. */
  declare changeHandler: Handler | null;
  /** Whether the value shows while the bar is dragged. */
  declare showLabel: boolean;
  /** Shows the value in place of the shared label. */
  declare customLabel: Label | null;
  /** Whether the bar can be dragged. */
  declare barEnabled: boolean;
  /** The part that is dragged. */
  declare bar: Image;

  declare protected $ground: Image;
  declare protected $progress: Image | null;
  /** Place for a progress picture that is still to be made. */
  declare protected progressX: number;
  declare protected progressY: number;
  declare private _isVertical: boolean;
  declare private _skin: string;
  declare private _min: number;
  declare private _max: number;
  declare private _step: number;
  declare private _value: number;
  /** Where on the bar the pointer holds it. */
  declare private $grip: number;

  constructor(skin = '') {
    super();
    if (skin) this.skin = skin;
  }

  protected override $initFields() {
    super.$initFields();
    this.changeHandler = null;
    this.showLabel = true;
    this.customLabel = null;
    this.barEnabled = true;
    this.$progress = null;
    this.progressX = Number.NaN;
    this.progressY = Number.NaN;
    this._isVertical = false;
    this._skin = '';
    this._min = 0;
    this._max = 100;
    this._step = 1;
    this._value = 0;
    this.$grip = 0;
  }

  protected override createChildren() {
    this.$ground = this.addChild(new Image());
    this.bar = this.addChild(new Image());
  }

  protected override initialize() {
    this.$ground.on('mousedown', this, this.$onGroundMouseDown);
    this.bar.on('mousedown', this, this.onBarMouseDown);
    this.bar.on('resize', this, this.placeBar);
  }

  get isVertical(): boolean {
    return this._isVertical;
  }

  set isVertical(value: boolean) {
    if (value === this._isVertical) return;
    this._isVertical = value;
    this.placeBar();
  }

  /** The ground's picture; bar and progress are its neighbours "...$bar.png" and "...$progress.png". */
  get skin(): string {
    return this._skin;
  }

  set skin(value: string) {
    if (value === this._skin) return;
    this._skin = value;
    this.$ground.skin = value;
    this.bar.skin = value.replace('.png', '$bar.png');
    const progressSkin = value.replace('.png', '$progress.png');
    if (loadedSkin(progressSkin)) this.$makeProgress().skin = progressSkin;
    else if (this.$progress) this.$progress.skin = '';
    this.placeBar();
    timer.callLater(this, this.placeBar);
    this.event('skin');
  }

  get sizeGrid(): string {
    return this.bar.sizeGrid;
  }

  set sizeGrid(value: string) {
    this.$ground.sizeGrid = value;
    this.bar.sizeGrid = value;
    if (this.$progress) this.$progress.sizeGrid = value;
  }

  /** Always within the range and on a step. */
  get value(): number {
    const { _min, _max, _step, _value } = this;
    const stepped = _step > 0 ? _min + Math.round((_value - _min) / _step) * _step : _value;
    // Steps like 0.1 add up to values with a tail of digits.
    return Math.max(_min, Math.min(_max, _step > 0 ? Number(stepped.toPrecision(12)) : stepped));
  }

  set value(value: number) {
    if (Number.isNaN(Number(value))) return;
    this._value = Number(value);
    this.placeBar();
  }

  get min(): number {
    return this._min;
  }

  set min(value: number) {
    this._min = value;
    this.placeBar();
  }

  get max(): number {
    return this._max;
  }

  set max(value: number) {
    this._max = value;
    this.placeBar();
  }

  /** Distance between values; 0 allows all. */
  get step(): number {
    return this._step;
  }

  set step(value: number) {
    this._step = value;
    this.placeBar();
  }

  setRange(min: number, max: number, value: number) {
    this._min = min;
    this._max = max;
    this.value = value;
  }

  /** Places the progress picture, now or when it is made; 0 leaves a coordinate as it is. */
  setProgressPos(x: number, y: number) {
    if (!this.$progress) {
      this.progressX = x;
      this.progressY = y;
      return;
    }
    if (x !== 0) this.$progress.x = x;
    if (y !== 0) this.$progress.y = y;
    this.placeBar();
  }

  override get measureWidth(): number {
    return this.$ground.measureWidth || this.bar.width;
  }

  override get measureHeight(): number {
    return this.$ground.measureHeight || this.bar.height;
  }

  /** Puts the bar where the value is; call it after giving the bar another size. */
  placeBar() {
    const { bar, $ground: ground, width, height, _min, _max } = this;
    ground.width = this.hasWidth ? width : undefined;
    ground.height = this.hasHeight ? height : undefined;
    const share = _max > _min ? (this.value - _min) / (_max - _min) : 0;
    if (this._isVertical) bar.pos((width - bar.width) / 2, this.$room * share);
    else bar.pos(this.$room * share, (height - bar.height) / 2);
    this.$cutProgress();
  }

  override destroy(destroyChildren = true) {
    if (this.destroyed) return;
    this.$letGo();
    timer.clear(this, this.placeBar);
    this.changeHandler = null;
    this.customLabel = null;
    super.destroy(destroyChildren);
  }

  protected override $onResized() {
    this.placeBar();
  }

  protected onBarMouseDown() {
    if (!this.barEnabled) return;
    drag.owner = this;
    this.$grip = this.$pointer - (this._isVertical ? this.bar.y : this.bar.x);
    stage.on('mousemove', this, this.$onDrag);
    stage.once('mouseup', this, this.$onDrop);
    stage.once('mouseout', this, this.$onDrop);
    this.showValueText();
  }

  protected $onGroundMouseDown() {
    drag.owner = this;
    stage.once('mouseup', this, this.$letGo);
    this.$grip = this.$barLength / 2;
    this.$pick();
    this.event('changed');
  }

  protected showValueText() {
    if (!this.showLabel) return;
    const text = String(this.value);
    if (this.customLabel) {
      this.customLabel.text = text;
      return;
    }
    Slider.valueLabel ??= Object.assign(new Label(), { color: '#ffffff', stroke: 3 });
    const label = Slider.valueLabel;
    const { bar } = this;
    label.text = text;
    if (label.parent !== this) this.addChild(label);
    if (this._isVertical) label.pos(bar.x + bar.width, bar.y + (bar.height - label.height) / 2);
    else label.pos(bar.x + (bar.width - label.width) / 2, bar.y - label.height);
  }

  private $onDrag() {
    this.$pick();
    this.showValueText();
  }

  private $onDrop() {
    this.$letGo();
    this.event('changed');
  }

  private $letGo() {
    stage.off('mousemove', this, this.$onDrag);
    stage.off('mouseup', this, this.$onDrop);
    stage.off('mouseup', this, this.$letGo);
    stage.off('mouseout', this, this.$onDrop);
    if (drag.owner === this) drag.owner = null;
    if (Slider.valueLabel?.parent === this) Slider.valueLabel.removeSelf();
  }

  /** Takes the value at the pointer. */
  private $pick() {
    const { $room: room, _min, _max, value } = this;
    const share = room > 0 ? Math.max(0, Math.min(1, (this.$pointer - this.$grip) / room)) : 0;
    this.value = _min + share * (_max - _min);
    if (this.value === value) return;
    this.event('change');
    this.changeHandler?.runWith(this.value);
  }

  private get $pointer(): number {
    return this._isVertical ? this.mouseY : this.mouseX;
  }

  private get $barLength(): number {
    return this._isVertical ? this.bar.height : this.bar.width;
  }

  /** How far the bar can move. */
  private get $room(): number {
    return Math.max(0, (this._isVertical ? this.height : this.width) - this.$barLength);
  }

  private $makeProgress(): Image {
    if (this.$progress) return this.$progress;
    const progress = new Image();
    progress.sizeGrid = this.bar.sizeGrid;
    this.addChildAt(progress, 1);
    this.$progress = progress;
    if (this.progressX) {
      progress.x = this.progressX;
      this.progressX = Number.NaN;
    }
    if (this.progressY) {
      progress.y = this.progressY;
      this.progressY = Number.NaN;
    }
    return progress;
  }

  /** The progress picture reaches from the start to the bar's centre. */
  private $cutProgress() {
    const { $progress: progress, bar, _isVertical } = this;
    if (!progress) return;
    if (_isVertical) progress.height = Math.max(0, this.height - 2 * progress.y);
    else progress.width = Math.max(0, this.width - 2 * progress.x);
    const { width, height } = progress;
    progress.scrollRect = _isVertical
      ? new Rectangle(0, 0, width, Math.max(0, bar.y + bar.height / 2 - progress.y))
      : new Rectangle(0, 0, Math.max(0, bar.x + bar.width / 2 - progress.x), height);
  }
}

View.registerComponent('Slider', Slider);
