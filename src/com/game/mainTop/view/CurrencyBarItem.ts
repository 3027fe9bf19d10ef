import { CurrencyBarItemUI } from 'com/ui/mainView/currencies';
import { ClassUtils, Pool } from 'engine';
import type { CurrencyCell } from './CurrencyCell';

// The layout finds it by its name.
import './CurrencyCell';

const SIGN = 'com.game.mainTop.view.CurrencyBarItem';
const cell = { width: 143, space: 4 };
const WIDEST = 576;

/** A row of currencies with their counts. */
export class CurrencyBarItem extends CurrencyBarItemUI {
  static create(): CurrencyBarItem {
    return Pool.getItemByClass(SIGN, CurrencyBarItem);
  }
  static recover(bar: CurrencyBarItem) {
    bar.clearData();
    bar.removeSelf();
    Pool.recover(SIGN, bar);
  }

  protected override initialize() {
    super.initialize();
    this.list.isFraming = false;
  }

  setData(ids: readonly number[] | null, activityId = 0) {
    const shown = ids ?? [];
    this.visible = shown.length > 0;
    if (this.visible) {
      this.width = Math.min(shown.length * (cell.width + cell.space) - cell.space, WIDEST);
      this.list.width = this.width;
      this.list.repeatX = shown.length;
    }
    this.list.array = shown.map((id) => ({ id, activityId }));
  }
  getCells(): CurrencyCell[] {
    return this.list.cells as CurrencyCell[];
  }
  clearData() {
    this.list.array = [];
  }
}

ClassUtils.register(SIGN, CurrencyBarItem);
