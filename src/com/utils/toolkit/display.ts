import { AppToolKit } from 'app';
import { ObjectPool } from 'com/utils/ObjectPool';
import { type List, Node, Sprite, stage, UIComponent } from 'engine';

export const { disappear, updateRect } = AppToolKit;

/** With the usual values an unseen sprite that only takes touches: a rectangle is drawn once there is a line colour. */
export function creatRect(
  x: number,
  y: number,
  width: number,
  height: number,
  fill = 0xff0000,
  line = -1,
  alpha = 0,
  lineWidth = 2,
): Sprite {
  return AppToolKit.creatRect(x, y, width, height, fill, line, alpha, lineWidth);
}

type Playing = Node & { stop?(): void; reset?(): void };

/** Takes all children off a node; those that play are stopped. */
export function clearMcChild(node: unknown, _kind?: unknown, isRecycling = false) {
  if (!(node instanceof Node)) return;
  while (node.childCount > 0) {
    const child = node.getChildAt(0) as Playing;
    child.stop?.();
    child.removeSelf();
    if (!isRecycling) continue;
    child.reset?.();
    ObjectPool.CheckIn(child);
  }
}

/** Centres what a list shows in the list's parent. */
export function centerList(list: List) {
  const { parent } = list;
  if (!(parent instanceof Sprite)) return;
  const ends = list.cells.filter((cell) => cell.visible).map((cell) => cell.x + measuredWidth(cell) || cell.width);
  list.x = (parent.width - Math.max(0, ...ends)) / 2;
}

function measuredWidth(cell: Sprite): number {
  return cell instanceof UIComponent ? cell.measureWidth : Number.NaN;
}

export function isInStage(node: Node | null): boolean {
  return stage.contains(node);
}
