import { pick, type Random } from '../../game/random';
import type { Tables } from '../../game/tables';
import type { Attributes } from '../growth/attributes';

/** A piece of equipment, found in a box. */
export interface Piece {
  /** Tells it apart from all other things of the player. */
  id: number;
  itemId: number;
  slot: number;
  quality: number;
  level: number;
  base: Attributes;
  excellent: Attributes;
}

export interface Growth {
  level: number;
  exp: number;
}

export interface BoxState {
  level: number;
  stage: number;
  /** When the running level-up ends; 0 while none runs. */
  levelUpEnd: number;
  /** Until then a ticket gives two pieces. */
  doubleEnd: number;
  /** From when on time gives the next ticket. */
  refilledAt: number;
  /** Found pieces that the player has not decided about. */
  waiting: Piece[];
}

/** By slot number, from 1. */
// biome-ignore format: a table
export const slots = [
  'NECKLACE', 'LEFTRING', 'RIGHTRING', 'LEFTWEAPON', 'RIGHTWEAPON', 'HAT',
  'CLOTHES', 'GLOVE', 'PANTS', 'SHOES', 'BELT', 'PENDANT',
];

export const ticketId = 10_000;
export const startTickets = 100;
export const ticketsPerLevel = 20;
const refillTo = 30;
const refillMs = 10_000;
/** From each of these qualities on, a piece has one more excellent attribute. */
const excellentFrom = [3, 5, 7];
/** Kinds of the attributes that stand out: for battles, and against those of others. */
export const battleKind = 2;
export const resistanceKind = 3;

/** A new piece for a slot that neither holds nor awaits one; when there is none, for any slot. */
export function findPiece(
  tables: Tables,
  random: Random,
  { boxLevel, playerLevel, filled }: { boxLevel: number; playerLevel: number; filled: readonly number[] },
): Omit<Piece, 'id'> {
  const quality = drawQuality(tables, boxLevel, random);
  const all = slots.map((_, index) => index + 1);
  const empty = all.filter((slot) => !filled.includes(slot));
  const slot = pick(empty.length > 0 ? empty : all, random);
  const level = Math.max(1, playerLevel - 1 + Math.floor(random() * 3));
  const base = baseAttributes(level, quality, random);
  const excellent = excellentAttributes(tables, quality, random);
  return { itemId: itemOf(tables, slot, quality), slot, quality, level, base, excellent };
}

function drawQuality(tables: Tables, boxLevel: number, random: Random): number {
  const chances = tables.row('BOXLEVELRESOURCE', boxLevel)?.probabilityShow ?? ['100%'];
  const weights = chances.map((chance) => Number.parseFloat(chance));
  let rest = random() * weights.reduce((total, weight) => total + weight, 0);
  const index = weights.findIndex((weight) => (rest -= weight) < 0);
  return Math.max(0, index) + 1;
}

function itemOf(tables: Tables, slot: number, quality: number): number {
  const row = tables.rows('EQUIPMENTRESOURCE').find(({ equipmentType, itemId = 0, jobLimit }) => {
    return (
      equipmentType === slots[slot - 1] && !jobLimit?.length && tables.row('ITEMRESOURCE', itemId)?.quality === quality
    );
  });
  if (!row?.itemId) throw new Error(`no equipment for slot ${slot} has the quality ${quality}`);
  return row.itemId;
}

function baseAttributes(level: number, quality: number, random: Random): Attributes {
  const amount = (8 + 4 * level) * qualityFactor(quality) * (0.9 + 0.2 * random());
  const shares = { 10: amount, 20: amount / 2, 30: 8 * amount, 40: amount / 5 };
  return Object.fromEntries(Object.entries(shares).map(([key, value]) => [key, Math.round(value)]));
}

function excellentAttributes(tables: Tables, quality: number, random: Random): Attributes {
  const rows = tables
    .rows('ATTRSHOWRESOURCE')
    .filter(({ attrKind }) => attrKind === battleKind || attrKind === resistanceKind);
  const keys = rows.map(({ id }) => id as number);
  const found: Attributes = {};
  for (const from of excellentFrom) {
    if (quality < from || keys.length === 0) continue;
    const [key] = keys.splice(Math.floor(random() * keys.length), 1);
    found[key] = Math.round(quality * (20 + 20 * random()));
  }
  return found;
}

function qualityFactor(quality: number): number {
  return 1 + 0.4 * (quality - 1);
}

export function salePrice({ level, quality }: Pick<Piece, 'level' | 'quality'>): number {
  return Math.round((10 + level) * qualityFactor(quality));
}

export function saleExperience(tables: Tables, { level }: Pick<Piece, 'level'>): number {
  return Number(tables.row('PLAYERLEVELRESOURCE', level)?.getExp?.[0]?.value ?? 0);
}

/** Fills the level. One border is crossed at most, as clients show the gain over one only; the rest counts next time. */
export function grow(tables: Tables, { level, exp }: Growth, gain: number, levelLimit: number): Growth {
  const need = experienceNeeded(tables, level);
  const total = exp + gain;
  if (total < need) return { level, exp: total };
  const isHighest = level >= levelLimit || !tables.row('PLAYERLEVELRESOURCE', level + 1);
  return isHighest ? { level, exp: need } : { level: level + 1, exp: total - need };
}

export function experienceNeeded(tables: Tables, level: number): number {
  return Number(tables.row('PLAYERLEVELRESOURCE', level)?.exp ?? 0);
}

/** How many tickets time has given since the last look, so that nobody is ever stuck; and from when to count on. */
export function refill(tickets: number, since: number, now: number): { tickets: number; since: number } {
  const missing = Math.max(0, refillTo - tickets);
  const gained = Math.min(missing, Math.floor((now - since) / refillMs));
  return { tickets: gained, since: gained === missing ? now : since + gained * refillMs };
}

export type BoxStep = 'stage' | 'level';

/** What can be bought for the box next: a stage, or the level-up after the last one; nothing at the top. */
export function nextStep(tables: Tables, box: BoxState): BoxStep | null {
  const row = tables.row('BOXLEVELRESOURCE', box.level);
  if (!row || box.levelUpEnd || !tables.row('BOXLEVELRESOURCE', box.level + 1)) return null;
  return box.stage < (row.stage ?? 0) ? 'stage' : 'level';
}

export function levelUpMs(tables: Tables, boxLevel: number): number {
  return (tables.row('BOXLEVELRESOURCE', boxLevel)?.costTime ?? 0) * 1000;
}

/** The box with its level-up done when the time for it is over. */
export function settle(box: BoxState, now: number): BoxState {
  if (!box.levelUpEnd || now < box.levelUpEnd) return box;
  return { ...box, level: box.level + 1, stage: 0, levelUpEnd: 0 };
}
