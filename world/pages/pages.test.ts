import { App, Params, ServerVO, settings } from 'app';
import { afterEach, expect, it, vi } from 'vitest';
import { launcherSettings } from '../settings';
import { startWorld } from '../world';

afterEach(() => vi.unstubAllGlobals());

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
