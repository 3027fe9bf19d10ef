import { attr, content, type Item, ownIds, say, upTo } from '../../content/declare';

export const TALENTS = 30077;
export const TALENT_DRAW = 30078;
const id = ownIds(TALENTS);

export const TALENT_TICKET = id(100);
export const INSIGHT = id(101);
const COINS = 2;
export const MARKS_TO_COMPOSE = 3;
export const TOO_FEW_MARKS = id(300);
const TOP_GRADE = 3;

export const talents = [
  { id: id(1), type: 1, name: say('烈火之心', 'Heart of Fire'), icon: 'flame', slots: [2, 4] },
  { id: id(2), type: 1, name: say('雷霆之怒', 'Thunder Wrath'), icon: 'bolt', slots: [2] },
  { id: id(3), type: 2, name: say('寒冰之躯', 'Body of Ice'), icon: 'snow', slots: [2, 4] },
  { id: id(4), type: 2, name: say('自然之息', 'Breath of Life'), icon: 'leaf', slots: [2] },
];

/** A mark and its item have the same id. `synthesis` is what three of it make. */
export const marks = [
  { name: say('力量印记', 'Might Mark'), icon: 'ruby', key: 'ATK' },
  { name: say('守护印记', 'Ward Mark'), icon: 'emerald', key: 'DEFENSE' },
].flatMap(({ name, icon, key }, i) =>
  upTo(TOP_GRADE, (grade) => {
    const itemId = id(200 + 10 * i + grade);
    return {
      id: itemId,
      itemId,
      name: `${name} ${'I'.repeat(grade)}`,
      icon,
      type: i + 1,
      grade,
      quality: grade + 2,
      attribute: [attr(key, 10 * grade ** 2)],
      synthesis: grade < TOP_GRADE ? itemId + 1 : 0,
    };
  }),
);

const markItems = marks.map(({ id, name, icon, quality }): [number, Item] => [
  id,
  [name, icon, quality, say('可以镶嵌在天赋上。', 'Fits into a talent.'), { type: 'TALENT_MARK' }],
]);

const collection = (number: number, name: string, attributeId: number, members: number[]) => {
  return { id: id(number), name, talentID: members.map(id).join('|'), attributeId, base: '20', coefficient: '1|2|3' };
};

export default content({
  notices: { [TOO_FEW_MARKS]: say('需要三个相同的印记', 'This takes three equal marks') },
  tables: {
    TALENTRESOURCE: talents.map(({ slots, ...row }) => ({
      ...row,
      quality: 3 + slots.length,
      stoneNum: slots.length,
      stoneUnlock: slots.join('|'),
      stoneType: slots.length > 1 ? '1|2' : String(row.type),
    })),
    TALENTUPDATERESOURCE: upTo(5, (level) => ({
      id: level,
      cost1: `${INSIGHT}=${2 * level}`,
      cost2: `${COINS}=${100 * level}`,
      unlock: Math.max(0, level - 3),
      attack: 8 * level,
      hp: 60 * level,
      defence: 4 * level,
    })),
    TALENTSTARRESOURCE: talents.map(({ id }) => ({ id, cost: '10|20|30' })),
    TALENTCOLLECTRESOURCE: [
      collection(1, say('天火', 'Skyfire'), 10, [1, 2]),
      collection(2, say('冻土', 'Tundra'), 20, [3, 4]),
    ],
    MARKRESOURCE: marks,
    LOTTERYRESOURCE: [{ id: TALENT_DRAW, buttonId: TALENT_DRAW, itemId: TALENT_TICKET, itemNum: 1 }],
  },
  items: {
    ...Object.fromEntries(markItems),
    [TALENT_TICKET]: [say('天赋券', 'Talent Ticket'), 'ticket_blue', 4, say('用来召唤天赋。', 'Draws a talent.')],
    [INSIGHT]: [say('感悟之书', 'Book of Insight'), 'book_green', 3, say('用来升级天赋。', 'Raises talents.')],
  },
});
