import { Zk_TopButtonUI } from 'com/ui/mainMenus';
import { pending } from 'engine';

export class TopButton extends Zk_TopButtonUI {
  /** Two texts that the ice challenge shows on its button. */
  setLingBingTime(_state: string, _time: string): void {
    return pending('TopButton.setLingBingTime');
  }
  removeLingbing(): void {
    return pending('TopButton.removeLingbing');
  }
}
