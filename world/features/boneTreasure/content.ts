import { coins, diamonds, item, ownIds, say } from '../../content/declare';
import { pool, resourceIdOf, score, usualPacks, usualTasks, usualTiers, withActivities } from '../activities/rows';
import { BONE_AMBER, BONE_MEAL } from '../boneEquip/content';

export const BONE_FUNCTION = 31296;
export const SHOVEL = ownIds(BONE_FUNCTION)(1);

export default withActivities(
  {
    10310: { name: say('龙骨宝藏', 'Bone Hoard'), tiers: usualTiers() },
    10311: { name: say('宝藏任务', 'Hoard Tasks'), tasks: usualTasks(item(SHOVEL, 5)) },
    10312: { name: say('宝藏礼包', 'Hoard Packs'), packs: usualPacks(item(SHOVEL, 5)) },
  },
  {
    items: {
      [SHOVEL]: [
        say('考古锤', 'Fossil Hammer'),
        'hammer',
        4,
        say('在龙骨宝藏里挖一次。', 'Digs once in the bone hoard.'),
      ],
    },
    tables: {
      ...pool(BONE_FUNCTION, { actId: 10310, itemId: SHOVEL }, [
        { rewards: [diamonds(100), score(1)], weight: 1 },
        { rewards: [item(BONE_AMBER, 1), score(1)], weight: 2 },
        { rewards: [item(BONE_MEAL, 5), score(1)], weight: 3 },
        { rewards: [coins(500), score(1)], weight: 4 },
      ]),
      ACTRESOURCE: [{ id: resourceIdOf(10310), buttonId: BONE_FUNCTION, buttonIcon: String(BONE_FUNCTION) }],
    },
  },
);
