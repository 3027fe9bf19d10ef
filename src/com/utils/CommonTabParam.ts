import type { Handler, Sprite } from 'engine';

/** What the tab bar of a family has of its own. */
export class CommonTabParam {
  /** Class of its tabs; none for the usual one. */
  tabItem: (new () => Sprite) | null = null;
  /** Runs when the bar is filled; one that runs once is dropped then. */
  openHandler: Handler | null = null;
}
