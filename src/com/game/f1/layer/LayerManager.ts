import { late } from 'com/f1/late';
import { type Node, single, stage } from 'engine';
import type { BaseSprite } from '../BaseSprite';
import { FrameworkGlobal } from '../FrameworkGlobal';
import { BaseScene } from './BaseScene';

/** Further scale factors that a hosting page may set. */
interface ScalingHost {
  extendScaleX?: number;
  extendScaleY?: number;
}

/** The game's one scene with its ten layers, kept at the size of the view. */
export class LayerManager {
  static get ins() {
    return single(LayerManager);
  }

  readonly mainScene = new BaseScene();

  /** Free for feature screens. */
  readonly uiLayer: BaseSprite;
  readonly popMaskLayer: BaseSprite;
  /** Panels, ordered by their kind. */
  readonly popLayer: BaseSprite;
  /** Effects in front of panels. */
  effectLayer: BaseSprite;
  readonly cueMaskLayer: BaseSprite;
  /** System dialogs, above all panels. */
  readonly cueLayer: BaseSprite;
  /** Floating notices and other short news. */
  tipsLayer: BaseSprite;
  noticeLayer: BaseSprite;
  /** The tutorial. */
  readonly forceLayer: BaseSprite;
  readonly loadingLayer: BaseSprite;

  constructor() {
    const { mainScene } = this;
    mainScene.mouseThrough = true;
    this.fitScene();
    stage.addChildAt(mainScene, 0);
    FrameworkGlobal.main_scene = mainScene;
    this.uiLayer = mainScene.createLayer('uiLayer');
    this.popMaskLayer = mainScene.createLayer('popMaskLayer');
    this.popLayer = mainScene.createLayer('popLayer');
    this.effectLayer = mainScene.createLayer('effectLayer');
    this.cueMaskLayer = mainScene.createLayer('cueMaskLayer');
    this.cueLayer = mainScene.createLayer('cueLayer');
    this.tipsLayer = mainScene.createLayer('tipsLayer');
    this.noticeLayer = mainScene.createLayer('noticeLayer');
    this.forceLayer = mainScene.createLayer('forceLayer');
    this.loadingLayer = mainScene.createLayer('loadingLayer');
    stage.on('resizeComplete', this, this.resizeHandler);
    stage.on('extendScale', this, this.resizeHandler);
  }

  resizeHandler() {
    this.fitScene();
    this.noticeLayer.mouseEnabled = false;
    const { w, h } = this.mainScene;
    for (const layer of this.layers) {
      layer.setWH(w, h);
      // The tutorial places its own content.
      if (layer === this.forceLayer) continue;
      layer.setSize(w, h);
      layer.pos(0, 0);
    }
  }

  /** Puts the scene back on the stage, above everything there. */
  initAddScene() {
    stage.addChild(this.mainScene);
  }

  /** Whether the node is one of the two layers of the pop-up stack. */
  holdsPanels(node: Node | null): boolean {
    return node !== null && (node === this.popLayer || node === this.cueLayer);
  }

  /** The busy parts of the main screen: figures, map, task box and the like. */
  hideMainEff() {
    late.MainTopControl?.ins.mainTopBox?.showAndhideMainEff(false);
  }
  showMainEff() {
    late.MainTopControl?.ins.mainTopBox?.showAndhideMainEff(true);
  }

  /** As they are now: three of them can be replaced. */
  private get layers(): BaseSprite[] {
    return [
      this.uiLayer,
      this.popMaskLayer,
      this.popLayer,
      this.effectLayer,
      this.cueMaskLayer,
      this.cueLayer,
      this.tipsLayer,
      this.noticeLayer,
      this.forceLayer,
      this.loadingLayer,
    ];
  }

  private fitScene() {
    const { mainScene } = this;
    const { viewWidth, viewHeight, globalScale, globalViewScaleX, globalViewScaleY } = FrameworkGlobal;
    const { extendScaleX, extendScaleY } = globalThis as ScalingHost;
    mainScene.w = viewWidth;
    mainScene.h = viewHeight;
    mainScene.scale(
      globalScale * globalViewScaleX * (extendScaleX || 1),
      globalScale * globalViewScaleY * (extendScaleY || 1),
    );
  }
}
