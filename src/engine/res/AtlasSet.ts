import { Bitmap } from './Bitmap';
import type { Texture } from './Texture';

interface MergedImage {
  /** Where the picture came from. */
  url: string;
  x: number;
  y: number;
  bitmap: Bitmap;
  textures: Texture[];
}

/** One large picture that holds copies of small ones, placed in square cells. */
export class MergeAtlas {
  images: MergedImage[] = [];
  readonly bitmap: Bitmap;
  private readonly pen: CanvasRenderingContext2D | null = null;
  private readonly taken: boolean[];

  constructor(
    readonly id: number,
    readonly cellsX: number,
    readonly cellsY: number,
    readonly cellSize: number,
  ) {
    const width = cellsX * cellSize;
    const height = cellsY * cellSize;
    this.taken = new Array(cellsX * cellsY).fill(false);
    if (typeof document === 'undefined') this.bitmap = new Bitmap(null, width, height);
    else {
      const canvas = Object.assign(document.createElement('canvas'), { width, height });
      this.pen = canvas.getContext('2d');
      this.bitmap = new Bitmap(canvas);
    }
    this.bitmap.isMergeAtlas = true;
    // Textures come and go; it ends with the atlas.
    this.bitmap.useCount++;
  }

  /** The first free block of that many cells, by column and row; null when there is none. */
  findCells(across: number, down: number): { x: number; y: number } | null {
    for (let y = 0; y + down <= this.cellsY; y++) {
      for (let x = 0; x + across <= this.cellsX; x++) {
        if (this.cells(x, y, across, down).every((cell) => !this.taken[cell])) return { x, y };
      }
    }
    return null;
  }

  imageOf(texture: Texture): MergedImage | null {
    return this.images.find((image) => image.bitmap === texture.bitmap) ?? null;
  }

  /** Copies the texture's whole picture to this place and lets the texture show the copy. */
  copy(texture: Texture, x: number, y: number) {
    const bitmap = texture.bitmap!;
    const { cellSize } = this;
    const across = Math.ceil((bitmap.width + 2) / cellSize);
    const down = Math.ceil((bitmap.height + 2) / cellSize);
    for (const cell of this.cells(Math.floor(x / cellSize), Math.floor(y / cellSize), across, down)) {
      this.taken[cell] = true;
    }
    if (bitmap.source && !(bitmap.source instanceof ArrayBuffer)) this.pen?.drawImage(bitmap.source, x, y);
    this.bitmap.releaseResource();
    const image = { url: bitmap.url, x, y, bitmap, textures: [] };
    // The original stays: the texture returns to it when this atlas goes.
    bitmap.useCount++;
    this.images.push(image);
    this.show(texture, image);
  }

  /** Lets a texture show the copy of its picture. */
  show(texture: Texture, image: MergedImage) {
    texture.moveTo(this.bitmap, texture.x + image.x, texture.y + image.y);
    image.textures.push(texture);
  }

  dispose() {
    for (const { x, y, bitmap, textures } of this.images) {
      for (const texture of textures) {
        if (texture.bitmap === this.bitmap) texture.moveTo(bitmap, texture.x - x, texture.y - y);
      }
      if (--bitmap.useCount === 0) bitmap.dispose();
    }
    this.images = [];
    this.bitmap.dispose();
  }

  private cells(x: number, y: number, across: number, down: number): number[] {
    const cells: number[] = [];
    for (let row = y; row < y + down; row++) {
      for (let column = x; column < x + across; column++) cells.push(row * this.cellsX + column);
    }
    return cells;
  }
}

/**
 * The large pictures that small ones can be merged into at run time. Idle until a placement policy puts its operations
 * here: the loader marks all that it loads as never to be merged.
 */
export class AtlasSet {
  static readonly ins = new AtlasSet();

  atlases: (MergeAtlas | null)[] = [];
  currentIndex = 0;
  needCollect = false;
  maxCount = 1;
  cellSize = 16;
  cellsX = 128;
  cellsY = 128;
  nextId = 0;
  restoreCount = 0;

  /** Places a texture; false when it was not. */
  pushData: (texture: Texture) => boolean = () => false;
  /** Drops atlases when that was asked for. */
  garbageCollection: () => boolean = () => true;
  /** Disposes all atlases but those at the indices to keep. */
  freeAll: (keep?: number[] | null) => void = () => {
    for (const atlas of this.atlases) atlas?.dispose();
    this.atlases = [];
    this.currentIndex = 0;
  };

  createAtlas(): MergeAtlas {
    return new MergeAtlas(this.nextId++, this.cellsX, this.cellsY, this.cellSize);
  }
}
