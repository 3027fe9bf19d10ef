import type { MINEDATARESOURCE } from 'ResourceSystem/csv';
import { groupRows } from 'ResourceSystem/data/rows';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { single } from 'engine';

const values = {
  lootLimit: 102106,
  buys: 102108,
  prices: 102109,
  assistWait: 102111,
  checkWait: 102114,
  plunderWait: 102115,
  points: 102123,
};

/** The levels and kinds of mines, and the values of their rules. */
export class LodeCfgObj {
  static get ins() {
    return single(LodeCfgObj);
  }

  private kindsByLevel: Record<number, MINEDATARESOURCE[]> | undefined;

  private get kinds() {
    return CfgManager.getConfigMap('MINEDATARESOURCE');
  }

  getMineRefreshList() {
    return CfgManager.getConfigMap('MINEREFRESHRESOURCE');
  }
  getMineRefreshInfoByLodeId(lodeId: number): MINEDATARESOURCE | undefined {
    return this.kinds[lodeId];
  }
  getMineDataObj(): Record<number, MINEDATARESOURCE[]> {
    this.kindsByLevel ??= Object.fromEntries(groupRows(this.kinds, ({ level }) => level));
    return this.kindsByLevel;
  }

  /** So many loots turn the button red. */
  getNumLimit(): number {
    return ConfigValueHelper.getNumber(values.lootLimit);
  }
  getCanBuyNum(): number {
    return ConfigValueHelper.getNumber(values.buys);
  }
  /** The price of a loot after so many purchases; the last one stays. */
  getBuyExpCoinValueByCount(bought: number): number {
    const prices: number[] = ConfigValueHelper.getArray(values.prices);
    return prices[bought] || prices[prices.length - 1];
  }
  getAssistLodeCd(): number {
    return ConfigValueHelper.getNumber(values.assistWait);
  }
  getCheckLodeCd(): number {
    return ConfigValueHelper.getNumber(values.checkWait);
  }
  getLodePlunderCd(): number {
    return ConfigValueHelper.getNumber(values.plunderWait);
  }
  getLodePoints(): unknown {
    return ConfigValueHelper.getObj(values.points);
  }
}
