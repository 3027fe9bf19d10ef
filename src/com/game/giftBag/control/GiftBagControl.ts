import { UIManager } from 'com/f1/ui/UIManager';
import { single } from 'engine';

export class GiftBagControl {
  static get ins() {
    return single(GiftBagControl);
  }

  OpenPrivilegeCardPanel() {
    UIManager.ins.openModuleByName('sub.giftBag.view.PrivilegeCard.PrivilegeCardPanel');
  }
}
