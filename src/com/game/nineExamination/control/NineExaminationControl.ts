/*
 * Ties the feature together: it owns the one model and the one protocol, opens the panels by
 * module name and shows the outcome of a fight. Handlers reach the model through GetModel, while
 * screens can listen for events on this control.
 */
import { UIManager } from 'com/f1/ui/UIManager';
import { FightResult } from 'com/game/battleVision/constant/codes';
import { itemInfosOf, leavingDungeon, openFailurePanel, openWinPanel } from 'com/game/fightResult/results';
import { MissionEndCfgObj } from 'com/game/missionEnd/model/MissionEndCfgObj';
import { TableWordIndex } from 'com/utils/TableWordIndex';
import type { ItemTipMesg } from 'com/zkProtocol/item';
import { EventDispatcher, single } from 'engine';
import { NineExaminationModel } from '../model/NineExaminationModel';
import { NineExaminationProtocol } from '../protocol/NineExaminationProtocol';

const FAILURE_KIND = 18;

export class NineExaminationControl extends EventDispatcher<'GET_MAIN_INFO' | 'HERO_INFO_CHANGED' | 'OPEN_REWARD_BOX'> {
  static get ins() {
    return single(NineExaminationControl);
  }

  /**
   * Built together with the control, so everyone who goes through `ins` shares the same data.
   */
  private readonly model = new NineExaminationModel();
  private readonly protocol = new NineExaminationProtocol();

  GetModel(): NineExaminationModel {
    return this.model;
  }
  GetProtocol(): NineExaminationProtocol {
    return this.protocol;
  }

  OpenMainPanel() {
    UIManager.ins.openModuleByName('sub.nineExamination.NineExaminationMainPanel');
  }
  OpenMissionPanel(param: unknown) {
    UIManager.ins.openModuleByName('sub.nineExamination.NineExaminationMissionPanel', '', param);
  }
  OpenRewardPanel() {
    UIManager.ins.openModuleByName('sub.nineExamination.NineExaminationRewardPanel');
  }
  OpenBoxPanel(param: unknown) {
    UIManager.ins.openModuleByName('sub.nineExamination.NineExaminationOpenBoxPanel', '', param);
  }

  /** `showReward` is a reward row whose items are shown after those received; 0 for none. */
  OnFightResult(result: number, items: readonly ItemTipMesg[], showReward: number) {
    // A result other than WIN ends here, and neither received nor further items are shown.
    if (result !== FightResult.WIN) return openFailurePanel(FAILURE_KIND);
    // Parsed rewards call the item `modelId`, while received ones use `itemModelId`; the mapping
    // lets both stand in one list. An id without a row passes undefined to the parser.
    const further = TableWordIndex.ins
      .getParseRewardObjByDefs(MissionEndCfgObj.ins.getItemById(showReward)?.rewardDefs)
      .map(({ modelId, num }) => ({ itemModelId: modelId, num }));
    // Two received items and one further item give a list of three, with the further one last.
    openWinPanel({ itemInfos: itemInfosOf([...items, ...further]), callback: leavingDungeon() });
  }
}
