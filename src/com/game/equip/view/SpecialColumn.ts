import { gameBus } from 'com/game/common/data/gameBus';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { RuneModel } from 'com/game/rune/model/RuneModel';
import type { EquipMainPanelUI } from 'com/ui/equip/EquipMainPanelUI';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { type Event, type Node, Point, stage, timer } from 'engine';
import type { EquipSlotView } from './EquipSlotView';

/** Rides and hidden weapons: with the first of them there is something to unfold. */
const unfolding = [31263, 31289];
const folded = { x: 460, width: 100 };
const unfolded = { x: 365, width: 200 };
const foldsAfter = 10_000;
/** The tap that unfolds the column does not fold it again. */
const tapTime = 200;

/** The slots of other features at the right edge. Half of them show only while the column is unfolded. */
export class SpecialColumn {
  isExtend = false;
  private lastClickTimeMS = 0;
  private readonly home: Point;

  constructor(
    private readonly view: EquipMainPanelUI,
    private readonly slots: readonly EquipSlotView[],
  ) {
    this.home = new Point(folded.x, view.extendContainer.y);
  }

  open() {
    const { btnExtend, extentReddot } = this.view;
    btnExtend.on('click', this, this.onClickExtend);
    stage.on('click', this, this.onClickStage);
    // The main screen stores the news before.
    RuneModel.ins.on('UP_AUTO_COMPONENT', this, this.updateRuneTip);
    gameBus.on('UP_FUNCTION_OPEN', this, this.updateButton);
    extentReddot.Bind([ReddotConst.EQUIP_EXTEND]);
    this.updateButton();
    this.extend(false);
  }
  close() {
    const { btnExtend, extentReddot } = this.view;
    btnExtend.off('click', this, this.onClickExtend);
    stage.off('click', this, this.onClickStage);
    RuneModel.ins.off('UP_AUTO_COMPONENT', this, this.updateRuneTip);
    gameBus.off('UP_FUNCTION_OPEN', this, this.updateButton);
    extentReddot.UnBind();
    this.extend(false);
  }

  extend(isExtend: boolean) {
    this.isExtend = isExtend;
    this.updateExtend();
  }
  /** Unfolded, the column lies above everything else on the main screen, with all parts of its slots. */
  updateExtend() {
    const { isExtend, view, slots } = this;
    const { extendPanel, extendScale, extendBg, horse, hideWeapon, fightArmor, wait3 } = view;
    timer.clear(this, this.extend);
    extendPanel.width = isExtend ? unfolded.width : folded.width;
    extendScale.scaleX = isExtend ? -1 : 1;
    for (const slot of [horse, hideWeapon, fightArmor, wait3]) slot.setVisible(isExtend);
    extendBg.visible = isExtend;
    extendBg.skin = isExtend ? 'res/unpack/equip_extend_bg.png' : '';
    this.placeColumn();
    for (const slot of slots) {
      if (!isExtend && slot.visible) slot.registerBinder();
      else slot.removeBinder();
    }
    this.updateRuneTip();
  }
  private placeColumn() {
    const { equip, extendContainer } = this.view;
    const mainBottom = MainTopControl.ins.mainTopBox?.mainBottom;
    if (this.isExtend && mainBottom) {
      const { x, y } = mainBottom.toLocal(equip.toGlobal(new Point(unfolded.x, this.home.y)));
      mainBottom.addChild(extendContainer).pos(x, y);
    } else equip.addChild(extendContainer).pos(this.home.x, this.home.y);
  }

  private onClickExtend() {
    this.lastClickTimeMS = timer.currTimer;
    this.extend(!this.isExtend);
    if (this.isExtend) timer.once(foldsAfter, this, this.extend, [false]);
  }
  private onClickStage({ target }: Event) {
    const isButton = this.view.btnExtend.contains(target as Node);
    if (!isButton && this.isExtend && timer.currTimer - this.lastClickTimeMS > tapTime) this.extend(false);
  }

  private updateButton() {
    this.view.btnExtend.visible = unfolding.some((functionId) => UIOperUtil.checkOpen(functionId));
  }
  /** The bubble of the rune box stands beside its slot. */
  private updateRuneTip() {
    const { isExtend, view } = this;
    const isDone = RuneModel.ins.isShowAutoCompleteTips;
    view.runeComBg.visible = isExtend && isDone;
    const frame = MainTopControl.ins.mainTopBox;
    if (frame) frame.runeComBg.visible = frame.runeComTxt.visible = !isExtend && isDone;
  }
}
