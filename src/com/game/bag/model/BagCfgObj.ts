import type { ACCESSRESOURCE, GIFTBOXRESOURCE, ITEMRESOURCE, PANDORADROPRESOURCE } from 'ResourceSystem/csv';
import { filterRows, findRow } from 'ResourceSystem/data/rows';
import { Params } from 'app';
import { late } from 'com/f1/late';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { GameLog } from 'com/utils/GameLog';
import { single } from 'engine';

/** Items, and what boxes hold. */
export class BagCfgObj {
  static get ins() {
    return single(BagCfgObj);
  }

  get map() {
    return CfgManager.getConfigMap('ITEMRESOURCE');
  }

  getItemById(id: number): ITEMRESOURCE | undefined {
    const item = id ? this.map[id] : undefined;
    if (id && !item && Params.isDebugMode) GameLog.error(`道具ID缺失:${id}`);
    return item;
  }
  getItemNameById(id: number): string {
    return this.getItemById(id)?.chinaname ?? '';
  }
  getIconById(id: number): string {
    const item = this.getItemById(id);
    return item ? `art/res/zk_icon/${item.iconBag}.png` : '';
  }
  getItemIconById(id: number): string {
    return this.getIconById(id);
  }

  getItemCfgByIcon(icon: string): ITEMRESOURCE | undefined {
    return findRow(this.map, (item) => item.iconBag === icon);
  }
  getItemIdByType(type: string): number[] {
    return filterRows(this.map, (item) => item.type === type).map((item) => item.id);
  }
  getItemIdByOpenUi(screen: string): number[] {
    return filterRows(this.map, (item) => item.openUi === screen).map((item) => item.id);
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
  /** A way to get items. */
  getAccessById(id: number): ACCESSRESOURCE | undefined {
    return CfgManager.getConfigMap('ACCESSRESOURCE')[id];
  }

  /** The limits are for accounts with one player, and with several. */
  getLimit(limits: readonly string[]): number {
    const isAlone = (late.UserObj?.ins.getAllPlayerInfo().length ?? 0) <= 1;
    return Number.parseInt(limits[isAlone ? 0 : 1], 10) || 0;
  }
}
