export type Method = (...args: any[]) => any;

/** A method bound to its object and first arguments; once-records come from a pool and return to it after their run. */
export class Handler {
  private static pool: Handler[] = [];
  private static lastId = 0;

  /** Above 0 while in use, 0 once released. */
  _id = 0;
  caller: unknown = null;
  method: Method | null = null;
  args: unknown[] | null = null;
  once = false;

  constructor(caller: unknown = null, method: Method | null = null, args: unknown[] | null = null, once = false) {
    this.setTo(caller, method, args, once);
  }

  /** A record for a single run, after which it may serve somebody else. For more runs pass `once` false. */
  static create(caller: unknown, method: Method | null, args: unknown[] | null = null, once = true): Handler {
    return (Handler.pool.pop() ?? new Handler()).setTo(caller, method, args, once);
  }

  setTo(caller: unknown, method: Method | null, args: unknown[] | null, once: boolean): this {
    this._id = ++Handler.lastId;
    this.caller = caller;
    this.method = method;
    this.args = args;
    this.once = once;
    return this;
  }

  run(): unknown {
    return this.runWith(null);
  }

  /** Runs with the stored arguments followed by the data: a list gives its elements, null gives none. */
  runWith(data: unknown): unknown {
    if (this._id === 0) {
      console.error('严重错误，被回收的Handler再次被run，比较难定位问题，run()的地方不一定是出错的地方.');
    }
    const { method, caller, args, _id } = this;
    if (!method) return undefined;
    let result: unknown;
    if (data === null || data === undefined) result = args ? method.apply(caller, args) : method.call(caller);
    else if (Array.isArray(data)) result = method.apply(caller, args ? args.concat(data) : data);
    else result = args ? method.call(caller, ...args, data) : method.call(caller, data);
    if (this.once && this._id === _id) this.recover();
    return result;
  }

  clear(): this {
    this.caller = null;
    this.method = null;
    this.args = null;
    return this;
  }

  /** Releases the record for the next `create`. */
  recover() {
    if (this._id === 0) return;
    this._id = 0;
    Handler.pool.push(this.clear());
  }

  getDebugName(): string {
    if (!this.method) return 'Emptyfun';
    return (this.method.name || String(this.method) || 'unknow fun').slice(0, 100);
  }
}

/** What the launcher calls back: a record, as screens make them, or a plain function. */
export type Callback<Args extends unknown[] = []> = Handler | ((...args: Args) => void);

/** Either kind as a function; nothing happens without one. */
export function toFunction<Args extends unknown[]>(
  callback: Callback<Args> | null | undefined,
): (...args: Args) => void {
  if (callback instanceof Handler) return (...args) => void callback.runWith(args);
  return callback ?? (() => {});
}
