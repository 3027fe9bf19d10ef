/*
 * Runs the errands on which guards earn coins and points while they stand at unlocked posts.
 * Earnings are counted lazily in whole minutes by earn, which has to run before posts change or
 * income is paid out, so that past time is credited to the guards who stood there. Coins are
 * collected and start again from 0, while the score only grows here. Maps and posts are unlocked
 * for a price, and each change is told to the client.
 */
import { POST_ITEM } from 'com/game/guardActivity/constants';
import {
  CM_DispatchGuard,
  CM_DispatchGuardUnlock,
  CM_GainGuardDispatchReward,
  CM_GuardDispatchModUp,
  CM_OpenDispatchGrid,
  SM_DispatchGuard,
  SM_DispatchGuardInfo,
  SM_DispatchGuardUnlock,
  SM_GainGuardDispatchReward,
  SM_GuardDispatchModUp,
  SM_GuardDispatchRewardUpdate,
  SM_OpenDispatchGrid,
} from 'com/zkProtocol/guard';
import type { SourceRow } from '../../content/tables';
import { MINUTE } from '../../game/Clock';
import { on } from '../../game/feature';
import { toLong } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { items, readGoods } from '../bag/goods';
import { coin, pay, reward } from '../bag/server';
import { guardById, type OwnedGuard, toGuard } from '../guard/guards';

export interface Dispatch {
  maps: number[];
  /** The unlocked posts, each with its guard or 0. */
  posts: Record<number, number>;
  /**
   * Coins earned but not yet collected.
   */
  income: number;
  /**
   * Collecting leaves this as it is; the ranking of the event reads it.
   */
  score: number;
  /** Up to when income and score are counted. */
  countedTo: number;
  /**
   * It stays 0 until the first collection.
   */
  collectedAt: number;
}

type MapRow = SourceRow<'GUARDDISPATCHTYPERESOURCE'>;

export const dispatchAnswers = [
  on(CM_DispatchGuard, post),
  on(CM_GainGuardDispatchReward, collect),
  on(CM_OpenDispatchGrid, unlockPost),
  on(CM_DispatchGuardUnlock, unlockMap),
  on(CM_GuardDispatchModUp, (_, player) => player.send(SM_GuardDispatchModUp, earningsOf(player))),
];

export function freshDispatch(now: number): Dispatch {
  // Post 11 is the first of map 1, and 0 marks it as empty. Counting starts now, so no time before
  // this is paid.
  return { maps: [1], posts: { 11: 0 }, income: 0, score: 0, countedTo: now, collectedAt: 0 };
}

export function isPosted({ state }: Player, { id }: OwnedGuard): boolean {
  // Empty posts hold 0, so this relies on no guard having the id 0.
  return Object.values(state.dispatch.posts).includes(id);
}

export function sendDispatch(player: Player) {
  // Counts first, so that the client gets earnings up to the last full minute.
  earn(player);
  const { maps, posts, collectedAt } = player.state.dispatch;
  player.send(SM_DispatchGuardInfo, {
    ...earningsOf(player),
    dispatchSize: Object.keys(posts).length,
    dispatchGuards: new Map(postedGuards(player).map(([post, guard]) => [post, toGuard(player, guard)])),
    unlockType: maps,
    unlockGrid: gridOf(player),
    lastRewardTime: toLong(collectedAt),
  });
}

/** Each posted guard earns a coin and the points of its stars a minute. */
export function earn(player: Player) {
  const { dispatch } = player.state;
  const minutes = Math.floor((player.game.now - dispatch.countedTo) / MINUTE);
  // Keeps the frequent calls cheap and silent: nothing is changed or sent until a full minute has
  // passed.
  if (minutes < 1) return;
  // Moves on by the counted minutes and not to the present, which keeps the rest: after 150
  // seconds two minutes are counted and 30 seconds stay for the next call. It moves with no guard
  // posted too, so idle time is never paid later.
  dispatch.countedTo += minutes * MINUTE;
  const posted = postedGuards(player);
  for (const [, guard] of posted) {
    dispatch.income += minutes;
    // Three minutes with a guard worth 4 points add 3 coins and 12 points.
    dispatch.score += minutes * pointsOf(player, guard);
  }
  if (posted.length > 0) player.send(SM_GuardDispatchRewardUpdate, earningsOf(player));
}

