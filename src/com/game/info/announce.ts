import type { EventDispatcher } from 'engine';

type EventOfField<T> = { readonly [Field in keyof T]?: string };

/** Lets objects of a class raise an event whenever one of these fields is set, or only when its value is new. */
export function announce<T extends EventDispatcher>(
  Class: { prototype: T },
  events: EventOfField<T>,
  { onlyNew = false } = {},
) {
  for (const [field, type] of Object.entries(events) as [string, string][]) {
    const stored = storedName(field);
    Object.defineProperty(Class.prototype, field, {
      get(this: T) {
        return Reflect.get(this, stored);
      },
      set(this: T, value: unknown) {
        const isNew = value !== Reflect.get(this, stored);
        Reflect.set(this, stored, value);
        if (isNew || !onlyNew) this.event(type);
      },
    });
  }
}

/** Sets such a field without the event. */
export function setQuietly<T extends EventDispatcher>(object: T, field: keyof T & string, value: unknown) {
  Reflect.set(object, storedName(field), value);
}

function storedName(field: string): string {
  return `_${field}`;
}
