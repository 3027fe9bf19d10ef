/*
 * Runs the boss challenges of two activities with the same code. The state holds, for each
 * activity, the ids of the beaten bosses in order, and the length of that list tells which boss is
 * next. The activities differ only in their messages, which carry the same facts under different
 * field names.
 */
import {
  CM_SevenMonstersChallenge,
  SM_SevenMonstersChallengeResult,
  SM_SevenMonstersInfo,
} from 'com/zkProtocol/kelderchellenge';
import { ItemTipMesg } from 'com/zkProtocol/packet';
import { CM_SevenDesireChallenge, SM_SevenDesireInfo, SM_SevenDesireReport } from 'com/zkProtocol/sevendesire';
import { feature, on } from '../../game/feature';
import { make } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { isRunning } from '../activities/calendar';
import { resourceIdOf } from '../activities/rows';
import { needRun } from '../activities/runs';
import { goodsOfReward } from '../activities/score';
import { itemOf } from '../bag/goods';
import { give } from '../bag/server';
import { challenge } from '../battle/challenge';
import { monsters } from '../battle/teams';
import { BOSS_DUNGEON, bosses, COLLEGE_FUNCTION, NOT_NEXT, SEVEN_DESIRES, SEVEN_MONSTERS } from './content';

declare module '../../game/feature' {
  interface PlayerState {
    /** By activity. */
    beatenBosses: Record<number, number[]>;
  }
}

const activities = [SEVEN_MONSTERS, SEVEN_DESIRES];

export default feature({
  functions: [COLLEGE_FUNCTION],
  // The egg and the search lead to the bosses too.
  isAlwaysTold: true,
  // There are no lists at first: each is made, or emptied, when a run of its activity begins. Code
  // that reads one must first know that the activity is running, as tell and fight do.
  fresh: () => ({ beatenBosses: {} }),
  runs: Object.fromEntries(
    activities.map((id) => [id, { begin: ({ state }: Player) => (state.beatenBosses[id] = []) }]),
  ),
  tell(player) {
    for (const activityId of activities) if (isRunning(player.game, activityId)) sendBeaten(player, activityId);
  },
  answers: [
    on(CM_SevenMonstersChallenge, ({ bossId }, player) => fight(player, SEVEN_MONSTERS, bossId)),
    on(CM_SevenDesireChallenge, ({ bossId }, player) => fight(player, SEVEN_DESIRES, bossId)),
  ],
});

function fight(player: Player, activityId: number, bossId: number) {
  const { game } = player;
  needRun(player, activityId);
  const beaten = player.state.beatenBosses[activityId];
  // The id in the request is that of a challenge row, not of a monster.
  const row = game.tables.row('ACTIVITYCHALLENGERESOURCE', bossId);
  // The row must belong to this activity and be the next in order. With one boss beaten only
  // number 2 passes, and a beaten boss, a later one or an unknown id gets the same notice. Once
  // all three are beaten there is no number 4, so nothing passes.
  need(row?.activityId === resourceIdOf(activityId) && row.num === beaten.length + 1, NOT_NEXT);
  // The rows are numbered in the order of this list, so the count of beaten bosses is also the
  // place of the next one. The check above keeps it within the list.
  const { monster, level } = bosses[beaten.length];
  challenge(player, {
    dungeonType: BOSS_DUNGEON,
    enemy: monsters(game, [monster], level),
    // A loss is answered too, with an empty list of tips, and the same boss stays next.
    settle({ won }) {
      const goods = won ? goodsOfReward(game, row?.rewardDefs) : [];
      if (won) beaten.push(bossId);
      give(player, goods);
      const tips = goods.map((each) => make(ItemTipMesg, { itemModelId: itemOf(each), num: each.count }));
      if (activityId === SEVEN_DESIRES) player.send(SM_SevenDesireReport, { activityId, isWin: won, itemTips: tips });
      else player.send(SM_SevenMonstersChallengeResult, { activityId, win: won, tipMesgs: tips });
      // Comes after the new id is added, so the client learns at once that the next boss is open.
      sendBeaten(player, activityId);
    },
  });
}

function sendBeaten(player: Player, activityId: number) {
  const beaten = player.state.beatenBosses[activityId];
  if (activityId === SEVEN_DESIRES) player.send(SM_SevenDesireInfo, { activityId, finishChallenges: beaten });
  else player.send(SM_SevenMonstersInfo, { activityId, challengedBossIds: beaten });
}
