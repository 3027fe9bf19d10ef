/** What every shop keeps: its counts, and the screens to show again when it closes. */
export abstract class ShopModel {
  /** The screens push and pop their own entries. */
  readonly needShowPanelArr: unknown[] = [];

  abstract getBuyTimes(id: number): number;

  PushShowPanelWhenClose(entry: unknown) {
    this.needShowPanelArr.push(entry);
  }
  PopNeedShowPanelModule(): unknown {
    return this.needShowPanelArr.pop();
  }
  GetLengthInNeedShowPanelArr(): number {
    return this.needShowPanelArr.length;
  }
}
