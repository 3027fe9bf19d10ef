import { type AnyClass, ClassUtils } from './ClassUtils';

/** The exports of a script's files, by the path that others import them by: "com/game/mail/model/MailModel". */
export type Modules = Record<string, object>;

/** Classes and the packages below, as a script's global offers them. */
export interface Package {
  [name: string]: unknown;
}

/**
 * Makes every class of a script reachable by its full name, in the registry and in `root`, the script's global. A class
 * keeps a name that it is registered under; any other is named after its folder. Objects with the name of a class
 * (`Linear`, `ReddotConst`) stand in their folder's package too. Two things of one name are refused.
 */
export function publish<Root extends Package>(root: Root, modules: Modules, packageOf = folderOf): Root {
  const files = new Set<unknown>(Object.values(modules));
  for (const [path, exports] of Object.entries(modules)) {
    const folder = packageOf(path);
    for (const [name, value] of Object.entries(exports)) {
      if (isClass(value)) place(root, registered(value, `${folder}.${name}`), value);
      else if (isLikeClass(name, value) && !files.has(value)) place(root, `${folder}.${name}`, value);
    }
  }
  return root;
}

/** "com/game/mail/handlers" lies in "com.game.mail". */
export function folderOf(path: string): string {
  return path.split('/').slice(0, -1).join('.');
}

/** A class's prototype cannot be replaced, a function's can. The name would not tell: a few begin with a small letter. */
function isClass(value: unknown): value is AnyClass {
  return typeof value === 'function' && Object.getOwnPropertyDescriptor(value, 'prototype')?.writable === false;
}

function isLikeClass(name: string, value: unknown): boolean {
  return typeof value === 'object' && /^[A-Z].*[a-z]/.test(name);
}

function registered(Class: AnyClass, folderName: string): string {
  const name = ClassUtils.nameOf(Class);
  if (name) return name;
  if (ClassUtils.getClass(folderName)) throw clash(folderName);
  ClassUtils.register(folderName, Class);
  return folderName;
}

function place(root: Package, fullName: string, value: unknown) {
  const [, ...folders] = fullName.split('.');
  const name = folders.pop() as string;
  let parent = root;
  for (const folder of folders) parent = (parent[folder] ??= {}) as Package;
  if ((parent[name] ??= value) !== value) throw clash(fullName);
}

function clash(fullName: string): Error {
  return new Error(`two things are named ${fullName}`);
}
