import { Event, EventDispatcher, single } from 'engine';

export class GuideEvent extends Event {}

/** For the feature screens; the game itself raises nothing here. */
export class GuideEventDispatcher extends EventDispatcher {
  static get ins() {
    return single(GuideEventDispatcher);
  }
}
