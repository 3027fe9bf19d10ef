/*
 * Lets a player climb one tower per race, a level at a time, and sweep levels already passed for a
 * smaller reward. One request serves both: the stored highest level decides whether it is a fight
 * or a sweep. Sweeps come from a free stock that refills by the hour and from a bought stock that
 * does not. `sendInfo` refills what is due before it reports, so the other methods end by calling
 * it.
 */
import { guardTypesOfRace } from 'com/game/raceTower/model/guardTypes';
import {
  CM_BuyRaceTowerSweepTime,
  CM_ChallengeRaceTower,
  RaceTowerVo,
  SM_RaceFightResult,
  SM_RaceTowerInfo,
} from 'com/zkProtocol/racetower';
import { DAY, dayStart, HOUR } from '../../game/Clock';
import { feature, on } from '../../game/feature';
import { make, toLong } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { currencies, type Goods, items, readGoods } from '../bag/goods';
import { give, pay, reward, shownInfos } from '../bag/server';
import { challenge } from '../battle/challenge';
import { monsters } from '../battle/teams';
import { guardById } from '../guard/guards';
import { teamWith } from '../guard/team';
import { NO_SWEEP_LEFT } from '../PersonBoss/content';
import { count } from '../task/server';
import { ALL_BOUGHT, MOST_BOUGHT, RACE_CLOSED, RACE_DUNGEON, RACE_FUNCTION, SWEEP_PRICES } from './content';

declare module '../../game/feature' {
  interface PlayerState {
    raceTower: {
      /** The highest level passed, by race. */
      levels: Record<number, number>;
      /** Sweeps left. */
      free: number;
      /**
       * Bought sweeps not yet used; they outlast midnight, unlike the count below, which sets the
       * price and the daily limit.
       */
      bought: number;
      boughtToday: number;
      /** When the next free sweep comes; 0 while none is missing. */
      recoverAt: number;
    };
  }
}

const FREE_SWEEPS = 2;
const MOST_GUARDS = 3;

export default feature({
  functions: [RACE_FUNCTION],
  after: ['guard'],
  fresh: () => ({ raceTower: { levels: {}, free: FREE_SWEEPS, bought: 0, boughtToday: 0, recoverAt: 0 } }),
  tell: sendInfo,
  answers: [on(CM_ChallengeRaceTower, fightOrSweep), on(CM_BuyRaceTowerSweepTime, buySweep)],
  // The refill itself happens inside `sendInfo`; this only notices that one is due.
  second(player, { raceTower }) {
    if (raceTower.recoverAt > 0 && raceTower.recoverAt <= player.game.now) sendInfo(player);
  },
  midnight(_, { raceTower }) {
    raceTower.boughtToday = 0;
  },
});

function fightOrSweep({ race, level, guardMap }: CM_ChallengeRaceTower, player: Player) {
  const { game } = player;
  const { levels } = player.state.raceTower;
  const row = need(game.tables.rows('RACETOWERRESOURCE').find((row) => row.race === race && row.level === level));
  // The table counts Sunday as 1, `getUTCDay` as 0. Noon is used because a local midnight can fall
  // on another UTC day: at UTC+8, Monday begins on Sunday at 16:00 UTC, but its noon is Monday at
  // 04:00 UTC, which gives 2.
  const weekday = new Date(dayStart(game.now) + DAY / 2).getUTCDay() + 1;
  need(game.tables.row('RACETOWERTYPERESOURCE', race)?.openTime?.includes(weekday), RACE_CLOSED);
  const passed = levels[race] ?? 0;
  // With level 2 passed, levels 1 and 2 are swept, 3 is fought, and a higher one is refused below.
  // The weekday has been checked for both ways.
  if (level <= passed) return sweep(player, readGoods(row.sweepReward));

  const guardList = [...guardMap.values()];
  const guards = guardList.map((id) => need(guardById(player, id)));
  const typeOf = (kind: number) => game.tables.row('GUARDBASICRESOURCE', kind)?.type ?? 0;
  // The set compares guard objects, so it finds a guard named twice if `guardById` gives the same
  // object for the same id.
  need(level === passed + 1 && guards.length <= MOST_GUARDS && new Set(guards).size === guards.length);
  need(guards.every(({ kind }) => guardTypesOfRace[race].includes(typeOf(kind))));
  challenge(player, {
    dungeonType: RACE_DUNGEON,
    mapId: row.mapId,
    own: teamWith(player, guards),
    enemy: monsters(game, [row.bossId!], row.bossLevel!),
    // A lost fight gives no goods and leaves the level as it was, but it still counts for the task
    // and is reported.
    settle({ won }) {
      const goods = won ? readGoods(row.firstReward) : [];
      if (won) levels[race] = level;
      give(player, goods);
      count(player, 'RACE_TOWER');
      sendInfo(player);
      player.send(SM_RaceFightResult, { race, level, win: won, itemInfos: shownInfos(goods), guardList });
    },
  });
}

function sweep(player: Player, goods: Goods[]) {
  const tower = player.state.raceTower;
  need(tower.free + tower.bought > 0, NO_SWEEP_LEFT);
  // Free sweeps go first, since they grow back and bought ones do not.
  if (tower.free > 0) tower.free--;
  else tower.bought--;
  // A countdown that is already running is kept, so a second sweep does not put off the first
  // refill.
  tower.recoverAt ||= player.game.now + HOUR;
  reward(player, goods);
  sendInfo(player);
}

function buySweep({ buyNum }: CM_BuyRaceTowerSweepTime, player: Player) {
  const { tables } = player.game;
  const tower = player.state.raceTower;
  const prices: number[] = tables.value(SWEEP_PRICES);
  need(buyNum === 1);
  need(tower.boughtToday < Number(tables.value(MOST_BOUGHT)), ALL_BOUGHT);
  // The prices 20 and 40 serve the first two purchases of a day; the third has no entry and costs
  // the last price, 40.
  pay(player, [items(currencies.Gold, prices[tower.boughtToday] ?? prices.at(-1))]);
  tower.bought++;
  tower.boughtToday++;
  sendInfo(player);
}

/**
 * Sweeps at 10:00 and 10:20 leave none free and a refill due at 11:00. That one brings 1 and sets
 * 12:00; the next brings 2 and stops the clock with 0. The loop catches up after an absence, and
 * it counts on from the time that was due, not from now, so no waiting time is lost.
 */
function recoverSweeps({ game, state: { raceTower } }: Player) {
  while (raceTower.recoverAt > 0 && raceTower.recoverAt <= game.now) {
    raceTower.recoverAt = ++raceTower.free < FREE_SWEEPS ? raceTower.recoverAt + HOUR : 0;
  }
}

function sendInfo(player: Player) {
  // Must come before the state is read, or the message would show the old stock and a refill time
  // that has passed.
  recoverSweeps(player);
  const { levels, free, bought, boughtToday, recoverAt } = player.state.raceTower;
  const races = player.game.tables.rows('RACETOWERTYPERESOURCE').map(({ id }) => id!);
  player.send(SM_RaceTowerInfo, {
    raceTowerVoMap: new Map(races.map((race) => [race, make(RaceTowerVo, { race, level: levels[race] ?? 0 })])),
    freeSweepTime: free,
    paySweepTimes: bought,
    paySweepTimesByToday: boughtToday,
    nextRecoverTime: toLong(recoverAt),
  });
}
