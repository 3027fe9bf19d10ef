import { pending, type Sprite, single } from 'engine';

/** The older tutorial; `GuideControl1` shows what players see. */
export class GuideControl {
  static get ins() {
    return single(GuideControl);
  }

  isGuide(_id: number): boolean {
    return pending('GuideControl.isGuide') ?? false;
  }
  tryShowGuide(_id: number, _step: number, _target: Sprite): void {
    return pending('GuideControl.tryShowGuide');
  }
  endGuide(_id: number, _step: number, _isForced = false): void {
    return pending('GuideControl.endGuide');
  }
}
