import { UIManager } from 'com/f1/ui/UIManager';
import { BagModel } from 'com/game/bag/model/BagModel';
import { gameBus } from 'com/game/common/data/gameBus';
import { playLasting } from 'com/game/equip/equipLook';
import { RuneModel } from 'com/game/rune/model/RuneModel';
import { ResourceNames } from 'com/game/staticdata/ResourceNames';
import { TaskModel } from 'com/game/task/model/TaskModel';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { ZkUtil } from 'com/utils/ZkUtil';
import type { PlayerShowInfo } from 'com/zkProtocol/player';
import { ClassUtils } from 'engine';
import { EquipSpecialSlotView, type SlotContent, type SlotNews } from './EquipSpecialSlotView';

const runes = 30064;
const talents = 30077;
const otherHasNone = 1003504;
const quality = 5;

/** The rune box. An effect turns around it while it works by itself. */
export class EquipRuneView extends EquipSpecialSlotView {
  /** It has finished, and waits for the player. */
  declare isComp: boolean;

  protected override $initFields() {
    super.$initFields();
    this.isComp = false;
  }

  protected override get iconSize(): number {
    return 80;
  }
  protected override get functionIds(): readonly number[] {
    return [runes, talents];
  }
  protected override get news(): SlotNews[] {
    return [
      [RuneModel.ins, 'UP_RUNEBOXINFO'],
      [RuneModel.ins, 'UP_TALENTINFO'],
      [BagModel.ins.GetNormalBag(), 'BAG_UPDATE'],
      [gameBus, 'UP_FUNCTION_OPEN'],
      [TaskModel.ins, 'DoAddTask'],
    ];
  }

  override addLis() {
    super.addLis();
    if (this.isOther) return;
    RuneModel.ins.on('UP_AUTO_START', this, this.showWork);
    RuneModel.ins.on('UP_AUTO_COMPONENT', this, this.onFinish);
  }
  override removeList() {
    super.removeList();
    RuneModel.ins.off('UP_AUTO_START', this, this.showWork);
    RuneModel.ins.off('UP_AUTO_COMPONENT', this, this.onFinish);
  }

  override updateView() {
    super.updateView();
    if (UIOperUtil.checkOpen(runes)) this.stopWaiting();
  }
  /** These can only open the rune box; later they would just end the effect. */
  private stopWaiting() {
    gameBus.off('UP_FUNCTION_OPEN', this, this.refresh);
    TaskModel.ins.off('DoAddTask', this, this.refresh);
  }

  protected override updateRed() {
    this.reddot.visible = false;
    this.redPoint.visible = !this.isOther && RuneModel.ins.checkRuneAllRed();
  }
  protected override findOwn(): SlotContent | null {
    return UIOperUtil.checkOpen(runes) ? this.describe(RuneModel.ins.runeBoxInfo?.realmLevel) : null;
  }
  protected override findOther({ runeInfoVO }: PlayerShowInfo): SlotContent | null {
    return runeInfoVO && this.describe(runeInfoVO.realmLevel);
  }

  protected override openOwn() {
    if (!UIOperUtil.checkOpen(runes, true)) return;
    UIManager.ins.openModuleByName('sub.rune.RunePanel', '', this.isComp);
    RuneModel.ins.event('UP_AUTO_COMPONENT', false);
  }
  protected override openOther({ runeInfoVO }: PlayerShowInfo) {
    if (runeInfoVO) UIManager.ins.openModuleByName('sub.otherPlayerInfo.view.LookRunePanel', '', runeInfoVO);
    else ZkUtil.showMsg(ZkUtil.getMsgI18(otherHasNone));
  }

  private describe(realmLevel: number | undefined): SlotContent {
    return { icon: 'art/res/runeIcon/mainIcon.png', quality, levelText: this.levelText(realmLevel || 1) };
  }
  private showWork(isWorking: boolean) {
    playLasting(this.eff, isWorking ? ResourceNames.getEffectUrl('trusteeship') : null, 2, 0, 1.3);
  }
  private onFinish(isComp: boolean) {
    this.isComp = isComp;
    this.showWork(!isComp && RuneModel.ins.isAutoStartRune);
  }
}
ClassUtils.register('com.game.equip.view.EquipRuneView', EquipRuneView);
