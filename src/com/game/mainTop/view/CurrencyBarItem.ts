import { Box, pending } from 'engine';

/** A row of currencies with their counts. */
export class CurrencyBarItem extends Box {
  static create(): CurrencyBarItem {
    return pending('CurrencyBarItem.create') ?? new CurrencyBarItem();
  }
  static recover(bar: CurrencyBarItem): void {
    bar.removeSelf();
    return pending('CurrencyBarItem.recover');
  }

  setData(_ids: readonly number[], _activityId = 0): void {
    return pending('CurrencyBarItem.setData');
  }
}
