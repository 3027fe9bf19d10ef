import { pending, single } from 'engine';

export class SystemSettingControl {
  static get ins() {
    return single(SystemSettingControl);
  }

  addAotuRuleList(): void {
    return pending('SystemSettingControl.addAotuRuleList');
  }
}
