import type { long } from 'com/common/connect/utils/long';
import { SM_EnterDungeon } from 'com/zkProtocol/dungeon';
import { SM_BattleReportSection } from 'com/zkProtocol/fight';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { STILL_FIGHTING } from './content';
import { type Bout, decide, USUAL_MAP } from './reports';
import { type Team, teamOf } from './teams';

interface Terms {
  /** It needs a row in DUNGEONRESOURCE: `dungeonRow` makes one. */
  dungeonType: number;
  /** Above 0; it chooses the picture. */
  mapId?: number;
  /** Takes the price or a try, once it is sure that the player is free to fight. It may still refuse. */
  pay?(): void;
}

/** One fight. */
interface Duel extends Terms {
  enemy: Team;
  /** The player's own team unless given. */
  own?: Team;
  /** Changes the mode's state, then sends its result. */
  settle(bout: Bout): void;
}

/** Several fights in one dungeon. */
interface Series extends Terms {
  /** Those to be shown, each made with `decide`. Without any the series is settled at once, and nothing is entered. */
  bouts(): Bout[];
  /** Sends what the mode says before a bout's report. */
  announce?(index: number): void;
  /** The mode calls `nextBout` for each bout, and once more to settle; the end of a playback moves nothing. */
  isAskedFor?: boolean;
  settle(): void;
}

/** A player's time in a dungeon. */
interface Stay {
  series: Series;
  bouts: Bout[];
  /** How many have been sent. */
  shown: number;
  isSettled: boolean;
}

const stays = new WeakMap<Player, Stay>();

/**
 * The live fight of every mode: enters the dungeon and sends the report. `settle` runs exactly once: when the client
 * has played the last bout, or before that when it leaves the dungeon or loses its link. In the last case what `settle`
 * sends is lost, and the mode's `tell` brings the client up to date. Refuses while the player is in a dungeon.
 */
export function challenge(player: Player, terms: Duel | Series) {
  need(!isInDungeon(player), STILL_FIGHTING);
  terms.pay?.();
  const series = 'bouts' in terms ? terms : asSeries(player, terms);
  const bouts = series.bouts();
  if (bouts.length === 0) return series.settle();
  stays.set(player, { series, bouts, shown: 0, isSettled: false });
  player.send(SM_EnterDungeon, { dungeonType: series.dungeonType, mapId: series.mapId || USUAL_MAP });
  if (!series.isAskedFor) nextBout(player);
}

export function isInDungeon(player: Player): boolean {
  return stays.has(player);
}

/** Sends the next bout, or settles when there is none. */
export function nextBout(player: Player) {
  const stay = stays.get(player);
  if (!stay || stay.isSettled) return;
  const bout = stay.bouts.at(stay.shown);
  if (!bout) return settle(stay);
  stay.series.announce?.(stay.shown);
  stay.shown++;
  player.send(SM_BattleReportSection, { reportVO: bout.report });
}

/** A client tells this again when it has watched a report again; only the first word on the present bout counts. */
export function finishBout(player: Player, reportId: long) {
  const stay = stays.get(player);
  if (!stay || stay.series.isAskedFor) return;
  if (stay.bouts[stay.shown - 1].reportId === reportId.toNumber()) nextBout(player);
}

export function leaveDungeon(player: Player) {
  const stay = stays.get(player);
  stays.delete(player);
  if (stay) settle(stay);
}

function settle(stay: Stay) {
  if (stay.isSettled) return;
  stay.isSettled = true;
  stay.series.settle();
}

function asSeries(player: Player, { dungeonType, mapId, own = teamOf(player), enemy, settle }: Duel): Series {
  const bout = decide(player.game, own, enemy, mapId || USUAL_MAP);
  return { dungeonType, mapId, bouts: () => [bout], settle: () => settle(bout) };
}
