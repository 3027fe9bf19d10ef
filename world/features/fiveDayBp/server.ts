import {
  CM_FiveDayBattlePassBuy,
  CM_FiveDayBattlePassDig,
  CM_FiveDayBattlePassExtraReward,
  SM_FiveDayBattlePassDig,
  SM_FiveDayBattlePassInfo,
} from 'com/zkProtocol/fivedaybattlepass';
import { diamonds } from '../../content/declare';
import { feature, on } from '../../game/feature';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { refusals } from '../activities/content';
import { needRun } from '../activities/runs';
import { goodsOfReward } from '../activities/score';
import { items, readGoods } from '../bag/goods';
import { pay, reward } from '../bag/server';
import { claimLines, onRowClaim } from '../battlePass/lines';
import { sendFreeReward } from '../rechargeactivity/server';
import {
  DIG_PASS_FUNCTION,
  DIGGING,
  EXTRA_REWARD,
  GIFT_TASKS,
  LEVEL_SCORE,
  LEVELS,
  SCORE_TASKS,
  SHOVEL,
} from './content';

/** Stages count from 1, the free one. `claimed` holds the level rows of each. */
const newPass = () => ({ score: 0, stages: [1], claimed: [[], [], []] as number[][], extrasTaken: 0 });

declare module '../../game/feature' {
  interface PlayerState {
    digPass: ReturnType<typeof newPass>;
  }
}

const SCORE_PER_DIG = 10;
const REWARD_COLUMNS = ['commonReward', 'creamReward', 'apexReward'] as const;

export default feature({
  functions: [DIG_PASS_FUNCTION, 31241, 31242, 31245, 31246],
  fresh: () => ({ digPass: newPass() }),
  runs: {
    [DIGGING]: {
      begin({ state }) {
        state.digPass = newPass();
      },
    },
  },
  taskModules: { 28: { activityId: SCORE_TASKS }, 29: { activityId: GIFT_TASKS } },
  freeRewards: [GIFT_TASKS],
  tell(player) {
    sendPass(player);
    sendFreeReward(player, GIFT_TASKS);
  },
  answers: [
    on(CM_FiveDayBattlePassDig, dig),
    on(CM_FiveDayBattlePassBuy, buyStage),
    on(CM_FiveDayBattlePassExtraReward, claimExtras),
    onRowClaim(DIGGING, claimLevel),
  ],
});

function passOf(player: Player) {
  needRun(player, DIGGING);
  return player.state.digPass;
}

function levelOf({ state }: Player): number {
  return Math.min(LEVELS, Math.floor(state.digPass.score / LEVEL_SCORE));
}

function extraScoreOf({ state: { digPass } }: Player): number {
  return Math.max(0, digPass.score - (LEVELS + digPass.extrasTaken) * LEVEL_SCORE);
}

function dig({ itemId, num }: CM_FiveDayBattlePassDig, player: Player) {
  const pass = passOf(player);
  need(itemId === SHOVEL && num > 0);
  pay(player, [items(SHOVEL, num)]);
  pass.score += num * SCORE_PER_DIG;
  player.send(SM_FiveDayBattlePassDig, { addScore: num * SCORE_PER_DIG, cri: 1 });
  sendPass(player);
}

function buyStage({ battlePassType: stage }: CM_FiveDayBattlePassBuy, player: Player) {
  const { stages } = passOf(player);
  const { condition } = need(!stages.includes(stage) && player.game.tables.row('FIVEDAYBPUNLOCKRESOURCE', stage));
  pay(player, readGoods([diamonds(Number(condition))]));
  stages.push(stage);
  sendPass(player);
}

function claimLevel(player: Player, rowId: number) {
  const { stages, claimed } = player.state.digPass;
  const row = need(player.game.tables.row('FIVEDAYBPRESOURCE', rowId));
  need(levelOf(player) >= (row.level ?? 0));
  const lines = REWARD_COLUMNS.map((column, i) => ({
    isOpen: stages.includes(i + 1),
    claimed: claimed[i],
    rewardsOf: () => goodsOfReward(player.game, row[column]),
  }));
  claimLines(player, [row], lines);
  sendPass(player);
}

function claimExtras(_: CM_FiveDayBattlePassExtraReward, player: Player) {
  const pass = passOf(player);
  const times = need(Math.floor(extraScoreOf(player) / LEVEL_SCORE), refusals.nothingToClaim);
  pass.extrasTaken += times;
  reward(
    player,
    goodsOfReward(player.game, EXTRA_REWARD).map((goods) => ({ ...goods, count: goods.count * times })),
  );
  sendPass(player);
}

function sendPass(player: Player) {
  const { score, stages, claimed } = player.state.digPass;
  const [commonRewards, creamRewards, apexRewards] = claimed;
  player.send(SM_FiveDayBattlePassInfo, {
    score: Math.min(score, LEVELS * LEVEL_SCORE),
    totalScore: score,
    level: levelOf(player),
    extraScore: extraScoreOf(player),
    ownBattlePassTypes: stages,
    commonRewards,
    creamRewards,
    apexRewards,
  });
}
