import { faults } from '../../core/fault';
import { cacheScale } from '../../display/bitmapCache';
import { DIRTY } from '../../display/dirty';
import type { Sprite } from '../../display/Sprite';
import { type Paint, SpriteView } from './SpriteView';

/** Keeps the views like their sprites. Only what changed is looked at. */
export class Scene {
  /** Pixels per unit of the stage. */
  private scale = 1;
  /** All drawings are to be looked at again. */
  private isStale = true;
  /** What was drawn into textures is to be drawn again. */
  private areTexturesStale = false;
  private cached = new Set<SpriteView>();
  private masked = new Set<SpriteView>();
  private withViewport = new Set<SpriteView>();
  /** Cached views that show something new. */
  private outdated = new Set<SpriteView>();
  private outdatedMasks = new Set<SpriteView>();

  constructor(private paint: Paint) {}

  setScale(scale: number) {
    if (scale === this.scale) return;
    this.scale = scale;
    this.redraw();
  }

  /** Pictures left the graphics card: sprites may show some that are gone for good. */
  recheck() {
    this.isStale = true;
  }

  /** Texts need another size, or the graphics card lost everything. */
  redraw() {
    this.isStale = true;
    this.areTexturesStale = true;
  }

  viewOf(sprite: Sprite): SpriteView {
    sprite.$view ??= new SpriteView(sprite);
    return sprite.$view as SpriteView;
  }

  update(stage: Sprite, changed: readonly Sprite[]) {
    if (this.isStale) this.copyTree(stage);
    this.isStale = false;
    for (const sprite of changed) if (sprite.isOnStage) this.copy(sprite);
    for (const view of this.withViewport) this.cull(view);
    if (this.areTexturesStale) this.noticeAll();
    this.areTexturesStale = false;
    this.paintMasks();
    for (const view of this.outdated) this.cache(view);
    this.outdated.clear();
    this.dropTextures();
  }

  /** The view of a sprite with everything below it up to date, also off the stage. */
  currentViewOf(sprite: Sprite): SpriteView {
    this.copyTree(sprite);
    this.paintMasks();
    return this.viewOf(sprite);
  }

  private copyTree(sprite: Sprite) {
    if (sprite._graphics || sprite._texture) sprite.$dirty |= DIRTY.drawing;
    this.copy(sprite);
    if (sprite._mask) this.copyTree(sprite._mask);
    for (const child of sprite.$drawOrder) this.copyTree(child);
  }

  /** What cannot be shown stays as it was, and stops nothing else on the screen. */
  private copy(sprite: Sprite) {
    const dirty = sprite.$dirty;
    if (dirty === 0) return;
    sprite.$dirty = 0;
    try {
      this.copyParts(this.viewOf(sprite), dirty);
    } catch (error) {
      faults.report(error);
    }
  }

  private copyParts(view: SpriteView, dirty: number) {
    let isContentNew = (dirty & (DIRTY.clip | DIRTY.children)) !== 0;
    if (dirty & DIRTY.place) view._onUpdate();
    if (dirty & DIRTY.look && this.copyLook(view)) isContentNew = true;
    if (dirty & DIRTY.clip) this.copyClip(view);
    if (dirty & DIRTY.children) view.arrange(view.sprite.$drawOrder.map((child) => this.viewOf(child)));
    if (dirty & DIRTY.cache) this.cache(view);
    if (dirty & DIRTY.drawing && view.showDrawing(this.scale)) isContentNew = true;
    this.notice(view, isContentNew);
  }

  /** True when the filters are others, which count as content. */
  private copyLook(view: SpriteView): boolean {
    const { sprite } = view;
    view.alpha = Math.min(Math.max(sprite.$style?.alpha ?? 1, 0), 1);
    view.visible = sprite.visible;
    view.blendMode = sprite._blendMode === 'normal' ? 'inherit' : sprite._blendMode;
    return view.showFilters();
  }

  private copyClip(view: SpriteView) {
    const { _scrollRect, _viewport, _mask } = view.sprite;
    view.setClip(_scrollRect);
    if (_mask) {
      this.masked.add(view);
      this.mask(view, _mask);
    } else if (this.masked.delete(view)) view.setMaskView(null, false);
    if (_viewport) this.withViewport.add(view);
    else if (this.withViewport.delete(view)) {
      for (const child of view.sprite.$drawOrder) this.viewOf(child).culled = false;
    }
  }

  /** Tells those above whose look depends on this view: cached pictures and masks. */
  private notice(view: SpriteView, isContentNew: boolean) {
    if (this.cached.size === 0 && this.masked.size === 0) return;
    for (let at: Sprite | null = view.sprite; at; at = (at.parent as Sprite | null) ?? at.$masked) {
      if (at === view.sprite && !isContentNew) continue;
      const above = this.viewOf(at);
      if (this.cached.has(above)) this.outdated.add(above);
      if (at.$masked) this.mask(this.viewOf(at.$masked), at);
    }
  }

  private noticeAll() {
    for (const view of this.cached) this.outdated.add(view);
    for (const view of this.masked) if (view.sprite._mask) this.mask(view, view.sprite._mask);
  }

  private paintMasks() {
    for (const mask of this.outdatedMasks) mask.paintLook(this.paint, this.scale);
    this.outdatedMasks.clear();
  }

  private mask(view: SpriteView, mask: Sprite) {
    const maskView = this.viewOf(mask);
    const isPicture = hasPictures(mask);
    view.setMaskView(maskView, isPicture);
    if (isPicture) this.outdatedMasks.add(maskView);
  }

  private cache(view: SpriteView) {
    const { sprite } = view;
    const scale = sprite._cacheAs === 'bitmap' ? cacheScale(sprite) : null;
    if (sprite._cacheAs === 'bitmap') this.cached.add(view);
    else this.cached.delete(view);
    if (scale !== null) view.cacheAsTexture({ resolution: Math.max(scale, this.scale), antialias: false });
    else if (view.isCachedAsTexture) view.cacheAsTexture(false);
  }

  /** What left the stage gives its textures back, and gets new ones when it returns. */
  private dropTextures() {
    for (const view of this.cached) {
      if (view.sprite.isOnStage) continue;
      if (view.isCachedAsTexture) view.cacheAsTexture(false);
      view.sprite.$dirty |= DIRTY.cache;
      this.cached.delete(view);
    }
    for (const view of this.masked) {
      if (view.sprite.isOnStage) continue;
      view.setMaskView(null, false);
      view.sprite.$dirty |= DIRTY.clip;
      this.masked.delete(view);
    }
  }

  private cull(view: SpriteView) {
    const { sprite } = view;
    if (!sprite.isOnStage || !sprite._viewport) {
      sprite.$dirty |= DIRTY.clip;
      this.withViewport.delete(view);
      return;
    }
    const { x, y, right, bottom } = sprite._viewport;
    for (const child of sprite.$drawOrder) {
      const box = child.getBounds();
      this.viewOf(child).culled = box.right < x || box.x > right || box.bottom < y || box.y > bottom;
    }
  }
}

function hasPictures(mask: Sprite): boolean {
  return (
    mask.$shownTexture !== null ||
    (mask._graphics?.commands.some(({ kind }) => kind !== 'shape') ?? false) ||
    mask.$drawOrder.some(hasPictures)
  );
}
