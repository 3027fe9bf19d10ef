import { CM_EquipAwake, CM_EquipAwakeUnlock, SingleEquipAwakeVO, SM_EquipAwakeInfo } from 'com/zkProtocol/equipawake';
import { type Attributes, readAttributes, sum } from './attributes';
import { pay } from './bag';
import { slots } from './boxRules';
import type { EquipmentState } from './equipment';
import type { GameServer } from './GameServer';
import { readGoods, readItems } from './goods';
import { sendAttributes } from './growth';
import { make } from './make';
import type { Player } from './Player';
import type { Tables } from './tables';

/** Levels of the awakened slots; a slot that is not there is still locked. */
export type AwakeningState = Record<number, number>;

/** Price of the first, second ... unlocking; and how many a slot needs before its own. */
const unlockPrices = 106601;
const unlocksNeeded = 106602;

export function newAwakening(): AwakeningState {
  return {};
}

export function installAwakening(game: GameServer) {
  game.onEntry(sendAwakening);
  game.onReturn(sendAwakening);

  game.on(CM_EquipAwakeUnlock, ({ pos }, player) => {
    const { awakening } = player.state;
    const price: string | undefined = game.tables.value(unlockPrices)?.[Object.keys(awakening).length];
    const isPossible = slots[pos - 1] && awakening[pos] === undefined && price && isReady(player, pos);
    if (!isPossible || !pay(player, readItems(price))) return;
    awakening[pos] = 0;
    sendAwakening(player);
  });

  game.on(CM_EquipAwake, ({ pos }, player) => {
    const { awakening } = player.state;
    const next = levelRow(game.tables, pos, awakening[pos] + 1);
    if (!next || !isReady(player, pos) || !pay(player, readGoods(next.consume))) return;
    awakening[pos]++;
    sendAwakening(player);
    sendAttributes(player);
  });
}

function sendAwakening(player: Player) {
  const { awakening } = player.state;
  const equipAwakeVOMap = new Map(
    slots.map((_, index) => {
      const level = awakening[index + 1];
      return [index + 1, make(SingleEquipAwakeVO, { isUnlock: level !== undefined, level: level ?? 0 })];
    }),
  );
  player.send(SM_EquipAwakeInfo, { equipAwakeVOMap });
}

export function awakenedAttributes(tables: Tables, awakening: AwakeningState): Attributes {
  const rows = Object.entries(awakening).map(([slot, level]) => levelRow(tables, Number(slot), level));
  return sum(...rows.map((row) => readAttributes(tables, row?.attrs)));
}

/** The share by which awakened slots raise the base attributes of their pieces; rates do not count for it. */
export function awakenedBonus(tables: Tables, awakening: AwakeningState, { worn }: EquipmentState): Attributes {
  const bonuses = Object.values(worn).map(({ slot, base }) => {
    const row = levelRow(tables, slot, awakening[slot] ?? 0);
    const shares = (row?.baseAttrsType ?? []).map((type: string, i: number) => ({ type, value: row?.baseAttrs[i] }));
    const raised = Object.entries(readAttributes(tables, shares)).map(([key, share]) => {
      return [key, Math.ceil(((base[Number(key)] ?? 0) * share) / 10_000)];
    });
    return Object.fromEntries(raised);
  });
  return sum(...bonuses);
}

function isReady({ state, game }: Player, slot: number): boolean {
  const entries: string[] = game.tables.value(unlocksNeeded) ?? [];
  const needed = new Map(entries.map((entry) => entry.split('_') as [string, string]));
  return Object.keys(state.awakening).length >= Number(needed.get(slots[slot - 1]) ?? 0);
}

function levelRow(tables: Tables, slot: number, level: number) {
  const rows = tables.rows('SOULLOOPAWAKENLEVELRESOURCE');
  return rows.find((row) => row.equipmentType === slots[slot - 1] && (row.awakenLevel ?? 0) === level);
}
