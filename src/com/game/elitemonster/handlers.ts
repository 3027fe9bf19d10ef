import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type {
  SM_EliteMonsterLevelUp,
  SM_EliteMonsterPlayerInfo,
  SM_EliteMonsterSuiteLevelUp,
  SM_EliteMonsterSwitchSquad,
  SM_EliteMonsterTakeIn,
} from 'com/zkProtocol/elitemonster';
import type { SM_EliteSpecialEffectInfo } from 'com/zkProtocol/elitespecial';
import { EliteMonsterModel } from './model/EliteMonsterModel';

export class SM_EliteMonsterPlayerInfoHandler extends BaseHandler<SM_EliteMonsterPlayerInfo> {
  override action() {
    EliteMonsterModel.ins.setEliteMonsterPlayerInfo(this.message);
  }
}

export class SM_EliteMonsterLevelUpHandler extends BaseHandler<SM_EliteMonsterLevelUp> {
  override action() {
    const { monsterVO } = this.message;
    if (monsterVO) EliteMonsterModel.ins.updateMonsterVo(monsterVO);
  }
}

export class SM_EliteMonsterTakeInHandler extends BaseHandler<SM_EliteMonsterTakeIn> {
  override action() {
    EliteMonsterModel.ins.updateMonsterTakeIn(this.message.squadId, this.message.monsterMap);
  }
}

export class SM_EliteMonsterSwitchSquadHandler extends BaseHandler<SM_EliteMonsterSwitchSquad> {
  override action() {
    EliteMonsterModel.ins.updateSquadId(this.message.squadId);
  }
}

export class SM_EliteMonsterSuiteLevelUpHandler extends BaseHandler<SM_EliteMonsterSuiteLevelUp> {
  override action() {
    EliteMonsterModel.ins.updateSuitMap(this.message.suiteMap);
  }
}

export class SM_EliteSpecialEffectInfoHandler extends BaseHandler<SM_EliteSpecialEffectInfo> {
  override action() {
    EliteMonsterModel.ins.updateSpecialMsg(this.message);
  }
}
