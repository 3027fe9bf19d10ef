/*
 * Keeps a player's guards and answers the requests that place, level, star, break, restore and
 * release them. A request finds its guard by object id, has its conditions checked by need, is
 * paid for, and only then changes the guard, tells the client and, where attributes may differ,
 * sends them anew. What a guard gives the player follows from its position, where 0 means that it
 * does not fight. The feature object also hooks guards into rewards, teams, looks and made-up
 * players.
 */
import { GuardFunction, MAIN_POSITION, POSITIONS } from 'com/game/guard/constants';
import {
  CM_GuardBattleOn,
  CM_GuardBreak,
  CM_GuardLevelUp,
  CM_GuardStarUp,
  CM_ReleaseGuard,
  CM_RestoreGuard,
  SM_Guard_ItemInfo,
  SM_GuardBattleOff,
  SM_GuardBattleOn,
  SM_GuardBreak,
  SM_GuardLevelUp,
  SM_GuardStartUp,
  SM_RestoreGuard,
} from 'com/zkProtocol/guard';
import { ItemInfo } from 'com/zkProtocol/item';
import type { PlayerShowInfo } from 'com/zkProtocol/player';
import { upTo } from '../../content/rows';
import { feature, on } from '../../game/feature';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { guardSnack } from '../bag/content';
import { type Goods, items, readItems } from '../bag/goods';
import { give, pay, reward } from '../bag/server';
import { isOpen } from '../functions/server';
import { type Attributes, readAttributes, scaled, sum } from '../growth/attributes';
import { sendAttributes } from '../growth/server';
import { count } from '../task/server';
import { BREAK_STONE, kinds, Setting } from './content';
import {
  attributesOfGuard,
  bondsOf,
  guardById,
  guardOn,
  guardsOf,
  needIdle,
  newGuard,
  type OwnedGuard,
  removeGuard,
  sendBonds,
  tellChange,
  toGuard,
  toGuardItems,
  welcome,
} from './guards';
import { cellsOf, freshRecruiting, type Recruiting, recruitingAnswers, sendRecruiting } from './recruiting';
import { standInTeam } from './team';

declare module '../../game/feature' {
  interface PlayerState {
    /** `history` has every kind that was ever owned. */
    guards: { owned: OwnedGuard[]; history: number[] };
    recruiting: Recruiting;
  }
}

const { GUARDS, RECRUIT, BONDS, BREAKS, SECOND_POSITION, THIRD_POSITION } = GuardFunction;
/**
 * Other indexes, 0 among them, have no entry, so place refuses them before it looks at a guard's
 * position.
 */
const functionOfPosition: Record<number, number> = { 1: GUARDS, 2: SECOND_POSITION, 3: THIRD_POSITION };
const START_GIFT = [items(guardSnack, 100), items(BREAK_STONE, 5)];
/**
 * A released guard brings this many snacks on top of those that its levels cost.
 */
const SNACKS_OF_RELEASE = 10;
/** `everything` gives so many copies of the first kind, for its stars. */
const COPIES = 4;
/** Made-up players from these levels on have a guard on the first, second and third position, as real ones may. */
const MADE_UP_LEVELS = [12, 15, 20];

