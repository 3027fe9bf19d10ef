import type { Handler } from 'engine';
import type { GugeAni } from './GugeAni';

/** A player that waits for a skeleton file. */
export class GugeAniLoadVo {
  caller: GugeAni | null = null;
  url: string | null = null;
  /** Runs when the file's template is there. */
  parseCompleteHandler: Handler | null = null;
}
