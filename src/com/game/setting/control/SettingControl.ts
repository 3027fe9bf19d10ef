import { UIOperUtil } from 'com/utils/UIOperUtil';
import { UIManager } from 'com/f1/ui/UIManager';
import { EventDispatcher, pending, single } from 'engine';

/** Raises "UPDATE_DEZAR_INFO" when the player has another martial soul. */
export class SettingControl extends EventDispatcher {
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
  openSettingDezarPanel() {
    if (UIOperUtil.checkOpen(30101, true)) UIManager.ins.openModuleByName('sub.setting.view.SettingDezarPanel');
  }
  openSettingMainPanel(): void {
    return pending('SettingControl.openSettingMainPanel');
  }
}
