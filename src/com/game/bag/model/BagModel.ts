import { pending, single } from 'engine';

export class BagModel {
  static get ins() {
    return single(BagModel);
  }

  /** How many of an item the player has. */
  getItemNumByModelId(_id: number): number {
    return pending('BagModel.getItemNumByModelId') ?? 0;
  }
}
