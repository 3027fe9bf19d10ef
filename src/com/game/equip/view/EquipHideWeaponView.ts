/*
 * Fills the equipment slot of the hidden weapons with one fixed item, provided the function is
 * open, and opens their UI by type. It names a red dot and a function to the special slot view,
 * but no events.
 */
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { ClassUtils } from 'engine';
import { EquipSpecialSlotView, type SlotContent, type SlotNews } from './EquipSpecialSlotView';

const hiddenWeapons = { functionId: 31289, type: 1289, item: 30001 };

export class EquipHideWeaponView extends EquipSpecialSlotView {
  protected override get redPaths(): readonly string[] {
    return [ReddotConst.HIDEWEAPON_MAIN];
  }
  protected override get functionIds(): readonly number[] {
    return [hiddenWeapons.functionId];
  }
  protected override get news(): SlotNews[] {
    return [];
  }

  /**
   * Null while the function is closed, otherwise the same item whatever the player has.
   */
  protected override findOwn(): SlotContent | null {
    return UIOperUtil.checkOpen(hiddenWeapons.functionId) ? this.describeItem(hiddenWeapons.item) : null;
  }
  protected override openOwn() {
    UIOperUtil.openUIByType(hiddenWeapons.type);
  }
}
ClassUtils.register('com.game.equip.view.EquipHideWeaponView', EquipHideWeaponView);
