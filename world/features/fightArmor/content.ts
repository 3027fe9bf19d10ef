/*
 * Declares the armour: two suits of three pieces, the strengthening steps of each piece, the bonus
 * of a whole suit, and the items and texts that go with them. Suits and holes are numbered by
 * their place in two lists, and ids are built from those numbers.
 */
import { attr, content, type Item, item, ownIds, say, upTo } from '../../content/declare';
import { Skill } from '../battle/content';

export const ARMOUR = 31307;
const id = ownIds(ARMOUR);

/**
 * Pieces take 11 to 13 and 21 to 23 and share the item table with this one, so 1 stays free of
 * them.
 */
export const STEEL = id(1);
const TOP_QUALITY = 3;
/** Chinese has no spaces. */
const BETWEEN_WORDS = say('', ' ');
const suits = [say('苍穹', 'Sky'), say('烈阳', 'Sun')];
const holes = [say('战盔', 'Helm'), say('战甲', 'Mail'), say('战靴', 'Boots')];

/** A piece's row and its item have the same id. */
export const armours = upTo(suits.length, (group) =>
  upTo(holes.length, (type) => ({
    id: id(10 * group + type),
    itemId: id(10 * group + type),
    group,
    type,
    name: suits[group - 1] + BETWEEN_WORDS + holes[type - 1],
    suiteName: suits[group - 1],
    iconImg: `armour_${group}_${type}`,
  })),
).flat();

/**
 * Suit 2, hole 3, level 1 gets number 231. The server charges the steel of the current level for
 * the step to the next, so going from 1 to 3 costs 2 + 4 = 6.
 */
const steps = armours.flatMap(({ id: fightId, group, type, iconImg }) =>
  upTo(TOP_QUALITY, (level) => ({
    id: id(100 * group + 10 * type + level),
    fightId,
    level,
    quality: 3 + level,
    iconImg,
    consumes: [item(STEEL, 2 * level)],
    attrs: [attr('DEFENSE', 8 * level)],
    ...(type === 1 && level === 2 && { skillNumConditions: 3, skillQualityConditions: 2, skillId: [Skill.THUNDER] }),
  })),
);

/**
 * Each quality has its own row for all three holes, with MAXHP from 200 to 600; the server applies
 * one row, not their sum.
 */
const suitRows = (type: number) =>
  upTo(TOP_QUALITY, (quality) => ({
    id: id(10 * type + quality),
    type,
    suitNumCondition: holes.length,
    suitQualityCondition: quality,
    attrs: [attr('MAXHP', 200 * quality)],
  }));

const pieceItems = armours.map(({ id, name, iconImg }): [number, Item] => [
  id,
  [name, iconImg, 4, say('战甲的一部分。', 'Part of a suit of armour.'), { type: 'FIGHT_ARMOR' }],
]);

export default content({
  tables: {
    FIGHTARMORRESOURCE: armours,
    FIGHTARMORPROGRESSRESOURCE: steps,
    FIGHTARMORSUITRESOURCE: upTo(suits.length, suitRows).flat(),
  },
  items: {
    ...Object.fromEntries(pieceItems),
    [STEEL]: [say('星钢', 'Star Steel'), 'crystal', 4, say('用来强化战甲。', 'Strengthens armour.')],
  },
  values: {
    204002: [say('1_精良', '1_Fine'), say('2_史诗', '2_Epic'), say('3_传说', '3_Legendary')],
    204003: upTo(suits.length, (suit) => `${suit}_${STEEL}`),
    204004: ['1_I', '2_II', '3_III'],
  },
  notices: {
    2005820: say('对方还没有战甲', 'This player has no armour yet'),
    2005822: say('${0}成功', '${0}: done'),
    2005823: say('穿戴', 'Fit'),
    2005824: say('卸下', 'Take off'),
    2005825: say('替换', 'Replace'),
    2005826: say('升级', 'Level up'),
    2005827: say('强化', 'Strengthen'),
    2005828: say('重置', 'Reset'),
  },
});
