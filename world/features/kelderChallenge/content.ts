/*
 * Declares two activities that offer the same three bosses in the same order, with one reward for
 * each boss. The list of bosses feeds everything: a boss's place in it gives the number in the
 * challenge rows and the reward id, and the server finds the opponent by it. The challenge rows
 * are made once for each activity, but both sets point to the same reward rows.
 */
import { coins, diamonds, item, ownIds, say } from '../../content/declare';
import { resourceIdOf, withActivities } from '../activities/rows';
import { dungeonRow, Monster, monsterRow } from '../battle/content';
import { ticketId } from '../box/rules';

export const COLLEGE_FUNCTION = 31214;
export const [SEVEN_MONSTERS, SEVEN_DESIRES] = [10076, 10241];
export const BOSS_DUNGEON = 2100;
const id = ownIds(COLLEGE_FUNCTION);

export const NOT_NEXT = id(1);
/**
 * This monster has its own row below, while the two slimes come from the battle content.
 */
const HEADMASTER = id(2);

/** Nobody beats the last. */
export const bosses = [
  { name: say('见习生', 'The Novice'), monster: Monster.GREEN_SLIME, level: 1, rewards: [coins(1000)] },
  { name: say('级长', 'The Prefect'), monster: Monster.RED_SLIME, level: 5, rewards: [item(ticketId, 30)] },
  { name: say('院长', 'The Headmaster'), monster: HEADMASTER, level: 100, rewards: [diamonds(500)] },
];

const rewardId = (place: number) => id(10 + place);
/**
 * Makes one activity's challenge rows. The second boss becomes number 2 with offset 301, counted
 * within the ids of that activity.
 */
const rowOf = (activityId: number) =>
  bosses.map(({ name, monster }, place) => ({
    id: ownIds(activityId)(300 + place),
    activityId: resourceIdOf(activityId),
    num: place + 1,
    bossName: name,
    bossId: monster,
    rewardDefs: rewardId(place),
    showReward: rewardId(place),
  }));

/**
 * The button rows for the search and the eggs name the activity they lead to, and the one for the
 * challenges themselves names none.
 */
export default withActivities(
  {
    [SEVEN_MONSTERS]: { name: say('七怪挑战', 'Seven Monsters') },
    [SEVEN_DESIRES]: { name: say('七欲挑战', 'Seven Desires') },
  },
  {
    tables: {
      ACTIVITYCHALLENGERESOURCE: [...rowOf(SEVEN_MONSTERS), ...rowOf(SEVEN_DESIRES)],
      REWARDRESOURCE: bosses.map(({ rewards }, place) => ({ id: rewardId(place), rewardDefs: rewards })),
      OBJECTRESOURCE: [
        monsterRow(HEADMASTER, say('史莱姆贤者', 'Slime Sage'), 'slime_king', 1, [9_000_000, 900_000, 90_000, 10_000]),
      ],
      DUNGEONRESOURCE: [dungeonRow(BOSS_DUNGEON)],
      KELDERACTIVITYRESOURCE: [
        { id: 1, buttonId: COLLEGE_FUNCTION, name: say('首领挑战', 'Boss Challenges') },
        { id: 2, buttonId: 31031, kelderActivityId: SEVEN_MONSTERS, name: say('幸运寻宝', 'Lucky Search') },
        { id: 3, buttonId: 31257, kelderActivityId: SEVEN_DESIRES, name: say('扭蛋', 'Lucky Eggs') },
      ],
    },
    notices: {
      1006451: say("剩余时间：<font color='${0}'>${1}</font>", "Time left: <font color='${0}'>${1}</font>"),
      [NOT_NEXT]: say('只能挑战下一个首领', 'Only the next boss can be challenged'),
    },
  },
);
