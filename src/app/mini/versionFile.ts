import { Handler, Loader, loader } from 'engine';
import { App } from '../App';
import { GameLogin } from '../GameLogin';
import { LangControl } from '../LangControl';
import { checkAddress, parseRecord, takeCdns } from '../login/loginRequests';
import { page } from '../page';
import { preferCdn } from '../start/scriptLoader';

/** What a version file may define. It comes from outside, so it sets nothing else. */
// biome-ignore format: a table
const KNOWN = [
  'build_time', 'serverVersion', 'filesXML', 'filetable', 'uiAndCfgTableVer', 'h5root', 'h5login',
  'h5jsUrl', 'h5jsHash', 'h5moduleUrl', 'h5moduleHash', 'inflaterHash',
];
/** The same account is in the game already. */
const ALREADY_IN = 20709;

/** Takes over the values of a version file, which hosts without scripts from outside read as text. */
function readVersionFile(text: string) {
  for (const line of text.split('\n')) {
    const [, name, value] = /\bvar\s(.+)\s=\s"(.*)"/.exec(line) ?? [];
    if (KNOWN.includes(name)) Object.assign(page, { [name]: value });
  }
}

/** Takes it from the first CDN that has it, which the game then asks first, as after a script. */
function loadVersionFile(path: string, loaded: () => void, failed: () => void, cdns = App.cdnList) {
  const [cdn, ...others] = cdns;
  const address = App.getUrl(path, 0, cdns);
  const answered = (text?: string) => {
    if (text) {
      Loader.clearRes(address);
      preferCdn(cdn);
      readVersionFile(text);
      loaded();
    } else if (others.length > 0) loadVersionFile(path, loaded, failed, others);
    else failed();
  };
  loader.load(address, Handler.create(null, answered), null, 'text');
}

/** The step of the enter queue that reads the version file. */
export function queueLoadScript(next: () => void) {
  App.loginLogPrint('4.4 queueLoadScript');
  const [{ src = '', useRandom }] = App.loadList;
  App.send('10008');
  GameLogin.ins.setLoading(GameLogin.P_VERJS, LangControl.getI18(20056));
  const loaded = () => {
    App.send('10009');
    GameLogin.ins.setLoading(GameLogin.P_VERJS_OVER, LangControl.getI18(20057));
    next();
  };
  loadVersionFile(useRandom ? `${src}?v=${Math.random()}` : src, loaded, () => {
    App.send('10042');
    App.refresh('load ver.js fail');
  });
}

/** Asks for permission to enter the server again, and reads the version file that the answer names. */
export function preLoadMiniVer(callback: () => void) {
  App.load(checkAddress(App.serverid), (text) => {
    const answer = parseRecord(text);
    const { state, data } = answer ?? {};
    const isAccepted = data && (state === 0 || state === ALREADY_IN || parseRecord(data.ext2)?.wa);
    if (!isAccepted) return App.alert2('当前服务器维护中', () => App.refresh());
    App.WEB_SIGN1 = data.sign;
    App.WEB_TIME1 = data.time;
    if (state === ALREADY_IN) return callback();
    takeCdns(parseRecord(data.ext1) ?? {});
    loadVersionFile(App.loadList[0].src ?? '', callback, () => App.refresh('loadAgainVerJs ver.js fail'));
  });
}
