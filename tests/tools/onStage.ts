// What a player finds on the stage. These functions run in a browser's page too, so each stands alone.
import type { Node, Sprite } from 'engine';

/** All that can be read below a node, in the order of drawing. */
export function textsOn(root: Node): string[] {
  const read = (node: any): string[] => {
    if (!node.visible) return [];
    const text = node.innerTEXT ?? node.text;
    // The confirm dialog has a part of that name.
    return text && typeof text !== 'object' ? [String(text)] : node._children.flatMap(read);
  };
  return read(root);
}

/**
 * What shows a text: best the whole of it, in the uppermost panel that has it. Of several there it is the first, or
 * the one nearest to the text `beside`.
 */
export function holderOf(root: Node, [text, beside]: readonly [text: string, beside?: string]): Sprite | undefined {
  const textOf = (node: any) => String(node.innerTEXT ?? (typeof node.text === 'object' ? '' : node.text) ?? '');
  const below = (node: any): any[] => (!node.visible ? [] : textOf(node) ? [node] : node._children.flatMap(below));
  const panelOf = (node: any): Node => (node.isOpen || node === root ? node : panelOf(node.parent));
  const find = (scope: Node, wanted: string) => {
    const all = below(scope).filter((node) => textOf(node).includes(wanted));
    const whole = all.filter((node) => textOf(node) === wanted);
    const found = whole.length > 0 ? whole : all;
    return found.find((node) => panelOf(node) === panelOf(found.at(-1)));
  };
  if (beside === undefined) return find(root, text);
  const neighbour = find(root, beside);
  for (let scope = neighbour; scope; scope = scope === panelOf(neighbour) ? null : scope.parent) {
    const found = find(scope, text);
    if (found) return found;
  }
  return undefined;
}

/** The button of a function, in whatever row or list it stands, or its slot beside the equipment. */
export function buttonOf(root: Node, functionId: number): Sprite | undefined {
  const find = (node: any): Sprite | undefined => {
    if (!node.visible) return undefined;
    if (node.functionIds?.includes(functionId)) return node.lockImg;
    if (node.data?.id === functionId && node.bg) return node.bg_circle ?? node.bg;
    if (node.dataSource === functionId) return node;
    return node._children.reduce((found: any, child: any) => found ?? find(child), undefined);
  };
  return find(root);
}

/** One of the small buttons at the lower right of the scene. */
export function smallButton(root: Node, key: string): Sprite | undefined {
  const find = (node: any): Sprite | undefined =>
    node.key === key ? node.bg : node._children.reduce((found: any, child: any) => found ?? find(child), undefined);
  return find(root);
}

/** The close button of the uppermost panel that has one. */
export function closeButton(root: Node): Sprite | undefined {
  const find = (node: any): Sprite | undefined =>
    node._children.reduceRight((found: any, child: any) => found ?? find(child), undefined) ??
    ((node.isOpen && node.closeButton) || undefined);
  return find(root);
}
