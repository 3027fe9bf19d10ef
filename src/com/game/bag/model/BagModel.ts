import { type Method, pending, single } from 'engine';
import { BagDataVO } from './BagDataVO';

/** Everything that the player owns, by container. */
export class BagModel {
  static get ins() {
    return single(BagModel);
  }

  private readonly containers = new Map<number, BagDataVO>();

  GetBagData(storageType: number): BagDataVO {
    let bag = this.containers.get(storageType);
    if (!bag) this.containers.set(storageType, (bag = new BagDataVO()));
    return bag;
  }
  GetNormalBag(): BagDataVO {
    return this.GetBagData(0);
  }

  /** Listens to the normal bag. */
  on(type: string, caller: unknown, listener: Method) {
    this.GetNormalBag().on(type, caller, listener);
  }
  off(type: string, caller: unknown, listener: Method) {
    this.GetNormalBag().off(type, caller, listener);
  }

  /** How many of an item the player has. */
  getItemNumByModelId(_id: number): number {
    return pending('BagModel.getItemNumByModelId') ?? 0;
  }
  /** Whether the player has that many; `isTip` shows him where to get more. */
  checkIsEnough(_id: number, _count = 1, _isTip = true): boolean {
    return pending('BagModel.checkIsEnough') ?? false;
  }
}
