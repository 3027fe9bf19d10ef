/*
 * Receives the messages about the territories, stores what has to last in the two models and then
 * has the screens refresh. News of the own land also starts the next request, so one message can
 * lead to another. Search results and records go straight to their screens without being stored,
 * and rewards go to the bag.
 */
import { BadgeEnum } from 'com/badge/BadgeEnum';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import { UIManager } from 'com/f1/ui/UIManager';
import { BagControl } from 'com/game/bag/control/BagControl';
import { CommonModel } from 'com/game/common/CommonModel';
import type {
  SM_BlessedLandAutoSetting,
  SM_BlessedLandFindInfo,
  SM_BlessedLandInfo,
  SM_BlessedLandRecords,
  SM_BlessedLandReward,
  SM_BlessedLandWentInfo,
  SM_BlessedLandWorker,
} from 'com/zkProtocol/blessedland';
import { BlessedLandControl, LandScreen } from './control/BlessedLandControl';
import { BlessedLandDelegateModel } from './model/BlessedLandDelegateModel';
import { BlessedLandModel } from './model/BlessedLandModel';

const BADGES = [BadgeEnum.BLESSED_LAND_IDLE, BadgeEnum.BLESSED_LAND_HIRE, BadgeEnum.BLESSED_LAND_VIDEO];

function refresh(...screens: string[]) {
  for (const screen of screens) UIManager.ins.upModuleData(screen, 'refresh');
}

export class SM_BlessedLandInfoHandler extends BaseHandler<SM_BlessedLandInfo> {
  override action() {
    const model = BlessedLandModel.ins;
    const { protocol } = BlessedLandControl.ins;
    // Stored before the badges and screens are updated, so that whatever reads the model there
    // finds the new land.
    model.blessedLandInfo = this.message;
    for (const badge of BADGES) BadgeMgr.ins.updateBadgeState(badge);
    refresh(LandScreen.MAIN, LandScreen.MANAGE);
    // During a visit the visited land is asked for again by its account; otherwise the workers are
    // requested.
    if (model.blessedLandWentInfo) protocol.cmBlessedLandGoto(model.blessedLandWentInfo.account);
    else protocol.cmBlessedLandWorker();
    CommonModel.ins.event('CONDITION_CHANGE');
  }
}

export class SM_BlessedLandWorkerHandler extends BaseHandler<SM_BlessedLandWorker> {
  override action() {
    BlessedLandModel.ins.blessedLandWorker = this.message;
    // The search screen is included here, though news of the land itself leaves it out.
    refresh(LandScreen.MAIN, LandScreen.MANAGE, LandScreen.SEARCH);
  }
}

export class SM_BlessedLandWentInfoHandler extends BaseHandler<SM_BlessedLandWentInfo> {
  override action() {
    // Nobody would drop the visit again after the board has closed.
    if (UIManager.ins.getModuleIsOpen(LandScreen.MAIN)) {
      BlessedLandModel.ins.blessedLandWentInfo = this.message;
      refresh(LandScreen.MAIN);
    }
    // Both screens close even when the visit was dropped above, so neither is left over from a
    // board that is gone.
    UIManager.ins.closeModuleByName(LandScreen.SEARCH);
    UIManager.ins.closeModuleByName(LandScreen.RECORD);
  }
}

export class SM_BlessedLandFindInfoHandler extends BaseHandler<SM_BlessedLandFindInfo> {
  override action() {
    UIManager.ins.upModuleData(LandScreen.SEARCH, 'refresh', this.message);
  }
}

export class SM_BlessedLandRecordsHandler extends BaseHandler<SM_BlessedLandRecords> {
  override action() {
    // The message is given twice, once for a record screen that is already open and once for one
    // that has to be opened first.
    UIManager.ins.upModuleDataOrOpen(LandScreen.RECORD, 'setData', [this.message], 'setData', this.message);
  }
}

export class SM_BlessedLandRewardHandler extends BaseHandler<SM_BlessedLandReward> {
  override action() {
    BagControl.ins.OnGetItemMap(this.message.rewardItemMap);
    // The spot whose details are shown has paid out, so its panel closes along with the reward.
    UIManager.ins.closeModuleByName(LandScreen.DETAIL);
  }
}

export class SM_BlessedLandAutoSettingHandler extends BaseHandler<SM_BlessedLandAutoSetting> {
  override action() {
    BlessedLandDelegateModel.ins.setInfo(this.message);
  }
}
