import type { Sprite } from '../display/Sprite';
import { URL } from '../res/URL';
import type { CSSStyle } from '../text/CSSStyle';
import type { HTMLBrElement } from './HTMLBrElement';
import type { HTMLChar } from './HTMLChar';

/** What a class offers to stand for a tag of markup. */
export interface MarkupElement extends Sprite {
  style: CSSStyle;
  /** Folder that relative addresses count from. */
  URI: string | null;
  innerTEXT: string;
  /** Puts itself, or its characters and boxes, into the layout list of the block around it. */
  _addToLayout(list: LayoutEntry[]): void;
  /** Asks for a new layout of the block around it. */
  _layoutLater(): void;
}

/** What stands in a line. */
export type LayoutItem = HTMLChar | MarkupElement;

/** null is the boundary between two elements. */
export type LayoutEntry = LayoutItem | HTMLBrElement | null;

/** Makes the element for a tag of markup. */
export const tags = new Map<string, () => MarkupElement>();

export function isMarkupElement(node: unknown): node is MarkupElement {
  return typeof (node as Partial<MarkupElement> | null)?._addToLayout === 'function';
}

/** An address of markup; relative ones count from the folder. */
export function addressFrom(folder: string | null, url: string): string {
  const isRelative = folder !== null && !/^(\/|~|[a-z][a-z\d+.-]*:)/i.test(url);
  return isRelative ? URL.formatRelativePath(folder + url) : url;
}
