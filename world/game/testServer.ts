import type { TableName } from 'ResourceSystem/tables';
import type { Message } from 'com/common/connect/structure/Message';
import { CM_GMCommand } from 'com/zkProtocol/gm';
import { SM_Notify_Message } from 'com/zkProtocol/notify';
import { onTestFinished } from 'vitest';
import { collectTables } from '../content/build';
import type { SourceTables } from '../content/tables';
import { Signs } from '../login/signs';
import { type GameOptions, GameServer } from './GameServer';
import type { Link } from './Link';
import { make } from './make';
import type { Player } from './Player';
import { Tables } from './tables';

type Options = Pick<GameOptions, 'features' | 'file' | 'random'> & { rows?: SourceTables };

/** The rules without a network, for the length of a test; `rows` come on top of the content's. */
export function testServer({ rows = {}, ...options }: Options = {}): GameServer {
  const content = collectTables();
  const added = Object.entries(rows).map(([name, more]) => [name, [...(content[name as TableName] ?? []), ...more]]);
  const tables = new Tables({ ...content, ...Object.fromEntries(added) });
  const game = new GameServer({ tables, signs: new Signs(), ...options });
  onTestFinished(() => game.close());
  return game;
}

/** A developer who has entered the game, and what the server has said to him. */
export class TestPlayer {
  readonly player: Player;
  private said: Message[] = [];

  constructor(
    readonly game: GameServer,
    account = 'ann',
  ) {
    const { players } = game;
    this.player = players.find(account) ?? players.create({ account, server: 1, name: account, job: 1001, sex: 1 });
    this.player.isDeveloper = true;
    this.player.link = { player: this.player, send: (message: Message) => void this.said.push(message) } as Link;
    game.enter(this.player);
  }

  /** What has come since the last look. */
  heard(): Message[] {
    return this.said.splice(0);
  }

  /** The answer to a request. */
  ask<M extends Message>(Request: new () => M, fields: Partial<M> = {}): Message[] {
    this.heard();
    this.game.answer(make(Request, fields), this.player);
    return this.heard();
  }

  type(command: string): Message[] {
    return this.ask(CM_GMCommand, { command });
  }
}

export function only<M extends Message>(Class: new () => M, messages: readonly Message[]): M[] {
  return messages.filter((message): message is M => message instanceof Class);
}

export function noticesIn(messages: readonly Message[]): (number | undefined)[] {
  return only(SM_Notify_Message, messages).map(({ infos }) => infos?.i18nId);
}
