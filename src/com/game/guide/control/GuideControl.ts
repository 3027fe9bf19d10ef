import type { ArrowPanel } from 'com/game/guide/view/ArrowPanel';
import { type Sprite, single } from 'engine';

/** The older tutorial: other features still call it, but players see that of `GuideControl1` only. */
export class GuideControl {
  static get instance() {
    return single(GuideControl);
  }

  /** Arrows that wait for their next use. */
  readonly arrowPanelPool: ArrowPanel[] = [];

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
}
