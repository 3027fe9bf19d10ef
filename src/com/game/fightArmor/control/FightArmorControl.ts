import { UIManager } from 'com/f1/ui/UIManager';
import { single } from 'engine';

export class FightArmorControl {
  static get ins() {
    return single(FightArmorControl);
  }

  /** The player has seen the armour's introduction. */
  firstOpen = false;
  OpenMainPanel() {
    UIManager.ins.openModuleByName('sub.fightArmor.FightArmorMainPanel');
  }
}
