/*
 * Carries the server's messages about boxes into the models and tells the rest of the game of
 * them. A handler stores the message or the time first and raises its event afterwards, so
 * listeners find the new state. Two messages are accepted without any action. The message about
 * doubled boxes also compares the new end with the stored one, to tell the player how much time
 * was gained.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import { BagCfgObj } from 'com/game/bag/model/BagCfgObj';
import { CommonModel } from 'com/game/common/CommonModel';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import { NewBoxModel } from 'com/game/newBox/model/NewBoxModel';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { PushGiftControl } from 'com/game/pushGift/control/PushGiftControl';
import { PushGiftModel } from 'com/game/pushGift/model/PushGiftModel';
import { TreasureBoxControl } from 'com/game/treasureBox/control/TreasureBoxControl';
import { ToolKit } from 'com/utils/ToolKit';
import { ZkUtil } from 'com/utils/ZkUtil';
import type { SM_MainBoxInfo, SM_MainBoxQuickLevelup, SM_OpenMainBox } from 'com/zkProtocol/mainbox';

const coolingDown = 30009;
/**
 * `tellGain` takes the effect value of this item as the seconds that one use adds.
 */
const doublingItem = 117;
const doubledLonger = 2003901;

/** The whole state of the box. The character at the desk goes on with it. */
export class SM_MainBoxInfoHandler extends BaseHandler<SM_MainBoxInfo> {
  override action() {
    // Both models are filled before the event, because whoever checks conditions again reads the
    // box level from them.
    TreasureBoxControl.ins.updateMainBoxInfo(this.message);
    NewBoxModel.ins.updateMainBoxInfo(this.message);
    CommonModel.ins.event('CONDITION_CHANGE');
  }
}

export class SM_OpenMainBoxHandler extends BaseHandler<SM_OpenMainBox> {
  override action() {
    NewBoxModel.ins.smOpenMainBox = this.message;
  }
}

/** The box info tells the same. */
export class SM_MainBoxEquipUpdateHandler extends BaseHandler {}
export class SM_EquipSellHandler extends BaseHandler {}

export class SM_MainBoxSpeedUpHandler extends BaseHandler {
  override action() {
    PushGiftControl.ins.reqAddGift(PushGiftModel.IRONMAN_UPGRADE);
  }
}

/** The server opens no box yet. */
export class SM_MainBoxErrorCDHandler extends BaseHandler {
  override action() {
    MainTopControl.ins.mainTopBox?.mainRoleHandler?.onMainBoxErrorCD();
    ZkUtil.showMsg(NoticeControl.ins.getNoticeConfig(coolingDown));
  }
}

/** Boxes give double until a later time. */
export class SM_MainBoxQuickLevelupHandler extends BaseHandler<SM_MainBoxQuickLevelup> {
  override action() {
    const end = this.message.quickLevelupTime.toNumber();
    // Read before it is overwritten below; -1 means that no end has been told yet. If the old end
    // has passed, the gain counts from now, so the time without doubling is left out.
    const before = NewBoxModel.ins.doubleRemainEndTimeMS;
    // The first message only tells how things stand.
    if (before !== -1) tellGain(end - Math.max(before, ToolKit.getServerTimeMS()));
    NewBoxModel.ins.doubleRemainEndTimeMS = end;
    TreasureBoxControl.ins.event('ON_DOUBLE_TIME_CHANGE');
  }
}

/** In whole uses of the item that doubles. */
function tellGain(gain: number) {
  // A missing row, or a value that is zero or no number, falls back to steps of one second and
  // avoids dividing by zero.
  const step = Number(BagCfgObj.ins.getItemById(doublingItem)?.effectValue) || 1;
  // Rounding up makes good the moments lost on the way: with a step of 600, a gain of 1199500 ms
  // is 1199 s, nearly two steps, and is told as 1200.
  const seconds = Math.ceil(Math.floor(gain / 1000) / step) * step;
  if (seconds > 0) NoticeControl.ins.noticeConfig(doubledLonger, [seconds]);
}
