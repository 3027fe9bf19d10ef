import { LocalStorage } from 'engine';
import type { ServerRecord } from '../server/ServerVO';

const KEY = 'select_server';

/** Has the next start enter this server at once. */
export function keepServerSwitch(server: ServerRecord) {
  LocalStorage.setJSON(KEY, server);
}

/** The server that the player switched to in the game, before the restart that brought this run. */
export function storedServerSwitch(): ServerRecord | null {
  const record = LocalStorage.getJSON(KEY);
  if (record?.serverId) return record;
  forgetServerSwitch();
  return null;
}

/** Once it is entered or has refused: otherwise every restart would try the same server again. */
export function forgetServerSwitch() {
  LocalStorage.removeItem(KEY);
}
