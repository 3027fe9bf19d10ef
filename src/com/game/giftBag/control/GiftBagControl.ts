import { UIManager } from 'com/f1/ui/UIManager';
import { pending, single } from 'engine';

export class GiftBagControl {
  static get ins() {
    return single(GiftBagControl);
  }

  /** Whether one of the player's cards gives a privilege; if not, `isOffered` shows him the cards. */
  hasPrivilegeAttr(_attribute: number, _isOffered = false): boolean {
    return pending('GiftBagControl.hasPrivilegeAttr') ?? false;
  }
  OpenPrivilegeCardPanel() {
    UIManager.ins.openModuleByName('sub.giftBag.view.PrivilegeCard.PrivilegeCardPanel');
  }
}
