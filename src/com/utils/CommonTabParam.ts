import type { Handler, Sprite, UIComponent } from 'engine';
import type { CommonTabType } from './CommonTabType';

/** A tab of a common tab bar. */
export interface TabCell extends UIComponent {
  /** Takes the taps in place of the whole cell. */
  ui_click?: Sprite;
  /** The function is that of the panel which shows the bar. */
  updateData(info: CommonTabType, params: CommonTabParam | null, functionId: number): void;
  clear(): void;
}

/** What the tab bar of a family has of its own. */
export class CommonTabParam {
  /** Class of its tabs; none for the usual one. */
  tabItem: (new () => TabCell) | null = null;
  /** Runs when the bar is filled; one that runs once is dropped then. */
  openHandler: Handler | null = null;
}
