import type { MainInterfaceTopUI } from 'com/game/mainTop/view/MainInterfaceTopUI';
import { pending } from 'engine';

/** Other players on the strip. */
export class MainOtherRoleHandler {
  constructor(readonly mainTop: MainInterfaceTopUI) {}

  addLis(): void {
    return pending('MainOtherRoleHandler.addLis');
  }
  removeLis(): void {
    return pending('MainOtherRoleHandler.removeLis');
  }
  destroy(): void {
    return pending('MainOtherRoleHandler.destroy');
  }
}
