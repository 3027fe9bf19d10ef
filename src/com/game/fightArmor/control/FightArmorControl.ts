import { UIManager } from 'com/f1/ui/UIManager';
import type { BaseItemData } from 'com/game/bag/model/BaseItemData';
import { FightArmorProtocol } from 'com/game/fightArmor/protocol/FightArmorProtocol';
import { single } from 'engine';

export class FightArmorControl {
  static get ins() {
    return single(FightArmorControl);
  }

  /** The player has seen the armour's introduction. */
  firstOpen = false;
  private readonly protocol = new FightArmorProtocol();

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
