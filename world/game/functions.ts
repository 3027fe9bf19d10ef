/*
 * Keeps track of which functions, the buttons of the client, are open to a player. At login and
 * whenever something new is reached, `reached` checks the keys of the table rows against the
 * player's progress, and the result is merged into the saved state. Functions can also be opened
 * and closed by hand; a closed one is locked, so that progress does not open it again.
 */
import { SM_AllActivity } from 'com/zkProtocol/activity';
import { CM_FunctionClick, OpenId, SM_FunctionButtonClose, SM_FunctionButtonOpen } from 'com/zkProtocol/functionopen';
import type { GameServer } from './GameServer';
import { make } from './make';
import type { Player } from './Player';
import { mainTask } from './tasks';

/**
 * An id should not be in `open` and `locked` at once: `openFunctions` and `closeFunctions` move it
 * from one to the other.
 */
export interface FunctionsState {
  open: number[];
  /** Opened functions that the player has looked at. */
  clicked: number[];
  /** Closed by a developer, whatever the player has reached. */
  locked: number[];
}

const dayMs = 86_400_000;

export function newFunctions(): FunctionsState {
  return { open: [], clicked: [], locked: [] };
}

export function installFunctions(game: GameServer) {
  game.onEntry((player) => {
    // Buttons show the time of their activities, so these come first.
    player.send(SM_AllActivity, { activityVOs: [] });
    const { functions } = player.state;
    // Saved functions stay open even if their keys no longer hold, and those that came into reach
    // while the player was away join them. The set removes duplicates.
    functions.open = [...new Set([...functions.open, ...reached(player)])];
    sendOpen(player, functions.open, false);
  });

  game.on(CM_FunctionClick, ({ id }, player) => {
    const { clicked } = player.state.functions;
    // The id comes from the client, so it is saved only if the table knows it, and only once.
    if (!clicked.includes(id) && game.tables.row('BUTTONSORTRESOURCE', id)) clicked.push(id);
  });
}

/** Opens what a new level or task has brought into reach. */
export function openReached(player: Player) {
  const { open } = player.state.functions;
  // Open functions are left out, or they would be announced as new again.
  openFunctions(
    player,
    reached(player).filter((id) => !open.includes(id)),
  );
}

export function openFunctions(player: Player, ids: readonly number[]) {
  const { functions } = player.state;
  functions.open = [...new Set([...functions.open, ...ids])];
  // Opening by hand lifts the lock as well.
  functions.locked = functions.locked.filter((id) => !ids.includes(id));
  if (ids.length > 0) sendOpen(player, ids, true);
}

export function closeFunctions(player: Player, ids: number[]) {
  const { functions } = player.state;
  functions.open = functions.open.filter((id) => !ids.includes(id));
  // Without the lock, the next `openReached` would bring the function straight back.
  functions.locked = [...new Set([...functions.locked, ...ids])];
  player.send(SM_FunctionButtonClose, { ids });
}

function sendOpen(player: Player, ids: readonly number[], isNew: boolean) {
  const { clicked } = player.state.functions;
  player.send(SM_FunctionButtonOpen, {
    ids: ids.map((id) => make(OpenId, { id, isNew, isClick: clicked.includes(id) })),
  });
}

function reached(player: Player): number[] {
  const { locked } = player.state.functions;
  const rows = player.game.tables.rows('BUTTONSORTRESOURCE');
  // All keys of a row must hold; a row without keys passes at once and is open from the start.
  return rows
    .filter(({ openKey = [] }) => openKey.every((key: string) => holds(player, key)))
    .map(({ id }) => id as number)
    .filter((id) => !locked.includes(id));
}

/** "1:8" wants level 8, "2:3" the third main task, "5:2" the second day of the server. */
function holds(player: Player, key: string): boolean {
  const [kind, value] = key.split(':').map(Number);
  const task = mainTask(player);
  if (kind === 1) return player.state.growth.level >= value;
  // A main task of 0 meets any wanted number.
  if (kind === 2) return task === 0 || task >= value;
  // Days are steps of 24 hours from `openTime`: after 25 hours the quotient is rounded down to 1,
  // plus 1 is day 2, and "5:2" holds. A key of an unknown kind does not hold, so its function
  // stays closed.
  return kind === 5 && Math.floor((Date.now() - player.game.openTime) / dayMs) + 1 >= value;
}
