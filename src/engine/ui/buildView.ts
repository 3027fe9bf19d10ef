import type { Handler } from '../core/Handler';
import type { ViewDescription } from '../core/ViewDescription';
import type { Graphics } from '../display/Graphics';
import { Node } from '../display/Node';
import type { Sprite } from '../display/Sprite';

/** Gives the object for a node, or null when its class is missing. */
export type InstanceMaker = (node: ViewDescription) => any;

/** Draws a node of its type into the parent. */
const drawings: Record<string, (graphics: Graphics, props: any) => void> = {
  Rect: (g, { x = 0, y = 0, width = 0, height = 0, fill = null, line, lineWidth, alpha }) =>
    g.drawRect(x, y, width, height, fill, line, lineWidth, alpha),
  Circle: (g, { x = 0, y = 0, radius = 0, fill = null, line, lineWidth }) =>
    g.drawCircle(x, y, radius, fill, line, lineWidth),
  Line: (g, { x1 = 0, y1 = 0, x2 = 0, y2 = 0, line = null, lineWidth }) => g.drawLine(x1, y1, x2, y2, line, lineWidth),
  Poly: (g, { x = 0, y = 0, points = '', fill = null, line, lineWidth }) =>
    g.drawPolygon(x, y, toNumbers(points), fill, line, lineWidth),
};

/** Members of `props` that say how to build a node and are no properties of it. */
const buildingProps = new Set(['var', 'runtime', 'renderType']);

export function isDrawingType(type: string): boolean {
  return Object.hasOwn(drawings, type);
}

/**
 * Builds a node: the object, its children, its properties in the order written, then the root's member for it.
 * Without a root the built object keeps the nodes that have a `var`. What is broken is reported and left out.
 */
export function buildView(
  node: ViewDescription,
  component: any,
  root: any,
  makeInstance: InstanceMaker,
  customProps: Handler | null = null,
): any {
  const target = component ?? instanceOf(node, makeInstance);
  if (!target) return null;
  const owner = root ?? target;
  for (const child of node.child ?? []) {
    attempt(`layout: "${child.type}" cannot join "${node.type}"`, () =>
      addPart(child, target, owner, makeInstance, customProps),
    );
  }
  applyProps(node, target);
  const name = node.props?.var;
  if (name && owner !== target) setProp(node, owner, name, target);
  attempt(`layout: "${node.type}" cannot be finished`, () => {
    customProps?.runWith([target, node]);
    if (typeof target.created === 'function') target.created();
  });
  return target;
}

function instanceOf(node: ViewDescription, makeInstance: InstanceMaker): any {
  const name = node.props?.runtime ?? node.type;
  return attempt(`layout: "${name}" cannot be made`, () => {
    const target = makeInstance(node);
    if (!target) reportOnce(`layout: no class for "${name}"`);
    return target;
  });
}

function addPart(child: ViewDescription, parent: any, root: any, makeInstance: InstanceMaker, custom: Handler | null) {
  if (child.type === 'Script') return;
  if (child.props?.renderType === 'render' && 'itemTemplate' in parent) parent.itemTemplate = child;
  else if (isDrawingType(child.type)) drawings[child.type]((parent as Sprite).graphics, child.props ?? {});
  else {
    const part = buildView(child, null, root, makeInstance, custom);
    if (part instanceof Node) parent.addChild(part);
  }
}

function applyProps(node: ViewDescription, target: any) {
  const { props } = node;
  if (!props) return;
  for (const name of Object.keys(props)) {
    if (buildingProps.has(name)) continue;
    setProp(node, target, name, props[name]);
  }
}

function setProp(node: ViewDescription, target: any, name: string, value: unknown) {
  attempt(`layout: "${name}" of "${node.type}" fails`, () => {
    if (typeof target[name] === 'function') reportOnce(`layout: "${name}" of "${node.type}" is a method`);
    else if (!Reflect.set(target, name, value)) reportOnce(`layout: "${name}" of "${node.type}" cannot be set`);
  });
}

/** A broken node must not cost the rest of the screen. */
function attempt<T>(failure: string, step: () => T): T | null {
  try {
    return step();
  } catch (error) {
    reportOnce(failure, error);
    return null;
  }
}

const reported = new Set<string>();

function reportOnce(text: string, ...error: unknown[]) {
  if (reported.has(text)) return;
  reported.add(text);
  console.error(text, ...error);
}

function toNumbers(text: string): number[] {
  return text === '' ? [] : text.split(',').map(Number);
}
