/*
 * Fills the wing slot, for the player himself or for another one whose data is on view. Both ways
 * end in describe, which turns job, wing level and worn wing id into an icon, a quality and a
 * level text, or into null, which leaves the slot's name standing. A tap opens the matching wing
 * panel from level 0 on; below that a message appears instead.
 */
import { gameBus } from 'com/game/common/data/gameBus';
import { UserObj } from 'com/game/model/UserObj';
import { otherPlayerInfoControl } from 'com/game/otherPlayerInfo/control/otherPlayerInfoControl';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { WingRefineControl } from 'com/game/wingRefine/control/WingRefineControl';
import { WingRefineCfgObj } from 'com/game/wingRefine/model/WingRefineCfgObj';
import { WingUpCfgObj } from 'com/game/wingRefine/model/WingUpCfgObj';
import { Lan } from 'com/lan/Lan';
import { ZkUtil } from 'com/utils/ZkUtil';
import type { PlayerShowInfo } from 'com/zkProtocol/player';
import { ClassUtils } from 'engine';
import { EquipSpecialSlotView, type SlotContent, type SlotNews } from './EquipSpecialSlotView';

const wings = 30027;
const stageAndLevel = 644200023;
const hasNone = 1000014;
const otherHasNone = [13406000134, 13406000135];
const tapAreas = { own: '-16,-20,80,80', other: '-42,-20,132,80' };

export class EquipSlotWingView extends EquipSpecialSlotView {
  protected override get iconSize(): number {
    return 58;
  }
  protected override get redPaths(): readonly string[] {
    return [ReddotConst.Wing_Refine];
  }
  protected override get functionIds(): readonly number[] {
    return [wings];
  }
  protected override get news(): SlotNews[] {
    return [
      [gameBus, 'UP_FUNCTION_OPEN'],
      [UserObj.ins.playerInfo, 'UpdateWingRefineLevel'],
    ];
  }

  /**
   * Each update picks the tap area again, so it follows isOther. For another player it reaches 26
   * further on both sides: 132 wide from -42 instead of 80 from -16.
   */
  override updateView() {
    this.lockImg.hitArea = this.isOther ? tapAreas.other : tapAreas.own;
    super.updateView();
  }

  protected override findOwn(): SlotContent | null {
    const { playerInfo } = UserObj.ins;
    return describe(playerInfo.job, playerInfo.GetWingRefineLevel(), playerInfo.wingVo?.useWingId ?? 0);
  }
  /**
   * A player without wingAlterVO gets level -1, so describe gives null, just as for a level below
   * 0.
   */
  protected override findOther({ job, wingAlterVO }: PlayerShowInfo): SlotContent | null {
    return describe(job, wingAlterVO?.level ?? -1, wingAlterVO?.useWingId ?? 0);
  }

  protected override openOwn() {
    // isAnnounced has already told the player what opens the function, so a second message must
    // not follow.
    if (this.isAnnounced(wings)) return;
    if (UserObj.ins.playerInfo.GetWingRefineLevel() >= 0) WingRefineControl.ins.OpenWingRefinePanel();
    else ZkUtil.showMsgI18(hasNone);
  }
  protected override openOther({ wingAlterVO }: PlayerShowInfo) {
    if (wingAlterVO && wingAlterVO.level >= 0) otherPlayerInfoControl.ins.OpenOtherPlayerWingPrePanel();
    else ZkUtil.showMsg(otherHasNone.map((id) => Lan.getLan(id)).join(''));
  }
}
ClassUtils.register('com.game.equip.view.EquipSlotWingView', EquipSlotWingView);

/** Level -1 is no wing. */
function describe(job: number, level: number, wingId: number): SlotContent | null {
  const row = level >= 0 ? WingRefineCfgObj.ins.GetItemByKey(job, level)?.baseCfg : undefined;
  // The look depends on the worn wing and the stage of the row. The level within the stage only
  // enters the text.
  const look = row && WingUpCfgObj.ins.GetWingUpResByWingIdAndStage(wingId, row.stage);
  if (!look) return null;
  const levelText = Lan.getLan(stageAndLevel, [row.stage, row.clientLevel]);
  return { icon: `art/res/equip/wing/${look.icon}.png`, quality: look.quality, levelText };
}
