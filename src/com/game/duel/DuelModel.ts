import type { SM_DuelResult } from 'com/zkProtocol/duel';

export class DuelModel {
  duelResult: SM_DuelResult | null = null;

  SetDuelResult(result: SM_DuelResult) {
    this.duelResult = result;
  }
}
