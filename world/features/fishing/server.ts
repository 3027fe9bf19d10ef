/*
 * Keeps a player's fishing: casts, catches, tools, handbook claims and the reward pass. A cast
 * costs power or a ticket and opens the way for one report of the catch, which pays pearls,
 * records new kinds and adds score. Recorded kinds unlock the handbook rewards, while the score
 * unlocks tiers on the pass tracks that the player has open. Requests are checked and paid for
 * before the state changes, and the client then gets the new state. Power comes back over time
 * through the feature's second hook.
 */
import { long } from 'com/common/connect/utils/long';
import { FishingActivity, UnlockType } from 'com/game/fishingChampionships/enum/codes';
import {
  CM_FishBuyWarOrder,
  CM_FishEnd,
  CM_FishHandBookGainCatchReward,
  CM_FishHandBookGainLightReward,
  CM_FishHandBookGainStarReward,
  CM_FishStart,
  CM_FishUpLevelEquipment,
  CM_FishWarOrderGainReward,
  FishRewardInfo,
  SM_FishEnd,
  SM_FishPowerUpdate,
  SM_FishStart,
  SM_FishUpLevelEquipment,
  SM_FishWarOrderInfo,
  SM_PlayerFishInfo,
} from 'com/zkProtocol/fish';
import { DAY, dayStart, MINUTE } from '../../game/Clock';
import { feature, on } from '../../game/feature';
import { make } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { refusals } from '../activities/content';
import { standingOf } from '../activities/runs';
import { addScore, goodsOfReward } from '../activities/score';
import { fishingBait, fishingTicket } from '../bag/content';
import { items, merged, readGoods } from '../bag/goods';
import { give, pay, reward } from '../bag/server';
import {
  APEX_PRODUCT,
  EXTRA_BOX_REWARD,
  FISHING_FUNCTION,
  kindId,
  PEARL,
  RAFFLE_FUNCTION,
  SCORE_PER_BOX,
  TRACK_PRICE,
} from './content';

declare module '../../game/feature' {
  interface PlayerState {
    fishing: {
      power: number;
      /**
       * The moment from which the next return of power is counted. It has no meaning while the
       * power is full, and a cast from full power sets it anew.
       */
      returnedAt: number;
      isCast: boolean;
      /** Levels of line, hook and sinker. */
      tools: number[];
      caught: number[];
      /** Kinds and rows of the handbook whose reward is taken; no two have the same id. */
      claimed: number[];
      /** By open track, the highest tier taken. */
      tracks: Record<number, number>;
      /**
       * One count for all tracks, so a box taken through one track is not due again through
       * another.
       */
      extraBoxes: number;
    };
  }
}

const { FISHING, PASS } = FishingActivity;
const MOST_POWER = 5;
const POWER_TIME = 10 * MINUTE;
const RAFFLE_SOURCE = 20000;
/** The tool that decides how many fish a cast brings. */
const SINKER = 3;

