import { HeldReward } from 'com/game/item/HeldReward';
import type { SM_LotteryDraw } from 'com/zkProtocol/lotterydraw';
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

  constructor(
    private readonly functionId: number,
    private readonly openResult: (answer: SM_LotteryDraw) => void,
  ) {
    LotteryModel.ins.on('RESP_LOTTERY_DRAW_BACK', this, this.keep);
  }

  /** When the animation is over. */
  show() {
    const { answer } = this;
    this.answer = null;
    this.isAskedFor = !answer;
    if (answer) {
      this.openResult(answer);
      this.reward.runCallback();
    }
    this.reward.items = null;
  }

  private keep(answer: SM_LotteryDraw) {
    if (answer.functionId !== this.functionId) return;
    this.answer = answer;
    if (this.isAskedFor) this.show();
  }
}
