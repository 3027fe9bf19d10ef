import type * as App from 'app';
import { CM_SelectDeZar } from 'com/zkProtocol/dezar';
import type * as Engine from 'engine';
import type { Browser } from 'playwright-core';
import { afterAll, afterEach, beforeAll, beforeEach, describe, expect, it } from 'vitest';
import { comicServerId } from '../world/pages/servers';
import type { Trouble } from '../world/server/troubles';
import { startWorld, type World } from '../world/world';
import { ClientPage, startBrowser } from './client';

declare const app: typeof App;
declare const engine: typeof Engine;

let browser: Browser;
let world: World;
let client: ClientPage;

beforeAll(async () => {
  browser = await startBrowser();
});
beforeEach(async () => {
  world = await startWorld();
});
afterEach(async () => {
  await client.close();
  await world.close();
});
afterAll(() => browser?.close());

const enter = () => client.tap(() => app.GameLogin.ins.m_loginPanel?.btnEnter);
/** The launcher has given way to the game. */
const gameRuns = () => client.until(() => !app.GameLogin.ins.m_loginPanel);
const restarts = () => client.page.waitForURL(/relogin=true/);
const countOf = (file: string) => client.requests.filter((path) => path.endsWith(file)).length;

/** The carousel of martial souls shows this one, which can be taken or not. */
const soulShows = (soul: number, isOpen: boolean) =>
  client.until(
    ([id, open]) => {
      const view = app.GameLogin.ins.selectDezarView;
      return view?.ui_name.skin?.includes(`Name${id}.`) && view.okButton.visible === open;
    },
    [soul, isOpen] as const,
  );
const tapSoul = (soul: number) =>
  client.tap((id) => {
    const view = app.GameLogin.ins.selectDezarView;
    const cells = [view?.ui_frontBox, view?.ui_backBox].flatMap((box) =>
      Array.from({ length: box?.childCount ?? 0 }, (_, i) => box?.getChildAt(i) as Engine.Sprite & { id: number }),
    );
    return cells.find((cell) => cell.id === id);
  }, soul);

describe('on the developer page', () => {
  beforeEach(async () => {
    client = await ClientPage.open(browser, world.url);
  });
  const logIn = () => client.tap(() => app.GameLogin.ins.m_inputNamePanel?.btnOk);

  it('two quick taps on Enter start one game', async () => {
    await logIn();
    const { x, y } = await client.placeOf(() => app.GameLogin.ins.m_loginPanel?.btnEnter);
    await client.page.mouse.dblclick(x, y);
    await gameRuns();
    expect([countOf('/game.js'), countOf('/screens.js')]).toEqual([1, 1]);
    expect(world.game.players.online()).toHaveLength(1);
    expect([...world.errors, ...client.errors]).toEqual([]);
  });

  it('a new player takes one of the martial souls that are open', async () => {
    const chosen: number[] = [];
    world.on(CM_SelectDeZar, ({ type }, _player, usual) => {
      chosen.push(type);
      usual();
    });
    await client.tap(() => app.GameLogin.ins.m_inputNamePanel?.isnewuserTxt);
    await client.page.keyboard.press('Control+A');
    await client.page.keyboard.type('1');
    await logIn();
    await soulShows(3, true);
    for (const soul of [4, 1, 5]) {
      await tapSoul(soul);
      await soulShows(soul, false);
    }
    await tapSoul(2);
    await soulShows(2, true);
    await client.tap(() => app.GameLogin.ins.selectDezarView?.okButton);
    await gameRuns();
    expect(chosen).toEqual([2]);
    expect([...world.errors, ...client.errors]).toEqual([]);
  });

  it('a full server can be found, but neither picked in the list nor entered', async () => {
    await logIn();
    const chosen = () => client.page.evaluate(() => app.App.selectedServer?.name);
    await client.tap(() => app.GameLogin.ins.m_loginPanel?.btnSelectServer);
    await client.tap(() => app.GameLogin.ins.m_selectServerPanel?.areas.cells[1]);
    await client.until(() => (app.GameLogin.ins.m_selectServerPanel?.servers.length ?? 0) > 5);
    await client.page.evaluate(() => app.GameLogin.ins.m_selectServerPanel?.servers.scrollTo(5));
    await client.tap(() =>
      app.GameLogin.ins.m_selectServerPanel?.servers.cells.find(({ dataSource }) => dataSource?.state === 7),
    );
    await expect.poll(() => client.alerts).toEqual(['满员状态']);
    expect(await chosen()).toBe('本地服');

    await client.tap(() => app.GameLogin.ins.m_selectServerPanel?.closeBtn);
    await client.tap(() => app.GameLogin.ins.m_loginPanel?.btnSearch);
    await client.tap(() => app.GameLogin.ins.searchServerPanel?.txtSearch);
    await client.page.keyboard.type('本地6');
    await client.tap(() => app.GameLogin.ins.searchServerPanel?.btnSearch);
    await client.tap(() => app.GameLogin.ins.searchServerPanel?.listServer.cells[0]);
    expect(await chosen()).toBe('本地6服');
    await enter();
    await expect.poll(() => client.alerts).toEqual(['满员状态', '网络异常1']);
  });
});

