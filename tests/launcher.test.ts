import type * as App from 'app';
import { CM_SelectDeZar } from 'com/zkProtocol/dezar';
import type * as Engine from 'engine';
import type { Browser } from 'playwright-core';
import { afterAll, beforeAll, describe, expect, it, vi } from 'vitest';
import { comicServerId } from 'world/pages/servers';
import type { Trouble } from 'world/server/troubles';
import { startWorld, type World } from 'world/world';
import { ClientPage, startBrowser } from './client';

declare const app: typeof App;
declare const engine: typeof Engine;

let browser: Browser;
beforeAll(async () => {
  browser = await startBrowser();
});
afterAll(() => browser?.close());

type Open = (path: string, storage?: Record<string, string>) => Promise<ClientPage>;

/** Runs a journey in a world of its own, so that several can go on at once. */
async function travel(journey: (world: World, open: Open) => Promise<void>) {
  const world = await startWorld();
  const clients: ClientPage[] = [];
  try {
    await journey(world, async (path, storage) => {
      const client = await ClientPage.open(browser, world.url + path, storage);
      clients.push(client);
      return client;
    });
  } finally {
    for (const client of clients) await client.close();
    await world.close();
  }
}

const enter = (client: ClientPage) => client.tap(() => app.GameLogin.ins.m_loginPanel?.btnEnter);
const closeNotice = (client: ClientPage) => client.tap(() => app.GameLogin.ins.m_noticePanel?.closeBtn);
const hasEnterButton = (client: ClientPage) =>
  client.until(() => app.GameLogin.ins.m_loginPanel?.state === 'State_enter');
/** The launcher has given way to the game. */
const gameRuns = (client: ClientPage) => client.until(() => !app.GameLogin.ins.m_loginPanel);
const restarts = (client: ClientPage) => client.page.waitForURL(/relogin=true/);

/** The carousel of martial souls shows this one, which can be taken or not. */
const soulShows = (client: ClientPage, soul: number, isOpen: boolean) =>
  client.until(
    ([id, open]) => {
      const view = app.GameLogin.ins.selectDezarView;
      return view?.ui_name?.skin?.includes(`Name${id}.`) && view.okButton.visible === open;
    },
    [soul, isOpen] as const,
  );
const tapSoul = (client: ClientPage, soul: number) =>
  client.tap((id) => {
    const view = app.GameLogin.ins.selectDezarView;
    const cells = [view?.ui_frontBox, view?.ui_backBox].flatMap((box) =>
      Array.from({ length: box?.childCount ?? 0 }, (_, i) => box?.getChildAt(i) as Engine.Sprite & { id: number }),
    );
    // The souls repeat beyond the ends of the carousel, unseen.
    return cells.find((cell) => cell.id === id && cell.alpha > 0);
  }, soul);
const takeSoul = (client: ClientPage) => client.tap(() => app.GameLogin.ins.selectDezarView?.okButton);

