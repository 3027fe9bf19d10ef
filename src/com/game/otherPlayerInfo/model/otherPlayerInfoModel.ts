import { EventDispatcher, single } from 'engine';

/** What the server tells about other players. */
export class otherPlayerInfoModel extends EventDispatcher {
  static get ins() {
    return single(otherPlayerInfoModel);
  }

  /** The account belongs to the maker's staff. */
  isInner = false;
}
