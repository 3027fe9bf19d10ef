import { content, ownIds, say } from '../../content/declare';
import { innerCoin, tokenCoin } from '../bag/content';

export const TOP_UP_FUNCTION = 1001;
export const SOLD_OUT = ownIds(TOP_UP_FUNCTION)(901);
/** The type of the products that sell token coins. */
export const TOKEN_PACK = 18;

export default content({
  values: {
    201801: 1, // inner coins for a unit of money
    201802: 10, // diamonds for a unit of money
    201803: 10, // diamonds for an inner coin
    201804: innerCoin,
    201806: 10, // fewer of them are exchanged, not sold
    201808: tokenCoin,
  },
  notices: {
    [SOLD_OUT]: say('已售罄', 'Sold out'),
  },
  texts: {
    13707: say('${0}元', '¥${0}'),
  },
});
