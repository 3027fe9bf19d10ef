import { CM_FunctionClick, OpenId, SM_FunctionButtonClose, SM_FunctionButtonOpen } from 'com/zkProtocol/functionopen';
import { CM_FunctionReq } from 'com/zkProtocol/functionreq';
import { DAY, dayStart } from '../../game/Clock';
import { feature, on } from '../../game/feature';
import type { GameServer } from '../../game/GameServer';
import { make } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { whole } from '../console/words';
import { mainTask } from '../task/server';

declare module '../../game/feature' {
  interface PlayerState {
    functions: {
      open: number[];
      /** Opened functions that the player has looked at. */
      clicked: number[];
      /** Opened and closed by a developer, whatever the player has reached. */
      granted: number[];
      locked: number[];
      /** Opened or closed since the login: a broken line may have lost the word of it. */
      changed: number[];
      /** Functions of the features whose `begin` has run. */
      begun: number[];
    };
  }
  interface SharedState {
    /** When this server opened for the public. */
    openTime: number;
  }
  interface Feature {
    /** Keeps any function closed for as long as it says false. It is asked each second, and before the list goes out. */
    allows?(player: Player, functionId: number): boolean;
  }
}

/** A new world has been open for this many days. */
const DAYS_OPEN = 7;
/** The box button, the buttons that only open a list, and the bag's cell. */
const ofMainScreen = [10000, 30011, 30015, 39002, 39003, 39005];

export default feature({
  functions: ofMainScreen,
  isAlwaysTold: true,
  fresh: () => ({ functions: { open: [], clicked: [], granted: [], locked: [], changed: [], begun: [] } }),
  shared: ({ now }) => ({ openTime: dayStart(now) - DAYS_OPEN * DAY }),
  tell(player, { functions }, occasion) {
    if (occasion === 'entry') {
      functions.open = wanted(player);
      functions.changed = [];
      player.send(SM_FunctionButtonOpen, { ids: [...idsOf(player, functions.open, false), ...announced(player)] });
    } else if (occasion === 'return') repeatChanges(player);
    // All features are about to be told anyway.
    if (occasion === 'return' || occasion === 'time') applyChanges(player, true);
  },
  second: (player) => updateFunctions(player),
  answers: [
    on(CM_FunctionClick, noteClick),
    on(CM_FunctionReq, ({ idList }, player) => {
      const open = idList.filter((id) => isOpen(player, id));
      player.game.tell(player, 'asked', open);
    }),
  ],
  commands: {
    open: {
      takes: 'id ...',
      help: 'opens functions at any level',
      run: (player, ...ids) => openFunctions(player, readIds(ids)),
    },
    close: { takes: 'id ...', help: 'closes functions', run: (player, ...ids) => closeFunctions(player, readIds(ids)) },
  },
});

export function isOpen({ state }: Player, functionId: number): boolean {
  return state.functions.open.includes(functionId);
}

/** The server's day, from 1. */
export function serverDay({ now, shared }: GameServer): number {
  return Math.floor((now - shared.openTime) / DAY) + 1;
}

/** Opens and closes at once what a new level, task or condition has changed; else the next second does. */
export function updateFunctions(player: Player, isNew = true) {
  const opened = applyChanges(player, isNew);
  if (opened.length > 0) player.game.tell(player, 'opened', opened);
}

/** Whatever the player has reached; what a feature does not allow stays closed. */
export function openFunctions(player: Player, ids: readonly number[], isNew = true) {
  const { functions } = player.state;
  functions.granted = union(functions.granted, ids);
  functions.locked = without(functions.locked, ids);
  updateFunctions(player, isNew);
}

/** Without a celebration for each. */
export function openAllFunctions(player: Player) {
  openFunctions(player, served(player.game), false);
}

export function closeFunctions(player: Player, ids: readonly number[]) {
  const { functions } = player.state;
  functions.locked = union(functions.locked, ids);
  updateFunctions(player);
}

export function sendOpen(player: Player, ids: readonly number[], isNew: boolean) {
  player.send(SM_FunctionButtonOpen, { ids: idsOf(player, ids, isNew) });
}

function idsOf({ state }: Player, ids: readonly number[], isNew: boolean): OpenId[] {
  const { clicked } = state.functions;
  return ids.map((id) => make(OpenId, { id, isNew, isClick: clicked.includes(id) }));
}

/** Closed functions of which the client tells what opens them. */
function announced(player: Player): OpenId[] {
  return player.game.tables
    .rows('BUTTONSORTRESOURCE')
    .flatMap(({ id = 0, earlyShow }) => (earlyShow && !isOpen(player, id) ? [make(OpenId, { id, early: true })] : []));
}

/** Gives the functions that have opened. */
function applyChanges(player: Player, isNew: boolean): number[] {
  const { functions } = player.state;
  const open = wanted(player);
  const [opened, closed] = [without(open, functions.open), without(functions.open, open)];
  functions.open = open;
  functions.changed = union(functions.changed, opened, closed);
  sendChanges(player, opened, closed, isNew);
  return opened;
}

function repeatChanges(player: Player) {
  const { changed, open } = player.state.functions;
  const closed = without(changed, open);
  sendChanges(player, without(changed, closed), closed, false);
}

function sendChanges(player: Player, opened: number[], closed: number[], isNew: boolean) {
  if (closed.length > 0) player.send(SM_FunctionButtonClose, { ids: closed });
  if (opened.length > 0) sendOpen(player, opened, isNew);
}

/** What has been reached once stays so. */
function wanted(player: Player): number[] {
  const { game } = player;
  const { open, granted, locked } = player.state.functions;
  const reached = served(game).filter((id) => {
    const keys = game.tables.row('BUTTONSORTRESOURCE', id)?.openKey ?? [];
    return open.includes(id) || keys.every((key) => holds(player, key));
  });
  const conditions = game.all('allows');
  return without(union(reached, granted), locked).filter((id) => conditions.every((allows) => allows(player, id)));
}

/** In the order of the table. */
function served(game: GameServer): number[] {
  const claimed = new Set(game.all('functions').flat());
  return game.tables.rows('BUTTONSORTRESOURCE').flatMap(({ id = 0 }) => (claimed.has(id) ? [id] : []));
}

/** "1:8" wants level 8, "2:3" the third main task, "5:2" the second day of the server. */
function holds(player: Player, key: string): boolean {
  const [kind, value] = key.split(':').map(Number);
  if (kind === 1) return player.state.growth.level >= value;
  if (kind === 2) return (mainTask(player) || Number.POSITIVE_INFINITY) >= value;
  return kind === 5 && serverDay(player.game) >= value;
}

function noteClick({ id }: CM_FunctionClick, { state: { functions }, game }: Player) {
  if (game.tables.row('BUTTONSORTRESOURCE', id)) functions.clicked = union(functions.clicked, [id]);
}

function readIds(words: readonly string[]): number[] {
  need(words.length > 0);
  return words.map(whole);
}

function union(...lists: (readonly number[])[]): number[] {
  return [...new Set(lists.flat())];
}

function without(list: readonly number[], others: readonly number[]): number[] {
  return list.filter((id) => !others.includes(id));
}
