import { pending, single } from 'engine';

/** The player's mounts. */
export class HorseModel {
  static get ins() {
    return single(HorseModel);
  }

  get isOnHorse(): boolean {
    return this.getHorseId() !== -1;
  }
  /** Pixels a second. */
  get moveSpeed(): number {
    return pending('HorseModel.moveSpeed') ?? Number.NaN;
  }
  /** The mount that the player rides, -1 for none. */
  getHorseId(): number {
    return pending('HorseModel.getHorseId') ?? -1;
  }
  getHorseLevel(_horseId: number): number {
    return pending('HorseModel.getHorseLevel') ?? 1;
  }
}
