import { Box, ClassUtils, List, type Node, TextInput, View } from 'engine';

/** Shows developers the class names of a panel and of the views in it. */

const LABEL = 'nametxt';
const LETTER_WIDTH = 15;

/** Labels a view with the last part of its class name. */
export function showName(view: Node) {
  if (view.getChildByName(LABEL)) return;
  const label = new TextInput();
  label.name = LABEL;
  label.fontSize = 20;
  label.color = '#ffffff';
  const name = ClassUtils.nameOf(view).split('.').pop();
  if (name) {
    label.text = name;
    label.width = name.length * LETTER_WIDTH;
  }
  view.addChild(label);
}

export function hideName(view: Node) {
  view.getChildByName(LABEL)?.destroy();
}

/** Labels the views below a node; the common window frames keep theirs to themselves. */
export function showViewNames(node: Node) {
  const children = node instanceof List ? node.cells : node._children;
  for (const child of [...children]) {
    if (child instanceof View) {
      if (ClassUtils.nameOf(child).includes('CommonWindow')) continue;
      showName(child);
      showViewNames(child);
    } else if (child.constructor === Box) showViewNames(child);
  }
}
