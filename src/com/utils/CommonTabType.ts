import type { Handler } from 'engine';

/** A tab of a family of panels. */
export class CommonTabType {
  /** Function that names the family. */
  tabType = 0;
  funcId = 0;
  /** Class of the tab's panel. */
  uiName = '';
  /** Arguments for the panel. */
  param: unknown[] | null = null;
  /** Serves when the button table has no name for the function. */
  tabName = '';
  /** Asked whether the tab is there now; none: always. */
  isOpen: Handler | null = null;
  reddotTypes: string[] = [];

  static init(
    tabType: number,
    funcId: number,
    uiName: string,
    reddotTypes: string[],
    tabName = '',
    param: unknown[] | null = null,
    isOpen: Handler | null = null,
  ): CommonTabType {
    return Object.assign(new CommonTabType(), { tabType, funcId, uiName, reddotTypes, tabName, param, isOpen });
  }
}
