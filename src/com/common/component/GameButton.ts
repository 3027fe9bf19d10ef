import { displayFont } from 'com/utils/fonts';
import { Box, Button, type Event, Handler, stage, Tween, timer, UIComponent } from 'engine';
import { colorStyles, sizeTypes } from './buttonStyles';
import { UILabelEx } from './UILabelEx';

const CLICK_SOUND = 438;
/** Room for the skin's rounded ends on each side of the label. */
const LABEL_MARGIN = 20;
const PRESSED_SCALE = 0.9;
/** Milliseconds: so short that the next frame shows the end. */
const PRESS_TIME = 0.2;
const [NORMAL, PRESSED] = [0, 2];

/**
 * The game's push button. What it shows shrinks while it is pressed; children that a layout adds do not, except one
 * named "s_box".
 */
export class GameButton extends UIComponent {
  /** Whether it shrinks while pressed. */
  declare isTweenScale: boolean;
  /** Holds what shrinks. */
  declare private $scaleBox: Box;
  /** Draws the skin; its own label stays empty. */
  declare private $btn: Button;
  declare private $caption: UILabelEx;
  declare private $soundId: number;
  declare private $sizeType: string;
  declare private $color: string;
  declare private $skin: string;

  protected override $initFields() {
    super.$initFields();
    this.isTweenScale = true;
    this.$soundId = CLICK_SOUND;
    this.$sizeType = '';
    this.$color = '';
    this.$skin = '';
  }

  protected override createChildren() {
    this.$scaleBox = this.addChild(new Box());
    this.$btn = this.$scaleBox.addChild(new Button());
    this.$caption = this.$btn.addChild(new UILabelEx());
    const look = { font: displayFont, color: '#2F2A27', fontSize: 22, bold: true, stroke: 4 };
    Object.assign(this.$caption, {
      align: 'center',
      valign: 'middle',
      ...look,
      layoutType: '4AutoWH',
      x: LABEL_MARGIN,
    });
    this.$caption.textField.keepsWords = true;
  }

  protected override initialize() {
    this.$btn.on('resize', this, this.$arrange);
    for (const type of ['mouseout', 'mousedown', 'mouseup', 'click']) this.on(type, this, this.onMouse);
    this.stateNum = 1;
    this.$updateLater();
  }

  get label(): string {
    return this.$caption.text;
  }

  set label(value: string) {
    this.$caption.text = value;
  }

  /** Name of a colour style, which brings skin and label colours. */
  get color(): string {
    return this.$color;
  }

  set color(value: string) {
    if (value === this.$color) return;
    this.$color = value;
    this.$updateLater();
  }

  /** Name of a size type: width, height and font size. */
  get sizeType(): string {
    return this.$sizeType;
  }

  set sizeType(value: string) {
    if (value === this.$sizeType) return;
    this.$sizeType = value;
    const size = sizeTypes[value];
    if (size) {
      this.$caption.fontSize = size.fontSize;
      this.setSize(size.width, size.height);
    }
    this.$updateLater();
  }

  /** The picture of buttons without a colour style. */
  set skin(value: string) {
    this.$skin = value;
    this.$updateLater();
  }

  override get width(): number {
    return super.width;
  }

  override set width(value: number | undefined) {
    super.width = value;
    this.$btn.width = value;
    this.$arrange();
  }

  override get height(): number {
    return super.height;
  }

  override set height(value: number | undefined) {
    super.height = value;
    this.$btn.height = value;
    this.$arrange();
  }

  override get measureWidth(): number {
    return this.$btn.width;
  }

  override get measureHeight(): number {
    return this.$btn.height;
  }

  set sizeGrid(value: string) {
    this.$btn.sizeGrid = value;
  }

  set stateNum(value: number) {
    this.$btn.stateNum = value;
  }

  set labelPadding(value: string) {
    this.$caption.padding = value;
  }

  set labelSize(value: number) {
    this.$caption.fontSize = value;
    this.$arrange();
  }

  set labelBold(value: boolean) {
    this.$caption.bold = value;
  }

  set labelFont(value: string) {
    this.$caption.font = value;
  }

  set labelAlign(value: Button['labelAlign']) {
    this.$caption.align = value;
  }

  set labelStroke(value: number) {
    this.$caption.stroke = value;
  }

