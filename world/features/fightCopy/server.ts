/*
 * Runs the fights and daily sweeps on the two kinds of copy map. A request to change to such a map
 * becomes a challenge, and settling it turns the rounds taken into a grade, pays if that grade
 * beats the stored one and sends the map lists again. A stored grade is also what permits a sweep,
 * which pays the same map reward without a fight. Grades last, while the sweep counts are emptied
 * at midnight.
 */
import { SM_BloodTownMapInfo } from 'com/zkProtocol/bloodtown';
import { SM_EvilSquareMapInfo } from 'com/zkProtocol/evilsquare';
import {
  CM_ChangeMap,
  CM_SweepMap,
  SM_ChangeProgressOrRound,
  SM_DetailInfoInBattle,
  SM_PassMap,
  SM_SweepMap,
} from 'com/zkProtocol/world';
import { feature, on } from '../../game/feature';
import { toMap } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { give, shownItems } from '../bag/server';
import { challenge } from '../battle/challenge';
import { fightOnMap, mapReward } from '../battle/maps';
import { isOpen } from '../functions/server';
import { NO_SWEEP_LEFT } from '../PersonBoss/content';
import { count } from '../task/server';
import { BLOOD_TOWN_FUNCTION, COPY_DUNGEON, Copy, KILL_CITY_FUNCTION } from './content';

declare module '../../game/feature' {
  interface PlayerState {
    /** The best grade and today's sweeps, by map. */
    copies: { grades: Record<number, number>; sweeps: Record<number, number> };
  }
}

const DAILY_SWEEPS = 2;
/**
 * Used both to set up the fight and as the progress reported for a win, so the two stay equal.
 */
const MONSTERS = 2;
const functionOfCopy = { [Copy.BLOOD_TOWN]: BLOOD_TOWN_FUNCTION, [Copy.KILL_CITY]: KILL_CITY_FUNCTION };

export default feature({
  functions: Object.values(functionOfCopy),
  fresh: () => ({ copies: { grades: {}, sweeps: {} } }),
  tell: sendMaps,
  answers: [on(CM_ChangeMap, fight), on(CM_SweepMap, sweep)],
  midnight(_, { copies }) {
    copies.sweeps = {};
  },
});

function fight({ mapId }: CM_ChangeMap, player: Player, usual: () => void) {
  const { game } = player;
  const type = game.tables.row('MAPRESOURCE', mapId)?.mapType ?? 0;
  // Other map types, and unknown ids whose type falls back to 0, go on to the usual map change.
  if (!functionOfCopy[type]) return usual();
  need(isOpen(player, functionOfCopy[type]));
  const { grades } = player.state.copies;
  challenge(player, {
    dungeonType: COPY_DUNGEON,
    ...fightOnMap(game, mapId, MONSTERS),
    pay: () => player.send(SM_DetailInfoInBattle, { currMapId: mapId, currRound: 1, limitRound: 1 }),
    settle({ won, rounds }) {
      // The last matching row is the best grade: 3 rounds meet the limits 20 and 4 but not 2,
      // which gives grade 4.
      const earned = game.tables
        .rows('COPYEVALUATIONRESOURCE')
        .findLast((row) => row.type === type && rounds <= row.passtime!);
      // A win in more than 20 rounds matches no row and gets 0, so it neither pays nor opens the
      // map for sweeps.
      const passLevel = won ? (earned?.passlevel ?? 0) : 0;
      // Only a better grade pays; the daily rewards come from sweeps.
      const isBetter = passLevel > (grades[mapId] ?? 0);
      const goods = isBetter ? mapReward(game, mapId) : [];
      if (isBetter) grades[mapId] = passLevel;
      give(player, goods);
      count(player, 'FIGHT_COPY');
      player.send(SM_ChangeProgressOrRound, { currRound: 1, currProgress: won ? MONSTERS : 0, useTime: rounds });
      // Before the maps, as the client takes the old grade from those that it holds.
      player.send(SM_PassMap, { mapId, passLevel, passTime: rounds, rewardItemMap: shownItems(goods) });
      sendMaps(player);
    },
  });
}

function sweep({ mapId }: CM_SweepMap, player: Player) {
  const { grades, sweeps } = player.state.copies;
  const made = sweeps[mapId] ?? 0;
  need(grades[mapId]);
  need(made < DAILY_SWEEPS, NO_SWEEP_LEFT);
  const goods = mapReward(player.game, mapId);
  sweeps[mapId] = made + 1;
  give(player, goods);
  count(player, 'FIGHT_COPY');
  player.send(SM_SweepMap, { mapId, rewardItems: shownItems(goods) });
  sendMaps(player);
}

function sendMaps(player: Player) {
  const { grades, sweeps } = player.state.copies;
  const infoOf = (type: number) => {
    // Both records mix the maps of the two types, so the type of the map's row decides which
    // message an entry goes into.
    const own = (byMap: Record<number, number>) =>
      new Map([...toMap(byMap)].filter(([id]) => player.game.tables.row('MAPRESOURCE', id)?.mapType === type));
    return { passRecordMap: own(grades), dailySweepMap: own(sweeps) };
  };
  player.send(SM_BloodTownMapInfo, infoOf(Copy.BLOOD_TOWN));
  player.send(SM_EvilSquareMapInfo, infoOf(Copy.KILL_CITY));
}
