import type { ThumbsTargetVO } from 'com/zkProtocol/thumbs';
import { pending, single } from 'engine';

export class ThumbsModel {
  static get ins() {
    return single(ThumbsModel);
  }

  /** The player at a place among the best, from 1. */
  getThumbsTargetInfo(_place: number): ThumbsTargetVO | null {
    return pending('ThumbsModel.getThumbsTargetInfo') ?? null;
  }
}
