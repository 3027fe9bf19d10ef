/**
 * Keeps objects that were given back in one list per key and hands them out again before making
 * new ones. They are not cleared here, so their owner resets them first.
 */
export interface Poolable {
  isInPool: boolean;
}

/** Idle parts of the expression compiler, by the name of their kind. */
export class PoolUtl {
  static readonly pool = new Map<string, Poolable[]>();

  static create<T extends Poolable>(kind: new () => T, key: string): T {
    const idle = PoolUtl.pool.get(key)?.pop() as T | undefined;
    if (!idle) return new kind();
    idle.isInPool = false;
    return idle;
  }

  static recove(object: Poolable | null, key: string) {
    // A second return is ignored; otherwise one object could be handed to two users.
    if (!object || object.isInPool) return;
    object.isInPool = true;
    const idle = PoolUtl.pool.get(key);
    if (idle) idle.push(object);
    else PoolUtl.pool.set(key, [object]);
  }
}