describe('in the phone app', () => {
  /** The account has played before, unless it is to be a new one. */
  async function open({ isNew = false, storage = {} } = {}) {
    if (!isNew) world.game.players.create({ account: 'ann', server: 1, name: 'ann', sex: 1, job: 1001 });
    client = await ClientPage.open(browser, `${world.url}shell.html?account=ann`, storage);
  }
  const fail = (path: string, trouble: Trouble) => world.pages.troubles.set(path, trouble);
  const closeNotice = () => client.tap(() => app.GameLogin.ins.m_noticePanel?.closeBtn);

  it('a new player sees comic and martial souls while the game loads', async () => {
    world.login.guideServerId = comicServerId;
    await open({ isNew: true });
    await client.until(() => app.GameLogin.ins.comicView?.imgs.size);
    await client.page.evaluate(() => {
      engine.timer.scale = 20;
    });
    await soulShows(3, true);
    await client.page.evaluate(() => {
      engine.timer.scale = 1;
    });
    await client.tap(() => app.GameLogin.ins.selectDezarView?.okButton);
    await gameRuns();
    expect([...world.errors, ...client.errors]).toEqual([]);
  });

  it('tells that the login service is down, without a word that lets others log in', async () => {
    // Apple devices repeat requests at once.
    world.shell.isApple = true;
    fail('/login/guide', 'down');
    await open();
    expect(await client.dialog()).toBe('网络异常，请退出游戏并检查您的网络设置后再次打开游戏2');
    expect(countOf('/login/guide')).toBe(4);
    const told = [...client.logs, ...world.errors].join();
    expect(told).toContain('token=***');
    expect(told).not.toContain(world.login.tokenOf('ann'));
    world.pages.troubles.clear();
    await restarts();
    await closeNotice();
    await enter();
    await gameRuns();
  });

  it('starts from the second CDN when the first is dead', async () => {
    fail('/cdn1/', 'down');
    await open();
    await closeNotice();
    await enter();
    await gameRuns();
  });

  it('gives up after all tries on all CDNs', async () => {
    fail('/cdn', 'down');
    await open();
    await closeNotice();
    await enter();
    expect(await client.dialog()).toBe('加载文件失败，请刷新重试');
    expect(countOf('/version.js')).toBe(8);
    await restarts();
  });

  it.each([
    ['returning', false],
    ['new', true],
  ])('counts a maintenance down for a %s player, who enters afterwards', async (_kind, isNew) => {
    world.login.repairedAt = Date.now() + 90_000;
    await open({ isNew });
    if (!isNew) await closeNotice();
    const isCounting = (isShown: boolean) =>
      client.until((shown) => {
        const panel = app.GameLogin.ins.m_loginPanel;
        return panel?.state === 'State_enter' && panel.boxMaintenance?.visible === shown;
      }, isShown);
    await isCounting(true);
    await enter();
    expect(await client.dialog()).toBe('当前服务器维护中');
    world.login.repairedAt = 0;
    await client.page.evaluate(() => {
      engine.Browser.now = () => Date.now() + 90_000;
    });
    await isCounting(false);
    await enter();
    if (isNew) await soulShows(3, true);
    else await gameRuns();
  });

  it.each([
    ['/login/guide', 'page'],
    ['/login/guide', 'empty'],
    ['/login/guide', 'cut'],
    ['/login/check', 'page'],
    ['/login/check', 'empty'],
    ['/login/check', 'cut'],
    ['/login/check', 'unreadable details'],
  ])('takes nonsense from %s (%s) as a refusal', async (path, trouble) => {
    if (trouble === 'unreadable details') world.login.spoilsDetails = true;
    else fail(path, trouble as Trouble);
    await open();
    if (path === '/login/check') {
      await closeNotice();
      await enter();
    }
    expect(await client.dialog()).toBe('连接服务器异常，请刷新重试');
    await restarts();
    expect(client.errors).toEqual([]);
  });

  it('lets the player choose anew after a switch to a server that refuses him', async () => {
    await open({ storage: { select_server: '{"serverId":6,"name":"本地6服","state":0}' } });
    expect(await client.dialog()).toBe('连接服务器异常，请刷新重试');
    await restarts();
    await closeNotice();
    await enter();
    await gameRuns();
    expect(world.game.players.online()[0].state.server).toBe(1);
  });

  it('keeps an agreement on show when the notice arrives late', async () => {
    world.shell.gid = '1020226';
    let send = () => {};
    const notice = new Promise<void>((resolve) => {
      send = resolve;
    });
    await open();
    await client.page.route('**/notice_article/**', (route) => notice.then(() => route.continue()));
    await client.tap(() => app.GameLogin.ins.m_loginPanel?.avBtn);
    await closeNotice();
    await client.tap(() => app.GameLogin.ins.m_loginPanel?.txt_img2);
    const shownText = () => client.page.evaluate(() => app.GameLogin.ins.m_noticePanel?._content);
    await client.until(() => app.GameLogin.ins.m_noticePanel?._title === '隐私政策');
    const policy = await shownText();
    const answer = client.page.waitForResponse('**/notice_article/**');
    send();
    await (await answer).finished();
    await client.until(() => app.ZkNoticePanel.noticeJson);
    expect(await shownText()).toBe(policy);
  });

  it('speaks Traditional Chinese in the Taiwan edition', async () => {
    world.shell.platCode = 'taiwan';
    await open();
    await closeNotice();
    await client.until(() => app.GameLogin.ins.m_loginPanel?.state === 'State_enter');
    expect(await client.page.evaluate(() => app.LangControl.getI18(20013))).toBe('連接伺服器異常，請重新整理後重試');
    expect(client.requests).toContain('/img/hwResource/zh_tw/img/zk_login.json');
  });

  it('logs in with Enter when the first login failed', async () => {
    fail('/login/token', 'missing');
    await open();
    await client.until(() => app.GameLogin.ins.m_loginPanel?.state === 'State_enter');
    world.pages.troubles.clear();
    await enter();
    await closeNotice();
    await enter();
    await gameRuns();
  });

  it('tells that the file table cannot be had', async () => {
    fail('filetable.bin', 'missing');
    await open();
    await closeNotice();
    await enter();
    expect(await client.dialog()).toBe('加载文件失败,尝试刷新游戏2');
    await restarts();
  });
});
