import { type AnyClass, ClassUtils } from '../core/ClassUtils';
import type { ViewDescription } from '../core/ViewDescription';
import { Sprite } from '../display/Sprite';
import { HTMLDivElement } from '../html/HTMLDivElement';
import { Text } from '../text/Text';
import { Box } from './Box';
import { buildView, isDrawingType } from './buildView';
import { UIComponent } from './UIComponent';

/** Builds itself from a layout, and knows the classes that layouts name. */
export class View extends Box {
  /** Layouts by name; what `loadUI` finds. */
  static descriptions: Record<string, ViewDescription> = Object.create(null);
  /** Type name → class that is taken whatever the node's `runtime` says. */
  static uiNeiQianMap: Record<string, AnyClass> = Object.create(null);
  private static components = new Map<string, AnyClass>();
  private static views = new Map<string, AnyClass>();

  /** Makes a widget known under a type name. */
  static registerComponent(name: string, Class: AnyClass) {
    View.components.set(name, Class);
  }

  /** Makes a class known under the path that `runtime` names. */
  static registerView(path: string, Class: AnyClass) {
    View.views.set(path, Class);
  }

  static getComponentClass(name: string): AnyClass | null {
    return View.components.get(name) ?? null;
  }

  static getViewClass(path: string): AnyClass | null {
    return View.views.get(path) ?? null;
  }

  /** Whether nodes of this type only draw into their parent. */
  static isDrawingType(name: string): boolean {
    return isDrawingType(name);
  }

  /** The object for a layout node, without children and properties; null when its class is missing. */
  static getCompInstance(node: ViewDescription): any {
    const { runtime, renderType } = node.props ?? {};
    const Class = (View.uiNeiQianMap[node.type] ??
      (runtime
        ? (View.getViewClass(runtime) ?? View.getComponentClass(runtime) ?? ClassUtils.getClass(runtime))
        : View.getComponentClass(node.type))) as (new () => unknown) | null;
    if (!Class) return null;
    return renderType === 'instance' ? (Class as unknown as { instance: unknown }).instance : new Class();
  }

  /** Builds one node with everything below it, into `component` when given. The root keeps the nodes that have a `var`. */
  static createComp(node: ViewDescription, component: any = null, root: any = null): any {
    return buildView(node, component, root, View.getCompInstance);
  }

  /** Builds the tree into this view. */
  createView(description: ViewDescription) {
    ClassUtils.createByJson(description, this, this);
  }

  /** Builds the layout of that name, which has to be loaded already. */
  loadUI(name: string) {
    const description = View.descriptions[name];
    if (description) this.createView(description);
    else console.error(`View.loadUI: no layout "${name}"`);
  }
}

ClassUtils.buildView = (view, node, root, customProps, instance) =>
  buildView(view, node, root, instance ? (part) => instance.runWith([part]) : View.getCompInstance, customProps);

View.registerComponent('View', View);
View.registerComponent('Box', Box);
View.registerComponent('UIComponent', UIComponent);
View.registerComponent('Sprite', Sprite);
View.registerComponent('Graphic', Sprite);
View.registerComponent('HTMLDivElement', HTMLDivElement);
View.registerComponent('Text', Text);
