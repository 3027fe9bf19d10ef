export class BlurFilter {
  /** Reach of the blur in pixels. */
  constructor(readonly strength = 4) {}
}
