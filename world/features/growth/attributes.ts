import type { ConfigAttr } from 'com/game/attribute/AttributeType';
import type { Tables } from '../../game/tables';

/** Amounts by attribute number. */
export type Attributes = Record<number, number>;

export const maximumHealth = 30;
/** Each of these base attributes grows by the rate, in 1/10000, that stands one number further. */
const rated = [10, 20, 30, 40];
/** What sums of fractions may lie beside a whole number. */
const noise = 1e-6;

export function sum(...parts: Attributes[]): Attributes {
  const total: Attributes = {};
  for (const part of parts) {
    for (const [key, value] of Object.entries(part)) total[Number(key)] = (total[Number(key)] ?? 0) + value;
  }
  return total;
}

export function scaled(attributes: Attributes, factor: number): Attributes {
  return Object.fromEntries(Object.entries(attributes).map(([key, value]) => [key, value * factor]));
}

/** Attributes as table cells list them: `{ type: 'ATK', value: 12 }`. */
export function readAttributes(tables: Tables, cells: readonly ConfigAttr[] = []) {
  const keys = new Map(tables.rows('ATTRSHOWRESOURCE').map(({ attr, id }) => [attr, id as number]));
  return sum(...cells.map(({ type, value }) => ({ [keys.get(type) ?? Number(type)]: Number(value) })));
}

/** What fights count with: rates applied, then what is added to it, in whole numbers. */
export function finalAttributes(origin: Attributes, added: Attributes = {}): Attributes {
  const total = { ...origin };
  for (const key of rated) if (total[key]) total[key] *= 1 + (total[key + 1] ?? 0) / 10_000;
  const values = Object.entries(sum(total, added)).map(([key, value]) => [key, Math.max(0, Math.ceil(value - noise))]);
  return Object.fromEntries(values);
}

/** The client weighs a found piece in the same way, so what it promises is what the player gets. */
export function battleScore(tables: Tables, final: Attributes, level: number): number {
  const specialWeight = (tables.row('PLAYERLEVELRESOURCE', level)?.specialPowerPrim ?? 0) / 10_000;
  let score = 0;
  for (const [key, value] of Object.entries(final)) {
    const row = tables.row('ATTRSHOWRESOURCE', Number(key));
    score += value * (row?.specialPowerSign ? specialWeight : Number(row?.attrPower) || 0);
  }
  return Math.round(score);
}
