import { faults } from './fault';
import type { Handler } from './Handler';
import type { ViewDescription } from './ViewDescription';

export type AnyClass = abstract new (...args: any[]) => any;

const classes = new Map<string, AnyClass>();
const names = new Map<unknown, string>();
const interfaces = new Map<unknown, Set<string>>();
const later: (() => void)[] = [];

/** Classes that are looked up by name at run time: layouts, config rows, messages and feature screens. */
export class ClassUtils {
  /** Name map of a build whose classes and members have other names than its layouts say. */
  static kmap: ((name: string) => string) | null = null;
  /** The layout builder; the widgets put it here. */
  static buildView: (
    view: ViewDescription,
    node: any,
    root: any,
    customProps: Handler | null,
    instance: Handler | null,
  ) => any = () => null;

  /** Registers a class under its full name, for example "com.game.arena.model.ArenaModel". */
  static register(name: string, Class: AnyClass) {
    classes.set(name, Class);
    names.set(Class, name);
    Object.defineProperty(Class, '__className', { value: name, configurable: true, writable: true });
    Object.defineProperty(Class.prototype, '__className', { value: name, configurable: true, writable: true });
  }

  /** Registers many classes when a name or class is first looked up that is not known, to keep them out of the loading. */
  static registerLater(register: () => void) {
    later.push(register);
  }

  static getClass(name: string): AnyClass | null {
    return classes.get(name) ?? (registerWaiting() ? ClassUtils.getClass(name) : null);
  }

  /** A new object of the class of that name, or null. */
  static create(name: string, ...args: unknown[]): any {
    const Class = ClassUtils.getClass(name) as (new (...args: unknown[]) => unknown) | null;
    return Class ? new Class(...args) : null;
  }

  /** The registered name of an object's class or of a class, or "". */
  static nameOf(objectOrClass: unknown): string {
    if (objectOrClass === null || objectOrClass === undefined) return '';
    const name = names.get(objectOrClass) ?? names.get((objectOrClass as object).constructor);
    return name ?? (registerWaiting() ? ClassUtils.nameOf(objectOrClass) : '');
  }

  /** Marks a class as having an interface that is asked for at run time. */
  static implement(Class: AnyClass, interfaceName: string) {
    let own = interfaces.get(Class);
    if (!own) interfaces.set(Class, (own = new Set()));
    own.add(interfaceName);
  }

  static is(object: unknown, interfaceName: string): boolean {
    let Class = (object as object | null)?.constructor as unknown;
    while (typeof Class === 'function') {
      if (interfaces.get(Class)?.has(interfaceName)) return true;
      Class = Object.getPrototypeOf(Class);
    }
    return false;
  }

  /**
   * Builds a layout, into `node` when given; `root` keeps the nodes that have a `var`.
   * `customProps` runs with (object, its description) after the properties, `instance` makes the objects.
   */
  static createByJson(
    description: ViewDescription | string,
    node: any = null,
    root: any = null,
    customProps: Handler | null = null,
    instance: Handler | null = null,
  ): any {
    try {
      const view: ViewDescription = typeof description === 'string' ? JSON.parse(description) : description;
      if ('$constTabel1' in globalThis) ClassUtils.mangleView(view);
      return ClassUtils.buildView(view, node, root, customProps, instance);
    } catch (error) {
      faults.report(error);
      return null;
    }
  }

  /** Maps the names of a layout, once in its life. */
  static mangleView(view: ViewDescription): ViewDescription {
    if (view.mangle) return view;
    ClassUtils.mangleJson(view);
    view.mangle = true;
    return view;
  }

  /** Maps the names of a node and of everything below it. */
  static mangleJson(node: ViewDescription): ViewDescription {
    const map = ClassUtils.kmap;
    if (!map) return node;
    if (node.type) node.type = map(node.type);
    if (node.source) node.source = map(node.source);
    const { props } = node;
    if (props?.runtime) props.runtime = mapPath(props.runtime, map);
    if (props?.var) props.var = map(props.var);
    if (props?.name) props.name = map(props.name);
    for (const child of node.child ?? []) ClassUtils.mangleJson(child);
    return node;
  }
}

function registerWaiting(): boolean {
  const waiting = later.splice(0);
  for (const register of waiting) register();
  return waiting.length > 0;
}

/** Package and class have entries of their own. */
function mapPath(path: string, map: (name: string) => string): string {
  const dot = path.lastIndexOf('.');
  return dot < 0 ? map(path) : `${map(path.slice(0, dot))}.${map(path.slice(dot + 1))}`;
}
