import { pending, single } from 'engine';

export class MiracleManualModel {
  static get ins() {
    return single(MiracleManualModel);
  }

  get rebirthLv(): number {
    return pending('MiracleManualModel.rebirthLv') ?? 0;
  }
}
