/*
 * Declares the guards that players can recruit, with their items, table rows, bonds, prices and
 * notices. `kinds` is the one list behind most of it: rows and items are mapped from it, and the
 * bonds take slices of it by position. The exported ids and settings are shared with the code that
 * handles guards, so both sides use the same numbers.
 */
import { AttackType } from 'com/game/battleVision/constant/codes';
import { GuardFunction } from 'com/game/guard/constants';
import { fighterFigure } from '../../content/data/figures';
import { attr, content, diamonds, type Item, ownIds, type SourceRow, say } from '../../content/declare';
import { guardSnack } from '../bag/content';
import { Skill } from '../battle/content';

/**
 * Gives this feature's ids. Kinds take 1 to 6 from it, in the order of their list, so a kind put
 * in between changes the ids of those after it, which players' states hold.
 */
const own = ownIds(GuardFunction.GUARDS);

/**
 * Shares the item list with the kinds, so its number lies well above theirs.
 */
export const BREAK_STONE = own(100);
/**
 * Same number as the first kind, without a clash: this one is a key of notices, that one of items.
 */
export const BAG_FULL = own(1);
export const GUARD_IS_BUSY = own(2);
/**
 * Both the ids of the GUARDPARKRESOURCE rows and the `type` that a refresh request carries.
 */
export const Refresh = { FREE: 1, PAID: 2 };
/**
 * Numbers of the values set below, named for the code that reads them.
 */
export const Setting = { cellPrices: 101023, maxLevel: 101024, starCap: 101019, breakStar: 101029, extraStars: 101030 };

// biome-ignore format: a table
export const kinds = ([
  ['guard', say('城门卫士', 'Gate Guard'), 2, 1, AttackType.NEAR, Skill.GUARDIAN_OATH],
  ['archer', say('林间射手', 'Wood Archer'), 2, 3, AttackType.FAR, Skill.POISON_MIST],
  ['imp', say('捣蛋鬼', 'Little Imp'), 3, 5, AttackType.NEAR, Skill.FLAME_SLASH],
  ['raider', say('荒野游侠', 'Wild Raider'), 3, 2, AttackType.NEAR, Skill.THUNDER],
  ['mage', say('星光法师', 'Star Mage'), 4, 4, AttackType.FAR, Skill.HEALING_LIGHT],
  ['queen', say('冰雪女王', 'Snow Queen'), 5, 4, AttackType.FAR, Skill.FROST_NOVA],
] as const).map(([figure, name, quality, type, atkType, skill], i) => ({ id: own(i + 1), figure, name, quality, type, atkType, skill }));

/** A guard's skill rises at these levels. */
const SKILL_STEPS = [1, 5, 10];
/**
 * Counts the steps reached: levels 1 to 4 give 1, 5 to 9 give 2, and from 10 on it is 3.
 */
export const skillLevelAt = (level: number) => SKILL_STEPS.filter((step) => level >= step).length;

type Kind = (typeof kinds)[number];

/**
 * Quality scales price, upkeep and attributes alike. A guard of quality 5 costs 100 diamonds and
 * starts with 50 attack; each further level adds 10 and each star 25, so level 10 with 3 stars has
 * 50 + 90 + 75 = 215.
 */
function basicRow({ id, figure, name, quality, type, atkType, skill }: Kind): SourceRow<'GUARDBASICRESOURCE'> {
  // Health is 8 times the attack, whatever the quality.
  const grown = (times: number) => [attr('ATK', times * quality), attr('MAXHP', 8 * times * quality)];
  // The skill texts read "level_skill_skill level", joined by "|". `skillId` gives skill levels 1,
  // 2 and 3 at guard levels 1, 5 and 10, in step with `skillLevelAt`; `boneSkill` is one higher at
  // each step and so reaches 4.
  return {
    id,
    name,
    quality,
    type,
    atkType,
    spineId: fighterFigure(figure),
    dezarSpineId: fighterFigure(figure),
    price: [diamonds(20 * quality)],
    updateConsume: quality,
    attr: grown(10),
    updateAttr: grown(2),
    starAttr: grown(5),
    skillId: SKILL_STEPS.map((step, i) => `${step}_${skill}_${i + 1}`).join('|'),
    boneSkill: SKILL_STEPS.map((step, i) => `${step}_${skill}_${i + 2}`).join('|'),
    dispatch: 1,
    subAttr: 10_000,
    subAttr2: 5000,
    subAttr3: 2500,
    talent: [1, 2, 3],
  };
}

