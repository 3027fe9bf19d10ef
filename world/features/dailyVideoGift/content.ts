/*
 * Declares three gifts for the time spent online in a day, due after 60, 180 and 600 seconds. They
 * are claimed in the order of the rows, so the times must rise.
 */
import { content, say } from '../../content/declare';

export const DAILY_VIDEO_FUNCTION = 30088;

export default content({
  tables: {
    DAILYBENEFITSRESOURCE: [
      { id: 1, name: say('兔子的礼物', "The Rabbit's Gift"), onlineTime: 60, rewardID: 1 },
      { id: 2, name: say('兔子的惊喜', "The Rabbit's Surprise"), onlineTime: 180, rewardID: 2 },
      { id: 3, name: say('兔子的宝藏', "The Rabbit's Treasure"), onlineTime: 600, rewardID: 3 },
    ],
  },
  notices: {
    1003910: say('嘿！我给你带了礼物～', 'Hey! I have a gift for you'),
  },
});
