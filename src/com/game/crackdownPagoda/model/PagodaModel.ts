import { pending, single } from 'engine';

export class PagodaModel {
  static get ins() {
    return single(PagodaModel);
  }

  /** The best layer of the endless tower that the player has reached. */
  get bestLayer(): number {
    return pending('PagodaModel.bestLayer') ?? 0;
  }

  checkRed(): boolean {
    return pending('PagodaModel.checkRed') ?? false;
  }
  get curLayer(): number {
    return pending('PagodaModel.curLayer') ?? 0;
  }
}
