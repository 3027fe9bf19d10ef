/*
 * Runs the hunt: a player spends a charm and sends elites against one of three monsters, for goods
 * and points in a ranking. Fresh monsters are drawn when a run begins or when the client asks for
 * a refresh. Elites that have been sent are remembered until midnight and cannot go again before
 * then. After a dispel the client gets the new board, the score and the goods in separate
 * messages.
 */
import {
  CM_EvilMonsterDispel,
  CM_EvilMonsterRefresh,
  EvilMonsterVO,
  SM_EvilMonsterDispelInfo,
  SM_EvilMonsterReward,
  SM_EvilMonsterScoreUpdate,
  SM_EvilMonsterUpdate,
} from 'com/zkProtocol/evilmonsterdispel';
import { SM_EliteMonsterRechargeTaskInfo, SM_EliteMonsterTaskInfo } from 'com/zkProtocol/modeltask';
import { upTo } from '../../content/declare';
import { DAY, dayStart } from '../../game/Clock';
import { feature, on } from '../../game/feature';
import type { GameServer } from '../../game/GameServer';
import { make, toLong } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { needRun, standingOf } from '../activities/runs';
import { addScore, goodsOfReward, rankByScore } from '../activities/score';
import { items } from '../bag/goods';
import { give, pay, shownItems } from '../bag/server';
import { isOpen } from '../functions/server';
import { CHARM, DISPEL, DISPEL_FUNCTION, MISSIONS, RANKING, RECHARGE } from './content';

declare module '../../game/feature' {
  interface PlayerState {
    /** The monsters on show, and the elites that were sent today. */
    dispel: { monsters: { id: number; status: number }[]; sent: number[] };
  }
}

const [WAITING, DISPELLED] = [0, 1];
const MONSTERS = 3;
/**
 * The same for any monster, and however many elites are sent.
 */
const POINTS = 10;

export default feature({
  functions: [DISPEL_FUNCTION],
  after: ['elitemonster'],
  // Empty until a run begins, so before that there is no monster to dispel.
  fresh: () => ({ dispel: { monsters: [], sent: [] } }),
  runs: { [DISPEL]: { begin: ({ game, state }) => (state.dispel = { monsters: newMonsters(game), sent: [] }) } },
  taskModules: {
    5: { activityId: MISSIONS, tell: (player, { tasks }) => player.send(SM_EliteMonsterTaskInfo, { tasks }) },
    6: { activityId: RECHARGE, tell: (player, { tasks }) => player.send(SM_EliteMonsterRechargeTaskInfo, { tasks }) },
  },
  ranks: { 30: rankByScore(RANKING) },
  // Frees the elites for a new day but leaves the monsters as they are. The daily charm is given
  // whether or not a run is on, as long as the function is open to the player.
  midnight(player, { dispel }) {
    dispel.sent = [];
    if (isOpen(player, DISPEL_FUNCTION)) give(player, [items(CHARM, 1)]);
  },
  tell(player) {
    // The next midnight, when the daily charm comes.
    const nextItemTime = toLong(dayStart(player.game.now) + DAY);
    player.send(SM_EvilMonsterDispelInfo, { ...shown(player), score: standingOf(player, RANKING).score, nextItemTime });
  },
  answers: [on(CM_EvilMonsterDispel, dispel), on(CM_EvilMonsterRefresh, (_, player) => refresh(player))],
});

function dispel({ index, eliteMonsterList: elites }: CM_EvilMonsterDispel, player: Player) {
  const { game, state } = player;
  needRun(player, DISPEL);
  const { monsters, sent } = state.dispel;
  // An index outside the list gives undefined and a dispelled monster gives false; both are
  // refused, and otherwise the monster itself comes out.
  const monster = need(monsters[index]?.status === WAITING && monsters[index]);
  // At least one elite is needed, and each must be one the player has a level for and has not sent
  // today.
  need(elites.length > 0 && elites.every((id) => state.elites.levels[id] && !sent.includes(id)));
  // Payment follows the checks and precedes the first change of state, so a refusal leaves the
  // monster waiting and the elites unsent.
  pay(player, [items(CHARM, 1)]);
  monster.status = DISPELLED;
  sent.push(...elites);
  const goods = goodsOfReward(game, game.tables.row('ELITEACTIVITYRESOURCE', monster.id)?.reward);
  give(player, goods);
  addScore(player, RANKING, POINTS);
  player.send(SM_EvilMonsterUpdate, shown(player));
  player.send(SM_EvilMonsterScoreUpdate, { score: standingOf(player, RANKING).score });
  player.send(SM_EvilMonsterReward, { items: shownItems(goods), score: POINTS });
}

/**
 * Replaces the whole board, dispelled monsters included. The elites sent today stay sent.
 */
function refresh(player: Player) {
  needRun(player, DISPEL);
  player.state.dispel.monsters = newMonsters(player.game);
  player.send(SM_EvilMonsterUpdate, shown(player));
}

function newMonsters(game: GameServer) {
  const rows = game.tables.rows('ELITEACTIVITYRESOURCE');
  // Each place is drawn by itself, so the same monster can appear more than once. With 3 rows, a
  // draw of 0.5 gives index 1, the second row.
  return upTo(MONSTERS, () => ({ id: rows[Math.floor(game.random() * rows.length)].id ?? 0, status: WAITING }));
}

/**
 * The map's keys are places in the list, from 0, and the client sends one back as `index` when it
 * dispels. The order of the list must therefore not change between messages.
 */
function shown({ state: { dispel } }: Player) {
  return {
    monsterInfoMap: new Map(dispel.monsters.map((monster, key) => [key, make(EvilMonsterVO, monster)])),
    dispatchEliteMonsterList: dispel.sent,
  };
}