describe('on the developer page', () => {
  const logIn = (client: ClientPage) => client.tap(() => app.GameLogin.ins.m_inputNamePanel?.btnOk);

  it.concurrent('two quick taps on Enter start one game', () =>
    travel(async (world, open) => {
      const client = await open('');
      await logIn(client);
      const { x, y } = await client.placeOf(() => app.GameLogin.ins.m_loginPanel?.btnEnter);
      await client.page.mouse.dblclick(x, y);
      await gameRuns(client);
      expect([client.countOf('/game.js'), client.countOf('/screens.js')]).toEqual([1, 1]);
      expect(world.game.players.online()).toHaveLength(1);
      expect([...world.errors, ...client.errors]).toEqual([]);
    }));

  it.concurrent('a new player takes one of the martial souls that are open', () =>
    travel(async (world, open) => {
      const chosen: number[] = [];
      world.on(CM_SelectDeZar, ({ type }, _player, usual) => {
        chosen.push(type);
        usual();
      });
      const client = await open('');
      await client.tap(() => app.GameLogin.ins.m_inputNamePanel?.isnewuserTxt);
      await client.page.keyboard.press('Control+A');
      await client.page.keyboard.type('1');
      await logIn(client);
      await soulShows(client, 3, true);
      for (const soul of [4, 1, 5]) {
        await tapSoul(client, soul);
        await soulShows(client, soul, false);
      }
      await tapSoul(client, 2);
      await soulShows(client, 2, true);
      await takeSoul(client);
      await gameRuns(client);
      await vi.waitFor(() => expect(chosen).toEqual([2]));
      expect([...world.errors, ...client.errors]).toEqual([]);
    }));

  it.concurrent('a full server can be found, but neither picked in the list nor entered', () =>
    travel(async (_world, open) => {
      const client = await open('');
      await logIn(client);
      const chosen = () => client.page.evaluate(() => app.App.selectedServer?.name);
      await client.tap(() => app.GameLogin.ins.m_loginPanel?.btnSelectServer);
      await client.tap(() => app.GameLogin.ins.m_selectServerPanel?.areas?.cells[1]);
      await client.until(() => (app.GameLogin.ins.m_selectServerPanel?.servers.length ?? 0) > 5);
      await client.page.evaluate(() => app.GameLogin.ins.m_selectServerPanel?.servers.scrollTo(5));
      await client.tap(() =>
        app.GameLogin.ins.m_selectServerPanel?.servers.cells.find(({ dataSource }) => dataSource?.state === 7),
      );
      expect(await client.alert()).toBe('满员状态');
      expect(await chosen()).toBe('本地服');

      await client.tap(() => app.GameLogin.ins.m_selectServerPanel?.closeBtn);
      await client.tap(() => app.GameLogin.ins.m_loginPanel?.btnSearch);
      await client.tap(() => app.GameLogin.ins.searchServerPanel?.txtSearch);
      await client.page.keyboard.type('本地6');
      await client.tap(() => app.GameLogin.ins.searchServerPanel?.btnSearch);
      await client.tap(() => app.GameLogin.ins.searchServerPanel?.listServer.cells[0]);
      expect(await chosen()).toBe('本地6服');
      await enter(client);
      expect(await client.alert()).toBe('该区服人数已满，请选择推荐的最新区服进入。');
    }));
});

