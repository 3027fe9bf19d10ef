import { pending, single } from 'engine';
import type { I18NRESOURCE } from '../csv';

/** The notices that server and client raise by their number. */
export class ServerNoticeCfgObj {
  static get ins() {
    return single(ServerNoticeCfgObj);
  }

  getCfgById(_id: number): I18NRESOURCE | undefined {
    return pending('ServerNoticeCfgObj.getCfgById');
  }
}
