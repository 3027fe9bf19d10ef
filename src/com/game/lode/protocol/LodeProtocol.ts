import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import {
  CM_Avenge,
  CM_BuyLootNumber,
  CM_CancelCollect,
  CM_GetLodeLog,
  CM_GetLootList,
  CM_LodeBattleEnd,
  CM_LodeDetailInfo,
  CM_LodeSceneEnter,
  CM_LodeTimeRefresh,
  CM_LootHandler,
  CM_LootLode,
  CM_OccupyLode,
  CM_SearchLode,
  CM_UnlockLevelChallenge,
} from 'com/zkProtocol/lode';

export class LodeProtocol extends BaseProtocol {
  sendLodeSceneEnter(oldLodeScene: number, newLodeScene: number) {
    this.request(CM_LodeSceneEnter, { oldLodeScene, newLodeScene });
  }
  sendBuyLootNumber() {
    this.request(CM_BuyLootNumber);
  }
  sendCancelCollect(lodeUniqueId: number) {
    this.request(CM_CancelCollect, { lodeUniqueId });
  }
  sendGetLodeLog(type: number) {
    this.request(CM_GetLodeLog, { type });
  }
  sendLodeBattleEnd(battleType: number) {
    this.request(CM_LodeBattleEnd, { battleType });
  }
  sendLodeDetailInfo(lodeUniqueId: number) {
    this.request(CM_LodeDetailInfo, { lodeUniqueId });
  }
  sendLodeTimeRefresh() {
    this.request(CM_LodeTimeRefresh);
  }
  sendLootLode(lodeUniqueId: number) {
    this.request(CM_LootLode, { lodeUniqueId });
  }
  sendOccupyLode(lodeUniqueId: number) {
    this.request(CM_OccupyLode, { lodeUniqueId });
  }
  sendUnlockLevelChallenge(lodeLevel: number) {
    this.request(CM_UnlockLevelChallenge, { lodeLevel });
  }
  sendAvenge(logIndex: number) {
    this.request(CM_Avenge, { logIndex });
  }
  sendSearchLode(areaLevel: number) {
    this.request(CM_SearchLode, { areaLevel });
  }
  sendGetLootList(refresh: boolean) {
    this.request(CM_GetLootList, { refresh });
  }
  sendLootHandler(lodeUniqueId: number, occupy: boolean) {
    this.request(CM_LootHandler, { lodeUniqueId, occupy });
  }
}
