import type { ALLIANCEBOSSHURTRANGERESOURCE, ALLIANCEBOSSRESOURCE } from 'ResourceSystem/csv';
import { groupRows, rowsOf, sortRows } from 'ResourceSystem/data/rows';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** The bosses, and the boxes that damage to them earns. */
export class AllianceBossCfgObj {
  static get ins() {
    return single(AllianceBossCfgObj);
  }

  /** The boxes of each boss, the lowest first. */
  readonly rewardKeyMap = groupRows(
    sortRows(rowsOf(CfgManager.getConfigMap('ALLIANCEBOSSHURTRANGERESOURCE')), ({ boxLevel }) => boxLevel),
    ({ bossId }) => bossId,
  );

  GetBossItemById(id: number): ALLIANCEBOSSRESOURCE | undefined {
    return CfgManager.getConfigMap('ALLIANCEBOSSRESOURCE')[id];
  }
  GetDamageLis(bossId: number): ALLIANCEBOSSHURTRANGERESOURCE[] | undefined {
    return this.rewardKeyMap.get(bossId);
  }
  GetDamageItemByKey(bossId: number, index: number): ALLIANCEBOSSHURTRANGERESOURCE | null {
    return this.GetDamageLis(bossId)?.[index] ?? null;
  }

  /** The box that this much damage is filling; each takes its `needHurt` on top of those before. Null beyond the last. */
  GetDamageItemByDamage(bossId: number, damage: number): ALLIANCEBOSSHURTRANGERESOURCE | null {
    let left = damage;
    for (const box of this.GetDamageLis(bossId) ?? []) {
      left -= box.needHurt.toNumber();
      if (left <= 0) return box;
    }
    return null;
  }
}
