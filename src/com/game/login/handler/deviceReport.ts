import { Params } from 'app';
import { LoginProtocol } from 'com/game/login/protocol/LoginProtocol';
import { Browser, guard } from 'engine';

interface MiniGameHost {
  getSystemInfoSync?(): { model?: string };
}

const unknown = '---';
/** Global of each mini-game host, and its mark in the report. */
const hosts = { qq: 'qq', wx: 'wx', qg: 'qg', my: 'ali', tt: 'tt' };

/** Tells the server what device the client runs on; nothing on plain pages. */
export function reportDevice() {
  if (Object.keys(Params.deviceInfo).length > 0) reportPhone();
  else guard(reportHost);
}

function reportPhone() {
  const { phonemodel, devicename } = Params.deviceInfo;
  const model = phonemodel === 'iPhone' ? devicename : phonemodel;
  const kilobytes = Browser.native?.totalMemory;
  const memory = kilobytes ? `${(kilobytes / 1024 / 1024).toFixed(2)}GB` : unknown;
  LoginProtocol.ins.cm_PhoneMsg(model ?? unknown, memory);
}

function reportHost() {
  const page = globalThis as unknown as Record<string, MiniGameHost | undefined>;
  const host = Object.entries(hosts).find(([name]) => page[name]?.getSystemInfoSync);
  if (!host) return;
  const [name, mark] = host;
  LoginProtocol.ins.cm_PhoneMsg(page[name]?.getSystemInfoSync?.().model ?? unknown, `${unknown}(${mark})`);
}
