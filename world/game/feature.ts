import type { Message } from 'com/common/connect/structure/Message';
import type { GameServer } from './GameServer';
import type { Player } from './Player';

/** Who a player is. */
export interface Identity {
  id: number;
  account: string;
  server: number;
  name: string;
  job: number;
  sex: number;
}

/**
 * All that the server knows of a player: plain values, so that it can be saved. A feature adds its parts with
 * `declare module '../../game/feature' { interface PlayerState { mail: Mail[] } }` and fills them in `fresh`.
 */
export interface PlayerState extends Identity {}

/** What belongs to no single player, saved with them. A feature adds its parts likewise and fills them in `shared`. */
export interface SharedState {
  /** How far the world's clock is ahead, and up to when its daily resets are done: some seconds ago. */
  clock: { shift: number; resetAt: number };
}

/** Why a state is told: login, a function has opened, reconnect, a reset or a jump of the clock, the client asks. */
export type Occasion = 'entry' | 'opened' | 'return' | 'time' | 'asked';

/** `usual` runs the answer that this one stands before: features that share a request pass on what is not theirs. */
export type Answer<M extends Message> = (message: M, player: Player, usual: () => void) => unknown;
export type RequestClass<M extends Message = Message> = new () => M;

/**
 * A feature's rules, the default export of its `server.ts`. A feature that others join, as they do with `ranks` or
 * `commands`, adds a member here as it adds its state, and finds their entries with `game.all` or `game.joined`.
 */
export interface Feature {
  /** The functions that it serves; no others ever open. It is told, and its seconds run, while one of them is open. */
  functions?: readonly number[];
  /** It is told while its functions are closed, too. */
  isAlwaysTold?: boolean;
  /** It is told always, and before the list of functions. */
  isEarly?: boolean;
  /** The features, by folder, that are told before it. */
  after?: readonly string[];

  /** Its parts of a new player. Parts and named fields that a saved player lacks are taken from here too. */
  fresh?(game: GameServer): Partial<PlayerState>;
  /** Its parts of a new world. */
  shared?(game: GameServer): Partial<SharedState>;
  /** Once in a player's life, when one of its functions opens and before it is told: the place for a starting gift. */
  begin?(player: Player): void;
  /** Sends its whole state. */
  tell?(player: Player, state: PlayerState, occasion: Occasion): void;
  /** Sends what another feature has entered with it, just before that one is told. */
  tellFor?(player: Player, other: Feature): void;
  answers?: readonly (readonly [RequestClass, Answer<Message>])[];

  /** Each second, for a player who is online. */
  second?(player: Player, state: PlayerState): void;
  /** Each second, once for the whole world. */
  tick?(game: GameServer): void;
  /** The resets at 00:00 and 05:00, also for who is away; once, however many days have passed. `tell` follows. */
  midnight?(player: Player, state: PlayerState): void;
  morning?(player: Player, state: PlayerState): void;
  /** The player's link has ended, or another one takes its place. */
  leave?(player: Player, state: PlayerState): void;
  /** Furnishes a made-up player, who has a fresh state. `place` runs from 0, the weakest, upwards. */
  madeUp?(player: Player, place: number): void;
}

export function feature(rules: Feature): Feature {
  return rules;
}

/** An entry of `answers`. */
export function on<M extends Message>(Request: RequestClass<M>, answer: Answer<M>) {
  return [Request, answer as Answer<Message>] as const;
}
