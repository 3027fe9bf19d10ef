import type { EquipmentObj } from 'com/game/equip/model/EquipmentObj';
import type { Equipment } from 'com/zkProtocol/item';
import { ClassUtils, pending } from 'engine';
import { BaseItem } from './BaseItem';

/** The cell of a piece of equipment. */
export class EquipItem extends BaseItem {
  setData(_worn: EquipmentObj | null, _displayType = 'normal', _needFlow = true): void {
    return pending('EquipItem.setData');
  }
  setDataByEquipment(_piece: Equipment, _displayType = 'normal'): void {
    return pending('EquipItem.setDataByEquipment');
  }
  /** Shows the icon of that martial soul instead of the player's. */
  setDeZarType(_dezarId: number): void {
    return pending('EquipItem.setDeZarType');
  }
  /** Scales the cell to a side of that many pixels. */
  override setSize(_side: number): this {
    return pending('EquipItem.setSize') ?? this;
  }
}
ClassUtils.register('com.game.bag.view.EquipItem', EquipItem);
