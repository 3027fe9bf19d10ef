/** A server as the login web service and the developer pages describe it. */
export type ServerRecord = Partial<Record<keyof ServerVO, any>>;

/** One game server. */
export class ServerVO {
  serverId = 0;
  name: string | null = null;
  /** From 3 on it can be entered by accounts of the white list only; 7 is full. */
  state = 0;
  ip: string | null = null;
  port: number | string = 0;
  domain: string | null = null;
  zoneId = 0;
  /** What servers are grouped by. */
  zoneName: string | null = null;
  zoneOrder = 0;
  openTime = Number.NaN;
  /** The client version it speaks. */
  serverVersion: number | string = Number.NaN;
  newServer = false;
  banCreateRole = false;
  maintainFinishTime = Number.NaN;
  recommend = false;
  recommendState = 0;
  mergeMaster = false;
  metadata: unknown = null;

  /** Whether the guide answer calls the account new here; on the guide server only. */
  declare isNewAccount?: number | string | boolean;

  /** Fields that the record lacks become undefined, but a server without a state is an open one. */
  static GenerateFromServerData(record: ServerRecord): ServerVO {
    const server = new ServerVO();
    for (const field of Object.keys(server)) Reflect.set(server, field, Reflect.get(record, field));
    server.state ??= 0;
    return server;
  }
}
