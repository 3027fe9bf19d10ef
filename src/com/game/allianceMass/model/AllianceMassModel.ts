import type { AssembleVO } from 'com/zkProtocol/allianceassemble';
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
  /** The own team. */
  get myTeamVo(): AssembleVO | null {
    return pending('AllianceMassModel.myTeamVo') ?? null;
  }
  /** Teams that can be joined. */
  get mainTeamNum(): number {
    return pending('AllianceMassModel.mainTeamNum') ?? 0;
  }
  updateRed(): void {
    return pending('AllianceMassModel.updateRed');
  }
}
