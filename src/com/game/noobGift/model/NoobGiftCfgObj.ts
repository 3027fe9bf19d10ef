import type { NEWPLAYERGIFTRESOURCE } from 'ResourceSystem/csv';
import { rowsOf } from 'ResourceSystem/data/rows';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** The packs for new players, which sell in the order of their ids. */
export class NoobGiftCfgObj {
  static get ins() {
    return single(NoobGiftCfgObj);
  }

  readonly noobGiftMap = CfgManager.getConfigMap('NEWPLAYERGIFTRESOURCE');
  readonly noobGiftLs = rowsOf(this.noobGiftMap);

  getGiftById(id: number): NEWPLAYERGIFTRESOURCE | undefined {
    return this.noobGiftMap[id];
  }
  /** The product of pack 1. */
  getFirstId(): number {
    return this.getGiftById(1)?.rechargeId ?? 0;
  }
}
