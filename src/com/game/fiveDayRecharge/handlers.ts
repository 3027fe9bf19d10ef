/*
 * Unpacks the server's five recharge messages and passes each to one method of the model. The
 * model stores the change, raises the event and updates the red dots, so the handlers do none of
 * this.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type {
  SM_FiveDayRechargeChooseBigReward,
  SM_FiveDayRechargeGainBigReward,
  SM_FiveDayRechargeGainIndexReward,
  SM_FiveDayRechargeInfo,
  SM_FiveDayRechargeUpdate,
} from 'com/zkProtocol/fivedayrecharge';
import { FiveDayRechargeControl } from './control/FiveDayRechargeControl';

export class SM_FiveDayRechargeInfoHandler extends BaseHandler<SM_FiveDayRechargeInfo> {
  override action() {
    const { index, rechargeNum, gainRewardIndexList, bigRewardIndex, gainBigReward, nextRefreshTime } = this.message;
    // The arguments go by position and several are plain numbers, so swapping two would still
    // compile. The list is not copied, and the model later adds claimed days to it. The time is
    // converted because the model keeps a plain number.
    FiveDayRechargeControl.ins.model.OnMainInfo(
      index,
      rechargeNum,
      gainRewardIndexList,
      bigRewardIndex,
      gainBigReward,
      nextRefreshTime.toNumber(),
    );
  }
}

export class SM_FiveDayRechargeUpdateHandler extends BaseHandler<SM_FiveDayRechargeUpdate> {
  override action() {
    FiveDayRechargeControl.ins.model.OnUpdateRecharge(this.message.rechargeNum);
  }
}

export class SM_FiveDayRechargeGainIndexRewardHandler extends BaseHandler<SM_FiveDayRechargeGainIndexReward> {
  override action() {
    FiveDayRechargeControl.ins.model.OnGetIndexReward(this.message.gainIndex);
  }
}

export class SM_FiveDayRechargeGainBigRewardHandler extends BaseHandler<SM_FiveDayRechargeGainBigReward> {
  override action() {
    // The message's content isn't read; its arrival is enough to mark the big reward as claimed.
    FiveDayRechargeControl.ins.model.OnGetBigReward();
  }
}

export class SM_FiveDayRechargeChooseBigRewardHandler extends BaseHandler<SM_FiveDayRechargeChooseBigReward> {
  override action() {
    FiveDayRechargeControl.ins.model.OnChooseBigReward(this.message.bigRewardIndex);
  }
}
