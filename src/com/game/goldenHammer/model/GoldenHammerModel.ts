import type { SM_GoldenHammerInfo } from 'com/zkProtocol/goldenhammer';
import { EventDispatcher, pending, single } from 'engine';

/** Raises "ON_GOLDEN_HAMMER_INFO_CHANGE". */
export class GoldenHammerModel extends EventDispatcher {
  static get ins() {
    return single(GoldenHammerModel);
  }

  checkActiveRedAll(): boolean {
    return pending('GoldenHammerModel.checkActiveRedAll') ?? false;
  }
  getGoldenHammerInfo(_functionId: number): SM_GoldenHammerInfo | null {
    return pending('GoldenHammerModel.getGoldenHammerInfo') ?? null;
  }
  /** A step of the hammer can be activated. */
  checkActiveRed(): boolean {
    return pending('GoldenHammerModel.checkActiveRed') ?? false;
  }
  /** The same for the ship. */
  checkActiveRed2(): boolean {
    return pending('GoldenHammerModel.checkActiveRed2') ?? false;
  }
}
