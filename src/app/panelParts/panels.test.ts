import {
  Browser,
  Event,
  type Handler,
  type Label,
  LocalStorage,
  loader,
  Sprite,
  stage,
  Text,
  timer,
  toFunction,
} from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { App, GameLogin, LangControl, Params, page, ServerVO, ZkNoticePanel, ZkSelectServerPanel } from '../index';

const texts: Record<number, string> = {
  30080: '[新]',
  30089: '请输入',
  30090: '服',
  30092: '我的区服',
  40088: '战力:',
  40089: '暂无角色',
  40093: '当前',
  30082: '时',
  30083: '分',
  30084: '秒',
  30091: '更新公告',
  40082: '暂无公告',
  40090: '${str0}万',
  40091: '${str0}万亿',
  40092: '${str0}亿',
  40094: '${str0} Thousand',
  40095: '${str0} M',
};
const root = GameLogin.ins;
const alerts: string[] = [];
const freshApp = { ...App };
const hosts = ['onMiniGame', 'onQQMiniGame', 'onAlipayMiniGame', 'ttMiniGame'] as const;
let now = Date.now();

function click(node: Sprite | null) {
  node!.event('click', [new Event('click', node, node)]);
}

/** Lets time pass in frames; lists that open make a row in each. */
function pass(ms: number) {
  for (const end = now + ms; now < end; ) {
    now = Math.min(now + 16, end);
    timer.update();
  }
}

beforeEach(() => {
  alerts.length = 0;
  Object.assign(App, freshApp, { selectedServer: null, importServerData: null, CanOpenSer: true });
  Object.assign(App, { alert2: (text: string) => alerts.push(text), tryEnterGame: vi.fn(), send: vi.fn() });
  Object.assign(Params, { gamePlat: 'Morvik', _language: null, gid: '', PID: 'test', SERVER: 1, userAccount: 'a' });
  for (const host of hosts) Browser[host] = false;
  Browser.native = null;
  LocalStorage.store = null;
  for (const key of ['isnewuser', 'selectNewServer', 'zknoticeMorvik', 'privacyStatu_test_1_a']) {
    LocalStorage.removeItem(key);
  }
  vi.spyOn(Browser, 'now').mockImplementation(() => now);
  timer.update();
  quiet('log');
  quiet('info');
  vi.spyOn(LangControl, 'getI18').mockImplementation((id, values) =>
    LangControl.replaceInfos(texts[id] ?? `#${id}`, values),
  );
  vi.spyOn(loader, 'load').mockImplementation((_url, complete) => {
    (complete as Handler | null)?.run();
    return loader;
  });
  root.m_loginRoot = stage.addChild(new Sprite());
  root.m_loginRoot.setSize(768, 1024);
  root.openLoginPanel();
});

afterEach(() => {
  for (const panel of root.openPanels) panel.close();
  root.m_loginRoot?.destroy();
  const { m_loginRoot: _, ...fields } = Object.getOwnPropertyDescriptors(root);
  for (const name of Object.keys(fields)) if (/panel$/i.test(name)) Reflect.set(root, name, null);
  ZkNoticePanel.noticeJson = null;
  page.tempServer = undefined;
  vi.restoreAllMocks();
});

const login = () => root.m_loginPanel!;
const server = (fields: Partial<ServerVO>) =>
  Object.assign(new ServerVO(), { serverId: 1, name: '一区', state: 0, ...fields });

