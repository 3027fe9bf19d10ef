import { say } from '../content/say';
/** Where the game server listens. */
export interface GameAddress {
  domain: string;
  port: number | string;
}

const OPENED = 1498971600000;

/** The servers of the developer pages, in both forms that the launcher reads. */
export function developerServers(row: GameAddress & { serverId?: number }) {
  const rest = { importState: 0, autoOpenTime: OPENED, recommend: 0, zoneNo: 0, verjs: 'version.js', cdn: '' };
  const common = { ...rest, clickStream: '1', server: 1 };
  const first = {
    serverId: 1,
    name: say('本地服', 'Local'),
    state: 2,
    zoneName: say('开发区', 'Workshop'),
    ...row,
    ip: row.domain,
  };
  const qa = {
    serverId: 2,
    name: say('QA服', 'QA'),
    state: 7,
    zoneName: say('测试区', 'Tests'),
    domain: '127.0.0.1',
    port: 10086,
  };
  const servers = [
    { ...common, ...first },
    { ...common, ...qa },
  ];
  const loginedServerList = [1];
  return {
    tempServer: {
      loginedServerList,
      recommendServers: [99998],
      servers,
      data: { servers: listedServers(row), loginedServerList },
    },
  };
}

/** New players whom the guide sends here see the comic. */
export const comicServerId = 10005;

/** One server in each state (smooth, busy, hot, closed for repairs, not yet open, full), then that of the comic. */
export function listedServers(address: GameAddress) {
  const states = [0, 1, 2, 3, 4, 7];
  const servers = states.map((state, index) => serverRecord(index + 1, state, address));
  return [...servers, serverRecord(comicServerId, 0, address)];
}

function serverRecord(serverId: number, state: number, { domain, port }: GameAddress) {
  return {
    serverId,
    state,
    name: say(`本地${serverId}服`, `Local ${serverId}`),
    ip: domain,
    domain,
    port,
    zoneId: 1,
    zoneName: say('测试服', 'Test servers'),
    zoneOrder: 1,
    openTime: OPENED + Math.min(serverId, 7) * 86_400_000,
    serverVersion: 1,
    newServer: serverId === 6,
    banCreateRole: false,
    maintainFinishTime: 0,
    recommend: false,
    recommendState: 0,
    mergeMaster: false,
    metadata: null,
  };
}
