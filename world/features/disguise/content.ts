/*
 * Defines the looks a player can own, in three types (skin, head and title), with their prices,
 * bonuses and pictures. An entry's item conditions are its price, paid in the two items defined
 * here. The robe also has level rows, joined to it by `disguiseId`, and a figure of its own. The
 * server imports the exported numbers for its starting set and gifts.
 */
import { figure, heroFigure } from '../../content/data/figures';
import { attr, content, item, json, ownIds, type SourceRow, say, upTo } from '../../content/declare';
import { Skill } from '../battle/content';

/**
 * Serves as the number of the function that opens the wardrobe and as the base of the ids below.
 */
export const WARDROBE = 31001;
const id = ownIds(WARDROBE);

/** Clients fall back on the plain skin by its number. */
export const Entry = { PLAIN: 3, MAGE: id(1), HERO: id(2), OWN_PICTURE: id(3), QUEEN: id(4), HUNTER: id(5) };
/**
 * The same `id(1)` names an item, an entry and a figure. They sit in separate tables, so they
 * don't clash.
 */
export const [STAR_SILK, HUNTERS_SEAL] = [id(1), id(2)];
export const MAGE_FIGURE = id(1);
/**
 * The server stores what is worn at place `type - 1`, so these numbers must stay 1 to 3 in this
 * order.
 */
const [SKIN, HEAD, TITLE] = [1, 2, 3];
/**
 * Sets both the number of level rows and the row that is marked as the last.
 */
const TOP_LEVEL = 5;

/** What an entry shows for each of the six heroes. */
const byHero = (look: (hero: number) => string) =>
  Object.fromEntries(upTo(6, (hero) => [`spineId${hero}`, look(hero)]));
const look = (icon: string, spine: number) => json({ icon, spine, mainSpine: spine });

/**
 * `more` is spread last and can replace the defaults, as My Picture does with its `subtypeArea` of
 * 99.
 */
function entry(id: number, type: number, name: string, quality: number, more: SourceRow<'DISGUISERESOURCE'>) {
  return { id, type, subtype: 1, subtypeArea: 1, name, quality, ...more };
}

/**
 * A level row's `consume` is the price of leaving that level: 5 silk at level 1 up to 20 at level
 * 4, so 50 in all. Level 5 has `max` 1 and no price. Its `attr` is the total for the level, not an
 * addition: level 3 gives 30 ATK and 15 DEFENSE.
 */
export default content({
  tables: {
    DISGUISERESOURCE: [
      entry(Entry.PLAIN, SKIN, say('旅行装', 'Travel Clothes'), 1, {
        condition: [{ type: 'Level', value: 1 }],
        ...byHero((hero) => look(`hero${hero}`, heroFigure(hero))),
      }),
      entry(Entry.MAGE, SKIN, say('星夜法袍', 'Starry Robe'), 5, {
        condition: [item(STAR_SILK, 10)],
        islevelUp: 1,
        ...byHero(() => look('mage', MAGE_FIGURE)),
      }),
      entry(
        Entry.HERO,
        HEAD,
        say('英雄', 'Hero'),
        1,
        byHero((hero) => `hero${hero}`),
      ),
      entry(Entry.OWN_PICTURE, HEAD, say('我的照片', 'My Picture'), 1, { subtypeArea: 99 }),
      entry(Entry.QUEEN, HEAD, say('冰雪女王', 'Snow Queen'), 4, {
        condition: [item(STAR_SILK, 5)],
        icon: 'queen',
        attr: [attr('MAXHP', 100)],
      }),
      entry(Entry.HUNTER, TITLE, say('宝箱猎人', 'Chest Hunter'), 5, {
        condition: [item(HUNTERS_SEAL, 1)],
        icon: 'hunter',
        attr: [attr('ATK', 20)],
        time: 3600, // seconds
      }),
    ],
    DISGUISELEVELRESOURCE: upTo(TOP_LEVEL, (level) => ({
      id: id(level),
      disguiseId: Entry.MAGE,
      actibeDisguiseId: Entry.MAGE,
      level,
      max: Number(level === TOP_LEVEL),
      consume: level < TOP_LEVEL ? [item(STAR_SILK, 5 * level)] : [],
      attr: [attr('ATK', 10 * level), attr('DEFENSE', 5 * level)],
      skillId: `${Skill.THUNDER}_${level}`,
    })),
    SPINERESOURCE: [figure(MAGE_FIGURE, 'mainRole/skin_mage', [0, 1, 2, 3, 4])],
  },
  items: {
    [STAR_SILK]: [say('星丝', 'Star Silk'), 'feather', 4, say('用来缝制新的装扮。', 'New looks are sewn from it.')],
    [HUNTERS_SEAL]: [
      say('猎人印章', "Hunter's Seal"),
      'medal',
      5,
      say('获得称号一小时。', 'Gives a title for one hour.'),
      { disguiseId: Entry.HUNTER },
    ],
  },
  values: {
    200001: [say('1_1:常服', '1_1:Everyday'), say('2_1:头像', '2_1:Pictures'), say('3_1:称号', '3_1:Titles')],
    200002: [say('2_1_99:自己', '2_1_99:Own')],
  },
  notices: { 2000003: say('没有属性加成', 'No bonus'), 2000012: say('拥有即得：', 'While owned: ') },
  texts: { 134100026: say('（下一级：${0}）', ' (next: ${0})') },
});
