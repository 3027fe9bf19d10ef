import { ConchSDK, miniBridge, Params } from 'app';
import { Lan } from 'com/lan/Lan';
import { ZkUtil } from 'com/utils/ZkUtil';
import { Browser, timer } from 'engine';

/** What a host's payment service reads. It must never be logged. */
export type Payload = Record<string, string | number>;

interface PaySdk {
  pay(payload: Payload): void;
}

/** The maker's SDKs, and the objects of the QQ and the Alipay host; any may be missing. */
export const payPage = globalThis as { VLSDK?: PaySdk; ALISDK?: PaySdk; qq?: object; my?: object };

/** The channels in which the pay switch must be on: at the ByteDance host, and at the others. */
const GATED_TT_CHANNEL = '784';
const GATED_CHANNEL = '648';
const PAYMENTS_OFF = 1052014;
const PAUSE_MS = 2000;
const noPayments = { text: 14040, title: 1426800038, button: 141280254 };
const beforePaying = { text: 13540, title: 13541, button: 13542 };

/** Gives a payment to the phone app, the mini-game host, or else the page's SDK. None of them tells what came of it. */
export function handOver(payload: Payload, pageSdk?: PaySdk) {
  if (Browser.native) return ConchSDK.pay(payload);
  const bridge = miniBridge();
  if (!bridge) return pageSdk?.pay(payload);
  const isGated = Params.PID === (Browser.ttMiniGame ? GATED_TT_CHANNEL : GATED_CHANNEL);
  if (isGated && Params.m_paySwitch !== 1) ZkUtil.showMsg(ZkUtil.getMsgI18(PAYMENTS_OFF));
  else bridge.pay(payload);
}

/** On Apple devices some hosts allow no payment, and WeChat has the player read how it goes before he orders. */
export function whenHostAllows(order: () => void) {
  if (Browser.native || !Browser.isIOS || !(Browser.onMiniGame || Browser.onAlipayMiniGame)) return order();
  if (Browser.onAlipayMiniGame ? payPage.my : payPage.qq) showModal(noPayments, () => {});
  else if (Browser.isPc) order();
  else showModal(beforePaying, order);
}

function showModal({ text, title, button }: typeof noPayments, pressed: () => void) {
  miniBridge()?.showModal(Lan.getLan(text), Lan.getLan(title), pressed, Lan.getLan(button));
}

/** A payment may lead to another page, and the player should not be asked whether he really wants to leave. */
export class LeaveQuestion {
  private saved: typeof globalThis.onbeforeunload = null;

  pause() {
    // During a pause the page has no handler, and the first one is the one to put back.
    this.saved ??= globalThis.onbeforeunload;
    globalThis.onbeforeunload = null;
    timer.once(PAUSE_MS, this, this.resume);
  }
  end() {
    globalThis.onbeforeunload = null;
  }

  private resume() {
    globalThis.onbeforeunload = this.saved;
    this.saved = null;
  }
}
