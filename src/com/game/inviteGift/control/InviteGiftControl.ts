import { UIManager } from 'com/f1/ui/UIManager';
import { miniHost } from 'com/utils/miniHost';
import { single } from 'engine';
import { ShareCodeProtocol } from '../protocol/ShareCodeProtocol';

export class InviteGiftControl {
  static get ins() {
    return single(InviteGiftControl);
  }

  readonly protocol = new ShareCodeProtocol();

  openPanel() {
    UIManager.ins.openModuleByName('sub.inviteGift.InviteGiftPanel');
  }

  /** Has the server check the share code that the player came with. */
  CheckShareCode() {
    const shareCode = miniHost()?.offlineSharedData.shareCode;
    if (shareCode) this.protocol.RequestCheckShareCode(shareCode);
  }
}
