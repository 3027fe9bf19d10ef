/*
 * Runs the player detail handler against messages that were written and read back, and checks what
 * it leaves in the models and what it tells SDK and server. Outgoing messages are collected in an
 * array instead of being sent, and entering the game is stubbed out. The singles, the first-entry
 * flag and the globals are put back around each case, since the handler keeps state across logins.
 */
import { App, Params, PlatformMiniBase } from 'app';
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import type { Message } from 'com/common/connect/structure/Message';
import { long } from 'com/common/connect/utils/long';
import { TimeLimit } from 'com/game/common/TimeLimit';
import { DisguiseControl } from 'com/game/disguise/DisguiseControl';
import { GameControl } from 'com/game/GameControl';
import { LoginControl } from 'com/game/login/control/LoginControl';
import { UserObj } from 'com/game/model/UserObj';
import { CM_PhoneMsg } from 'com/zkProtocol/chat';
import { PlayerDetailInfo, SM_LoginPlayerDetailInfo } from 'com/zkProtocol/player';
import { Browser, forgetSingles, LocalStorage, type NativeRuntime } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { useTables } from 'world/content/useTables';
import { PlayerInfoDetailHandler } from './PlayerInfoDetailHandler';

let sent: Message[];

beforeEach(() => {
  quiet('log', 'info', 'error');
  forgetSingles();
  useTables({});
  sent = [];
  vi.spyOn(BaseProtocol.prototype, 'send').mockImplementation((message) => void sent.push(message));
  vi.spyOn(GameControl.ins, 'enterInitGame').mockImplementation(() => {});
  vi.spyOn(App, 'send').mockImplementation(() => {});
  // Static, so forgetSingles does not reach it; left true by one case, it would silence the SDK
  // reports of the next.
  UserObj.isFirst = false;
});
afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
  // The device info is cleared along with the native runtime, so that a case does not start with
  // the phone of the one before.
  Object.assign(Params, { isPcLaunch: false, s_deviceInfo: null });
  Browser.native = null;
  LocalStorage.removeItem('shareQuery');
});

function receive(level = 1, fields: Partial<SM_LoginPlayerDetailInfo> = {}) {
  const detailInfo = Object.assign(new PlayerDetailInfo(), { id: long.fromNumber(7), level, job: 1001 });
  const message = Object.assign(new SM_LoginPlayerDetailInfo(), { detailInfo, ...fields });
  const handler = new PlayerInfoDetailHandler();
  // What was not set arrives as it does from the server.
  handler.setMessage(new SM_LoginPlayerDetailInfo().read(message.write()));
  handler.action();
}

// The server opens on 3 May 2024 at 07:30 UTC, which is 15:30 at UTC+8. Midnight of that day there
// is 2 May 16:00 UTC, and the division by 1000 shows that the result is kept in seconds. No skin
// is given, so the fallback 3 is worn.
it('fills the account and starts the days of the server at midnight', () => {
  const wear = vi.spyOn(DisguiseControl.ins.model, 'setCurId').mockImplementation(() => {});
  const openServerTime = long.fromNumber(Date.UTC(2024, 4, 3, 7, 30));
  receive(5, { openServerTime, reconnectSign: 'key', account: 'ann', orgServerId: 2, accRechargeGold: long.ONE });
  expect(TimeLimit.openSeverTime).toBe(Date.UTC(2024, 4, 2, 16) / 1000);
  expect([UserObj.ins.account, UserObj.ins.accRechargeGold, UserObj.ins.jobId]).toEqual(['2_ann', 1, 1001]);
  expect([LoginControl.ins.reconnectSign, wear.mock.calls]).toEqual(['key', [[3]]]);
});

// Each case logs in twice but expects one set of reports. Level 2 drops createRole, and the
// launcher stops after it. The stub offers both spellings of the entry call, and "second" must not
// show up, because entergame is preferred.
it.each([
  ['a new player', 1, false, ['createRole', 'entergame', 'share']],
  ['a known one', 2, false, ['entergame', 'share']],
  ['the desktop launcher', 1, true, ['createRole']],
])('reports %s once to the SDK', (_, level, isPcLaunch, expected) => {
  const reports: string[] = [];
  const note = (name: string) => () => void reports.push(name);
  vi.stubGlobal('VLSDK', { createRole: note('createRole'), entergame: note('entergame'), enterGame: note('second') });
  vi.spyOn(PlatformMiniBase, 'dataReport').mockImplementation(note('share'));
  LocalStorage.setItem('shareQuery', '{"guid":"g"}');
  Params.isPcLaunch = isPcLaunch;
  receive(level);
  receive(level);
  expect(reports).toEqual(expected);
});

// Memory is given in kilobytes: 4 * 1024 ** 2 divided twice by 1024 gives 4.00GB. The wx stub is
// present in all cases but is asked only when the device info is an empty object; a single
// unrelated key such as os already selects the phone's report.
it.each([
  ['an iPhone', { phonemodel: 'iPhone', devicename: 'iPhone15,2' }, 4 * 1024 ** 2, ['iPhone15,2', '4.00GB']],
  ['a phone that tells little', { os: 'x' }, undefined, ['---', '---']],
  ['the WeChat host', {}, undefined, ['M1', '---(wx)']],
])('tells the server of %s', (_, deviceInfo, totalMemory, [phoneModel, rewinavalue]) => {
  Browser.native = { totalMemory, deviceInfo: JSON.stringify(deviceInfo) } as NativeRuntime;
  vi.stubGlobal('wx', { getSystemInfoSync: () => ({ model: 'M1' }) });
  receive();
  // Looks at the last message alone, as the login may send others before the device report.
  expect(sent.at(-1)).toEqual(Object.assign(new CM_PhoneMsg(), { phoneModel, rewinavalue }));
});
