import { diamonds, item, say } from '../../content/declare';
import { score, usualPacks, usualTasks, usualTiers, withActivities } from '../activities/rows';
import { ticketId } from '../box/rules';

export default withActivities({
  10041: {
    name: say('庆典兑换', 'Festival Exchange'),
    tiers: usualTiers(),
    packs: [
      { name: say('锤子券', 'Hammer Tickets'), rewards: [item(ticketId, 20)], price: [score(10)], limit: 1 },
      { name: say('钻石', 'Diamonds'), rewards: [diamonds(60)], price: [score(20)], limit: 1 },
    ],
  },
  10042: { name: say('庆典任务', 'Festival Tasks'), tasks: usualTasks(score(10)) },
  10043: {
    name: say('庆典礼包', 'Festival Packs'),
    packs: [
      ...usualPacks(),
      { name: say('豪华礼包', 'Grand Pack'), rewards: [diamonds(100), item(ticketId, 100)], money: 6 },
    ],
  },
});
