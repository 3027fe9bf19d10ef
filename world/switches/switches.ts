import { readFileSync } from 'node:fs';
import { text as readText } from 'node:stream/consumers';
import { type BoxFault, boxFaults, spoilBox } from '../features/box/faults';
import { type Trouble as GameTrouble, noTrouble } from '../game/trouble';
import type { ShellSettings } from '../pages/phone';
import { comicServerId } from '../pages/servers';
import { isOwnPage, sendText } from '../server/http';
import { type Trouble, troubles } from '../server/troubles';
import type { World } from '../world';

/** What a person can set, by the words on the page; the first choice is the sound one. */
type Switches = Record<string, Record<string, () => void>>;

/** Requests that can fail, by a part of their path. */
const requests: Record<string, string> = {
  "Phone's login": '/login/token',
  'Guide to a server': '/login/guide',
  'Login check': '/login/check',
  'Server list': '/main/servers',
  'Role list': '/main/roles',
  'Payment service': '/payment/confirm',
  Notice: '/notice_article/',
  'First CDN': '/cdn1/',
  'Second CDN': '/cdn2/',
  'Version file': 'version.js',
  'File table of the phone app': 'filetable.bin',
  'Config bundle': '/bin/config/',
};

/** Serves the page on which a person makes the world fail, as tests do with the same fields and calls. */
export function addSwitches(world: World) {
  const switches = switchesOf(world);
  const chosen = Object.fromEntries(Object.entries(switches).map(([name, choices]) => [name, Object.keys(choices)[0]]));
  const page = readFileSync(new URL('switches.html', import.meta.url), 'utf8');
  world.pages.routes.set('/switches', async (_url, request, response) => {
    if (request.method !== 'POST') {
      const state = Object.entries(switches).map(([name, choices]) => [name, Object.keys(choices), chosen[name]]);
      return sendText(
        response,
        page.replace('[]', () => JSON.stringify(state)),
      );
    }
    if (!isOwnPage(request)) return sendText(response, 'not from here', '.txt', 403);
    const [name, choice] = JSON.parse(await readText(request)) as [string, string];
    if (!Object.hasOwn(switches, name) || !Object.hasOwn(switches[name], choice)) {
      return sendText(response, 'no such switch', '.txt', 400);
    }
    switches[name][choice]();
    chosen[name] = choice;
    sendText(response, choice, '.txt');
  });
}

function switchesOf({ game, login, pages, shell }: World): Switches {
  const fail = (path: string, trouble: Trouble) => () => void pages.troubles.set(path, trouble);
  const failures = (path: string) => ({
    works: () => void pages.troubles.delete(path),
    'takes 8 s': fail(path, 8000),
    ...Object.fromEntries(Object.keys(troubles).map((name) => [name, fail(path, name as Trouble)])),
  });
  const misbehave = (trouble: Partial<GameTrouble>) => () => void Object.assign(game.trouble, noTrouble(), trouble);
  const behave = (isRefusing: boolean, isUnreadable: boolean) => () => {
    Object.assign(login, { refusesAll: isRefusing, spoilsDetails: isUnreadable });
  };
  let endFault = () => {};
  const spoil = (fault?: BoxFault) => () => {
    endFault();
    endFault = fault ? spoilBox(game, fault) : () => {};
  };
  const play = (phone: Partial<ShellSettings>) => () => void Object.assign(shell, phone);
  return {
    'Edition of the phone app (/shell.html)': {
      'by language': play({ platCode: '' }),
      main: play({ platCode: 'Morvik' }),
      ...Object.fromEntries(['taiwan', 'global'].map((platCode) => [platCode, play({ platCode })])),
    },
    'Phone (/shell.html)': { Android: play({ isApple: false }), iPhone: play({ isApple: true }) },
    'Game server': {
      works: misbehave({}),
      'is down': () => {
        misbehave({ isDown: true })();
        game.cutAll();
      },
      'is silent': misbehave({ isSilent: true }),
      'answers 1 s late': misbehave({ delayMs: 1000 }),
      'refuses logins: maintenance': misbehave({ loginCode: 16 }),
      'refuses logins: full': misbehave({ loginCode: 21 }),
      'refuses reconnects': misbehave({ reconnectCode: 1 }),
      'refuses reconnects: restart': misbehave({ reconnectCode: 19 }),
    },
    'Links to the game server': { live: () => {}, 'cut now': () => game.cutAll() },
    'Open, equip and sell': {
      work: spoil(),
      ...Object.fromEntries(Object.keys(boxFaults).map((name) => [name, spoil(name as BoxFault)])),
    },
    'The guide leads to': {
      'the first server': () => void (login.guideServerId = 1),
      'a server with the comic': () => void (login.guideServerId = comicServerId),
    },
    'First server': {
      'is open': () => void (login.repairedAt = 0),
      'is under repair for 90 s': () => void (login.repairedAt = Date.now() + 90_000),
    },
    'Login service': {
      works: behave(false, false),
      'refuses everybody': behave(true, false),
      'gives unreadable details': behave(false, true),
    },
    ...Object.fromEntries(Object.entries(requests).map(([name, path]) => [name, failures(path)])),
  };
}
