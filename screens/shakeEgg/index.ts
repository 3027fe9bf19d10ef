/*
 * Builds the egg board, with tabs for drawing, bosses and packs, and the pop-up for rewards. The
 * answer to a draw goes into the model; on the model's UPDATE_SHOW_EFF the control opens the
 * pop-up, which reads its rewards from that same model and has the control refresh the view when
 * it closes.
 */
import { CommonActivityCfgObj } from 'com/game/commonActivity/CommonActivityCfgObj';
import { drawnEggs, EGG_DRAW_FUNCTION, EggActivity } from 'com/game/commonActivity/eggs';
import { ShakeEggControl } from 'com/game/commonActivity/ShakeEggControl';
import { ShakeEggRedMgr } from 'com/game/commonActivity/ShakeEggRedMgr';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { drawTab, onAnswer } from '../activities/drawTab';
import { packsTab, timeLeft } from '../activities/tabs';
import { bossesTab } from '../kelderChallenge/bossesTab';
import { board, isLit, result, type Screens, say } from '../kit';

const ShakeEggMainView = board((screen) => {
  const control = ShakeEggControl.ins;
  const { model } = control;
  onAnswer(screen, EGG_DRAW_FUNCTION, (answer) => model.updateData(answer));
  screen.listen(model, 'UPDATE_SHOW_EFF', () => control.openShakeEggRewardPop());
  // The groups are taken in the order gold, silver, bronze. Each sum is what is left: totals of 10
  // and 5 with 3 of the first drawn give 12. An egg without an entry in drawnEggs counts as not
  // drawn.
  const [gold, silver, bronze] = CommonActivityCfgObj.ins
    .getEggByQuality(EggActivity.DRAW)
    .map((eggs) => eggs.reduce((left, { id, totalNum }) => left + totalNum - (drawnEggs().get(id) ?? 0), 0));
  return {
    title: say('扭蛋', 'Lucky Eggs'),
    lines: [timeLeft(screen, EggActivity.EVENT)],
    tabs: [
      drawTab(screen, EGG_DRAW_FUNCTION, {
        label: say('摇一摇', 'Shake'),
        dot: isLit(ReddotConst.SHAKE_EGG),
        rows: [
          { label: say('金蛋', 'Gold eggs'), value: gold },
          { label: say('银蛋', 'Silver eggs'), value: silver },
          { label: say('铜蛋', 'Bronze eggs'), value: bronze },
        ],
        onDraw: () => (model.eggFlag = true),
      }),
      bossesTab(screen, EggActivity.BOSSES),
      packsTab(screen, EggActivity.GIFTS),
    ],
    onOpen() {
      // The flag is cleared before updateRed runs, and the redraw comes last, because the dot on
      // the first tab is read while the board is built.
      ShakeEggRedMgr.ins.eggFlag = false;
      ShakeEggRedMgr.ins.updateRed();
      screen.redraw();
    },
  };
});

/**
 * The rewards are read inside the function, so a redraw on upView shows those the model holds by
 * then.
 */
const ShakeEggRewardPop = result(
  () => ({ rewards: ShakeEggControl.ins.model.rewards, onClose: () => ShakeEggControl.ins.refreshView() }),
  { redrawOn: ['upView'] },
);

export default {
  'sub.commonActivity.shakeEgg.ShakeEggMainView': ShakeEggMainView,
  'sub.commonActivity.shakeEgg.view.ShakeEggRewardPop': ShakeEggRewardPop,
} satisfies Screens;