/**
 * The second entry names the icon, which `pictures.ts` draws under the same `guard_` name.
 */
const itemOf = ({ figure, name, quality }: Kind): Item => [
  name,
  `guard_${figure}`,
  quality,
  say('愿意和你一起冒险的守护。', 'A guard who will go adventuring with you.'),
  { type: 'GUARD' },
];

/**
 * `bondsOf` compares `items` with the kinds a player has ever owned, so a bond stays after a guard
 * is released.
 */
const bond = (id: number, name: string, members: Kind[], gain: ReturnType<typeof attr>) => ({
  id,
  name,
  num: members.length,
  items: members.map((kind) => kind.id),
  attr: [gain],
});

/**
 * Several lists count by position. The first star or break brings the first row of
 * GUARDSPECIALATTRRESOURCE, the second the next. The four entries of `breakConsume` add up to 75
 * stones. The bonds pair the kinds in list order, and the last slice takes all that remain from
 * the fifth on.
 */
export default content({
  items: {
    ...Object.fromEntries(kinds.map((kind) => [kind.id, itemOf(kind)])),
    [BREAK_STONE]: [
      say('突破石', 'Break Stone'),
      'crystal_red',
      4,
      say('让守护突破星级的上限。', 'Lets a guard go beyond its stars.'),
    ],
  },
  tables: {
    GUARDBASICRESOURCE: kinds.map(basicRow),
    GUARDBREAKRESOURCE: kinds.map(({ id, name, quality }) => ({
      id,
      name,
      quality,
      breakConsume: [5, 10, 20, 40].map((count) => `${BREAK_STONE}_${count}`).join(','),
    })),
    GUARDPARKRESOURCE: [
      { id: Refresh.FREE, type: Refresh.FREE },
      { id: Refresh.PAID, type: Refresh.PAID, consume: [diamonds(10)] },
    ],
    GUARDSPECIALATTRRESOURCE: [
      { id: 1, attrId: 10, name: say('勇猛', 'Brave'), quality: 3, max: '20', order: 1 },
      { id: 2, attrId: 20, name: say('坚韧', 'Tough'), quality: 3, max: '12', order: 2 },
      { id: 3, attrId: 30, name: say('强壮', 'Hardy'), quality: 3, max: '160', order: 3 },
      { id: 4, attrId: 40, name: say('敏捷', 'Nimble'), quality: 3, max: '4', order: 4 },
    ],
    GUARDTRAMMELSRESOURCE: [
      bond(1, say('城墙上的伙伴', 'On the Wall'), kinds.slice(0, 2), attr('DEFENSE', 20)),
      bond(2, say('麻烦制造者', 'Troublemakers'), kinds.slice(2, 4), attr('ATK', 30)),
      bond(3, say('星与雪', 'Stars and Snow'), kinds.slice(4), attr('MAXHP', 400)),
    ],
  },
  values: {
    101005: 100_000, // dispatch income that counts as full
    101018: String(guardSnack),
    [Setting.starCap]: 3,
    [Setting.cellPrices]: [10, 50, 100].map((count) => `${guardSnack}_${count}`).join('|'),
    [Setting.maxLevel]: 10,
    101028: [], // servers that open the third position with another function
    [Setting.breakStar]: 3,
    [Setting.extraStars]: [1, 2, 3, 4],
    102303: 10, // dispatch points of a purchase
    102313: [say('普通', 'Common'), say('丰富', 'Rich'), say('惊喜', 'Surprising')],
    203105: [
      say('1_卫士', '1_Warden'),
      say('2_游侠', '2_Ranger'),
      say('3_射手', '3_Archer'),
      say('4_法师', '4_Mage'),
      say('5_妖精', '5_Sprite'),
    ],
  },
  notices: {
    1000723: say('对方还没有守护', 'This player has no guardian yet'),
    1000729: say('守护背包变大了', 'There is room for more guards now'),
    [BAG_FULL]: say('守护背包已满', 'There is no room for another guard'),
    [GUARD_IS_BUSY]: say('这位守护正忙着', 'This guard is on duty'),
  },
});
