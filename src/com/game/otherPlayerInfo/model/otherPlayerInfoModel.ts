import type { EquipmentObj } from 'com/game/equip/model/EquipmentObj';
import type { Guard } from 'com/zkProtocol/item';
import type { PlayerShowInfo } from 'com/zkProtocol/player';
import { EventDispatcher, pending, single } from 'engine';

/** What the server tells about other players. */
export class otherPlayerInfoModel extends EventDispatcher {
  static get ins() {
    return single(otherPlayerInfoModel);
  }

  /** The account belongs to the maker's staff. */
  isInner = false;
  /** The player whose details are shown. */
  PlayerInfo: PlayerShowInfo | null = null;
  /** His guard, as the equipment shows it. */
  OtherGuard: Guard | null = null;

  getEquipmentObj(_slot: number): EquipmentObj | null {
    return pending('otherPlayerInfoModel.getEquipmentObj') ?? null;
  }
  getEquipAwakeLevel(_slot: number): number {
    return pending('otherPlayerInfoModel.getEquipAwakeLevel') ?? 0;
  }
  getSoulLoopLv(_slot: number): number {
    return pending('otherPlayerInfoModel.getSoulLoopLv') ?? 0;
  }
}
