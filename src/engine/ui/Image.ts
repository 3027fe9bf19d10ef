import { Handler } from '../core/Handler';
import { pictureHeight, pictureWidth } from '../display/drawingBounds';
import { loader } from '../res/LoaderManager';
import type { Texture } from '../res/Texture';
import { drawPicture, type SizeGrid, toSizeGrid } from './drawPicture';
import { loadedSkin, toSkin, waitsForAtlas } from './skins';
import { UIComponent } from './UIComponent';
import { View } from './View';

/** Pictures kept outside the atlases, and art of the scene, come after what screens are made of. */
const PRIORITIES = [
  { path: 'res/zk_unpack', priority: 3 },
  { path: 'art/res', priority: 4 },
];

/** A picture, stretched to the widget's size. Raises "loaded", or "missing" when the picture cannot be had. */
export class Image extends UIComponent {
  /** Replaces skin paths in a build variant; kept for the launcher, which sets it. */
  static s_skinFilter: ((skin: string) => string) | null = null;
  /** On pages whose address holds this text, avatars of players are not loaded; empty: everywhere they are. */
  static internalPage = '';
  static avatarHost = 'qlogo.cn';

  /** Load group of the picture. */
  declare group: string | undefined;
  declare private _skin: string | null;
  declare private _source: Texture | null;
  declare private _sizeGrid: SizeGrid | null;

  constructor(skin = '') {
    super();
    if (skin) this.skin = skin;
  }

  protected override $initFields() {
    super.$initFields();
    this.group = undefined;
    this._skin = null;
    this._source = null;
    this._sizeGrid = null;
  }

  /** Path of the picture. Setting the same one again only retries when nothing shows. */
  get skin(): string {
    return this._skin ?? '';
  }

  set skin(value: string | null) {
    const skin = toSkin(value);
    if (skin === this._skin && this._source?.bitmap) return;
    this._skin = skin;
    this.$takeSkin();
  }

  /** Sets the skin anew even when it is the same. */
  setSource1(skin: string | null) {
    this._skin = null;
    this.skin = skin;
  }

  /** The picture itself. */
  get source(): Texture | null {
    return this._source;
  }

  set source(value: Texture | null) {
    this._source = value;
    this.$redraw();
    this.$sizeChanged();
    if (value) this.event('loaded');
  }

  /** "top,right,bottom,left": the insets that keep their size when the picture is stretched. */
  get sizeGrid(): string {
    return this._sizeGrid?.join(',') ?? '';
  }

  set sizeGrid(value: string | null) {
    this._sizeGrid = toSizeGrid(value);
    this.$redraw();
  }

  override get measureWidth(): number {
    return this._source ? pictureWidth(this._source) : 0;
  }

  override get measureHeight(): number {
    return this._source ? pictureHeight(this._source) : 0;
  }

  protected override $takeValue(value: number | string) {
    if (typeof value === 'string') this.skin = value;
  }

  override $draw() {
    const { _source: source, width, height } = this;
    // A picture at its own size shares its geometry with all others that show it.
    const isPlain = source !== null && width === pictureWidth(source) && height === pictureHeight(source);
    this.texture = isPlain ? source : null;
    this._graphics?.clear();
    if (source && !isPlain) drawPicture(this.graphics, source, { x: 0, y: 0, width, height }, this._sizeGrid);
  }

  private $takeSkin() {
    const { skin } = this;
    if (isInternalPage() && skin.includes(Image.avatarHost)) return;
    if (waitsForAtlas(skin, this, this.$takeSkin)) return;
    const texture = loadedSkin(skin);
    if (texture || !skin) this.source = texture;
    else this.$loadSkin(skin);
  }

  private $loadSkin(skin: string) {
    const priority = PRIORITIES.find(({ path }) => skin.includes(path))?.priority ?? 1;
    loader.load(skin, Handler.create(this, this.$skinLoaded, [skin]), null, 'image', priority, true, this.group);
  }

  private $skinLoaded(skin: string, texture?: Texture) {
    if (skin !== this._skin || this.destroyed) return;
    // Without the picture nothing shows: a cell that is used again must not keep the one of its last item.
    this.source = texture ?? null;
    if (!texture) this.event('missing');
  }
}

function isInternalPage(): boolean {
  return Image.internalPage !== '' && (globalThis.location?.href.includes(Image.internalPage) ?? false);
}

View.registerComponent('Image', Image);
