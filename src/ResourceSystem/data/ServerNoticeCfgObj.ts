import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { filterColor } from 'com/utils/colorMarks';
import { replaceInfos } from 'com/utils/placeholders';
import { single } from 'engine';
import { I18NRESOURCE } from '../csv';

/** The notices that server and client raise by their number. */
export class ServerNoticeCfgObj {
  static get ins() {
    return single(ServerNoticeCfgObj);
  }

  get map() {
    return CfgManager.getConfigMap('I18NRESOURCE');
  }

  /** A notice that is missing says so. */
  getCfgById(id: number): I18NRESOURCE {
    return this.map[id] ?? Object.assign(new I18NRESOURCE(), { id, value: `hasnotI18${id}` });
  }

  /** The text with its placeholders filled. */
  getColorMsg(id: number, args: readonly unknown[] = []): string {
    return replaceInfos(this.getCfgById(id).value, args);
  }
  /** The same with its colour marks as markup. */
  getFilterColorMsg(id: number, args: readonly unknown[] = []): string {
    return filterColor(this.getColorMsg(id, args));
  }
}
