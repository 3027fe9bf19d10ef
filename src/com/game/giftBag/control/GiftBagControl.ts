/*
 * Opens the screens of the gift centre, either directly or by the id of a tab. `OpenGiftPanelById`
 * is the general way in: it refuses closed functions with a notice, sends fund tabs to their own
 * control, and looks up the rest in `tabOpeners`. `hasPrivilegeAttr` joins the config of the cards
 * with the cards the player holds, and can lead him to one he lacks.
 */
import { UIManager } from 'com/f1/ui/UIManager';
import { DailyOfferControl } from 'com/game/dailyOffer/DailyOfferControl';
import { GiftBagCfgObj, Privilege } from 'com/game/giftBag/model/GiftBagCfgObj';
import { GiftBagModel } from 'com/game/giftBag/model/GiftBagModel';
import { GiftTab } from 'com/game/giftBag/model/GiftTab';
import { GrowUpGiftControl } from 'com/game/growUpGift/control/GrowUpGiftControl';
import { fundOfTab } from 'com/game/growUpGift/model/funds';
import { GameMenuType } from 'com/game/mainview/gamemenu/GameMenuType';
import { MallControl } from 'com/game/mall/control/MallControl';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { SelfSelectGiftPackageControl } from 'com/game/selfSelectGiftPackage/control/SelfSelectGiftPackageControl';
import { WarorderController } from 'com/game/warorder/control/WarorderController';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { single } from 'engine';

const MONTH_CARD_SCREEN = 'sub.giftBag.view.MonthCard.MonthCardPanel';
const LIFELONG_CARD_SCREEN = 'sub.giftBag.view.LifeLong.LifeLongCardPanel';
const PRIVILEGE_CARD_SCREEN = 'sub.giftBag.view.PrivilegeCard.PrivilegeCardPanel';
const NOT_OPEN_NOTICE = 1000014;
const TOP_UP_SHOP = 3;

const open = (screen: string) => UIManager.ins.openModuleByName(screen);

/**
 * Fund tabs have no entry, because `OpenGiftPanelById` deals with them before it looks here. The
 * openers are functions so that no control is touched until its tab is chosen.
 */
const tabOpeners: Record<number, (() => void) | undefined> = {
  [GiftTab.DAILY_GIFTS]: () => open('sub.giftBag.view.DailyGift.DailyGiftPanel'),
  [GiftTab.MONTH_CARD]: () => open(MONTH_CARD_SCREEN),
  [GiftTab.LIFELONG_CARD]: () => open(LIFELONG_CARD_SCREEN),
  [GiftTab.PRIVILEGE_CARD]: () => open(PRIVILEGE_CARD_SCREEN),
  [GiftTab.SELF_PICK]: () => SelfSelectGiftPackageControl.ins.openSelfPackageMainPanel(),
  [GiftTab.SHOP]: () => MallControl.ins.openMallMainPanel(TOP_UP_SHOP),
  [GiftTab.BATTLE_PASS]: () => WarorderController.ins.openWarorder(),
  [GiftTab.DAILY_DEAL]: () => DailyOfferControl.ins.openOfferPanel(),
  [GiftTab.MASS_WELFARE]: () => open('sub.gatherActivity.view.GatherWelfarePanel'),
  [GiftTab.FRIEND_RECALL]: () => open('sub.gatherActivity.view.GatherOfflinePlayerPanel'),
  [GiftTab.INVITATION]: () => open('sub.inviteGift.InviteGiftPanel'),
};

export class GiftBagControl {
  static get ins() {
    return single(GiftBagControl);
  }

  OpenGiftMainPanel() {
    open('sub.giftBag.view.GiftMainPanel');
  }
  OpenGiftPanelById(id: number) {
    const fund = fundOfTab(id);
    // Comes first so that a closed fund tab also gets the notice. An open id that is neither a
    // fund nor in the table does nothing.
    if (!GameMenuType.ins.getOtherFunction(id)) NoticeControl.ins.noticeConfig(NOT_OPEN_NOTICE);
    else if (fund) GrowUpGiftControl.ins.open(fund);
    else tabOpeners[id]?.();
  }
  openMonthCardPanel() {
    // Does nothing, without a notice, when the function is closed; `OpenPrivilegeCardPanel` makes
    // no such check.
    if (UIOperUtil.checkOpen(GiftTab.MONTH_CARD)) open(MONTH_CARD_SCREEN);
  }
  OpenPrivilegeCardPanel() {
    open(PRIVILEGE_CARD_SCREEN);
  }
  openGatherPreviewPanel() {
    open('sub.gatherActivity.view.GatherPreviewPanel');
  }

  /** Whether one of the player's cards gives a privilege; if not, `openPanel` shows him a card that does. */
  hasPrivilegeAttr(attribute: number, openPanel = false): boolean {
    const cards = GiftBagModel.ins;
    // `getPrivilegeAttr` gives 0 for a missing row or column too, so anything else means that the
    // card grants the privilege.
    const byMonth = GiftBagCfgObj.ins.getPrivilegeAttr(Privilege.MONTH_CARD, attribute) !== 0;
    const byLifelong = GiftBagCfgObj.ins.getPrivilegeAttr(Privilege.LIFELONG_CARD, attribute) !== 0;
    // A card counts only if it both grants the privilege and is held: a month card in hand is no
    // help with a privilege that only the lifelong card grants.
    if ((byLifelong && cards.isActiveLiftCard()) || (byMonth && cards.hasMonthCard())) return true;
    // Reached when no held card grants it. If both cards would, the month card is shown; if
    // neither would, nothing opens and the answer is just false.
    if (openPanel && (byMonth || byLifelong)) open(byMonth ? MONTH_CARD_SCREEN : LIFELONG_CARD_SCREEN);
    return false;
  }
}
