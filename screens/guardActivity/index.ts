/*
 * Runs the guard errands board and the panel that picks a guard for a post. dispatchPage goes
 * through the configured maps, mapRows turns a map into its posts, and postRow gives a post the
 * one action that its state allows. The choice of a guard starts from an open post, whose number
 * travels through GuardControl to the selection panel and back to the server in the request. State
 * is read from GuardModel and GuardActivityModel, while the buttons send requests and leave the
 * models alone.
 */
import type { GUARDDISPATCHTYPERESOURCE } from 'ResourceSystem/csv';
import { rowsOf } from 'ResourceSystem/data/rows';
import { long } from 'com/common/connect/utils/long';
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { canPay } from 'com/game/bag/costs';
import { BagCfgObj } from 'com/game/bag/model/BagCfgObj';
import { Item } from 'com/game/bag/model/wellKnownItems';
import { GuardControl } from 'com/game/guard/control/GuardControl';
import { GuardCfgObj } from 'com/game/guard/model/GuardCfgObj';
import { GuardModel } from 'com/game/guard/model/GuardModel';
import { GuardProtocol } from 'com/game/guard/protocol/GuardProtocol';
import { GUARD_EVENT_FUNCTION, GuardTaskModule, POST_ITEM } from 'com/game/guardActivity/constants';
import { GuardActivityModel } from 'com/game/guardActivity/model/GuardActivityModel';
import { RankType } from 'com/game/rank/constant/RankType';
import { packsTab, tasksTab } from '../activities/tabs';
import { guardRow, Layer, sortedGuards } from '../guard/parts';
import { type Block, board, type Page, type Row, type Screens, say } from '../kit';
import { rankPage } from '../rank/rankPage';
import { heldDrawTab } from './heldDrawTab';

const GuardActivityMainPanel = board((screen) => {
  const model = GuardActivityModel.ins;
  // The posts and the unlocked maps are read from GuardModel, so its two events are watched here.
  screen.watch(GuardModel.ins, 'UPDATE_GUARDDISPATCH', 'UPDATE_UNLOCK_TYPE');
  return {
    title: say('守护派遣', 'Guard Errands'),
    currencies: [POST_ITEM],
    tabs: [
      { label: say('派遣', 'Posts'), dot: model.checkDispatchRedPoint(), page: dispatchPage },
      tasksTab(screen, GuardTaskModule.TARGET, { tasks: model.sm_GuardTargetTaskInfo?.tasks ?? [] }),
      tasksTab(screen, GuardTaskModule.RECHARGE, {
        label: say('累充', 'Top-up'),
        tasks: model.sm_GuardRechargeTaskInfo?.tasks ?? [],
      }),
      heldDrawTab(screen, GUARD_EVENT_FUNCTION, GuardControl.ins, model.checkRaffleRedPoint()),
      packsTab(screen, ActivityModel.GUARD_GIFT_ACTIVITY_ID),
      {
        label: say('排行', 'Rank'),
        page: () => rankPage(screen, RankType.GUARD_DISPATCH),
        // The ranking is requested when its tab shows, not when the board opens.
        onShow: () => model.reqRank(),
      },
    ],
    // This has to be the holder that heldDrawTab got above, or a reward still waiting for its
    // delay would not be shown on closing.
    onClose: () => GuardControl.ins.showReward(),
  };
});

function dispatchPage(): Page {
  const { dsipatchReward: income, dispatchScore } = GuardModel.ins;
  return {
    rows: rowsOf(GuardCfgObj.ins.GuardDispatchTypeResource).flatMap(mapRows),
    pinned: [
      {
        name: say(`收益：${income}`, `Income: ${income}`),
        icon: BagCfgObj.ins.getIconById(Item.COINS),
        note: say(`派遣积分：${dispatchScore}`, `Points: ${dispatchScore}`),
        button: {
          label: say('领取收益', 'Collect'),
          enabled: income > 0,
          dot: GuardActivityModel.ins.isShowRedPointForReward,
          tap: () => GuardProtocol.ins.Req_CM_GainGuardDispatchReward(),
        },
      },
    ],
  };
}

