const instances = new Map<Function, unknown>();

/**
 * The one instance of a class, made on first use: `static get ins() { return single(ArenaModel); }`.
 *
 * It is known only once its constructor has ended. So a constructor never reaches its own `ins`, not even through
 * others, and code that runs while a file loads asks for no instance of another feature, whose file may still be to come.
 */
export function single<T>(Class: new () => T): T {
  let instance = instances.get(Class) as T | undefined;
  if (instance === undefined) {
    instance = new Class();
    instances.set(Class, instance);
  }
  return instance;
}

/** All that have been made. For tests, which compare their states. */
export function singles(): ReadonlyMap<Function, unknown> {
  return instances;
}

/** Tests start afresh: every singleton is made anew on its next use. */
export function forgetSingles() {
  instances.clear();
}

/** Lets one class start afresh. */
export function forgetSingle(Class: Function) {
  instances.delete(Class);
}
