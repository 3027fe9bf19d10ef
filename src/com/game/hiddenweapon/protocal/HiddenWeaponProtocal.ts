/*
 * Sends operations on hidden weapons through one request, which carries the kind of operation and
 * the weapon's id.
 */
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { CM_HiddenWeaponOperate } from 'com/zkProtocol/hiddenweapons';
import { single } from 'engine';

export class HiddenWeaponProtocal extends BaseProtocol {
  static get ins() {
    return single(HiddenWeaponProtocal);
  }

  cmHiddenWeaponOperate(type: number, weaponId: number) {
    this.request(CM_HiddenWeaponOperate, { type, weaponId });
  }
}
