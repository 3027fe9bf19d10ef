import { BadgeEnum } from 'com/badge/BadgeEnum';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type {
  SM_AvengeBattleResult,
  SM_CollectOver,
  SM_LodeChange,
  SM_LodeDetailInfo,
  SM_LodeLog,
  SM_LodeLogAdd,
  SM_LodePageInfo,
  SM_LodeTimeInfo,
  SM_LootList,
  SM_LootLodeBattleResult,
  SM_OccupyBattleResult,
  SM_SearchResult,
  SM_UnlockLevelBattleResult,
} from 'com/zkProtocol/lode';
import { LodeControl } from './control/LodeControl';
import { LodeFight, LodeLog } from './model/LodeConst';
import { type FightOutcome, LodeModel } from './model/LodeModel';

const FIRST_KIND_OF_REVENGE = 1;
const logBadges: Readonly<Record<number, number>> = {
  [LodeLog.GATHER]: BadgeEnum.LODE_LOG_1,
  [LodeLog.PLUNDER]: BadgeEnum.LODE_LOG_2,
  [LodeLog.ROBBED]: BadgeEnum.LODE_LOG_3,
};

function announce(outcome: FightOutcome) {
  LodeModel.ins.event('BOSS_RESULT_INFO', [outcome]);
}

export class SM_LodeTimeInfoHandler extends BaseHandler<SM_LodeTimeInfo> {
  override action() {
    LodeModel.ins.lodeTimeInfo = this.message;
    LodeControl.ins.upLodeInfo();
    LodeControl.ins.upPoint();
    LodeModel.ins.updataAllRed();
  }
}

export class SM_LodePageInfoHandler extends BaseHandler<SM_LodePageInfo> {
  override action() {
    LodeModel.ins.setPage(this.message);
    LodeControl.ins.upLodeInfo();
  }
}

export class SM_LodeChangeHandler extends BaseHandler<SM_LodeChange> {
  override action() {
    this.updataInfo();
    LodeControl.ins.upLodeInfo();
  }

  updataInfo() {
    LodeModel.ins.changePage(this.message);
  }
}

export class SM_LodeDetailInfoHandler extends BaseHandler<SM_LodeDetailInfo> {
  override action() {
    LodeModel.ins.lodeDetailInfo = this.message;
    LodeControl.ins.openLodeItemTipsPanel();
  }
}

export class SM_CollectOverHandler extends BaseHandler<SM_CollectOver> {
  override action() {
    LodeModel.ins.coInfo = this.message;
    LodeControl.ins.openLodeGatherPanel();
  }
}

export class SM_SearchResultHandler extends BaseHandler<SM_SearchResult> {
  override action() {
    LodeModel.ins.searchId = this.message.lodeUniqueId;
    LodeControl.ins.openLodeSearchTips();
  }
}

export class SM_LootListHandler extends BaseHandler<SM_LootList> {
  override action() {
    LodeModel.ins.lootListInfo = this.message;
    LodeControl.ins.uplodeLootList();
  }
}

export class SM_LodeLogHandler extends BaseHandler<SM_LodeLog> {
  override action() {
    LodeModel.ins.setLog(this.message);
    LodeControl.ins.upLodeLogInfo();
  }
}

export class SM_LodeLogAddHandler extends BaseHandler<SM_LodeLogAdd> {
  override action() {
    const { type } = this.message;
    LodeModel.ins.lodeLogRedObj[type] = true;
    if (type in logBadges) BadgeMgr.ins.updateBadgeState(logBadges[type]);
  }
}

export class SM_UnlockLevelBattleResultHandler extends BaseHandler<SM_UnlockLevelBattleResult> {
  override action() {
    LodeModel.ins.levBattleResult = this.message;
    announce({ res: this.message, type: LodeFight.UNLOCK });
  }
}

export class SM_LootLodeBattleResultHandler extends BaseHandler<SM_LootLodeBattleResult> {
  override action() {
    LodeModel.ins.battleResult = this.message;
    announce({ res: this.message, type: LodeFight.LOOT });
  }
}

export class SM_OccupyBattleResultHandler extends BaseHandler<SM_OccupyBattleResult> {
  override action() {
    LodeModel.ins.occupyBtResult = this.message;
    announce({ res: this.message, type: LodeFight.OCCUPY });
  }
}

export class SM_AvengeBattleResultHandler extends BaseHandler<SM_AvengeBattleResult> {
  override action() {
    const res = this.message;
    LodeModel.ins.avengeBattleResult = res;
    announce({ res, type: res.type === FIRST_KIND_OF_REVENGE ? LodeFight.AVENGE : LodeFight.AVENGE_OTHER });
  }
}
