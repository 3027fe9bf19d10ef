const closedByGuide = [200, 300, 400, 600];

/** Kinds of panel layers. */
export class LayerKindConst {
  /** Whether a panel of this kind makes way for a tutorial. */
  static needCloseWhenGuide(kind: number): boolean {
    return closedByGuide.includes(kind);
  }
}