describe('the login panel', () => {
  const native = { deviceInfo: '{}' } as never;
  const DEVELOPER = {};

  it.each([
    ['a page', {}, {}, 'avBtn btnNotice btnSearch logo'],
    ['a page that a store reviews', {}, { SERVER: 90001 }, 'btnSearch'],
    ['a developer page', {}, DEVELOPER, 'btnGameClub btnSearch btnWechat logo'],
    [
      'WeChat',
      { onMiniGame: true },
      {},
      'avBtn btnGameClub btnNotice btnSearch btnService btnWechat clearCacheBtn logo tellbtn',
    ],
    ['WeChat under review', { onMiniGame: true }, { SERVER: 90001 }, 'btnSearch clearCacheBtn'],
    ['QQ', { onMiniGame: true, onQQMiniGame: true }, {}, 'avBtn btnNotice btnSearch clearCacheBtn logo'],
    ['ByteDance', { ttMiniGame: true }, { SERVER: 90001 }, 'btnSearch clearCacheBtn tellbtn'],
    ['the phone app', { native }, {}, 'avBtn btnNotice btnSearch btnUAgreement logo'],
    ['the phone app overseas', { native }, { gamePlat: 'global' }, 'avBtn btnNotice btnSearch logo'],
  ])('shows each host the buttons that work there: %s', (_name, host, params, expected) => {
    Object.assign(Browser, host);
    if (params === DEVELOPER) page.tempServer = {} as never;
    else Object.assign(Params, params);
    login().updateLogo();
    const names = [
      'avBtn',
      'btnGameClub',
      'btnNotice',
      'btnSearch',
      'btnService',
      'btnUAgreement',
      'btnWechat',
      'clearCacheBtn',
      'logo',
      'tellbtn',
    ] as const;
    const shown = names.filter((name) => login()[name].visible);
    expect(shown.join(' ')).toBe(expected);
  });

  it('closes the shown buttons up', () => {
    const panel = login();
    expect(panel.btnNotice.x).toBe(239);
    expect([panel.avBtn.y, panel.btnSearch.y]).toEqual([162, 242]);
    Browser.onMiniGame = true;
    panel.updateLogo();
    expect([panel.btnGameClub, panel.btnWechat, panel.btnNotice, panel.btnService].map(({ x }) => x)).toEqual([
      95.6,
      191.2,
      expect.closeTo(286.8),
      382.4,
    ]);
    expect(panel.btnSearch.y).toBe(402);
  });

  it.each([
    ['nothing in the way', {}, {}, null],
    ['maintenance', { server_state: 3 }, {}, '#40037'],
    ['a full server', { server_state: 7 }, {}, '#20037'],
    ['a server that is not open yet', { server_state: 4 }, {}, '#20010'],
    ['maintenance, but a tester', { server_state: 3, isBaimingdan: true }, {}, null],
    ['terms not accepted', { server_state: 3 }, { gid: '1020226' }, '#40014'],
  ])('says why Enter is refused: %s', (_name, app, params, message) => {
    Object.assign(App, app);
    Object.assign(Params, params);
    login().setState('State_enter');
    click(login().btnEnter);
    expect(alerts).toEqual(message ? [message] : []);
    expect(App.tryEnterGame).toHaveBeenCalledTimes(message ? 0 : 1);
  });

  it('keeps the consent for these terms only', () => {
    Params.gid = '1020226';
    const key = 'privacyStatu_test_1_a';
    LocalStorage.setItem(key, '1');
    login().setState('State_enter');
    expect([login().checkBox.visible, login().check_img1.visible]).toEqual([true, false]);
    click(login().check_img);
    expect(LocalStorage.getItem(key)).toBe('2');
    login().setState('State_enter');
    expect([login().check_img1.visible, Params.isSelectPrivacy]).toEqual([true, true]);
  });

  it('asks on QQ until the terms are accepted', () => {
    Browser.onMiniGame = Browser.onQQMiniGame = true;
    login().setState('State_enter');
    const box = root.m_messageBoxPanel!;
    expect([box.visible, box.strTitle]).toEqual([true, '#40019']);
    click(box.btnCancel);
    expect([box.visible, box.title.text, box.btnClose.visible]).toEqual([true, '#40023', false]);
    click(box.btnOk);
    expect(box.title.text).toBe('#40019');
    click(box.btnOk);
    expect([box.visible, Params.isSelectPrivacy]).toEqual([false, true]);
  });

  it('moves the bar from where it stands towards the last progress', () => {
    const panel = login();
    panel.setLoading(50, 'half');
    panel.setState('State_loading');
    const shown = () => Math.round((panel.p2.mask!.x / 426 + 1) * 100);
    pass(1500);
    expect(shown()).toBeCloseTo(25, -1);
    panel.setLoading(80);
    pass(3100);
    expect(shown()).toBe(80);
    panel.setLoading(100);
    pass(1100);
    expect([shown(), panel.loadingString]).toEqual([100, 'half']);
  });

  it('counts the maintenance down', () => {
    App.selectedServer = server({ maintainFinishTime: now + 61_500 });
    root.updateServerName();
    const { boxMaintenance, txtCountDown } = login();
    expect([boxMaintenance.visible, txtCountDown.text]).toEqual([true, '1分1秒']);
    pass(2100);
    expect(txtCountDown.text).toBe('59秒');
    pass(60_000);
    expect(boxMaintenance.visible).toBe(false);
    expect([3725, 3600, 90_000].map((s) => login().TimerFormat(s))).toEqual(['1时2分5秒', '1时', '25时']);
  });
});

