import { randomUUID } from 'node:crypto';
import { mkdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { type PageServer, sendText } from '../server/http';

const PATIENCE_MS = 5000;

/** Another world keeps its players in the same file. */
export class PlayersTaken extends Error {}

/**
 * Takes the players' file for the world at this address; two worlds would each undo what the other has saved. A mark
 * beside the file names a page that this world alone has, so a world that was killed leaves a mark that leads nowhere.
 * The page tells which file the mark is, so a mark that was copied with the players counts for nothing. The function
 * returned gives the file back.
 */
export async function claimPlayers(file: string, url: string, pages: PageServer): Promise<() => void> {
  const mark = `${file}.world`;
  const own = url + randomUUID();
  pages.routes.set(new URL(own).pathname, (_url, _request, response) => sendText(response, numberOf(mark), '.txt'));
  mkdirSync(dirname(file), { recursive: true });
  for (let holder = leaveMark(mark, own); holder !== own; holder = leaveMark(mark, own)) {
    if (await isAnswered(holder, mark)) {
      pages.server.close();
      throw new PlayersTaken(
        `A world runs already at ${new URL('/', holder)} and keeps its players in ${file}.\n` +
          'To start another one beside it, give it players of its own: PLAYERS=saves/other.json npm start',
      );
    }
    // Unless yet another world has been quicker.
    if (readFileSync(mark, 'utf8') === holder) rmSync(mark);
  }
  return () => rmSync(mark, { force: true });
}

/** Gives what the mark says then: a mark that is there stays. */
function leaveMark(mark: string, address: string): string {
  try {
    writeFileSync(mark, address, { flag: 'wx' });
    return address;
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code !== 'EEXIST') throw error;
    return readFileSync(mark, 'utf8');
  }
}

/** What the disk numbers the file, whatever path leads to it. On Windows that can be more than a plain number holds. */
function numberOf(file: string): string {
  return String(statSync(file, { bigint: true }).ino);
}

async function isAnswered(address: string, mark: string): Promise<boolean> {
  try {
    const answer = await fetch(address, { signal: AbortSignal.timeout(PATIENCE_MS) });
    return (await answer.text()) === numberOf(mark);
  } catch (error) {
    // A world that is held up takes connections all the same.
    return (error as Error).name === 'TimeoutError';
  }
}
