/*
 * Spreads the server's news about copies over the models and opens the screens that follow from
 * them. The pass records of both kinds go into one shared model, while sweeps, privilege times and
 * the progress of a run go to the model of each copy. The end of a run and the reward of a sweep
 * change no model here; they go straight to a screen.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import { MapControl } from 'com/game/map/control/MapControl';
import type { SM_BloodTownMapInfo } from 'com/zkProtocol/bloodtown';
import type { SM_EvilSquareMapInfo } from 'com/zkProtocol/evilsquare';
import type {
  SM_ChangeMap,
  SM_ChangeProgressOrRound,
  SM_DetailInfoInBattle,
  SM_MonsterDropItems,
  SM_PassMap,
  SM_SweepMap,
} from 'com/zkProtocol/world';
import { FightCopyControl } from './control/FightCopyControl';
import { BloodTownModel, KillCityModel } from './model/copyModels';
import { FightCopyModel } from './model/FightCopyModel';

export class SM_BloodTownMapInfoHandler extends BaseHandler<SM_BloodTownMapInfo> {
  override action() {
    const { passRecordMap, dailySweepMap, privilegeUseTime, privilegeTotalTime } = this.message;
    FightCopyModel.ins.updataMapInfo(passRecordMap);
    // The shared records are not split by kind, so the number of passed maps is taken from this
    // message, which covers the blood town alone. A record of 5 maps gives 5.
    FightCopyModel.ins.bloodPassMap = passRecordMap.size;
    BloodTownModel.ins.updataDailySweepMap(dailySweepMap);
    BloodTownModel.ins.privilegeUseTime = privilegeUseTime;
    BloodTownModel.ins.privilegeTotalTime = privilegeTotalTime;
  }
}

export class SM_KillCityMapInfoHandler extends BaseHandler<SM_EvilSquareMapInfo> {
  override action() {
    const { passRecordMap, dailySweepMap } = this.message;
    console.log('SM_EvilSquareMapInfo', this.message);
    FightCopyModel.ins.updataMapInfo(passRecordMap);
    // Counted separately from the blood town, so one message does not overwrite the number of the
    // other.
    FightCopyModel.ins.killPassMap = passRecordMap.size;
    KillCityModel.ins.updataDailySweepMap(dailySweepMap);
  }
}

// The news of a run do not say which copy they are about, so both get them.

export class SM_DetailInfoInBattleHandler extends BaseHandler<SM_DetailInfoInBattle> {
  override action() {
    console.log('SM_DetailInfoInBattle', this.message);
    BloodTownModel.ins.updataCopyInfo(this.message);
    KillCityModel.ins.updataCopyInfo(this.message);
  }
}

export class SM_ChangeProgressOrRoundHandler extends BaseHandler<SM_ChangeProgressOrRound> {
  override action() {
    console.log('SM_ChangeProgressOrRound', this.message);
    BloodTownModel.ins.updateProgress(this.message);
    KillCityModel.ins.updateProgress(this.message);
  }
}

export class SM_PassMapHandler extends BaseHandler<SM_PassMap> {
  override action() {
    console.log('通关数据', this.message);
    // The grade the client knew when the news came, so that the result can be compared with it.
    // The message itself is not written to the records here. A map without a record counts as
    // grade 0.
    const oldGrade = FightCopyModel.ins.mapInfo.get(this.message.mapId) ?? 0;
    // The row is that of the map the client is on now, while the old grade goes by the map id in
    // the message.
    FightCopyControl.ins.openCopyResultPanel(this.message, MapControl.ins.curMapCfg, oldGrade);
  }
}

export class SM_SweepMapHandler extends BaseHandler<SM_SweepMap> {
  override action() {
    console.log('扫荡奖励返回', this.message);
    FightCopyControl.ins.openCopySweepRewardPanel(this.message);
  }
}

// The client goes by other news; these are for developers to see.

export class SM_ChangeMapHandler extends BaseHandler<SM_ChangeMap> {
  override action() {
    console.log('SM_ChangeMap', this.message);
  }
}

export class SM_MonsterDropItemsHandler extends BaseHandler<SM_MonsterDropItems> {
  override action() {
    console.log('SM_MonsterDropItems 怪物掉落：', this.message);
  }
}
