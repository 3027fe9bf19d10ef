import { pending, single } from 'engine';

export class SettingControl {
  static get ins() {
    return single(SettingControl);
  }

  /** Takes picture quality and frame rate as the player has chosen them. */
  initSetting(): void {
    return pending('SettingControl.initSetting');
  }
  get isHighQuality(): boolean {
    return pending('SettingControl.isHighQuality') ?? false;
  }
}
