import { pending, single } from 'engine';

export class SearchTreasureControl {
  static get ins() {
    return single(SearchTreasureControl);
  }

  openSearchTreasureMainPanel(_tab = 0): void {
    return pending('SearchTreasureControl.openSearchTreasureMainPanel');
  }
}
