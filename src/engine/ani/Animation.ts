import { Handler } from '../core/Handler';
import { Graphics } from '../display/Graphics';
import { Loader } from '../res/Loader';
import { loader } from '../res/LoaderManager';
import type { Texture } from '../res/Texture';
import { centred, placeOf } from './placeOf';

/** A picture of the atlas by its centre: name, x, y, scaleX, scaleY, rotation, alpha. */
type Draw = [name: string, x: number, y: number, scaleX?: number, scaleY?: number, rotation?: number, alpha?: number];

/** The content of a ".ani" file. */
interface TimelineData {
  /** Milliseconds a frame. */
  interval: number;
  labels?: Record<number, string[]>;
  frames: Draw[][];
}

interface Timeline {
  interval: number;
  labels: Record<number, string[]>;
  frames: readonly Graphics[];
}

const ANIMATION_PRIORITY = 3;
const NOTHING: Timeline = { interval: 0, labels: {}, frames: [] };

/** Reads timeline files: drawings to be shown one after another, with labels on some of them. */
export class Animation {
  private static parsed = new Map<string, Timeline>();

  private timeline = NOTHING;
  /** The load that counts; a later one or `destroy` makes it void. */
  private loads = 0;

  /** Drops a parsed file, as its pictures are released. */
  static forget(url: string) {
    Animation.parsed.delete(url);
  }

  /** One drawing a frame, shared by all who play the file. */
  get frames(): readonly Graphics[] {
    return this.timeline.frames;
  }

  get count(): number {
    return this.timeline.frames.length;
  }

  /** Milliseconds a frame. */
  get interval(): number {
    return this.timeline.interval;
  }

  /** Frame index → its labels. */
  get labels(): Record<number, string[]> {
    return this.timeline.labels;
  }

  /**
   * Loads a file, and its atlas when that is named and not loaded yet. `complete` runs in any case;
   * without the file there are no frames.
   */
  load(url: string, complete: Handler | null = null, atlas = '') {
    this.timeline = NOTHING;
    const load = ++this.loads;
    const done = () => {
      if (load !== this.loads) return;
      this.timeline = Animation.parse(url, atlas || url.replace(/\.ani$/, '.json'));
      complete?.run();
    };
    const loadFile = () => loader.load(url, Handler.create(null, done), null, 'json', ANIMATION_PRIORITY);
    if (!atlas || Loader.getAtlas(atlas)) loadFile();
    else loader.load(atlas, Handler.create(null, loadFile), null, 'atlas', ANIMATION_PRIORITY);
  }

  destroy() {
    this.loads++;
    this.timeline = NOTHING;
  }

  /** A broken file counts as empty, so that it is reported once. */
  private static parse(url: string, atlas: string): Timeline {
    const data: TimelineData | undefined = Loader.getRes(url);
    const keys = Loader.getAtlas(atlas);
    if (!data || !keys) return NOTHING;
    const known = Animation.parsed.get(url);
    if (known) return known;
    let timeline = NOTHING;
    try {
      const missing = new Set<string>();
      const frames = data.frames.map((draws) => drawFrame(draws, keys.dir, missing));
      timeline = { interval: data.interval, labels: data.labels ?? {}, frames };
      if (missing.size > 0) console.warn(`pictures missing in ${atlas}:`, ...missing);
    } catch (error) {
      console.error(`broken timeline file ${url}:`, error);
    }
    Animation.parsed.set(url, timeline);
    return timeline;
  }
}

function drawFrame(draws: readonly Draw[], prefix: string, missing: Set<string>): Graphics {
  const graphics = new Graphics();
  for (const [name, x, y, scaleX, scaleY, rotation, alpha] of draws) {
    const texture: Texture | undefined = Loader.getRes(prefix + name);
    if (!texture) {
      missing.add(name);
      continue;
    }
    const width = texture.sourceWidth || texture.width;
    const height = texture.sourceHeight || texture.height;
    const place = placeOf(x, y, rotation, scaleX, scaleY);
    graphics.drawTexture(texture, 0, 0, 0, 0, centred(width, height, place), alpha);
  }
  return graphics;
}
