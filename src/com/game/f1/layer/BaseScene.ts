import { BaseSprite } from '../BaseSprite';
import { FrameworkGlobal } from '../FrameworkGlobal';

/** Holds layers of its own size, one above the other. */
export class BaseScene extends BaseSprite {
  declare layers: BaseSprite[];
  declare preScene: BaseScene | null;
  declare nextScene: BaseScene | null;

  protected override $initFields() {
    super.$initFields();
    this.layers = [];
    this.preScene = null;
    this.nextScene = null;
  }

  get w(): number {
    return this._w;
  }
  set w(value: number) {
    this._w = value;
    this.width = value;
  }
  get h(): number {
    return this._h;
  }
  set h(value: number) {
    this._h = value;
    this.height = value;
  }

  /** Adds a layer on top of the others. */
  createLayer(name?: string): BaseSprite {
    const layer = new BaseSprite();
    layer.mouseThrough = true;
    layer.setWH(this._w, this._h);
    layer.setSize(this._w, this._h);
    if (name) layer.name = name;
    this.layers.push(layer);
    return this.addChild(layer);
  }

  updateWH() {
    this.setWH(FrameworkGlobal.w, FrameworkGlobal.h);
  }

  /** Takes the scene out of its chain. */
  override finalize() {
    const { preScene, nextScene } = this;
    if (preScene?.nextScene === this) preScene.nextScene = nextScene;
    if (nextScene?.preScene === this) nextScene.preScene = preScene;
    this.layers = [];
    this.preScene = null;
    this.nextScene = null;
    super.finalize();
  }
}
