/** A screen that can wait in the queue of pop-ups. */
export class UITypeInfo {
  moduleConstName: string | null = null;
  moduleId = 0;
  /** Identifies the screen in the queue. */
  uiId = 0;
  caller: unknown = null;
  openFun: ((param: any) => void) | null = null;
}
