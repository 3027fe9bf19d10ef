import { Ease } from '../core/Ease';
import type { Event } from '../core/Event';
import { Point } from '../core/geometry';
import { Handler } from '../core/Handler';
import { timer } from '../core/Timer';
import { Tween } from '../core/Tween';
import type { Sprite } from '../display/Sprite';
import { stage } from '../display/Stage';
import { TouchManager } from '../display/TouchManager';
import { drag } from './drag';
import { ScrollTrack } from './ScrollTrack';
import { Styles } from './Styles';
import { UIComponent } from './UIComponent';
import { View } from './View';

/** Screen pixels that a press may wander and still be a tap. */
const TAP_DISTANCE = 10;
/** Offsets of the last frames that decide how fast the content coasts. */
const FLING_FRAMES = 3;
const MIN_FLING = 2;
const MAX_FLING = 60;
const HIDE_MS = 500;

/** Scrolls a target by drags and wheel, and by its own arrows and thumb when it has a skin. */
export class ScrollBar extends UIComponent {
  /** Told of each new value, after the listeners of "change" have moved their content. */
  declare changeHandler: Handler | null;
  /** Step of the arrows and the wheel. */
  declare scrollSize: number;
  /** How far the content can be pulled past its ends. */
  declare elasticDistance: number;
  /** Milliseconds in which it springs back from there. */
  declare elasticBackTime: number;
  /** Share of the speed that coasting keeps from frame to frame. */
  declare rollRatio: number;
  /** While true, drags on the target do nothing. */
  declare isStopScrol: boolean;

  /** Where the drag was seen last; first the place of the press. */
  declare protected $pressPoint: Point;
  /** Offset of each frame of the drag. */
  declare protected $moves: number[];
  /** The press has not become a drag yet. */
  declare protected $isTap: boolean;
  /** Between "start" and "end". */
  declare protected $isScrolling: boolean;

  declare private _isVertical: boolean;
  declare private _isAutoHide: boolean;
  declare private _skin: string;
  declare private _value: number;
  declare private _min: number;
  declare private _max: number;
  declare private _thumbRatio: number;
  declare private _target: Sprite | null;
  declare private $track: ScrollTrack | null;
  declare private $isFollowing: boolean;
  /** The target whose input is off for the drag, and what it was set to. */
  declare private $mutedTarget: Sprite | null;
  declare private $inputBefore: boolean | undefined;
  declare private $speed: number;
  /** How far coasting may run past an end. */
  declare private $overrun: number;
  declare private $spring: Tween | null;
  declare private $fade: Tween | null;

  constructor(skin = '') {
    super();
    if (skin) this.skin = skin;
  }

  protected override $initFields() {
    super.$initFields();
    this.changeHandler = null;
    this.scrollSize = 1;
    this.elasticDistance = 0;
    this.elasticBackTime = 500;
    this.rollRatio = 0.92;
    this.isStopScrol = false;
    this.$pressPoint = new Point();
    this.$moves = [];
    this.$isTap = false;
    this._isVertical = true;
    this._isAutoHide = false;
    this._skin = '';
    this._value = 0;
    this._min = 0;
    this._max = 0;
    this._thumbRatio = 1;
    this._target = null;
    this.$track = null;
    this.$isScrolling = false;
    this.$isFollowing = false;
    this.$mutedTarget = null;
    this.$inputBefore = undefined;
    this.$speed = 0;
    this.$overrun = 0;
    this.$spring = null;
    this.$fade = null;
  }

  get isVertical(): boolean {
    return this._isVertical;
  }

  set isVertical(value: boolean) {
    if (value === this._isVertical) return;
    this._isVertical = value;
    this.$showTrack();
  }

  /** Picture of the ground; arrows and thumb lie beside it. "" draws nothing, and the target still scrolls. */
  get skin(): string {
    return this._skin;
  }

  set skin(value: string) {
    if ((value ?? '') === this._skin) return;
    this._skin = value ?? '';
    if (this._skin) this.$makeTrack().skin = this._skin;
    else {
      this.$track?.destroy();
      this.$track = null;
    }
    this.$showTrack();
  }

  get value(): number {
    return this._value;
  }

  set value(value: number) {
    this.$moveTo(value, 0);
  }

  get min(): number {
    return this._min;
  }

  set min(value: number) {
    this.setRange(value, this._max, this._value);
  }

  get max(): number {
    return this._max;
  }

  set max(value: number) {
    this.setRange(this._min, value, this._value);
  }

  /** Content that is held or flung past an end stays there until it springs back. */
  setRange(min: number, max: number, value: number) {
    this._min = min;
    this._max = Math.max(min, max);
    this.$moveTo(value, this.$isScrolling ? this.elasticDistance : 0);
    this.$showTrack();
  }

  /** Visible share of the content, from 0 to 1. */
  get thumbRatio(): number {
    return this._thumbRatio;
  }

