import { serverMessages } from 'com/common/connect/serverMessages';
import type { Message } from 'com/common/connect/structure/Message';
import { ByteArrayUtil } from 'com/utils/ByteArrayUtil';
import {
  CM_Heartbeat,
  CM_Login,
  CM_LoginCreatePlayer,
  CM_LoginLoadMapFinish,
  CM_LoginSelectPlayer,
  CM_Reconnect,
  SM_LoginPlayerDetailInfo,
  SM_LoginPlayerInfoList,
  SM_LoginSuccess,
  SM_SystemTime,
} from 'com/zkProtocol/player';
import { ByteBuffer } from 'engine';
import { WebSocket } from 'ws';
import { developerSign } from '../login/signs';
import { make, toLong } from './make';

const classes = new Map(serverMessages.map(([id, Class]) => [id, Class]));
const PATIENCE_MS = 2000;

interface Connection {
  /** Page that the connection pretends to come from; by default the world's own. */
  origin?: string;
}

/** A client without screens: speaks the protocol and lets tests wait for what the server says. */
export class TestClient {
  /** All messages so far. */
  readonly received: Message[] = [];
  /** How many of them `next` has passed. */
  private passed = 0;
  private wake = () => {};
  isClosed = false;

  private constructor(private readonly socket: WebSocket) {
    socket.on('message', (data: Buffer) => {
      this.received.push(decode(data));
      this.wake();
    });
    socket.on('close', () => {
      this.isClosed = true;
      this.wake();
    });
    socket.on('error', () => {});
  }

  /** The client is closed at once when the server does not want it. */
  static async connect(url: string, { origin = url.slice(0, -1) }: Connection = {}): Promise<TestClient> {
    const socket = new WebSocket(url.replace('http', 'ws'), { origin });
    const client = new TestClient(socket);
    await new Promise((resolve) => socket.once('open', resolve).once('close', resolve));
    return client;
  }

  /** A connection whose player stands in the game; new accounts get one. */
  static async play(url: string, account: string): Promise<TestClient> {
    const client = await TestClient.connect(url);
    client.send(CM_Login, loginOf(account));
    const { loginPlayerInfo } = await client.next(SM_LoginPlayerInfoList);
    if (loginPlayerInfo) client.send(CM_LoginSelectPlayer, { playerId: loginPlayerInfo.playerId });
    else client.send(CM_LoginCreatePlayer, { name: account, job: 1001, sex: 1 });
    await client.next(SM_LoginSuccess);
    client.send(CM_LoginLoadMapFinish);
    await client.next(SM_LoginPlayerDetailInfo);
    await client.beat();
    return client;
  }

  static async reconnect(url: string, account: string, playerId: number, reconnectSign: string): Promise<TestClient> {
    const client = await TestClient.connect(url);
    client.send(CM_Reconnect, { ...loginOf(account), playerId: toLong(playerId), mapId: 1, reconnectSign });
    return client;
  }

  /** Whatever the server had to say before is here when this ends. */
  async beat() {
    this.send(CM_Heartbeat, { clientTime: String(Date.now()) });
    await this.next(SM_SystemTime);
  }

  send<M extends Message>(Request: new () => M, fields: Partial<M> = {}) {
    const request = make(Request, fields);
    const body = request.write();
    const frame = new ByteBuffer();
    ByteArrayUtil.writeInt(frame, body.length + 2);
    frame.writeUint8(0);
    frame.writeInt16(request.getId());
    frame.writeBytes(body);
    this.sendBytes(frame.toBytes());
  }

  sendBytes(bytes: Uint8Array) {
    this.socket.send(bytes);
  }

  /** The next message of a kind; those before it are passed over. */
  async next<M extends Message>(Class: new () => M): Promise<M> {
    await this.until(() => this.received.slice(this.passed).some((message) => message instanceof Class));
    const index = this.received.findIndex((message, i) => i >= this.passed && message instanceof Class);
    if (index < 0) throw new Error(`the connection ended before a ${Class.name} came`);
    this.passed = index + 1;
    return this.received[index] as M;
  }

  async closed() {
    await this.until(() => false);
  }

  /** Breaks the line. */
  cut() {
    this.socket.terminate();
  }

  private async until(isReached: () => boolean) {
    const end = Date.now() + PATIENCE_MS;
    while (!isReached() && !this.isClosed) {
      if (Date.now() >= end) throw new Error(`nothing came; the last was ${this.received.at(-1)?.constructor.name}`);
      await new Promise<void>((resolve) => {
        this.wake = resolve;
        setTimeout(resolve, end - Date.now());
      });
    }
  }
}

/** What a developer page sends. */
export function loginOf(account: string) {
  const time = Math.floor(Date.now() / 1000);
  return { account, server: 1, op: 'Morvik', time, sign: developerSign(account, 1, time) };
}

function decode(data: Buffer): Message {
  const buffer = new ByteBuffer(new Uint8Array(data));
  const size = ByteArrayUtil.readInt(buffer);
  buffer.readUint8();
  const id = buffer.readInt16();
  const Class = classes.get(id);
  if (!Class) throw new Error(`no message of the server has the id ${id}`);
  return new Class().read(new ByteBuffer(buffer.readBytes(size - 3)));
}
