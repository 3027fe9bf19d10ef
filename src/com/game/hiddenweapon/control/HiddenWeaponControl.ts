/*
 * Opens the hidden weapon screens, celebrates activations and requests the blueprint gift.
 * Activated ids come in through onActivated, wait in the model's newWeaponIdArr and are taken out
 * by showActiveSucPanel, at once or when another screen calls it.
 */
import { UIManager } from 'com/f1/ui/UIManager';
import { BagModel } from 'com/game/bag/model/BagModel';
import { HiddenWeaponModel } from 'com/game/hiddenweapon/model/HiddenWeaponModel';
import { HiddenWeaponProtocal } from 'com/game/hiddenweapon/protocal/HiddenWeaponProtocal';
import { PushGiftControl } from 'com/game/pushGift/control/PushGiftControl';
import { PushGiftModel } from 'com/game/pushGift/model/PushGiftModel';
import { single } from 'engine';

const BLUEPRINT = 45;

export class HiddenWeaponControl {
  static get ins() {
    return single(HiddenWeaponControl);
  }

  get protocol(): HiddenWeaponProtocal {
    return HiddenWeaponProtocal.ins;
  }

  openHiddenWeaponPanel(tab = 0) {
    UIManager.ins.openModuleByName('sub.hiddenweapon.HiddenWeaponPanel', '', [tab]);
  }
  /** Without a list it celebrates the weapons that were activated last, once. */
  showActiveSucPanel(weaponIds: readonly number[] | null = null) {
    // splice(0) returns the waiting ids and empties the model's array in one step, so a second
    // call without a list opens nothing. A list that is passed in leaves the waiting ids alone.
    const ids = weaponIds ?? HiddenWeaponModel.ins.newWeaponIdArr.splice(0);
    if (ids.length > 0) UIManager.ins.openModuleByName('sub.hiddenweapon.view.HiddenweaponActiveSucPanel', '', ids);
  }
  /** At once only over the detail screen; other screens choose their moment. */
  onActivated(weaponIds: number[]) {
    // Replaces ids that still wait. It has to come before the call below, which reads them from
    // the model.
    HiddenWeaponModel.ins.newWeaponIdArr = weaponIds;
    if (UIManager.ins.getModuleIsOpen('sub.hiddenweapon.view.HiddenweaponDetailPanel')) this.showActiveSucPanel();
  }
  checkPushGift() {
    // The gift is requested only when the bag holds no blueprint at all.
    if (BagModel.ins.getItemNumByModelId(BLUEPRINT) > 0) return;
    PushGiftControl.ins.reqAddGift(null, PushGiftModel.ID_HIDDEN_WEAPON_DRAWING);
  }
}