export default feature({
  functions: [FISHING_FUNCTION, RAFFLE_FUNCTION, 31234, 31235],
  after: ['activities'],
  fresh: (game) => {
    // The free track is open from the start. Its 0 stands for no tier taken, which works because
    // tier ids are greater.
    const free = game.tables.rows('FISHWARUNLOCKRESOURCE').filter(({ unlockType }) => unlockType === UnlockType.FREE);
    const tracks = Object.fromEntries(free.map(({ id }) => [id, 0]));
    return {
      fishing: {
        power: MOST_POWER,
        returnedAt: 0,
        isCast: false,
        tools: [1, 1, 1],
        caught: [],
        claimed: [],
        tracks,
        extraBoxes: 0,
      },
    };
  },
  runs: Object.fromEntries(Object.values(FishingActivity).map((type) => [type, { isLasting: true }])),
  draws: { [RAFFLE_FUNCTION]: { source: RAFFLE_SOURCE } },
  tell(player) {
    sendInfo(player);
    sendPass(player);
  },
  second(player, { fishing }) {
    const returned = Math.floor((player.game.now - fishing.returnedAt) / POWER_TIME);
    if (fishing.power === MOST_POWER || returned < 1) return;
    fishing.power = Math.min(fishing.power + returned, MOST_POWER);
    // Moves on by whole steps rather than to the present, so that a started step is kept: after 25
    // minutes two power return and the remaining 5 minutes still count.
    fishing.returnedAt += returned * POWER_TIME;
    player.send(SM_FishPowerUpdate, powerOf(player));
  },
  sells(player, productId) {
    if (productId !== APEX_PRODUCT) return undefined;
    // Looked up before the callback is handed back, so a track that is already open stops the sale
    // here.
    const id = closedTrack(player, ({ condition }) => condition === String(productId));
    return () => void openTrack(player, id);
  },
  answers: [
    on(CM_FishStart, start),
    on(CM_FishEnd, end),
    on(CM_FishUpLevelEquipment, upgrade),
    on(CM_FishHandBookGainLightReward, ({ handBookid }, player) => {
      const kind = caughtKinds(player).find(({ id }) => id === handBookid);
      claim(player, kind ? [{ id: handBookid, reward: kind.unlockReward }] : []);
    }),
    on(CM_FishHandBookGainStarReward, ({ rewardIdList }, player) => {
      // A kind counts its stars once, however many of it were landed: sprat, pike and king make 1
      // + 2 + 5 = 8, enough for the row of 5 but not for that of 20.
      const stars = caughtKinds(player).reduce((sum, { star = 0 }) => sum + star, 0);
      const rows = player.game.tables.rows('FISHHANDBOOKRESOURCE');
      claim(
        player,
        rows.filter(({ id = 0, star = 0 }) => rewardIdList.includes(id) && star <= stars),
      );
    }),
    on(CM_FishHandBookGainCatchReward, ({ rewardIdList: [id] }, player) => {
      const row = need(player.game.tables.row('FISHTYPEHANDBOOKRESOURCE', id));
      // Counts different kinds, not fish. Three sprats are one kind, so they do not meet a row
      // that asks for 3.
      const count = caughtKinds(player).filter(({ type }) => type === row.type).length;
      claim(player, count >= (row.catchType ?? 0) ? [row] : []);
    }),
    on(CM_FishBuyWarOrder, ({ warOrderId }, player) => {
      // Must come before the payment, or a player could pay for a track that is already open. The
      // unlock type is tested too, so that diamonds do not open the track sold as a product.
      closedTrack(player, ({ id, unlockType }) => id === warOrderId && unlockType === UnlockType.GOODS);
      pay(player, readGoods(TRACK_PRICE));
      openTrack(player, warOrderId);
    }),
    on(CM_FishWarOrderGainReward, claimTrack),
  ],
});

function start({ fishType, useItemMap, chooseBigReward }: CM_FishStart, player: Player) {
  const {
    game,
    state: { fishing },
  } = player;
  // Bait is used up only if the player put it in and chose a kind that can be called; otherwise
  // the cast goes on without it.
  const isSummoned = Boolean(
    useItemMap.get(fishingBait) && game.tables.row('FISHKINDRESOURCE', chooseBigReward)?.isCall,
  );
  // With power left the cast itself is free of goods, and at 0 it takes a ticket instead.
  pay(player, [
    ...(fishing.power > 0 ? [] : [items(fishingTicket, 1)]),
    ...(isSummoned ? [items(fishingBait, 1)] : []),
  ]);
  // Has to precede the deduction. Without it the old time would still stand, and the next second
  // would give the power straight back.
  if (fishing.power === MOST_POWER) fishing.returnedAt = game.now;
  fishing.power = Math.max(fishing.power - 1, 0);
  fishing.isCast = true;
  player.send(SM_FishPowerUpdate, powerOf(player));
  player.send(SM_FishStart, {
    activityId: FISHING,
    fishType,
    season: seasonOf(player),
    chooseBigFish: isSummoned ? chooseBigReward : 0,
    bigFishMap: new Map([[kindId('king'), 1]]),
    useItemMap: new Map(isSummoned ? [[fishingBait, 1]] : []),
    equipmentMap: toolsOf(player),
  });
}

