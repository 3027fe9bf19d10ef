import type { ATTRSHOWRESOURCE } from 'ResourceSystem/csv';
import { ConfigCfgObj } from 'ResourceSystem/data/ConfigCfgObj';
import { AttrShowCfgObj } from 'com/game/attribute/model/AttrShowCfgObj';
import type { RoleInfo } from 'com/game/info/RoleInfo';
import { single } from 'engine';

/** Orders the attributes for a box that shows them in groups. */
export class DetailAttBoxControl {
  static get ins() {
    return single(DetailAttBoxControl);
  }

  /** The role that the box shows; its screen sets these three. */
  playerInfo: RoleInfo | null = null;
  isFirstRole = false;
  isSelf = false;

  /** A group for each kind. */
  readonly attrArr: readonly ATTRSHOWRESOURCE[][] = [...AttrShowCfgObj.ins.getTypeMap().values()]
    .map((rows) => [...rows].sort((a, b) => a.sort - b.sort))
    .sort(([a], [b]) => a.attrType - b.attrType);
  /** By kind. */
  readonly titleDic = readTitles(ConfigCfgObj.ins.getString(52602) ?? '');

  getAttrName(row: ATTRSHOWRESOURCE): string {
    return row.attrName;
  }
  getAttrTips(row: ATTRSHOWRESOURCE): string {
    return row.str;
  }
  getAttrByType(kind: number): ATTRSHOWRESOURCE[] | null {
    return this.attrArr.find(([first]) => first.attrKind === kind) ?? null;
  }
  getTitleByType(kind: number): string {
    return this.titleDic.get(kind) ?? '';
  }
}

/** "1_Base,2_Battle": of several titles the first counts. */
function readTitles(text: string): Map<number, string> {
  const pairs = text.split(',').map((pair) => pair.split('_'));
  return new Map(pairs.reverse().map(([kind, title = '']) => [Number.parseInt(kind, 10), title]));
}
