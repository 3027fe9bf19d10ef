/*
 * Feeds both weapon messages into the model's updateWeapons. An update of the activation type goes
 * on to the control, which celebrates the new weapons.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type { SM_HiddenWeaponInfo, SM_HiddenWeaponUpdate } from 'com/zkProtocol/hiddenweapons';
import { HiddenWeaponControl } from './control/HiddenWeaponControl';
import { HiddenWeaponModel } from './model/HiddenWeaponModel';

const ACTIVATION = 0;

export class SM_HiddenWeaponInfoHandler extends BaseHandler<SM_HiddenWeaponInfo> {
  override action() {
    HiddenWeaponModel.ins.updateWeapons(this.message.hiddenWeaponVos, this.message.attributeContainerVO);
  }
}

export class SM_HiddenWeaponUpdateHandler extends BaseHandler<SM_HiddenWeaponUpdate> {
  override action() {
    // hiddenWeaponVo holds a list, in spite of its singular name.
    const { type, hiddenWeaponVo: weapons, attributeContainerVO } = this.message;
    HiddenWeaponModel.ins.updateWeapons(weapons, attributeContainerVO);
    // Comes after the model's update, so that the weapons already count as active when the panel
    // opens.
    if (type === ACTIVATION) HiddenWeaponControl.ins.onActivated(weapons.map(({ id }) => id));
  }
}
