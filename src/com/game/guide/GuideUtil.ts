import { GuideCfgObj } from 'com/game/guide/model/GuideCfgObj';
import { UserObj } from 'com/game/model/UserObj';

/** What the older tutorial asks for. */
export class GuideUtil {
  static clientData = {};

  /** A group without steps counts as done. */
  static isGuideComplted(id: number): boolean {
    return !GuideCfgObj.ins.getVo(id, 0) || (UserObj.ins.playerInfo.newcomerGuideIDs?.includes(id) ?? false);
  }
  /** `GuideModel` saves steps. */
  static reqSaveGuideIndex(_id: number) {}
  static canShowGoToMap1(): boolean {
    return false;
  }
}
