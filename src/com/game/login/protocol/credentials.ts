import { App, miniBridge, Params, PlatformMiniBase } from 'app';
import type { CM_Login, CM_Reconnect } from 'com/zkProtocol/player';
import { Browser } from 'engine';
import { hasNativeLogin, isQQBrowser, isQQDaTing, isWanBaPlatform } from './hosts';

/** Kinds of host as the server counts them. Plain pages share the first with the mini-game hosts. */
const platforms = { other: 1, app: 2, tencent: 3, qqBrowser: 4, qqHall: 5 };
const devices = { desktop: 1, android: 2, other: 3 };

/** Time and sign prove the login; the login service made them, for the host's own login or for this page. */
const hostProof = () => ({ time: Number(App.WEB_TIME1), sign: App.WEB_SIGN1 ?? '' });
const pageProof = () => ({ time: Number(Params.TIME), sign: Params.SIGN });

const account = () => ({
  account: Params.userAccount,
  server: Params.SERVER,
  referer: Params.REFERER,
  ext: Params.ext,
});

/** What the first login says of the player. */
export function loginFields(): Partial<CM_Login> {
  const common = { ...account(), pid: Params.PID, networkType: PlatformMiniBase.networkType };
  const device = { gid: Params.gid, guid: App.phoneModel, openId: App.openid ?? '' };
  const edition = { language: Params.Language, platCode: Params.gamePlat };
  if (miniBridge()) return { ...common, ...hostProof(), ...device, op: Params.PID };
  if (hasNativeLogin()) return { ...common, ...hostProof(), ...device, ...edition, op: Params.PID };
  return { ...common, ...pageProof(), ...edition, op: Params.OP, gid: 'local' };
}

/** What a later login over a new link says of him. */
export function reconnectFields(): Partial<CM_Reconnect> {
  const { networkType } = PlatformMiniBase;
  const common = { ...account(), loginDeviceType: deviceType() };
  if (miniBridge()) {
    return { ...common, ...hostProof(), op: Params.PID, loginPlatform: platforms.other, networkType };
  }
  const page = { ...common, ...pageProof(), op: Params.OP };
  if (isWanBaPlatform()) {
    const { tencent_openkey: openkey, tencent_app: app, tencent_qua: qua, tencent_via: via } = Params;
    const openId = Params.tencent_openid;
    return { ...page, openkey, app, qua, via, openId, loginPlatform: platforms.tencent };
  }
  if (Browser.native) {
    return { ...page, gid: Params.gid, platform: Browser.isAndroid ? 1 : 2, loginPlatform: platforms.app };
  }
  if (isQQBrowser()) {
    const { QQBSToken: openkey, QQBSOpenId: openId, QQBSRspsig } = Params;
    return { ...page, openkey, openId, QQBSRspsig, loginPlatform: platforms.qqBrowser };
  }
  if (isQQDaTing()) {
    const [openkey, qqOpenId] = [Params.tencent_openkey, Params.userAccount];
    return { ...page, openkey, qqOpenId, loginPlatform: platforms.qqHall, loginDeviceType: devices.desktop };
  }
  return { ...page, loginPlatform: platforms.other, networkType };
}

function deviceType(): number {
  if (!Browser.isMobile || Browser.isPc) return devices.desktop;
  return Browser.isAndroid ? devices.android : devices.other;
}
