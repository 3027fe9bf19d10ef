/*
 * Carries the server's guard messages into the shared GuardModel. An action hands its message to a
 * model method, or assigns model fields, some of which are setters that raise events themselves.
 * Where a plain field is written, the action follows it with the event or the panel redraw that
 * makes the change visible. Dots are refreshed last, because they are worked out from what the
 * model then holds.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import { ActivityControl } from 'com/game/activity/control/ActivityControl';
import { UserObj } from 'com/game/model/UserObj';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import type { SM_GeniusInfo, SM_SingleGeniusInfo, SM_SingleGeniusPointInfo } from 'com/zkProtocol/genius';
import type {
  SM_BuyGuard,
  SM_DispatchGuard,
  SM_DispatchGuardInfo,
  SM_DispatchGuardUnlock,
  SM_GainGuardDispatchReward,
  SM_Guard_AddItem,
  SM_Guard_ItemInfo,
  SM_Guard_OpenGrid,
  SM_Guard_ReduceItem,
  SM_GuardBattleOff,
  SM_GuardBattleOn,
  SM_GuardBreak,
  SM_GuardDispatchModUp,
  SM_GuardDispatchRewardUpdate,
  SM_GuardLevelUp,
  SM_GuardShopPark,
  SM_GuardStartUp,
  SM_GuardTrammelsInfo,
  SM_GuardWishfulInfo,
  SM_OpenDispatchGrid,
  SM_RestoreGuard,
} from 'com/zkProtocol/guard';
import type { Guard } from 'com/zkProtocol/item';
import { GuardControl } from './control/GuardControl';
import { updateBreakDot, updateLevelDot, updateTalentDot } from './model/dots';
import { GuardModel } from './model/GuardModel';

const CELLS_OPENED = 1000729;

export class SM_Guard_ItemInfoHandler extends BaseHandler<SM_Guard_ItemInfo> {
  override action() {
    // This setter already raises UPDATE_GUARDBAGUPDATE, so listeners run once with the old guards
    // before initData stores the new ones and raises it again.
    GuardModel.ins.alreadyOpenCellNum = this.message.gripOpenSize;
    GuardModel.ins.initData(this.message.itemInfos);
  }
}

export class SM_Guard_AddItemHandler extends BaseHandler<SM_Guard_AddItem> {
  override action() {
    const model = GuardModel.ins;
    const { addItems } = this.message;
    // Runs whether or not a purchase is pending. It stores the message's own objects, so the
    // record handed to openActiveV below is the held one.
    model.changeItemNum(addItems);
    if (!model.isBuying) return;
    // Cleared before the view opens and even when the message brings no guard, so a later gain
    // from elsewhere is not celebrated as a purchase.
    model.isBuying = false;
    // If several guards come at once, the first in map order is shown.
    const [first] = addItems.values();
    if (first) GuardControl.ins.openActiveV(first as Guard);
  }
}

export class SM_Guard_ReduceItemHandler extends BaseHandler<SM_Guard_ReduceItem> {
  override action() {
    const { packUpdate, packDelete } = this.message;
    // Either list may be empty. Skipping it spares a rebuild and a round of events that would tell
    // nothing new.
    if (packUpdate.length > 0) GuardModel.ins.updateCounts(packUpdate);
    if (packDelete.length > 0) GuardModel.ins.deletePosition(packDelete);
  }
}

export class SM_Guard_OpenGridHandler extends BaseHandler<SM_Guard_OpenGrid> {
  override action() {
    GuardModel.ins.alreadyOpenCellNum = this.message.gridOpenSize;
    NoticeControl.ins.noticeConfig(CELLS_OPENED);
  }
}

export class SM_GuardLevelUpHandler extends BaseHandler<SM_GuardLevelUp> {
  override action() {
    GuardModel.ins.levelUp(this.message.guard);
  }
}

export class SM_GuardStartUpHandler extends BaseHandler<SM_GuardStartUp> {
  override action() {
    GuardModel.ins.updateStarUp(this.message.guard, this.message.consumeId);
  }
}

export class SM_GuardBreakHandler extends BaseHandler<SM_GuardBreak> {
  override action() {
    // The record is taken over whether or not the break succeeded; success decides about the view
    // alone. stepUp refreshes no dot, hence the call at the end, which then sees the new break
    // count.
    GuardModel.ins.stepUp(this.message.guard);
    if (this.message.success) GuardControl.ins.openGuardStepSucV();
    updateBreakDot();
  }
}

export class SM_RestoreGuardHandler extends BaseHandler<SM_RestoreGuard> {
  override action() {
    GuardModel.ins.updateRestore(this.message.guard);
  }
}

export class SM_GuardBattleOnHandler extends BaseHandler<SM_GuardBattleOn> {
  override action() {
    const { guard } = this.message;
    // The setter looks up the held guard and writes the new position into it, so the steps below
    // work on a model that already knows the position.
    GuardModel.ins.fightGuardId = guard;
    UserObj.ins.playerInfo.updateShowByGuard(guard);
    GuardModel.ins.newSelectedGuard = guard;
    // Raised after both the fighting and the selected guard are set, so that a listener finds them
    // in agreement.
    GuardModel.ins.event('UPDATE_GUARDFIGHT_NEW');
    updateLevelDot();
  }
}

export class SM_GuardBattleOffHandler extends BaseHandler<SM_GuardBattleOff> {
  override action() {
    // Taking a guard off uses the same setter: a record whose battlePos is 0 clears battleOn. The
    // newly selected guard is left as it was.
    GuardModel.ins.fightGuardId = this.message.guard;
    GuardModel.ins.event('UPDATE_GUARDFIGHT_NEW');
    updateLevelDot();
  }
}

export class SM_GuardShopParkHandler extends BaseHandler<SM_GuardShopPark> {
  override action() {
    const model = GuardModel.ins;
    // This setter and the one for the offers each raise UPDATE_GUARDSHOP, the first while the old
    // offers still stand. GUARD_SHOP_REFRESH comes last, when all three values are in place.
    model.reFreeTime = this.message.freeRefreshMs;
    model.lifeCardGuarantee = this.message.lifeCardGuarantee;
    model.guardShopLs = this.message.sellGuards;
    model.event('GUARD_SHOP_REFRESH');
  }
}

export class SM_BuyGuardHandler extends BaseHandler<SM_BuyGuard> {
  override action() {
    // The index is the offer's place in the server's list, not in the model's filtered one.
    GuardModel.ins.updateShopLs(this.message.guard, this.message.index);
  }
}

export class SM_GuardWishfulInfoHandler extends BaseHandler<SM_GuardWishfulInfo> {
  override action() {
    // The message itself is kept as the state, and a plain field raises nothing, so the event
    // follows here.
    GuardModel.ins.wishInfo = this.message;
    GuardModel.ins.event('WISH_GUARD_SELECT');
  }
}

export class SM_GuardTrammelsInfoHandler extends BaseHandler<SM_GuardTrammelsInfo> {
  override action() {
    GuardModel.ins.updatetrammelsIds(this.message.trammelsIds, this.message.historyGuardItemIds);
  }
}

export class SM_DispatchGuardInfoHandler extends BaseHandler<SM_DispatchGuardInfo> {
  override action() {
    GuardModel.ins.setDispatchInfo(this.message);
  }
}

export class SM_DispatchGuardHandler extends BaseHandler<SM_DispatchGuard> {
  override action() {
    // A null guard empties the post.
    GuardModel.ins.updateDispatchLs(this.message.posId, this.message.guard);
  }
}

export class SM_DispatchGuardUnlockHandler extends BaseHandler<SM_DispatchGuardUnlock> {
  override action() {
    GuardModel.ins.updateUnlockMapInfo(this.message.unlockType);
  }
}

export class SM_OpenDispatchGridHandler extends BaseHandler<SM_OpenDispatchGrid> {
  override action() {
    // Stored first, because updateUnlockGrid raises an event whose listeners may read the number.
    GuardModel.ins.canDispatchNum = this.message.num;
    GuardModel.ins.updateUnlockGrid(this.message.unlockGrid);
    ActivityControl.ins.updateGuardActivityMainPanel();
  }
}

export class SM_GuardDispatchRewardUpdateHandler extends BaseHandler<SM_GuardDispatchRewardUpdate> {
  override action() {
    // Score before income: the income's setter raises an event, and its listeners should find the
    // new score.
    GuardModel.ins.dispatchScore = this.message.dispatchScore;
    GuardModel.ins.dsipatchReward = this.message.rewardNum;
    ActivityControl.ins.updateGuardActivityMainPanel();
  }
}

export class SM_GuardDispatchModUpHandler extends BaseHandler<SM_GuardDispatchModUp> {
  override action() {
    GuardModel.ins.dispatchScore = this.message.dispatchScore;
    ActivityControl.ins.updateGuardActivityMainPanel();
  }
}

/** The pop-up and the new income have messages of their own. */
export class SM_GainGuardDispatchRewardHandler extends BaseHandler<SM_GainGuardDispatchReward> {}

