/*
 * Keeps a row of holes for each battle position, lets players put cores into them, and turns cores
 * and hole levels into attributes. A request finds its hole through `holeOf` or its stacks through
 * `stacksOf`, passes its checks with `need`, pays, and then changes the state and replies. The
 * hole objects in `coreHoles` are shared by the handlers and by `gainsOn`, which works out the
 * bonuses afresh from them. That is why handlers that touch a hole end up calling
 * `sendAttributes`.
 */
import type { long } from 'com/common/connect/utils/long';
import { CORES_FUNCTION, HOLES, STAGES_FUNCTION } from 'com/game/dezarReal/constants';
import { POSITIONS } from 'com/game/guard/constants';
import {
  CM_HunheCompose,
  CM_HunheDecompose,
  CM_HunheTakeOff,
  CM_HunheTakeOn,
  CM_HunheUpLevel,
  HunheHoleVO,
  HunheVO,
  SM_AllHunheInfo,
  SM_HunheCompose,
  SM_HunheDecompose,
  SM_HunheTakeOff,
  SM_HunheTakeOn,
  SM_HunheUpLevel,
} from 'com/zkProtocol/hunhe';
import { feature, on } from '../../game/feature';
import { make } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { heroStone } from '../bag/content';
import { items, merged, readGoods } from '../bag/goods';
import { addItem, give, pay, reward } from '../bag/server';
import { reduceStack, type Stack, stackById } from '../bag/stacks';
import { readAttributes } from '../growth/attributes';
import { sendAttributes } from '../growth/server';
import { guardOn } from '../guard/guards';
import { CORE_DUST, coreId, FINAL_HOLE, levelOfHole } from './content';

/**
 * The fields have the names used in HunheHoleVO, so a stored hole can be handed to `make` as it
 * is.
 */
type Hole = Pick<HunheHoleVO, 'holeId' | 'level' | 'hunheId'>;

declare module '../../game/feature' {
  interface PlayerState {
    /** All six of each battle position. */
    coreHoles: Record<number, Hole[]>;
  }
}

const START_GIFT = [items(coreId(1, 0), 3), items(coreId(2, 1), 1), items(CORE_DUST, 2), items(heroStone, 20)];

export default feature({
  functions: [CORES_FUNCTION, STAGES_FUNCTION],
  after: ['guard'],
  // `holes` is called once per position to build new objects. Handlers change holes in place, so a
  // shared list would let a level gained at one position appear at the others.
  fresh() {
    const holes = () => HOLES.map((holeId) => ({ holeId, level: 0, hunheId: 0 }));
    return { coreHoles: Object.fromEntries(POSITIONS.map((position) => [position, holes()])) };
  },
  begin: (player) => give(player, START_GIFT),
  tell: (player) => player.send(SM_AllHunheInfo, { hunheInfoList: coreInfoOf(player) }),
  answers: [
    on(CM_HunheTakeOn, takeOn),
    on(CM_HunheTakeOff, takeOff),
    on(CM_HunheUpLevel, levelUp),
    on(CM_HunheCompose, upgrade),
    on(CM_HunheDecompose, dissolve),
  ],
  shows: (player) => ({ hunheVOList: coreInfoOf(player) }),
  attributes: (player) =>
    readAttributes(
      player.game.tables,
      POSITIONS.flatMap((position) => gainsOn(player, position)),
    ),
});

/** Holes that were never used are left out. */
function coreInfoOf({ state }: Player): HunheVO[] {
  // A position without used holes still gets its entry, with an empty list. A hole that was
  // levelled and then emptied stays listed because of its level.
  return POSITIONS.map((guardIndex) => {
    const used = state.coreHoles[guardIndex].filter(({ level, hunheId }) => level > 0 || hunheId > 0);
    return make(HunheVO, { guardIndex, hunheHoleVOList: used.map((hole) => make(HunheHoleVO, hole)) });
  });
}

/**
 * A core fits the hole whose number equals its type, and the hole opens at a player level. Both
 * are checked before the stack is reduced, so a refusal costs nothing.
 */
function takeOn({ guardIndex, hunheHoleId, hunheObjId }: CM_HunheTakeOn, player: Player) {
  const hole = holeOf(player, guardIndex, hunheHoleId);
  const [core] = stacksOf(player, [hunheObjId]);
  need(player.game.tables.row('HUNHERESOURCE', core.itemId)?.type === hole.holeId);
  need(player.state.growth.level >= levelOfHole(hole.holeId));
  reduceStack(player, core);
  exchange(player, hole, core.itemId);
  // Read after `exchange`, so the reply carries the new core.
  player.send(SM_HunheTakeOn, { guardIndex, hunheHoleId, hunheItemId: hole.hunheId });
}

function takeOff({ guardIndex, hunheHoleId }: CM_HunheTakeOff, player: Player) {
  const hole = holeOf(player, guardIndex, hunheHoleId);
  // 0 stands for an empty hole, which has nothing to take off.
  need(hole.hunheId);
  exchange(player, hole, 0);
  player.send(SM_HunheTakeOff, { guardIndex, hunheHoleId });
}