describe('in the phone app', () => {
  const page = 'shell.html?account=ann';
  const playedBefore = (world: World) =>
    world.game.players.create({ account: 'ann', server: 1, name: 'ann', sex: 1, job: 1001 });

  it.concurrent('a new player sees comic and martial souls while the game loads', () =>
    travel(async (world, open) => {
      world.login.guideServerId = comicServerId;
      const client = await open(page);
      await client.until(() => app.GameLogin.ins.comicView?.imgs.size);
      await client.page.evaluate(() => {
        engine.timer.scale = 20;
      });
      await soulShows(client, 3, true);
      await client.page.evaluate(() => {
        engine.timer.scale = 1;
      });
      await takeSoul(client);
      await gameRuns(client);
      expect([...world.errors, ...client.errors]).toEqual([]);
    }));

  it.concurrent('tells that the login service is down, without a word that lets others log in', () =>
    travel(async (world, open) => {
      playedBefore(world);
      // Apple devices repeat requests at once.
      world.shell.isApple = true;
      world.pages.troubles.set('/login/guide', 'down');
      const client = await open(page);
      expect(await client.dialog()).toBe('网络异常，请退出游戏并检查您的网络设置后再次打开游戏2');
      expect(client.countOf('/login/guide')).toBe(4);
      const told = [...client.logs, ...world.errors].join();
      expect(told).toContain('token=***');
      expect(told).not.toContain(world.login.tokenOf('ann'));
      world.pages.troubles.clear();
      await restarts(client);
      await closeNotice(client);
      await enter(client);
      await gameRuns(client);
    }));

  it.concurrent('starts from the second CDN when the first is dead', () =>
    travel(async (world, open) => {
      playedBefore(world);
      world.pages.troubles.set('/cdn1/', 'down');
      const client = await open(page);
      await closeNotice(client);
      await enter(client);
      await gameRuns(client);
    }));

  it.concurrent.each([
    ['on all CDNs, after all tries', '/cdn', '/version.js', 8, '加载文件失败，请刷新重试'],
    ['the file table', 'filetable', '/filetable.bin', 4, '加载文件失败,尝试刷新游戏2'],
  ])('tells when it cannot have the files: %s', (_name, part, file, tries, text) =>
    travel(async (world, open) => {
      playedBefore(world);
      world.pages.troubles.set(part, 'missing');
      const client = await open(page);
      await closeNotice(client);
      await enter(client);
      expect(await client.dialog()).toBe(text);
      expect(client.countOf(file)).toBe(tries);
      await restarts(client);
    }),
  );

  it.concurrent.each([
    ['returning', false],
    ['new', true],
  ])('counts a maintenance down for a %s player, who enters afterwards', (_kind, isNew) =>
    travel(async (world, open) => {
      if (!isNew) playedBefore(world);
      world.login.repairedAt = Date.now() + 90_000;
      const client = await open(page);
      if (!isNew) await closeNotice(client);
      await hasEnterButton(client);
      await client.until(() => app.GameLogin.ins.m_loginPanel?.boxMaintenance?.visible);
      await enter(client);
      expect(await client.dialog()).toBe('当前服务器维护中');
      world.login.repairedAt = 0;
      await client.page.evaluate(() => {
        engine.Browser.now = () => Date.now() + 90_000;
      });
      await client.until(() => !app.GameLogin.ins.m_loginPanel?.boxMaintenance.visible);
      await enter(client);
      if (isNew) await soulShows(client, 3, true);
      else await gameRuns(client);
    }),
  );

  it.concurrent.each<[string, Trouble | null]>([
    ['/login/guide', 'page'],
    ['/login/check', 'empty'],
    ['/login/check', null],
  ])('takes nonsense from %s as a refusal (%s)', (path, trouble) =>
    travel(async (world, open) => {
      playedBefore(world);
      if (trouble) world.pages.troubles.set(path, trouble);
      else world.login.spoilsDetails = true;
      const client = await open(page);
      if (path === '/login/check') {
        await closeNotice(client);
        await enter(client);
      }
      expect(await client.dialog()).toBe('连接服务器异常，请刷新重试');
      await restarts(client);
      expect(client.errors).toEqual([]);
    }),
  );

  it.concurrent('lets the player choose anew after a switch to a server that refuses him', () =>
    travel(async (world, open) => {
      playedBefore(world);
      const client = await open(page, { select_server: '{"serverId":6,"name":"本地6服","state":0}' });
      expect(await client.dialog()).toBe('连接服务器异常，请刷新重试');
      await restarts(client);
      await closeNotice(client);
      await enter(client);
      await gameRuns(client);
      expect(world.game.players.online()[0].state.server).toBe(1);
    }));

  it.concurrent('logs in with Enter when the first login failed', () =>
    travel(async (world, open) => {
      playedBefore(world);
      world.pages.troubles.set('/login/token', 'missing');
      const client = await open(page);
      await hasEnterButton(client);
      world.pages.troubles.clear();
      await enter(client);
      await closeNotice(client);
      await enter(client);
      await gameRuns(client);
    }));

  it.concurrent('keeps an agreement on show when the notice arrives late', () =>
    travel(async (world, open) => {
      playedBefore(world);
      // This channel shows links to its agreements, and no notice by itself.
      world.shell.gid = '1020226';
      const client = await open(page);
      let send = () => {};
      const isAsked = new Promise<void>((resolve) => {
        send = resolve;
      });
      await client.page.route('**/notice_article/**', (route) => isAsked.then(() => route.continue()));
      await client.tap(() => app.GameLogin.ins.m_loginPanel?.avBtn);
      await closeNotice(client);
      await client.tap(() => app.GameLogin.ins.m_loginPanel?.txt_img2);
      const isPolicyShown = () => app.GameLogin.ins.m_noticePanel?._content.includes('隐私政策');
      await client.until(isPolicyShown);
      send();
      await client.until(() => app.ZkNoticePanel.noticeJson);
      expect(await client.page.evaluate(isPolicyShown)).toBe(true);
    }));

  it.concurrent('speaks Traditional Chinese in the Taiwan edition', () =>
    travel(async (world, open) => {
      playedBefore(world);
      world.shell.platCode = 'taiwan';
      const client = await open(page);
      await closeNotice(client);
      await hasEnterButton(client);
      const [text, logo] = await client.page.evaluate(() => [
        app.LangControl.getI18(20013),
        app.GameLogin.ins.m_loginPanel?.logo.skin,
      ]);
      expect(text).toBe('伺服器連線異常，請重新整理後再試');
      expect(logo).toBe('img/hwResource/zh_tw/imgLogo.png');
    }));
});

it.concurrent.each(['wechat', 'bytedance'])(
  "comes into the game by a friend's invitation in the mini-game host %s",
  (host) =>
    travel(async (world, open) => {
      const { state: friend } = world.game.players.create({
        account: 'ann',
        server: 1,
        name: 'ann',
        sex: 1,
        job: 1001,
      });
      const client = await open(`minigame.html?host=${host}&shareCode=${friend.id}`);
      await soulShows(client, 3, true);
      await takeSoul(client);
      await gameRuns(client);
      await vi.waitFor(() => expect(friend.invitations.friends).toBe(1), 10_000);
      expect([...world.errors, ...client.errors, ...client.complaints]).toEqual([]);
    }),
);
