import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type * as wire from 'com/zkProtocol/globalChampionship';
import { GlobalChampionShipControl } from './control/GlobalChampionShipControl';

const control = () => GlobalChampionShipControl.ins;

export class SM_GlobalChampionGameInfoHandler extends BaseHandler<wire.SM_WorldCupGameInfo> {
  override action() {
    control().initEvent();
    control().model.championGameInfo = this.message;
  }
}

export class SM_GlobalChampionGameRankInfoHandler extends BaseHandler<wire.SM_WorldCupGameRankInfo> {
  override action() {
    control().model.championGameRankInfo = this.message;
    control().event('EVENT_RANKINFO_CHANGE');
  }
}

export class SM_GlobalChampionAllRankHandler extends BaseHandler<wire.SM_WorldCupGameAllRank> {
  override action() {
    control().model.allRankInfo = this.message;
    control().event('EVENT_ALL_RANK_UPDATE');
  }
}

export class SM_WorldCupFindPlayerHandler extends BaseHandler<wire.SM_WorldCupFindPlayer> {
  override action() {
    control().lookupGroupInfo(this.message);
  }
}

export class SM_WorldCupOpenServerDayHandler extends BaseHandler<wire.SM_WorldCupOpenServerDay> {
  override action() {
    control().worldCupOpenServerDay = this.message.openServerDay;
  }
}

/** Nothing shows the champion. */
export class SM_GlobalChampionInfoHandler extends BaseHandler<wire.SM_WorldCupChampionInfo> {}
