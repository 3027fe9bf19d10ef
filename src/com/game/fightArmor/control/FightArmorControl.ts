import { UIManager } from 'com/f1/ui/UIManager';
import type { BaseItemData } from 'com/game/bag/model/BaseItemData';
import { FightArmorProtocol } from 'com/game/fightArmor/protocol/FightArmorProtocol';
import { UserObj } from 'com/game/model/UserObj';
import { LocalStorage, single } from 'engine';

export class FightArmorControl {
  static get ins() {
    return single(FightArmorControl);
  }

  private readonly protocol = new FightArmorProtocol();

  /** The player has seen the armour's introduction; this device remembers it. */
  get firstOpen(): boolean {
    return LocalStorage.getItemBoolean(introductionKey());
  }
  set firstOpen(isSeen: boolean) {
    LocalStorage.setItemBoolean(introductionKey(), isSeen);
  }

  GetProtocol(): FightArmorProtocol {
    return this.protocol;
  }
  OpenMainPanel() {
    UIManager.ins.openModuleByName('sub.fightArmor.FightArmorMainPanel');
  }
  /** A piece in the bag can be worn from its tips. */
  OpenTip(item: BaseItemData, extra?: unknown) {
    const mode = item.onlyId ? 2 : 3;
    UIManager.ins.openModuleByName('sub.fightArmor.FightArmorTips', '', [item, mode, extra]);
  }
}

function introductionKey(): string {
  return `${UserObj.ins.playerInfo.personId}FIGHT_ARMOR`;
}
