import { pending, single } from 'engine';

export class MountControl {
  static get ins() {
    return single(MountControl);
  }

  /** Mounts have no screen. */
  openMountMainPanel() {}
  /** Something can be done for the mount. */
  get isRed(): boolean {
    return pending('MountControl.isRed') ?? false;
  }
}
