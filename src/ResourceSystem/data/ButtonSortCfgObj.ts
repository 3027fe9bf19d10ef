import { pending, single } from 'engine';
import type { BUTTONSORTRESOURCE } from '../csv';

export class ButtonSortCfgObj {
  static get ins() {
    return single(ButtonSortCfgObj);
  }

  getButtonById(_functionId: number): BUTTONSORTRESOURCE | undefined {
    return pending('ButtonSortCfgObj.getButtonById');
  }
  /** The activity behind a function; 0 for none. */
  getActIdByButton(_functionId: number): number {
    return pending('ButtonSortCfgObj.getActIdByButton') ?? 0;
  }
}
