import type { long } from 'com/common/connect/utils/long';
import {
  BreakGuardSpecialAttr,
  GuardSpecialAttr,
  SM_Guard_AddItem,
  SM_Guard_ReduceItem,
  SM_GuardTrammelsInfo,
} from 'com/zkProtocol/guard';
import { Guard } from 'com/zkProtocol/item';
import { make, toLong } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { nextId } from '../bag/stacks';
import { type Attributes, readAttributes, scaled, sum } from '../growth/attributes';
import { sendAttributes } from '../growth/server';
import { GUARD_IS_BUSY } from './content';

/** Its id is its cell and its object id. */
export interface OwnedGuard {
  id: number;
  /** Its row of GUARDBASICRESOURCE, and its item. */
  kind: number;
  level: number;
  star: number;
  breaks: number;
  /** 1 to 3; 0 is none. */
  position: number;
}

declare module '../../game/feature' {
  interface Feature {
    /** Whether it has put the guard to work, so that the guard is neither released nor eaten by a star. */
    employs?(player: Player, guard: OwnedGuard): boolean;
    /** A guard has come, or its level has changed. */
    guardChanged?(player: Player, guard: OwnedGuard): void;
  }
}

export function guardsOf({ state }: Player): OwnedGuard[] {
  return state.guards.owned;
}

export function guardById(player: Player, objectId: long | number | null): OwnedGuard | undefined {
  const wanted = typeof objectId === 'number' ? objectId : objectId?.toNumber();
  return guardsOf(player).find(({ id }) => id === wanted);
}

export function guardOn(player: Player, position: number): OwnedGuard | undefined {
  return guardsOf(player).find((guard) => guard.position === position);
}

export function newGuard(player: Player, kind: number): OwnedGuard {
  const guard = { id: nextId(player), kind, level: 1, star: 0, breaks: 0, position: 0 };
  const { owned, history } = player.state.guards;
  owned.push(guard);
  if (!history.includes(kind)) history.push(kind);
  return guard;
}

/** Tells of guards that have just come. */
export function welcome(player: Player, guards: readonly OwnedGuard[]) {
  player.send(SM_Guard_AddItem, { addItems: toGuardItems(player, guards) });
  for (const guard of guards) tellChange(player, guard);
  sendBonds(player);
  sendAttributes(player);
}

export function tellChange(player: Player, guard: OwnedGuard) {
  for (const hear of player.game.all('guardChanged')) hear(player, guard);
}

/** Refuses unless the guard has nothing to do. */
export function needIdle(player: Player, guard: OwnedGuard) {
  need(!guard.position && !player.game.all('employs').some((employs) => employs(player, guard)), GUARD_IS_BUSY);
}

export function removeGuard(player: Player, guard: OwnedGuard) {
  player.state.guards.owned = guardsOf(player).filter((other) => other !== guard);
  player.send(SM_Guard_ReduceItem, { packUpdate: [], packDelete: [guard.id] });
}

/** A bond holds once all its kinds have been owned. */
export function bondsOf({ game, state }: Player) {
  const wasOwned = (kind: number) => state.guards.history.includes(kind);
  return game.tables.rows('GUARDTRAMMELSRESOURCE').filter(({ items = [] }) => items.every(wasOwned));
}

export function sendBonds(player: Player) {
  const trammelsIds = bondsOf(player).map(({ id = 0 }) => id);
  player.send(SM_GuardTrammelsInfo, { trammelsIds, historyGuardItemIds: player.state.guards.history });
}

/** What the guard itself has, wherever it stands. */
export function attributesOfGuard(player: Player, { kind, level, star, breaks }: OwnedGuard): Attributes {
  const { tables } = player.game;
  const row = tables.row('GUARDBASICRESOURCE', kind);
  const specials = [...specialRows(player, star), ...specialRows(player, breaks)];
  return sum(
    readAttributes(tables, row?.attr),
    scaled(readAttributes(tables, row?.updateAttr), level - 1),
    scaled(readAttributes(tables, row?.starAttr), star),
    ...specials.map(({ attrId = 0, max }) => ({ [attrId]: Number(max) })),
  );
}

export function toGuard(player: Player, { id, kind, level, star, breaks, position }: OwnedGuard): Guard {
  const special = (value?: string) => make(GuardSpecialAttr, { attrValue: toLong(Number(value)), level: 1 });
  const ofBreaks = specialRows(player, breaks).map(({ id, max }) =>
    make(BreakGuardSpecialAttr, { attrType: id, attr: special(max) }),
  );
  return make(Guard, {
    objectId: toLong(id),
    itemModelId: kind,
    num: 1,
    level,
    star,
    breakNum: breaks,
    battleOn: position > 0,
    battlePos: position,
    starSpecialAttrs: new Map(specialRows(player, star).map(({ id = 0, max }) => [id, special(max)])),
    breakGuardSpecialAttrs: new Map(ofBreaks.entries()),
  });
}

export function toGuardItems(player: Player, guards: readonly OwnedGuard[]): Map<number, Guard> {
  return new Map(guards.map((guard) => [guard.id, toGuard(player, guard)]));
}

/** Each star and each break brings the next special attribute, for as long as there are any. */
function specialRows({ game }: Player, count: number) {
  return game.tables.rows('GUARDSPECIALATTRRESOURCE').slice(0, count);
}
