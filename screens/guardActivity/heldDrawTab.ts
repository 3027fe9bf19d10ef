import { LotteryModel } from 'com/game/lottery/model/LotteryModel';
import { drawTab } from '../activities/drawTab';
import type { Screen, Tab } from '../kit';

/** Stands for the animation of the draw. */
const SPIN_MS = 600;

interface RewardHolder {
  setDelayHandler(): void;
  showReward(): void;
}

/** A draw whose reward shows a moment after the answer. The board calls `showReward` too, as it closes. */
export function heldDrawTab(screen: Screen, functionId: number, holder: RewardHolder, dot: boolean): Tab {
  screen.listen(LotteryModel.ins, 'RESP_LOTTERY_DRAW_BACK', () => screen.after(SPIN_MS, () => holder.showReward()));
  return drawTab(screen, functionId, { dot, onDraw: () => holder.setDelayHandler() });
}
