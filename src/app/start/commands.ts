import { Browser, LocalStorage, stage } from 'engine';
import { App } from '../App';
import { EngineSetup } from '../EngineSetup';
import { GameLogin } from '../GameLogin';
import { Global } from '../Global';
import { LangControl } from '../LangControl';
import { md5 } from '../login/md5';
import { Params } from '../Params';
import { page } from '../page';
import { maskSecrets } from '../reporting/secrets';
import { settings } from '../settings';

const LONGEST_PAUSE_MS = 1000;

let matched = 0;
let lastTap = 0;

/** Listens for the taps that open the command prompt. */
export function openCmd() {
  stage.on('click', null, onTap);
}

function onTap() {
  const half = stage.mouseX < stage.width / 2 ? 'L' : 'R';
  const now = Browser.now();
  const isNext = half === settings.commandTaps[matched] && (matched === 0 || now - lastTap <= LONGEST_PAUSE_MS);
  matched = isNext ? matched + 1 : 0;
  lastTap = now;
  if (matched < settings.commandTaps.length) return;
  matched = 0;
  if (GameLogin.ins.m_loginRoot) GameLogin.ins.showInput('', '', App.doCmd);
  else App.doCmd('log');
}

const commands: Record<string, (argument: string) => void> = {
  log() {
    const requests = (page.loginDataFromHX ?? []).map((entry) => `${entry}\n\n`).join('');
    tell(maskSecrets(`${requests}\n\n${EngineSetup.lastError}`));
    LocalStorage.setJSON('isTestPackage', '1');
  },
  closeetcpvr() {
    tell(LangControl.getI18(20005));
    Global.isSupportEtc = Global.isSupportPvr = Global.isSupportAtlasMix = false;
  },
  closemix() {
    tell(LangControl.getI18(20006));
    Global.isSupportAtlasMix = false;
  },
  cache1() {
    tell(LangControl.getI18(20007));
    App.s_testMaskCache = true;
  },
  perfshow() {
    tell('PerfShow');
    Browser.native?.showFps(0, 0);
  },
  testpc(id) {
    App.sendPostCodeInfo(id);
  },
  openlog() {
    App.s_testOpenLog = true;
  },
};

export function doCmd(command: string, argument = '') {
  if (Object.hasOwn(commands, command)) commands[command](argument);
}

function tell(text: string) {
  globalThis.alert?.(text);
}

/** Leaves the page for the developer page of the selected server. */
export function enterInWeb() {
  const { ip, domain, port, serverId } = App.selectedServer ?? {};
  const uid = Params.userAccount;
  const query = new URLSearchParams({
    uid,
    ip: ip || domain || '',
    port: String(port),
    appid: 'Morvik',
    server: String(serverId),
    referer: 'Morvik',
    time: String(Math.floor(Date.now() / 1000)),
    sign: md5(`localMorvik${serverId}${uid}${settings.entryKey}`),
    GIFT: '135',
    language: '',
    isClient: '1',
  });
  // The player has just asked for it.
  globalThis.onbeforeunload = null;
  globalThis.location.href = `entertest.html?${query}`;
}
