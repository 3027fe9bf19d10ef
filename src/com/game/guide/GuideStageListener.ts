import { pending, single } from 'engine';

/** Follows the player's input for the guide. */
export class GuideStageListener {
  static get ins() {
    return single(GuideStageListener);
  }

  setup(): void {
    return pending('GuideStageListener.setup');
  }
}
