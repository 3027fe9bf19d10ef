import { Params } from 'app';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { GameLog } from 'com/utils/GameLog';
import { single } from 'engine';
import type { GIFTBOXRESOURCE, ITEMRESOURCE, PANDORADROPRESOURCE } from 'ResourceSystem/csv';

export class BagCfgObj {
  static get ins() {
    return single(BagCfgObj);
  }

  getItemById(id: number): ITEMRESOURCE | undefined {
    const item = id ? CfgManager.getConfigMap('ITEMRESOURCE')[id] : undefined;
    if (id && !item && Params.isDebugMode) GameLog.error(`道具ID缺失:${id}`);
    return item;
  }

  /** What a "WISHFULBOX" item holds. */
  getGiftBoxById(id: number): GIFTBOXRESOURCE | undefined {
    const box = CfgManager.getConfigMap('GIFTBOXRESOURCE')[id];
    if (!box) console.warn(`GIFTBOXRESOURCE CANNOT FIND ID =${id}`);
    return box;
  }
  /** What a "PANDORA" item may hold. */
  getPandoraDropById(id: number): PANDORADROPRESOURCE | undefined {
    const drop = CfgManager.getConfigMap('PANDORADROPRESOURCE')[id];
    if (!drop) console.warn(`PandoraDropResource CANNOT FIND ID =${id}`);
    return drop;
  }
}
