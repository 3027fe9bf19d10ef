import { Params } from 'app';

/**
 * A text in the player's language; those who do not read Chinese get the English one. Unit tests choose their language
 * after the screens have loaded, so what is said outside any function is English there.
 */
export function say(chinese: string, english: string): string {
  return !Params.Language || Params.Language.startsWith('zh') ? chinese : english;
}
