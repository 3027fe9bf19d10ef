import { Params } from 'app';
import { Browser } from 'engine';

/** The page objects of the Tencent web builds and of the maker's SDK. */
interface HostPage {
  ZkWebApp?: { instance?: { isQQBrowser?: boolean; isQQDaTing?: boolean; isQQBSZhongDuan?: boolean } };
  vlBridge?: unknown;
}

const host = () => globalThis as HostPage;
const webApp = () => host().ZkWebApp?.instance;

export const isQQBrowser = () => webApp()?.isQQBrowser === true;
/** The QQ game hall. */
export const isQQDaTing = () => webApp()?.isQQDaTing === true;
export const isQQBSZhongDuan = () => isQQBrowser() && webApp()?.isQQBSZhongDuan === true;
/** The Tencent channel of web games. */
export const isWanBaPlatform = () =>
  Boolean(Params.tencent_gid) && Params.CHANNEL_SING === 'tencent' && !isQQBrowser() && !isQQDaTing();
export const isWanBaFromWeiXin = () => isWanBaPlatform() && Params.OP === 'weixin';
export const isQZApp = () => Browser.userAgent.includes('QzGameApp');
/** The phone app, or a page that offers the maker's bridge to one. */
export const hasNativeLogin = () => Browser.native !== null || host().vlBridge !== undefined;
