import {
  type CM_LotteryDraw,
  type CM_LotteryDrawSelfPick,
  SM_LotteryDraw,
  SM_LotteryDrawInfo,
} from 'com/zkProtocol/lotterydraw';
import type { SourceRow } from '../../content/tables';
import type { GameServer } from '../../game/GameServer';
import { toMap } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { pickByWeight } from '../../game/random';
import { type Goods, items } from '../bag/goods';
import { give, pay, reward, shownItems } from '../bag/server';
import { isOpen } from '../functions/server';
import { count } from '../task/server';
import { runOf } from './calendar';
import { refusals } from './content';
import { addScore, goodsOfReward, pointsIn } from './score';

type Lottery = SourceRow<'LOTTERYRESOURCE'>;
type Entry = SourceRow<'LOTTERYREWARDRESOURCE'>;

export interface Prize {
  entry: Entry;
  goods: Goods[];
  /** The row of its stage, for an entry whose prize changes. */
  stageId?: number;
}

/** Price, free turns and prizes stand in the rows of its function. It can be drawn while that function is open. */
export interface Draw {
  /** The source of the reward pop-up; without one there is none. */
  source?: number;
  /** Draws a day, told as "DAILY_LEFT_DRAW_TIMES". */
  dailyLimit?: number;
  /** Further parameters for the client. */
  params?(player: Player): Record<string, string | number>;
  /** After the prizes are given, before the answer. */
  drawn?(player: Player, prizes: readonly Prize[]): void;
}

interface DrawState {
  /** Of the run that it belongs to; 0 for a draw without an activity. */
  start: number;
  /** Times by entry. */
  drawn: Record<number, number>;
  today: number;
  freeToday: number;
  /** The reward that the player has picked. */
  pick: number;
}

declare module '../../game/feature' {
  interface PlayerState {
    /** By function. */
    draws: Record<number, DrawState>;
  }
  interface Feature {
    /** By function. They are told just before the feature is. Each prize counts as the deed "DRAW_<function>". */
    draws?: Record<number, Draw>;
  }
}

export function tellDraw(player: Player, functionId: number) {
  if (isOpen(player, functionId)) player.send(SM_LotteryDrawInfo, infoOf(player, functionId));
}

export function resetDailyDraws({ state }: Player) {
  for (const draw of Object.values(state.draws)) draw.today = draw.freeToday = 0;
}

export function draw({ functionId, multi }: CM_LotteryDraw, player: Player, usual: () => void) {
  const { game } = player;
  const rules = game.joined('draws')[functionId];
  if (!rules) return usual();
  const lottery = openLottery(player, functionId);
  const state = stateOf(player, functionId);
  const times = multi ? need(lottery.multiTimes) : 1;
  const stock = entriesOf(game, lottery).reduce((total, entry) => total + stockOf(entry, state), 0);
  need(stock >= times, refusals.poolIsEmpty);
  need(state.today + times <= (rules.dailyLimit ?? Number.POSITIVE_INFINITY), refusals.noDrawsLeft);
  if (!multi && state.freeToday < (lottery.dailyFreeTimes ?? 0)) state.freeToday++;
  else pay(player, [items(lottery.itemId ?? 0, (multi ? lottery.multiItemNum : lottery.itemNum) ?? 0)]);
  state.today += times;

  const prizes = Array.from({ length: times }, () => takePrize(game, lottery, state));
  const goods = prizes.flatMap((prize) => prize.goods);
  if (rules.source) reward(player, goods, rules.source);
  else give(player, goods);
  addScore(player, lottery.actId ?? 0, pointsIn(goods));
  count(player, `DRAW_${functionId}`, times);
  rules.drawn?.(player, prizes);
  sendAnswer(player, functionId, prizes);
}

export function pickPrize({ functionId, chooseRewardId }: CM_LotteryDrawSelfPick, player: Player, usual: () => void) {
  if (!player.game.joined('draws')[functionId]) return usual();
  need(choicesOf(player.game, openLottery(player, functionId)).includes(chooseRewardId));
  stateOf(player, functionId).pick = chooseRewardId;
  tellDraw(player, functionId);
}

