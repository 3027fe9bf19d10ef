import { EventDispatcher } from './EventDispatcher';
import { timer } from './Timer';

const MANY_IDLE = 400;

type Item = any;

/** Idle objects for reuse, kept by a text that names their kind. */
export class Pool {
  /** Wipes what is returned, so that any later use of it fails at once. Switched on by hand to find misuse. */
  static _isStrict = false;
  private static pools: Record<string, Item[]> = Object.create(null);

  static getPoolBySign(sign: string): Item[] {
    Pool.pools[sign] ??= [];
    return Pool.pools[sign];
  }

  static clearBySign(sign: string) {
    if (Pool.pools[sign]) Pool.pools[sign].length = 0;
  }

  static recover(sign: string, item: Item, checkCount = true) {
    if (item instanceof EventDispatcher) {
      const node = item as Item;
      if (node.parent) throw new Error('要命啊，有人放回对象池的时候没有从父节点remove掉');
      if (node.destroyed) throw new Error('要命啊，有人拿着销毁的sprite放回对象池');
    }
    if (Pool._isStrict) {
      item.__InPool = true;
      if (sign !== 'RenderContext') timer.callLater(null, () => wipe(item));
      return;
    }
    if (item.__InPool) return;
    item.__InPool = true;
    const idle = Pool.getPoolBySign(sign);
    if (checkCount && idle.length > MANY_IDLE) console.error(`pool.过多地往池中放入对象，可能内存泄露:${sign}`);
    else idle.push(item);
  }

  /** An idle object, or null. */
  static getItem(sign: string): Item {
    const item = Pool.getPoolBySign(sign).pop() ?? null;
    if (item) item.__InPool = false;
    return item;
  }

  static getItemByClass<T>(sign: string, Class: new () => T): T {
    return Pool.getItem(sign) ?? new Class();
  }

  /** A new object gets the further arguments as one list. */
  static getItemByClass2<T>(sign: string, Class: new (args: unknown[]) => T, ...args: unknown[]): T {
    return Pool.getItem(sign) ?? new Class(args);
  }
}

/** Clears every member of an object, its operations included, but for those to keep. */
export function wipe(item: Item, ...kept: string[]) {
  for (let level = item; level && level !== Object.prototype; level = Object.getPrototypeOf(level)) {
    for (const key of Object.getOwnPropertyNames(level)) {
      if (key === '__className' || key === '__InPool' || kept.includes(key)) continue;
      Object.defineProperty(item, key, { value: null, writable: true, configurable: true });
    }
  }
  item.__InPool = true;
}
