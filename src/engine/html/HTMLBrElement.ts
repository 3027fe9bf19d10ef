import { Sprite } from '../display/Sprite';
import { CSSStyle } from '../text/CSSStyle';
import type { LayoutEntry, MarkupElement } from './MarkupElement';

/** A line break. */
export class HTMLBrElement extends Sprite implements MarkupElement {
  readonly style = new CSSStyle();
  URI: string | null = null;
  innerTEXT = '';

  _addToLayout(list: LayoutEntry[]) {
    list.push(this);
  }

  _layoutLater() {}
}
