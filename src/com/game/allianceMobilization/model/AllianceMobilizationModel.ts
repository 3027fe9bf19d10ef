import { pending, single } from 'engine';

export class AllianceMobilizationModel {
  static get ins() {
    return single(AllianceMobilizationModel);
  }

  checkAllRed(): boolean {
    return pending('AllianceMobilizationModel.checkAllRed') ?? false;
  }
}
