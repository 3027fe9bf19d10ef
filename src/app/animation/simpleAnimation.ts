import type { Handler, Node } from 'engine';
import { FrameView } from './FrameView';

/** How an animation plays that has a box for itself. */
export interface SimplePlay {
  x?: number;
  y?: number;
  scale?: number;
  repeat?: boolean;
  /** Runs when a play has ended. */
  complete?: Handler | null;
  /** Runs when the frames are there. */
  ready?: Handler | null;
  /** Leaves the box and goes back to the pool at the end. */
  leaves?: boolean;
  actionName?: string;
}

/** Plays an animation in place of those in a box. An empty path only sends them back to their pool. */
export function playAlone<View extends FrameView>(
  box: Node,
  create: () => View,
  url: string | null,
  {
    x = 0,
    y = 0,
    scale = 1,
    repeat = false,
    complete = null,
    ready = null,
    leaves = true,
    actionName = '90',
  }: SimplePlay,
): View | null {
  for (const view of viewsIn(box)) view.recover();
  if (!url) return null;
  const view = create();
  view.markSimple();
  view.setUndisplayRecover(true, null);
  view.roleScale = scale;
  view.move(x, y);
  view.actCompleteCallBack = complete;
  view.updatePose(url, 90, ready, repeat, leaves, leaves, actionName);
  view.play();
  box.addChild(view);
  return view;
}

/** The same, but an animation that plays already goes on. */
export function playSimple<View extends FrameView>(
  box: Node,
  create: () => View,
  url: string | null,
  play: SimplePlay,
): View | null {
  const views = viewsIn(box);
  for (const view of views) {
    if (!view.isMarkSimple()) {
      console.error('playSimpleVmc不能和普通的vmcview混用，不然可能会回收到使用中的vmcview');
    }
  }
  const isPlaying = url && views.length === 1 && views[0].url === url;
  return isPlaying ? (views[0] as View) : playAlone(box, create, url, play);
}

function viewsIn(box: Node): FrameView[] {
  const children = Array.from({ length: box.childCount }, (_, i) => box.getChildAt(i));
  return children.filter((child) => child instanceof FrameView).reverse();
}
