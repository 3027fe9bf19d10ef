import type { Guard } from 'com/zkProtocol/item';
import { EventDispatcher, pending, single } from 'engine';

/** Raises "UPDATE_GUARDBAGUPDATE", "UPDATE_GUARDFIGHT", "UPDATE_GUARD_STARUP" and "UPDATE_GUARD_STEPLV". */
export class GuardModel extends EventDispatcher {
  static get ins() {
    return single(GuardModel);
  }

  /** The first that fights, else the first of all. */
  getMainShowGuard(): Guard | null {
    return pending('GuardModel.getMainShowGuard') ?? null;
  }
  isNotRedToday(): boolean {
    return pending('GuardModel.isNotRedToday') ?? false;
  }
}
