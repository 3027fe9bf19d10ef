import { single } from 'engine';

/** Rewards that screens show one after the other. */
export class ItemPopModel {
  static get ins() {
    return single(ItemPopModel);
  }

  /** Oldest first. */
  readonly showRewardQueen: unknown[] = [];

  addShowRewardData(data: unknown) {
    this.showRewardQueen.push(data);
  }
  getNextShowRewardData(): any {
    return this.showRewardQueen.shift() ?? null;
  }
}
