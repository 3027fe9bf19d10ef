import { Browser, type Callback, LocalStorage, Stage, toFunction, URL } from 'engine';
import { App } from '../App';
import { ConchSDK } from '../ConchSDK';
import { GameLogin } from '../GameLogin';
import { Global } from '../Global';
import { miniBridge } from '../hosts';
import { LangControl } from '../LangControl';
import { Params } from '../Params';
import { PlatformMiniBase } from '../PlatformMiniBase';
import { page, type ServerData, type ServerRoles } from '../page';
import { maskSecrets } from '../reporting/secrets';
import { type ServerRecord, ServerVO } from '../server/ServerVO';
import { settings } from '../settings';
import type { LoginDetails } from './enterGame';
import { isNewServerChosen } from './newServer';
import { forgetServerSwitch, storedServerSwitch } from './serverSwitch';

/** What a request puts in place of `$1`, `$2` ...; the rest stays empty. */
type Values = Record<number, unknown>;

/** An answer of the login web service; what it holds differs by request. */
interface Answer<Data> {
  state: number;
  data: Data;
}

interface GuideData {
  time: number;
  sign: string;
  account: string;
  guideServer?: ServerRecord | null;
  ext2?: string;
}

interface CheckData {
  time: number;
  sign: string;
  account?: string;
  referer?: string;
  ext1?: string;
  ext2?: string;
}

const UNDER_MAINTENANCE = 4;

/** Asks which server this account should enter. */
export function importServer(done: () => void) {
  const root = GameLogin.ins;
  const channel = { pid: Params.PID, gid: Params.gid };
  root.setAppVersionCode();
  App.USE_LOGIN2 = Date.now();
  App.send('10004');
  root.m_loginPanel?.setState('State_loading');
  root.setLoading(GameLogin.P_IMPORT_SERVER, LangControl.getI18(20052));
  const address = guideAddress(App.token);
  PlatformMiniBase.dataReport({ ...channel, event_name: 'choose_server_load' });
  ask<GuideData>('导量服', address, ({ state, data }, text) => {
    if (state !== 0) return restart(LangControl.getI18(20013), 'import server error');
    App.send('10005');
    root.setLoading(GameLogin.P_IMPORT_SERVER_OVER, LangControl.getI18(20053));
    PlatformMiniBase.dataReport({ ...channel, event_name: 'choose_server_arrive' });
    App.WEB_TIME = data.time;
    App.WEB_SIGN = data.sign;
    note(address, text);
    App.uid = data.account;
    const record = storedServerSwitch() ?? data.guideServer;
    if (!record) return restart(LangControl.getI18(20011));

    const flags = parseRecord(data.ext2);
    const server = ServerVO.GenerateFromServerData(record);
    server.isNewAccount = flags?.isNewAccount;
    App.isBaimingdan = Boolean(flags?.wa);
    App.importServerData = server;
    App.server_state = server.state;
    App.serverid = Params.SERVER = server.serverId;
    App.isSelectNewSer = isNewServerChosen(server.serverId);
    App.setSelectServerAndShowEnter(server);
    root.updateLogo();
    root.updateServerName();
    done();
    App.CanOpenSer = true;
    setTimeout(() => {
      const { name, serverId } = App.selectedServer ?? server;
      PlatformMiniBase.dataReport({ ...channel, dsanme: name, dsid: serverId, event_name: 'choose_server_complete' });
    }, 500);
  });
}

