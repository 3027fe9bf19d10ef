import type { SM_LotteryDraw } from 'com/zkProtocol/lotterydraw';
import { LotteryModel } from './LotteryModel';

/** Presents the answer to a draw once, as soon as it has come and the screen has asked for it, in either order. */
export class HeldDraw {
  /** It waits for the screen; a later one takes its place. */
  answer: SM_LotteryDraw | null = null;
  /** The screen waits for the answer. */
  isAskedFor = false;

  constructor(
    private readonly functionId: number,
    private readonly present: (answer: SM_LotteryDraw) => void,
  ) {
    LotteryModel.ins.on('RESP_LOTTERY_DRAW_BACK', this, this.keep);
  }

  show() {
    const { answer } = this;
    this.answer = null;
    this.isAskedFor = !answer;
    if (answer) this.present(answer);
  }

  private keep(answer: SM_LotteryDraw) {
    if (answer.functionId !== this.functionId) return;
    this.answer = answer;
    if (this.isAskedFor) this.show();
  }
}
