/*
 * Tests the settings together with push notices and the questionnaire. A case sets browser flags,
 * parameters, storage or fake hosts, drives a control, model or handler, and checks what reached
 * the player, the device or the server. Notices and sent messages are caught in two arrays that
 * start empty for each case. Browser, Params and LocalStorage outlive a case, so afterEach puts
 * back the flags and the platform and removes the stored choices.
 */
import { App, Params, PlatformTT } from 'app';
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import type { Message } from 'com/common/connect/structure/Message';
import { UIManager } from 'com/f1/ui/UIManager';
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { gameBus } from 'com/game/common/data/gameBus';
import { GameMenuControl } from 'com/game/mainview/gamemenu/GameMenuControl';
import { UserObj } from 'com/game/model/UserObj';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { SurverControl } from 'com/game/surver/control/SurverControl';
import { SystemSettingModel } from 'com/game/systemSetting/model/SystemSettingModel';
import { TaskModel } from 'com/game/task/model/TaskModel';
import { SM_ChangeName } from 'com/zkProtocol/changename';
import { SM_PanelFirstOpen } from 'com/zkProtocol/panelfirstopen';
import { CM_WeChatNoticeSetting } from 'com/zkProtocol/wechatnotice';
import { Browser, forgetSingles, LocalStorage, type NativeRuntime, toFunction, transport } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { useTables } from 'world/content/useTables';
import { SettingControl } from './control/SettingControl';
import { SM_ChangeNameHandler } from './handlers';

const qualityKey = 'SettingControl_isHighQuality1';
const hosts = { onMiniGame: false, onQQMiniGame: false, onAlipayMiniGame: false, ttMiniGame: false };
const device = { ...hosts, isAndroid: false, isMobile: false };
/**
 * Read when the module loads, before a case changes anything. Only isIOS and gamePlat are recorded
 * values; the other flags go back to false.
 */
const real = { ...device, isIOS: Browser.isIOS, gamePlat: Params.gamePlat };
let notices: number[];
let sent: Message[];

