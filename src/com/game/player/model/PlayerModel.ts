import { pending, single } from 'engine';

export class PlayerModel {
  static get ins() {
    return single(PlayerModel);
  }

  /** The player's martial soul. */
  get dezarId(): number {
    return pending('PlayerModel.dezarId') ?? 1;
  }
}
