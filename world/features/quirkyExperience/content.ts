/*
 * Declares the activities of a monster hunt, the charm it uses up, and its monsters with their
 * prizes. Tasks, packs and top-ups are the sources of charms here. One list of monsters yields
 * both the monster rows and the reward rows, which are joined by equal ids.
 */
import { coins, diamonds, item, ownIds, say, upTo } from '../../content/declare';
import { resourceIdOf, topUp, usualPacks, usualTasks, withActivities } from '../activities/rows';
import { ticketId } from '../box/rules';

export const DISPEL_FUNCTION = 30072;
export const [RANKING, MISSIONS, RECHARGE, DISPEL] = [10030, 10031, 10033, 10034];
const id = ownIds(DISPEL_FUNCTION);

export const CHARM = id(1);

/**
 * The place in this list sets the id and the quality: the first has id(10) and quality 3, the
 * third id(12) and quality 5. Add new ones at the end, since player states hold these ids.
 */
const monsters = [
  { name: say('沼泽小鬼', 'Bog Imp'), prize: coins(800) },
  { name: say('墓园游魂', 'Grave Wisp'), prize: item(ticketId, 15) },
  { name: say('暗影魔狼', 'Shadow Wolf'), prize: diamonds(30) },
];

/**
 * Top-ups give half their money in charms: 3 for 6, 15 for 30 and 49 for 98, so the sums must be
 * even.
 */
export default withActivities(
  {
    [RANKING]: { name: say('驱魔历练', 'Dispel') },
    [MISSIONS]: { name: say('驱魔任务', 'Dispel Tasks'), tasks: usualTasks(item(CHARM, 1)) },
    10032: { name: say('驱魔礼包', 'Dispel Packs'), packs: usualPacks(item(CHARM, 2)) },
    [RECHARGE]: {
      name: say('驱魔累充', 'Dispel Top-ups'),
      tasks: [6, 30, 98].map((money) => topUp(money, item(CHARM, money / 2))),
    },
    [DISPEL]: { name: say('驱魔', 'Dispelling') },
  },
  {
    items: {
      [CHARM]: [
        say('驱魔符', 'Dispel Charm'),
        'scroll_purple',
        4,
        say('用来驱散一只邪魔。', 'Dispels one evil monster.'),
      ],
    },
    tables: {
      ELITEACTIVITYRESOURCE: monsters.map(({ name }, i) => ({
        id: id(10 + i),
        activityId: resourceIdOf(DISPEL),
        quality: 3 + i,
        name,
        holeNum: 1,
        reward: id(10 + i),
      })),
      REWARDRESOURCE: monsters.map(({ prize }, i) => ({ id: id(10 + i), rewardDefs: [prize] })),
    },
    values: {
      102901: `${CHARM}_1`,
      102907: upTo(9, (quality) => `${quality}_${2 * quality}_${3 * quality}`), // an elite's scores by quality
      102908: upTo(9, (quality) => `${quality}_1_2`), // and what each level adds
    },
    notices: { 1003117: say('新的邪魔出现了', 'New monsters have come') },
  },
);
