import { pending, single } from 'engine';

export class GlazedPagodaRechargeTaskModel {
  static get ins() {
    return single(GlazedPagodaRechargeTaskModel);
  }

  updateRed(_moduleId: number): void {
    return pending('GlazedPagodaRechargeTaskModel.updateRed');
  }
}
