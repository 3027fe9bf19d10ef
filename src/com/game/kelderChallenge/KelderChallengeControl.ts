import { UIManager } from 'com/f1/ui/UIManager';
import { EventDispatcher, single } from 'engine';
import { KelderChallengeModel } from './KelderChallengeModel';
import { KelderChallengeProtocol } from './KelderChallengeProtocol';

const MAIN_VIEW = 'sub.kelderChallenge.KelderMainView';

/** "UPDATE_LIST" follows each list of beaten bosses. */
export class KelderChallengeControl extends EventDispatcher<'UPDATE_LIST'> {
  static get ins() {
    return single(KelderChallengeControl);
  }

  readonly model: KelderChallengeModel = new KelderChallengeModel(this);

  get protocol(): KelderChallengeProtocol {
    return KelderChallengeProtocol.ins;
  }

  openView() {
    UIManager.ins.openModuleByName(MAIN_VIEW);
  }
  closeView() {
    UIManager.ins.closeModuleByName(MAIN_VIEW);
  }
}
