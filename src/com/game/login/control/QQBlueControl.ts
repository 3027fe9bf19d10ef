import { Params } from 'app';
import { single } from 'engine';

type Callback = (() => void) | null;

/** What the page of the QQ game hall offers. */
interface GameHall {
  QQDaTingPay?(order: object): void;
  SDK?: { vipService(request: object): void };
}

const hall = globalThis as GameHall;

/** Payments and the blue VIP of the QQ game hall. */
export class QQBlueControl {
  static get ins() {
    return single(QQBlueControl);
  }

  showBuyBox(url: string, sandbox: number, title: string, onClose: Callback, onSuccess: Callback) {
    const appid = Number.parseInt(Params.tencent_gid, 10);
    hall.QQDaTingPay?.({ appid, url, sandbox, title, close_cb: onClose, success: onSuccess });
  }

  openBlueVip(onClose: Callback = null) {
    const { tencent_gid: appid } = Params;
    hall.SDK?.vipService({ appid, close_cb: onClose, aid: `VIP.APP${appid}PLAT.qqgamemini` });
  }
}