/** Asks again after another login of the host, when the player wants to change servers in the game. */
export function renewLogin(done: () => void, isAwaited = () => true) {
  // Hosts leave some signs of the token as they are that would end it in an address.
  const token = App.token?.replace(/[&=+#?]/g, encodeURIComponent) ?? null;
  const accept = ({ state, data }: Answer<GuideData>) => {
    if (state === 0) {
      App.WEB_TIME = data.time;
      App.WEB_SIGN = data.sign;
      done();
    } else if (isAwaited()) App.alert2(LangControl.getI18(20013));
  };
  ask('导量服', guideAddress(token), accept, isAwaited);
}

/** The address that asks for permission to enter a server. */
export function checkAddress(serverId: number): string {
  const values = { ...device(), 5: system(), 6: App.WEB_SIGN, 7: App.WEB_TIME, 8: account(), 9: serverId };
  return onTestHost(fill(App.conchLoginCheckUrl, values));
}

/** Asks for permission to enter the selected server. */
export function LoginCheck(done: () => void) {
  const server = App.selectedServer as ServerVO;
  Params.SERVER = server.serverId;
  Params.serverName = server.name ?? '';
  GameLogin.ins.m_loginPanel?.setState('State_loading');
  App.loginLogPrint('4.3 LoginCheck');
  const address = checkAddress(server.serverId);
  App.send('10006');
  GameLogin.ins.setLoading(GameLogin.P_LOGIN_CHECK, LangControl.getI18(20054));
  ask<CheckData>('登服验证', address, ({ state, data }, text) => {
    if (state !== 0 && !parseRecord(data?.ext2)?.wa) return refuse(state);
    const details = parseRecord(data.ext1) as LoginDetails | null;
    if (!details) return refuse();
    note(address, text);
    if (data.account) Params.userAccount = data.account;
    if (data.referer) Params.REFERER = data.referer;
    App.send('10007');
    GameLogin.ins.setLoading(GameLogin.P_LOGIN_CHECK_OVER, LangControl.getI18(20055));
    App.loginDetailData = details;
    App.WEB_SIGN1 = data.sign;
    App.WEB_TIME1 = data.time;
    takeCdns(details);
    App.USE_ENTER = Date.now() - App.USE_ENTER;
    done();
    ConchSDK.checkIpv(details.ip ?? '', (_command, { ip, isIpv6 }) => {
      App.ipv4Ip = ip;
      App.isIpv6 = Boolean(isIpv6);
    });
  });
}

/** Asks for the account's roles on all servers. */
export function ReqRoleInfo(done?: Callback, isAwaited = () => Boolean(done)) {
  if (Params.isDebugMode) {
    return App.loadScript(settings.debugServerFile, () => {
      App.serverRoleInfo = page.tempRoleInfos?.data.serverRoleList ?? [];
      toFunction(done)();
    });
  }
  const values = { ...device(), 5: system(), 6: account(), 7: App.WEB_SIGN, 8: App.WEB_TIME };
  const take = ({ serverRoleList }: { serverRoleList: ServerRoles[] }) => {
    App.serverRoleInfo = serverRoleList;
    toFunction(done)();
  };
  askForList('角色信息', fill(App.roleInfoUrl, values) + now(), take, isAwaited);
}

/** Asks for all servers. */
export function ReqServerList(qualityUser: number, done?: Callback, isAwaited = () => Boolean(done)) {
  const take = (data?: ServerData) => {
    App.serverData = data ?? null;
    App.DealWithServerData();
    toFunction(done)();
  };
  if (Params.isDebugMode) return App.loadScript(settings.debugServerFile, () => take(page.tempServer?.data));
  const values = { ...device(), 6: system(), 7: App.WEB_SIGN, 8: App.WEB_TIME, 9: account() };
  const address = onTestHost(fill(App.loginUrl, values)) + serverLevel(qualityUser) + now();
  const accept = (data: ServerData, text: string) => {
    note(address, text);
    take(data);
  };
  askForList('服务器列表', address, accept, isAwaited);
}

/** Asks for something that the start can do without: a failure matters only while somebody waits for it. */
function askForList<Data>(
  name: string,
  address: string,
  take: (data: Data, text: string) => void,
  isAwaited: () => boolean,
) {
  const accept = ({ data }: Answer<Data>, text: string) => {
    if (data) take(data, text);
    else if (isAwaited()) refuse();
  };
  ask(name, address, accept, isAwaited);
}

/** Requests an address and hands on the answer; one that makes no sense ends the run like a refusal. */
function ask<Data>(
  name: string,
  address: string,
  accept: (answer: Answer<Data>, text: string) => void,
  isAwaited = () => true,
) {
  if (Params.isTest) console.log(`[MSG]${name}请求:${maskSecrets(address)}`);
  const answered = (text: string | null) => {
    const answer = parseRecord(text) as Answer<Data> | null;
    if (Params.isTest) console.log(`[MSG]${name}请求返回:${maskSecrets(text)} ,state:${answer?.state}`);
    if (answer && (answer.data || answer.state)) return accept(answer, text as string);
    App.sendError(`加载错误:${address}:${text}`);
    if (isAwaited()) refuse();
  };
  App.load(address, answered, undefined, isAwaited);
}

function refuse(state?: number) {
  forgetServerSwitch();
  const text = state === UNDER_MAINTENANCE ? '当前服务器维护中' : LangControl.getI18(20013);
  App.alert2(text, () => App.refresh());
}

/** Without a message the page would start over and over, and the player never learn why; mini-games show the reason. */
function restart(text: string, reason = text) {
  if (miniBridge()) App.refresh(reason);
  else App.alert2(text, () => App.refresh(reason));
}

/** Keeps request and answer for the command "log". */
function note(address: string, answer: string) {
  page.loginDataFromHX ??= [];
  page.loginDataFromHX.push(maskSecrets(`${address}\n${answer}`));
}

function guideAddress(token: string | null): string {
  const values = { ...device(), 6: token, 7: system(), 9: account() };
  return onTestHost(fill(App.importListUrl, values)) + verifyHost() + serverLevel(App.QualityUser) + now();
}

/** Puts the values in; in one pass, so that nothing inside a value counts as a placeholder. */
function fill(template: string, values: Values): string {
  return template.replace(/\$(\d+)/g, (_, number) => String(values[number] ?? ''));
}

/** What every request tells of the client. */
function device(): Values {
  return { 2: Params.gid, 3: Params.PID, 4: App.appVer };
}

function system(): string {
  return Browser.isIOS ? 'IOS' : 'ANDROID';
}

function account(): string {
  return encodeURIComponent(App.uid ?? '');
}

function now(): string {
  return `&v=${Date.now()}`;
}

function serverLevel(qualityUser: number): string {
  return qualityUser === -1 ? '' : `&serverLevel=${qualityUser === 0 ? 0 : 1}`;
}

/** Overseas, the service asks another one whether the token is good. */
function verifyHost(): string {
  if (!Params.isHwPlat) return '';
  const isTaiwan = Params.gamePlat === Params.plat_tw;
  return `&token_verify_host=${isTaiwan ? settings.tokenVerifyHostTw : settings.tokenVerifyHostGlobal}`;
}

/** A switch of the testers moves requests to the login web service's test host. */
function onTestHost(address: string): string {
  const { loginApiHost, loginTestHost } = settings;
  const isMoved = loginTestHost && LocalStorage.getItem('testrefer') === '1' && address.startsWith(`${loginApiHost}/`);
  return isMoved ? loginTestHost + address.slice(loginApiHost.length) : address;
}

/** Where scripts and files of this version come from. */
export function takeCdns(details: LoginDetails) {
  const cdns = (details.cdn ?? '').split(';').filter((cdn) => cdn.trim());
  App.cdnList = Global.published ? cdns.map((cdn) => App.secured(cdn.replace(/\/*$/, '/'))) : [];
  details.cdn = App.cdnList.join(';');
  if (App.cdnList.length === 0) App.cdnList = [''];
  if (miniBridge()) {
    URL.basePath = App.cdnList[0];
    Stage.CDN_LIST = [...App.cdnList];
  }
  App.loadList[0].src = (Global.published && details.verJs) || settings.versionFile;
  if (miniBridge()) console.log('nowversion', App.loadList[0].src);
}

export function parseRecord(text: string | null | undefined): Record<string, any> | null {
  try {
    const value = JSON.parse(text ?? '');
    return typeof value === 'object' ? value : null;
  } catch {
    return null;
  }
}
