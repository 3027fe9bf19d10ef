import { single } from 'engine';

export class MountControl {
  static get ins() {
    return single(MountControl);
  }

  /** Mounts have no screen. */
  openMountMainPanel() {}
}
