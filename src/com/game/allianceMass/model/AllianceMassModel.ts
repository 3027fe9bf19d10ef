import { pending, single } from 'engine';

export class AllianceMassModel {
  static get ins() {
    return single(AllianceMassModel);
  }

  checkAutoRed(): boolean {
    return pending('AllianceMassModel.checkAutoRed') ?? false;
  }

  checkDayRed(): boolean {
    return pending('AllianceMassModel.checkDayRed') ?? false;
  }

  checkFitnessRed(): boolean {
    return pending('AllianceMassModel.checkFitnessRed') ?? false;
  }
}
