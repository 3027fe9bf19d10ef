import { LocalStorage } from 'engine';

const KEY = 'selectNewServer';
const SERVER_KEY = 'selectNewServerId';

/** The player has picked a server on which he has no role: the next start there leads to the choice of a hero again. */
export function keepNewServer(serverId: number) {
  LocalStorage.setItem(KEY, '1');
  LocalStorage.setItem(SERVER_KEY, String(serverId));
}

/** He has chosen his hero, or picked a server on which he has one. */
export function forgetNewServer() {
  LocalStorage.setItem(KEY, '0');
  LocalStorage.removeItem(SERVER_KEY);
}

/** Whether that choice is still open on this server. Earlier versions did not keep which server it was. */
export function isNewServerChosen(serverId: number): boolean {
  const chosen = LocalStorage.getItem(SERVER_KEY);
  return LocalStorage.getItem(KEY) === '1' && (!chosen || chosen === String(serverId));
}
