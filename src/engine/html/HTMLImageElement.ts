import { Rectangle } from '../core/geometry';
import { Handler } from '../core/Handler';
import { Sprite } from '../display/Sprite';
import { loader } from '../res/LoaderManager';
import { Texture } from '../res/Texture';
import { HTMLElement } from './HTMLElement';
import type { LayoutEntry } from './MarkupElement';

/** A picture in rich text, as large as it is unless markup says else. */
export class HTMLImageElement extends HTMLElement {
  private $url = '';
  private $picture: Texture | null = null;
  private $linkArea: Sprite | null = null;

  get src(): string {
    return this.$url;
  }

  set src(value: string) {
    const url = this.formatURL(value);
    if (url === this.$url) return;
    this.$url = url;
    this.$picture = null;
    if (url) loader.load(url, Handler.create(this, this.$onLoaded, [url]), null, 'image');
  }

  override setValue(name: string, text: string) {
    super.setValue(name, text);
    if (name === 'src') this.src = text;
  }

  override _addToLayout(list: LayoutEntry[]) {
    if (!this.style.absolute) list.push(this);
  }

  override updateHref() {
    if (this.href === null) return;
    if (!this.$linkArea) {
      this.$linkArea = this.addChild(new Sprite());
      this.$linkArea.on('click', this, this.onLinkHandler);
    }
    this.$linkArea.setSize(this.width, this.height);
    this.$linkArea.hitArea = new Rectangle(0, 0, this.width, this.height);
  }

  protected override $drawContent() {
    this._graphics?.clear();
    if (!this.$picture) return;
    this.graphics.drawTexture(this.$picture, 0, 0, this.width, this.height);
    this.updateHref();
  }

  private $onLoaded(url: string, picture?: unknown) {
    if (this.destroyed || url !== this.$url || !(picture instanceof Texture)) return;
    this.$picture = picture;
    this.contextWidth = picture.sourceWidth || picture.width;
    this.contextHeight = picture.sourceHeight || picture.height;
    this.$drawContent();
    this._layoutLater();
  }
}
