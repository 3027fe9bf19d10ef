import { need } from '../../game/notices';

/** The whole number that a word of a command stands for; anything else refuses the command. */
export function whole(word: string | undefined): number {
  need(Number.isSafeInteger(Number(word)));
  return Number(word);
}
