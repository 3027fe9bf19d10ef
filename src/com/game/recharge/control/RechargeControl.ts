import { pending, single } from 'engine';
import type { RECHARGERESOURCE } from 'ResourceSystem/csv';

export class RechargeControl {
  static get ins() {
    return single(RechargeControl);
  }

  pay(_product: RECHARGERESOURCE | 0 | null | undefined, _buttonKey = '', _lockSeconds = 5, _extra = ''): void {
    return pending('RechargeControl.pay');
  }
}
