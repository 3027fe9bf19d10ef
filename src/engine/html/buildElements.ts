import { HTMLBrElement } from './HTMLBrElement';
import { HTMLElement } from './HTMLElement';
import { HTMLImageElement } from './HTMLImageElement';
import { type MarkupElement, tags } from './MarkupElement';
import type { MarkupNode } from './parseMarkup';

tags.set('br', () => new HTMLBrElement());
tags.set('img', () => new HTMLImageElement());
for (const tag of ['p', 'div', 'textformat']) tags.set(tag, makeBlock);

/** The elements of these tags differ from others by their style alone. */
const TAG_STYLES: Record<string, string> = {
  b: 'bold:true',
  strong: 'bold:true',
  i: 'italic:true',
  em: 'italic:true',
  u: 'underLine:1',
};

/** Makes the elements of parsed markup and puts them into their parent. */
export function buildElements(nodes: readonly (MarkupNode | string)[], parent: MarkupElement) {
  for (const node of nodes) {
    if (typeof node === 'string') adopt(parent, new HTMLElement()).innerTEXT = node;
    else buildElement(node, parent);
  }
}

function buildElement({ tag, attributes, children }: MarkupNode, parent: MarkupElement) {
  const element = adopt(parent, tags.get(tag)?.() ?? new HTMLElement());
  if (Object.hasOwn(TAG_STYLES, tag)) element.style.parse(TAG_STYLES[tag]);
  for (const [name, value] of attributes) element.setValue(name, value);
  const [first] = children;
  const hasOwnText = typeof first === 'string';
  if (hasOwnText) element.innerTEXT = first;
  buildElements(hasOwnText ? children.slice(1) : children, element);
}

/** An element starts with the look of the one around it. */
function adopt<T extends MarkupElement>(parent: MarkupElement, element: T): T {
  element.URI ??= parent.URI;
  element.style.inherit(parent.style);
  return parent.addChild(element);
}

function makeBlock(): HTMLElement {
  const block = new HTMLElement();
  block.style.block = true;
  block.style.lineElement = true;
  block.style.valign = 'top';
  return block;
}