  set thumbRatio(value: number) {
    if (value === this._thumbRatio) return;
    this._thumbRatio = value;
    this.$showTrack();
  }

  /** The track takes its room even while there is nothing to scroll and it is hidden. */
  override get measureWidth(): number {
    return this.$track?.measureWidth ?? 0;
  }

  override get measureHeight(): number {
    return this.$track?.measureHeight ?? 0;
  }

  /** The node whose drags and wheel scroll. */
  get target(): Sprite | null {
    return this._target;
  }

  set target(value: Sprite | null) {
    if (value === this._target) return;
    this.$release();
    this._target?.off('mousedown', this, this.onTargetMouseDown).off('wheel', this, this.$onTargetWheel);
    this._target = value;
    value?.on('mousedown', this, this.onTargetMouseDown).on('wheel', this, this.$onTargetWheel);
  }

  /** Shown only while it scrolls. */
  get isAutoHide(): boolean {
    return this._isAutoHide;
  }

  set isAutoHide(value: boolean) {
    this._isAutoHide = value;
    this.$fade?.clear();
    this.alpha = value ? 0 : 1;
    // The panel around it gives it room of its own only while it stays.
    this.$sizeChanged();
  }

  /** Ends drag, coasting and springing back; content past an end goes back to it. */
  stopScroll() {
    this.$release();
    this.stopMotion();
  }

  /** Ends coasting and springing back; a finger on the content keeps hold of it. */
  stopMotion() {
    this.$holdStill();
    if (this.$isFollowing) return;
    this.value = this._value;
    this.$settle();
  }

  /** Steps once, and on and on while the pointer is held. */
  onManualMouseDown(up = false) {
    this.stopMotion();
    drag.owner = this;
    this.$step(up);
    timer.once(Styles.scrollBarDelayTime, this, this.$keepStepping, [up]);
    stage.once('mouseup', this, this.$stopStepping);
  }

  override destroy(destroyChildren = true) {
    if (this.destroyed) return;
    this.target = null;
    this.$holdStill();
    this.$stopStepping();
    this.$fade?.clear();
    this.changeHandler = null;
    super.destroy(destroyChildren);
  }

  protected override $onResized() {
    this.$showTrack();
  }

  /** The value was pulled past an end. */
  protected get $isPastEnd(): boolean {
    return this._value < this._min || this._value > this._max;
  }

  protected onTargetMouseDown() {
    if (!this.isStopScrol) this.$follow();
  }

  /** Stops what moves and waits for the pointer to drag or to be released. */
  protected $follow() {
    this.$holdStill();
    this.$isTap = true;
    this.$isFollowing = true;
    this.$moves.length = 0;
    this.$pressPoint.setTo(stage.mouseX, stage.mouseY);
    stage.once('mouseup', this, this.$onPointerGone);
    stage.once('mouseout', this, this.$onPointerGone);
    timer.frameLoop(1, this, this.loop);
  }

  /** Lets go of the pointer and gives the target its input back. */
  protected $release() {
    if (!this.$isFollowing) return;
    this.$isFollowing = false;
    stage.off('mouseup', this, this.$onPointerGone);
    stage.off('mouseout', this, this.$onPointerGone);
    timer.clear(this, this.loop);
    if (this.$mutedTarget) this.$mutedTarget.mouseEnabled = this.$inputBefore;
    this.$mutedTarget = null;
    if (drag.owner === this._target) drag.owner = null;
  }

  /** The drag step of each frame. */
  protected loop() {
    const { $pressPoint: pressPoint, _isVertical } = this;
    const offset = _isVertical ? stage.mouseY - pressPoint.y : stage.mouseX - pressPoint.x;
    if (this.$isTap) {
      if (drag.owner && drag.owner !== this._target) {
        this.$release();
        this.$comeToRest();
        return;
      }
      const scale = _isVertical ? stage.canvasScaleY : stage.canvasScaleX;
      if (Math.abs(offset * scale) <= TAP_DISTANCE) return;
      this.$startDrag();
    }
    this.$moves.push(offset);
    pressPoint.setTo(stage.mouseX, stage.mouseY);
    this.$pull(offset);
  }

  protected onStageMouseUp2() {
    this.$release();
    if (this.$isTap || this.$isPastEnd) this.$comeToRest();
    else this.$fling();
  }

  /** Goes back to the end that the value was pulled past. */
  protected $springBack() {
    const end = this._value < this._min ? this._min : this._max;
    const settled = Handler.create(this, this.$settle);
    this.$spring = Tween.to(this, { $pulledTo: end }, this.elasticBackTime, Ease.sineOut, settled);
  }

  /** The value while it may lie past an end; what the spring moves. */
  protected get $pulledTo(): number {
    return this._value;
  }

  protected set $pulledTo(value: number) {
    this.$moveTo(value, Number.POSITIVE_INFINITY);
  }

