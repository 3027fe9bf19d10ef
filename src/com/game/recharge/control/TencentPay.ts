import { Params } from 'app';
import { QQBlueControl } from 'com/game/login/control/QQBlueControl';
import { isQQBrowser, isQQDaTing } from 'com/game/login/protocol/hosts';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { RechargeCfgObj } from 'com/game/recharge/model/RechargeCfgObj';
import type { RechargeProtocol } from 'com/game/recharge/protocol/RechargeProtocol';
import { Lan } from 'com/lan/Lan';
import { SdkManager } from 'com/sdks/SdkManager';
import type { SM_Recharge } from 'com/zkProtocol/player';
import { Browser, LocalStorage, URL } from 'engine';

/** The answers hold keys as well, so nothing but the result is ever logged. */
interface Answer {
  result?: number;
}

interface NewKey extends Answer {
  qbopenkey: string;
  refreshToken: string;
}

/** What the pages of the Tencent channels offer, and the callbacks that their payment dialog looks for. */
interface TencentPage {
  ZkWebLoginQQBS?: {
    ins: {
      refreshQQBSKey(request: object, answered: (answer: NewKey) => void): void;
      QQBSPay(request: object, answered: (answer?: Answer) => void): void;
    };
  };
  popPayTips?(request: { defaultScore: number; appid: number }): void;
  __paySuccess?(): void;
  __payError?(): void;
  __payClose?(): void;
}

const page = globalThis as TencentPage;

const KEY_LIFE_MS = 7_200_000;
/** A key with less time left is renewed first. */
const KEY_MARGIN_MS = 600_000;
const LOBBY_SANDBOX = 1;
const texts = { nothingToPay: 12020, paid: 12021, failed: 12022, closed: 12023 };

/** Payments in the QQ browser, the QQ lobby and on Tencent's web pages, where the server says how to pay. */
export class TencentPay {
  constructor(private readonly protocol: RechargeProtocol) {}

  request(productId: number) {
    if (isQQBrowser()) return withFreshKey(() => this.protocol.getRecharge(productId));
    const picture = isQQDaTing() ? URL.formatURL(`art/res/recharge/recharge_icon_${productId}.png`) : '';
    this.protocol.getRecharge(productId, picture);
  }

  pay(answer: SM_Recharge) {
    if (isQQBrowser()) payInBrowser(answer);
    else if (isQQDaTing()) payInLobby(answer);
    else if (answer.flag) this.topUp(answer);
    else SdkManager.pay(answer.params);
  }

  /** The player's account at Tencent lacks money. Once that is there, the server is asked again. */
  private topUp({ needMoney, rechargeID }: SM_Recharge) {
    const missing = Number.parseInt(needMoney, 10);
    if (Number.isNaN(missing)) return tell(texts.failed);
    if (missing === 0) return tell(texts.nothingToPay);
    page.__paySuccess = () => {
      tell(texts.paid);
      this.protocol.getRecharge(rechargeID);
    };
    page.__payError = () => tell(texts.failed);
    page.__payClose = () => tell(texts.closed);
    page.popPayTips?.({ defaultScore: missing, appid: Number.parseInt(Params.tencent_gid, 10) });
  }
}

function withFreshKey(next: () => void) {
  if (Browser.now() <= Number(Params.QQBSTokenEndTime) - KEY_MARGIN_MS) return next();
  const request = { appid: Params.QQBSAppID, qbopenid: Params.QQBSOpenId, refreshToken: Params.QQBSRefreshToken };
  page.ZkWebLoginQQBS?.ins.refreshQQBSKey(request, (answer) => {
    if (answer.result !== 0) return logResult('QQ browser: no new key', answer);
    // The QQ browser's login reads it there.
    LocalStorage.setItem('QQBSRefreshToken', answer.refreshToken);
    Params.QQBSToken = answer.qbopenkey;
    Params.QQBSRefreshToken = answer.refreshToken;
    Params.QQBSTokenEndTime = Browser.now() + KEY_LIFE_MS;
    next();
  });
}

function payInBrowser({ params, rechargeID, time, customMeta }: SM_Recharge) {
  const request = {
    appid: Params.QQBSAppID,
    appsig: '',
    paysig: params,
    qbopenid: Params.QQBSOpenId,
    qbopenkey: Params.QQBSToken,
    payInfo: nameOf(rechargeID),
    payItem: String(rechargeID),
    reqTime: time.toNumber(),
    customMeta,
  };
  page.ZkWebLoginQQBS?.ins.QQBSPay(request, (answer) => logResult('QQ browser: payment', answer));
}

function payInLobby({ url, rechargeID }: SM_Recharge) {
  const closed = (answer?: Answer) => logResult('QQ lobby: payment closed', answer);
  const paid = (answer?: Answer) => logResult('QQ lobby: payment made', answer);
  QQBlueControl.ins.showBuyBox(url, LOBBY_SANDBOX, nameOf(rechargeID), closed, paid);
}

function nameOf(productId: number): string {
  return RechargeCfgObj.ins.getRechargeById(productId)?.productName ?? '';
}

function tell(textId: number) {
  NoticeControl.ins.addToGeneral(Lan.getLan(textId));
}

function logResult(what: string, answer?: Answer) {
  console.log(`${what}, result ${answer?.result}`);
}
