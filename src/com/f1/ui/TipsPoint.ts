import { Zk_TipsPointUI } from 'com/ui/mainMenus';
import { ClassUtils } from 'engine';

/** A red dot with a count. */
export class TipsPoint extends Zk_TipsPointUI {
  /** Shows only counts above 0. */
  setCount(count: number) {
    this.visible = count > 0;
    if (this.visible) this.word.text = count;
  }
  /** Only the dot. */
  setBlank() {
    this.word.text = '';
  }
}

ClassUtils.register('com.f1.ui.TipsPoint', TipsPoint);
