import type { Event } from '../core/Event';
import { Handler } from '../core/Handler';
import { timer } from '../core/Timer';
import { pictureHeight, pictureWidth } from '../display/drawingBounds';
import { stage } from '../display/Stage';
import { Browser } from '../host/Browser';
import { SoundManager } from '../media/SoundManager';
import { loader } from '../res/LoaderManager';
import type { Texture } from '../res/Texture';
import { Text } from '../text/Text';
import { type Area, drawPicture, type SizeGrid, toSizeGrid } from './drawPicture';
import { loadedSkin, toSkin, waitsForAtlas } from './skins';
import { UIComponent } from './UIComponent';
import { View } from './View';

const NORMAL = 0;
const OVER = 1;
const PRESSED = 2;
const DISABLED = 3;
export const CLICK_SOUND = 438;

const STATE_OF: Record<string, number> = { mousedown: PRESSED, mouseup: NORMAL, mouseout: NORMAL };

/** A push or toggle button whose skin holds its state pictures from top to bottom, with an optional label. */
export class Button extends UIComponent {
  /** Master switch of the vibration at clicks. */
  static isTotalVibrateShort = true;

  /** Each click flips `selected`. */
  declare toggle: boolean;
  declare clickHandler: Handler | null;
  /** Sound event of a click; 0 is silent. */
  declare soundId: number;
  declare isvibrateShort: boolean;
  /** A press is followed on the stage. */
  declare isCheckMouseDown: boolean;
  /** Read once, when the button binds its pointer listeners. */
  declare _useMouse: boolean;

  declare protected _skin: string;
  declare protected _stateNum: number;
  declare protected _state: number;
  declare protected _selected: boolean;
  /** Holds the state pictures. */
  declare protected $picture: Texture | null;
  declare private _sizeGrid: SizeGrid | null;
  declare private _tf: Text | null;
  declare private _labelColors: string[];
  declare private _labelStrokeColor: string[];
  declare protected $labelInsets: number[];

  constructor(skin = '', label = '') {
    super();
    if (skin) this.skin = skin;
    if (label) this.label = label;
  }

  protected override $initFields() {
    super.$initFields();
    this.toggle = false;
    this.clickHandler = null;
    this.soundId = CLICK_SOUND;
    this.isvibrateShort = false;
    this.isCheckMouseDown = false;
    this._useMouse = true;
    this._skin = '';
    this._stateNum = 3;
    this._state = NORMAL;
    this._selected = false;
    this.$picture = null;
    this._sizeGrid = null;
    this._tf = null;
    this._labelColors = ['#000000'];
    this._labelStrokeColor = ['#000000'];
    this.$labelInsets = [0, 0, 0, 0];
  }

  protected override initialize() {
    if (!this.useMouse) return;
    for (const type of ['mouseout', 'mousedown', 'mouseup', 'click']) this.on(type, this, this.onMouse);
  }

  get useMouse(): boolean {
    return this._useMouse;
  }

  set useMouse(value: boolean) {
    this._useMouse = value;
  }

  get skin(): string {
    return this._skin;
  }

  set skin(value: string | null) {
    const skin = toSkin(value);
    if (skin === this._skin) return;
    this._skin = skin;
    if (waitsForAtlas(skin, this, this.changeClips)) return;
    timer.callLater(this, this.changeClips);
  }

  /** How many state pictures the skin holds: 3 normal, over, pressed; 2 normal, pressed; 1 for all. */
  get stateNum(): number {
    return this._stateNum;
  }

  set stateNum(value: number) {
    const count = Math.max(1, Math.floor(Number(value)) || 1);
    if (count === this._stateNum) return;
    this._stateNum = count;
    timer.callLater(this, this.changeClips);
  }

  get sizeGrid(): string {
    return this._sizeGrid?.join(',') ?? '';
  }

  set sizeGrid(value: string | null) {
    this._sizeGrid = toSizeGrid(value);
    this.$redraw();
  }

