import { EventDispatcher, single } from 'engine';

/** Raises "CONDITION_CHANGE", when something that opens a feature may have changed, and "SHOW_CHAT" with {chatMsg}. */
export class CommonModel extends EventDispatcher {
  static get ins() {
    return single(CommonModel);
  }
}
