import { EquipItem } from 'com/game/bag/view/EquipItem';
import { EquipControl } from 'com/game/equip/control/EquipControl';
import { EquipEvent } from 'com/game/equip/EquipEvent';
import { EquipModel } from 'com/game/equip/model/EquipModel';
import { ClassUtils, View, type ViewDescription, type ViewProps } from 'engine';

const slots = Array.from({ length: 12 }, (_, i) => i + 1);
const [columns, pitch, side] = [6, 80, 72];
const unchosen = 0.65;

/** The worn pieces, one of which is chosen. Raises "change" when another is, or when a piece changed. */
export class SlotPicker extends View {
  declare slot: number;
  /** What the cells show: a display type of `EquipItem`. */
  declare displayType: string;
  declare private items: EquipItem[];

  protected override initFields() {
    super.initFields();
    this.slot = 1;
    this.displayType = 'normal';
  }

  protected override createChildren() {
    super.createChildren();
    this.items = slots.map((slot, i) => {
      const item = this.addChild(new EquipItem());
      item.setSize(side).pos((i % columns) * pitch, Math.floor(i / columns) * pitch);
      item.on('click', this, this.choose, [slot]);
      return item;
    });
  }

  /** Follows the pieces until `close`. A slot without a piece leaves the choice to the picker. */
  open(slot: number) {
    for (const each of slots) EquipControl.ins.on(EquipEvent.getEvent_ON_EQUIP_CHANGE(each), this, this.update);
    const { equipmentObjs, minEnhanceObj } = EquipModel.ins;
    const worn = EquipModel.ins.getEquipmentObj(slot) ?? minEnhanceObj ?? equipmentObjs[0];
    this.choose(worn?.equipType ?? 1);
  }
  close() {
    for (const each of slots) EquipControl.ins.off(EquipEvent.getEvent_ON_EQUIP_CHANGE(each), this, this.update);
  }

  private choose(slot: number) {
    this.slot = slot;
    this.update();
  }
  private update() {
    this.items.forEach((item, i) => {
      const worn = EquipModel.ins.getEquipmentObj(slots[i]);
      item.visible = worn !== null;
      item.setData(worn, this.displayType);
      item.alpha = slots[i] === this.slot ? 1 : unchosen;
    });
    this.event('change');
  }
}
ClassUtils.register('sub.equip.SlotPicker', SlotPicker);

export function slotPicker(props: ViewProps): ViewDescription {
  return { type: 'SlotPicker', props: { runtime: 'sub.equip.SlotPicker', ...props } };
}