  /** 0 normal, 1 over, 2 pressed. */
  get state(): number {
    return this._state;
  }

  set state(value: number) {
    if (value === this._state) return;
    this._state = value;
    this.$redraw();
  }

  get selected(): boolean {
    return this._selected;
  }

  set selected(value: boolean) {
    if (value === this._selected) return;
    this._selected = value;
    this.state = value ? PRESSED : NORMAL;
    this.event('change');
  }

  override get disabled(): boolean {
    return super.disabled;
  }

  override set disabled(value: boolean) {
    super.disabled = value;
    this.$redraw();
  }

  get label(): string {
    return this._tf?.text ?? '';
  }

  set label(value: string) {
    const text = String(value ?? '');
    if (text === this.label) return;
    this.textField.text = text;
    if (!this.textField.parent) this.addChild(this.textField);
    this.$redraw();
  }

  /** Draws the label; made on first use, and a child once there is a text. */
  get textField(): Text {
    if (!this._tf) {
      this._tf = new Text();
      this._tf.align = 'center';
      this._tf.valign = 'middle';
      this._tf.on('resize', this, this.$labelChanged);
    }
    return this._tf;
  }

  /** Colours of the states normal, over, pressed and disabled; a state without one takes the first. */
  get labelColors(): string {
    return this._labelColors.join(',');
  }

  set labelColors(value: string) {
    this._labelColors = value.split(',');
    this.$redraw();
  }

  get labelStrokeColor(): string {
    return this._labelStrokeColor.join(',');
  }

  set labelStrokeColor(value: string) {
    this._labelStrokeColor = value.split(',');
    this.$redraw();
  }

  /** Distances of the label from the button's edges: top, right, bottom, left. */
  get labelPadding(): string {
    return this.$labelInsets.join(',');
  }

  set labelPadding(value: string) {
    const given = value.split(',').map(Number);
    this.$labelInsets = this.$labelInsets.map((_, i) => given[i] || 0);
    this.$redraw();
  }

  get labelFont(): string {
    return this.textField.font;
  }

  set labelFont(value: string) {
    this.textField.font = Browser.CheckFont(value);
  }

  get labelSize(): number {
    return this.textField.fontSize;
  }

  set labelSize(value: number) {
    this.textField.fontSize = value;
  }

  get labelBold(): boolean {
    return this.textField.bold;
  }

  set labelBold(value: boolean) {
    this.textField.bold = value;
  }

  get labelStroke(): number {
    return this.textField.stroke;
  }

  set labelStroke(value: number) {
    this.textField.stroke = value;
  }

  get labelAlign(): Text['align'] {
    return this.textField.align;
  }

  set labelAlign(value: Text['align']) {
    this.textField.align = value;
  }

  /** The size of a state picture; without skin that of the label. */
  override get measureWidth(): number {
    timer.runCallLater(this, this.changeClips);
    return this.$picture ? pictureWidth(this.$picture) : (this._tf?.textWidth ?? 0);
  }

  override get measureHeight(): number {
    timer.runCallLater(this, this.changeClips);
    return this.$picture ? pictureHeight(this.$picture) / this._stateNum : (this._tf?.textHeight ?? 0);
  }

  protected override $takeValue(value: number | string) {
    this.label = String(value);
  }

  override destroy(destroyChildren = true) {
    this.$endPress();
    timer.clear(this, this.changeClips);
    super.destroy(destroyChildren);
  }

  onMouse(event: Event) {
    if (!this.toggle && this._selected) return;
    if (event.type === 'click') {
      if (this.toggle) this.selected = !this._selected;
      this.clickHandler?.run();
      SoundManager.dispatcher.event('start', [this.soundId]);
      this.vibrateShort();
      return;
    }
    if (event.type === 'mousedown' && !this._selected && !this.isCheckMouseDown) {
      this.isCheckMouseDown = true;
      stage.on('mousemove', this, this.stageMouseMove);
      stage.on('mouseup', this, this.stageMouseMove);
    }
    if (event.type === 'mouseout') this.$endPress();
    if (!this._selected) this.state = STATE_OF[event.type] ?? this._state;
  }

