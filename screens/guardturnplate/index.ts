/*
 * Puts together the guard wheel board from the shared activity tabs: the draw, its tasks, the gift
 * packs and a shop, under a line with the time left. The draw holds back its reward through the
 * model.
 */
import { GuardTaskModule, Turnplate } from 'com/game/guardActivity/constants';
import { GuardActivityModel } from 'com/game/guardActivity/model/GuardActivityModel';
import { packsTab, tasksTab, timeLeft } from '../activities/tabs';
import { heldDrawTab } from '../guardActivity/heldDrawTab';
import { board, type Screens, say } from '../kit';

const GuardTurnplateActPanel = board((screen) => {
  const model = GuardActivityModel.ins;
  return {
    title: say('守护转盘', 'Guard Wheel'),
    lines: [timeLeft(screen, Turnplate.DRAW_ACTIVITY)],
    tabs: [
      heldDrawTab(screen, Turnplate.DRAW_FUNCTION, model, model.checkGuardTurnplateActRed()),
      tasksTab(screen, GuardTaskModule.TURNPLATE),
      packsTab(screen, Turnplate.GIFT_ACTIVITY),
      packsTab(screen, Turnplate.SHOP_ACTIVITY, { label: say('商店', 'Shop') }),
    ],
    // The model is the holder given to heldDrawTab, so closing during the delay still shows the
    // reward.
    onClose: () => model.showReward(),
  };
});

export default { 'sub.guardturnplate.GuardTurnplateActPanel': GuardTurnplateActPanel } satisfies Screens;
