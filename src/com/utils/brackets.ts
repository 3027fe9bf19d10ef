import { Params } from 'app';

const FULL_WIDTH = /^(zh|jp)/;

/** A remark behind other words, in the brackets of the player's language. */
export function inBrackets(remark: string): string {
  return FULL_WIDTH.test(Params.Language) ? `（${remark}）` : ` (${remark})`;
}
