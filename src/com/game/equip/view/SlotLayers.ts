import { BaseBox } from 'com/f1/ui/BaseBox';
import { EffectByItemManager } from 'com/game/f1/effect/EffectByItemManager';
import { Binder } from 'com/utils/Binder';
import { BinderVo } from 'com/utils/BinderVo';
import type { Node, Sprite } from 'engine';
import type { EquipSlotView } from './EquipSlotView';

/** Id of the layers that the views of the main screen share. */
const shared = 1;

/**
 * The parts of a slot that lie on shared layers of the main screen, one layer a kind: there equal parts of all slots are
 * drawn together, and effects do not make the screen draw its still parts anew.
 */
export class SlotLayers {
  private readonly bindings: ReadonlyMap<string, BinderVo>;

  constructor(private readonly slot: EquipSlotView) {
    const { equipType, eff, soulLoopEff, txtSlotIcon, txtLevel, starBox, redPoint } = slot;
    this.bindings = new Map([
      [`equipitem_eff_${equipType}`, bind(slot, eff, 'effLayer', 0, 0)],
      [`equipitem_soulLoopEff_${equipType}`, bind(slot, soulLoopEff, 'effLayer', 0, 0)],
      [`equipitem_txtIcon_${equipType}`, bind(slot, txtSlotIcon, 'EQUIP_ITEM_TXT', -32, -31)],
      [`equipitem_lv_${equipType}`, bind(slot, txtLevel, 'EQUIP_ITEM_TXT', -49, 21)],
      [`equipitem_starbox${equipType}`, bind(slot, starBox, 'equipStarLayer', -26, -25)],
      [`equipitem_red${equipType}`, bind(slot, redPoint, 'redImgLayer', redPoint.x, redPoint.y)],
    ]);
  }

  join() {
    for (const [key, binding] of this.bindings) {
      binding.changeNodeList = containersOf(this.slot);
      Binder.regist(key, binding);
    }
  }
  /** Gives the parts back to the slot. */
  leave() {
    for (const [key, binding] of this.bindings) {
      // Another view of the same slot may hold the key.
      if (Binder.isHas(key) === binding) Binder.remove(key);
      this.slot.addChild(binding.target!).pos(binding.offsetX, binding.offsetY);
    }
  }
}

function bind(slot: EquipSlotView, target: Sprite, layer: string, offsetX: number, offsetY: number): BinderVo {
  const addtoParent = EffectByItemManager.getLayer(shared, layer);
  return Object.assign(new BinderVo(), { target, parent: slot, addtoParent, offsetX, offsetY, needVisible: false });
}

/** Up to its panel, which comes and goes with the main screen. */
function containersOf(slot: Node): Node[] {
  const containers: Node[] = [];
  for (let node = slot.parent; node; node = node.parent) {
    containers.push(node);
    if (node instanceof BaseBox) break;
  }
  return containers;
}
