import type { ATTRSHOWRESOURCE } from 'ResourceSystem/csv';
import { groupRows, indexRows, rowsOf } from 'ResourceSystem/data/rows';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** How attributes are named, ordered and shown. */
export class AttrShowCfgObj {
  static get ins() {
    return single(AttrShowCfgObj);
  }

  readonly idMap = CfgManager.getConfigMap('ATTRSHOWRESOURCE');
  private readonly names = indexRows(this.idMap, (row) => row.attr);
  private readonly kinds = groupRows(this.idMap, (row) => row.attrKind);
  /** All rows in the order in which screens show them. */
  readonly allShowAttrTypes = rowsOf(this.idMap).sort((a, b) => a.sort - b.sort || a.id - b.id);

  getCfgById(id: number | string): ATTRSHOWRESOURCE | undefined {
    return this.idMap[id];
  }
  getCfgByName(name: string): ATTRSHOWRESOURCE | undefined {
    return this.names.get(name);
  }
  GetAttrNameByName(name: string): string {
    return this.names.get(name)?.attrName ?? '';
  }
  GetAttrStrByName(name: string): string {
    return this.names.get(name)?.str ?? '';
  }
  GetIdByName(name: string): number {
    return this.names.get(name)?.id ?? 0;
  }

  /** Rows by kind. */
  getTypeMap(): ReadonlyMap<number, ATTRSHOWRESOURCE[]> {
    return this.kinds;
  }
  GetAttrByKind(kind: number): ATTRSHOWRESOURCE[] | undefined {
    return this.kinds.get(kind);
  }
  getAllAttrCfg() {
    return this.idMap;
  }
}
