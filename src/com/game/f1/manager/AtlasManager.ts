import { AtlasSet, type Texture, timer } from 'engine';

/** Pictures of the ground and of small parts, which are shown all the time. */
const LASTING = /\/res\/few\.png$|\/res\/map\/mapres\/ground\//i;
const DIRECTIONAL = /\/res\/(?:(?:weapon|wing)\/[^/]+\/|role\/(?:sm|mg|ac)[^/]*\/)/;

const set = AtlasSet.ins;

/**
 * Decides in which shared picture a small one goes: ground pictures into the first for good, those of figures into one
 * for each direction, which is emptied when full, and everything else into general ones. In force after `init`.
 */
export class AtlasManager {
  /** Atlases at the start of the list that stay. */
  static readonly FIX = 1;
  static readonly DIR_0 = 1;
  static readonly DIR_45 = 2;
  static readonly DIR_90 = 3;
  static readonly DIR_135 = 4;
  static readonly DIR_180 = 5;
  static useRolePic = true;
  /** Textures that the queue adds in a frame. */
  static MAX = 5;
  static _textureArr: Texture[] = [];
  static _isNext = false;

  static init() {
    set.maxCount = 1;
    set.pushData = AtlasManager.pushData;
    set.garbageCollection = AtlasManager.garbageCollection;
    set.freeAll = AtlasManager.freeAll;
  }

  /** Places a texture; false when there is no room for it. */
  static pushData(texture: Texture): boolean {
    const path = `/${texture.bitmap?.url.replaceAll('\\', '/') ?? ''}`;
    let isPlaced = LASTING.test(path) && AtlasManager.pushDataAt(texture, 0);
    const direction = AtlasManager.useRolePic && DIRECTIONAL.test(path) ? directionOf(path) : 0;
    if (!isPlaced && direction > 0) isPlaced = AtlasManager.pushDataAt(texture, direction, true);
    if (!isPlaced) isPlaced = pushGeneral(texture);
    updateIndex();
    if (!isPlaced) console.error('>>>AtlasManager pushData error');
    return isPlaced;
  }

  /** Places a texture into one atlas, which is emptied first when it is full and may be recycled. */
  static pushDataAt(texture: Texture, index: number, isRecycled = false): boolean {
    const { bitmap } = texture;
    if (!bitmap) return false;
    set.atlases[index] ??= set.createAtlas();
    const atlas = set.atlases[index];
    const present = atlas.imageOf(texture);
    if (present) {
      atlas.show(texture, present);
      return true;
    }
    const { cellSize } = set;
    // A pixel on each side keeps neighbours apart.
    const cell = atlas.findCells(Math.ceil((bitmap.width + 2) / cellSize), Math.ceil((bitmap.height + 2) / cellSize));
    if (cell) {
      atlas.copy(texture, cell.x * cellSize + 1, cell.y * cellSize + 1);
      return true;
    }
    if (!isRecycled) return false;
    atlas.dispose();
    set.atlases[index] = null;
    return AtlasManager.pushDataAt(texture, index);
  }

  /** Drops empty atlases, then the oldest, when that was asked for. */
  static garbageCollection(): boolean {
    if (!set.needCollect) return true;
    const { FIX } = AtlasManager;
    const fixed = set.atlases.slice(0, FIX);
    const used = set.atlases.slice(FIX).filter((atlas) => atlas?.images.length);
    const tooMany = Math.max(0, fixed.length + used.length - set.maxCount - FIX + 1);
    const kept = [...fixed, ...used.slice(tooMany)];
    for (const atlas of set.atlases) if (!kept.includes(atlas)) atlas?.dispose();
    set.atlases = kept;
    set.needCollect = false;
    return true;
  }

  /** Disposes all atlases but those at the indices to keep. */
  static freeAll(keep: readonly number[] | null = null) {
    const isKept = (index: number) => keep?.includes(index) ?? false;
    set.atlases.forEach((atlas, index) => {
      if (!isKept(index)) atlas?.dispose();
    });
    set.atlases = set.atlases.filter((_, index) => isKept(index));
    set.currentIndex = 0;
  }

  static addTextureToAtlasByFrame(texture: Texture) {
    texture.version++;
    set.restoreCount++;
    if (texture.bitmap?.enableMerageInAtlas) set.pushData(texture);
  }

  /** Spreads the copying of pictures over frames. */
  static addTextureToAtlas(texture: Texture) {
    if (texture.bitmap?.source instanceof ArrayBuffer) {
      AtlasManager.addTextureToAtlasByFrame(texture);
      return;
    }
    AtlasManager._textureArr.push(texture);
    if (!AtlasManager._isNext) addSome();
  }
}

function addSome() {
  const { _textureArr, MAX } = AtlasManager;
  AtlasManager._isNext = _textureArr.length > 0;
  if (!AtlasManager._isNext) return;
  for (const texture of _textureArr.splice(0, MAX)) AtlasManager.addTextureToAtlasByFrame(texture);
  timer.frameOnce(1, null, addSome);
}

function directionOf(path: string): number {
  const angle = /(180|135|90|45|0)\.png$/.exec(path)?.[1] as 180 | 135 | 90 | 45 | 0 | undefined;
  return angle === undefined ? 0 : AtlasManager[`DIR_${angle}`];
}

function pushGeneral(texture: Texture): boolean {
  const { FIX } = AtlasManager;
  if (AtlasManager.pushDataAt(texture, set.currentIndex + FIX)) return true;
  set.needCollect = true;
  set.garbageCollection();
  updateIndex();
  return AtlasManager.pushDataAt(texture, set.currentIndex + FIX + 1);
}

function updateIndex() {
  set.currentIndex = Math.max(0, set.atlases.length - AtlasManager.FIX - 1);
}
