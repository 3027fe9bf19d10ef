import { Handler } from '../core/Handler';
import { timer } from '../core/Timer';
import { pictureHeight, pictureWidth } from '../display/drawingBounds';
import { loader } from '../res/LoaderManager';
import type { Texture } from '../res/Texture';
import { type Area, drawPicture } from './drawPicture';
import { loadedSkin, toSkin, waitsForAtlas } from './skins';
import { UIComponent } from './UIComponent';
import { View } from './View';

/** Shows one frame of a picture that holds a grid of them, or plays them. */
export class Clip extends UIComponent {
  /** Where the frames lie in the picture. */
  declare frames: readonly Area[];
  declare private $picture: Texture | null;
  declare private _skin: string;
  declare private _clipX: number;
  declare private _clipY: number;
  declare private _clipWidth: number;
  declare private _clipHeight: number;
  declare private _maxPicNum: number;
  declare private _index: number;
  declare private _interval: number;
  declare private _autoPlay: boolean;
  declare private $isPlaying: boolean;

  constructor(skin = '', clipX = 1, clipY = 1) {
    super();
    this.clipX = clipX;
    this.clipY = clipY;
    if (skin) this.skin = skin;
  }

  protected override $initFields() {
    super.$initFields();
    this.frames = [];
    this.$picture = null;
    this._skin = '';
    this._clipX = 1;
    this._clipY = 1;
    this._clipWidth = 0;
    this._clipHeight = 0;
    this._maxPicNum = -1;
    this._index = 0;
    this._interval = 100;
    this._autoPlay = false;
    this.$isPlaying = false;
  }

  protected override initialize() {
    this.on('display', this, this.$run);
    this.on('undisplay', this, this.$run);
  }

  get skin(): string {
    return this._skin;
  }

  set skin(value: string | null) {
    const skin = toSkin(value);
    if (skin === this._skin) return;
    this._skin = skin;
    this.$cutLater();
  }

  /** Columns of the grid. */
  get clipX(): number {
    return this._clipX;
  }

  set clipX(value: number) {
    this._clipX = Math.max(1, Number(value) || 1);
    this.$cutLater();
  }

  /** Rows of the grid. */
  get clipY(): number {
    return this._clipY;
  }

  set clipY(value: number) {
    this._clipY = Math.max(1, Number(value) || 1);
    this.$cutLater();
  }

  /** Width of a frame; 0: the picture's share. */
  get clipWidth(): number {
    return this._clipWidth;
  }

  set clipWidth(value: number) {
    this._clipWidth = Number(value) || 0;
    this.$cutLater();
  }

  get clipHeight(): number {
    return this._clipHeight;
  }

  set clipHeight(value: number) {
    this._clipHeight = Number(value) || 0;
    this.$cutLater();
  }

  /** How many frames to cut, -1 for all; counts when the frames are cut the next time. */
  get maxPicNum(): number {
    return this._maxPicNum;
  }

  set maxPicNum(value: number) {
    this._maxPicNum = Number(value);
  }

  get total(): number {
    timer.runCallLater(this, this.changeClip);
    return this.frames.length;
  }

  get index(): number {
    return this._index;
  }

  set index(value: number) {
    this._index = Number(value);
    this.$redraw();
  }

  /** Milliseconds a frame. */
  get interval(): number {
    return this._interval;
  }

  set interval(value: number) {
    if (Number(value) === this._interval) return;
    this._interval = Number(value);
    this.$run();
  }

  get autoPlay(): boolean {
    return this._autoPlay;
  }

  set autoPlay(value: boolean) {
    this._autoPlay = value;
    if (value) this.play();
    else this.stop();
  }

  /** Shows the frames in turn for as long as the clip is on the stage. */
  play() {
    this.$isPlaying = true;
    this.$run();
  }

  stop() {
    this.$isPlaying = false;
    this.$run();
  }

  override get measureWidth(): number {
    timer.runCallLater(this, this.changeClip);
    return this.frames[0]?.width ?? 0;
  }

  override get measureHeight(): number {
    timer.runCallLater(this, this.changeClip);
    return this.frames[0]?.height ?? 0;
  }

  override destroy(destroyChildren = true) {
    this.stop();
    timer.clear(this, this.changeClip);
    super.destroy(destroyChildren);
  }

  /** Takes the frames of the skin; loads it alone when nothing else does. */
  changeClip() {
    const picture = loadedSkin(this._skin);
    if (picture) this.loadComplete(this._skin, picture);
    else if (!this._skin) this.$takeFrames(null, []);
    else if (!waitsForAtlas(this._skin, this, this.changeClip)) {
      loader.load(this._skin, Handler.create(this, this.loadComplete, [this._skin]));
    }
  }

  /** Cuts the frames of a picture that has arrived, if it still is the skin; one that could not be had leaves none. */
  loadComplete(url: string, texture?: Texture | null) {
    if (url !== this._skin || this.destroyed) return;
    if (!texture) {
      this.$takeFrames(null, []);
      return;
    }
    const width = this._clipWidth || Math.ceil(pictureWidth(texture) / this._clipX);
    const height = this._clipHeight || Math.ceil(pictureHeight(texture) / this._clipY);
    const all = this._clipX * this._clipY;
    const isLimited = this._maxPicNum !== -1;
    const frames: Area[] = [];
    for (let i = 0; i < (isLimited ? Math.min(all, this._maxPicNum) : all); i++) {
      const x = width * (i % this._clipX);
      const y = height * Math.floor(i / this._clipX);
      // Strips with a limit have seams between their frames.
      frames.push(isLimited ? { x, y: y + 1, width: width - 2, height: height - 2 } : { x, y, width, height });
    }
    this.$takeFrames(texture, frames);
    this.event('loaded');
  }

  override $draw() {
    this._graphics?.clear();
    const frame = this.frames[this._index];
    const { width, height } = this;
    if (this.$picture && frame) drawPicture(this.graphics, this.$picture, { x: 0, y: 0, width, height }, null, frame);
  }

  private $takeFrames(picture: Texture | null, frames: readonly Area[]) {
    this.$picture = picture;
    this.frames = frames;
    this.$sizeChanged();
    this.$redraw();
  }

  private $cutLater() {
    timer.callLater(this, this.changeClip);
  }

  /** Starts or ends the frame changes. */
  private $run() {
    if (this.$isPlaying && this.isOnStage) timer.loop(this._interval, this, this.$showNext);
    else timer.clear(this, this.$showNext);
  }

  private $showNext() {
    if (this.frames.length > 0) this.index = (this._index + 1) % this.frames.length;
  }
}

View.registerComponent('Clip', Clip);
