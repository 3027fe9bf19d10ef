import { GameMenuControl } from 'com/game/mainview/gamemenu/GameMenuControl';
import { single } from 'engine';

export const MOUNTS = 30047;

export class MountControl {
  static get ins() {
    return single(MountControl);
  }

  private hasRed = false;

  /** A mount can be activated or raised. */
  get isRed(): boolean {
    return this.hasRed;
  }
  set isRed(isRed: boolean) {
    this.hasRed = isRed;
    GameMenuControl.ins.setRed(MOUNTS, isRed ? 1 : 0);
  }

  /** Mounts have no screen. */
  openMountMainPanel() {}
}
