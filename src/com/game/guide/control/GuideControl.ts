import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { LayerManager } from 'com/game/f1/layer/LayerManager';
import type { ArrowPanel } from 'com/game/guide/view/ArrowPanel';
import { GuideMask } from 'com/game/guide/view/GuideMask';
import { type Sprite, single, stage, timer } from 'engine';

const DARKNESS = 0.7;
const RESIZE_FRAMES = 2;

/** The older tutorial: other features still call it, but players see that of `GuideControl1` only. */
export class GuideControl {
  static get instance() {
    return single(GuideControl);
  }

  /** Arrows that wait for their next use. */
  readonly arrowPanelPool: ArrowPanel[] = [];
  private readonly darkScreen = new GuideMask();

  constructor() {
    this.darkScreen.darkness = DARKNESS;
    stage.on('resize', this, () => timer.frameOnce(RESIZE_FRAMES, this, this.coverView));
  }

  /** Darkens the whole screen and takes every tap, until `closeBlack`. */
  showBlack() {
    this.coverView();
    LayerManager.ins.forceLayer.addChild(this.darkScreen);
  }
  closeBlack() {
    this.darkScreen.removeSelf();
  }

  // No guide of this kind ever runs, so the rest has nothing to do.
  isGuide(_id: number): boolean {
    return false;
  }
  canStartGuide(_id: number): boolean {
    return false;
  }
  canDoGuide(_id: number): boolean {
    return false;
  }
  tryShowGuide(_id: number, _step: number, _target: Sprite): boolean {
    return false;
  }
  startGuide(_id: number) {}
  showGuide(_id: number) {}
  endGuide(_id: number, _step: number, _isForced = false) {}
  checkMainTask() {}
  onTaskAdd(_taskId: number) {}
  onTaskUpdate(_taskId: number) {}
  onLevelOn() {}
  updateScene() {}
  addArrowTo(_target: Sprite) {}
  poolOneArrow(_id: number) {}
  checkForceGuide() {}
  onGuideClickNext() {}
  onMainTaskGuideClickNext() {}
  onParentUndisplay() {}
  onForceParentUndisplay() {}

  private coverView() {
    this.darkScreen.cover(FrameworkGlobal.viewWidth, FrameworkGlobal.viewHeight);
  }
}
