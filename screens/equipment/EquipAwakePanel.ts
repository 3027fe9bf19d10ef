/*
 * Shows the awakening of one worn slot, with a button that unlocks or raises it and another that
 * leads to enhancing. The picker owns the choice: opening it, tapping a piece and a change of a
 * piece all end in its `change` event, on which `update` redraws from the model. Taps only send
 * requests, so a new level shows up with a later change. `onOpen` and `onClose` must stay paired,
 * as the picker listens to `EquipControl` in between.
 */
import type { GameButton } from 'com/common/component/GameButton';
import { BaseBox } from 'com/f1/ui/BaseBox';
import { EquipControl } from 'com/game/equip/control/EquipControl';
import type { EquipmentObj } from 'com/game/equip/model/EquipmentObj';
import { EquipModel } from 'com/game/equip/model/EquipModel';
import { SoulLoopAwakenLevelResourceCfgObj } from 'ResourceSystem/data/SoulLoopAwakenLevelResourceCfgObj';
import type { Image, Label, ViewDescription } from 'engine';
import { button, frame, text, well } from '../kit/parts';
import { gainsOf, levelStep, type Raise, type RaiseRow, raiseRow } from './RaiseRow';
import { type SlotPicker, slotPicker } from './SlotPicker';

const red = { width: 28, height: 29, skin: 'skins/skins_red.png' };

/** Unlocks the awakening of slots, and raises it. */
export class EquipAwakePanel extends BaseBox {
  static override uiView: ViewDescription = {
    type: 'BaseBox',
    props: { width: 576, height: 1024 },
    child: [
      frame('CommonWindow10'),
      well({ x: 43, y: 204, width: 490, height: 176 }),
      slotPicker({ var: 'picker', x: 52, y: 216 }),
      text({ var: 'nameLabel', x: 43, y: 398, width: 490, fontSize: 26, align: 'center', color: '#b4632a' }),
      raiseRow({ var: 'awakeRow', x: 43, y: 440 }),
      text({ var: 'hintLabel', x: 43, y: 608, width: 490, align: 'center', text: '先解锁更多其他部位' }),
      {
        ...button({ var: 'enhanceButton', x: 194, y: 680, sizeType: 'size_12', color: 'c_style1', label: '强化装备' }),
        child: [{ type: 'Image', props: { var: 'enhanceRed', x: 166, y: -8, ...red } }],
      },
    ],
  };

  /**
   * `declare` states the type without creating a field. A real field could be reset after the base
   * constructor and lose what the layout put there.
   */
  declare picker: SlotPicker;
  declare nameLabel: Label;
  declare awakeRow: RaiseRow;
  declare hintLabel: Label;
  declare enhanceButton: GameButton;
  declare enhanceRed: Image;

  protected override initFields() {
    super.initFields();
    this.title = '装备觉醒';
    // Above the tips that lead here.
    this.layerKind = 710;
  }

  override onFirstLoad() {
    // Must be in place before `picker.open`, which raises `change` at once and so causes the first
    // drawing.
    this.picker.on('change', this, this.update);
    this.awakeRow.raiseButton.on('click', this, this.raise);
    // The slot is read at the tap, so the button follows the picker's current choice.
    this.enhanceButton.on('click', this, () => EquipControl.ins.openEquipEnhancePanel(this.picker.slot));
  }
  override onOpen() {
    this.picker.open(this.openParam);
  }
  override onClose() {
    // Without this the picker would go on redrawing a closed panel at each change of equipment.
    this.picker.close();
  }

  /**
   * Looked up afresh on each access, so it fits the slot chosen at that moment.
   */
  private get worn(): EquipmentObj | null {
    return EquipModel.ins.getEquipmentObj(this.picker.slot);
  }
  private raise() {
    const { _protocol } = EquipControl.ins;
    // One button serves both requests. The row is hidden while the slot has no piece, so a tap on
    // it concerns a worn one.
    if (this.worn?.isUnlockAwake) _protocol.cmEquipAwake(this.picker.slot);
    else _protocol.cmEquipAwakeUnlock(this.picker.slot);
  }

  private update() {
    const { worn } = this;
    this.awakeRow.visible = worn !== null;
    if (!worn) return;
    this.nameLabel.text = worn.getName();
    this.awakeRow.show(describe(worn));
    // Depends on the slot, so it is judged again whenever another piece is chosen.
    this.hintLabel.visible = !EquipModel.ins.checkSatisfyUnlockNum(worn.equipType);
    this.enhanceRed.visible = worn.isCanEnhance || worn.isCanAddExtraLevel;
  }
}

/**
 * A missing row for the next level means that the highest is reached: level 2 then reads "+2"
 * instead of "+2 → +3". `costs` has to be an array, because the row reads its length.
 */
function describe({ equipType, awakeLevel, awakeCostArr, isCanAwake, isUnlockAwake }: EquipmentObj): Raise {
  const next = SoulLoopAwakenLevelResourceCfgObj.ins.getCfg(equipType, awakeLevel + 1);
  return {
    title: '觉醒',
    step: levelStep(awakeLevel, !next),
    gains: gainsOf(next),
    costs: awakeCostArr ?? [],
    canRaise: isCanAwake,
    buttonLabel: isUnlockAwake ? '觉醒' : '解锁',
  };
}