function end({ catchFishList }: CM_FishEnd, player: Player) {
  const { fishing } = player.state;
  need(fishing.isCast);
  // Cleared at once, so one cast answers for one report.
  fishing.isCast = false;
  const { effect: most = 0 } = need(toolRow(player, SINKER, fishing.tools[SINKER - 1]));
  // The list is cut before the lookup, so unknown ids take up places on the sinker and are then
  // dropped.
  const landed = catchFishList.slice(0, most).flatMap((id) => player.game.tables.row('FISHKINDRESOURCE', id) ?? []);
  const catchFishMap = new Map<number, number>();
  const fishRewardInfo = make(FishRewardInfo, {});
  // Adds up pearls and points together with the count by kind: a sprat and a king make 5 + 25 = 30
  // of both.
  for (const { id = 0, coinReward = 0, pointReward = 0 } of landed) {
    catchFishMap.set(id, (catchFishMap.get(id) ?? 0) + 1);
    fishRewardInfo.activityCoinNum += coinReward;
    fishRewardInfo.rankScore += pointReward;
  }
  fishing.caught = [...new Set([...fishing.caught, ...catchFishMap.keys()])];
  // An empty catch gives no pearls, but it still ends the cast and is answered.
  if (landed.length > 0) give(player, [items(PEARL, fishRewardInfo.activityCoinNum)]);
  player.send(SM_FishEnd, { activityId: FISHING, catchFishMap, fishRewardInfo, fishTimes: 1 });
  sendInfo(player);
  addScore(player, FISHING, fishRewardInfo.rankScore);
}

function upgrade({ equipmentType }: CM_FishUpLevelEquipment, player: Player) {
  const { tools } = player.state.fishing;
  const level = tools[equipmentType - 1] + 1;
  // Levels past the last have no row, and an unknown tool type gives NaN as its level, which
  // matches none; need stops both.
  const { consume = 0, levelLimit: [other, needed = 0] = [] } = need(toolRow(player, equipmentType, level));
  // For sinker level 3 the limit is [1, 2], so the line must be at level 2. Line and hook have an
  // empty limit, which leaves other undefined and skips the test.
  need(!other || tools[other - 1] >= needed);
  pay(player, [items(PEARL, consume)]);
  tools[equipmentType - 1] = level;
  player.send(SM_FishUpLevelEquipment, { activityId: FISHING, equipmentType, level });
}

function toolRow({ game }: Player, type: number, level: number) {
  return game.tables.rows('FISHEQUIPMENTLEVELRESOURCE').find((row) => row.type === type && row.level === level);
}

/**
 * Takes the rows whose condition the caller found to be met, leaves out those already claimed and
 * refuses if none remain. The ids are noted before the rewards are paid.
 */
function claim(player: Player, reached: { id?: number; reward?: number }[]) {
  const { claimed } = player.state.fishing;
  const due = reached.filter(({ id = 0 }) => !claimed.includes(id));
  need(due.length > 0, refusals.nothingToClaim);
  claimed.push(...due.map(({ id = 0 }) => id));
  payRewards(
    player,
    due.map((row) => row.reward),
  );
  sendInfo(player);
}

/** The boxes beyond the last tier come with any track. */
function claimTrack({ rewardType }: CM_FishWarOrderGainReward, player: Player) {
  const {
    game: { tables },
    state: { fishing },
  } = player;
  const { id: track = 0 } = need(tables.rows('FISHWARUNLOCKRESOURCE').find((row) => row.rewardType === rewardType));
  // An open track may hold 0, so the test is for the key and not for its value.
  need(track in fishing.tracks);
  const { score } = standingOf(player, FISHING);
  const tiers = tables.rows('FISHWARORDERRESOURCE');
  // Needs the tiers in rising order of id and condition, since the last one due is stored as the
  // highest taken. With 130 points and nothing taken, the tiers of 40, 80 and 120 are due.
  const due = tiers.filter(({ id = 0, condition = 0 }) => id > fishing.tracks[track] && condition <= score);
  const beyond = Math.max(score - (tiers.at(-1)?.condition ?? 0), 0);
  // At 430 points, 230 lie beyond the last tier at 200, which makes 2 boxes, less those already
  // taken.
  const boxes = Math.floor(beyond / SCORE_PER_BOX) - fishing.extraBoxes;
  need(due.length + boxes > 0, refusals.nothingToClaim);
  // If only boxes are due, the track keeps its tier.
  fishing.tracks[track] = due.at(-1)?.id ?? fishing.tracks[track];
  fishing.extraBoxes += boxes;
  // The track's reward type, from 1 to 3, picks the common, cream or apex column of the tier.
  const ofTiers = due.map((tier) => [tier.commonReward, tier.creamReward, tier.apexReward][rewardType - 1]);
  payRewards(player, [...ofTiers, ...Array.from({ length: boxes }, () => EXTRA_BOX_REWARD)]);
  sendPass(player);
}

