import { Box, timer, UIComponent } from 'engine';

/** What a layout says about the place and size of the target. */
const SETTINGS = {
  /** Point of the source that the target is placed by, as a share of its size. */
  sArchorX: 0.5,
  sArchorY: 0.5,
  /** Anchor of the target. */
  tArchorX: 0.5,
  tArchorY: 0.5,
  /** Pixels from that point to the target. */
  offsetX: 0,
  offsetY: 0,
  /** Pixels on top of the target's computed size. */
  fixedWidth: 0,
  fixedHeight: 0,
  /** Size of the target in sizes of the source. */
  sRateWidth: 0,
  sRateHeight: 0,
  /** When not 0, the distance in widths of the source, in place of `offsetX`. */
  offRealRateWidth: 0,
  /** Pixels on top of that distance. */
  offRealSetX: 0,
};
type Settings = typeof SETTINGS;

/** Where and how large the target has to be. */
interface Place {
  x: number;
  y: number;
  width: number;
  height: number;
  sourceAnchorX: number;
  sourceAnchorY: number;
  targetAnchorX: number;
  targetAnchorY: number;
}

/** The target keeps its size until it is so many pixels off. */
const SIZE_TOLERANCE = 10;

export interface AutoBox extends Settings {}

/** Places and sizes one of its siblings, the target, after another one, the source. It shows nothing itself. */
export class AutoBox extends Box {
  declare private $settings: Settings;
  declare private $sourceIndex: number;
  declare private $targetIndex: number;
  declare private $source: UIComponent | null;
  declare private $target: UIComponent | null;
  declare private $targetSize: { width: number; height: number } | null;
  declare private $lastPlace: Place | null;

  protected override $initFields() {
    super.$initFields();
    this.$settings = { ...SETTINGS };
    this.$sourceIndex = -1;
    this.$targetIndex = -1;
    this.$source = null;
    this.$target = null;
    this.$targetSize = null;
    this.$lastPlace = null;
  }

  /** Index of the source among the siblings, which exist by the end of the frame. */
  set srcNode(index: number) {
    this.$sourceIndex = Number(index);
    timer.callLater(this, this.$bindSource);
  }

  /** Index of the target. */
  set targetNode(index: number) {
    this.$targetIndex = Number(index);
    timer.callLater(this, this.$bindTarget);
  }

  /** Computes the target's place anew. */
  update() {
    const { $source: source, $target: target, $settings: settings } = this;
    if (!source || !target || source === target || !hasSize(source) || !hasSize(target)) return;
    this.$targetSize ??= { width: target.width, height: target.height };
    const { sRateWidth, sRateHeight, fixedWidth, fixedHeight, tArchorX, tArchorY } = settings;
    const shownWidth = source.width * Math.abs(source.scaleX);
    const shownHeight = source.height * Math.abs(source.scaleY);
    const isSized = { x: sRateWidth !== 0 || fixedWidth !== 0, y: sRateHeight !== 0 || fixedHeight !== 0 };
    const width = isSized.x ? shownWidth * sRateWidth + fixedWidth : this.$targetSize.width;
    const height = isSized.y ? shownHeight * sRateHeight + fixedHeight : this.$targetSize.height;
    target.anchorX = tArchorX;
    target.anchorY = tArchorY;
    for (const edge of ['left', 'right', 'top', 'bottom', 'centerX', 'centerY'] as const) target[edge] = undefined;
    const sourceAnchorX = source.anchorX ?? 0;
    const sourceAnchorY = source.anchorY ?? 0;
    const x = source.x + source.width * (settings.sArchorX - sourceAnchorX) + this.$shiftOf(source, target, width);
    const y = source.y + source.height * (settings.sArchorY - sourceAnchorY) + settings.offsetY;
    this.$take({
      x,
      y,
      width,
      height,
      sourceAnchorX,
      sourceAnchorY,
      targetAnchorX: tArchorX,
      targetAnchorY: tArchorY,
    });
  }

  /** Gives the target its place. */
  changeItems() {
    const { $target: target, $lastPlace: place } = this;
    if (!target || !place || target.destroyed) return;
    target.pos(place.x, place.y);
    if (Math.abs(place.width - target.width) > SIZE_TOLERANCE) target.width = place.width;
    if (Math.abs(place.height - target.height) > SIZE_TOLERANCE) target.height = place.height;
  }

  override destroy(destroyChildren = true) {
    this.$follow(this.$source, null);
    this.$follow(this.$target, null);
    timer.clearAll(this);
    super.destroy(destroyChildren);
  }

  private $bindSource() {
    this.$source = this.$follow(this.$source, this.$siblingAt(this.$sourceIndex));
    this.update();
  }

  private $bindTarget() {
    const target = this.$siblingAt(this.$targetIndex);
    if (target !== this.$target) this.$targetSize = null;
    this.$target = this.$follow(this.$target, target);
    this.update();
  }

  private $siblingAt(index: number): UIComponent | null {
    const node = this.parent?.getChildAt(index);
    return node instanceof UIComponent ? node : null;
  }

  private $follow(before: UIComponent | null, widget: UIComponent | null): UIComponent | null {
    for (const type of ['resize', 'loaded', 'change']) {
      before?.off(type, this, this.update);
      widget?.on(type, this, this.update);
    }
    return widget;
  }

  /** Horizontal distance from the source's point to the target. */
  private $shiftOf(source: UIComponent, target: UIComponent, targetWidth: number): number {
    const { offRealRateWidth, offRealSetX, offsetX, tArchorX } = this.$settings;
    if (offRealRateWidth !== 0) return offRealRateWidth * source.width + offRealSetX;
    // A mirrored target grows to the other side of its anchor.
    const isMirrored = target.scaleX === -1;
    const mirrorShift = isMirrored && tArchorX === 0 ? targetWidth : isMirrored && tArchorX === 1 ? -targetWidth : 0;
    return offsetX + mirrorShift;
  }

  private $take(place: Place) {
    const { $lastPlace: before } = this;
    if (before && (Object.keys(place) as (keyof Place)[]).every((key) => place[key] === before[key])) return;
    this.$lastPlace = place;
    timer.callLater(this, this.changeItems);
  }

  static {
    for (const name of Object.keys(SETTINGS) as (keyof Settings)[]) {
      Object.defineProperty(AutoBox.prototype, name, {
        get(this: AutoBox) {
          return this.$settings[name];
        },
        set(this: AutoBox, value: number) {
          this.$settings[name] = Number(value) || 0;
          this.update();
        },
      });
    }
  }
}

function hasSize({ width, height }: UIComponent): boolean {
  return width !== 0 && height !== 0;
}
