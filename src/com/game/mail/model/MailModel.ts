import { EventDispatcher, single } from 'engine';

/** Raises "DoRefreshMialInfos". */
export class MailModel extends EventDispatcher {
  static get ins() {
    return single(MailModel);
  }
}
