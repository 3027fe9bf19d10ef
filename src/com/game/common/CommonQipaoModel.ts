import { EventDispatcher, type Handler, type Node, single } from 'engine';
import { CommonQipaoView } from './CommonQipaoView';

/** Hangs speech bubbles on buttons. Features raise their events on it when a bubble's text may have changed. */
export class CommonQipaoModel extends EventDispatcher {
  static get ins() {
    return single(CommonQipaoModel);
  }

  /** Gives the parent's bubble, which shows what the handler answers and hides when that is nothing. */
  addQipaoView(parent: Node, eventName: string, textHandler: Handler, x = 0, y = 0, width = -1): CommonQipaoView {
    const bubble = (parent.getChildByName('qipao') as CommonQipaoView | null) ?? new CommonQipaoView();
    bubble.name = 'qipao';
    bubble.setInfo(eventName, textHandler);
    bubble.setWidth(width);
    bubble.pos(x, y);
    return parent.addChild(bubble);
  }
}
