import type { TopButton } from './TopButton';
import type { Zk_MainTopMenuUI } from 'com/ui/mainMenus';
import { pending, single } from 'engine';

/** The row of activities under the top bar. */
export class TopMenu {
  static get ins() {
    return single(TopMenu);
  }
  /** Takes the layout that it fills; can be repeated. */
  init(_layout: Zk_MainTopMenuUI): void {
    return pending('TopMenu.init');
  }
  refresh(_isAnimated = false): void {
    return pending('TopMenu.refresh');
  }
  /** The button of the ice challenge, while it shows. */
  get lingbingBtn(): TopButton | null {
    return pending('TopMenu.lingbingBtn') ?? null;
  }
}
