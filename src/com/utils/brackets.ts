import { Params } from 'app';
import { HtmlTextUtil } from './HtmlTextUtil';

const FULL_WIDTH = /^(zh|jp)/;

/** A remark behind other words, in the brackets of the player's language, and with a colour as markup. */
export function inBrackets(remark: string, color?: string): string {
  const [space, whole] = FULL_WIDTH.test(Params.Language) ? ['', `（${remark}）`] : [' ', `(${remark})`];
  // Overseas, markup parts its colours by a space of its own unless one stands before them.
  return space + (color ? HtmlTextUtil.color(whole, color) : whole);
}
