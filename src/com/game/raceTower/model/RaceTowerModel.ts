import { pending, single } from 'engine';

export class RaceTowerModel {
  static get ins() {
    return single(RaceTowerModel);
  }

  /** The race whose tower is open today; 0 for none. */
  getOpenRace(): number {
    return pending('RaceTowerModel.getOpenRace') ?? 0;
  }
  getRaceName(_race: number): string {
    return pending('RaceTowerModel.getRaceName') ?? '';
  }
}
