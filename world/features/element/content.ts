/*
 * Defines two spirits with their ways to be unlocked, their shared levels, their training chapters
 * and the finds of a travel. Essence ties these together: it unlocks the flame spirit, feeds
 * spirits, and comes back from chapters and travels. Rewards are reached by number, from a chapter
 * or a find through `rewardId` to a reward row.
 */
import { fighterFigure } from '../../content/data/figures';
import { attr, coins, content, item, ownIds, say, upTo } from '../../content/declare';
import { dungeonRow, monsterRow } from '../battle/content';
import { charms } from '../soulLoopIntimacy/content';

export const ELEMENTS = 30081;
const id = ownIds(ELEMENTS);

export const ELEMENT_DUNGEON = 7;
export const ENERGY_FRUIT = 25;
export const ESSENCE = id(1);
/**
 * Spirits, monsters, items and rewards all count from `id(1)`, each in a table of its own.
 */
export const [LEAF, FLAME] = [id(1), id(2)];
const [SPROUT, ANCIENT] = [id(1), id(2)];
const [FEW_COINS, SOME_ESSENCE, CHARMS] = [id(1), id(2), id(3)];

/**
 * `place` is the index that `flatMap` passes, 0 for the leaf and 1 for the flame. It keeps the ids
 * apart: the leaf has `id(1)` and `id(2)`, the flame `id(11)` and `id(12)`. Chapters count from 1
 * without gaps, because the server opens the one after the last passed.
 */
const chapters = (elementId: number, place: number) =>
  [SPROUT, ANCIENT].map((monId, i) => ({
    id: id(10 * place + i + 1),
    elementId,
    chapterId: i + 1,
    stageName: say(`第${i + 1}章`, `Chapter ${i + 1}`),
    monId,
    levelId: monId === SPROUT ? 1 : 100,
    mapId: place + 1,
    rewardId: SOME_ESSENCE,
  }));

/**
 * A level asks for 20 experience and an essence gives 10, so going from level 1 to 6 takes 10
 * essences. `stageUp` is 0 for levels 1 and 2, 1 from level 3 and 2 at level 6. Finds and rewards
 * share their numbers, and the charm reward gives one of each charm.
 */
export default content({
  tables: {
    ELEMENTRESOURCE: [
      {
        id: LEAF,
        name: say('叶之灵', 'Leaf Spirit'),
        quality: 3,
        res: String(fighterFigure('slime_green')),
        bgRes: 'leaf',
        attr1Type: 'MAXHP',
        condition: [{ type: 'GTLevel', value: 17 }],
      },
      {
        id: FLAME,
        name: say('火之灵', 'Flame Spirit'),
        quality: 5,
        res: String(fighterFigure('slime_red')),
        bgRes: 'flame',
        attr1Type: 'ATK',
        consume: [item(ESSENCE, 20)],
      },
    ],
    ELEMENTLEVELRESOURCE: upTo(6, (level) => ({
      id: level,
      stageUp: Math.floor(level / 3),
      elementExp: 20,
      levelAttrs: [attr('MAXHP', 40 * level)],
    })),
    ELEMENTTRAINRESOURCE: [LEAF, FLAME].flatMap(chapters),
    ELEMENTEXPLOREPOSITIONRESOURCE: [{ id: 1, name: say('迷雾森林', 'Misty Wood'), showReward: SOME_ESSENCE }],
    ELEMENTEXPLOREREWARDRESOURCE: [FEW_COINS, SOME_ESSENCE, CHARMS].map((rewardId) => ({
      id: rewardId,
      rewardId,
      positionId: 1,
    })),
    REWARDRESOURCE: [
      { id: FEW_COINS, rewardDefs: [coins(200)] },
      { id: SOME_ESSENCE, rewardDefs: [item(ESSENCE, 2)] },
      { id: CHARMS, rewardDefs: Object.values(charms).map((charm) => item(charm, 1)) },
    ],
    DUNGEONRESOURCE: [dungeonRow(ELEMENT_DUNGEON)],
    OBJECTRESOURCE: [
      monsterRow(SPROUT, say('小芽', 'Sprout'), 'slime_green', 2, [2000, 2000, 2000, 5000]),
      monsterRow(ANCIENT, say('远古之灵', 'Ancient Spirit'), 'slime_king', 1, [9_000_000, 9_000_000, 900_000, 90_000]),
    ],
  },
  items: {
    [ESSENCE]: [
      say('元素精华', 'Essence'),
      'soul',
      3,
      say('元素之灵的食物。', 'Food for the spirits.'),
      { effectValue: '10' },
    ],
    [ENERGY_FRUIT]: [
      say('活力果', 'Energy Fruit'),
      'leaf',
      3,
      say('恢复1点游历体力。', 'Gives energy for one travel.'),
      { isBatch: 1 },
    ],
  },
  notices: { 1003451: say('${str}获得${num}点经验', '${str} gains ${num} experience') },
});
