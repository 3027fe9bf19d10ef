/*
 * Hands out one shared `GraphicBoomImplementor`, built at the first read of `boomEffect` and kept
 * for the reads after it.
 */
import { single } from 'engine';
import { GraphicBoomImplementor } from './GraphicBoomImplementor';

/** Effects that are drawn without pictures. */
export class GraphicEffectControl {
  static get ins() {
    return single(GraphicEffectControl);
  }

  private implementor: GraphicBoomImplementor | null = null;

  get boomEffect(): GraphicBoomImplementor {
    this.implementor ??= new GraphicBoomImplementor();
    return this.implementor;
  }
}
