import { BattleReportModel } from 'com/game/battleReport/model/BattleReportModel';
import { single } from 'engine';

export class BattleReportControl {
  static get ins() {
    return single(BattleReportControl);
  }

  readonly model = new BattleReportModel();
}
