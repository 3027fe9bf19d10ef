import { pending, single } from 'engine';

export class PlayerControl {
  static get ins() {
    return single(PlayerControl);
  }

  /** Sends the martial soul that a new player chose in the launcher, once. */
  createRoleDezar(): void {
    return pending('PlayerControl.createRoleDezar');
  }
  /** The icon of a martial soul. */
  getDezarIcon(dezarId: number): string {
    return `art/res/createRole/settingDezarIcon${dezarId}.png`;
  }
}
