/*
 * Stands between the model of the lucky search and its screens. Opening goes through `use`, whose
 * callback gets the screen, while updates go to `panel` and are dropped when it is null or closed.
 * A search request leaves through `protocol`; the handlers give the answer to the model, which
 * calls back into this control.
 */
import type { BaseBox } from 'com/f1/ui/BaseBox';
import { KeptScreen } from 'com/f1/ui/KeptScreen';
import { UIManager } from 'com/f1/ui/UIManager';
import type { BaseItemData } from 'com/game/bag/model/BaseItemData';
import { single, timer } from 'engine';
import { SearchTreasureModel } from '../model/SearchTreasureModel';
import { SearchTreasureProtocol } from '../protocol/SearchTreasureProtocol';

const DOT_DELAY_MS = 100;

type SearchScreen = BaseBox & { updateView(): void; playNomalEff(data: unknown): void };
type PrizePop = BaseBox & { showItemData: BaseItemData | null };

export class SearchTreasureControl {
  static get ins() {
    return single(SearchTreasureControl);
  }

  readonly protocol = new SearchTreasureProtocol();
  /** It belongs to the screens. */
  firstFlag = true;

  private readonly search = new KeptScreen<SearchScreen>('sub.treasure.SearchTreasure');
  private readonly pop = new KeptScreen<PrizePop>('sub.treasure.SearchTreasurePop');

  get panel(): SearchScreen | null {
    return this.search.instance;
  }
  get panelPop(): PrizePop | null {
    return this.pop.instance;
  }

  /** A tab goes by its function. */
  openSearchTreasureMainPanel(tab = 0) {
    UIManager.ins.openModuleByName('sub.treasure.SearchTreasureMainPanel', '', { tab });
  }
  openSearchTPanel() {
    const model = SearchTreasureModel.ins;
    this.search.use((screen) => {
      screen.open();
      // The dot is brought up to date 100 ms after the screen was told to open, with the model as
      // `this` of `updateRed`.
      timer.once(DOT_DELAY_MS, model, model.updateRed);
    });
  }
  updateSearchView() {
    if (this.panel?.isOpen) this.panel.updateView();
  }
  playNomalEff(data: unknown) {
    if (this.panel?.isOpen) this.panel.playNomalEff(data);
  }
  /** Shows a big prize. */
  playSuperEff(item: BaseItemData | null = null) {
    this.pop.use((pop) => {
      // Set before `open`, so that the pop-up opens with it. A call without an item puts null in
      // place of the last one.
      pop.showItemData = item;
      pop.open();
    });
  }

  reqSearchTreasure() {
    this.protocol.reqSearchTreasure();
  }
}
