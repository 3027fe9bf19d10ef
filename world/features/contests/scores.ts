import { HOUR } from '../../game/Clock';
import type { Player } from '../../game/Player';
import { type Place, placeOf, ranking, type Score } from '../rank/server';

export const WIN_SCORE = 20;
export const LOSS_SCORE = -10;
export const STAGE_SCORE = 100;
export const STAGES = 3;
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
    return { rivalId, isDefence: true, won, change: won ? WIN_SCORE : LOSS_SCORE, time: now - (won ? 2 : 1) * HOUR };
  };
  standings[mode] ??= player.isMadeUp
    ? { score: players.madeUp.indexOf(player) * RIVAL_STEP, wins: 0, losses: 0, log: [] }
    : { score: FIRST_SCORE, wins: 0, losses: 0, log: [defence(2, true), defence(9, false)] };
  return standings[mode];
}

/** From 1 to `STAGES`. */
export function stageIn(player: Player, mode: string): number {
  return Math.min(STAGES, 1 + Math.floor(standingOf(player, mode).score / STAGE_SCORE));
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

function enter(player: Player, mode: string, fight: Omit<Fight, 'change' | 'time'>): number {
  const standing = standingOf(player, mode);
  const change = Math.max(fight.won ? WIN_SCORE : LOSS_SCORE, -standing.score);
  standing.score += change;
  standing[fight.won ? 'wins' : 'losses']++;
  standing.log = [...standing.log, { ...fight, change, time: player.game.now }].slice(-KEPT_FIGHTS);
  return change;
}
