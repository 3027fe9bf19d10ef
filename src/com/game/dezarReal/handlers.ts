/*
 * Carries the server's answers about soul cores into DezarRealModel. Each handler reads its
 * message and makes one call on the model, which holds the state; the handlers keep none. Setting
 * a core also shows the player a notice.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { ZkUtil } from 'com/utils/ZkUtil';
import type {
  SM_AllHunheInfo,
  SM_HunheCompose,
  SM_HunheDecompose,
  SM_HunheInfo,
  SM_HunheTakeOff,
  SM_HunheTakeOn,
  SM_HunheUpLevel,
} from 'com/zkProtocol/hunhe';
import { DezarRealModel } from './DezarRealModel';

/**
 * The key of a configured notice; its text comes from the notice table.
 */
const CORE_SET = 2003077;

export class SM_AllHunheInfoHandler extends BaseHandler<SM_AllHunheInfo> {
  override action() {
    DezarRealModel.ins.initHunheAllMap(this.message);
  }
}

export class SM_HunheInfoHandler extends BaseHandler<SM_HunheInfo> {
  override action() {
    DezarRealModel.ins.updateGuardHunheInfo(this.message);
  }
}

export class SM_HunheTakeOnHandler extends BaseHandler<SM_HunheTakeOn> {
  override action() {
    const { guardIndex, hunheHoleId, hunheItemId } = this.message;
    DezarRealModel.ins.updateSingleHunhe(guardIndex, hunheHoleId, hunheItemId, true);
    ZkUtil.showMsg(NoticeControl.ins.getNoticeConfig(CORE_SET));
  }
}

export class SM_HunheTakeOffHandler extends BaseHandler<SM_HunheTakeOff> {
  override action() {
    // Without a core id the same update empties the hole.
    DezarRealModel.ins.updateSingleHunhe(this.message.guardIndex, this.message.hunheHoleId);
  }
}

export class SM_HunheUpLevelHandler extends BaseHandler<SM_HunheUpLevel> {
  override action() {
    // This message spells the hole's field `hunheHoldId`, unlike those for taking on and off.
    const { guardIndex, hunheHoldId, level } = this.message;
    DezarRealModel.ins.updateSingleHoleLevel(guardIndex, hunheHoldId, level);
  }
}

export class SM_HunheComposeHandler extends BaseHandler<SM_HunheCompose> {
  override action() {
    DezarRealModel.ins.updateFromCompose(this.message);
  }
}

export class SM_HunheDecomposeHandler extends BaseHandler<SM_HunheDecompose> {
  override action() {
    // Nothing of the message is passed on; the model learns only that the dissolving is done.
    DezarRealModel.ins.updateFromDecompose();
  }
}