export default feature({
  functions: [GUARDS, RECRUIT, BONDS, BREAKS, SECOND_POSITION, THIRD_POSITION],
  fresh: () => ({ guards: { owned: [], history: [] }, recruiting: freshRecruiting() }),
  begin: (player) => give(player, START_GIFT),
  tell(player) {
    player.send(SM_Guard_ItemInfo, {
      gripOpenSize: cellsOf(player),
      itemInfos: toGuardItems(player, guardsOf(player)),
    });
    sendRecruiting(player);
    sendBonds(player);
  },
  answers: [
    ...recruitingAnswers,
    on(CM_GuardBattleOn, place),
    on(CM_GuardLevelUp, levelUp),
    on(CM_GuardStarUp, starUp),
    on(CM_GuardBreak, breakThrough),
    on(CM_RestoreGuard, restore),
    on(CM_ReleaseGuard, release),
  ],
  receives: {
    GUARD: (player, kind, count) =>
      welcome(
        player,
        upTo(count, () => newGuard(player, kind)),
      ),
  },
  attributes,
  measures: { GUARDS_OWNED: (player) => guardsOf(player).length },
  // The look is the kind of the guard on the main position, or 0 while nobody stands there.
  looks: (player) => ({ guardId: guardOn(player, MAIN_POSITION)?.kind ?? 0 }),
  joinTeam: standInTeam,
  shows,
  everything(player) {
    // Copies already owned are deducted, so a player with one guard of the first kind gets three
    // more and not four.
    const owned = (kind: number) => guardsOf(player).filter((guard) => guard.kind === kind).length;
    give(
      player,
      kinds.map(({ id }, i) => items(id, (i === 0 ? COPIES : 1) - owned(id))),
    );
  },
  madeUp(player, place) {
    const isReached = (position: number) => player.state.growth.level >= MADE_UP_LEVELS[position - 1];
    // Level 15 reaches the first two positions but not the third, which needs 20. The sum of place
    // and position picks the kind, so one player's positions get kinds that follow each other in
    // the list, starting again at its end. The growth level must be set before this runs.
    for (const position of POSITIONS.filter(isReached))
      newGuard(player, kinds[(place + position) % kinds.length].id).position = position;
  },
});

/** A guard lends the player the share of its position. */
function attributes(player: Player): Attributes {
  const { tables } = player.game;
  const lent = (guard: OwnedGuard) => {
    const row = tables.row('GUARDBASICRESOURCE', guard.kind);
    // Position 1 reads subAttr, 2 reads subAttr2 and 3 reads subAttr3, in ten-thousandths: 2500
    // lends a quarter of the guard's attributes. A missing row or share lends nothing.
    const share = [row?.subAttr, row?.subAttr2, row?.subAttr3][guard.position - 1] ?? 0;
    return scaled(attributesOfGuard(player, guard), share / 10_000);
  };
  const fighting = guardsOf(player).filter(({ position }) => position > 0);
  // Bonds are added in full, without the share of a position.
  return sum(...fighting.map(lent), ...bondsOf(player).map(({ attr }) => readAttributes(tables, attr)));
}

function shows(player: Player): Partial<PlayerShowInfo> {
  // The three names are matched by order alone, so POSITIONS has to list the main, second and
  // third position in this order.
  const [guardInfo, guardSecondInfo, guardThirdInfo] = POSITIONS.map((position) => {
    const guard = guardOn(player, position);
    return guard ? ItemInfo.of(toGuard(player, guard)) : null;
  });
  // Whether a position is open is told apart from its guard: an open position may well be empty.
  const [guardSecondIsOpen, guardThirdIsOpen] = [SECOND_POSITION, THIRD_POSITION].map((id) => isOpen(player, id));
  return { guardInfo, guardSecondInfo, guardThirdInfo, guardSecondIsOpen, guardThirdIsOpen };
}

function place({ objId, index }: CM_GuardBattleOn, player: Player) {
  const guard = need(guardById(player, objId));
  // An unknown index fails at the inner need. Placing a guard where it already stands is refused
  // too, as it would otherwise displace itself.
  need(isOpen(player, need(functionOfPosition[index])) && guard.position !== index);
  // Look up the holder before the newcomer gets the index, or two guards would claim the position.
  // With A on 1 and B on 2, placing A on 2 sends B to 0 and leaves 1 empty, since a guard has just
  // one position.
  const displaced = guardOn(player, index);
  if (displaced) {
    displaced.position = 0;
    player.send(SM_GuardBattleOff, { guard: toGuard(player, displaced) });
  }
  guard.position = index;
  player.send(SM_GuardBattleOn, { guard: toGuard(player, guard) });
  sendAttributes(player);
}

