/*
 * Fits the shared draw tab to the hidden weapons: the answer to a draw opens the reward view.
 */
import { HiddenWeaponLotteryControl } from 'com/game/hiddenWeaponLottery/control/HiddenWeaponLotteryControl';
import {
  HIDDEN_WEAPON_DRAW,
  HiddenWeaponLotteryModel,
} from 'com/game/hiddenWeaponLottery/model/HiddenWeaponLotteryModel';
import { drawTab, onAnswer } from '../activities/drawTab';
import type { Tab } from '../kit';
import type { Visit } from '../kit/Visit';

export function hiddenWeaponDrawTab(screen: Visit): Tab {
  const control = HiddenWeaponLotteryControl.ins;
  onAnswer(screen, HIDDEN_WEAPON_DRAW, (answer) => control.openRewardView(answer));
  return {
    ...drawTab(screen, HIDDEN_WEAPON_DRAW, { dot: HiddenWeaponLotteryModel.ins.checkIsRed() }),
    // Showing the tab sets the control's flag for today. It stands after the spread, so it takes
    // precedence over an onShow from there.
    onShow: () => (control.isRedToday = true),
  };
}
