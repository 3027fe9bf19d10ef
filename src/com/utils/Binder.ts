import { BaseBox } from 'com/f1/ui/BaseBox';
import { KovaAnimationView } from 'com/game/f1/animation/KovaAnimationView';
import { EffectByItemManager } from 'com/game/f1/effect/EffectByItemManager';
import { VMCView } from 'com/game/f1/vmc/VMCView';
import { Image, type Node, type Sprite, timer } from 'engine';
import type { BinderVo, LayerName } from './BinderVo';

/** Keeps labels, red dots and effects on shared layers, each above the node it belongs to. */
export class Binder {
  /** Bindings by their key: those shown, and those whose layer is still to come. */
  private static readonly dic = new Map<string, BinderVo>();
  private static readonly temp_dic = new Map<string, BinderVo>();
  /** Node → the bindings that follow it. */
  private static readonly watchers = new Map<Node, Map<string, BinderVo>>();

  /** Begins to hold a target in its place. A key that is taken keeps its first binding. */
  static regist(key: string, binding: BinderVo) {
    const { dic, temp_dic } = Binder;
    if (!layerOf(binding)) {
      if (!temp_dic.has(key)) temp_dic.set(key, binding);
      return;
    }
    if (dic.has(key)) return;
    dic.set(key, binding);
    const { target, parent, changeNodeList } = binding;
    if (!target || !parent) return;
    if (!changeNodeList.includes(parent)) changeNodeList.push(parent);
    Binder.changeAttr(key, binding);
    Binder.addEvent(key, binding);
  }

  /** A layer is there now: shows what waited for it. */
  static addTempData(id: number, name: string) {
    const layer = EffectByItemManager.getLayerSp(id, name);
    for (const [key, binding] of [...Binder.temp_dic]) {
      if (!layer || layerOf(binding) !== layer) continue;
      Binder.temp_dic.delete(key);
      Binder.regist(key, binding);
    }
  }

  /** Lets go of a target, which stays where it is. One that waits for its layer goes on waiting. */
  static remove(key: string) {
    const binding = Binder.dic.get(key);
    if (!binding) return;
    Binder.temp_dic.delete(key);
    Binder.removeEvent(key, binding);
    binding.changeNodeList = [];
    Binder.dic.delete(key);
  }

  static isHas(key: string): BinderVo | null {
    return Binder.dic.get(key) ?? null;
  }

  /** Places the target of a new binding. */
  static changeAttr(key: string, binding: BinderVo) {
    const { target, parent, changeNodeList, needVisible } = binding;
    const layer = layerOf(binding);
    if (!layer || !parent?.parent || changeNodeList.some((node) => !node?.parent)) takeOff(target);
    else if (!target) {
      console.log('binder target 为 null,检查下是什么问题', key, binding);
      return;
    } else if (!target.pos) {
      console.log('binder target pos 为null', key, binding);
      return;
    } else {
      place(binding, target, parent, layer);
      if (needVisible) target.visible = parent.visible;
      show(binding, target, layer);
    }
    sortLater(binding);
  }

  /** Places the targets of all bindings that follow a node which has changed. */
  static changeAttrS(node: Sprite) {
    for (const [key, binding] of [...(Binder.watchers.get(node) ?? [])]) {
      const { target, parent, needVisible } = binding;
      const layer = layerOf(binding);
      if (!layer || !parent?.parent || !node.parent) takeOff(target);
      else if (!target) {
        console.log('changeAttrSbinder target 为 null,检查下是什么问题', key, binding);
        continue;
      } else {
        place(binding, target, parent, layer);
        if (needVisible) target.visible = parent.visible && node.visible;
        show(binding, target, layer);
      }
      sortLater(binding);
    }
  }

  static addEvent(key: string, binding: BinderVo) {
    for (const node of binding.changeNodeList) {
      if (!node) continue;
      const bindings = Binder.watchers.get(node) ?? new Map<string, BinderVo>();
      if (bindings.size === 0) node.on('changed', Binder, Binder.changeAttrS);
      Binder.watchers.set(node, bindings.set(key, binding));
    }
  }
  static removeEvent(key: string, binding: BinderVo) {
    for (const node of binding.changeNodeList) {
      const bindings = node && Binder.watchers.get(node);
      if (!node || !bindings?.delete(key) || bindings.size > 0) continue;
      Binder.watchers.delete(node);
      node.off('changed', Binder, Binder.changeAttrS);
    }
  }

  /** Orders a layer by the kinds of its children, so that equal ones draw together. */
  static sortLayoutBox(layer: Sprite) {
    const children = Array.from({ length: layer.childCount }, (_, i) => layer.getChildAt(i)!);
    children.sort((a, b) => rankOf(a) - rankOf(b));
    children.forEach((child, i) => {
      if (layer.getChildAt(i) !== child) layer.setChildIndex(child, i);
    });
  }
}

function layerOf({ addtoParent }: { addtoParent: LayerName | null }): Sprite | null {
  return addtoParent && EffectByItemManager.getLayerSp(addtoParent.id, addtoParent.name);
}

/** Puts the target over the origin of the node it belongs to. */
function place({ offsetX, offsetY }: BinderVo, target: Sprite, anchor: Sprite, layer: Sprite) {
  const { x, y } = layer.toLocal(anchor.toGlobal({ x: 0, y: 0 }));
  target.pos(Math.floor(x + offsetX), Math.floor(y + offsetY));
}

/** Panels have to open first. */
function show(binding: BinderVo, target: Sprite, layer: Sprite) {
  if (layer.contains(target)) return;
  if (target instanceof BaseBox && !target.isOpen) {
    target.once('box_show', Binder, join, [binding]);
    target.open();
  } else join(binding);
}

function join(binding: BinderVo) {
  layerOf(binding)?.addChild(binding.target!);
}

function takeOff(target: Sprite | null) {
  if (target instanceof BaseBox) {
    target.off('box_show', Binder, join);
    target.close();
  }
  target?.removeSelf();
}

function sortLater(binding: BinderVo) {
  const layer = layerOf(binding);
  if (layer) timer.callLater(layer, Binder.sortLayoutBox, [layer]);
}

function rankOf(node: Node): number {
  if (node instanceof Image) return 10;
  if (node instanceof VMCView) return 20;
  return node instanceof KovaAnimationView ? 30 : 0;
}
