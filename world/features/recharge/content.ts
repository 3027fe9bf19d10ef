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
    201806: 1, // fewer of them would be offered for exchange, which the local world does not have
    201808: tokenCoin,
  },
  notices: {
    [SOLD_OUT]: say('已售罄', 'Sold out'),
    1000006: say('钻石不足', 'Not enough diamonds'),
    1000091: say('操作太频繁，请稍后再试', 'Not so fast, please'),
    1052014: say('暂不支持充值', 'Payments are not possible here'),
    2005006: say('要花${0}点券购买吗？', 'Pay ${0} tokens for this?'),
    2005007: say('你的点券余额是${0}，请先补足。', 'You have ${0} tokens. Please settle that first.'),
    2005010: say('去补足', 'Settle'),
  },
  texts: {
    12018: say('钻石不够了，去充值吗？', 'You are short of diamonds. Buy some?'),
    12019: say('充值', 'Top up'),
    12020: say('购买成功', 'Bought'),
    12021: say('支付成功', 'Paid'),
    12022: say('支付失败', 'The payment has failed'),
    12023: say('支付已取消', 'The payment was cancelled'),
    13540: say('请在客服会话中完成充值。', 'You will pay in a chat with our service.'),
    13541: say('充值说明', 'How to pay'),
    13542: say('去充值', 'Go on'),
    14040: say('这台设备暂不支持充值。', 'Payments are not possible on this device.'),
    40114: say('请在手机上充值', 'Please pay on your phone'),
    141280254: say('知道了', 'OK'),
    13707: say('${0}元', '¥${0}'),
  },
});
