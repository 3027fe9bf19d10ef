/*
 * Builds the level table for two equipment slots, five levels each, and the two charms that pay
 * for them.
 */
import { attr, content, item, ownIds, say, upTo } from '../../content/declare';
import { Skill } from '../battle/content';

/** Intimacy has no function of its own, so it borrows the number of its message. */
const id = ownIds(3931);

/** By slot. */
export const charms: Record<number, number> = { 1: id(1), 2: id(2) };
const TOP_LEVEL = 5;

/**
 * Slot 2 at level 5 gets id(25), costs five green charms, gives 25 attack and, as the top level,
 * has max 1 and a skill. The attr value is the total for that level, while the text names the gain
 * of 5 over the level before.
 */
const levels = (equipmentType: number) =>
  upTo(TOP_LEVEL, (level) => ({
    id: id(10 * equipmentType + level),
    equipmentType,
    level,
    max: Number(level === TOP_LEVEL),
    consume: [item(charms[equipmentType], level)],
    effect: `ring_${level + 1}`,
    effectShow: say(`${level}级：攻击+5`, `Level ${level}: Attack +5`),
    attr: [attr('ATK', 5 * level)],
    skillId: level === TOP_LEVEL ? `${Skill.FLAME_SLASH}_1` : '',
  }));

const use = say('提升一件装备的魂环。', 'Raises the crest of one piece of your equipment.');

export default content({
  tables: { SOULLOOPINTIMACYRESOURCE: upTo(2, levels).flat() },
  items: {
    [charms[1]]: [say('赤色同心结', 'Red Charm'), 'ruby', 4, use],
    [charms[2]]: [say('翠色同心结', 'Green Charm'), 'emerald', 4, use],
  },
});