  /** A press that slides off the button gives it back its normal look at once. */
  stageMouseMove(event: Event) {
    if (event.target === this) return;
    if (!this._selected) this.state = NORMAL;
    this.$endPress();
  }

  /** The short vibration of a click, in the WeChat host. */
  vibrateShort() {
    if (!Button.isTotalVibrateShort || !this.isvibrateShort || Browser.isPc || !stage.suportShock) return;
    const host = (globalThis as { wx?: { vibrateShort?(options: { type: string }): void } }).wx;
    host?.vibrateShort?.({ type: 'light' });
  }

  /** Takes the state pictures of the skin; loads it alone when nothing else does. */
  changeClips() {
    const picture = loadedSkin(this._skin);
    if (picture || !this._skin) this.$takePicture(picture);
    else if (!waitsForAtlas(this._skin, this, this.changeClips)) {
      loader.load(this._skin, Handler.create(this, this.$skinEnded, [this._skin]), null, 'image');
    }
  }

  /** Takes the state pictures if the skin is in memory, whichever the button has by now. */
  loadSkin() {
    const picture = loadedSkin(this._skin);
    if (picture && !this.destroyed) this.$takePicture(picture);
  }

  /** Shows picture and label colours of the present state. */
  protected $showState() {
    this._graphics?.clear();
    if (this.$picture) drawPicture(this.graphics, this.$picture, this.$pictureArea, this._sizeGrid, this.$stateFrame);
    if (!this._tf) return;
    const colour = this.disabled ? DISABLED : this._state;
    this._tf.color = this._labelColors[colour] || this._labelColors[NORMAL];
    this._tf.strokeColor = this._labelStrokeColor[colour] || this._labelStrokeColor[NORMAL];
  }

  /** Which of the skin's pictures shows a state; one without a picture takes the nearest. */
  protected $frameOf(state: number): number {
    if (state === OVER) return this._stateNum > 2 ? OVER : NORMAL;
    return state === PRESSED ? this._stateNum - 1 : NORMAL;
  }

  private get $stateFrame(): Area | null {
    if (!this.$picture || this._stateNum === 1) return null;
    const width = pictureWidth(this.$picture);
    const height = pictureHeight(this.$picture) / this._stateNum;
    return { x: 0, y: this.$frameOf(this._state) * height, width, height };
  }

  /** Where the skin is drawn. */
  protected get $pictureArea(): Area {
    return { x: 0, y: 0, width: this.width, height: this.height };
  }

  /** Places the label inside the padding. */
  protected $placeLabel(label: Text) {
    const [top, right, bottom, left] = this.$labelInsets;
    label.pos(left, top);
    label.width = Math.max(0, this.width - left - right);
    label.height = Math.max(0, this.height - top - bottom);
  }

  override $draw() {
    this.$showState();
    if (this._tf) this.$placeLabel(this._tf);
  }

  /** A skin that could not be had leaves no pictures, not those of the skin before. */
  private $skinEnded(skin: string, picture?: Texture) {
    if (picture) this.loadSkin();
    else if (skin === this._skin && !this.destroyed) this.$takePicture(null);
  }

  private $takePicture(picture: Texture | null) {
    this.$picture = picture;
    this.$sizeChanged();
    this.$redraw();
  }

  private $labelChanged() {
    this.$sizeChanged();
    this.$redraw();
  }

  private $endPress() {
    if (!this.isCheckMouseDown) return;
    this.isCheckMouseDown = false;
    stage.off('mousemove', this, this.stageMouseMove);
    stage.off('mouseup', this, this.stageMouseMove);
  }
}

View.registerComponent('Button', Button);
