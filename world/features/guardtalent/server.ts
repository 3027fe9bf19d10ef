/*
 * Lets guards learn talents with points that come from their levels. Only the learnt ids are
 * stored; the points left, the price and the attributes are worked out from them and the tables
 * each time. Learning and resetting therefore just change that list, then send the guard's points
 * and talents and the player's attributes.
 */
import { GuardFunction } from 'com/game/guard/constants';
import {
  CM_LearnGenius,
  CM_ResetGenius,
  GeniusPointInfoVO,
  SingleGeniusInfoVO,
  SM_GeniusInfo,
  SM_SingleGeniusInfo,
  SM_SingleGeniusPointInfo,
} from 'com/zkProtocol/genius';
import type { SourceRow } from '../../content/declare';
import { feature, on } from '../../game/feature';
import { make, toLong } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { readAttributes } from '../growth/attributes';
import { sendAttributes } from '../growth/server';
import { guardById, guardsOf, type OwnedGuard } from '../guard/guards';
import { POINT } from './content';

declare module '../../game/feature' {
  interface PlayerState {
    /** By guard, in the order in which they were learnt. */
    guardTalents: Record<number, number[]>;
  }
}

/**
 * Counts the types a single guard may mix, including that of the talent it is about to learn.
 */
const MOST_TYPES = 2;

export default feature({
  functions: [GuardFunction.TALENTS],
  after: ['guard'],
  fresh: () => ({ guardTalents: {} }),
  tell(player) {
    // Builds both maps of the message with one entry for each owned guard, also for those without
    // talents.
    const byGuard = <T>(toVo: (player: Player, guard: OwnedGuard) => T) =>
      new Map(guardsOf(player).map((guard) => [String(guard.id), toVo(player, guard)]));
    player.send(SM_GeniusInfo, { geniusInfoMap: byGuard(toTalents), geniusPointInfoMap: byGuard(toPoints) });
  },
  answers: [on(CM_LearnGenius, learn), on(CM_ResetGenius, reset)],
  // A guard restored to level 1 after spending 3 points would have -2, so it forgets everything.
  // One that spent a single point is left with 0 and keeps its talent.
  guardChanged(player, guard) {
    // A restored guard cannot pay for what it knew.
    if (pointsOf(player, guard) < 0) delete player.state.guardTalents[guard.id];
    send(player, guard);
  },
  attributes(player) {
    // Only guards on a battle position count, and their talents add in full, not by the share of
    // the position.
    const learnt = guardsOf(player).flatMap((guard) => (guard.position ? talentsOf(player, guard) : []));
    return readAttributes(
      player.game.tables,
      learnt.flatMap(({ attrs = [] }) => attrs),
    );
  },
});

function learn({ guardId, geniusId }: CM_LearnGenius, player: Player) {
  const { tables } = player.game;
  const guard = need(guardById(player, guardId));
  const row = need(tables.row('GUARDTALENTRESOURCE', geniusId));
  const { talentType, preTalent = [] } = row;
  // The line holds the star requirement and the limit for its group, so a talent that stands on no
  // line cannot be learnt.
  const line = need(tables.rows('GUARDTALENTTYPERESOURCE').find(({ talentID }) => talentID?.includes(geniusId)));
  const learnt = player.state.guardTalents[guard.id] ?? [];
  // Counts how many of the given ids this guard knows; it serves both the limit of the line and
  // the talents required before.
  const learntOf = (ids: readonly number[] = []) => ids.filter((id) => learnt.includes(id)).length;
  // The set drops repeated types. With types 1 and 2 learnt, another talent of type 2 keeps the
  // size at 2, while one of type 3 makes it 3 and is refused.
  const types = new Set([talentType, ...talentsOf(player, guard).map((row) => row.talentType)]);
  need(types.size <= MOST_TYPES && guard.star >= (line.unlockStar ?? 0));
  // With activeNum 1, learning 12 shuts out 13 until a reset, as both stand on one line.
  need(!learnt.includes(geniusId) && learntOf(line.talentID) < (line.activeNum ?? 0));
  // One of the required talents is enough. The price may use up the last point but not more.
  need((preTalent.length === 0 || learntOf(preTalent) > 0) && priceOf(row) <= pointsOf(player, guard));
  player.state.guardTalents[guard.id] = [...learnt, geniusId];
  send(player, guard);
  sendAttributes(player);
}

function reset({ guardId }: CM_ResetGenius, player: Player) {
  const guard = need(guardById(player, guardId));
  // Dropping the list is the whole refund, because the points are worked out from it.
  delete player.state.guardTalents[guard.id];
  send(player, guard);
  sendAttributes(player);
}

/** The points go first: only the talents make a client look at its red dot again. */
function send(player: Player, guard: OwnedGuard) {
  const guardId = toLong(guard.id);
  player.send(SM_SingleGeniusPointInfo, { guardId, geniusPointInfoVO: toPoints(player, guard) });
  player.send(SM_SingleGeniusInfo, { guardId, singleGeniusInfoVO: toTalents(player, guard) });
}

function talentsOf({ game, state }: Player, { id }: OwnedGuard) {
  // A guard without an entry has no talents, and an id without a row is skipped, so it neither
  // costs points nor gives attributes.
  return (state.guardTalents[id] ?? []).flatMap((talent) => game.tables.row('GUARDTALENTRESOURCE', talent) ?? []);
}

/** One for each level, less those spent. */
function pointsOf(player: Player, guard: OwnedGuard): number {
  // A guard of level 5 that knows talents for 1 and 2 points has 2 left. The result can fall below
  // 0 when the level drops, which guardChanged looks for.
  return talentsOf(player, guard).reduce((points, row) => points - priceOf(row), guard.level);
}

function priceOf({ consume }: SourceRow<'GUARDTALENTRESOURCE'>): number {
  // consume is a pair of point kind and amount; only the amount is read here.
  return consume?.[1] ?? 0;
}

function toPoints(player: Player, guard: OwnedGuard): GeniusPointInfoVO {
  return make(GeniusPointInfoVO, { geniusPointMap: new Map([[POINT, pointsOf(player, guard)]]) });
}

function toTalents(player: Player, guard: OwnedGuard): SingleGeniusInfoVO {
  const geniusTypeIdMap = new Map<number, number[]>();
  for (const { id = 0, talentType = 0 } of talentsOf(player, guard)) {
    // Groups the ids by type and keeps the order of learning within each type.
    geniusTypeIdMap.set(talentType, [...(geniusTypeIdMap.get(talentType) ?? []), id]);
  }
  return make(SingleGeniusInfoVO, { geniusTypeIdMap });
}
