import { Sprite } from 'engine';

/** Plays a skeletal animation. */
export class GugeAni extends Sprite {
  /** Skeleton url → players that hold it. */
  static m_dontClearUrls: Record<string, number> = {};
  /** Skeletons whose template was built. */
  static parseCompleteDic: Record<string, boolean> = {};
  /** Skeletons that nobody plays any more, for the next release. */
  static needClearRes: string[] = [];
}
