import type { IncomingMessage, ServerResponse } from 'node:http';
import type { RoleInfoVO, ServerRecord } from 'app';
import { scoreOf } from '../features/growth/server';
import type { Player } from '../game/Player';
import type { Players } from '../game/Players';
import { type GameAddress, listedServers } from '../pages/servers';
import { type PageServer, sendText } from '../server/http';
import { inLanguageOf } from '../server/language';
import type { Signs } from './signs';

const editions = ['Morvik', 'taiwan'];
const accepted = 0;
const refused = 1;
const underRepair = 4;
/** State of a server that is closed for repairs. */
const closedState = 3;

/** What a request says about its sender. */
interface Claim {
  account: string;
  sign: string;
  time: string;
}

/** The login web service: tells an account its server, lists servers and roles, and lets it in to the game server. */
export class LoginService {
  /** The server that the guide gives to everybody. */
  guideServerId = 1;
  /** The first server is closed for repairs until then, in milliseconds; at 0 it is open. */
  repairedAt = 0;
  /** These accounts may enter a closed server. */
  readonly whiteList = new Set<string>();
  /** Nobody is let in. */
  refusesAll = false;
  /** The game server's address comes as a text that nothing can read. */
  spoilsDetails = false;

  constructor(
    private readonly signs: Signs,
    private readonly players: Players,
    readonly address: () => GameAddress,
  ) {}

  install(pages: PageServer) {
    const add = (path: string, answer: (query: URLSearchParams) => object) =>
      pages.routes.set(path, (url: URL, request: IncomingMessage, response: ServerResponse) =>
        sendText(response, JSON.stringify(inLanguageOf(request, answer(url.searchParams))), '.json'),
      );
    for (const edition of editions) {
      const client = `/login/v2/tavrin/${edition}/client`;
      add(`${client}/login/guide`, (query) => this.guide(query.get('token') ?? ''));
      add(`${client}/main/servers`, (query) => this.listServers(claimOf(query)));
      add(`${client}/main/roles`, (query) => this.listRoles(claimOf(query)));
      add(`${client}/login/check`, (query) => this.check(claimOf(query), Number(query.get('serverId'))));
    }
    add('/login/token', (query) => ({ token: this.tokenOf(query.get('account') ?? '') }));
  }

  /** What a phone's own login gives the client; it proves the account to the guide. */
  tokenOf(account: string): string {
    return `${Buffer.from(account).toString('base64url')}.${this.signs.sign('token', account)}`;
  }

  /** For the developer pages, which ask no service and let everybody into every account. */
  rolesOfAccounts() {
    const accounts = new Set(this.players.real.map(({ state }) => state.account));
    return [...accounts].map((account) => [account, this.rolesOf(account)]);
  }

  private guide(token: string) {
    const [name, sign = ''] = token.split('.');
    const account = Buffer.from(name, 'base64url').toString();
    if (this.refusesAll || !this.signs.isOwn(sign, 'token', account)) return { state: refused };
    const time = Math.floor(Date.now() / 1000);
    const guideServer = this.servers().find(({ serverId }) => serverId === this.guideServerId);
    const isNewAccount = this.players.find(account, this.guideServerId) ? 0 : 1;
    const ext2 = JSON.stringify({ isNewAccount, wa: this.whiteList.has(account) });
    const data = { time, sign: this.signs.sign('login', account, time), account, guideServer, ext2 };
    return { state: accepted, data };
  }

  private listServers(claim: Claim) {
    if (!this.isTrue(claim)) return { state: refused };
    const loginedServerList = this.players.ofAccount(claim.account).map(({ state }) => state.server);
    return { state: accepted, data: { servers: this.servers(), loginedServerList } };
  }

  private listRoles(claim: Claim) {
    if (!this.isTrue(claim)) return { state: refused };
    return { state: accepted, data: { serverRoleList: this.rolesOf(claim.account) } };
  }

  private rolesOf(account: string) {
    const servers = new Map(this.servers().map((server) => [server.serverId, server]));
    return this.players.ofAccount(account).map((player) => {
      return { server: servers.get(player.state.server), rolesInfoList: [roleOf(player)] };
    });
  }

  private check(claim: Claim, serverId: number) {
    const { account } = claim;
    const server = this.servers().find((record) => record.serverId === serverId);
    if (this.refusesAll || !server || !this.isTrue(claim)) return { state: refused };
    const isListed = this.whiteList.has(account);
    if (server.state >= closedState && !isListed)
      return { state: server.state === closedState ? underRepair : refused };
    const { time, sign } = this.signs.signLogin(account, serverId);
    const ext1 = this.spoilsDetails ? '{"ip":' : JSON.stringify(this.details(account, serverId));
    const ext2 = JSON.stringify({ wa: isListed });
    return { state: accepted, data: { account, referer: 'Morvik', time, sign, ext1, ext2 } };
  }

  /** Where the game is played, and where its files lie. */
  private details(userName: string, serverId: number) {
    const { domain, port } = this.address();
    const game = { userName, serverId, op: 'Morvik', ip: domain, domain, port, sslPort: port };
    return { ...game, clickStream: 1, clickUrl: '/click', cdn: '/cdn1/;/cdn2/', verJs: 'version.js' };
  }

  private servers(): ServerRecord[] {
    const [first, ...others] = listedServers(this.address());
    if (this.repairedAt <= Date.now()) return [first, ...others];
    return [{ ...first, state: closedState, maintainFinishTime: this.repairedAt }, ...others];
  }

  private isTrue({ account, sign, time }: Claim): boolean {
    return this.signs.isOwn(sign, 'login', account, time);
  }
}

function claimOf(query: URLSearchParams): Claim {
  const [account, sign, time] = ['account', 'sign', 'time'].map((name) => query.get(name) ?? '');
  return { account, sign, time };
}

function roleOf(player: Player): Partial<RoleInfoVO> {
  const { id, name, server, job, growth, profile } = player.state;
  const times = { createTime: profile.createdAt, lastLoginTime: Date.now() };
  const role = { playerId: id, playerName: name, serverId: server, pid: 'Morvik', gid: 'local', job };
  return { ...role, ...times, level: growth.level, battleScore: scoreOf(player) };
}
