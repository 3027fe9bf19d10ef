import type { Sprite } from 'engine';
import { pending, single } from 'engine';

export class GameMenuControl {
  static get ins() {
    return single(GameMenuControl);
  }

  open(): void {
    return pending('GameMenuControl.open');
  }
  getBtn(_functionId: number): { bg: Sprite; showOrHideBubble(): void } | null {
    return pending('GameMenuControl.getBtn') ?? null;
  }
}
