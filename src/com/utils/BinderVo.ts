import type { Node, Sprite } from 'engine';

/** Names one of the shared layers above the screens. */
export interface LayerName {
  id: number;
  name: string;
}

/** What `Binder` holds over another node. */
export class BinderVo {
  target: Sprite | null = null;
  /** The node that the target follows. */
  parent: Sprite | null = null;
  addtoParent: LayerName | null = null;
  /** Pixels from that node's origin. */
  offsetX = 0;
  offsetY = 0;
  /** The target shows only while that node does. */
  needVisible = true;
  /** Nodes whose moves matter too: every container that can move by itself. The target hides while one is missing. */
  changeNodeList: (Node | null)[] = [];
}
