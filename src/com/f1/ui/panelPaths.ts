import { LayerManager } from 'com/game/f1/layer/LayerManager';
import type { Node } from 'engine';
import { BaseBox } from './BaseBox';

/** Names a part of a panel in a text, so that tutorials and animations can point at it. */

const VARIABLE = 'var=';

/** The panel of the pop-up stack that holds the node. */
export function calcRoot(node: Node | null): BaseBox | null {
  for (let part = node; part; part = part.parent) if (isStackedPanel(part)) return part;
  return null;
}

/** Child indexes from that panel down to the node: "0/3/1". */
export function calcPath(node: Node | null): string {
  const indexes: number[] = [];
  let part = node;
  while (part?.parent && !isStackedPanel(part)) {
    const index = part.parent.getChildIndex(part);
    // The inner box of a scrolling panel is no child of it to the outside.
    if (index >= 0) indexes.unshift(index);
    part = part.parent;
  }
  return part instanceof BaseBox ? indexes.join('/') : '';
}

/** The node at such a path, or the root's variable for "var=name". */
export function getChildByPath(root: Node | null, path: string): any {
  if (!path || !root) return null;
  if (path.includes(VARIABLE)) return (root as unknown as Record<string, unknown>)[path.slice(VARIABLE.length)] ?? null;
  const own = root instanceof BaseBox && root.getChildByPathEx(path);
  if (own) return own;
  let node: Node | null = root;
  for (const part of path.split('/')) node = node?.getChildAt(Number.parseInt(part, 10)) ?? null;
  return node;
}

function isStackedPanel(node: Node): node is BaseBox {
  return node instanceof BaseBox && LayerManager.ins.holdsPanels(node.parent);
}
