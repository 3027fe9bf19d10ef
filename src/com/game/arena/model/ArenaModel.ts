import { EventDispatcher, pending, single } from 'engine';

/** Raises "UPDATA_BASE_INFO". */
export class ArenaModel extends EventDispatcher {
  static get ins() {
    return single(ArenaModel);
  }

  checkRedDailyRew(): boolean {
    return pending('ArenaModel.checkRedDailyRew') ?? false;
  }

  checkRedSeasonRew(): boolean {
    return pending('ArenaModel.checkRedSeasonRew') ?? false;
  }

  checkRedMatch(): boolean {
    return pending('ArenaModel.checkRedMatch') ?? false;
  }
  /** The own record. */
  get baseInfo(): { availableUseTime: number } | null {
    return pending('ArenaModel.baseInfo') ?? null;
  }
  /** A season of that type runs. */
  IsInValidTime(_type: number): boolean {
    return pending('ArenaModel.IsInValidTime') ?? false;
  }
}
