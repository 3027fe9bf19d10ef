import type { ATTRADDPOINTRESOURCE } from 'ResourceSystem/csv';
import { indexRows } from 'ResourceSystem/data/rows';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import type { RoleInfo } from 'com/game/info/RoleInfo';
import { AttrData } from 'com/utils/AttrData';
import { JobUtil } from 'com/utils/JobUtil';
import { single } from 'engine';

/** Strength, agility, vitality and intelligence, as screens show them. */
const baseKeys = [1, 3, 2, 4];
/** What they give, and the column with the gain for one point. */
const derivedKeys = new Map<number, 'atk' | 'defense' | 'maxHp' | 'hit' | 'skillHurtRate' | 'dodge'>([
  [10, 'atk'],
  [20, 'defense'],
  [30, 'maxHp'],
  [18, 'hit'],
  [40, 'skillHurtRate'],
  [19, 'dodge'],
]);

/** What attribute points give each job. */
export class AttrAddPointCfgObj {
  static get ins() {
    return single(AttrAddPointCfgObj);
  }

  private readonly rows = indexRows(CfgManager.getConfigMap('ATTRADDPOINTRESOURCE'), ({ job, type }) => {
    return 1000 * job + type;
  });

  GetItemByKey(job: number, type: number): ATTRADDPOINTRESOURCE | undefined {
    const key = 1000 * job + type;
    const row = this.rows.get(key);
    if (!row) console.error(`ATTRADDPOINTRESOURCE  key :异常 ${key}`);
    return row;
  }
  GetAttrValue(row: ATTRADDPOINTRESOURCE, derivedKey: number): number {
    const column = derivedKeys.get(derivedKey);
    return column ? Number(row[column]) || 0 : 0;
  }

  /** For each base attribute of a role a list: the attribute itself, then what it gives. */
  GetAttrShow(role: RoleInfo): AttrData[][] {
    const job = JobUtil.GetBaseBranchJob(role.job);
    return baseKeys.map((key, position) => {
      const value = role.getAttriute(key);
      const row = this.GetItemByKey(job, position + 1);
      const gains = Array.from(derivedKeys.keys(), (id) => [id, row ? this.GetAttrValue(row, id) : 0] as const);
      const derived = gains.filter(([, gain]) => gain > 0).map(([id, gain]) => AttrData.Init(id, value * gain));
      return [AttrData.Init(key, value), ...derived];
    });
  }
}
