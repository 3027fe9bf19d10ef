import { PlayerModel } from 'com/game/player/model/PlayerModel';
import { replaceJobStr } from 'com/utils/zkutil/texts';

/** An item's name or description as the player reads it: some have a word that depends on his martial soul. */
export function inOwnWords(text: string): string {
  return replaceJobStr(text, PlayerModel.ins.dezarId);
}
