import { content, diamonds, item, ownIds, say, upTo } from '../../content/declare';
import { shop } from '../bag/content';
import { GOODS_TAB } from '../mall/content';

export const RUNES = 30064;
const id = ownIds(RUNES);

export const RUNE_BOX = id(100);
export const QUENCH_STONE = id(101);
export const TOP_QUENCH_LEVEL = 5;
export const TOP_REALM = 5;
/** The item that a sale pays: coins. */
export const SALE_ITEM = 2;

/** One for each position, in their order. */
export const kinds = [
  { id: id(1), name: say('烈焰符文', 'Flame Rune'), icon: 'flame' },
  { id: id(2), name: say('雷霆符文', 'Storm Rune'), icon: 'bolt' },
  { id: id(3), name: say('寒霜符文', 'Frost Rune'), icon: 'snow' },
  { id: id(4), name: say('森林符文', 'Forest Rune'), icon: 'leaf' },
  { id: id(5), name: say('疾风符文', 'Wind Rune'), icon: 'wing' },
  { id: id(6), name: say('月光符文', 'Moon Rune'), icon: 'moon' },
];
export const suits = [say('晨曦', 'Dawn'), say('正午', 'Noon'), say('黄昏', 'Dusk')];

const qualities = [
  say('普通', 'Common'),
  say('优秀', 'Good'),
  say('精良', 'Fine'),
  say('稀有', 'Rare'),
  say('史诗', 'Epic'),
  say('传说', 'Legendary'),
  say('神话', 'Mythic'),
  say('不朽', 'Immortal'),
  say('永恒', 'Eternal'),
];

/** For each quality. Every quench level moves the four that a box can give up by one. */
export const weightsAt = (quenchLevel: number) => qualities.map((_, i) => [50, 30, 15, 5][i + 1 - quenchLevel] ?? 0);
export const priceAt = (runeLevel: number) => 50 * runeLevel;

export default content({
  tables: {
    RUNEBASICTRESOURCE: kinds.map(({ id, name, icon }, i) => ({ id, name: [name], icon: [icon], type: i + 1 })),
    RUNESUITRESOURCE: suits.map((name, i) => ({ id: i + 1, type: i + 1, name, grade: 1 })),
    RUNELEVELRESOURCE: upTo(TOP_REALM, (level) => ({ id: level, level, reward: `${SALE_ITEM}=${priceAt(level)}` })),
    RUNEREALMRESOURCE: upTo(TOP_REALM, (level) => ({ id: level, exp: 10 * level })),
  },
  items: {
    [RUNE_BOX]: [
      say('符文匣', 'Rune Box'),
      'gift_purple',
      4,
      say('装着一枚符文。', 'Holds a rune.'),
      { waybutton: [shop] },
    ],
    [QUENCH_STONE]: [
      say('淬炼石', 'Quench Stone'),
      'crystal_purple',
      5,
      say('让符文匣开出更好的符文。', 'Makes rune boxes give better runes.'),
      { waybutton: [shop] },
    ],
  },
  goods: {
    [id(200)]: {
      name: say('一叠符文匣', 'Stack of Rune Boxes'),
      type: GOODS_TAB,
      rewards: [item(RUNE_BOX, 10)],
      price: [diamonds(20)],
    },
    [id(201)]: {
      name: say('淬炼石', 'Quench Stone'),
      type: GOODS_TAB,
      rewards: [item(QUENCH_STONE, 1)],
      price: [diamonds(100)],
    },
  },
  values: {
    100121: RUNE_BOX,
    100122: QUENCH_STONE,
    100133: TOP_QUENCH_LEVEL,
    200400: qualities.map((label, i) => `${i + 1}_${label}`),
  },
  texts: {
    14268000144: say('及以上', ' or better'),
    14268000167: say('任意', 'Any'),
  },
  notices: {
    1000134: say('先淬炼可以开出更好的符文，要去淬炼吗？', 'Quenching first gives better runes. Have a look?'),
  },
});
