import type { long } from 'com/common/connect/utils/long';
import type { SM_AllianceCompetitionInfo } from 'com/zkProtocol/competition';
import { pending, single } from 'engine';

export class AllianceModel {
  static get ins() {
    return single(AllianceModel);
  }

  /** Names of the offices in an alliance. */
  get alliancePosNameMap(): ReadonlyMap<string, string> {
    return pending('AllianceModel.alliancePosNameMap') ?? new Map();
  }

  get hasAlliance(): boolean {
    return pending('AllianceModel.hasAlliance') ?? false;
  }

  get allianceId(): long | null {
    return pending('AllianceModel.allianceId') ?? null;
  }

  updataTaskInfo(_tasks: readonly unknown[]): void {
    return pending('AllianceModel.updataTaskInfo');
  }

  refreshAssistRed(): boolean {
    return pending('AllianceModel.refreshAssistRed') ?? false;
  }

  refreshShopRedPoint(): boolean {
    return pending('AllianceModel.refreshShopRedPoint') ?? false;
  }

  refreshTaskRedPoint(): boolean {
    return pending('AllianceModel.refreshTaskRedPoint') ?? false;
  }

  refreshApplyRedPoint(): boolean {
    return pending('AllianceModel.refreshApplyRedPoint') ?? false;
  }

  refreshTreasureRed(): boolean {
    return pending('AllianceModel.refreshTreasureRed') ?? false;
  }

  checkGvgApplyRed(): boolean {
    return pending('AllianceModel.checkGvgApplyRed') ?? false;
  }
  /** How the competition of the alliances stands. */
  get competitionInfo(): SM_AllianceCompetitionInfo | null {
    return pending('AllianceModel.competitionInfo') ?? null;
  }
}
