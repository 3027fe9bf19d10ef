/*
 * Measures in the real client what one change of a container costs while its listeners are at
 * work. The run gives a player his items by commands, writes guards, cores and talents straight
 * into the server's state, and then times the entries of the list one after another. Each entry is
 * timed inside the page, on the client's own bag model. The setup has to be complete by then,
 * since an item that is not in its container ends the run with an error.
 */
import type { BagModel } from 'com/game/bag/model/BagModel';
import type { ChangeMesg } from 'com/zkProtocol/packet';
import type { Holding } from 'tests/client';
import { visit } from 'tests/visit';
import { artifacts } from 'world/features/Artifact/content';
import { guardSnack, heroStone } from 'world/features/bag/content';
import { BONE_AMBER } from 'world/features/boneEquip/content';
import { ticketId } from 'world/features/box/rules';
import { coreId } from 'world/features/dezarReal/content';
import { STAR_SILK } from 'world/features/disguise/content';
import { ESSENCE } from 'world/features/element/content';
import { armours, STEEL } from 'world/features/fightArmor/content';
import { kinds } from 'world/features/guard/content';
import { guardsOf } from 'world/features/guard/guards';
import { COG } from 'world/features/hiddenweapon/content';
import { CARROT } from 'world/features/horse/content';
import { HORSESHOE } from 'world/features/mount/content';
import { RUNE_BOX } from 'world/features/rune/content';
import { charms } from 'world/features/soulLoopIntimacy/content';
import { INSIGHT, marks, talents } from 'world/features/talents/content';
import { newTalent } from 'world/features/talents/server';
import { FEATHER } from 'world/features/wingRefine/content';
import type { Result } from '../scripts/bench';

declare const com: Holding<'game.bag.model.BagModel', typeof BagModel>;

const HOLES = [1, 2, 3, 4, 5, 6];
/**
 * These numbers go to the client's `GetBagData` as they are, so each must be the container that
 * really holds the items listed with it.
 */
const [BAG, MARKS, CORES, ARMOUR] = [0, 3, 4, 5];
const changes = [
  { what: 'box tickets', storage: BAG, itemId: ticketId },
  { what: 'guard snacks', storage: BAG, itemId: guardSnack },
  { what: 'a bone material', storage: BAG, itemId: BONE_AMBER },
  { what: 'the level item of cores', storage: BAG, itemId: heroStone },
  { what: 'a core', storage: CORES, itemId: coreId(1, 0) },
  { what: 'rune boxes', storage: BAG, itemId: RUNE_BOX },
  { what: 'the level item of talents', storage: BAG, itemId: INSIGHT },
  { what: 'a talent mark', storage: MARKS, itemId: marks[0].id },
  { what: 'the material of looks', storage: BAG, itemId: STAR_SILK },
  { what: 'the material of wings', storage: BAG, itemId: FEATHER },
  { what: 'the material of rides', storage: BAG, itemId: CARROT },
  { what: 'the material of mounts', storage: BAG, itemId: HORSESHOE },
  { what: 'an intimacy charm', storage: BAG, itemId: charms[1] },
  { what: 'the material of armour', storage: BAG, itemId: STEEL },
  { what: 'a piece of armour', storage: ARMOUR, itemId: armours[0].id },
  { what: 'the material of elements', storage: BAG, itemId: ESSENCE },
  { what: 'artifact chips', storage: BAG, itemId: artifacts[0].id },
  { what: 'the material of gadgets', storage: BAG, itemId: COG },
];

/** One change of a container with all who listen to it: every function open, over 100 guards and 300 cores. */
export async function run(): Promise<Result[]> {
  // The six holes ask for 6 × 41 = 246 cores, on top of what the first command gives.
  const commands = [
    'everything',
    ...kinds.map(({ id }) => `addItem ${id} 16`),
    ...HOLES.map((hole) => `addItem ${coreId(hole, 0)} 41`),
  ];
  const results: Result[] = [];
  await visit({ commands }, async (game) => {
    const { player } = game;
    for (const position of [1, 2, 3]) {
      // The index in the guard list is also the position given, so the guard at index 0 is left as
      // it is.
      guardsOf(player)[position].position = position;
      for (const hole of player.state.coreHoles[position]) hole.hunheId = coreId(hole.holeId, 1);
    }
    player.state.talents.owned = talents.map(({ id }) => newTalent(id));
    // The object has one entry for a type: of several talents with the same type, the last in the
    // list stays.
    player.state.talents.fighters = Object.fromEntries(talents.map(({ type, id }) => [type, id]));
    await game.run('time +1m');
    for (const { what, ...change } of changes) {
      // Playwright sends the function to the page as source text. It can use its argument and the
      // page's globals, but no constant or import of this module.
      const time = await game.client.page.evaluate(timeChange, change);
      results.push({ name: `bag change of ${what}, ms`, ratio: time, goal: 'below 1', ok: time < 1 });
    }
  });
  return results;
}

/** Runs in the page. The best of several rounds, as the machine has other work too. */
function timeChange({ storage, itemId }: { storage: number; itemId: number }): number {
  // These stand inside the function because module constants do not exist in the page.
  const [rounds, times] = [20, 100];
  const bag = com.game.bag.model.BagModel.ins.GetBagData(storage);
  const item = bag.GetItemByID(itemId);
  if (!item) throw new Error(`The player has no item ${itemId}`);
  // The update names the count that the item has now, and all calls share this one list.
  const updates = [{ guid: item.objectId, num: item.num } as ChangeMesg];
  let best = Number.POSITIVE_INFINITY;
  for (let round = 0; round < rounds; round++) {
    const start = performance.now();
    for (let i = 0; i < times; i++) bag.ReduceOrDeleteItems(updates, null);
    // The time is for one change: a round of 100 changes that takes 50 ms counts as 0.5, which
    // meets the goal of less than 1.
    best = Math.min(best, (performance.now() - start) / times);
  }
  return best;
}