export class SM_GeniusInfoHandler extends BaseHandler<SM_GeniusInfo> {
  override action() {
    const { geniusInfoMap, geniusPointInfoMap } = this.message;
    // Entries are merged, so guards that the message does not name keep what was known of them.
    for (const [guardId, talents] of geniusInfoMap) GuardModel.ins.geniusInfoMap.set(guardId, talents);
    for (const [guardId, points] of geniusPointInfoMap) GuardModel.ins.talentPointMap.set(guardId, points);
    GuardModel.ins.event('UP_SINGLEGENIUSINFO');
    updateTalentDot();
  }
}

export class SM_SingleGeniusInfoHandler extends BaseHandler<SM_SingleGeniusInfo> {
  override action() {
    // The maps are keyed by the id as text, since getTalentTree looks up with String(objectId).
    GuardModel.ins.geniusInfoMap.set(String(this.message.guardId), this.message.singleGeniusInfoVO);
    GuardModel.ins.event('UP_SINGLEGENIUSINFO');
    updateTalentDot();
  }
}

export class SM_SingleGeniusPointInfoHandler extends BaseHandler<SM_SingleGeniusPointInfo> {
  override action() {
    // Points are kept apart from the learnt talents, so geniusInfoMap stays untouched.
    GuardModel.ins.talentPointMap.set(String(this.message.guardId), this.message.geniusPointInfoVO);
    GuardModel.ins.event('UP_SINGLEGENIUSINFO');
  }
}
