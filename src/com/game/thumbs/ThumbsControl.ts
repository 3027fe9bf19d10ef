import { EventDispatcher, pending, single } from 'engine';
import type { NPCRESOURCE } from 'ResourceSystem/csv';

/** Likes for the best players. Raises "ON_INFO_CHANGE". */
export class ThumbsControl extends EventDispatcher {
  static get ins() {
    return single(ThumbsControl);
  }

  /** The figure in the scene that the player tapped last. */
  clickNpcCfg: NPCRESOURCE | null = null;

  openThumbsMainPanel(): void {
    return pending('ThumbsControl.openThumbsMainPanel');
  }
}
