/*
 * Shows the main guard screen, whose tabs cover owned guards, recruiting, bonds and bones. The
 * pages read the shared guard model, and their requests go out through the protocol; the watched
 * events then redraw the screen. The room count links two tabs: when it is used up, the guard page
 * sells more room and recruiting is blocked.
 */
import { rowsOf } from 'ResourceSystem/data/rows';
import { canPay, parseCost } from 'com/game/bag/costs';
import { BONES_FUNCTION } from 'com/game/boneEquip/constants';
import { GuardFunction } from 'com/game/guard/constants';
import { GuardControl } from 'com/game/guard/control/GuardControl';
import { GuardCfgObj } from 'com/game/guard/model/GuardCfgObj';
import { GuardModel, type GuardOffer } from 'com/game/guard/model/GuardModel';
import { GuardProtocol } from 'com/game/guard/protocol/GuardProtocol';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { bonesTab } from '../boneEquip/bonesTab';
import { attrText, board, costs, isLit, type Page, type Row, type Screen, say } from '../kit';
import { guardRow, kindRow, sortedGuards } from './parts';

/**
 * The order must match the tabs built below, because the place in this list is used as the tab
 * index.
 */
const TABS = [GuardFunction.GUARDS, GuardFunction.RECRUIT, GuardFunction.BONDS, BONES_FUNCTION];
const Refresh = { FREE: 1, PAID: 2 };
/** How many guards there is room for at first, and with each extension. */
const [FIRST_ROOM, MORE_ROOM] = [30, 10];

export const GuardNewNewMainPanel = board(
  (screen, tab: number) => {
    const model = screen.watch(
      GuardModel.ins,
      'UPDATE_GUARDBAGUPDATE',
      'UPDATE_GUARDFIGHT_NEW',
      'UPDATE_GUARD_STEPLV',
      'UPDATE_GUARDSHOP',
      'WISH_GUARD_SELECT',
      'UPDATE_TRAMMELSIDS',
    );
    // An unknown tab value gives -1 from indexOf, which Math.max turns into the first tab.
    return {
      title: say('守护', 'Guards'),
      tab: Math.max(0, TABS.indexOf(tab)),
      tabs: [
        {
          label: say('守护', 'Guards'),
          dot: isLit(ReddotConst.GUARD_UPGRADE_UPSTAR, ReddotConst.GUARD_UPGRADE_STEP),
          page: guardsPage,
        },
        {
          label: say('招募', 'Recruit'),
          dot: isLit(ReddotConst.GUARD_CALL),
          page: () => recruitPage(screen),
          onShow: () => (model.isRedToday = true),
        },
        { label: say('羁绊', 'Bonds'), page: bondsPage },
        bonesTab(screen),
      ],
    };
  },
  { redrawOn: ['upItemInfo'] },
);

function guardsPage(): Page {
  const [model, control] = [GuardModel.ins, GuardControl.ins];
  const guards = sortedGuards();
  const isWanted = control.checkAllGuardPosIsNeedFight();
  // False while there is room, and undefined when no extension is left to buy. In both cases the
  // price and the button disappear together.
  const roomPrice = isFull() && priceOfRoom();
  return {
    lines: [{ label: say('守护数量', 'Guards'), value: `${guards.length}/${model.alreadyOpenCellNum}` }],
    rows: guards.map((guard) => ({
      ...guardRow(guard),
      button: {
        label: say('培养', 'Raise'),
        dot: guard.battleOn
          ? control.checkGuardUpgradeRed(guard) || control.checkGuardUpStarRed(guard) || model.checkGuardStepRed(guard)
          : isWanted,
        tap() {
          // Must come before the panel opens, because the info panel takes its guard's id from
          // this selection.
          model.selectedGuard = guard;
          control.openGuardInfoPanel();
        },
      },
    })),
    empty: say('还没有守护，去招募一位吧', 'No guard yet. Recruit one!'),
    pinned: [roomPrice && costs([roomPrice])],
    buttons: [roomPrice && { label: say('扩充', 'More room'), tap: () => GuardProtocol.ins.Req_CM_Guard_OpenGrid() }],
  };
}

