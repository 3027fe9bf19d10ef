const ids = new WeakMap<object, number>();
let last = 0;

/** A whole number above 0 that belongs to this object for the life of the page. */
export function uid(object: object): number {
  let id = ids.get(object);
  if (id === undefined) {
    id = ++last;
    ids.set(object, id);
  }
  return id;
}
