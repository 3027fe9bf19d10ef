import {
  ActivityVO,
  type CM_OpenActivity,
  SM_AllActivity,
  SM_OpenActivity,
  SM_SingleActivity,
} from 'com/zkProtocol/activity';
import { SECOND } from '../../game/Clock';
import { make, toLong, toMap } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { serverDay } from '../functions/server';
import { forgetBuys } from '../mall/server';
import { isRunning, type Run, runOf, runsOf } from './calendar';
import { refusals } from './content';
import { resourceIdOf } from './rows';

/** What a player has done in one run of an activity. */
export interface Standing {
  /** When that run began. */
  start: number;
  score: number;
  /** The part of the score that is not spent. */
  scoreLeft: number;
  claimedTiers: number[];
  tasks: Record<number, { progress: number; claims: number }>;
}

export interface RunRules {
  /** Its first and last day in the week, if not 1 and 7. */
  days?: readonly [first: number, last: number];
  /** It has one run that never ends. Otherwise an activity that is in no lane starts anew each week. */
  isLasting?: boolean;
  /** A player meets a new run, the first one too: the place to clear what the feature keeps of the one before. */
  begin?(player: Player): void;
}

declare module '../../game/feature' {
  interface PlayerState {
    /** By activity type. */
    activities: Record<number, Standing>;
  }
  interface Feature {
    /** By activity type. An activity runs without an entry too. */
    runs?: Record<number, RunRules>;
  }
}

/** In the present run. What is written while there is none is lost. */
export function standingOf(player: Player, activityId: number): Standing {
  const { game, state } = player;
  const run = runOf(game, activityId);
  if (!run) return newStanding(0);
  if (state.activities[activityId]?.start !== run.start) {
    state.activities[activityId] = newStanding(run.start);
    forgetBuys(player, [...boughtPacks(player, run.resourceId).keys()]);
    game.joined('runs')[activityId]?.begin?.(player);
  }
  return state.activities[activityId];
}

/** Refuses a request that comes outside the run. */
export function needRun(player: Player, activityId: number): Standing {
  need(isRunning(player.game, activityId), refusals.notRunning);
  return standingOf(player, activityId);
}

/** Clients never drop a record, so one that they may have of an activity without a run is told as over. */
export function sendAllActivities(player: Player, isEntry: boolean) {
  const { game, state } = player;
  const over = Object.entries(isEntry ? {} : state.activities)
    .map(([type, { start }]) => {
      // It may have lain ahead when another event took its turn.
      const end = Math.min(start, game.now);
      return { activityId: Number(type), resourceId: resourceIdOf(Number(type)), start: end, stop: end };
    })
    .filter(({ activityId }) => !runOf(game, activityId));
  player.send(SM_AllActivity, { activityVOs: [...runsOf(game), ...over].map((run) => toVo(player, run)) });
}

export function sendActivity(player: Player, activityId: number) {
  const run = runOf(player.game, activityId);
  if (run) player.send(SM_SingleActivity, { activityVO: toVo(player, run) });
}

/** The client asks by itself, so one that comes too late is told nothing. */
export function openActivity({ activityId }: CM_OpenActivity, player: Player) {
  const { game } = player;
  const run = runOf(game, activityId);
  if (!run || !isRunning(game, activityId)) return;
  const leftTime = Math.ceil((run.stop - game.now) / SECOND);
  player.send(SM_OpenActivity, {
    id: run.resourceId,
    activityId,
    addtionInfoMap: new Map([['OPEN_TIMES', '1']]),
    leftTime,
  });
  sendActivity(player, activityId);
}

function boughtPacks({ game, state }: Player, resourceId: number): Map<number, number> {
  const isOfRun = ([id]: [number, number]) => game.tables.row('MALLRESOURCE', id)?.activityOnlyId === resourceId;
  return new Map([...toMap(state.mallBuys)].filter(isOfRun));
}

function newStanding(start: number): Standing {
  return { start, score: 0, scoreLeft: 0, claimedTiers: [], tasks: {} };
}

function toVo(player: Player, { activityId, resourceId, start, stop }: Run): ActivityVO {
  const { score, scoreLeft, claimedTiers } = standingOf(player, activityId);
  return make(ActivityVO, {
    id: resourceId,
    activityId,
    progressMap: boughtPacks(player, resourceId),
    activityScore: score,
    activityRemainScore: scoreLeft,
    gainScoreRewardList: [...claimedTiers],
    startTime: toLong(start),
    stopTime: toLong(stop),
    openServerDay: serverDay(player.game),
  });
}
