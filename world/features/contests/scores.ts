import { Operation } from 'com/game/arena/constant/ArenaConst';
import { FightResult } from 'com/game/battleVision/constant/codes';
import { HOUR } from '../../game/Clock';
import { toLong } from '../../game/make';
import type { Player } from '../../game/Player';
import { looksOf } from '../profile/looks';
import { type Place, placeOf, ranking, type Score } from '../rank/server';
import { stageNames } from './content';

export const WIN_SCORE = 20;
export const LOSS_SCORE = -10;
export const STAGE_SCORE = 100;
const FIRST_SCORE = 65;
/** Between two made-up players. */
const RIVAL_STEP = 10;
const KEPT_FIGHTS = 20;

/** A line of a player's log. */
export interface Fight {
  rivalId: number;
  isDefence: boolean;
  won: boolean;
  change: number;
  time: number;
}

/** How a player does in one mode that goes by score. */
export interface Standing {
  score: number;
  /** The highest score that a fight has ever brought. */
  best?: number;
  wins: number;
  losses: number;
  /** The latest last. */
  log: Fight[];
}

/** What a fight has changed. */
export interface Scoring {
  change: number;
  rivalChange: number;
  oldStage: number;
  stage: number;
}

/** A newcomer's log starts with two defences, so that there is something to see. */
export function standingOf(player: Player, mode: string): Standing {
  const { standings } = player.state;
  const { players, now } = player.game;
  const defence = (place: number, won: boolean): Fight => {
    const rivalId = players.madeUp[place].state.id;
    const time = Math.max(player.state.profile.createdAt, now - (won ? 2 : 1) * HOUR);
    return { rivalId, isDefence: true, won, change: won ? WIN_SCORE : LOSS_SCORE, time };
  };
  standings[mode] ??= player.isMadeUp
    ? { score: players.madeUp.indexOf(player) * RIVAL_STEP, wins: 0, losses: 0, log: [] }
    : { score: FIRST_SCORE, wins: 0, losses: 0, log: [defence(2, true), defence(9, false)] };
  return standings[mode];
}

/** From 1. */
export function stageIn(player: Player, mode: string): number {
  return stageAt(standingOf(player, mode).score);
}

/** 0 for who has never fought. */
export function bestStageIn({ state }: Player, mode: string): number {
  const best = state.standings[mode]?.best;
  return best === undefined ? 0 : stageAt(best);
}

/** The fields of a player's row in the modes' messages. */
export function shownIn(player: Player, mode: string) {
  return { ...looksOf(player), value: toLong(standingOf(player, mode).score) };
}

/** The fields of the modes' messages that tell a player where he stands. */
export function positionIn(player: Player, mode: string) {
  const { places, own } = tableOf(player, mode);
  return { levelId: stageIn(player, mode), myRank: own.rank, myValue: toLong(own.score), rankNum: places.length };
}

/** The fields of a record in the modes' logs. */
export function recordOf({ isDefence, won, change, time }: Fight) {
  return {
    operation: isDefence ? Operation.DEFENCE : Operation.ATTACK,
    result: won ? FightResult.WIN : FightResult.LOSS,
    scoreChange: change,
    time: toLong(time),
  };
}

/** For the hook `ranks`. Real players count once they have taken part. */
export function scoreIn(mode: string): Score {
  return (player) => (player.isMadeUp || player.state.standings[mode] ? standingOf(player, mode).score : undefined);
}

/** The mode's ranking, the best first, and the player's place in it. */
export function tableOf(player: Player, mode: string): { places: Place[]; own: Place } {
  standingOf(player, mode);
  const places = ranking(player.game, scoreIn(mode));
  return { places, own: placeOf(player, places) };
}

/** Enters the player's challenge into the scores and logs of both. */
export function scoreFight(player: Player, rival: Player, mode: string, won: boolean): Scoring {
  const oldStage = stageIn(player, mode);
  const change = enter(player, mode, { rivalId: rival.state.id, isDefence: false, won });
  const rivalChange = enter(rival, mode, { rivalId: player.state.id, isDefence: true, won: !won });
  return { change, rivalChange, oldStage, stage: stageIn(player, mode) };
}

/** For a new season; wins and log stay. */
export function resetScore(player: Player, mode: string) {
  standingOf(player, mode).score = FIRST_SCORE;
}

export function stageAt(score: number): number {
  return Math.min(stageNames.length, 1 + Math.floor(score / STAGE_SCORE));
}

function enter(player: Player, mode: string, fight: Omit<Fight, 'change' | 'time'>): number {
  const standing = standingOf(player, mode);
  const change = Math.max(fight.won ? WIN_SCORE : LOSS_SCORE, -standing.score);
  standing.score += change;
  standing.best = Math.max(standing.best ?? 0, standing.score);
  standing[fight.won ? 'wins' : 'losses']++;
  standing.log = [...standing.log, { ...fight, change, time: player.game.now }].slice(-KEPT_FIGHTS);
  return change;
}
