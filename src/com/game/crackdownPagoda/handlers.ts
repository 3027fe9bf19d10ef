import { BadgeEnum } from 'com/badge/BadgeEnum';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import { UIManager } from 'com/f1/ui/UIManager';
import { CommonModel } from 'com/game/common/CommonModel';
import {
  itemInfosOf,
  leaveDungeon,
  openFailurePanel,
  openWinPanel,
  playWinSound,
  updateWinPanel,
} from 'com/game/fightResult/results';
import type {
  SM_EndlessTowerEndChallenge,
  SM_EndlessTowerInfo,
  SM_EndlessTowerTrophyInfo,
  SM_EndlessTowerTrophyOption,
} from 'com/zkProtocol/endlesstower';
import type { SM_EndlessTowerRank } from 'com/zkProtocol/rank';
import { Handler } from 'engine';
import { PagodaEvent, PagodaModel } from './model/PagodaModel';

const LOST = -1;
const FAILURE_KIND = 100;

export class SM_EndlessTowerInfoHandler extends BaseHandler<SM_EndlessTowerInfo> {
  override action() {
    const { curLayer, bestLayer, trophyEntryVOs, trophyOptions, nextResetMs, remainTorphyTimes } = this.message;
    const model = PagodaModel.ins;
    model.curLayer = curLayer;
    model.bestLayer = bestLayer;
    model.attrArray = trophyEntryVOs;
    model.chooseAttrArray = trophyOptions;
    model.endTime = nextResetMs;
    model.remainTime = remainTorphyTimes;
    model.event(PagodaEvent.UPDATA_MAIN_INFO);
    BadgeMgr.ins.updateBadgeState(BadgeEnum.Pagoda);
    CommonModel.ins.event('CONDITION_CHANGE');
  }
}

export class SM_EndlessTowerTrophyOptionHandler extends BaseHandler<SM_EndlessTowerTrophyOption> {
  override action() {
    const model = PagodaModel.ins;
    model.chooseAttrArray = this.message.trophies ?? [];
    model.remainTime = this.message.remainTime;
    if (model.remainTime <= 0) UIManager.ins.closeModuleByName('sub.crackdownPagoda.view.PagodaChooseAttrPanel');
    model.event(PagodaEvent.UPDATA_CHOOSE_ATTR);
  }
}

export class SM_EndlessTowerTrophyInfoHendler extends BaseHandler<SM_EndlessTowerTrophyInfo> {
  override action() {
    PagodaModel.ins.attrArray = this.message.trophyEntryVOs;
    PagodaModel.ins.event(PagodaEvent.UPDATA_MAIN_INFO);
  }
}

export class SM_EndlessTowerRankHandler extends BaseHandler<SM_EndlessTowerRank> {
  override action() {
    PagodaModel.ins.rankInfo = this.message;
    PagodaModel.ins.event(PagodaEvent.UPDATA_RANK);
  }
}

export class SM_EndlessTowerEndChallengeHandler extends BaseHandler<SM_EndlessTowerEndChallenge> {
  override action() {
    const { result, curLayer, bestLayer, rewardItems } = this.message;
    const callback = Handler.create(null, returnToTower, null, false);
    if (result === LOST) openFailurePanel(FAILURE_KIND, callback);
    else {
      playWinSound();
      const itemInfos = itemInfosOf(rewardItems);
      if (!updateWinPanel(itemInfos, callback)) openWinPanel({ itemInfos, callback });
    }
    PagodaModel.ins.curLayer = curLayer;
    PagodaModel.ins.bestLayer = bestLayer;
    // The steps of a growth fund can ask for a layer.
    BadgeMgr.ins.updateBadgeState(BadgeEnum.GIFT_BAG);
  }
}

function returnToTower() {
  leaveDungeon();
  UIManager.ins.openModuleByName('sub.crackdownPagoda.view.CrackdownPagodaPanel');
}