describe('the server lists', () => {
  const rows = [
    ...[1, 2, 3, 4, 5, 6, 7].map((id) => ({
      serverId: id,
      name: `星${id}`,
      zoneName: '星辰',
      openTime: Math.min(id, 6),
    })),
    { serverId: 8, name: 'Server 5', zoneName: '主干', openTime: 1, state: 7 },
    { serverId: 9, name: 'server 6', zoneName: '主干', openTime: 2, state: 3 },
  ];
  const role = (serverId: number) => ({
    server: rows[serverId - 1],
    rolesInfoList: [{ serverId, playerName: '甲', battleScore: 234567 }],
  });

  beforeEach(() => {
    App.serverid = 2;
    App.ReqRoleInfo = (done) => {
      App.serverRoleInfo = [role(4), role(2), role(5)];
      toFunction(done)();
    };
    App.ReqServerList = (_quality, done) => {
      App.serverData = { servers: rows };
      App.DealWithServerData();
      toFunction(done)();
    };
  });

  const rowTexts = (cell: Sprite | null, ...names: string[]) =>
    names.map((name) => (cell?.getChildByName(name) as Label).text);

  it.each([
    [0, '我的区服', [2, 5, 4]],
    [1, '主干', [8, 9]],
    [2, '星辰', [7, 6, 5, 4, 3]],
  ])('orders the servers of tab %i', (tab, name, ids) => {
    root.showSelectServer();
    const panel = root.m_selectServerPanel!;
    pass(100);
    click(panel.areas.cellAt(tab));
    expect(panel.zoneNameList[tab]).toBe(name);
    expect(panel.servers.array!.map(({ serverId }) => serverId)).toEqual(ids);
  });

  it('shows role and power, and takes the picked server', () => {
    root.showSelectServer();
    const panel = root.m_selectServerPanel!;
    pass(32);
    expect(rowTexts(panel.servers.cellAt(0), 'labelName', 'roleName', 'fightTxt')).toEqual([
      '星2 当前',
      '甲',
      '战力:23.45万',
    ]);
    panel.SelectZone(1);
    pass(32);
    click(panel.servers.cellAt(0));
    expect([alerts, panel.visible, App.selectedServer]).toEqual([['#40087'], true, null]);
    click(panel.servers.cellAt(1));
    expect([panel.visible, App.selectedServer!.serverId, App.server_state]).toEqual([false, 9, 3]);
    expect([App.isSelectNewSer, LocalStorage.getItem('selectNewServer')]).toEqual([true, '1']);
  });

  it.each([
    ['', null],
    ['请输入', null],
    ['1服', null],
    ['12', null],
    ['1e3', null],
    ['SERVER', '主干'],
    ['星', '星辰'],
    ['12a', null],
  ])('searches for "%s"', (text, zone) => {
    root.ShowSearchServer();
    const panel = root.searchServerPanel!;
    const search = vi.spyOn(App, 'SearchServer');
    panel.txtSearch.text = text;
    click(panel.btnSearch);
    pass(32);
    expect([panel.boxNone.visible, panel.listServer.visible]).toEqual([!zone, Boolean(zone)]);
    expect(search).toHaveBeenCalledTimes(zone || text === '12a' ? 1 : 0);
    if (zone) expect(rowTexts(panel.listZone.cellAt(0), 'txtZoneName')).toEqual([zone]);
  });

  it('leads the owner of a role past the intro after a search', () => {
    App.isSelectNewSer = true;
    root.ShowSearchServer();
    const panel = root.searchServerPanel!;
    panel.txtSearch.text = '星4';
    panel.OnSearch();
    pass(32);
    click(panel.listServer.cellAt(0));
    expect([App.isSelectNewSer, LocalStorage.getItem('selectNewServer'), panel.visible]).toEqual([false, '0', false]);
  });

  it('asks once for two taps, again when no answer comes, and shows nothing over a start', () => {
    const answers: (() => void)[] = [];
    App.ReqServerList = (_quality, done) => void answers.push(toFunction(done));
    root.showSelectServer();
    root.showSelectServer();
    expect(answers).toHaveLength(1);
    pass(30_000);
    root.showSelectServer();
    answers[1]();
    const panel = root.m_selectServerPanel!;
    expect(panel.visible).toBe(true);
    panel.close();
    answers[0]();
    expect(panel.visible).toBe(false);
    root.showSelectServer();
    App.isEntering = true;
    answers[2]();
    expect(panel.visible).toBe(false);
    pass(30_000);
  });

  it('opens nothing when the answer comes after the end', () => {
    let answer: (() => void) | undefined;
    App.ReqServerList = (_quality, done) => void (answer = toFunction(done));
    root.showSelectServer();
    root.m_loginRoot!.destroy();
    root.m_loginRoot = null;
    answer?.();
    expect(root.m_selectServerPanel).toBeNull();
  });
});

