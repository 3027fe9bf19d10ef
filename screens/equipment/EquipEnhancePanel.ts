/*
 * Shows the enhancing and the extra power of one worn slot, and two buttons that raise all pieces
 * at once. The picker decides on the slot and raises `change` when it is opened, tapped or told of
 * a changed piece; `update` then fills both rows from the model. The buttons hand the work to
 * `EquipControl`, and the panel itself alters no level. The picker follows the pieces only between
 * `onOpen` and `onClose`.
 */
import type { GameButton } from 'com/common/component/GameButton';
import { BaseBox } from 'com/f1/ui/BaseBox';
import { EquipControl } from 'com/game/equip/control/EquipControl';
import { EquipmentEnhanceResourceCfgObj } from 'com/game/equip/model/EquipmentEnhanceResourceCfgObj';
import type { EquipmentObj } from 'com/game/equip/model/EquipmentObj';
import { EquipModel } from 'com/game/equip/model/EquipModel';
import type { ViewDescription } from 'engine';
import { button, frame, well } from '../kit/parts';
import { gainsOf, levelStep, type RaiseRow, raiseRow } from './RaiseRow';
import { type SlotPicker, slotPicker } from './SlotPicker';

/** Raises the slots of the worn pieces, one by one or all at once. */
export class EquipEnhancePanel extends BaseBox {
  /**
   * `displayType` makes the cells show the enhancing instead of the picker's default. The rows are
   * 152 high, so the first ends at 392 + 152 = 544, which leaves 12 before the second at 556.
   */
  static override uiView: ViewDescription = {
    type: 'BaseBox',
    props: { width: 576, height: 1024 },
    child: [
      frame('CommonWindow10'),
      well({ x: 43, y: 204, width: 490, height: 176 }),
      slotPicker({ var: 'picker', x: 52, y: 216, displayType: 'enhance' }),
      raiseRow({ var: 'enhanceRow', x: 43, y: 392 }),
      raiseRow({ var: 'extraRow', x: 43, y: 556 }),
      button({ var: 'enhanceAllButton', x: 82, y: 728, sizeType: 'size_12', label: '一键强化' }),
      button({ var: 'extraAllButton', x: 306, y: 728, sizeType: 'size_12', color: 'c_style1', label: '一键附加' }),
    ],
  };

  declare picker: SlotPicker;
  declare enhanceRow: RaiseRow;
  declare extraRow: RaiseRow;
  declare enhanceAllButton: GameButton;
  declare extraAllButton: GameButton;

  protected override initFields() {
    super.initFields();
    this.title = '强化装备';
    // Above the 710 of the awakening panel, from which this one can be opened.
    this.layerKind = 720;
  }

  override onFirstLoad() {
    const { ins } = EquipControl;
    // Set before `picker.open` raises its first `change`, which would otherwise go unheard and
    // leave the rows unfilled.
    this.picker.on('change', this, this.update);
    // An arrow function, so that the slot is read at each tap and not once at loading.
    this.enhanceRow.raiseButton.on('click', this, () => ins.enhance(this.picker.slot));
    this.extraRow.raiseButton.on('click', this, () => ins.extraAddLevel(this.picker.slot));
    // Passing `ins` as the caller keeps `this` right inside its methods. They need no slot, hence
    // no arrow function.
    this.enhanceAllButton.on('click', ins, ins.oneKeyEnhance);
    this.extraAllButton.on('click', ins, ins.oneKeyExtraAddLevel);
  }
  override onOpen() {
    this.picker.open(this.openParam);
  }
  override onClose() {
    this.picker.close();
  }

  private update() {
    const worn = EquipModel.ins.getEquipmentObj(this.picker.slot);
    // Both rows depend on the same piece and vanish together when the slot is empty.
    this.enhanceRow.visible = this.extraRow.visible = worn !== null;
    if (worn) this.showLevels(worn);
  }
  /**
   * Fills the rows from one piece. Whether a raise is possible comes from the model and is not
   * worked out from the costs here.
   */
  private showLevels(worn: EquipmentObj) {
    const { enhanceLevel, extraAddLevel, isHighestEnhanceLevel, isHighestAddExtraLevel } = worn;
    // Without a resource both types become 0, and a lookup that finds nothing leaves the gains
    // blank.
    const { attrType1 = 0, attrType2 = 0 } = worn.equipmentResource ?? {};
    const levels = EquipmentEnhanceResourceCfgObj.ins;
    // The gains belong to the level after the current one: at level 0 the step reads "+0 → +1" and
    // the gains are those of level 1. At the highest level only the current one is named, and no
    // costs are shown.
    this.enhanceRow.show({
      title: '强化',
      step: levelStep(enhanceLevel, isHighestEnhanceLevel),
      gains: gainsOf(levels.getDataByTypeAndLevel(attrType1, enhanceLevel + 1)),
      costs: isHighestEnhanceLevel ? [] : worn.enhanceConsumeMaterialArr,
      canRaise: worn.isCanEnhance,
      buttonLabel: '强化',
    });
    this.extraRow.show({
      title: '附加',
      step: levelStep(extraAddLevel, isHighestAddExtraLevel),
      gains: gainsOf(levels.getDataByTypeAndLevel_ExtraAddLevel(attrType2, extraAddLevel + 1)),
      costs: isHighestAddExtraLevel ? [] : worn.addExtraLevelConsumeMaterialArr,
      canRaise: worn.isCanAddExtraLevel,
      buttonLabel: '附加',
    });
  }
}
