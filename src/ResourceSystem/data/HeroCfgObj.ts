/*
 * Gives heroes and hero skins by id from two separate tables. The two kinds of id are not
 * interchangeable, as each method reads just its own table.
 */
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { single } from 'engine';

/** Heroes and their skins. */
export class HeroCfgObj {
  static get ins() {
    return single(HeroCfgObj);
  }

  get HeroResource() {
    return CfgManager.getConfigMap('HERORESOURCE');
  }
  get HeroSkinResource() {
    return CfgManager.getConfigMap('HEROSKINRESOURCE');
  }

  getCfgById(id: number) {
    return this.HeroResource[id];
  }
  getSkinCfgById(id: number) {
    return this.HeroSkinResource[id];
  }
}
