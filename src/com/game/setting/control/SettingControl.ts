import { pending, single } from 'engine';

export class SettingControl {
  static get ins() {
    return single(SettingControl);
  }

  get isHighQuality(): boolean {
    return pending('SettingControl.isHighQuality') ?? false;
  }
}
