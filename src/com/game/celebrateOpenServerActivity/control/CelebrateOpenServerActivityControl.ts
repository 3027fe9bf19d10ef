import type { MALLRESOURCE } from 'ResourceSystem/csv';
import { sortRows } from 'ResourceSystem/data/rows';
import { UIManager } from 'com/f1/ui/UIManager';
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import type { ActivityQuestData } from 'com/game/activity/model/ActivityQuestData';
import { buysLeft, isFreePack } from 'com/game/activity/model/offers';
import { questEntries } from 'com/game/activity/model/sortedQuests';
import { QuirkyExperienceModel } from 'com/game/quirkyExperience/model/QuirkyExperienceModel';
import { ActivityQuestType } from 'com/game/serverOpen/model/ActivityQuestType';
import { single } from 'engine';
import { CelebrateOpenServerActivityModel, type Entry } from '../model/CelebrateOpenServerActivityModel';
import { CelebrateOpenServerActivityProtocal } from '../protocal/CelebrateOpenServerActivityProtocal';

const PANEL = 'sub.celebrateOpenServerActivity.view.CelebrateOpenServerActivityPanel';

export class CelebrateOpenServerActivityControl {
  static get ins() {
    return single(CelebrateOpenServerActivityControl);
  }

  get protocol() {
    return CelebrateOpenServerActivityProtocal.ins;
  }

  openCelebratyOpenServerMainPanel() {
    UIManager.ins.openModuleByName(PANEL);
  }
  closeCelebratyOpenServerMainPanel() {
    UIManager.ins.closeModuleByName(PANEL);
  }

  /** The kind of the screen's tab at that place. */
  GetTypeByIdx(index: number): number | undefined {
    const { exChangeType, missionType, giftPackageType } = CelebrateOpenServerActivityModel.ins;
    return [exChangeType, missionType, giftPackageType][index];
  }

  /** What has a price and is sold out comes last. */
  getExChangeDatas(): Entry<MALLRESOURCE>[] {
    return sortRows(
      CelebrateOpenServerActivityModel.ins.GetCelebratyOpenServerDatas(),
      (entry) => Number(entry.data.consumeDef.length > 0 && isSoldOut(entry)),
      ({ data }) => data.index,
    );
  }
  getTaskAndSortDatas(): Entry<ActivityQuestData>[] {
    const moduleId = ActivityQuestType.Celebraty_OpenServer;
    return questEntries(ActivityModel.CELEBRATY_MISSION, ActivityModel.ins.getTaskVOs(moduleId), moduleId);
  }
  /** Free packs first, sold out ones last. */
  getCelebratyOpenServerGiftPackageAndSort(): Entry<MALLRESOURCE>[] {
    return sortRows(
      CelebrateOpenServerActivityModel.ins.GetCelebratyOpenServerGiftDatas(),
      (entry) => (isSoldOut(entry) ? 2 : Number(!isFreePack(entry.data))),
      ({ data }) => data.index,
    );
  }

  /** Passes changes of the dispel event's activities on to that event. */
  HandlerRedPoint(activityId: number) {
    const ofDispel = [
      ActivityModel.GODWEAPONDISPEALEVIL_MISSIONID,
      ActivityModel.GODWEAPONDISPEALEVIL_GIFTPACKAGEID,
      ActivityModel.GODWEAPONDISPEALEVIL_RECHARGEID,
    ];
    if (ofDispel.includes(activityId)) QuirkyExperienceModel.ins.checkMainButtonRed();
  }
}

function isSoldOut({ type, data }: Entry<MALLRESOURCE>): boolean {
  return buysLeft(ActivityModel.ins.GetInfoDicByActivityId(type), data) <= 0;
}