/** The core that was there goes back to the container. */
function exchange(player: Player, hole: Hole, core: number) {
  // An empty hole holds 0 and gives nothing back. The hole's level is left alone: it belongs to
  // the hole and serves the next core too.
  if (hole.hunheId) addItem(player, hole.hunheId, 1);
  hole.hunheId = core;
  sendAttributes(player);
}

/**
 * The row of the next level gives the price and also sets the limit: when there is no such row,
 * `need` refuses before anything is paid.
 */
function levelUp({ guardIndex, hunheHoldId }: CM_HunheUpLevel, player: Player) {
  const hole = holeOf(player, guardIndex, hunheHoldId);
  need(hole.hunheId);
  pay(player, readGoods(need(levelRow(player, hole.holeId, hole.level + 1)).consume));
  hole.level++;
  player.send(SM_HunheUpLevel, { guardIndex, hunheHoldId, level: hole.level });
  sendAttributes(player);
}

/**
 * Tries to turn the core in the hole into the row's `itemId`. The materials are spent whether or
 * not it succeeds, while the core itself survives a failure unchanged.
 */
function upgrade({ guardIndex, hunheHoleId, hunheObjIdList }: CM_HunheCompose, player: Player) {
  const { tables, random } = player.game;
  const hole = holeOf(player, guardIndex, hunheHoleId);
  const row = need(tables.rows('COMPOSERESOURCE').find(({ originItemId }) => originItemId === hole.hunheId));
  const { itemId = 0, maxNum = 0, maxSuccess = 1, extraItem = [] } = row;
  // Entries are written as item and weight joined by an underscore, so '7_30' becomes a weight of
  // 30 for item 7.
  const weights = Object.fromEntries(extraItem.map((entry) => entry.split('_').map(Number)));
  const materials = stacksOf(player, hunheObjIdList);
  need(materials.length <= maxNum);
  // An item that has no weight in this row refuses the whole request, before any material is
  // spent.
  const weight = materials.reduce((total, material) => total + need(weights[material.itemId]), 0);
  for (const material of materials) reduceStack(player, material);
  // Materials of weight 30 and 20 against a `maxSuccess` of 100 give a chance of 0.5. A total at
  // or above `maxSuccess` is certain to succeed.
  const success = random() < weight / maxSuccess;
  if (success) hole.hunheId = itemId;
  player.send(SM_HunheCompose, { guardIndex, hunheHoleId, hunheObjId: hole.hunheId, success });
  sendAttributes(player);
}

function dissolve({ hunheObjIdList }: CM_HunheDecompose, player: Player) {
  const cores = stacksOf(player, hunheObjIdList);
  // The yields are read before any stack is reduced, so one item that is not a core refuses the
  // request with all stacks intact.
  const yields = cores.flatMap(({ itemId }) =>
    readGoods(need(player.game.tables.row('HUNHERESOURCE', itemId)).swallow),
  );
  for (const core of cores) reduceStack(player, core);
  reward(player, merged(yields));
  player.send(SM_HunheDecompose, {});
}

/**
 * Returns the stored object itself, which is how callers change the state. An unknown position or
 * hole is refused.
 */
function holeOf({ state }: Player, position: number, holeId: number): Hole {
  return need(state.coreHoles[position]?.find((hole) => hole.holeId === holeId));
}

/** At least one, and each once. */
function stacksOf(player: Player, objectIds: readonly (long | null)[]): Stack[] {
  need(objectIds.length > 0);
  // The Set drops a stack named twice, so it can't count twice as material or be dissolved twice
  // for one piece.
  return [...new Set(objectIds.map((id) => need(id && stackById(player, id.toNumber()))))];
}

/**
 * `levelUp` turns an absent row into a refusal, while `gainsOn` takes it as no bonus.
 */
function levelRow({ game }: Player, holeId: number, level: number) {
  return game.tables.rows('HUNHEQIANGHUARESOURCE').find((row) => row.kongId === holeId && row.level === level);
}

/** The attributes of a position's cores, holes and stage, while a guard stands there. */
function gainsOn(player: Player, position: number) {
  const { tables } = player.game;
  const guard = guardOn(player, position);
  if (!guard) return [];
  const stars = { ordinary: 0, final: 0 };
  const ofHoles = player.state.coreHoles[position].flatMap(({ holeId, level, hunheId }) => {
    // Without a core the hole gives nothing, not even the attributes of its own level.
    const core = tables.row('HUNHERESOURCE', hunheId);
    if (!core) return [];
    // The stars are counted as a side effect of this pass, so the stage can be chosen only after
    // it.
    stars[holeId === FINAL_HOLE ? 'final' : 'ordinary'] += core.starNum ?? 0;
    const { attr = [], starAttr = [] } = core;
    return [...attr, ...starAttr, ...(levelRow(player, holeId, level)?.attr ?? [])];
  });
  // Takes the last row that fits the guard's kind and both star counts, so rows of a kind must run
  // from the lowest stage to the highest. If they ask for 2, 4 and 8 ordinary stars, 5 stars reach
  // the row for 4.
  const stage = tables
    .rows('WUHUNZHENSHENRESOURCE')
    .findLast(
      ({ type, starNum = 0, highStarNum = 0 }) =>
        type === guard.kind && starNum <= stars.ordinary && highStarNum <= stars.final,
    );
  return [...ofHoles, ...(stage?.attr ?? [])];
}
