/*
 * Lets players unlock equipment slots and raise them level by level, for a price each time. The
 * state maps a slot's position, counted from 1, to its level, and both the prices and the
 * conditions depend on how many slots are in that map. Levels act in two ways: awakenedAttributes
 * gives attributes of their own, and awakenedBonus raises the base attributes of worn pieces.
 */
import { CM_EquipAwake, CM_EquipAwakeUnlock, SingleEquipAwakeVO, SM_EquipAwakeInfo } from 'com/zkProtocol/equipawake';
import { feature, on } from '../../game/feature';
import { make } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import type { Tables } from '../../game/tables';
import { readGoods, readItems } from '../bag/goods';
import { pay } from '../bag/server';
import { slots } from '../box/rules';
import { type Attributes, readAttributes, sum } from '../growth/attributes';
import { sendAttributes } from '../growth/server';

declare module '../../game/feature' {
  interface PlayerState {
    /** Levels of the awakened slots; a slot that is not there is still locked. */
    awakening: Record<number, number>;
  }
}

const AWAKENING = 31274;
/** Price of the first, second ... unlocking; and how many a slot needs before its own. */
const unlockPrices = 106601;
/**
 * Entries have the form name_count, with the slot's name as it stands in `slots`.
 */
const unlocksNeeded = 106602;

export default feature({
  functions: [AWAKENING],
  isEarly: true,
  fresh: () => ({ awakening: {} }),
  tell: sendAwakening,
  answers: [on(CM_EquipAwakeUnlock, unlock), on(CM_EquipAwake, awaken)],
  attributes: awakenedAttributes,
});

function unlock({ pos }: CM_EquipAwakeUnlock, player: Player) {
  const { awakening } = player.state;
  // The price goes by how many slots are open already, not by which slot is chosen: with two open,
  // the entry at index 2 applies. When the list has no further price, unlocking is refused.
  const price: string = need(player.game.tables.value(unlockPrices)?.[Object.keys(awakening).length]);
  // A position outside `slots` finds nothing and is refused, as is a slot that is already open.
  need(slots[pos - 1] && awakening[pos] === undefined && isReady(player, pos));
  pay(player, readItems(price));
  // Level 0 means unlocked but not yet raised. Test for undefined, not for falsy, to tell it from
  // a locked slot.
  awakening[pos] = 0;
  sendAwakening(player);
}

function awaken({ pos }: CM_EquipAwake, player: Player) {
  const { awakening } = player.state;
  // This also refuses locked slots: undefined + 1 is NaN, which equals no row's level. At the
  // highest level there is no next row either.
  const next = need(levelRow(player.game.tables, pos, awakening[pos] + 1));
  need(isReady(player, pos));
  pay(player, readGoods(next.consume));
  awakening[pos]++;
  sendAwakening(player);
  // A new level changes the player's attributes, so these are sent again too. Unlocking does not
  // do this.
  sendAttributes(player);
}

function sendAwakening(player: Player) {
  player.send(SM_EquipAwakeInfo, { equipAwakeVOMap: awakenedSlots(player) });
}

export function awakenedSlots({ state: { awakening } }: Player): Map<number, SingleEquipAwakeVO> {
  // Every slot gets an entry, locked ones with level 0 and `isUnlock` false, so the client need
  // not fill gaps.
  return new Map(
    slots.map((_, index) => {
      const level = awakening[index + 1];
      return [index + 1, make(SingleEquipAwakeVO, { isUnlock: level !== undefined, level: level ?? 0 })];
    }),
  );
}

function awakenedAttributes({ state: { awakening }, game: { tables } }: Player): Attributes {
  const rows = Object.entries(awakening).map(([slot, level]) => levelRow(tables, Number(slot), level));
  return sum(...rows.map((row) => readAttributes(tables, row?.attrs)));
}

/** The share by which awakened slots raise the base attributes of their pieces; rates do not count for it. */
export function awakenedBonus({ state: { awakening, equipment }, game: { tables } }: Player): Attributes {
  const bonuses = Object.values(equipment.worn).map(({ slot, base }) => {
    // A locked slot is looked up as level 0. Without a row, or without shares in it, the piece
    // adds nothing.
    const { baseAttrsType = [], baseAttrs = [] } = levelRow(tables, slot, awakening[slot] ?? 0) ?? {};
    const shares = baseAttrsType.map((type, i) => ({ type, value: baseAttrs[i] }));
    const raised = Object.entries(readAttributes(tables, shares)).map(([key, share]) => {
      // Shares are in ten-thousandths and the result is rounded up: a base of 250 with a share of
      // 500 gives 12.5, so 13.
      return [key, Math.ceil(((base[Number(key)] ?? 0) * share) / 10_000)];
    });
    return Object.fromEntries(raised);
  });
  return sum(...bonuses);
}

function isReady({ state, game }: Player, slot: number): boolean {
  const entries: string[] = game.tables.value(unlocksNeeded) ?? [];
  const needed = new Map(entries.map((entry) => entry.split('_') as [string, string]));
  // Counts all unlocked slots, whatever their levels. A slot without an entry needs none.
  return Object.keys(state.awakening).length >= Number(needed.get(slots[slot - 1]) ?? 0);
}

function levelRow(tables: Tables, slot: number, level: number) {
  const rows = tables.rows('SOULLOOPAWAKENLEVELRESOURCE');
  // Rows may leave out `awakenLevel`, which then stands for level 0.
  return rows.find((row) => row.equipmentType === slots[slot - 1] && (row.awakenLevel ?? 0) === level);
}
