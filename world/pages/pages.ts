import { createHash } from 'node:crypto';
import { readFileSync, statSync } from 'node:fs';
import type { IncomingMessage } from 'node:http';
import { text as readText } from 'node:stream/consumers';
import type { BuiltScript } from '../../scripts/build';
import type { LoginService } from '../login/LoginService';
import { type PageServer, sendText } from '../server/http';
import { inLanguageOf } from '../server/language';
import { keys, launcherSettings } from '../settings';
import { fileTable } from './fileTable';
import { developerServers, type GameAddress } from './servers';

/** Names of the data files that the version file tells the client. */
export const dataFiles = { filesXML: 'files.bin', filetable: 'filetable.bin' };

export const own = (name: string) => readFileSync(new URL(name, import.meta.url), 'utf8');

/** Serves the pages that start the client, and the scripts that tell it version, settings and servers. */
export function addPages(pages: PageServer, client: string, content: string, login: LoginService) {
  const servers = (request: IncomingMessage, first: GameAddress & { serverId?: number }) =>
    globals(inLanguageOf(request, { ...developerServers(first), rolesOfAccounts: login.rolesOfAccounts() }));
  const text = (path: string, body: (request: IncomingMessage) => string) =>
    pages.routes.set(path, (_url, request, response) =>
      sendText(response, body(request), path.endsWith('.js') ? '.js' : '.html'),
    );

  pages.routes.set('/', (url, _request, response) =>
    response.writeHead(302, { location: `/appindex2.html${url.search}` }).end(),
  );
  text('/index.html', () => readFileSync(new URL('../../index.html', import.meta.url), 'utf8'));
  text('/appindex2.html', () => own('developer.html'));
  for (const name of ['developer.js', 'edition.js', 'md5.js', 'inflate.js']) text(`/${name}`, () => own(name));
  text('/settings.js', () => globals({ launcherSettings, developmentKey: keys.development }));
  text('/servers.js', (request) => servers(request, login.address()));
  pages.routes.set(`/${dataFiles.filesXML}`, (_url, _request, response) => response.end(fileTable(content)));
  text('/version.js', () => globals(versionOf(client)));

  pages.routes.set('/entertest.html', ({ searchParams: query }, request, response) => {
    // A restart of the client drops the signed query; the developer page takes over.
    if (!query.has('sign')) return response.writeHead(302, { location: '/appindex2.html' }).end();
    const [uid, server, ip, port] = ['uid', 'server', 'ip', 'port'].map((key) => query.get(key) ?? '');
    const sign = createHash('md5').update(`localMorvik${server}${uid}${keys.entry}`).digest('hex');
    if (query.get('sign') !== sign) return sendText(response, 'This link is not signed.', '.txt', 403);
    const row = servers(request, { domain: ip, port, serverId: Number(server) });
    const page = own('developer.html').replace('<body>', (body) => `${body}<script>${row}</script>`);
    sendText(response, page);
  });
}

/** Takes the launcher's error reports and gives the list that they end up in. */
export function collectErrors(pages: PageServer): string[] {
  const errors: string[] = [];
  // The overseas editions report to the second.
  for (const path of ['/tavrin_client', '/tavrin_taiwan_client']) {
    pages.routes.set(path, async (_url, request, response) => {
      errors.push(await readText(request));
      sendText(response, '', '.txt');
    });
  }
  return errors;
}

/** Script text that defines globals, one a line. A closing tag inside a value must not end the page's script. */
export function globals(values: Record<string, unknown>): string {
  const lines = Object.entries(values).map(([name, value]) => `var ${name} = ${JSON.stringify(value)}\n`);
  return lines.join('').replaceAll('<', '\\u003c');
}

/** What the version file says, all as texts. */
function versionOf(client: string): Record<string, string> {
  const file = `${client}/scripts.json`;
  const { engine, launcher, game, screens }: Record<string, BuiltScript> = JSON.parse(readFileSync(file, 'utf8'));
  const inflaterHash = `sha384-${createHash('sha384').update(own('inflate.js')).digest('base64')}`;
  return {
    build_time: String(Math.floor(statSync(file).mtimeMs)),
    serverVersion: '1',
    h5root: engine.file,
    h5rootHash: engine.integrity,
    h5login: launcher.file,
    h5loginHash: launcher.integrity,
    h5jsUrl: game.file,
    h5jsHash: game.integrity,
    h5moduleUrl: screens.file,
    h5moduleHash: screens.integrity,
    inflaterHash,
    ...dataFiles,
  };
}
