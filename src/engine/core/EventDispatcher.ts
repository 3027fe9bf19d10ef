import { faults } from './fault';
import { Handler, type Method } from './Handler';

type Listeners = Handler | (Handler | null)[];

const MANY_LISTENERS = 240;

/** Raises named events to its listeners, at once and in order. With `Name` given, a misspelt one does not compile. */
export class EventDispatcher<Name extends string = string> {
  /** The listener lists being dispatched right now; what is removed from them is only cleared until the loop passes. */
  static s_Dispatching: (Handler | null)[][] = [];

  /** The class's registered name, when it has one. */
  declare __className?: string;
  declare private $events: Map<string, Listeners> | undefined;

  hasListener(type: Name): boolean {
    return this.$events?.has(type) ?? false;
  }

  on(type: Name, caller: unknown, listener: Method, args: unknown[] | null = null): this {
    return this._createListener(type, caller, listener, args, false);
  }

  once(type: Name, caller: unknown, listener: Method, args: unknown[] | null = null): this {
    return this._createListener(type, caller, listener, args, true);
  }

  _createListener(
    type: Name,
    caller: unknown,
    listener: Method,
    args: unknown[] | null,
    once: boolean,
    removeFirst = true,
  ): this {
    if (removeFirst) this.off(type, caller, listener, once);
    const record = Handler.create(caller, listener, args, once);
    this.$events ??= new Map();
    const present = this.$events.get(type);
    if (!present) this.$events.set(type, record);
    else if (!Array.isArray(present)) this.$events.set(type, [present, record]);
    else {
      present.push(record);
      if (present.length > MANY_LISTENERS) {
        const owner = this.__className ? `__className:${this.__className}` : `type:${type}`;
        console.error(`eventdispatcher.过多地监听一个对象，可能内存泄露:${owner}`);
      }
    }
    return this;
  }

  /** Removes a listener; without a caller, that method of any caller. */
  off(type: Name, caller: unknown, listener: Method | null | undefined, onceOnly = false): this {
    const present = this.$events?.get(type);
    if (!present || !listener) return this;
    const matches = (h: Handler | null) =>
      h !== null && (!caller || h.caller === caller) && h.method === listener && (!onceOnly || h.once);
    if (!Array.isArray(present)) {
      if (matches(present)) {
        this.$events!.delete(type);
        present.recover();
      }
      return this;
    }
    const dispatching = EventDispatcher.s_Dispatching.includes(present);
    for (let i = present.length - 1; i >= 0; i--) {
      const record = present[i];
      if (!matches(record)) continue;
      if (dispatching) present[i] = null;
      else present.splice(i, 1);
      record!.recover();
    }
    if (present.length === 0) this.$events!.delete(type);
    return this;
  }

  /** Removes all listeners, or all of one type. */
  clearListeners(type?: Name): this {
    if (!this.$events) return this;
    for (const name of type === undefined ? [...this.$events.keys()] : [type]) {
      const present = this.$events.get(name);
      this.$events.delete(name);
      if (Array.isArray(present)) {
        for (const record of present) record?.recover();
        present.fill(null);
      } else present?.recover();
    }
    return this;
  }

  /** Moves a listener ahead of the others of its event. */
  toFront(type: Name, caller: unknown, listener: Method): this {
    const present = this.$events?.get(type);
    if (!Array.isArray(present)) return this;
    const at = present.findIndex((h) => h?.caller === caller && h?.method === listener);
    if (at > 0) present.unshift(...present.splice(at, 1));
    return this;
  }

  /**
   * Raises an event. A list as data gives one argument per element, null none. True when somebody listens.
   * An error in a listener reaches the caller once the others have heard the event.
   */
  event(type: Name, data: unknown = null): boolean {
    const present = this.$events?.get(type);
    if (!present) return false;
    if (!Array.isArray(present)) {
      if (present.once) this.$events!.delete(type);
      present.runWith(data);
      return true;
    }
    const dispatching = EventDispatcher.s_Dispatching;
    // A place removed inside an outer dispatch of the same list would make that one skip a listener.
    const nested = dispatching.includes(present);
    let errors: unknown[] | null = null;
    dispatching.push(present);
    for (let i = 0, left = present.length; left > 0; left--) {
      const record = present[i];
      if (record && !record.once) i++;
      else if (nested) present[i++] = null;
      else present.splice(i, 1);
      try {
        record?.runWith(data);
      } catch (error) {
        errors = [...(errors ?? []), error];
      }
    }
    dispatching.pop();
    if (present.length === 0 && this.$events!.get(type) === present) this.$events!.delete(type);
    if (!errors) return true;
    for (const error of errors.slice(1)) faults.report(error);
    throw errors[0];
  }
}
