import { EffectByItemManager } from 'com/game/f1/effect/EffectByItemManager';
import { VMCView } from 'com/game/f1/vmc/VMCView';
import { ResourceNames } from 'com/game/staticdata/ResourceNames';
import { Binder } from 'com/utils/Binder';
import { BinderVo } from 'com/utils/BinderVo';
import type { Node, Sprite } from 'engine';

/** What belongs to a button lies on shared layers of the main screen, where equal things draw together. */

const MAIN_SCREEN = 1;

export interface Place {
  layer: string;
  /** Layers of other screens have another number. */
  group?: number;
  x: number;
  y: number;
  /** Shows also while the button does not. */
  isAlwaysShown?: boolean;
}

/** Keeps a node in its place over a button. It also follows the containers that move by themselves. */
export function hang(key: string, target: Sprite, button: Sprite, place: Place, containers: readonly Node[] = []) {
  const { layer, group = MAIN_SCREEN, x, y, isAlwaysShown = false } = place;
  const binding = Object.assign(new BinderVo(), {
    target,
    parent: button,
    addtoParent: EffectByItemManager.getLayer(group, layer),
    offsetX: x,
    offsetY: y,
    needVisible: !isAlwaysShown,
    changeNodeList: [...containers],
  });
  Binder.regist(key, binding);
}

export function takeDown(key: string, target: Sprite | null) {
  Binder.remove(key);
  target?.removeSelf();
}

/** The key of the node that a feature hangs over a function's button. */
export function itemKey(functionId: number): string {
  return `gamemenubutton_item_${functionId}`;
}

/** The light around a button that wants to be tapped. */
export function startGlow(button: Sprite, x = 0, y = 0): VMCView {
  const glow = VMCView.createVMC();
  glow.updatePose(ResourceNames.getUCEffectUrl('main_button'), 90, null, true);
  glow.pos(x, y);
  glow.mouseEnabled = false;
  return button.addChild(glow);
}
