import { LocalStorage } from 'engine';
import type { ServerRecord } from './server/ServerVO';

const KEY = 'select_server';

/** The server that the player switched to in the game, before the restart that brought this run. */
export function storedServerSwitch(): ServerRecord | null {
  const record = LocalStorage.getJSON(KEY);
  if (record?.serverId) return record;
  forgetServerSwitch();
  return null;
}

/** Also when entering was refused: otherwise every restart would try the same server again. */
export function forgetServerSwitch() {
  LocalStorage.removeItem(KEY);
}
