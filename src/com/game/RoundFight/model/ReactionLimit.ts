const DEEPEST = 32;
const MOST_IN_TURN = 2000;

/** Skills and buffs can answer each other without end, as when both sides strike back. This cuts such a chain. */
export class ReactionLimit {
  private depth = 0;
  private count = 0;
  private hasWarned = false;

  startTurn() {
    this.depth = this.count = 0;
  }

  /** Runs the reaction of a passive skill or a buff, unless there have been too many. The first loss is reported. */
  run(table: '技能' | 'buff', id: number, react: () => void) {
    if (this.depth < DEEPEST && this.count < MOST_IN_TURN) {
      this.depth++;
      this.count++;
      react();
      this.depth--;
    } else if (!this.hasWarned) {
      this.hasWarned = true;
      console.warn(`${table}${id}连锁触发过多，超出的部分已忽略`);
    }
  }
}
