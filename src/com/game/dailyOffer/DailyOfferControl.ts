import { UIManager } from 'com/f1/ui/UIManager';
import { single } from 'engine';

export class DailyOfferControl {
  static get ins() {
    return single(DailyOfferControl);
  }

  openOfferPanel() {
    UIManager.ins.openModuleByName('sub.dailyOffer.DailyOfferPanel');
  }
}
