/*
 * Lets a developer try out what surrounds the game: start parameters, the page in the browser and
 * the host that embeds it. Values put into LocalStorage outlive a reload, while those set on
 * Params or App last no longer than the page. Other commands just show facts in a box. What the
 * page itself may offer is reached through hostPage, and those commands do nothing where it is
 * absent.
 */
import { App, Debuger, Params, PlatformConch, page, settings } from 'app';
import { PopManager } from 'com/game/f1/layer/PopManager';
import { QQBlueControl } from 'com/game/login/control/QQBlueControl';
import { LoginProtocol } from 'com/game/login/protocol/LoginProtocol';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import { webAddress } from 'com/utils/webAddress';
import { ZkUtil } from 'com/utils/ZkUtil';
import { OpenId } from 'com/zkProtocol/functionopen';
import { Browser, LocalStorage } from 'engine';
import {
  anything,
  type Command,
  type CommandLine,
  firstItem,
  has,
  is,
  onlyDigits,
  starts,
  toNumber,
  toWhole,
} from '../Command';

const sharing = [1018, 1019];

/** What pages and hosts may bring along. */
interface HostPage {
  loadScript?(address: string): void;
  showInFrame?(address: string): void;
  /** Of the QQ open platform. */
  OPEN_DATA?: { isMobile?: unknown; pf?: string; qua?: { app?: string } };
}

/**
 * The global object itself, seen through a type in which every member is optional, so each use has
 * to allow for its absence.
 */
const hostPage = globalThis as HostPage;

/** Launcher, page and host. */
export const hostCommands: readonly Command[] = [
  has('testrefer', () => LocalStorage.setItem('testrefer', '1')),
  has('testfight', ({ words: [, count, time] }) => {
    // "testfight 5 1.5" sets 5 and 1.5: the count is cut to a whole number, the time keeps its
    // fraction. A value left out becomes -1.
    Params.ATTACK_COUNT = toWhole(count, -1);
    Params.ATTACK_TIME = toNumber(time, -1);
  }),
  has('testadvideo', () => PlatformConch.ins.playAppAdVideo(() => console.log('testadvideo: over'), 'reqGoblin')),
  is('testwx', () => (App.testwx = true)),
  has('setserver', ({ words: [, id] }) => (Params.SERVER = toWhole(id, Params.SERVER))),
  has('testfastload', ({ words: [, word] }) => {
    // 1 is stored as "true" and 0 as "false"; with any other word the stored value stays.
    if (word === '0' || word === '1') LocalStorage.setItem('testfastload', String(word === '1'));
  }),
  has('isnewuser', ({ words: [, word = ''] }) => LocalStorage.setItem('isnewuser', word)),
  firstItem('lang', ({ items }) => (Params.initLangType = items[1].toLowerCase() === 'tw' ? 'zh_tw' : 'zh'), 2),
  firstItem('auditing', ({ items }) => (Params.debugAuditing = toWhole(items[1])), 2),

  has('showloading', () => App.refresh()),
  is('noframe', () => {
    // The developer has just asked for it.
    globalThis.onbeforeunload = null;
    // slice drops the question mark of the present search, as the new address brings its own:
    // "?a=1" ends up as "main.html?a=1".
    globalThis.location.href = `${App.cdnList[0]}main.html?${globalThis.location.search.slice(1)}`;
  }),
  starts('url', anything, ({ rest }) => {
    const address = webAddress(rest);
    if (address) hostPage.showInFrame?.(address);
  }),
  starts('debug', /^.+ \S+ \S+$/, loadInspector),
  is('openerror', () => globalThis.addEventListener('error', showError)),

  is('ver', () => App.alert2(`版本号：${page.serverVersion}\n构建时间:${page.build_time}`)),
  is('mainver', () => App.alert2(String(page.h5jsUrl))),
  is('phone', () => App.alert2(`${Browser.userAgent}\n${Browser.clientWidth}x${Browser.clientHeight}`)),
  is('device', () => {
    const facts = {
      native: Boolean(Browser.native),
      pc: !Browser.isMobile,
      iOS: Browser.isIOS,
      Android: Browser.isAndroid,
    };
    App.alert2(listed(facts));
  }),
  is('deviceinfo', () => {
    const { native } = Browser;
    ZkUtil.showMsgBox(native ? `设备信息:${native.deviceInfo}` : '无设备信息:');
  }),
  is('useragent', () => ZkUtil.showMsgBox(Browser.userAgent)),
  starts('logindata', onlyDigits, ({ rest }) => App.alert2(String(page.loginDataFromHX?.[toWhole(rest)]))),
  is('showlog', () => Debuger.show()),
  is('testclick', () => ZkUtil.setClipboardData(App.recordList.map((code) => `${code},`).join(''))),

  is('qqblue', () => QQBlueControl.ins.openBlueVip()),
  is('showshare', () => {
    // Set before the buttons are handed over, so that the flag already holds when they open.
    Params.shareGm = true;
    MainTopControl.ins.setOpenButton(sharing.map((id) => Object.assign(new OpenId(), { id })));
  }),
  firstItem('debugtengxun', () => {
    const { OPEN_DATA: data } = hostPage;
    if (!data) return;
    const isWanba = LoginProtocol.ins.isWanBaPlatform();
    PopManager.ins.closeCueBox();
    const facts = `isMobile:${data.isMobile} ,pf:${data.pf} ,app:${data.qua?.app} ,wanba:${isWanba}`;
    ZkUtil.showMsgBox(`类型:${facts}`, null, null, null, -1, '提 示');
  }),
];

function listed(facts: Record<string, boolean>): string {
  // For native false and pc true the text has two lines, "native = false" and "pc = true".
  return Object.entries(facts)
    .map(([fact, isTrue]) => `${fact} = ${isTrue}`)
    .join('\n');
}

/** "debug host port target": only the inspector that this installation names may be loaded. */
function loadInspector({ words }: CommandLine) {
  // Read from the end: "debug box 8080 Ab" gives the port 8080, the target Ab and the host
  // box:8080. The form of the command ensures that port and target are there.
  const [port, target] = words.slice(-2);
  const host = `${words.slice(1, -2).join(' ')}:${port}`;
  // The loaded script can do whatever the page can, so host and port together must equal the
  // setting exactly. Where it is not set, every request is refused.
  if (!settings.inspectorHost || host !== settings.inspectorHost) return;
  hostPage.loadScript?.(`https://${host}/target/taget-script-min.js#${target}`);
}

/**
 * Being one and the same function, it is registered only once, however often openerror is typed.
 */
function showError({ message, error }: ErrorEvent) {
  // Browsers withhold the error object for scripts of another origin, so there may be no stack;
  // the second text then says why the place can't be shown.
  const stack = (error as Error | undefined)?.stack;
  if (stack) App.alert2(`出错啦，请把此信息截图给研发商\n${message}\n${stack}`);
  else App.alert2('出错啦，但因为您的浏览器不支持跨域显示出错信息，所以无法显示出错位置。');
}
