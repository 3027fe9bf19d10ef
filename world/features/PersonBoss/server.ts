/*
 * Runs the boss fights and sweeps of a player. A fight is handed to `challenge`, with `settle` to
 * take its result, while a sweep pays instead of fighting. Both end in `conclude`, which gives the
 * reward, counts the deed and sends the new state. Progress is a single map id, so all boss maps
 * up to that id count as passed.
 */
import {
  CM_PersonalBossChallenge,
  CM_PersonalBossDetail,
  CM_PersonalBossSweep,
  SM_PersonalBossDetail,
  SM_PersonalBossReward,
} from 'com/zkProtocol/personalboss';
import { feature, on } from '../../game/feature';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { currencies, items } from '../bag/goods';
import { give, pay, shownItems } from '../bag/server';
import { challenge } from '../battle/challenge';
import { fightOnMap, mapReward } from '../battle/maps';
import { hasPrivileges } from '../cards/server';
import { count } from '../task/server';
import { BOSS_DUNGEON, BOSS_FUNCTION, BOSS_MAP_TYPE, NO_SWEEP_LEFT, USUAL_SWEEPS } from './content';

declare module '../../game/feature' {
  interface PlayerState {
    /** The highest map passed, the map of the last fight if that was lost, and today's sweeps. */
    personalBoss: { passed: number; lostOn: number; sweeps: number };
  }
}

/** The only type of reward for which clients open their win screen. */
const SHOWN = 1;

export default feature({
  functions: [BOSS_FUNCTION],
  fresh: () => ({ personalBoss: { passed: 0, lostOn: 0, sweeps: 0 } }),
  tell: sendDetail,
  answers: [
    on(CM_PersonalBossDetail, (_, player) => sendDetail(player)),
    on(CM_PersonalBossChallenge, (_, player) => fight(player)),
    on(CM_PersonalBossSweep, sweep),
  ],
  // The price of a sweep goes by this count, so the reset also makes the day's first sweep free
  // again.
  midnight(_, { personalBoss }) {
    personalBoss.sweeps = 0;
  },
  measures: {
    BOSSES_BEATEN: ({ game, state }) => mapsOf(game).filter(({ id = 0 }) => id <= state.personalBoss.passed).length,
  },
});

function mapsOf({ tables }: Player['game']) {
  return tables.rows('MAPRESOURCE').filter(({ mapType }) => mapType === BOSS_MAP_TYPE);
}

function fight(player: Player) {
  const { game, state } = player;
  const boss = state.personalBoss;
  // With `passed` at 0 this finds the first map. It relies on the rows standing in rising order of
  // id, and after the last boss it finds none, which `need` has to refuse.
  const { id = 0, enterConditionDefs: [condition] = [] } = need(mapsOf(game).find(({ id = 0 }) => id > boss.passed));
  need(state.growth.level >= Number(condition.value));
  challenge(player, {
    dungeonType: BOSS_DUNGEON,
    ...fightOnMap(game, id),
    settle({ won }) {
      // Both fields are set before `conclude`, as that sends them to the player.
      if (won) boss.passed = id;
      boss.lostOn = won ? 0 : id;
      conclude(player, id, won);
    },
  });
}

function sweep({ mapId }: CM_PersonalBossSweep, player: Player) {
  const { tables } = player.game;
  const boss = player.state.personalBoss;
  const { mapType, sweepConsume: prices = [] } = need(tables.row('MAPRESOURCE', mapId));
  // The map id comes from the client and the table holds other maps too, so both the type and the
  // progress are checked before anything is paid.
  need(mapType === BOSS_MAP_TYPE && mapId <= boss.passed);
  // Privileges allow as many sweeps as there are prices, here 3 instead of 2. The limit also keeps
  // the index into the prices below in range.
  const allowance = hasPrivileges(player) ? prices.length : Number(tables.value(USUAL_SWEEPS));
  need(boss.sweeps < allowance, NO_SWEEP_LEFT);
  // Indexed by the sweeps done so far, so it has to come before the count rises: 0, then 20, then
  // 50 diamonds.
  pay(player, [items(currencies.Gold, prices[boss.sweeps])]);
  boss.sweeps++;
  conclude(player, mapId, true);
}

/**
 * A lost fight gives no goods, but it still counts as a deed and is answered, with status 1.
 */
function conclude(player: Player, mapId: number, won: boolean) {
  const goods = won ? mapReward(player.game, mapId) : [];
  give(player, goods);
  count(player, 'PERSONAL_BOSS');
  sendDetail(player);
  player.send(SM_PersonalBossReward, { mapId, status: won ? 0 : 1, type: SHOWN, rewards: shownItems(goods) });
}

function sendDetail(player: Player) {
  const { passed, lostOn, sweeps } = player.state.personalBoss;
  player.send(SM_PersonalBossDetail, { passMaxMapId: passed, challengeMaxMapId: lostOn, sweepTimes: sweeps });
}
