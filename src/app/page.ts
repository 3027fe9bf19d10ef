import type { RoleInfoVO } from './server/RoleInfoVO';
import type { ServerRecord } from './server/ServerVO';
import { settings } from './settings';

/** All servers, and the ids of those on which the account has logged in. */
export interface ServerData {
  servers: ServerRecord[];
  loginedServerList?: number[];
}

/** A server with the account's roles there. */
export interface ServerRoles {
  server: ServerRecord;
  rolesInfoList?: Partial<RoleInfoVO>[] | null;
}

/** What pages, hosts and loaded scripts define as globals; any of it may be missing. */
export interface PageGlobals {
  /** The developer pages' servers; their presence switches debug mode on. */
  tempServer?: ServerData & { data?: ServerData };
  tempRoleInfos?: { data: { serverRoleList: ServerRoles[] } };
  HtmlGameLoader?: {
    getSign(
      gid: string,
      pid: string,
      server: number | string,
      account: string,
      key: string,
      callback: (time: number | string, sign: string) => void,
    ): void;
  };
  /** Sent along with the launcher's pictures, so that no cache answers with older ones. */
  pageVer?: string | number;
  /** Folder of a mini-game version that a developer page plays. */
  wxverjs?: string;
  initUiAndCfgTable_data?: string;
  /** Their presence marks a build whose classes and layouts go by other names. */
  $constTabel?: unknown[];
  $constTabel1?: unknown[];

  /** The version file. A hash is what the browser checks the script of that name against. */
  build_time?: string;
  serverVersion?: string | number;
  h5jsUrl?: string;
  h5jsHash?: string;
  h5moduleUrl?: string;
  h5moduleHash?: string;
  inflaterHash?: string;
  filesXML?: string;
  filetable?: string;
  uiAndCfgTableVer?: string;

  /** The game, once its script has run. */
  com?: {
    Game?: { new (): { init(): void }; gameCaller?: { preloadGameFinish(): void } | null };
    game?: { login: { protocol: { LoginProtocol: { ins: { sendClientIdToServer(id: string, app: string): void } } } } };
    utils?: { GameLog: { clearScreen(): void; traceToScreen(text: string): void } };
  };
  Zlib?: unknown;
  /** Loads a module of a mini-game's packages. */
  require?: (path: string) => unknown;

  /** Class of the phone app's shell that takes commands, when it is not the usual one. */
  g_replaceGid?: string;
  /** The shell on Apple devices has a newer method for them. */
  isNewConchSdk?: boolean;
  /** Skin sets of single channels. */
  skins?: Record<string, { gids: (string | number)[]; pics: string[] }> | null;
  isHwWai?: boolean;
  systemLanguage?: string;
  /** Requests to the login web service and its answers, for the command "log". */
  loginDataFromHX?: string[];
  g_showAlert?: (title: string, text: string, button: string, closed: () => void) => void;
  refresh?: () => void;
  isQQBrowserTest?: () => boolean;
}

/** The page's globals, typed. */
export const page = globalThis as unknown as PageGlobals;

/** Address of the page, "" where there is none. Its query decides nothing, so it is left out. */
export function pageAddress(): string {
  return (globalThis.location?.href ?? '').replace(/[?#].*$/s, '');
}

/** Whether the page is a file on this machine or lies in the internal network. */
export function isInternalPage(): boolean {
  const address = pageAddress();
  const { internalPrefix } = settings;
  return address.startsWith('file:') || (internalPrefix !== '' && address.includes(internalPrefix));
}
