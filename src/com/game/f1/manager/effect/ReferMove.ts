import type { Sprite } from 'engine';

/** Where an effect lies beside the node that it belongs to. */
export class ReferMove {
  /** The field of the owner that holds the effect. */
  varName: string | null = null;
  caller: object | null = null;
  refer: Sprite | null = null;
  x = Number.NaN;
  y = Number.NaN;
}
