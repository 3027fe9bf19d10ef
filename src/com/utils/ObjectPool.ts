type Class<T> = new () => T;

/** Hands out objects by class. It keeps none that comes back, so each is a new one. */
export class ObjectPool {
  static classinsances = new Map<Class<unknown>, unknown[]>();

  static CheckOut<T>(Class: Class<T>): T {
    const free = ObjectPool.classinsances.get(Class) ?? [];
    ObjectPool.classinsances.set(Class, free);
    if (free.length === 0) free.push(new Class());
    return free.pop() as T;
  }
  static CheckIn(_object: unknown) {}

  static clearAll() {
    ObjectPool.classinsances = new Map();
  }
  /** Forgets one class, or all of them. */
  static removes(Class: Class<unknown> | null = null, isCollecting = false) {
    if (Class) ObjectPool.classinsances.delete(Class);
    else ObjectPool.clearAll();
    if (isCollecting) ObjectPool.garbageCollect();
  }
  static garbageCollect() {}
}
