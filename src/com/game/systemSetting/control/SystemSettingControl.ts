import { SystemSettingProtocol } from 'com/game/systemSetting/protocol/SystemSettingProtocol';
import { pending, single } from 'engine';

export class SystemSettingControl {
  static get ins() {
    return single(SystemSettingControl);
  }

  private readonly protocol = new SystemSettingProtocol();

  /** Sends the settings that the player has changed. */
  reqCheckboxList(settings: Map<number, number>) {
    this.protocol.reqAutoPickUpSetting(settings);
  }
  /** Asks the host which push notices the player wants. */
  ReqGetWeixinNoticeSetting(): void {
    return pending('SystemSettingControl.ReqGetWeixinNoticeSetting');
  }
  addAotuRuleList(): void {
    return pending('SystemSettingControl.addAotuRuleList');
  }
}
