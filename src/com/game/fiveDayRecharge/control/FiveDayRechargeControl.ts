import { pending, single } from 'engine';

export class FiveDayRechargeControl {
  static get ins() {
    return single(FiveDayRechargeControl);
  }

  OpenPanel(): void {
    return pending('FiveDayRechargeControl.OpenPanel');
  }
}
