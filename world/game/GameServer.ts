import type { IncomingMessage, Server } from 'node:http';
import type { Duplex } from 'node:stream';
import type { Message } from 'com/common/connect/structure/Message';
import { type RawData, type WebSocket, WebSocketServer } from 'ws';
import type { Signs } from '../login/signs';
import { isOwnPage } from '../server/http';
import { installFeatures } from './features';
import { readRequests } from './frames';
import { Link } from './Link';
import { LoginRoad } from './LoginRoad';
import type { Player } from './Player';
import { Players } from './Players';
import type { Random } from './random';
import type { Tables } from './tables';
import { noTrouble, type Trouble } from './trouble';

/** Requests are small; whoever sends more than this has something else in mind. */
const LARGEST_MESSAGE = 64 * 1024;
const KEPT_REQUESTS = 10_000;
const SECOND = 1000;
const DAY = 86_400 * SECOND;
/** The game's days begin at midnight of this zone, wherever players are. */
const ZONE = 8 * 3600 * SECOND;

/** `usual` runs the answer that this one stands before. */
export type Answer<M extends Message> = (message: M, player: Player, usual: () => void) => unknown;
type RequestClass<M extends Message = Message> = new () => M;
type Step = (player: Player) => void;

export interface GameOptions {
  tables: Tables;
  signs: Signs;
  /** Chances of the box; tests seed them. */
  random?: Random;
  /** Keeps the players there; without it they last as long as the server. */
  file?: string;
}

/** The game server: logs players in and answers their requests over the client's own message classes. */
export class GameServer {
  readonly tables: Tables;
  readonly random: Random;
  readonly players: Players;
  readonly trouble: Trouble = noTrouble();
  /** The latest requests of all clients, in the order of their arrival. */
  readonly received: Message[] = [];
  /** When this server opened for the public: a week ago, at the beginning of the day. */
  readonly openTime = Math.floor((Date.now() + ZONE) / DAY - 7) * DAY - ZONE;

  private readonly answers = new Map<RequestClass, Answer<any>[]>();
  private readonly entrySteps: Step[] = [];
  private readonly returnSteps: Step[] = [];
  private readonly secondSteps: Step[] = [];
  private readonly road: LoginRoad;
  private readonly sockets = new WebSocketServer({ noServer: true, maxPayload: LARGEST_MESSAGE });
  private readonly clock = setInterval(() => this.tick(), SECOND);

  constructor({ tables, signs, random = Math.random, file }: GameOptions) {
    this.tables = tables;
    this.random = random;
    this.players = new Players(this, file);
    this.road = new LoginRoad(this, signs);
    installFeatures(this);
  }

  /** Takes the WebSocket connections that pages of this web server open. */
  attach(server: Server) {
    server.on('upgrade', (request: IncomingMessage, stream: Duplex, head: Buffer) => {
      if (this.trouble.isDown || !isOwnPage(request)) return refuse(stream);
      this.sockets.handleUpgrade(request, stream, head, (socket) => this.welcome(socket));
    });
  }

  /**
   * Answers a kind of request. A later answer stands before the earlier ones and decides whether they run; the function
   * returned takes it away again.
   */
  on<M extends Message>(Request: RequestClass<M>, answer: Answer<M>): () => void {
    const answers = this.answers.get(Request) ?? [];
    this.answers.set(Request, [answer, ...answers]);
    return () => {
      const left = this.answers.get(Request)?.filter((other) => other !== answer) ?? [];
      this.answers.set(Request, left);
    };
  }

  /** Runs after the player's detail has been sent: the place for a feature's first messages, in the order of features. */
  onEntry(step: Step) {
    this.entrySteps.push(step);
  }

  /** Runs after a reconnect, when answers may have been lost with the link. */
  onReturn(step: Step) {
    this.returnSteps.push(step);
  }

  /** Runs every second for each player who is online. */
  onSecond(step: Step) {
    this.secondSteps.push(step);
  }

  enter(player: Player) {
    runAll(this.entrySteps, player);
  }

  resume(player: Player) {
    runAll(this.returnSteps, player);
  }

  /** What clients have asked for with one kind of request. */
  requests<M extends Message>(Request: RequestClass<M>): M[] {
    return this.received.filter((message): message is M => message instanceof Request);
  }

  /** Breaks all lines at once. */
  cutAll() {
    for (const socket of this.sockets.clients) socket.terminate();
  }

  close() {
    clearInterval(this.clock);
    this.cutAll();
    this.players.save();
  }

  private welcome(socket: WebSocket) {
    const link = new Link(socket, this.trouble);
    socket.on('message', (data: RawData) => this.receive(link, data as Buffer));
    // A frame that breaks the protocol or the size limit; ws closes the connection itself.
    socket.on('error', (error) => console.warn(`a connection failed: ${error.message}`));
    socket.on('close', () => this.road.leave(link));
  }

  private receive(link: Link, data: Buffer) {
    if (link.isOver) return;
    const requests = readRequests(data);
    if (!link.player && requests.length === 0) return link.cut();
    for (const request of requests) {
      if (link.isOver) return;
      this.received.push(request);
      if (this.received.length > KEPT_REQUESTS) this.received.splice(0, KEPT_REQUESTS / 10);
      if (!this.trouble.isSilent) this.take(request, link);
    }
  }

  /** A request that cannot be answered costs the player nothing else. Only its name is printed: it may hold secrets. */
  private take(request: Message, link: Link) {
    try {
      if (link.player) this.answer(request, link.player);
      else this.road.take(request, link);
    } catch (error) {
      console.error(`${request.constructor.name} cannot be answered:`, error);
    }
  }

  /** What a player's request leads to, whatever way it came. */
  answer(request: Message, player: Player) {
    const answers = this.answers.get(request.constructor as RequestClass) ?? [];
    const run = (index: number) => answers[index]?.(request, player, () => run(index + 1));
    run(0);
  }

  private tick() {
    if (this.trouble.isSilent) return;
    for (const player of this.players.online()) runAll(this.secondSteps, player);
  }
}

/** A feature that fails takes nothing from the others. */
function runAll(steps: readonly Step[], player: Player) {
  for (const step of steps) {
    try {
      step(player);
    } catch (error) {
      console.error('a feature failed:', error);
    }
  }
}

function refuse(stream: Duplex) {
  stream.on('error', () => {});
  stream.end('HTTP/1.1 403 Forbidden\r\nConnection: close\r\n\r\n');
}