/** The object id 0 calls the post's guard back. */
function post({ posId, objectId }: CM_DispatchGuard, player: Player) {
  const { posts } = player.state.dispatch;
  const guard = objectId?.toNumber() ? need(guardById(player, objectId)) : undefined;
  // Only unlocked posts are keys of posts. A guard already on an errand must be called back before
  // it can take another post.
  need(posId in posts && !(guard && isPosted(player, guard)));
  // Settles the full minutes for the old guard before the newcomer replaces it.
  earn(player);
  posts[posId] = guard?.id ?? 0;
  player.send(SM_DispatchGuard, { posId, guard: guard ? toGuard(player, guard) : null });
}

/** Only the whole state tells a client the time of the collection. */
function collect(_: CM_GainGuardDispatchReward, player: Player) {
  const { dispatch } = player.state;
  earn(player);
  // Without income need refuses, and neither the time nor the client is touched.
  reward(player, [items(coin, need(dispatch.income))]);
  dispatch.income = 0;
  dispatch.collectedAt = player.game.now;
  player.send(SM_GainGuardDispatchReward, { lastRewardTime: toLong(dispatch.collectedAt) });
  sendDispatch(player);
}

function unlockPost({ posId }: CM_OpenDispatchGrid, player: Player) {
  const { posts } = player.state.dispatch;
  const map = need(player.game.tables.rows('GUARDDISPATCHTYPERESOURCE').find((row) => postsOf(row).includes(posId)));
  const place = postsOf(map).indexOf(posId);
  // Posts open in order within their map. For a first post the index is -1 and finds no post, so
  // it is refused here and comes only with unlockMap.
  need(!(posId in posts) && postsOf(map)[place - 1] in posts);
  // The price stands at the same place in unlockHole as the post in holeId.
  pay(player, [items(POST_ITEM, Number(map.unlockHole?.split('|')[place]))]);
  openPost(player, posId);
}

/** Its first post comes with it. */
function unlockMap({ type }: CM_DispatchGuardUnlock, player: Player) {
  const { maps } = player.state.dispatch;
  const map = need(player.game.tables.row('GUARDDISPATCHTYPERESOURCE', type));
  need(!maps.includes(type));
  pay(player, readGoods(map.unlockMap));
  maps.push(type);
  player.send(SM_DispatchGuardUnlock, { unlockType: maps });
  openPost(player, postsOf(map)[0]);
}

function openPost(player: Player, post: number) {
  // This would drop a guard standing there, so both callers first make sure that the post or its
  // map is still locked.
  player.state.dispatch.posts[post] = 0;
  const unlockGrid = gridOf(player);
  player.send(SM_OpenDispatchGrid, { num: unlockGrid.size, unlockGrid });
}

function postsOf({ holeId = '' }: MapRow): number[] {
  return holeId.split('|').map(Number);
}

/**
 * Locked posts are left out rather than set to false, so the size of the map is the number of
 * unlocked posts.
 */
function gridOf({ state }: Player): Map<number, boolean> {
  return new Map(Object.keys(state.dispatch.posts).map((post) => [Number(post), true]));
}

function postedGuards(player: Player): [post: number, guard: OwnedGuard][] {
  return Object.entries(player.state.dispatch.posts).flatMap(([post, id]) => {
    // Skips empty posts as well as ids for which the player has no guard.
    const guard = guardById(player, id);
    return guard ? [[Number(post), guard]] : [];
  });
}

function earningsOf({ state }: Player) {
  return { rewardNum: state.dispatch.income, dispatchScore: state.dispatch.score };
}

function pointsOf({ game: { tables } }: Player, { kind, star }: OwnedGuard): number {
  // The kind's row names the row of star ranges to use.
  const row = tables.row('GUARDDISPATCHRESOURCE', tables.row('GUARDBASICRESOURCE', kind)?.dispatch ?? 0);
  const ranges = row?.integral?.map((entry) => entry.split('_').map(Number)) ?? [];
  // Both ends of a range count. With '0_0_1', '1_2_2' and '3_7_4', two stars give 2 points and
  // five give 4. Outside the ranges a guard earns 0 points but still its coin.
  return ranges.find(([lowest, highest]) => lowest <= star && star <= highest)?.[2] ?? 0;
}
