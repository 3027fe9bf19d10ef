import type { UITypeInfo } from './UITypeInfo';

/** A screen that waits to open by itself. */
export class JumpPanelParam {
  param: unknown = null;
  ui: UITypeInfo | null = null;
  /** Server seconds when it was queued. */
  time = 0;
}