  /** A flick can be over before a frame has seen it. */
  private $onPointerGone() {
    if (this.$isTap) this.loop();
    if (this.$isFollowing) this.onStageMouseUp2();
  }

  private $startDrag() {
    this.$isTap = false;
    if (this._max > this._min) drag.owner = this._target;
    this.$muteTarget();
    TouchManager.ins.dropClick();
    this.$show();
    this.$isScrolling = true;
    this.event('start');
  }

  /** Two bars can drag one target: the first that mutes it gives the input back. */
  private $muteTarget() {
    const { _target } = this;
    if (!_target || _target.mouseEnabled === false) return;
    this.$mutedTarget = _target;
    this.$inputBefore = _target.mouseEnabled;
    _target.mouseEnabled = false;
  }

  /** Moves the content with the finger; past an end it gives way less and less. */
  private $pull(offset: number) {
    const { _value, _min, _max, elasticDistance } = this;
    const past = offset > 0 ? _min - _value : _value - _max;
    const give = past > 0 && elasticDistance > 0 ? Math.max(0, 1 - past / elasticDistance) : 1;
    this.$moveTo(_value - offset * give, elasticDistance);
  }

  private $fling() {
    const last = this.$moves.slice(-FLING_FRAMES);
    const mean = last.reduce((sum, offset) => sum + offset, 0) / last.length;
    if (Math.abs(mean) < MIN_FLING) {
      this.$settle();
      return;
    }
    this.$speed = Math.min(Math.max(mean, -MAX_FLING), MAX_FLING);
    this.$overrun = Math.round(Math.abs((this.elasticDistance * this.$speed) / 240));
    // A frame loop first runs in the second frame from now: the first step comes at once, or the content would stutter.
    timer.frameLoop(1, this, this.$coast);
    this.$coast();
  }

  private $coast() {
    this.$speed *= this.rollRatio;
    this.$moveTo(this._value - this.$speed, this.$overrun);
    const isAtBound = this._value <= this._min - this.$overrun || this._value >= this._max + this.$overrun;
    if (Math.abs(this.$speed) >= 1 && !isAtBound) return;
    timer.clear(this, this.$coast);
    this.$comeToRest();
  }

  private $comeToRest() {
    if (this.$isPastEnd) this.$springBack();
    else this.$settle();
  }

  private $holdStill() {
    timer.clear(this, this.$coast);
    this.$spring?.clear();
    this.$spring = null;
  }

  /** At rest; on a whole number, so that texts stay sharp. */
  private $settle() {
    this.$hideSoon();
    if (!this.$isScrolling) return;
    this.$isScrolling = false;
    this.value = Math.round(this._value);
    this.event('end');
  }

  private $moveTo(value: number, beyond: number) {
    const next = Math.min(Math.max(value, this._min - beyond), this._max + beyond);
    if (next === this._value || Number.isNaN(next)) return;
    this._value = next;
    if (this.$track) this.$track.slider.value = next;
    this.event('change');
    this.changeHandler?.runWith(next);
  }

  private $onTargetWheel(event: Event) {
    if (event._stopped || this._max <= this._min) return;
    event.stopPropagation();
    this.stopMotion();
    this.$show();
    this.value -= event.deltaY * this.scrollSize;
    this.$hideSoon();
  }

  private $step(up: boolean) {
    this.value += up ? -this.scrollSize : this.scrollSize;
  }

  private $keepStepping(up: boolean) {
    timer.frameLoop(1, this, this.$step, [up]);
  }

  private $stopStepping() {
    stage.off('mouseup', this, this.$stopStepping);
    timer.clear(this, this.$keepStepping);
    timer.clear(this, this.$step);
    if (drag.owner === this) drag.owner = null;
  }

  private $show() {
    if (!this._isAutoHide) return;
    this.$fade?.clear();
    this.alpha = 1;
  }

  private $hideSoon() {
    if (!this._isAutoHide || this.alpha === 0) return;
    this.$fade?.clear();
    this.$fade = Tween.to(this, { alpha: 0 }, HIDE_MS);
  }

  private $makeTrack(): ScrollTrack {
    if (this.$track) return this.$track;
    const track = this.addChild(new ScrollTrack());
    track.back.on('mousedown', this, this.onManualMouseDown, [true]);
    track.forth.on('mousedown', this, this.onManualMouseDown, [false]);
    track.slider.on('change', this, this.$onSlide);
    this.$track = track;
    return track;
  }

  private $onSlide() {
    this.stopMotion();
    this.value = this.$track!.slider.value;
  }

  private $showTrack() {
    const { $track: track, _min, _max, _value, _isVertical } = this;
    if (!track) return;
    track.visible = _max > _min;
    track.slider.setRange(_min, _max, _value);
    track.arrange(_isVertical, _isVertical ? this.height : this.width, this._thumbRatio);
  }
}

View.registerComponent('ScrollBar', ScrollBar);
