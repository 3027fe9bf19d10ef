import { ItemTipsControl } from 'com/game/bag/control/ItemTipsControl';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { type Method, single } from 'engine';
import { BagCfgObj } from './BagCfgObj';
import { BagDataVO } from './BagDataVO';

/** The server's numbers of the containers. */
const storage = { normal: 0, soulSpirits: 2, talentMarks: 3, soulCores: 4, fightArmor: 5 };
/** Kinds that wait to be opened. */
const giftBoxes = ['PANDORA', 'WISHFULBOX'];
const tooFew = 1000066;

/** Everything that the player owns, by container. */
export class BagModel {
  static get ins() {
    return single(BagModel);
  }

  private readonly containers = new Map<number, BagDataVO>();
  /** Models gained since the player last looked. */
  private readonly newMarks = new Set<number>();

  constructor() {
    this.GetNormalBag().on('ITEM_ADD', this, this.markNew);
  }

  GetBagData(storageType: number): BagDataVO {
    let bag = this.containers.get(storageType);
    if (!bag) this.containers.set(storageType, (bag = new BagDataVO()));
    return bag;
  }
  GetNormalBag(): BagDataVO {
    return this.GetBagData(storage.normal);
  }
  GetSoulSpiritBag(): BagDataVO {
    return this.GetBagData(storage.soulSpirits);
  }
  GetTalentMarkBag(): BagDataVO {
    return this.GetBagData(storage.talentMarks);
  }
  GetHunHeBag(): BagDataVO {
    return this.GetBagData(storage.soulCores);
  }
  GetFightArmorBag(): BagDataVO {
    return this.GetBagData(storage.fightArmor);
  }

  /** Listens to the normal bag. */
  on(type: string, caller: unknown, listener: Method) {
    this.GetNormalBag().on(type, caller, listener);
  }
  off(type: string, caller: unknown, listener: Method) {
    this.GetNormalBag().off(type, caller, listener);
  }

  /** How many of an item the player has. */
  getItemNumByModelId(id: number): number {
    return this.GetNormalBag().GetItemNumById(id);
  }
  /** Whether the player has that many; `isTip` shows him where to get more. */
  checkIsEnough(id: number, count = 1, isTip = true): boolean {
    const isEnough = this.GetNormalBag().IsEnough(id, count);
    if (!isEnough && isTip) {
      ItemTipsControl.ins.openItemTips(id, true);
      NoticeControl.ins.noticeConfig(tooFew, [BagCfgObj.ins.getItemNameById(id)]);
    }
    return isEnough;
  }

  NeedShowNew(id: number): boolean {
    return this.newMarks.has(id);
  }
  ClearNewMarks() {
    this.newMarks.clear();
  }

  private markNew(id: number) {
    const kind = BagCfgObj.ins.getItemById(id)?.type ?? '';
    if (giftBoxes.includes(kind)) ReddotControl.ins.SetValue(ReddotConst.BAG, 1);
    this.newMarks.add(id);
  }
}
