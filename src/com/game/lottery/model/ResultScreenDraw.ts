import { HeldReward } from 'com/game/item/HeldReward';
import type { SM_LotteryDraw } from 'com/zkProtocol/lotterydraw';
import { type Handler, timer } from 'engine';
import { LotteryModel } from './LotteryModel';

/** All such draws share it. */
const REWARD_SOURCE = 12901;

/**
 * A draw that a result screen of its own shows, in the place of the reward pop-up. It opens once, as soon as the answer
 * has come and the draw's animation is over, in either order.
 */
export class ResultScreenDraw {
  /** It waits for the animation; a later one takes its place. */
  answer: SM_LotteryDraw | null = null;
  /** The animation is over, and the answer has not come. */
  isAskedFor = false;
  /** Its callback runs once the result screen is open. */
  readonly reward = new HeldReward(REWARD_SOURCE);
  private askedAt = 0;
  /** Answers that nobody will ask for: of draws asked for together only the first one shows, the others pop up. */
  private spare = 0;

  constructor(
    private readonly functionId: number,
    private readonly openResult: (answer: SM_LotteryDraw) => void,
  ) {
    LotteryModel.ins.on('RESP_LOTTERY_DRAW_BACK', this, this.keep);
  }

  /** Leaves behind what is left of earlier draws: their answer may have been lost, or their screen has closed. */
  begin(callback: Handler | null) {
    this.answer = null;
    // A screen without an animation may have asked for this draw a moment ago.
    if (this.askedAt !== timer.currTimer) {
      this.isAskedFor = false;
      this.spare = 0;
    }
    this.reward.items = null;
    this.reward.release();
    this.reward.hold(callback);
  }

  /** When the animation is over. */
  show() {
    const { answer } = this;
    this.answer = null;
    if (!answer) this.spare = this.isAskedFor ? this.spare + 1 : 0;
    this.isAskedFor = !answer;
    this.askedAt = timer.currTimer;
    if (answer) {
      this.openResult(answer);
      this.reward.runCallback();
    }
    this.reward.items = null;
  }

  private keep(answer: SM_LotteryDraw) {
    if (answer.functionId !== this.functionId) return;
    if (!this.isAskedFor && this.spare > 0) {
      this.spare--;
      return;
    }
    // The reward of a second draw has popped up by itself. Now its answer is the one to show, so they change places.
    if (this.answer) this.reward.popUp();
    this.answer = answer;
    if (this.isAskedFor) this.show();
  }
}
