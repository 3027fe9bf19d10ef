/** A line of attributes on the screens of the soul cores. */
export class DezarRealAttrVo {
  attrType?: string;
  curValue = 0;
  nextValue = 0;
  isMax = false;
  /** Whether `nextValue` is shown. */
  isNeedNext = false;
  cfg: unknown = null;
}
