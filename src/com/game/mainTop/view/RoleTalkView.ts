import { pending, View } from 'engine';
import type { MainInterfaceTopUI } from './MainInterfaceTopUI';

/** What the player's character says. */
export class RoleTalkView extends View {
  constructor(readonly mainTop: MainInterfaceTopUI) {
    super();
  }

  updateLayout(): void {
    return pending('RoleTalkView.updateLayout');
  }
}
