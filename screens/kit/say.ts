import { Params } from 'app';

/** A text in the player's language. Those who do not read Chinese get the English one. */
export function say(chinese: string, english: string): string {
  return !Params.Language || Params.Language.startsWith('zh') ? chinese : english;
}