function levelUp({ objId }: CM_GuardLevelUp, player: Player) {
  const guard = need(guardById(player, objId));
  need(guard.level < player.game.tables.value(Setting.maxLevel));
  // The step from level n costs n times the kind's rate: at a rate of 5, going from level 3 to 4
  // takes 15 snacks. Paying comes before the change, so a payment that throws leaves the level as
  // it was. spentOn relies on this formula.
  pay(player, [items(guardSnack, guard.level * snacksOfLevel(player, guard))]);
  guard.level++;
  player.send(SM_GuardLevelUp, { guard: toGuard(player, guard) });
  tellChange(player, guard);
  sendAttributes(player);
  count(player, 'GUARD_LEVEL_UP');
}

function starUp({ objId, consumeId }: CM_GuardStarUp, player: Player) {
  const { tables } = player.game;
  const guard = need(guardById(player, objId));
  const copy = need(guardById(player, consumeId));
  // The first break unlocks the first entry of extraStars. Without a break the index is -1, which
  // finds nothing and adds 0.
  const cap = Number(tables.value(Setting.starCap)) + (tables.value(Setting.extraStars)[guard.breaks - 1] ?? 0);
  // A guard cannot be its own copy, or it would gain a star and then be removed.
  need(copy !== guard && copy.kind === guard.kind && guard.star < cap);
  // This check must stand before the star is raised, because the copy is used up below.
  needIdle(player, copy);
  guard.star++;
  player.send(SM_GuardStartUp, { guard: toGuard(player, guard), consumeId, isSuc: true });
  removeGuard(player, copy);
  sendAttributes(player);
}

function breakThrough({ objId }: CM_GuardBreak, player: Player) {
  const { tables } = player.game;
  const guard = need(guardById(player, objId));
  need(guard.star >= tables.value(Setting.breakStar));
  // The entries are separated by commas, one for each break: a guard with 0 breaks pays the first.
  // Once the list is used up there is no entry, and need refuses, which is what limits the breaks.
  pay(player, readItems(need(tables.row('GUARDBREAKRESOURCE', guard.kind)?.breakConsume?.split(',')[guard.breaks])));
  guard.breaks++;
  player.send(SM_GuardBreak, { guard: toGuard(player, guard), success: true });
  sendAttributes(player);
}

function restore({ objId }: CM_RestoreGuard, player: Player) {
  const guard = need(guardById(player, objId));
  // At level 1 nothing has been spent on levels, so there is nothing to give back.
  need(guard.level > 1);
  // Work out the refund before the level is reset; at level 1 the formula gives 0.
  const refund = spentOn(player, guard);
  guard.level = 1;
  player.send(SM_RestoreGuard, { guard: toGuard(player, guard) });
  tellChange(player, guard);
  reward(player, [refund]);
  sendAttributes(player);
}

function release({ objectId }: CM_ReleaseGuard, player: Player) {
  const guard = need(guardById(player, objectId));
  needIdle(player, guard);
  removeGuard(player, guard);
  // Only level snacks come back, with the fixed bonus. A guard of level 3 at a rate of 5 returns
  // 10 + 15 = 25. The guard object is still readable here after its removal from the player.
  reward(player, [items(guardSnack, SNACKS_OF_RELEASE + spentOn(player, guard).count)]);
}

function snacksOfLevel({ game }: Player, { kind }: OwnedGuard): number {
  return game.tables.row('GUARDBASICRESOURCE', kind)?.updateConsume ?? 0;
}

/**
 * Adds up all level steps paid so far, 1 + 2 + ... + (level - 1), times the rate. Level 4 gives 4
 * * 3 / 2 = 6 steps, the same as 1 + 2 + 3. Change it together with the price in levelUp.
 */
function spentOn(player: Player, guard: OwnedGuard): Goods {
  return items(guardSnack, (snacksOfLevel(player, guard) * guard.level * (guard.level - 1)) / 2);
}
