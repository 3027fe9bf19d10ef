/*
 * Hands each bone message to the one method of BoneEquipModel that takes it. Storing the data, the
 * red dot, notices and success screens all follow from there, so a change in how an answer is
 * treated belongs in the model and not here.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type { SM_BoneInfo, SM_BoneReset, SM_BoneScore, SM_BoneSingleInfo, SM_BoneUp } from 'com/zkProtocol/bone';
import { BoneEquipModel } from './model/BoneEquipModel';

export class SM_BoneInfoHandler extends BaseHandler<SM_BoneInfo> {
  override action() {
    BoneEquipModel.ins.updateBoneInfo(this.message);
  }
}

export class SM_BoneSingleInfoHandler extends BaseHandler<SM_BoneSingleInfo> {
  override action() {
    BoneEquipModel.ins.upSingleBuardInfo(this.message);
  }
}

export class SM_BoneUpHandler extends BaseHandler<SM_BoneUp> {
  override action() {
    BoneEquipModel.ins.upBoneInfo(this.message);
  }
}

export class SM_BoneResetHandler extends BaseHandler<SM_BoneReset> {
  override action() {
    BoneEquipModel.ins.resetBoneInfo(this.message);
  }
}

export class SM_BoneScoreHandler extends BaseHandler<SM_BoneScore> {
  override action() {
    BoneEquipModel.ins.setBoneScoreInfo(this.message);
  }
}
