import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { EventDispatcher, single } from 'engine';

/** From this kind of core on, stars are of the second set. */
const firstHighType = 7;
const starsOfFirstSet = 3;

export class DezarRealModel extends EventDispatcher {
  static get ins() {
    return single(DezarRealModel);
  }

  /** The picture of a core's stars; "" for one without. */
  static getHunHeStarIcon(coreId: number): string {
    const core = CfgManager.getConfigMap('HUNHERESOURCE')[coreId];
    if (!core?.starNum) return '';
    const picture = core.type >= firstHighType ? core.starNum + starsOfFirstSet : core.starNum;
    return `skins/icon_hhstar_${picture}.png`;
  }
}
