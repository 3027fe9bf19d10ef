import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import { GlobalChampionShipControl } from 'com/game/globalChampionship/control/GlobalChampionShipControl';
import type { SM_WorldCupTowerInfo } from 'com/zkProtocol/globalTower';
import { GlobalSoulTowerModel } from './GlobalSoulTowerModel';

export class SM_GlobalSoulTowerInfoHandler extends BaseHandler<SM_WorldCupTowerInfo> {
  override action() {
    GlobalSoulTowerModel.ins.initInfo(this.message);
    GlobalChampionShipControl.ins.setRed();
  }
}
