/** Longest text and list that a formula may build. Without it, a few doublings would freeze the page. */
export const longest = 100_000;

export function isNone(value: unknown): value is null | undefined {
  return value === null || value === undefined;
}

export function toNumber(value: unknown): number {
  if (typeof value === 'number') return value;
  if (typeof value === 'string') return /^\s*(?:0[bo]|[+-]?Infinity)/i.test(value) ? Number.NaN : Number(value);
  if (typeof value === 'boolean') return value ? 1 : 0;
  return value === null ? 0 : Number.NaN;
}

/** Lists, records and functions have a fixed word: to write them out could take for ever, or run code of theirs. */
export function toText(value: unknown): string {
  const isCompound = (typeof value === 'object' && value !== null) || typeof value === 'function';
  return isCompound ? Object.prototype.toString.call(value) : String(value);
}

/** Own entries of records, elements and length of lists and texts; functions have none. */
export function getMember(value: unknown, key: unknown): unknown {
  if (!hasMembers(value)) return undefined;
  const name = toText(key);
  return Object.hasOwn(value, name) ? (value as any)[name] : undefined;
}

export function hasMember(value: unknown, key: unknown): boolean {
  return hasMembers(value) && Object.hasOwn(value, toText(key));
}

function hasMembers(value: unknown): value is object {
  return typeof value === 'string' || (typeof value === 'object' && value !== null);
}

/** Sets an element of a list or an entry of a record, whatever its name. Objects of the program are not written. */
export function setMember(holder: unknown, key: unknown, value: unknown) {
  if (Array.isArray(holder) ? !isIndex(key) : !isRecord(holder)) return;
  // Unlike an assignment, this never reaches a prototype, and a frozen holder is no error.
  Reflect.defineProperty(holder as object, toText(key), {
    value,
    writable: true,
    enumerable: true,
    configurable: true,
  });
}

function isIndex(key: unknown): boolean {
  const index = toNumber(key);
  return Number.isInteger(index) && index >= 0 && index < longest;
}

export function isRecord(value: unknown): boolean {
  if (typeof value !== 'object' || value === null) return false;
  const prototype = Object.getPrototypeOf(value);
  return prototype === null || prototype === Object.prototype;
}
