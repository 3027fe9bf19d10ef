import { existsSync, readFileSync, realpathSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { collectTables } from './content/build';
import { addPaymentService } from './features/recharge/orders';
import { claimPlayers } from './game/claimPlayers';
import type { Feature } from './game/feature';
import { GameServer } from './game/GameServer';
import type { Random } from './game/random';
import { Tables } from './game/tables';
import { LoginService } from './login/LoginService';
import { installReports, type Reports } from './login/reports';
import { Signs } from './login/signs';
import { addMiniGame } from './pages/miniHosts';
import { addPages, collectErrors } from './pages/pages';
import { addShell, type ShellSettings } from './pages/phone';
import { PageServer, sendText } from './server/http';
import { addSwitches } from './switches/switches';

export const root = fileURLToPath(new URL('..', import.meta.url));

export interface WorldOptions {
  /** 0 takes any free port. */
  port?: number;
  /** Keeps the players there; without it they last as long as the world. */
  playersFile?: string;
  /** Chances of the game, for tests that need the same ones again. */
  random?: Random;
  /** Further features by name, for tests. */
  features?: Record<string, Feature>;
}

/** The running local world: pages, files, login service and game server. */
export interface World {
  url: string;
  pages: PageServer;
  game: GameServer;
  /** `world.on(CM_OpenMainBox, (message, player, usual) => ...)` answers in place of the game server. */
  on: GameServer['on'];
  login: LoginService;
  /** What clients reported as errors. */
  errors: string[];
  reports: Reports;
  /** The phone app that `/shell.html` plays. */
  shell: ShellSettings;
  close(): Promise<void>;
}

/** Starts the local world over what `buildClient`, `buildFiles` and `buildConfig` have written. */
export async function startWorld({ port = 0, playersFile, random, features }: WorldOptions = {}): Promise<World> {
  const [client, content, gallery] = ['client', 'content', 'gallery'].map((name) => `${root}dist/${name}`);
  const pages = new PageServer([gallery, client, content]);
  const listening = await pages.listen(port);
  const url = `http://127.0.0.1:${listening}/`;
  // Saving would put a file in the place of a link, and another world could take the one that it led to.
  const file = playersFile && existsSync(playersFile) ? realpathSync(playersFile) : playersFile;
  const leavePlayers = file && (await claimPlayers(file, url, pages));
  pages.routes.set('/gallery', async (_url, _request, response) => {
    const { buildGallery } = await import('../scripts/build');
    await buildGallery(gallery);
    sendText(response, readFileSync(`${root}world/gallery/gallery.html`, 'utf8'));
  });
  const errors = collectErrors(pages);
  const reports = installReports(pages);
  const signs = new Signs();
  const game = new GameServer({ tables: new Tables(collectTables()), signs, random, file, features });
  game.attach(pages.server);

  const address = () => ({ domain: '127.0.0.1', port: String(listening) });
  const login = new LoginService(signs, game.players, address);
  login.install(pages);
  addPaymentService(pages, game);
  addPages(pages, client, content, login);
  const shell = addShell(pages, content);
  addMiniGame(pages);
  const world: World = {
    url,
    pages,
    game,
    login,
    errors,
    reports,
    shell,
    on: game.on.bind(game),
    close: () =>
      new Promise((resolve) => {
        game.close();
        if (leavePlayers) leavePlayers();
        pages.server.close(() => resolve());
        pages.server.closeAllConnections();
      }),
  };
  addSwitches(world);
  return world;
}