it.each([
  ['zh', 9999, '9999'],
  ['zh', 234567, '23.45万'],
  ['zh', 120000, '12万'],
  ['zh', 125000, '12.5万'],
  ['zh', 100000000, '1亿'],
  ['zh', 2345678901234, '2.3万亿'],
  ['en', 999, '999'],
  ['en', 1500, '1.5 Thousand'],
  ['en', 2000000, '2 M'],
  ['fr', 5, ''],
])('writes a number short in "%s": %d', (language, value, expected) => {
  Params._language = language;
  expect(ZkSelectServerPanel.formatNum(value)).toBe(expected);
});

it('cuts decimals off unless they are to be rounded', () => {
  Params._language = 'en';
  const { getTranNumber1, getValue } = ZkSelectServerPanel;
  expect(getTranNumber1(1999)).toBe('1 Thousand');
  expect([getValue(1999, 1000, 2), getValue(1999, 1000, 2, false, true), getValue(1500, 1000, 2, true)]).toEqual([
    '1.99',
    '2',
    '1.50',
  ]);
});

describe('the notice panel', () => {
  const notice = (content: string) =>
    JSON.stringify({ state: 0, data: { notice: { tags: [{ element: [{ title: 'T', content }] }] } } });
  let answer: ((text: string | null) => void) | undefined;
  const shown = () => root.m_noticePanel!._content;

  beforeEach(() => {
    App.load = (_url, handler) => void (answer = toFunction(handler));
    root.showNotice();
  });

  it('shows the stored notice until the present one is there, which stays for this run', () => {
    expect([shown(), App.CanEnter]).toEqual(['更新公告', false]);
    answer!(notice('[ff0000]neu[-]'));
    expect(shown()).toBe("T<br><br><font color='#ff0000'>neu</font>");
    root.m_noticePanel!.close();
    expect(App.CanEnter).toBe(true);
    answer = undefined;
    root.showNotice();
    expect([shown().includes('neu'), answer]).toEqual([true, undefined]);

    ZkNoticePanel.noticeJson = null;
    root.m_noticePanel!.close();
    root.showNotice();
    expect(shown()).toContain('neu');
  });

  it.each([
    ['no answer', null, '更新公告'],
    ['an error page', '<html>', '更新公告'],
    ['an empty file', '{"state":0,"data":{}}', '暂无公告'],
    ['markup that is cut off', notice('a <b'), 'T<br><br>a <b'],
  ])('survives %s', (_name, text, expected) => {
    answer!(text);
    expect(shown()).toBe(expected);
  });

  it('stays where the player has scrolled to when the notice comes, and begins at the top when it opens', () => {
    const scrollTo = vi.spyOn(root.m_noticePanel!.panel, 'scrollTo');
    answer!(notice('neu'));
    expect(scrollTo).not.toHaveBeenCalled();
    root.m_noticePanel!.close();
    root.showNotice();
    expect(scrollTo).toHaveBeenCalledWith(0, 0);
  });

  it('keeps another text when the notice comes late', () => {
    App.privacyPolicyData = { desc: 'policy\nend' };
    root.showPrivacyPolicy();
    answer!(notice('neu'));
    expect([shown(), root.m_noticePanel!.titleLabel.text]).toEqual(['policy<br>end', '隐私政策']);
  });
});

