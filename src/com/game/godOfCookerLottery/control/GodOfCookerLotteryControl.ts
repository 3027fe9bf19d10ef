/*
 * Opens the three panels of the floor draw, each held in one `KeptScreen` for as long as this
 * object lives, and prepares the model when it is first created.
 */
import { KeptScreen } from 'com/f1/ui/KeptScreen';
import { single } from 'engine';
import { GodOfCookerLotteryModel } from '../model/GodOfCookerLotteryModel';

const VIEWS = 'sub.godOfCooker.view';

export class GodOfCookerLotteryControl {
  static get ins() {
    return single(GodOfCookerLotteryControl);
  }

  // They belong to the screens.
  lotteryPlayAnim = false;
  lotteryActId = 0;

  private readonly lotteryPanel = new KeptScreen(`${VIEWS}.GodOfCookerLotteryPanel`);
  private readonly resultPanel = new KeptScreen(`${VIEWS}.GodOfCookerLotteryResultPanel`);
  private readonly choosePanel = new KeptScreen(`${VIEWS}.GodOfCookerLotteryChoosePanel`);

  constructor() {
    // Here the model starts to listen to the bag; without it, new tickets would not refresh the
    // dot.
    GodOfCookerLotteryModel.ins.initConfigData();
  }

  openLotteryPanel() {
    this.lotteryPanel.open();
  }
  openLotteryResultPanel() {
    this.resultPanel.open();
  }
  openChoosePanel() {
    this.choosePanel.open();
  }
}
