import { runInNewContext } from 'node:vm';
import { App, Params, ServerVO, settings } from 'app';
import { LocalStorage } from 'engine';
import { afterEach, expect, it, vi } from 'vitest';
import { launcherSettings } from '../settings';
import { startWorld } from '../world';
import { own } from './pages';

afterEach(() => vi.unstubAllGlobals());

it('names the servers in the language of the page, and knows the roles of each account', async () => {
  const world = await startWorld();
  try {
    world.game.players.create({ account: 'ann', server: 1, name: 'Annie', job: 1001, sex: 1 });
    const ask = async (cookie: string) => (await fetch(`${world.url}servers.js`, { headers: { cookie } })).text();
    const english = await ask('other=1; language=en');
    expect(english).not.toMatch(/\p{Script=Han}/u);
    expect(english).toMatch(/\["ann",.*"playerName":"Annie"/);
    expect(await ask('language=zh')).toContain('"本地1服"');
  } finally {
    await world.close();
  }
});

it('takes a developer to the server that he has switched to, by a signed link only', async () => {
  const location = { href: '' };
  vi.stubGlobal('location', location);
  Object.assign(settings, launcherSettings);
  Params.userAccount = 'a&b';
  App.selectedServer = Object.assign(new ServerVO(), { serverId: 6, ip: '127.0.0.1', port: 8106 });
  App.enterInWeb();

  const world = await startWorld();
  try {
    const [page, forged, restarted] = await Promise.all(
      [location.href, location.href.replace('server=6', 'server=5'), 'entertest.html?relogin=true'].map((path) =>
        fetch(world.url + path),
      ),
    );
    expect(await page.text()).toMatch(/"serverId":6.*"port":"8106"/);
    expect(forged.status).toBe(403);
    expect(restarted.url).toBe(`${world.url}appindex2.html`);
  } finally {
    await world.close();
  }
});

it.each(['', 'Morvik', 'taiwan', 'global'])('speaks as the client does in the edition "%s"', (platCode) => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  for (const stored of [null, 'zh', 'zh_gb', 'zh_tw', 'en', 'vn', 'td', 'jp']) {
    for (const language of ['zh-CN', 'en-US']) {
      const localStorage = { getItem: () => stored };
      const location = { href: 'http://localhost/shell.html' };
      const document = { documentElement: {}, cookie: '' };
      const page = { URL, location, localStorage, document, navigator: { language }, shellSettings: { platCode } };
      const { platCode: gamePlat, say } = runInNewContext(`${own('edition.js')};localEdition`, page);
      Object.assign(Params, { gamePlat, sdkInit: true });
      LocalStorage.store = { ...localStorage, setItem: () => {}, removeItem: () => {} };
      Params.initSystemLanguage();
      const isEnglish = Params.Language === 'en';
      expect([stored, language, say(false, true), /=en;/.test(document.cookie)]).toEqual([
        stored,
        language,
        isEnglish,
        isEnglish,
      ]);
    }
  }
});
