import type { OBJECTRESOURCE } from 'ResourceSystem/csv';
import { ObjectresourceCfgObj } from 'ResourceSystem/data/ObjectresourceCfgObj';
import { single } from 'engine';

/** The monsters, for whoever asks for one that should exist. */
export class MonsterCfgObj {
  static get ins() {
    return single(MonsterCfgObj);
  }

  get map() {
    return ObjectresourceCfgObj.ins.map;
  }

  getCfgById(id: number): OBJECTRESOURCE | undefined {
    const monster = this.map[id];
    if (!monster) console.error(`ERROR: 没有怪物${id}`);
    return monster;
  }
}
