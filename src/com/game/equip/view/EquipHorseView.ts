/*
 * Shows the mount in its equipment slot while the player is riding, with icon and quality from the
 * table row for the mount's id and level. A change of the horse info is named as news to the
 * special slot view, and each update of the view also refreshes the lock.
 */
import { ChitaGuardLevelResourceCfgObj } from 'ResourceSystem/data/ChitaGuardLevelResourceCfgObj';
import { HorseControl } from 'com/game/horse/HorseControl';
import { HorseModel } from 'com/game/horse/HorseModel';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { ClassUtils } from 'engine';
import { RIDING } from './EquipSlotView';
import { EquipSpecialSlotView, type SlotContent, type SlotNews } from './EquipSpecialSlotView';

const ridesType = 1263;

/** The mount that the player rides. */
export class EquipHorseView extends EquipSpecialSlotView {
  protected override get redPaths(): readonly string[] {
    return [ReddotConst.HORSE_MAIN];
  }
  protected override get functionIds(): readonly number[] {
    return [RIDING];
  }
  protected override get news(): SlotNews[] {
    return [[HorseControl.ins, 'ON_HORSE_INFO_CHANGE']];
  }

  override updateView() {
    super.updateView();
    this.$updateLock();
  }

  protected override findOwn(): SlotContent | null {
    const { ins } = HorseModel;
    // Owning a mount is not enough: off its back the slot has no content.
    if (!ins.isOnHorse) return null;
    const id = ins.getHorseId();
    const row = ChitaGuardLevelResourceCfgObj.ins.getCfg(id, ins.getHorseLevel(id));
    // An id and level without a row count as no content too.
    return row ? { icon: `art/res/head/${row.headIcon}_2.png`, quality: row.quality } : null;
  }
  protected override openOwn() {
    UIOperUtil.openUIByType(ridesType);
  }
}
ClassUtils.register('com.game.equip.view.EquipHorseView', EquipHorseView);