function openLottery(player: Player, functionId: number): Lottery {
  return need(isOpen(player, functionId) && lotteryOf(player.game, functionId), refusals.notRunning);
}

function takePrize(game: GameServer, lottery: Lottery, state: DrawState): Prize {
  const left = entriesOf(game, lottery).filter((entry) => stockOf(entry, state) > 0);
  const entry = pickByWeight(left, game.random);
  const stage = stageOf(game, entry, state);
  // Who has not picked gets the first choice.
  const rewardId = entry.isSelfPick ? state.pick || choicesOf(game, lottery)[0] : (stage ?? entry).reward;
  const { id = 0 } = entry;
  state.drawn[id] = (state.drawn[id] ?? 0) + 1;
  return { entry, goods: goodsOfReward(game, rewardId), stageId: stage?.id };
}

function sendAnswer(player: Player, functionId: number, prizes: readonly Prize[]) {
  const info = infoOf(player, functionId);
  const stageIds = prizes.flatMap(({ stageId }) => stageId ?? []);
  if (info.paramMap.has('STAGE_DRAW_INFO')) info.paramMap.set('STAGE_DRAW_RESULT', JSON.stringify(stageIds));
  player.send(SM_LotteryDraw, {
    ...info,
    rewardMap: shownItems(prizes.flatMap(({ goods }) => goods)),
    resultMap: new Map(prizes.map(({ entry }, i) => [i + 1, entry.id ?? 0])),
  });
}

/** Each message takes the place of all earlier parameters. */
function infoOf(player: Player, functionId: number) {
  const { game } = player;
  const { dailyLimit, params } = game.joined('draws')[functionId] ?? {};
  const lottery = lotteryOf(game, functionId) ?? {};
  const state = stateOf(player, functionId);
  const values = {
    LEFT_DAILY_FREE_TIMES: (lottery.dailyFreeTimes ?? 0) - state.freeToday,
    DAILY_LEFT_DRAW_TIMES: dailyLimit && dailyLimit - state.today,
    SELF_PICK: state.pick || undefined,
    STAGE_DRAW_INFO: entriesOf(game, lottery)
      .map((entry) => stageOf(game, entry, state))
      .find(Boolean)?.id,
    ...params?.(player),
  };
  const given = Object.entries(values).filter(([, value]) => value !== undefined);
  return {
    functionId,
    eggsMap: toMap(state.drawn),
    paramMap: new Map(given.map(([key, value]) => [key, String(value)])),
  };
}

function stateOf({ game, state }: Player, functionId: number): DrawState {
  const start = runOf(game, lotteryOf(game, functionId)?.actId ?? 0)?.start ?? 0;
  if (state.draws[functionId]?.start !== start)
    state.draws[functionId] = { start, drawn: {}, today: 0, freeToday: 0, pick: 0 };
  return state.draws[functionId];
}

function lotteryOf({ tables }: GameServer, functionId: number): Lottery | undefined {
  return tables.rows('LOTTERYRESOURCE').find(({ buttonId }) => buttonId === functionId);
}

function entriesOf({ tables }: GameServer, { id }: Lottery): Entry[] {
  return tables.rows('LOTTERYREWARDRESOURCE').filter(({ lotteryId }) => lotteryId === id);
}

function choicesOf({ tables }: GameServer, { id }: Lottery): readonly number[] {
  return tables.rows('LOTTERYSELFPICKREWARDRESOURCE').find(({ lotteryId }) => lotteryId === id)?.reward ?? [];
}

function stockOf({ id = 0, totalNum }: Entry, { drawn }: DrawState): number {
  return totalNum ? totalNum - (drawn[id] ?? 0) : Number.POSITIVE_INFINITY;
}

/** A staged entry moves to its next row each time that it is drawn, and stays at the last. */
function stageOf({ tables }: GameServer, { id = 0 }: Entry, { drawn }: DrawState) {
  const stages = tables.rows('LOTTERYSTAGEREWARDRESOURCE').filter(({ lotteryRewardId }) => lotteryRewardId === id);
  return stages.at(drawn[id] ?? 0) ?? stages.at(-1);
}
