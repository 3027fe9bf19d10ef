import { AttributeType } from 'com/game/attribute/AttributeType';
import { type Amounts, toNumber } from 'com/game/attribute/amounts';
import { BaseAttributeChangeControl } from 'com/game/attribute/BaseAttributeChangeControl';

type RoleAttributes = Map<string, number>;

const freePoints = '5';
/** These make up the speed of blows together. */
const attackSpeedKeys = ['19', '34', '44'];

/** Puts what the server sent over a role's attributes and tells what changed. */
export function mergeAttributes(attributes: RoleAttributes, values: Amounts) {
  const gains = new Map<string, number>();
  const changed = new Set<string>();
  for (const [name, amount] of values) {
    const key = AttributeType.string2NumKey(name);
    const value = toNumber(amount);
    const old = attributes.get(key);
    if (value !== old) changed.add(key);
    const gain = old === undefined ? 0 : value - old;
    if (gain > 0 && BaseAttributeChangeControl.ATTRIBUTE_TYPES.includes(key)) gains.set(key, gain);
    attributes.set(key, value);
  }
  return { gains, hasChanged: changed.size > 0, hasOtherPoints: changed.has(freePoints) };
}

/** The attributes with buffs, and with the rates that raise health and attack. */
export function computeAttributes(base: RoleAttributes, buffs: RoleAttributes | null): RoleAttributes {
  const total = new Map(base);
  const read = (key: string) => total.get(key) ?? 0;
  for (const [key, added] of buffs ?? []) {
    if (attackSpeedKeys.includes(key)) {
      const speed = (base.get('44') ?? 0) + (buffs?.get('19') ?? 0);
      total.set('19', Math.ceil(speed * (1 + (base.get('34') ?? 0) / 10_000)));
    } else total.set(key, combine(key, read(key), added));
  }
  raise(total, '30', read('31'), { amount: read('57'), rate: read('51') });
  raise(total, '10', read('11') - (base.get('11') ?? 0), { amount: read('58'), rate: read('52') });
  return total;
}

/** Raises an attribute by a rate, and by that share of another amount. Rates are in 1/10000. */
function raise(total: RoleAttributes, key: string, rate: number, equipment: { amount: number; rate: number }) {
  const value = total.get(key);
  if (value === undefined) return;
  const raised = rate > 0 ? value + (value * rate) / 10_000 : value;
  const isAdded = equipment.amount > 0 && equipment.rate > 0;
  total.set(key, Math.ceil(isAdded ? raised + (equipment.amount * equipment.rate) / 10_000 : raised));
}

/** A role's own value with that of a buff. */
function combine(key: string, own: number, buff: number): number {
  if (!own) return buff;
  switch (AttributeType.propType(key)) {
    case 1:
      return Math.round(10_000 - (1 - own / 10_000) * (1 - buff / 10_000) * 10_000);
    case 2:
      return Math.round((1 + own / 10_000) * (1 + buff / 10_000) * 10_000 - 10_000);
    default:
      return own + buff;
  }
}