/**
 * A locked map is a single row with its price. An unlocked one becomes a heading followed by its
 * posts.
 */
function mapRows({ id, name, unlockMap, unlockHole }: GUARDDISPATCHTYPERESOURCE): Block[] {
  if (!GuardModel.ins.isDaspatchTypeUnlock(id)) {
    const tap = () => GuardProtocol.ins.reqDispatchGuardMapUnlock(id);
    return [{ name, costs: unlockMap, button: { label: say('解锁', 'Unlock'), enabled: canPay(unlockMap), tap } }];
  }
  // The prices are matched to the posts by index, so both lists must keep the same order. A text
  // such as 0|50|100 becomes [0, 50, 100], and the second post costs 50.
  const prices = unlockHole.split('|').map(Number);
  const posts = GuardCfgObj.ins.getPostsByMapId(id);
  return [{ text: name, tone: 'heading' }, ...posts.map((post, i) => postRow(id, post, prices[i]))];
}

/**
 * The states are tested in order: a post with a guard, then an open one, then a locked one. The
 * price matters just for the last.
 */
function postRow(mapId: number, post: number, price: number): Row {
  const model = GuardModel.ins;
  const guard = model.dispatchLs.get(post);
  // The player's own guard with that objectId is preferred for the row, and the dispatch entry
  // itself stands in when it is not found.
  if (guard) {
    // Recalling uses the same request as sending, with a zero id in place of the guard's.
    const recall = () => GuardProtocol.ins.Req_CM_DispatchGuard(post, long.ZERO);
    return {
      ...guardRow(model.getGuard(guard.objectId) ?? guard),
      button: { label: say('召回', 'Recall'), quiet: true, tap: recall },
    };
  }
  // Shows the last digit of the post's number, so post 23 reads as Post 3.
  const name = say(`岗位${post % 10}`, `Post ${post % 10}`);
  if (model.isDispatchGridUnlock(post)) {
    const tap = () => GuardControl.ins.openGuardActivitySelectPanel(post);
    return { name, button: { label: say('派出', 'Send'), dot: GuardActivityModel.ins.isHasIdleGuard, tap } };
  }
  // To unlock, the model must agree that this post's turn has come on the map, and the player must
  // be able to pay. The price appears twice, as a pair for display and as an object for canPay.
  return {
    name,
    costs: [[POST_ITEM, price]],
    button: {
      label: say('解锁', 'Unlock'),
      enabled: model.isLastSlotUnlock(post, mapId) && canPay([{ modelId: POST_ITEM, num: price }]),
      tap: () => GuardProtocol.ins.reqOpenDispatchGrid(post),
    },
  };
}

/**
 * Takes the post to fill and offers the guards that are not out on an errand, in the order of
 * sortedGuards.
 */
const GuardDispatchSelectGuardPanel = board(
  ({ close }, post: number) => ({
    title: say('选择守护', 'Choose a guard'),
    rows: sortedGuards()
      .filter((guard) => !GuardModel.ins.isGuardDispatch(guard))
      .map((guard) => ({
        ...guardRow(guard),
        button: {
          label: say('选择', 'Choose'),
          tap() {
            // A guard without an objectId sends nothing. The panel closes either way and does not
            // wait for the answer.
            if (guard.objectId) GuardProtocol.ins.Req_CM_DispatchGuard(post, guard.objectId);
            close();
          },
        },
      })),
    empty: say('没有空闲的守护', 'No guard is free'),
  }),
  { layerKind: Layer.GUARD },
);

export default {
  'sub.guardActivity.view.GuardActivityMainPanel': GuardActivityMainPanel,
  'sub.guardActivity.view.GuardDispatchSelectGuardPanel': GuardDispatchSelectGuardPanel,
} satisfies Screens;
