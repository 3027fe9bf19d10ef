export type AnyClass = abstract new (...args: any[]) => any;

const classes = new Map<string, AnyClass>();
const names = new Map<unknown, string>();
const interfaces = new Map<unknown, Set<string>>();

/** Classes that are looked up by name at run time: layouts, config rows, messages and feature screens. */
export class ClassUtils {
  /** Registers a class under its full name, for example "com.game.arena.model.ArenaModel". */
  static register(name: string, Class: AnyClass) {
    classes.set(name, Class);
    names.set(Class, name);
    Object.defineProperty(Class, '__className', { value: name, configurable: true, writable: true });
    Object.defineProperty(Class.prototype, '__className', { value: name, configurable: true, writable: true });
  }

  static getClass(name: string): AnyClass | null {
    return classes.get(name) ?? null;
  }

  /** A new object of the class of that name, or null. */
  static create(name: string, ...args: unknown[]): any {
    const Class = classes.get(name) as (new (...args: unknown[]) => unknown) | undefined;
    return Class ? new Class(...args) : null;
  }

  /** The registered name of an object's class or of a class, or "". */
  static nameOf(objectOrClass: unknown): string {
    if (objectOrClass === null || objectOrClass === undefined) return '';
    return names.get(objectOrClass) ?? names.get((objectOrClass as object).constructor) ?? '';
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
}
