import { pending, single } from 'engine';

export class ArenaModel {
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
}
