/*
 * Receives the server's messages about areas and their boss fights and hands the contents to the
 * models and controls of the two road features. The remaining handlers are empty, so their
 * messages have a receiver but no effect.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import { SoulRoadModel } from 'com/game/soulRoad/model/SoulRoadModel';
import { VarrowRoadControl } from 'com/game/varrowRoad/control/VarrowRoadControl';
import { VarrowRoadModel } from 'com/game/varrowRoad/model/VarrowRoadModel';
import type { SM_AreaBossFightResult, SM_AreaUnlockInfos } from 'com/zkProtocol/areaboss';

export class SM_AreaUnlockInfosHandler extends BaseHandler<SM_AreaUnlockInfos> {
  override action() {
    const { type, currMapId, chapterRewardMap, passMapIds } = this.message;
    VarrowRoadModel.ins.OnMainInfo(type, currMapId, chapterRewardMap, passMapIds);
    // Runs after the other model has taken in the new unlock data; it is given nothing from the
    // message itself.
    SoulRoadModel.ins.initData();
  }
}

export class SM_AreaBossFightResultHandler extends BaseHandler<SM_AreaBossFightResult> {
  override action() {
    VarrowRoadControl.ins.OnResult(this.message.result, this.message.rewardItems);
  }
}

// Roaming monsters and idle rewards: the server may tell of them, but the client shows neither.
export class SM_MapMonsterInfoHandler extends BaseHandler {}
export class SM_NextMonsterInfoHandler extends BaseHandler {}
export class SM_OnHookHandler extends BaseHandler {}
export class SM_GainOnHookRewardHandler extends BaseHandler {}
