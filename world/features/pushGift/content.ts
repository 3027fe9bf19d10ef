import { content, diamonds, item, ownIds, say } from '../../content/declare';
import { boxTicket } from '../bag/content';

export const OFFER_FUNCTION = 30044;

const id = ownIds(OFFER_FUNCTION);
const HOUR_SECONDS = 3600;

// biome-ignore format: a table
const offers = [
  { id: 1, eventId: 1, values: 22, title: say('升级礼包', 'Level-up Gift'), content: say('又变强了，奖励一下自己吧', 'Stronger again. Treat yourself') },
  { id: 2, eventId: 10, title: say('锤子礼包', 'Ticket Refill'), content: say('锤子券用完了？再来一些', 'Out of tickets? Have some more') },
];

export default content({
  tables: {
    DIRECTBUYRESOURCE: [
      ...offers.map((offer) => ({
        ...offer,
        rechargeId: [id(offer.id)],
        rewardId: [id(0)],
        continueTime: HOUR_SECONDS,
        clientCd: HOUR_SECONDS,
      })),
      // The client asks for it at so many tickets. It has no product, and is never made.
      { id: 36, eventId: 36, values: 1000, clientCd: HOUR_SECONDS },
    ],
    REWARDRESOURCE: [{ id: id(0), rewardDefs: [item(boxTicket, 100), diamonds(60)] }],
  },
  products: Object.fromEntries(offers.map((offer) => [id(offer.id), { name: offer.title, money: 6, limit: 999 }])),
  values: {
    101902: 30, // seconds without a touch until the offers pause
    101903: 600, // and before their end from which the button warns
  },
});
