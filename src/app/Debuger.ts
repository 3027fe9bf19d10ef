import { page } from './page';

const MAX_LENGTH = 1000;

/** A short log of the launcher, newest entry first, for the game's developer console. */
export class Debuger {
  static str = '';

  static Log(text: string) {
    Debuger.str = `${text}\r\n${Debuger.str}`.slice(0, MAX_LENGTH);
  }

  /** Writes the log to the game's on-screen log. */
  static show() {
    const log = page.com?.utils?.GameLog;
    log?.clearScreen();
    log?.traceToScreen(Debuger.str);
  }
}
