/*
 * Carries system settings between the screens, the host platform, the model and the server. For
 * push notices the host is asked first and its answer stored in the model; a separate call sends
 * what the model then holds.
 */
import { PlatformAliPay, PlatformTT, PlatformWechat, type SubscriptionSettings } from 'app';
import type { long } from 'com/common/connect/utils/long';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { SystemSettingModel } from 'com/game/systemSetting/model/SystemSettingModel';
import { SystemSettingProtocol } from 'com/game/systemSetting/protocol/SystemSettingProtocol';
import { Browser, single } from 'engine';

const saved = 2001103;

export class SystemSettingControl {
  static get ins() {
    return single(SystemSettingControl);
  }

  private readonly protocol = new SystemSettingProtocol();

  /** Sends the settings that the player has changed. */
  reqCheckboxList(settings: Map<number, number>) {
    this.protocol.reqAutoPickUpSetting(settings);
  }

  /** Whether others see the player's number. */
  setShowPlayerIdFun(playerId: long) {
    this.protocol.setShowPlayerId(playerId);
  }
  /**
   * Sends the choice and shows the notice at once, without waiting for a reply.
   */
  setShowPlayerId(playerId: long) {
    this.setShowPlayerIdFun(playerId);
    NoticeControl.ins.noticeConfig(saved);
  }

  /** Asks the host which push notices the player takes. */
  ReqGetWeixinNoticeSetting() {
    const answered = ({ mainSwitch, itemSettings }: SubscriptionSettings) =>
      SystemSettingModel.ins.SetWeixinNoticeRightSetting(mainSwitch, itemSettings);
    // Any platform that is neither of the first two falls to PlatformWechat, the same choice that
    // SubscribePrompt makes when it asks.
    if (Browser.onAlipayMiniGame) PlatformAliPay.ins.aliGetSetting(answered);
    else if (Browser.ttMiniGame) PlatformTT.ins.ttGetSetting(answered);
    else PlatformWechat.ins.wxGetSetting(answered);
  }
  /** Has the server keep them. */
  ReqServerLogNoticeSetting() {
    // Reads the model as it is now, so the host's answer must already be stored there.
    const { weixinNoticeSwitch, noticeSettings } = SystemSettingModel.ins;
    this.protocol.ReqWechatNoticeSetting(weixinNoticeSwitch, noticeSettings);
  }

  // Feature screens still call these.
  addAotuRuleList() {}
  open() {}
  close() {}
  openCodePanel() {}
}