/**
 * Finds the unlock row that passes the test and gives its id, or stops if there is none or if the
 * player has that track already. Both ways of buying a track go through it before openTrack, which
 * would otherwise reset the track to 0 and make its tiers due again.
 */
function closedTrack(
  { game, state }: Player,
  test: (row: { id?: number; unlockType?: number; condition?: string }) => boolean,
) {
  const { id = 0 } = need(game.tables.rows('FISHWARUNLOCKRESOURCE').find(test));
  need(!(id in state.fishing.tracks));
  return id;
}

function openTrack(player: Player, track: number) {
  player.state.fishing.tracks[track] = 0;
  sendPass(player);
}

function payRewards(player: Player, rewardIds: (number | undefined)[]) {
  reward(player, merged(rewardIds.flatMap((id) => goodsOfReward(player.game, id))));
}

function caughtKinds({ game, state }: Player) {
  return game.tables.rows('FISHKINDRESOURCE').filter(({ id = 0 }) => state.fishing.caught.includes(id));
}

/**
 * A season lasts one day and the four take turns: day number 20000 gives 1 and 20001 gives 2.
 * Kinds list the seasons they appear in by the same numbers.
 */
function seasonOf({ game }: Player): number {
  return (Math.floor(dayStart(game.now) / DAY) % 4) + 1;
}

function toolsOf({ state }: Player): Map<number, number> {
  return new Map(state.fishing.tools.map((level, i) => [i + 1, level]));
}

function powerOf({ state: { fishing } }: Player) {
  return { activityId: FISHING, fishPower: fishing.power, lastReturnTime: long.fromNumber(fishing.returnedAt) };
}

function sendInfo(player: Player) {
  const { game, state } = player;
  // The claims of kinds and handbook rows share one list; filtering each table by it sorts them
  // into the three lists that the client expects.
  const isClaimed = ({ id = 0 }) => state.fishing.claimed.includes(id);
  player.send(SM_PlayerFishInfo, {
    ...powerOf(player),
    season: seasonOf(player),
    seasonStartTime: long.fromNumber(dayStart(game.now)),
    equipmentMap: toolsOf(player),
    handBookMap: idsByType(caughtKinds(player)),
    handBookLightRewardList: caughtKinds(player)
      .filter(isClaimed)
      .map(({ id = 0 }) => id),
    handBookStarRewardList: game.tables
      .rows('FISHHANDBOOKRESOURCE')
      .filter(isClaimed)
      .map(({ id = 0 }) => id),
    handBookCatchRewardList: idsByType(game.tables.rows('FISHTYPEHANDBOOKRESOURCE').filter(isClaimed)),
  });
}

function idsByType(rows: { id?: number; type?: number }[]): Map<number, number[]> {
  const ids = new Map<number, number[]>();
  for (const { id = 0, type = 0 } of rows) ids.set(type, [...(ids.get(type) ?? []), id]);
  return ids;
}

function sendPass(player: Player) {
  const { tracks, extraBoxes } = player.state.fishing;
  // Object keys come back as strings, so they are turned into numbers for the message.
  const rewardMap = new Map(Object.entries(tracks).map(([track, tier]) => [Number(track), tier]));
  player.send(SM_FishWarOrderInfo, {
    activityId: PASS,
    warOrderIdList: [...rewardMap.keys()],
    rewardMap,
    extraRewardNum: extraBoxes,
  });
}
