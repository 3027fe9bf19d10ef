import { content, diamonds, item, say } from '../../content/declare';
import { boxTicket } from '../bag/content';

/** By the id of their claim. */
export const cards = {
  1: { product: 302, days: 30, rewards: [diamonds(30), item(boxTicket, 20)] },
  2: { product: 301, days: 7, rewards: [diamonds(20)] },
  3: { product: 303, days: 100_000, rewards: [diamonds(50)] },
};
export type Card = keyof typeof cards;
export const [MONTH_CARD, WEEK_CARD, LIFELONG_CARD] = [1, 2, 3] as const;

export default content({
  tables: {
    PRIVILEGERESOURCEE: [
      { id: 1, arenaChallgeExtra: 2, presonBossSweep: 1, privilegeAdCd: 1, multipleCost: 1 },
      { id: 2, arenaChallgeExtra: 3, presonBossSweep: 1, privilegeAdCd: 1, present: 1, autoGather: 1, forestNum: 2 },
    ],
  },
  products: {
    301: { name: say('周卡', 'Week Card'), money: 6, diamonds: 60, limit: 999 },
    302: { name: say('月卡', 'Month Card'), money: 30, diamonds: 300, limit: 999 },
    303: { name: say('终身卡', 'Lifelong Card'), money: 98, diamonds: 980 },
  },
  values: {
    100411: cards[WEEK_CARD].product,
    100413: cards[WEEK_CARD].rewards,
    100414: cards[MONTH_CARD].product,
    100416: cards[MONTH_CARD].rewards,
    100417: 3, // with fewer days a card is running out
  },
});
