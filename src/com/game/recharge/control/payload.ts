import type { RECHARGERESOURCE } from 'ResourceSystem/csv';
import { Params } from 'app';
import { UserObj } from 'com/game/model/UserObj';
import { amountsOf } from 'com/game/recharge/model/amounts';
import { chargedEntry } from 'com/game/recharge/model/RechargeCfgObj';
import { Lan } from 'com/lan/Lan';
import { ToolKit } from 'com/utils/ToolKit';
import type { SM_RechargeOrder } from 'com/zkProtocol/plume';
import { Browser } from 'engine';
import { type Payload, payPage } from './payHosts';

/** What the player has tapped. */
export interface Purchase {
  product: RECHARGERESOURCE;
  /** Travels behind the product's id. */
  extra: string;
  /** Of the button, which a tap locks for a while. */
  buttonKey: string;
}

const CURRENCY_NAME = 10657;
/** Diamonds for a unit of money, where the product does not tell. */
const USUAL_RATE = 10;

/** What mini-game hosts and web pages are given to pay an order. */
export function orderPayload(purchase: Purchase, order: SM_RechargeOrder): Payload {
  return forQQ({ ...common(purchase), doid: order.order_no }, purchase);
}

/** The phone app is told the server's own amount, and its proof. */
export function appPayload(purchase: Purchase, { order_no, sign, time, producePoint }: SM_RechargeOrder): Payload {
  const payload = { ...common(purchase, producePoint), dptid: purchase.product.androidProductId };
  return { ...payload, doid: order_no, sign, time: String(time) };
}

/** Without an order the time has to serve as its number. */
export function directPayload(purchase: Purchase): Payload {
  const { vipLevel: _, ...rest } = common(purchase);
  const payload: Payload = { ...rest, doid: String(ToolKit.getServerTimeMS()), dsname: UserObj.ins.serverName };
  if (Browser.native && !Browser.isIOS) delete payload.productid;
  return forQQ(payload, purchase);
}

function common({ product, extra }: Purchase, money = chargedAmount(product.currency)): Payload {
  const { personId, nickName, level, allianceName } = UserObj.ins.playerInfo;
  const diamonds = chargedAmount(product.diamonds);
  return {
    dpt: product.productName,
    dcn: Lan.getLan(CURRENCY_NAME),
    dsid: String(Params.SERVER),
    dsname: Params.serverName,
    productid: product.appleProductId,
    dext: `${product.id}${extra}`,
    drid: String(personId),
    drname: nickName ?? '',
    drlevel: level,
    dmoney: money,
    dradio: money && diamonds ? Math.round(diamonds / money) : USUAL_RATE,
    partyName: allianceName ?? '',
    vipLevel: '0',
    ...(Browser.isAndroid && { dptid: product.androidProductId }),
    ...(Browser.native && Params.isHwPlat && { dradio: 1, dcn: 'USD' }),
  };
}

/** The QQ host knows the products by names of its own, and takes fewer keys. */
function forQQ(payload: Payload, { product }: Purchase): Payload {
  if (!payPage.qq || Browser.onAlipayMiniGame || Browser.ttMiniGame) return payload;
  const { dptid: _id, partyName: _party, vipLevel: _vip, ...rest } = payload;
  return { ...rest, dpt: product.qqProductName, productid: product.qqProductId };
}

/** Only a text that names an amount for both platforms counts. */
function chargedAmount(entries: string): number {
  const amounts = amountsOf(entries);
  return amounts.length === 2 ? Number.parseInt(amounts[chargedEntry()], 10) || 0 : 0;
}
