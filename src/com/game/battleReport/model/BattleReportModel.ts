import { pending } from 'engine';

export class BattleReportModel {
  /** 1: the side of camp 2 is beaten, 2: that of camp 1, 3: out of rounds. */
  GetBattleReportResult(): number {
    return pending('BattleReportModel.GetBattleReportResult') ?? 0;
  }
}
