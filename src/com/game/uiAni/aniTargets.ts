import { HTMLDivElement, List, type Node, Sprite } from 'engine';

const VARIABLE = 'var=';

/** The node at "0/3/1", child by child, or a property of the root for "var=name". */
export function findChildByPath(root: Node | null, path: string): Sprite | null {
  if (!path || !root) return root as Sprite | null;
  if (path.includes(VARIABLE)) return ((root as any)[path.slice(VARIABLE.length)] as Sprite) ?? null;
  let node: Node | null = root;
  for (const part of path.split('/')) node = /^\d+$/.test(part) ? (node?.getChildAt(Number(part)) ?? null) : null;
  return node as Sprite | null;
}

/** The visible members of a container; those of a list are its cells. */
export function membersOf(container: Node): Sprite[] {
  const members =
    container instanceof List
      ? container.cells
      : Array.from({ length: container.childCount }, (_, i) => container.getChildAt(i));
  return members.filter((member): member is Sprite => member instanceof Sprite && member.visible);
}

/** For the editor of these animations, which names nodes by pointing at them. */

/** The top-most visible leaf at a point of the stage. */
export function findChildByMouse(root: Node, x: number, y: number): Sprite | null {
  for (let i = root.childCount - 1; i >= 0; i--) {
    const child = root.getChildAt(i);
    if (!(child instanceof Sprite) || !child.visible || child.alpha <= 0) continue;
    const isLeaf = child.childCount === 0 || child instanceof HTMLDivElement;
    const found = isLeaf ? child.containsPoint(x, y) && child : findChildByMouse(child, x, y);
    if (found) return found;
  }
  return null;
}

/** The property of its parent that holds a node. */
export function getVariable(node: Node): string {
  const { parent } = node;
  return Object.keys(parent ?? {}).find((name) => (parent as any)[name] === node) ?? '';
}

/** The path of the first target of a group. */
export function getFullPath(root: Node, path: string | null, groupPath: string | null): string | null {
  if (path === null || path === undefined || groupPath === null || groupPath === undefined) return null;
  const isList = findChildByPath(root, groupPath) instanceof List;
  const first = groupPath && groupPath + (isList ? '/0/0' : '/0');
  return [first, path].filter(Boolean).join('/');
}

/** A row of the editor's tree. */
export interface TreeNode {
  label: string;
  path: string;
  parent: TreeNode | null;
}

/** The path of the list that a node of the tree lies in. */
export function getListPath(node: TreeNode): string {
  for (let above = node.parent; above; above = above.parent) if (above.label === 'List') return above.path;
  return '';
}
