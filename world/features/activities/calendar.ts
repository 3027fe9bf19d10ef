import { lanes } from '../../content/menus';
import { withChildren } from '../../content/planned';
import { DAY, dayStart, SECOND } from '../../game/Clock';
import type { GameServer } from '../../game/GameServer';
import { resourceIdOf } from './rows';

declare module '../../game/feature' {
  interface SharedState {
    calendar: {
      /** When the first week began. */
      start: number;
      /** By lane: the event that was started by hand, and in which week. */
      chosen: Record<number, { functionId: number; week: number }>;
    };
  }
}

/** An activity's time in the present week. Its last second is `stop`. */
export interface Run {
  activityId: number;
  resourceId: number;
  start: number;
  stop: number;
}

interface Turn {
  lane: number;
  /** The function of the event. */
  event: number;
}

/** The party shows the tasks of the talent event, and would be empty without it. */
const [PARTY, TALENTS] = [30071, 30085];

const WEEK_DAYS = 7;
const FIRST_DAY = 3;
const LASTING_DAYS = 3650;

const turnOfFunction = new Map<number, Turn>();
const turnOfActivity = new Map<number, Turn>();
lanes.forEach((events, lane) => {
  for (const event of events) {
    const turn = { lane, event: event.id };
    for (const { id } of withChildren([event])) turnOfFunction.set(id, turn);
    for (const activityId of event.row.activityId ?? []) turnOfActivity.set(activityId, turn);
  }
});

export function newCalendar(now: number) {
  return { start: dayStart(now) - (FIRST_DAY - 1) * DAY, chosen: {} };
}

/** It may lie ahead or be over. An activity without a row has none, nor one whose event has not its turn. */
export function runOf(game: GameServer, activityId: number): Run | undefined {
  const resourceId = resourceIdOf(activityId);
  if (!game.tables.row('ACTIVITYRESOURCE', resourceId) || !hasTurn(game, turnOfActivity.get(activityId))) return;
  const rules = game.joined('runs')[activityId];
  const [first, last] = rules?.days ?? [1, rules?.isLasting ? LASTING_DAYS : WEEK_DAYS];
  const begin = game.shared.calendar.start + (rules?.isLasting ? 0 : weekOf(game) * WEEK_DAYS * DAY);
  return { activityId, resourceId, start: begin + (first - 1) * DAY, stop: begin + last * DAY - SECOND };
}

export function runsOf(game: GameServer): Run[] {
  return game.tables.rows('ACTIVITYRESOURCE').flatMap(({ activityId = 0 }) => runOf(game, activityId) ?? []);
}

export function isRunning(game: GameServer, activityId: number): boolean {
  const run = runOf(game, activityId);
  return run !== undefined && run.start <= game.now && game.now < run.stop + SECOND;
}

/** From 1; 0 while it does not run. */
export function dayOfRun(game: GameServer, activityId: number): number {
  const run = runOf(game, activityId);
  return run && isRunning(game, activityId) ? Math.floor((game.now - run.start) / DAY) + 1 : 0;
}

/** An event and its tabs are open only in their week, and a function with activities only while the first one runs. */
export function isInSeason(game: GameServer, functionId: number): boolean {
  const [activityId] = game.tables.row('BUTTONSORTRESOURCE', functionId)?.activityId ?? [];
  return hasTurn(game, turnOfFunction.get(functionId)) && (!activityId || isRunning(game, activityId));
}

export function takesTurns(functionId: number): boolean {
  return turnOfFunction.has(functionId);
}

/** Gives an event its lane for the rest of the week. */
export function startEvent(game: GameServer, functionId: number) {
  for (const id of functionId === PARTY ? [PARTY, TALENTS] : [functionId]) {
    const turn = turnOfFunction.get(id);
    if (turn) game.shared.calendar.chosen[turn.lane] = { functionId: turn.event, week: weekOf(game) };
  }
}

/** What is in no lane always has. */
function hasTurn(game: GameServer, turn: Turn | undefined): boolean {
  if (!turn) return true;
  const [week, events] = [weekOf(game), lanes[turn.lane]];
  const chosen = game.shared.calendar.chosen[turn.lane];
  return turn.event === (chosen?.week === week ? chosen.functionId : events[week % events.length].id);
}

function weekOf({ now, shared }: GameServer): number {
  return Math.max(0, Math.floor((now - shared.calendar.start) / (WEEK_DAYS * DAY)));
}