  /** Colours of the states; the label always shows the first. */
  set labelColors(value: string) {
    this.$btn.labelColors = value;
    this.$caption.color = this.getColor(value);
  }

  set labelStrokeColor(value: string) {
    this.$btn.labelStrokeColor = value;
    this.$caption.strokeColor = this.getColor(value);
  }

  /** Sound event of a click. */
  get soundId(): number {
    return this.$soundId;
  }

  set soundId(value: number) {
    this.$soundId = value;
    this.$btn.soundId = value;
  }

  /** Changes the click's sound until the button is styled again. */
  set SoundId(value: number) {
    this.$btn.soundId = value;
  }

  get selected(): boolean {
    return this.$btn.selected;
  }

  set selected(value: boolean) {
    this.$btn.selected = value;
  }

  /** The inner button. */
  get btn(): Button {
    return this.$btn;
  }

  set btn(value: Button) {
    if (value === this.$btn) return;
    this.$scaleBox.addChildAt(value, 0).addChild(this.$caption);
    this.$btn.destroy();
    this.$btn = value;
    value.on('resize', this, this.$arrange);
    this.$updateLater();
  }

  /** Styles the button anew. */
  update() {
    const style = colorStyles[this.$color];
    if (style) {
      this.labelColors = style.colors;
      this.labelStrokeColor = style.outline;
      this.labelPadding = '0,0,0,0';
    }
    const size = sizeTypes[this.$sizeType];
    if (size) this.labelSize = size.fontSize;
    this.$btn.soundId = this.$soundId;
    this.$btn.skin = style?.skin ?? this.$skin;
    const pressedToo = this.isTweenScale && this.getChildByName('s_box');
    if (pressedToo) this.$scaleBox.addChild(pressedToo);
    this.$arrange();
  }

  onMouse({ type }: Event) {
    const { $btn: btn, isTweenScale } = this;
    if (!btn.toggle && btn.selected) return;
    if (type === 'click' && isTweenScale) this.TweenScale(false, Handler.create(this, this.TweenScaleComplete));
    if (type === 'mouseout') {
      if (isTweenScale) this.TweenScale(true);
      this.$stopWatch();
    }
    if (type === 'click' || btn.selected) return;
    if (type === 'mousedown') {
      if (isTweenScale) this.TweenScale(false);
      stage.on('mousemove', this, this.stageMouseMove);
      stage.on('mouseup', this, this.stageMouseMove);
    }
    btn.state = type === 'mousedown' ? PRESSED : NORMAL;
  }

  /** A press that moves on or ends gives the skin its normal look back. */
  stageMouseMove({ target }: Event) {
    if (target === this) return;
    if (!this.$btn.selected) this.$btn.state = NORMAL;
    this.$stopWatch();
  }

  /** Shrinks the button, or gives it back its full size. */
  TweenScale(isRestoring: boolean, complete: Handler | null = null) {
    const scale = isRestoring ? 1 : PRESSED_SCALE;
    Tween.to(this.$scaleBox, { scaleX: scale, scaleY: scale }, PRESS_TIME, null, complete, 0, true);
  }

  TweenScaleComplete() {
    this.TweenScale(true);
  }

  /** The first colour of a list. */
  getColor(colors: string): string {
    return colors.split(',', 1)[0];
  }

  override destroy(destroyChildren = true) {
    this.$stopWatch();
    timer.clear(this, this.update);
    super.destroy(destroyChildren);
  }

  private $updateLater() {
    timer.callLater(this, this.update);
  }

  /** Puts the label into the middle, and lets the button shrink towards its own. */
  private $arrange() {
    const { $caption: caption, $scaleBox: scaleBox } = this;
    const { width, height } = this.$btn;
    const lineHeight = caption.textField.initFontSize;
    caption.width = Math.max(width - 2 * LABEL_MARGIN, 0);
    caption.height = lineHeight;
    caption.y = (height - lineHeight) / 2;
    scaleBox.setSize(width, height);
    scaleBox.anchorX = 0.5;
    scaleBox.anchorY = 0.5;
    scaleBox.pos(width / 2, height / 2);
  }

  private $stopWatch() {
    stage.off('mousemove', this, this.stageMouseMove);
    stage.off('mouseup', this, this.stageMouseMove);
  }
}
