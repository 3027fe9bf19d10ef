import { App, Params, ServerVO, settings } from 'app';
import { afterEach, expect, it, vi } from 'vitest';
import { launcherSettings } from '../settings';
import { startWorld } from '../world';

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
