import { randomBytes } from 'node:crypto';
import type { Message } from 'com/common/connect/structure/Message';
import { SM_UpdateReconnectKey } from 'com/zkProtocol/player';
import type { PlayerState } from './feature';
import type { GameServer } from './GameServer';
import type { Link } from './Link';
import { make } from './make';

/** Made-up players have the ids from here on, by their place. */
export const FIRST_MADE_UP_ID = 9_000_001;

/** A player of the game, online or not. */
export class Player {
  /** Null while the player is away. */
  link: Link | null = null;
  isDeveloper = false;
  /** The client has come past the login and has the player's detail. */
  hasEntered = false;
  /** What proves a reconnect, the present key first. */
  private keys: string[] = [];
  private held: Message[] | null = null;

  constructor(
    readonly game: GameServer,
    readonly state: PlayerState,
    readonly isMadeUp = false,
  ) {}

  get isOnline(): boolean {
    return this.link !== null && this.hasEntered;
  }

  /** `player.send(SM_SystemTime, { currTime })`; lost while the player is away. */
  send<M extends Message>(Class: new () => M, fields: Partial<M> = {}) {
    const message = make(Class, fields);
    if (this.held) this.held.push(message);
    else this.link?.send(message);
  }

  /** Does a step and gives what it would have sent, for tests that send it otherwise. */
  hold(step: () => void): Message[] {
    const messages: Message[] = [];
    this.held = messages;
    try {
      step();
    } finally {
      this.held = null;
    }
    return messages;
  }

  get key(): string {
    return this.keys[0];
  }

  /** For a new login: all earlier keys are worth nothing. */
  newKey() {
    this.keys = [randomBytes(16).toString('hex')];
  }

  /** Keys change with each use. The used one stays good for a while, as the message may be lost with the link. */
  replaceKey(used: string) {
    const reconnectSign = randomBytes(16).toString('hex');
    this.keys = [reconnectSign, used];
    this.send(SM_UpdateReconnectKey, { reconnectSign });
  }

  hasKey(key: string | null): boolean {
    return key !== null && this.keys.includes(key);
  }

  /** The link has lived on after the new key was sent. */
  forgetOldKey() {
    this.keys.length = Math.min(this.keys.length, 1);
  }
}