beforeEach(() => {
  quiet('log', 'info', 'error');
  // Must come before the spies: NoticeControl.ins below then creates the instance that the tested
  // code will use, where a spy on an older one would catch nothing.
  forgetSingles();
  notices = [];
  sent = [];
  vi.spyOn(NoticeControl.ins, 'noticeConfig').mockImplementation((id) => void notices.push(Number(id)));
  // Set on the prototype, so it also catches messages from protocols that inherit send.
  vi.spyOn(BaseProtocol.prototype, 'send').mockImplementation((message) => void sent.push(message));
});
afterEach(() => {
  // Each new SettingControl adds a listener to the bus. Left in place, those of earlier cases
  // would answer the next BUTTON_CLOSE as well.
  gameBus.clearListeners('BUTTON_CLOSE');
  const { gamePlat, ...flags } = real;
  Object.assign(Browser, flags, { native: null });
  Params.gamePlat = gamePlat;
  for (const key of [qualityKey, 'qualitySetting']) LocalStorage.removeItem(key);
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

describe('picture quality', () => {
  // The table tries the rating on both sides of its limit, 29 and 30, and shows a stored choice
  // winning in both directions.
  const android = { onMiniGame: true, isAndroid: true };
  // biome-ignore format: a table is easier to read with a case on a line
  it.each<[name: string, host: object, rating: number | undefined, stored: string | null, isHigh: boolean]>([
    ['a page', {}, undefined, null, false],
    ['a page with a choice', {}, undefined, '1', true],
    ['a weak phone', android, 29, null, false],
    ['a weak phone with a choice', android, 29, '1', true],
    ['a phone without a rating', android, undefined, null, false],
    ['a strong phone', android, 30, null, true],
    ['a strong phone with a choice', android, 30, '0', false],
    ['an iPhone', { onMiniGame: true }, undefined, null, true],
    ['another host', { ttMiniGame: true }, undefined, null, true],
  ])('of %s', (_name, host, benchmarkLevel, stored, isHigh) => {
    // The reset comes first, so that no flags but those of the case are set.
    Object.assign(Browser, device, host);
    // Only the Android cases depend on the rating; an iPhone or another host counts as strong
    // without one.
    vi.stubGlobal('wx', { getSystemInfoSync: () => ({ benchmarkLevel }) });
    if (stored) LocalStorage.setItem(qualityKey, stored);
    SettingControl.ins.initSetting();
    // Storage is compared too, since initSetting writes back even a value that came from the
    // device.
    expect([SettingControl.ins.isHighQuality, LocalStorage.getItem(qualityKey)]).toEqual([isHigh, isHigh ? '1' : '0']);
  });

  // A stored '7' or 'x' is not taken over: the level falls back to the device's, 2 on an iOS phone
  // and 3 elsewhere, and that level replaces the stored text.
  it.each([
    [null, { isMobile: true, isIOS: true }, 2],
    [null, { isMobile: true, isIOS: false }, 3],
    [null, { isMobile: false }, 3],
    ['1', { isMobile: true, isIOS: true }, 1],
    ['7', { isMobile: true, isIOS: true }, 2],
    ['x', { isMobile: false }, 3],
  ])('of figures: %j on %j', (stored, flags, level) => {
    Object.assign(Browser, flags);
    if (stored) LocalStorage.setItem('qualitySetting', stored);
    SystemSettingModel.ins.InitSetting();
    expect([SystemSettingModel.ins.qualityLevel, LocalStorage.getItem('qualitySetting')]).toEqual([
      level,
      String(level),
    ]);
  });
});

it.each([
  [0, 1002408, 'Bob'],
  [1, 1002407, 'Ann'],
  [4, 1002405, 'Ann'],
  [6, 1002403, 'Ann'],
])('tells what became of a new name: %i', (code, notice, name) => {
  const close = vi.spyOn(UIManager.ins, 'closeModuleByName').mockImplementation(() => {});
  const { playerInfo } = UserObj.ins;
  Object.assign(playerInfo, { playerName: 'Ann', nickName: 'Ann' });
  const message = Object.assign(new SM_ChangeName(), { code, newName: 'Bob' });
  // The message is assigned by hand, so action runs without a connection.
  Object.assign(new SM_ChangeNameHandler(), { message }).action();
  expect([notices, playerInfo.playerName, playerInfo.nickName]).toEqual([[notice], name, name]);
  expect(close).toHaveBeenCalledTimes(name === 'Bob' ? 1 : 0);
});

it('opens the first list of servers that comes, once for all taps before it, whatever becomes of the others', async () => {
  const answers: ((text: string) => void)[] = [];
  // Requests stay open until the test answers them, and the oldest is answered first.
  vi.spyOn(transport, 'request').mockImplementation(() => new Promise((resolve) => answers.push(resolve)));
  // Role data is there at once, so only the requests that go through transport hold up a queue.
  vi.spyOn(App, 'ReqRoleInfo').mockImplementation((done) => toFunction(done)());
  const alert = vi.spyOn(App, 'alert2').mockReturnValue();
  const open = vi.spyOn(UIManager.ins, 'openModuleByName').mockReturnValue(undefined);
  const [list, refusal] = ['{"state":0,"data":{"servers":[]}}', '{"state":1}'];
  /** How many lists have opened, and how many failures the player has heard of, after each answer to so many taps. */
  const seen = async (...texts: string[]) => {
    // All taps come before the first answer, so their queues are open at the same time.
    for (const _ of texts) SettingControl.ins.openSelectServerPanel();
    const counts: string[] = [];
    for (const text of texts) {
      answers.shift()?.(text);
      // Lets the pending promise callbacks run, so the queue has moved on before the counts are
      // taken.
      await new Promise(setImmediate);
      counts.push(`${open.mock.calls.length} ${alert.mock.calls.length}`);
    }
    return counts;
  };
  // The first answer opens the list for all three taps; the second list opens nothing more, and
  // the refusal raises no alert.
  expect(await seen(list, list, refusal)).toEqual(['1 0', '1 0', '1 0']);
  // The refusal meets the older of two taps and stays silent, then the list for the newer one
  // opens. The counts run on from the line above.
  expect(await seen(refusal, list)).toEqual(['1 0', '2 0']);
  // This refusal meets the latest request, so the player hears of it.
  expect(await seen(refusal)).toEqual(['2 1']);
  // The phone app renews the login before each list.
  Browser.native = {} as NativeRuntime;
  // The answer is used up by the login renewal, and the request for the list stays open. That is
  // why the counts do not move.
  expect(await seen(list)).toEqual(['2 1']);
  // The first answer goes to the request left over from the line above and opens the list,
  // although two taps have followed. The refusal then meets the login renewal of a tap that is no
  // longer awaited.
  expect(await seen(list, refusal)).toEqual(['3 1', '3 1']);
});

it('marks the reward for coming from the side bar until its function closes', () => {
  const mark = vi.spyOn(GameMenuControl.prototype, 'setRed').mockImplementation(() => {});
  const isFromSide = vi.spyOn(PlatformTT.ins, 'red', 'get').mockReturnValue(false);
  // Reading ins runs the constructor, which adds the listeners; without it the events below would
  // reach nobody.
  SettingControl.ins;
  // At this point red is false, so this event must not appear among the expected calls.
  PlatformTT.ins.event('Scene_Info');
  isFromSide.mockReturnValue(true);
  PlatformTT.ins.event('Scene_Info');
  // Another function closes first and must leave the mark alone; only the second id clears it.
  for (const id of [30036, 31308]) gameBus.event('BUTTON_CLOSE', [id]);
  expect(mark.mock.calls).toEqual([
    [31308, 1],
    [31308, 0],
  ]);
});

describe('push notices', () => {
  // Notice 5 has conditions and notice 8 has none, so 8 is expected to be open in each case. The
  // entry '9:99' does not keep notice 5 closed.
  beforeEach(() =>
    useTables({
      PUSHNOTIFICATIONRESOURCE: [
        { id: 5, modelId: 'tA', openKey: ['1:8', '2:3', '9:99'] },
        { id: 8, modelId: 'tB' },
      ],
    }),
  );

  // Level 8 and task 3 are just enough for notice 5; one less of either closes it.
  it.each([
    [8, 3, true],
    [7, 3, false],
    [8, 2, false],
    // No main task is left.
    [8, 0, true],
  ])('open at level %i and task %i: %s', (level, task, isOpen) => {
    UserObj.ins.playerInfo.setLevel(level);
    vi.spyOn(TaskModel.ins, 'GetMainTaskId').mockReturnValue(task);
    expect([5, 8].map((id) => SystemSettingModel.ins.checkPushCfg(id))).toEqual([isOpen, true]);
  });

  it('keep what the host, the server and the player said', () => {
    const model = SystemSettingModel.ins;
    model.initPushNoti(Object.assign(new SM_PanelFirstOpen(), { idList: [8] }));
    // The id in the server's list turns false, the other one stays true.
    expect(model.pushNotiObj).toEqual({ 5: true, 8: false });
    model.SetWeixinNoticeRightSetting(true, { tA: 'accept', tB: 'reject' });
    // The first answer follows what the player said to the host, accept for 5 and reject for 8.
    // The second is true for 8 in spite of the reject. Id 9 is not in the table and gets false
    // from both.
    expect([5, 8, 9].map((id) => model.GetWeixinNoticeRightOpen(id))).toEqual([true, false, false]);
    expect([5, 8, 9].map((id) => model.GetWeixinNoticeHasRight(id))).toEqual([true, true, false]);
    model.GetServerNoticeInfo(new Map([[8, 1]]));
    model.SetWeixinNoticeItemSetting(5, 0);
    expect([5, 8].map((id) => model.GetWeixinNoticeState(id))).toEqual([false, true]);
    const settings = new Map([
      [8, 1],
      [5, 0],
    ] as const);
    // One change by the player sends the whole map: the server's value for 8 goes along with the
    // new one for 5.
    expect(sent).toEqual([Object.assign(new CM_WeChatNoticeSetting(), { settings, open: true })]);
  });
});

// Plain http is raised to https and the player's data is added to the address. A script address or
// an empty one opens nothing and gives a notice instead.
it.each([
  ['https://q.example/1', 'https://q.example/1?sojumpparm=tavrin|taiwan|ann|'],
  ['http://q.example/1', 'https://q.example/1?sojumpparm=tavrin|taiwan|ann|'],
  ['javascript:alert(1)', undefined],
  ['', undefined],
])('opens the questionnaire %s in the app', (url, opened) => {
  const callClass = vi.fn();
  Params.gamePlat = Params.plat_tw;
  Object.assign(Params, { userAccount: 'ann' });
  App.useHttps = true;
  Browser.native = { callClass } as unknown as NativeRuntime;
  ActivityModel.ins.QuestionnaireInfo = { url, qid: 4 };
  SurverControl.ins.openSurverPanel();
  expect(notices).toEqual(opened ? [] : [2001003]);
  expect(callClass.mock.calls.length).toBe(opened ? 1 : 0);
  // The arguments are joined into one text, so the address is found whichever of them holds it.
  if (opened) expect(callClass.mock.calls.join()).toContain(opened);
});

it.each([
  ['wx', { onMiniGame: true }],
  ['my', { onAlipayMiniGame: true }],
  ['tt', { ttMiniGame: true }],
])('opens the questionnaire in another program of the host %s', (name, host) => {
  const navigateToMiniProgram = vi.fn();
  Object.assign(Browser, device, host);
  // The name of the global has to fit the flag of the case, since each host has its own: wx, my or
  // tt.
  vi.stubGlobal(name, { navigateToMiniProgram });
  ActivityModel.ins.QuestionnaireInfo = { url: 'survey?id=4', qid: 4 };
  SurverControl.ins.openSurverPanel();
  // This address already has a query, so the parameter follows with & where the cases above have a
  // question mark. Only the beginning is compared; what follows the last bar is left open.
  const path = expect.stringMatching(/^survey\?id=4&sojumpparm=tavrin\|Morvik\|/);
  expect(navigateToMiniProgram.mock.calls).toEqual([[expect.objectContaining({ path })]]);
});
