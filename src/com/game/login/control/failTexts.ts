import { LangControl } from 'app';
import { Lan } from 'com/lan/Lan';

// Why the connection is over, by the code that the server gave. Texts from 20000 on are the launcher's.

/** In the game. */
const inGame: Record<number, number> = { 9: 11791, 10: 20038, 14: 11793, 16: 11794, 17: 11795, 18: 11796, 21: 20037 };
/** While the launcher still covers it. */
const inLauncher: Record<number, number> = { 10: 20038, 20: 20037, 21: 20037 };
/** The same, when the client cannot go on whatever the code. */
const lostInLauncher: Record<number, number> = { 10: 11792, 20: 20037, 21: 20037 };

export function failText(code: number, isInGame: boolean): string {
  return isInGame ? textOf(inGame[code] ?? 11797, code) : textOf(inLauncher[code] ?? 11790);
}

export function lostText(code: number, isInGame: boolean): string {
  return textOf(isInGame ? 11789 : (lostInLauncher[code] ?? 20013));
}

function textOf(id: number, code?: number): string {
  return id >= 20000 ? LangControl.getI18(id) : Lan.getLan(id, code === undefined ? null : [code]);
}
