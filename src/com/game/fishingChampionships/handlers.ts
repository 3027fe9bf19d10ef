import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type {
  SM_FishPowerUpdate,
  SM_FishSeasonUpdate,
  SM_FishUpLevelEquipment,
  SM_FishWarOrderInfo,
  SM_PlayerFishInfo,
} from 'com/zkProtocol/fish';
import { FishingChampionshipsControl } from './control/FishingChampionshipsControl';
import { FishingChampionshipsModel } from './model/FishingChampionshipsModel';

export class SM_PlayerFishInfoHandler extends BaseHandler<SM_PlayerFishInfo> {
  override action() {
    FishingChampionshipsModel.ins.updatePlayerFishInfo(this.message);
    FishingChampionshipsControl.ins.event('ON_FISH_INFO_CHANGE');
  }
}

export class SM_FishSeasonUpdateHandler extends BaseHandler<SM_FishSeasonUpdate> {
  override action() {
    FishingChampionshipsModel.ins.updateSeasonInfo(this.message);
    FishingChampionshipsControl.ins.event('ON_FISH_INFO_CHANGE');
  }
}

export class SM_FishPowerUpdateHandler extends BaseHandler<SM_FishPowerUpdate> {
  override action() {
    if (!FishingChampionshipsModel.ins.smPlayerFishInfo) return;
    FishingChampionshipsModel.ins.updatePower(this.message);
    FishingChampionshipsControl.ins.event('ON_FISH_INFO_CHANGE');
  }
}

export class SM_FishUpLevelEquipmentHandler extends BaseHandler<SM_FishUpLevelEquipment> {
  override action() {
    FishingChampionshipsModel.ins.updateEquipmentInfo(this.message);
    FishingChampionshipsControl.ins.event('ON_FISH_INFO_CHANGE');
    FishingChampionshipsControl.ins.event('ON_FISH_EQUIPMENT_LEVEL_UP');
  }
}

export class SM_FishWarOrderInfoHandler extends BaseHandler<SM_FishWarOrderInfo> {
  override action() {
    FishingChampionshipsModel.ins.fishWarOrderObj[this.message.activityId] = this.message;
    FishingChampionshipsControl.ins.upWarInfo();
  }
}
