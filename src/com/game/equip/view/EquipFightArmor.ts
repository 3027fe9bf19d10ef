/*
 * Fills the equipment slot of the battle armour by answering the questions of the special slot
 * view: which red dot and function belong to it, what it shows, and what a click opens. The
 * player's own armour depends on whether the function is open, another player's on the flag in
 * that player's info. Both show the same fixed item.
 */
import { FightArmorControl } from 'com/game/fightArmor/control/FightArmorControl';
import { FightArmorConst } from 'com/game/fightArmor/FightArmorConst';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { ZkUtil } from 'com/utils/ZkUtil';
import type { PlayerShowInfo } from 'com/zkProtocol/player';
import { ClassUtils } from 'engine';
import { EquipSpecialSlotView, type SlotContent, type SlotNews } from './EquipSpecialSlotView';

/**
 * The functionId answers whether the function is open; the type is what the UI is opened by.
 */
const armour = { functionId: 31307, type: 1307 };
const otherHasNone = 2005820;

/** The battle armour. */
export class EquipFightArmor extends EquipSpecialSlotView {
  protected override get redPaths(): readonly string[] {
    return [ReddotConst.FIGHT_ARMOR];
  }
  protected override get functionIds(): readonly number[] {
    return [armour.functionId];
  }
  protected override get news(): SlotNews[] {
    return [];
  }

  protected override findOwn(): SlotContent | null {
    return UIOperUtil.checkOpen(armour.functionId) ? this.describeItem(FightArmorConst.SHOW_ITEM) : null;
  }
  protected override findOther({ fightArmorOpen }: PlayerShowInfo): SlotContent | null {
    return fightArmorOpen ? this.describeItem(FightArmorConst.SHOW_ITEM) : null;
  }

  protected override openOwn() {
    UIOperUtil.openUIByType(armour.type);
  }
  protected override openOther({ fightArmorOpen, playerId, serverId }: PlayerShowInfo) {
    // The panel is not opened here: this only sends the request for the other player's armour.
    if (fightArmorOpen) FightArmorControl.ins.GetProtocol().reqOtherFightArmorInfo(playerId, serverId);
    else ZkUtil.showMsgI18(otherHasNone);
  }
}
ClassUtils.register('com.game.equip.view.EquipFightArmor', EquipFightArmor);
