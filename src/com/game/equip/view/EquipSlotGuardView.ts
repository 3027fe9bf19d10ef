import { UIManager } from 'com/f1/ui/UIManager';
import { BagCfgObj } from 'com/game/bag/model/BagCfgObj';
import { GuardControl } from 'com/game/guard/control/GuardControl';
import { GuardCfgObj } from 'com/game/guard/model/GuardCfgObj';
import { GuardModel } from 'com/game/guard/model/GuardModel';
import { otherPlayerInfoModel } from 'com/game/otherPlayerInfo/model/otherPlayerInfoModel';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { ZkUtil } from 'com/utils/ZkUtil';
import type { Guard } from 'com/zkProtocol/item';
import type { PlayerShowInfo } from 'com/zkProtocol/player';
import { ClassUtils } from 'engine';
import type { EquipGuardStarContainer } from './EquipGuardStarContainer';
import { EquipSpecialSlotView, type SlotContent, type SlotNews } from './EquipSpecialSlotView';

const guards = 30032;
const hasNone = 1000723;
const starGap = -7;

/** The companion that fights first. */
export class EquipSlotGuardView extends EquipSpecialSlotView {
  /** The panel puts it here. */
  declare starCtn: EquipGuardStarContainer | null;

  protected override $initFields() {
    super.$initFields();
    this.starCtn = null;
  }

  protected override get redPaths(): readonly string[] {
    const { GUARD_ICON, Bone_Equip, DEZAR_REAL, GUARD_TALENT } = ReddotConst;
    return [GUARD_ICON, Bone_Equip, DEZAR_REAL, GUARD_TALENT];
  }
  protected override get functionIds(): readonly number[] {
    return [guards];
  }
  protected override get news(): SlotNews[] {
    return ['UPDATE_GUARDFIGHT', 'UPDATE_GUARD_STARUP', 'UPDATE_GUARD_STEPLV'].map((type) => [GuardModel.ins, type]);
  }

  protected override findOwn(): SlotContent | null {
    const guard = GuardModel.ins.getMainShowGuard();
    this.showStars(guard);
    return guard && UIOperUtil.checkOpen(guards) ? this.describe(guard) : null;
  }
  protected override findOther({ guardInfo, guardSecondInfo, guardThirdInfo }: PlayerShowInfo): SlotContent | null {
    const shown = [guardInfo, guardSecondInfo, guardThirdInfo].find((info) => info?.item);
    const guard = (shown?.item ?? null) as Guard | null;
    otherPlayerInfoModel.ins.OtherGuard = guard;
    this.showStars(guard);
    return guard && this.describe(guard);
  }

  protected override openOwn() {
    if (this.isAnnounced(guards)) return;
    if (UIOperUtil.checkOpen(guards)) GuardControl.ins.openGuardPanel();
    else this.tellClosed();
  }
  protected override openOther() {
    if (otherPlayerInfoModel.ins.OtherGuard) {
      UIManager.ins.openModuleByName('sub.otherPlayerInfo.view.LookGuardNewPanel');
    } else ZkUtil.showMsg(ZkUtil.getMsgI18(hasNone));
  }

  private describe({ itemModelId, level }: Guard): SlotContent {
    const quality = GuardCfgObj.ins.getGuardBaseObj(itemModelId)?.quality ?? 1;
    return { icon: BagCfgObj.ins.getIconById(itemModelId), quality, levelText: this.levelText(level) };
  }
  private showStars(guard: Guard | null) {
    if (!this.starCtn) return;
    const stars = guard?.star ?? 0;
    this.starCtn.visible = stars > 0;
    if (stars > 0) this.starCtn.update(stars, 1, starGap);
  }
}
ClassUtils.register('com.game.equip.view.EquipSlotGuardView', EquipSlotGuardView);
