import { say } from '../kit';

const MOST_ITEMS = 8;
const MOST_FIELDS = 14;
/** What players call the plain screens that they can meet, by class. */
const screenTitles: Record<string, string | undefined> = {
  InnerCoinExchangePanel: say('兑换礼券', 'Vouchers'),
};

/** A short text of anything that the game hands to a screen. */
export function describe(value: unknown, depth = 2): string {
  if (value === null || value === undefined) return '—';
  if (typeof value === 'function') return `${value.name || 'function'}()`;
  if (typeof value !== 'object') return String(value);
  if (depth === 0) return '…';
  if (Array.isArray(value)) {
    return `[${joined(value, MOST_ITEMS, (item) => describe(item, depth - 1))}]`;
  }
  // Long numbers and the like say themselves what they are.
  if (value.toString !== Object.prototype.toString) return String(value);
  const fields = Object.entries(value).filter(([name, field]) => !name.startsWith('_') && typeof field !== 'function');
  return `{ ${joined(fields, MOST_FIELDS, ([name, field]) => `${name}: ${describe(field, depth - 1)}`)} }`;
}

/** "AllianceShopPanel" → "Alliance Shop", unless players know it by another name. */
export function titleOf(className: string): string {
  const known = screenTitles[className];
  if (known) return known;
  const words = className.replace(/(?:Panel|View|V)$/, '').replace(/([a-z\d])([A-Z])/g, '$1 $2');
  return words[0].toUpperCase() + words.slice(1);
}

function joined<T>(items: readonly T[], most: number, textOf: (item: T) => string): string {
  const texts = items.slice(0, most).map(textOf);
  if (items.length > most) texts.push(`… +${items.length - most}`);
  return texts.join(', ');
}
