import type { Picture } from '../host/transport';
import { ResourceManager } from './ResourceManager';

/** A decoded picture that textures share. The renderer copies it to the graphics card when it first draws it. */
export class Bitmap {
  /** The renderer puts its clean-up here: the copy on the graphics card is no longer wanted. */
  static onRelease: (bitmap: Bitmap) => void = () => {};

  /** Where the picture came from. */
  url = '';
  /** How many textures show it. */
  useCount = 0;
  disposed = false;
  /** Picture pixels per unit of `width` and `height`; above or below 1 for atlases packed at another size. */
  scaleRate = 1;
  /** Whether the dynamic atlases may take a copy. */
  enableMerageInAtlas = true;
  /** It is itself the surface of a dynamic atlas. */
  isMergeAtlas = false;

  source: Picture | null = null;

  /** Pictures that exist on the graphics card alone have a size and no source. */
  constructor(
    source: Picture | null,
    public width = 0,
    public height = 0,
  ) {
    if (source) this.setSource(source);
  }

  setSource(source: Picture, url = '') {
    const { width, height } = sizeOf(source);
    this.source = source;
    this.url = url;
    this.width = width;
    this.height = height;
    ResourceManager.pictures.addSize(this.memory);
  }

  /** Takes an atlas page that was packed smaller or larger: its size counts in the units of its frames. */
  setScaleRate(rate: number) {
    this.width *= this.scaleRate / rate;
    this.height *= this.scaleRate / rate;
    this.scaleRate = rate;
  }

  /** Frees graphics memory; the next drawing copies the picture there again. */
  releaseResource() {
    Bitmap.onRelease(this);
  }

  dispose() {
    if (this.disposed) return;
    this.disposed = true;
    this.useCount = 0;
    Bitmap.onRelease(this);
    if (!this.source) return;
    ResourceManager.pictures.addSize(-this.memory);
    if (typeof ImageBitmap !== 'undefined' && this.source instanceof ImageBitmap) this.source.close();
    this.source = null;
  }

  private get memory(): number {
    return Math.round(this.width * this.height * this.scaleRate ** 2) * 4;
  }
}

function sizeOf(source: Picture): { width: number; height: number } {
  if (!(source instanceof ArrayBuffer)) return source;
  const head = new DataView(source);
  // "PKM " at the start, or else the header of a version 3 pvr file.
  if (head.getUint32(0) === 0x504b4d20) return { width: head.getUint16(12), height: head.getUint16(14) };
  return { width: head.getUint32(28, true), height: head.getUint32(24, true) };
}
