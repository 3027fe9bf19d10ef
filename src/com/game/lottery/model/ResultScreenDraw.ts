import { HeldReward } from 'com/game/item/HeldReward';
import type { SM_LotteryDraw } from 'com/zkProtocol/lotterydraw';
import { HeldDraw } from './HeldDraw';

/** All such draws share it. */
const REWARD_SOURCE = 12901;

/** A draw that is shown by a result screen of its own, in the place of the reward pop-up. */
export class ResultScreenDraw {
  /** Its callback runs once the result screen is open. */
  readonly reward = new HeldReward(REWARD_SOURCE);
  readonly held: HeldDraw;

  constructor(functionId: number, openResult: (answer: SM_LotteryDraw) => void) {
    this.held = new HeldDraw(functionId, (answer) => {
      openResult(answer);
      this.reward.runCallback();
    });
  }

  /** When the draw's animation is over, whether or not the answer has come. */
  show() {
    this.held.show();
    this.reward.items = null;
  }
}
