import type { Sprite } from 'engine';

/** What a feature hangs over a button of the game menu. */
export class MenuItemVo {
  item: Sprite | null = null;
  x = 0;
  y = 0;
  /** It shows only while the button does. */
  vis = true;
}
