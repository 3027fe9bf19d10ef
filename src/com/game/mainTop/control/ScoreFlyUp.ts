import { FightNumChangeItem } from 'com/game/attribute/view/FightNumChangeItem';
import type { FlyRecord } from 'com/game/attribute/view/IFlyAction';
import { Handler, loader, timer } from 'engine';

export const SCORE_CHANGE = 2;
const ATLAS = 'res/_fightUp.json';
/** Changes that follow each other faster are shown as one. */
const CATCH_TIME = 200;

/** Shows how the player's battle score changes. */
export class ScoreFlyUp {
  private curVal = 0;
  private oldVal = 0;
  private isCatching = false;
  private item: FightNumChangeItem | null = null;

  /** Waits for further changes, and shows them from the first old score to the last new one. */
  add(score: number, oldScore: number) {
    if (!this.isCatching) this.oldVal = oldScore;
    this.isCatching = true;
    this.curVal = score;
    timer.once(CATCH_TIME, this, this.load);
  }

  /** Shows a change at once, in place of the one that plays. */
  play(record: FlyRecord) {
    this.item ??= new FightNumChangeItem();
    this.item.stop();
    this.item.play(record);
  }

  private load() {
    loader.load(ATLAS, Handler.create(this, this.show), null, 'atlas');
  }

  /** Without its pictures the change goes by unseen, and the next one has its chance. */
  private show(atlas?: unknown) {
    const { curVal, oldVal } = this;
    this.isCatching = false;
    // Changes that came while the pictures loaded are in it.
    timer.clear(this, this.load);
    if (atlas) this.play({ type: SCORE_CHANGE, data: curVal - oldVal, curVal, oldVal });
  }
}
