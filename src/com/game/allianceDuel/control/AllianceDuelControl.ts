/*
 * Decides which panel of the alliance duel fits the moment and opens it. The choice rests on
 * `AllianceDuelModel`, which in turn uses this control's `protocol` to ask for the pairing and its
 * dispatcher to announce changes.
 */
import { UIManager } from 'com/f1/ui/UIManager';
import type { SM_BrawlingFightResult } from 'com/zkProtocol/alliancebrawling';
import { EventDispatcher, single } from 'engine';
import { AllianceDuelConst } from '../model/AllianceDuelConst';
import { AllianceDuelModel } from '../model/AllianceDuelModel';
import { ADuelProtocol } from '../protocol/ADuelProtocol';

const SIGN_UP_PANEL = 'sub.allianceDuel.view.ADuelSignUpPanel';
const FIGHT_PANEL = 'sub.allianceDuel.view.AllianceDuelPanel';
const SHOW_PANEL = 'sub.allianceDuel.view.ADuelShowPanel';

export class AllianceDuelControl extends EventDispatcher<typeof AllianceDuelConst.ON_INFO_UPDATE> {
  static get ins() {
    return single(AllianceDuelControl);
  }

  readonly protocol = new ADuelProtocol();
  /** Kept for the screens. */
  selectIndex = 0;

  /**
   * Whoever has not signed up gets the sign-up panel in every phase. The fight panel needs the
   * fight phase, an opponent and a duel that is still open.
   */
  getCurStatePanelName(): string {
    const { isAlreadySignUp, curState, isBye, selfDuelInfo, otherDuelInfo } = AllianceDuelModel.ins;
    if (!isAlreadySignUp) return SIGN_UP_PANEL;
    if (curState === AllianceDuelConst.STATE_END_SHOW) return SHOW_PANEL;
    if (curState !== AllianceDuelConst.STATE_FIGHT) return SIGN_UP_PANEL;
    // Both sides must be known and have a non-zero status. Statuses 1 and 0 leave the duel open,
    // and so does a side that is missing.
    const isDecided = [selfDuelInfo, otherDuelInfo].every((side) => side && side.status !== 0);
    return isBye || isDecided ? SHOW_PANEL : FIGHT_PANEL;
  }

  openEnterPanel() {
    // The phase is worked out from the schedule, so without one no panel is opened.
    if (!AllianceDuelModel.ins.smBrawlingTime) return console.error('the alliance duel has no schedule');
    const panel = this.getCurStatePanelName();
    // Asks for a fresh pairing without waiting for it; the panel opens at once with what the model
    // holds.
    if (panel !== SIGN_UP_PANEL) this.protocol.cmBrawlingView();
    UIManager.ins.openModuleByName(panel);
  }

  openResultPanel(result: SM_BrawlingFightResult) {
    UIManager.ins.openModuleByName('sub.allianceDuel.view.ADuelFightResult', '', { result });
  }
}
