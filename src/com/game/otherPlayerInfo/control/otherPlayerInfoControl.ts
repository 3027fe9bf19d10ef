import { UIManager } from 'com/f1/ui/UIManager';
import { AttributeType } from 'com/game/attribute/AttributeType';
import { single } from 'engine';
import { otherPlayerInfoModel } from '../model/otherPlayerInfoModel';
import type { otherPlayerParam } from '../model/otherPlayerParam';
import { otherPlayerInfoProtocal } from '../protocal/otherPlayerInfoProtocal';

export class otherPlayerInfoControl {
  static get ins() {
    return single(otherPlayerInfoControl);
  }

  /** For the next details screen; it stays until a caller replaces it. */
  reqParam: otherPlayerParam | null = null;

  get protocol(): otherPlayerInfoProtocal {
    return otherPlayerInfoProtocal.ins;
  }

  getAttriute(name: string): number {
    return otherPlayerInfoModel.ins.getAttrValue(AttributeType.string2NumKey(name));
  }

  OpenCheckOtherPlayerInfoPanel() {
    UIManager.ins.openModuleByName('sub.otherPlayerInfo.view.OtherPlayerInfoMainPanel');
  }
  OpenOtherPlayerWingPrePanel() {
    UIManager.ins.openModuleByName('sub.otherPlayerInfo.view.OtherPlayerWingRefinePreViewPanel');
  }
}
