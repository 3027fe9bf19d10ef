import type { FORESTBOSSRESOURCE } from 'ResourceSystem/csv/adventure';
import { pending, single } from 'engine';

export class ForestBossCfgObj {
  static get ins() {
    return single(ForestBossCfgObj);
  }
  getForestBossMapById(_roomId: number): FORESTBOSSRESOURCE | null {
    return pending('ForestBossCfgObj.getForestBossMapById') ?? null;
  }
}
