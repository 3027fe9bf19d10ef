/*
 * Declares the guard event: its activities, its ticket and draw, and the tables of the errands.
 * The errand rows are strings that the dispatch code splits, so their separators and order matter.
 * An entry of integral reads as lowest star, highest star and points a minute: '1_2_2' gives 2
 * points at one or two stars.
 */
import { GUARD_EVENT_FUNCTION, POST_ITEM } from 'com/game/guardActivity/constants';
import { diamonds, item, ownIds, say, upTo } from '../../content/declare';
import { pool, topUp, usualPacks, withActivities } from '../activities/rows';
import { guardSnack } from '../bag/content';
import { BREAK_STONE, kinds } from '../guard/content';

/**
 * The server half of the event uses the same numbers to tie its task modules to these activities.
 */
export const Activity = { TARGETS: 10012, RANKING: 10013, PACKS: 10014, DRAW: 10015, DISPATCH: 10016, TOP_UP: 10019 };

const TICKET = ownIds(GUARD_EVENT_FUNCTION)(1);
const POSTS_OF_MAP = 4;

/**
 * Post ids carry the map in their tens, so post 11, with which a player starts, belongs to map 1.
 * unlockHole runs parallel to holeId: the fourth post costs 3 post items. The first map has no
 * price, as players own it from the start.
 */
const maps = [say('城郊', 'Outskirts'), say('深林', 'Deep Woods')].map((name, i) => ({
  id: i + 1,
  name,
  incomeType: 2 * i + 1,
  holeId: upTo(POSTS_OF_MAP, (post) => 10 * (i + 1) + post).join('|'),
  unlockHole: '0|1|2|3',
  unlockMap: i > 0 ? [item(POST_ITEM, 5)] : [],
}));

/**
 * The goal is also the size of the reward: owning five guards brings five post items and five
 * tickets. The deed must match the measure of that name in the guard feature.
 */
const owning = (goal: number, targetText: string) => ({
  targetText,
  deed: 'GUARDS_OWNED',
  goal,
  rewards: [item(POST_ITEM, goal), item(TICKET, goal)],
});

export default withActivities(
  {
    [Activity.TARGETS]: {
      name: say('守护目标', 'Guard Goals'),
      tasks: [owning(1, say('拥有一位守护', 'Own a guard')), owning(5, say('拥有五位守护', 'Own five guards'))],
    },
    [Activity.TOP_UP]: {
      name: say('守护累充', 'Guard Top-up'),
      tasks: [topUp(6, item(TICKET, 10))],
    },
    [Activity.RANKING]: { name: say('派遣排行', 'Errand Ranking') },
    [Activity.PACKS]: { name: say('守护礼包', 'Guard Packs'), packs: usualPacks(item(TICKET, 1)) },
    [Activity.DRAW]: { name: say('守护抽奖', 'Guard Draw') },
    [Activity.DISPATCH]: { name: say('守护派遣', 'Guard Errands') },
  },
  {
    items: {
      [TICKET]: [
        say('守护奖券', 'Guard Ticket'),
        'ticket_blue',
        4,
        say('用于守护抽奖。', 'For the draw of the guards.'),
      ],
    },
    tables: {
      ...pool(GUARD_EVENT_FUNCTION, { actId: Activity.DRAW, itemId: TICKET }, [
        { rewards: [item(guardSnack, 20)], weight: 50 },
        { rewards: [diamonds(20)], weight: 25 },
        { rewards: [item(BREAK_STONE, 2)], weight: 20 },
        { rewards: [item(kinds[2].id, 1)], weight: 5 },
      ]),
      GUARDDISPATCHTYPERESOURCE: maps,
      GUARDDISPATCHRESOURCE: [{ id: 1, integral: ['0_0_1', '1_2_2', '3_7_4'] }],
    },
    values: { 102305: 50 }, // places of the ranking
  },
);
