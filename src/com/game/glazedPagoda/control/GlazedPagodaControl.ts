import type { FIGHTARMORRESOURCE } from 'ResourceSystem/csv';
import { UIManager } from 'com/f1/ui/UIManager';
import type { BaseItemData } from 'com/game/bag/model/BaseItemData';
import { FightArmorControl } from 'com/game/fightArmor/control/FightArmorControl';
import { type Handler, single } from 'engine';

const MAIN_PANEL = 'sub.glazedPagoda.GlazedPagodaMainPanel';
const EFFECT_PANEL = 'sub.glazedPagoda.GlazedPagodaEffectPanel';

/** What the result screen opens with. The two functions read and set whether the player skips the animation. */
export interface DrawResult {
  activityId: number;
  rewardDefinesArr: BaseItemData[];
  getTickFunc(): boolean;
  setTickFunc(skips: boolean): void;
}

export class GlazedPagodaControl {
  static get ins() {
    return single(GlazedPagodaControl);
  }

  /** A tab goes by its function. */
  openMainPanel(tab = -1) {
    if (UIManager.ins.getModuleIsOpen(MAIN_PANEL)) UIManager.ins.upModuleData(MAIN_PANEL, 'jumpToTab', tab);
    else UIManager.ins.openModuleByName(MAIN_PANEL, '', [tab]);
  }
  closeMainPanel() {
    UIManager.ins.closeModuleByName(MAIN_PANEL);
  }
  openCommonLotteryResultPanel(
    activityId: number,
    rewardDefinesArr: BaseItemData[],
    getTickFunc: DrawResult['getTickFunc'],
    setTickFunc: DrawResult['setTickFunc'],
  ) {
    const result: DrawResult = { activityId, rewardDefinesArr, getTickFunc, setTickFunc };
    UIManager.ins.openModuleByName('sub.glazedPagoda.CommonLotteryResultPanel', '', result);
  }

  /** The effect screen runs the callback when its effect is over. */
  openDouKaiEffPanel(done: Handler) {
    UIManager.ins.openModuleByName(EFFECT_PANEL, '', done);
  }
  closeDouKaiEffPanel() {
    UIManager.ins.closeModuleByName(EFFECT_PANEL);
  }
  openDouKaiEffTipPanel(armour: FIGHTARMORRESOURCE) {
    FightArmorControl.ins.OpenTipForMaxPreview(armour);
  }
}