describe('the message box', () => {
  it('shows a new question at once, and runs what belongs to it', () => {
    const answers: string[] = [];
    const ask = (text: string) => root.showMessageBox(text, null, () => answers.push(text));
    ask('first');
    ask('second');
    const box = root.m_messageBoxPanel!;
    expect([box.content.text, box.title.text, box.btnCancel.visible, box.btnOk.x]).toEqual([
      'second',
      '#10073',
      false,
      222,
    ]);
    click(box.btnClose);
    expect([answers, box.visible]).toEqual([['second'], false]);
  });

  it('lets the answer to one question ask the next', () => {
    root.showMessageBox('first', '提示', null, '', () => root.showMessageBox('second', '提示'));
    const box = root.m_messageBoxPanel!;
    expect([box.title.fontSize, box.btnOk.x, box.btnCancel.visible]).toEqual([28, 339, true]);
    click(box.btnCancel);
    expect([box.visible, box.content.text, box.btnCancel.visible]).toEqual([true, 'second', false]);
  });
});

describe('a font that comes late', () => {
  const arrive = () => {
    vi.spyOn(Text.prototype, 'getTextWidth').mockImplementation((text) => 9 * text.length);
    loader.event('font', 'FZCuYuan-M03S');
  };

  it('moves the links to the agreements together', () => {
    root.showMessageBox('x', '', null, '', null, '', false, true);
    arrive();
    const { hrefBox } = root.m_messageBoxPanel!;
    expect([hrefBox._children.map((part) => (part as Label).x), hrefBox.width]).toEqual([
      [0, 36, 45, 81, 99, 135],
      144,
    ]);
  });
});

describe('the developers’ account form', () => {
  it('passes the account on and chooses the road of a new player', () => {
    const log = vi.fn();
    root.showInput('bob', 'secret', log);
    const form = root.m_inputNamePanel!;
    form.isnewuserTxt.text = '1';
    click(form.btnOk);
    expect(log).toHaveBeenCalledWith('bob', 'secret');
    expect([form.visible, App.isSelectNewSer, App.CUSTOM_SERVER_USED]).toEqual([false, true, false]);
  });

  it('takes a server of the tester’s choice', () => {
    const log = vi.fn();
    root.showInput('bob', '', log);
    const form = root.m_inputNamePanel!;
    const clock = new Date();
    vi.stubGlobal('location', { href: 'http://x/appindex2.html' });
    form.username.text = `sv${clock.getHours()}${clock.getMinutes()}`;
    click(form.btnOk);
    expect([form.visible, form.m_showServer, form.username.text, form.m_ipInput.text]).toEqual([
      true,
      true,
      'bob',
      'ip',
    ]);
    form.m_portInput.text = '8101';
    click(form.btnOk);
    vi.unstubAllGlobals();
    expect(log).toHaveBeenCalledTimes(1);
    expect([App.CUSTOM_SERVER_USED, App.CUSTOM_SERVER_PORT]).toEqual([true, 8101]);
  });
});

describe('the root', () => {
  it.each([
    [576, 1280, 1.25, -192, 460.8],
    [768, 1024, 1, 0, 768],
    [1820, 1024, 1, 526, 768],
  ])('fits a stage of %i × %i', (width, height, scale, x, shownWidth) => {
    vi.spyOn(stage, 'width', 'get').mockReturnValue(width);
    vi.spyOn(stage, 'height', 'get').mockReturnValue(height);
    stage.scaleMode = 'fixed-height';
    root.resizeCompleteHandler();
    const { scaleX, x: left, width: seen } = root.m_loginRoot!;
    expect([scaleX, left, seen]).toEqual([scale, x, expect.closeTo(shownWidth)]);
  });

  it('fades out once, and is deaf afterwards', () => {
    const [done, again] = [vi.fn(), vi.fn()];
    root.showMessageBox('x');
    root.endLoading(done);
    pass(300);
    root.endLoading(again);
    expect(done).not.toHaveBeenCalled();
    pass(400);
    expect(done).toHaveBeenCalledTimes(1);
    expect([root.m_loginRoot, root.m_loginPanel, root.m_messageBoxPanel]).toEqual([null, null, null]);
    root.endLoading(again);
    root.setLoading(5);
    root.showMessageBox('late');
    root.showAge();
    expect(again).not.toHaveBeenCalled();
    expect([root.m_messageBoxPanel, root.m_noticePanel]).toEqual([null, null]);
  });

  it.each([
    [false, 90001, false],
    [true, 90001, true],
    [true, 10010, true],
    [true, 10011, false],
  ])('shows the comic on Android %s, server %i: %s', (isAndroid, serverid, expected) => {
    Object.assign(Browser, { isAndroid });
    App.serverid = serverid;
    expect(root.canShowComic()).toBe(expected);
    Object.assign(Browser, { isAndroid: false });
  });
});
