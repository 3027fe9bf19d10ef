import type { Message } from 'com/common/connect/structure/Message';
import type { WebSocket } from 'ws';
import { writeFrame } from './frames';
import type { Player } from './Player';
import type { Trouble } from './trouble';

/** Who logged in, before a player is chosen. */
export interface Account {
  name: string;
  server: number;
  /** May use the game's developer commands. */
  isDeveloper: boolean;
}

/** One connection of a client. */
export class Link {
  account: Account | null = null;
  player: Player | null = null;
  /** The server has said its last word; whatever still arrives is of no interest. */
  isOver = false;
  private readonly delayed: (() => void)[] = [];

  constructor(
    private readonly socket: WebSocket,
    private readonly trouble: Trouble,
  ) {}

  send(message: Message) {
    this.sendBytes(writeFrame(message));
  }

  /** Any bytes as one WebSocket message, for tests with answers that no sound server gives. */
  sendBytes(bytes: Uint8Array) {
    if (!this.trouble.isSilent) this.inOrder(() => this.socket.send(bytes));
  }

  /** Ends the connection once everything before has left. */
  close() {
    this.isOver = true;
    this.inOrder(() => this.socket.close());
  }

  /** Ends it at once, like a broken line. */
  cut() {
    this.isOver = true;
    this.socket.terminate();
  }

  /** Nothing overtakes what is still held back, whatever the delay is by now. */
  private inOrder(step: () => void) {
    const { delayMs } = this.trouble;
    if (!delayMs && this.delayed.length === 0) return step();
    this.delayed.push(step);
    setTimeout(() => this.delayed.shift()?.(), delayMs);
  }
}
