import { BagModel } from 'com/game/bag/model/BagModel';
import { NewBoxControl } from 'com/game/newBox/control/NewBoxControl';
import { NewBoxModel } from 'com/game/newBox/model/NewBoxModel';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { ToolKit } from 'com/utils/ToolKit';
import { dialog, say, stepper } from '../kit';
import { CLOCK_FORMAT } from './levelUpClock';

/** Setting: "item_seconds". */
const SPEED_UP_ITEM = 100106;

/** Spends items on a running level-up of the box. */
export const NewBoxSpeedPanel = dialog(({ watch, keep, secondsUntil, countdown }) => {
  const end = watch(NewBoxModel.ins, 'UPDATE_MAIN_MOX_INFO').mainMsg?.levelUpMs?.toNumber();
  if (!end) return null;
  const [itemId, secondsEach] = ConfigValueHelper.getNumberArray(SPEED_UP_ITEM);
  const most = Math.min(Math.ceil(secondsUntil(end) / secondsEach), BagModel.ins.getItemNumByModelId(itemId));
  const count = keep('count', most);
  const steps = stepper(count, most);
  const saved = ToolKit.timerFormat(count.value * secondsEach, CLOCK_FORMAT);
  const speedUp = () =>
    BagModel.ins.checkIsEnough(itemId, count.value) && NewBoxControl.ins.protocol.reqMainBoxSpeedUp(count.value);
  return {
    title: say('加速升级', 'Speed up'),
    lines: [
      { label: say('还要', 'Time left'), value: countdown(end) },
      { label: say('减少', 'Saves'), value: saved, tone: 'good' },
      { tiles: [{ item: [itemId, count.value], isCost: true }] },
      steps,
    ],
    buttons: [{ label: say('加速', 'Speed up'), tap: speedUp }],
  };
});
