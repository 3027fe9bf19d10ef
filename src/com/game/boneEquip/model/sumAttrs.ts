import type { ConfigAttr } from 'com/game/attribute/AttributeType';
import { wholeNumber } from 'com/utils/toolkit/cells';

export interface Attr {
  type: string;
  value: number;
}

/** Each attribute once, in the order of their first appearance. Texts count as whole numbers; numbers keep fractions. */
export function sumAttrs(attrs: readonly ConfigAttr[]): Attr[] {
  const sums = new Map<string, number>();
  for (const { type, value } of attrs) {
    sums.set(type, (sums.get(type) ?? 0) + (typeof value === 'string' ? wholeNumber(value) : value));
  }
  return [...sums].map(([type, value]) => ({ type, value }));
}
