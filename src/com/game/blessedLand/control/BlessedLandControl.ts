import { UIManager } from 'com/f1/ui/UIManager';
import { BlessedLandProtocol } from 'com/game/blessedLand/protocol/BlessedLandProtocol';
import type { ResourceVO } from 'com/zkProtocol/blessedland';
import { single } from 'engine';

export const LandScreen = {
  MAIN: 'sub.blessedLand.view.BlessedLandMainPanel',
  MANAGE: 'sub.blessedLand.view.BlessedLandManagePanel',
  SEARCH: 'sub.blessedLand.view.BlessedLandSearchPanel',
  RECORD: 'sub.blessedLand.view.BlessedLandRecordPanel',
  DETAIL: 'sub.blessedLand.view.BlessedLandResourceDetailPanel',
} as const;

/** The territories, where workers gather on the player's own land and grab on those of others. */
export class BlessedLandControl {
  static get ins() {
    return single(BlessedLandControl);
  }

  readonly protocol = new BlessedLandProtocol();

  // What the screens keep here.
  isRefreshItem = false;
  noRefreshBox = false;

  openBlessedLandMainPanel() {
    this.protocol.cmBlessedLandPanel();
    UIManager.ins.openModuleByName(LandScreen.MAIN);
  }
  openBlessedLandResourceDetailPanel(spot: ResourceVO) {
    UIManager.ins.openModuleByName(LandScreen.DETAIL, '', [spot]);
  }
}
