import { UIManager } from 'com/f1/ui/UIManager';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import type {
  SM_LingBingChallengeResult,
  SM_LingBingLootResult,
  SM_LingBingSettleAlertWin,
} from 'com/zkProtocol/lingbing';
import { single } from 'engine';

const CAMP_FUNCTION = 31283;
const MAIN = 'sub.lingBing.LingBingMainPanel';

/** The screens of the ice challenge. */
export class LingBingControl {
  static get ins() {
    return single(LingBingControl);
  }

  openLingBingMainPanel() {
    if (UIOperUtil.checkOpen(CAMP_FUNCTION, true)) UIManager.ins.openModuleByName(MAIN);
  }
  openLingBingBossPanel() {
    UIManager.ins.openModuleByName('sub.lingBing.LingBingBossPanel');
  }
  openLingBingLootPanel() {
    UIManager.ins.openModuleByName('sub.lingBing.LingBingLootPanel');
  }
  openLingBingRecordPanel() {
    UIManager.ins.openModuleByName('sub.lingBing.LingBingRecordPanel');
  }
  openLingBingRewardPanel() {
    UIManager.ins.openModuleByName('sub.lingBing.LingBingRewardPanel');
  }

  openLingBingSuccessPanel(result: SM_LingBingLootResult) {
    UIManager.ins.openModuleByName('sub.lingBing.LingBingSuccessPanel', 'setData', result);
  }
  openLingBingBossSuccessPanel(result: SM_LingBingChallengeResult) {
    UIManager.ins.openModuleByName('sub.lingBing.LingBingBossSuccessPanel', 'setData', result);
  }
  /** Only over the main screen. */
  openLingBingEndPanel(settlement: SM_LingBingSettleAlertWin) {
    if (!UIManager.ins.getModuleIsOpen(MAIN)) return;
    UIManager.ins.openModuleByName('sub.lingBing.LingBingEndPanel', 'setData', settlement);
  }
}
