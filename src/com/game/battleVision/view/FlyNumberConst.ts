/*
 * Turns the damage types and the value of one hit into the look of its number: digit font, label
 * frames and flight. `lookOf` settles on a single look by the first rule that fits, and
 * `GetFlyParamByDamageTypeList` surrounds its signs with the words of other types that apply at
 * the same time. No state is kept, so equal input gives equal output.
 */
import { DamageType } from 'com/game/RoundFight/constant/DamageType';

/** How a number flies. */
export const Flight = { FAINT: 1, POP: 2, BURST: 3, ASIDE: 4 } as const;
/** The picture fonts of the digits. */
export const Style = {
  CRITICAL: 1,
  HIDDEN_WEAPON: 2,
  BLEED: 3,
  BURN: 4,
  POISON: 5,
  HEAL: 6,
  DAMAGE: 7,
  SHIELD: 8,
} as const;

/**
 * The order of the rows is the order on the screen, whatever the order in `types`.
 */
const LEADING_WORDS = [
  { type: DamageType.COUNTER, label: 'label_counter' },
  { type: DamageType.DODGE, label: 'label_dodge' },
  { type: DamageType.DOUBLE_HIT, label: 'label_doublehit' },
  { type: DamageType.STUN, label: 'label_stun' },
];
/** Of several, the last one gives the style. */
const LINGERING_HURTS = [
  { type: DamageType.BURN, label: 'label_burn', style: Style.BURN },
  { type: DamageType.BLEED, label: 'label_bleed', style: Style.BLEED },
  { type: DamageType.POISON, label: 'label_poison', style: Style.POISON },
];

export type FlyParam = [group: number, style: number, labels: string[], tweenType: number];

/** Chooses the look of a fly number. */
export class FlyNumberConst {
  /** The labels are frames of the atlas, to stand in front of the digits. */
  static GetFlyParamByDamageTypeList(types: readonly number[], value: number): FlyParam {
    const isHeld = ({ type }: { type: number }) => types.includes(type);
    // For CRITICAL, BURN and POISON, `lookOf` gives the critical style, its two signs and BURST.
    // The burn and poison labels follow those signs, and the style becomes that of POISON, while
    // the flight stays BURST.
    const { style, signs, flight } = lookOf(types, value);
    const lingering = LINGERING_HURTS.filter(isHeld);
    const labels = [...LEADING_WORDS.filter(isHeld).map(labelOf), ...signs, ...lingering.map(labelOf)];
    const group = types.includes(DamageType.HIDDENWEAPON_DAMAGE) ? 1 : 2;
    return [group, lingering.at(-1)?.style ?? style, labels.map((label) => `flynumber/${label}`), flight];
  }
}

const labelOf = ({ label }: { label: string }) => label;

/**
 * The order of the checks is the priority: a critical hit that also costs shield looks critical.
 * Plain damage is what remains when nothing matches, also for an empty list.
 */
function lookOf(types: readonly number[], value: number): { style: number; signs: string[]; flight: number } {
  const has = (type: number) => types.includes(type);
  // With style 7, a value of -3 gives `7_reduce`; zero and positive values give no sign.
  const minus = (style: number) => (value < 0 ? [`${style}_reduce`] : []);
  if (has(DamageType.CRITICAL)) {
    return { style: Style.CRITICAL, signs: ['label_critical', '1_reduce'], flight: Flight.BURST };
  }
  if (DamageType.ContainCure(types)) {
    return { style: Style.HEAL, signs: ['6_plus'], flight: has(DamageType.CURE_CRITICAL) ? Flight.BURST : Flight.POP };
  }
  if (has(DamageType.LOSE_SHIELD)) {
    return { style: Style.SHIELD, signs: ['label_shield', ...minus(Style.SHIELD)], flight: Flight.POP };
  }
  if (has(DamageType.HIDDENWEAPON_DAMAGE)) return { style: Style.HIDDEN_WEAPON, signs: [], flight: Flight.FAINT };
  return { style: Style.DAMAGE, signs: minus(Style.DAMAGE), flight: Flight.POP };
}
