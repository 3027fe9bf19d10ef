import { EventDispatcher } from '../core/EventDispatcher';
import { Handler } from '../core/Handler';
import { timer } from '../core/Timer';
import type { Graphics } from '../display/Graphics';
import { loader } from '../res/LoaderManager';
import { Texture } from '../res/Texture';
import { drawPose } from './drawPose';
import { Skeleton } from './Skeleton';
import { checkSkeleton, type SkeletonData } from './skeletonFile';

const USUAL_RATE = 30;

/**
 * A parsed skeleton file, shared by all skeletons made from it, with every frame they have shown so far.
 * Raises "complete" or "error" at the end of the frame in which its files have arrived, never inside `loadAni`.
 */
export class Templet extends EventDispatcher {
  /** url → parsed template; kept by those who load and release them. */
  static dictionary: Record<string, Templet> = Object.create(null);

  url = '';
  /** Load priority of the file and its sheet. */
  priority = 1;
  isParsed = false;
  destroyed = false;
  private data: SkeletonData | null = null;
  private sheet: Texture | null = null;
  private regions: Record<string, Texture> = {};
  /** The drawn frames of each animation. */
  private frames: Graphics[][] = [];

  /** A template made in code. The texture stays the caller's. */
  static make(texture: Texture, data: SkeletonData): Templet {
    const templet = new Templet();
    templet.parse(texture, data);
    return templet;
  }

  loadAni(url: string, priority = 1) {
    this.url = url;
    this.priority = priority;
    loader.load(url, Handler.create(this, this.onFile), null, 'arraybuffer', priority);
  }

  /** A new skeleton. There is one mode: frames are drawn once and shared. */
  buildArmature(aniMode = 0, timeType = 1): Skeleton {
    return new Skeleton(this, aniMode, timeType);
  }

  get aniCount(): number {
    return this.data?.animations.length ?? 0;
  }

  getAniName(index: number): string | null {
    return this.data?.animations[index]?.name ?? null;
  }

  /** −1 without an animation of that name. */
  getAniIndex(name: string): number {
    return this.data?.animations.findIndex((animation) => animation.name === name) ?? -1;
  }

  getDuration(aniIndex: number): number {
    return this.data?.animations[aniIndex]?.duration ?? 0;
  }

  getEvents(aniIndex: number): readonly (readonly [number, string])[] {
    return this.data?.animations[aniIndex]?.events ?? [];
  }

  /** The frame that shows at a time; the last one stands for the very end. */
  getFrameIndex(aniIndex: number, time: number): number {
    const last = Math.ceil((this.getDuration(aniIndex) * this.rate) / 1000);
    return time >= this.getDuration(aniIndex) ? last : Math.floor((time * this.rate) / 1000);
  }

  /** The drawing of a frame, made when it is first asked for. */
  getFrame(aniIndex: number, frameIndex: number): Graphics | null {
    const animation = this.data?.animations[aniIndex];
    if (!animation) return null;
    const known = this.getGrahicsDataWithCache(aniIndex, frameIndex);
    if (known) return known;
    const time = Math.min((frameIndex * 1000) / this.rate, animation.duration);
    const graphics = drawPose(this.data!, this.regions, animation, time);
    this.frames[aniIndex] ??= [];
    this.setGrahicsDataWithCache(aniIndex, frameIndex, graphics);
    return graphics;
  }

  getGrahicsDataWithCache(aniIndex: number, frameIndex: number): Graphics | undefined {
    return this.frames[aniIndex]?.[frameIndex];
  }

  setGrahicsDataWithCache(aniIndex: number, frameIndex: number, graphics: Graphics) {
    const frames = this.frames[aniIndex];
    if (frames) frames[frameIndex] = graphics;
  }

  /** Drops all drawn frames. Skeletons that still show one keep it until their next. */
  ClearGraphicsAni() {
    this.frames = [];
  }

  destroy() {
    if (this.destroyed) return;
    this.destroyed = true;
    this.isParsed = false;
    for (const region of Object.values(this.regions)) region.destroy();
    this.sheet?.destroy();
    this.sheet = null;
    this.regions = {};
    this.data = null;
    this.ClearGraphicsAni();
    this.clearListeners();
  }

  private get rate(): number {
    return this.data?.rate || USUAL_RATE;
  }

  private onFile(file?: ArrayBuffer) {
    if (this.destroyed) return;
    if (!file) {
      this.finish('error');
      return;
    }
    const picture = this.url.replace(/\.sk$/, '.png');
    loader.load(picture, Handler.create(this, this.onSheet, [file]), null, 'image', this.priority);
  }

  private onSheet(file: ArrayBuffer, sheet?: Texture) {
    if (this.destroyed) return;
    if (!sheet) {
      this.finish('error');
      return;
    }
    try {
      this.parse(sheet, JSON.parse(new TextDecoder().decode(file)));
      this.sheet = sheet;
      this.finish('complete');
    } catch (error) {
      console.error(`broken skeleton file ${this.url}:`, error);
      this.finish('error');
    }
  }

  private parse(sheet: Texture, data: SkeletonData) {
    checkSkeleton(data);
    for (const [name, [x, y, width, height]] of Object.entries(data.regions)) {
      this.regions[name] = Texture.create(sheet, x, y, width, height);
    }
    this.data = data;
    this.isParsed = true;
  }

  private finish(event: 'complete' | 'error') {
    timer.callLater(this, this.tell, [event]);
  }

  private tell(event: 'complete' | 'error') {
    if (!this.destroyed) this.event(event, this);
  }
}
