/*
 * Defines the elites, the pieces that raise them, the draw that yields those pieces, the suits and
 * the awakening stages. Nearly everything is built from the `elites` list, where an elite's place,
 * counted from 1, gives its id, its piece and its icons. Several cells are packed as text with '_'
 * and '|', which the server splits again.
 */
import { attr, content, type Item, item, ownIds, say, upTo } from '../../content/declare';
import { pool } from '../activities/rows';
import { Skill } from '../battle/content';

export const ELITE_FUNCTION = 30068;
export const ELITE_DRAW_FUNCTION = 30069;
export const AWAKENING_FUNCTION = 30054;
export const SLOT_LEVELS = 102601;
export const SQUAD_COUNT = 102602;

const id = ownIds(ELITE_FUNCTION);
export const eliteId = (number: number) => id(number);
/**
 * The server finds the price item of an elite through this same sum, so the item ids and this
 * offset must change together.
 */
export const pieceOf = (elite: number) => elite + 100;

export const ELITE_TICKET = id(200);

/**
 * The order matters: suits name members by place, and the icons are numbered the same way. Insert
 * a new elite at the end, or existing ids will point to other elites.
 */
export const elites: [name: string, quality: number, skill: number][] = [
  [say('苔藓怪', 'Mossback'), 3, Skill.POISON_MIST],
  [say('潮汐怪', 'Tidefang'), 4, Skill.FROST_NOVA],
  [say('暮影怪', 'Duskhorn'), 5, Skill.THUNDER],
  [say('炉火怪', 'Cinderpaw'), 6, Skill.FLAME_SLASH],
  [say('日冕兽', 'Sunmane'), 9, Skill.GUARDIAN_OATH],
  [say('极光兽', 'Aurora'), 9, Skill.HEALING_LIGHT],
];

/**
 * Members are places in `elites` counted from 1, so 5 and 6 are Sunmane and Aurora.
 */
const suits: [name: string, members: number[]][] = [
  [say('林与海', 'Wood and Water'), [1, 2]],
  [say('天光', 'Lights of the Sky'), [5, 6]],
];

/**
 * Makes one key and item pair for `Object.fromEntries`. `i` starts at 0, hence the `i + 1`.
 */
const piece = ([name, quality]: (typeof elites)[number], i: number): [number, Item] => [
  pieceOf(eliteId(i + 1)),
  [
    name + say('碎片', ' Piece'),
    `elite_piece${i + 1}`,
    quality,
    say('用来激活和升级这只精英。', 'Activates this elite and raises its level.'),
    { type: 'SOUL_SPIRIT' },
  ],
];

/**
 * Draw weights are 10 minus quality, so Mossback weighs 7 of 24 and Sunmane 1; a quality of 10
 * would weigh nothing. `consume` lists price steps by level: 10 pieces from level 0, 20 from 5 and
 * 40 from 10, or 550 for all 20 levels. A suit's second level asks for its members at level 5.
 * Awakening stage 2 has '2_10', where 10 is the sum of levels needed.
 */
export default content({
  items: {
    ...Object.fromEntries(elites.map(piece)),
    [ELITE_TICKET]: [
      say('精英号角', 'Elite Horn'),
      'elite_horn',
      5,
      say('用来召唤精英碎片。', 'Calls for pieces of elites.'),
    ],
  },
  tables: {
    ...pool(
      ELITE_DRAW_FUNCTION,
      { itemId: ELITE_TICKET, dailyFreeTimes: 1 },
      elites.map(([, quality], i) => ({ weight: 10 - quality, quality, rewards: [item(pieceOf(eliteId(i + 1)), 10)] })),
    ),
    ELITEMONSTERRESOURCE: elites.map(([name, quality, skill], i) => ({
      id: eliteId(i + 1),
      eliteId: eliteId(i + 1),
      name,
      quality,
      icon: `elite${i + 1}`,
      levelMax: 20,
      itemconsume: pieceOf(eliteId(i + 1)),
      consume: '0_10|5_20|10_40',
      attrs: [
        attr('ATK', 4 * quality),
        attr('MAXHP', 40 * quality),
        attr('DEFENSE', 2 * quality),
        attr('SPEED', quality),
        attr('ATK_RATE', 10 * quality),
      ],
      battleSkill: `1_${skill}_1|10_${skill}_2`,
    })),
    ELITEMONSTERSUITERESOURCE: suits.flatMap(([name, members], i) =>
      [1, 5].map((least, j) => ({
        id: id(10 * (i + 1) + j),
        groupId: i + 1,
        name,
        lv: j + 1,
        eliteList: members.map((number) => `${eliteId(number)}_${least}`),
        attrs: [attr('MAXHP_RATE', 100 * (i + 1) * (j + 1))],
      })),
    ),
    ELITESPECIALEFFECTRESOURCE: upTo(2, (stage) => ({
      id: stage,
      stage,
      level: `${stage}_${5 * stage}`,
      attr: [attr('ATK_RATE', 200 * stage)],
    })),
  },
  values: { [SLOT_LEVELS]: [1, 5, 10], [SQUAD_COUNT]: 2 },
});