/** None once the last extension is made. */
function priceOfRoom() {
  // Turns the open room into the number of extensions already made, which is the index of the next
  // price: 30 gives 0, 40 gives 1, 50 gives 2.
  const price = GuardCfgObj.ins.getUnlockConsumeArr((GuardModel.ins.alreadyOpenCellNum - FIRST_ROOM) / MORE_ROOM);
  if (!price) return undefined;
  const { modelId, num } = parseCost(price);
  return [modelId, num] as const;
}

function recruitPage({ secondsUntil, countdown }: Screen): Page {
  const { guardShopLs, reFreeTime, wishGuardId } = GuardModel.ins;
  // This one flag sets the note, the cost, the label and the mode sent, so a refresh shown as free
  // is also requested as free.
  const isFree = secondsUntil(reFreeTime ?? 0) === 0;
  const wishes = rowsOf(GuardCfgObj.ins.basicMap).map(({ id }) => ({
    ...kindRow(id),
    chosen: id === wishGuardId,
    tap: () => GuardProtocol.ins.sendCM_SelectWishfulGuard(id),
  }));
  // The kind's name is taken out of each wish, leaving the icon tile; the chosen mark and the tap
  // stay on it.
  return {
    rows: [
      ...guardShopLs.map(offerRow),
      { text: say('心愿：每刷新三次必定出现', 'Your wish comes with every third refresh'), tone: 'heading' },
      { tiles: wishes.map(({ name, ...tile }) => tile), small: true },
    ],
    pinned: [
      {
        name: say('换一批', 'Other guards'),
        note: isFree ? '' : say('免费刷新：', 'Free in ') + countdown(reFreeTime ?? 0),
        costs: isFree ? [] : GuardCfgObj.ins.guardRefreshMap[Refresh.PAID]?.consume,
        button: {
          label: isFree ? say('免费刷新', 'Free') : say('刷新', 'Refresh'),
          quiet: !isFree,
          tap: () => GuardProtocol.ins.Req_CM_RefreshGuardPark(isFree ? Refresh.FREE : Refresh.PAID),
        },
      },
    ],
  };
}

function offerRow({ guardItemId, sell, index }: GuardOffer): Row {
  // A kind without a table entry has no price and counts as type 0.
  const { price, type = 0 } = GuardCfgObj.ins.getGuardBaseObj(guardItemId) ?? {};
  const buy = () => {
    // Set before the request goes out, so the flag is already up when the answer arrives.
    GuardModel.ins.isBuying = true;
    GuardProtocol.ins.Req_CM_BuyGuard(index);
  };
  // An offer already taken stays in the list, dimmed. Inviting needs three things at once: not
  // taken, room left and enough to pay.
  return {
    ...kindRow(guardItemId),
    note: GuardModel.ins.getTypeName(type),
    costs: price,
    dim: sell,
    button: {
      label: sell ? say('已招募', 'Joined') : say('邀请', 'Invite'),
      enabled: !sell && !isFull() && canPay(price),
      tap: buy,
    },
  };
}

function bondsPage(): Page {
  const { trammelsIds, historyGuardItemIds } = GuardModel.ins;
  // Dimming follows the history of guards, not the present list, so a kind recorded there stays
  // bright even when no copy is owned now.
  const memberTile = (kind: number) => ({ item: [kind, 1] as const, dim: !historyGuardItemIds.includes(kind) });
  return {
    rows: rowsOf(GuardCfgObj.ins.trammelsMap).map(({ id, name, attr, items }) => ({
      name,
      note: attrText(attr),
      lines: [{ tiles: items.map(memberTile) }],
      chosen: trammelsIds.includes(id),
      value: trammelsIds.includes(id) ? say('已激活', 'Active') : '',
    })),
  };
}

function isFull(): boolean {
  // Full begins at equality: 30 guards with room for 30 leave no place for another.
  return GuardModel.ins.guardPropsList.length >= GuardModel.ins.alreadyOpenCellNum;
}
