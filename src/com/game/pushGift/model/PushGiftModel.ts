import type { DirectBuyVO } from 'com/zkProtocol/directbuy';
import { pending, single } from 'engine';

/** Offers that the game makes at the right moment. */
export class PushGiftModel {
  static get ins() {
    return single(PushGiftModel);
  }

  // What an offer answers to.
  static readonly LEVEL_GIFTPACK = 1;
  static readonly HORSE_PACK = 4;
  static readonly IRONMAN_UPGRADE = 9;
  static readonly EQUIP_BUILDING = 10;

  /** The offer of a time in which boxes give double. */
  static readonly ID_DOUBLE_OPEN_BOX = 36;
  static readonly ID_HIDDEN_WEAPON_DRAWING = 37;

  /** What is on offer now. */
  getGiftArr(): DirectBuyVO[] {
    return pending('PushGiftModel.getGiftArr') ?? [];
  }
}
