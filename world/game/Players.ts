import { existsSync, mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { type Identity, newState, type PlayerState } from './features';
import type { GameServer } from './GameServer';
import { Player } from './Player';

/** Above 32 bits, so that whoever cuts a long number short shows it at once. */
const FIRST_ID = 2 ** 32 + 1;

/** All players, in memory and, when a file is given, there too. */
export class Players {
  private readonly all: Player[] = [];

  constructor(
    private readonly game: GameServer,
    private readonly file?: string,
  ) {
    if (!file || !existsSync(file)) return;
    const saved: PlayerState[] = JSON.parse(readFileSync(file, 'utf8'));
    // A feature that came after the player was saved begins as for a new one.
    for (const state of saved) this.all.push(new Player(game, { ...newState(game.tables, state), ...state }));
  }

  /** An account has one player on each server. */
  find(account: string, server = 1): Player | undefined {
    return this.all.find(({ state }) => state.account === account && state.server === server);
  }

  ofAccount(account: string): Player[] {
    return this.all.filter(({ state }) => state.account === account);
  }

  hasName(name: string): boolean {
    return this.all.some(({ state }) => state.name === name);
  }

  online(): Player[] {
    return this.all.filter(({ link }) => link);
  }

  create(identity: Omit<Identity, 'id'>): Player {
    const id = FIRST_ID + this.all.length;
    const player = new Player(this.game, newState(this.game.tables, { ...identity, id }));
    this.all.push(player);
    return player;
  }

  /** Writes beside the old file first: a stop half-way never leaves a torn one. */
  save() {
    if (!this.file) return;
    mkdirSync(dirname(this.file), { recursive: true });
    writeFileSync(`${this.file}.new`, JSON.stringify(this.all.map(({ state }) => state)));
    renameSync(`${this.file}.new`, this.file);
  }
}
