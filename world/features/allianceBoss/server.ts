import {
  CM_AllianceBossChallenge,
  CM_AllianceBossFightEnd,
  SM_AllianceBossBattleResult,
  SM_AllianceBossMainInfo,
} from 'com/zkProtocol/allianceboss';
import { DAY, dayStart } from '../../game/Clock';
import { feature, on } from '../../game/feature';
import { toLong } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { goodsOfReward } from '../activities/score';
import { allianceOf, needAlliance } from '../alliance/alliances';
import { give, shownItems } from '../bag/server';
import { challenge } from '../battle/challenge';
import { Monster } from '../battle/content';
import { decide } from '../battle/reports';
import { monsters, teamOf } from '../battle/teams';
import { NO_TRIES } from '../contests/content';
import { BOSS, BOSS_DUNGEON, BOSS_FUNCTION } from './content';

declare module '../../game/feature' {
  interface PlayerState {
    /** Today's fights and their damage. `unpaid` is the damage of a fight whose end the client has not reported. */
    allianceBoss: { fights: number; damage: number; unpaid: number | null };
  }
}

const TRIES = 3;
const RANK_TYPE = 29;

export default feature({
  functions: [BOSS_FUNCTION],
  after: ['alliance'],
  fresh: () => ({ allianceBoss: { fights: 0, damage: 0, unpaid: null } }),
  madeUp({ state }, place) {
    state.allianceBoss.damage = 500 * (place + 1);
  },
  midnight(_, { allianceBoss }) {
    allianceBoss.fights = allianceBoss.damage = 0;
  },
  tell(player, _, occasion) {
    if (occasion === 'entry' || occasion === 'return') pay(player);
    sendBoss(player);
  },
  allianceChanged: sendBoss,
  ranks: { [RANK_TYPE]: (player) => (allianceOf(player) && player.state.allianceBoss.damage) || undefined },
  answers: [on(CM_AllianceBossChallenge, fight), on(CM_AllianceBossFightEnd, (_, player) => pay(player))],
});

function sendBoss(player: Player) {
  const remainNumber = allianceOf(player) ? TRIES - player.state.allianceBoss.fights : 0;
  const settleTime = toLong(dayStart(player.game.now) + DAY);
  player.send(SM_AllianceBossMainInfo, { bossId: BOSS, remainNumber, settleTime });
}

function fight(_: CM_AllianceBossChallenge, player: Player) {
  const { game, state } = player;
  const own = state.allianceBoss;
  needAlliance(player);
  need(own.fights < TRIES, NO_TRIES);
  need(own.unpaid === null);
  challenge(player, {
    dungeonType: BOSS_DUNGEON,
    bouts() {
      const bout = decide(game, teamOf(player), monsters(game, [Monster.SLIME_KING], state.growth.level));
      own.fights++;
      own.unpaid = bout.damage;
      return [bout];
    },
    settle: () => sendBoss(player),
  });
}

/** The box that the damage has come to; beyond the last one, that. */
function pay(player: Player) {
  const { game, state } = player;
  const damage = state.allianceBoss.unpaid;
  if (damage === null) return;
  state.allianceBoss.unpaid = null;
  state.allianceBoss.damage += damage;
  const boxes = game.tables.rows('ALLIANCEBOSSHURTRANGERESOURCE');
  let left = damage;
  const box = boxes.find(({ needHurt }) => (left -= Number(needHurt)) <= 0) ?? boxes.at(-1);
  const goods = goodsOfReward(game, box?.reward);
  give(player, goods);
  player.send(SM_AllianceBossBattleResult, { damage: toLong(damage), rewardItemMap: shownItems(goods) });
  sendBoss(player);
}
