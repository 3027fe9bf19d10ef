import { type Node, timerDungoen } from 'engine';
import { GraphicBoomView } from './GraphicBoomView';

const LIFE_TIME = 1000;

/** Bursts areas of the screen; each burst has a number by which it can be ended early. */
export class GraphicBoomImplementor {
  private index = 0;
  private readonly indexToEffectDic = new Map<number, GraphicBoomView>();

  /** Bursts an area around a point of the parent. */
  PlayRectExplode(parent: Node, x: number, y: number, width: number, height: number): number {
    const view = new GraphicBoomView();
    view.pos(x, y);
    view.PlayRectExplode(width, height);
    parent.addChild(view);
    this.indexToEffectDic.set(++this.index, view);
    timerDungoen.once(LIFE_TIME, this, this.DestoryRectExplode, [this.index], false);
    return this.index;
  }

  DestoryRectExplode(index: number) {
    this.indexToEffectDic.get(index)?.destroy();
    this.indexToEffectDic.delete(index);
  }
}
