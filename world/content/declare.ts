import type { Article, Product } from './goods';
import type { SourceRow, SourceTables } from './tables';

export * from './rows';
export { say } from './say';
export type { SourceRow } from './tables';

/** Where a notice shows. */
export const channels = { floating: 1, currentChat: 7, nearTouch: 13 };

/** The icon is a name under "art/res/zk_icon/": a common one, or one of the `icons` of a `pictures.ts`. */
export type Item = [name: string, icon: string, quality: number, description: string, more?: SourceRow<'ITEMRESOURCE'>];

/** All that a feature brings for the config bundle. Every text is written with `say`. */
export interface Content {
  tables?: SourceTables;
  /** Configured values: a number, a text, or a list or record that is stored as JSON. */
  values?: Record<number, unknown>;
  /** They float up over the screen, unless channels follow the text. */
  notices?: Record<number, string | [text: string, ...channels: number[]]>;
  /** What code asks `Lan` for. "${0}" stands for the first argument, "{0}" in a few older ones. */
  texts?: Record<number, string>;
  items?: Record<number, Item>;
  /** What shops sell, for items or for money. */
  goods?: Record<number, Article>;
  /** What money buys outside the shops. */
  products?: Record<number, Product>;
  /** Functions without a button, such as the tabs of a screen. Those with one stand in the plan, `menus.ts`. */
  functions?: Record<number, [name: string, more?: SourceRow<'BUTTONSORTRESOURCE'>]>;
  /** English for Chinese words that the client's layouts hold. */
  words?: Record<string, string>;
}

/** The default export of a feature's `content.ts`. */
export const content = (declared: Content) => declared;

/**
 * The ids that a feature makes up, for items, monsters, maps, rewards, goods or anything else: the id of its function
 * and three more digits. `ownIds(31289)(7)` is 31289007.
 */
export const ownIds = (functionId: number) => (number: number) => {
  if (!Number.isInteger(number) || number < 0 || number > 999) throw new Error(`An own id is 0 to 999, not ${number}`);
  return functionId * 1000 + number;
};
