import { long } from 'com/common/connect/utils/long';
import type { SM_LoadThumbsUp, SM_ThumbsTargetInfo, ThumbsTargetVO } from 'com/zkProtocol/thumbs';
import { single } from 'engine';

/** The best players, who stand as statues in the scene, and whom of them the player has liked. */
export class ThumbsModel {
  static get ins() {
    return single(ThumbsModel);
  }

  smLoadThumbsUp: SM_LoadThumbsUp | null = null;
  /** The strongest first. */
  thumbsTargetInfo: ThumbsTargetVO[] | null = null;

  isCanThumbs(playerId: long): boolean {
    return long.indexOf(this.smLoadThumbsUp?.vo?.targetIds ?? [], playerId) < 0;
  }

  setThumbsTargetInfo({ targetVOS }: SM_ThumbsTargetInfo) {
    this.thumbsTargetInfo = [...targetVOS].sort((a, b) => long.compare(b.battleScore, a.battleScore));
  }
  /** Places count from 1. */
  getThumbsTargetInfo(place: number): ThumbsTargetVO | null {
    return this.thumbsTargetInfo?.[place - 1] ?? null;
  }
}
