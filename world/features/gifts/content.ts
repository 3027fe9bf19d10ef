/*
 * Declares one daily gift row and one notice, with texts in two languages.
 */
import { content, say } from '../../content/declare';

export default content({
  tables: {
    DAILYBENEFITSRESOURCE: [{ id: 1, name: say('兔子的礼物', "The Rabbit's Gift"), onlineTime: 60, rewardID: 1 }],
  },
  notices: {
    1003910: say('嘿！我给你带了礼物～', 'Hey! I have a gift for you'),
  },
});
