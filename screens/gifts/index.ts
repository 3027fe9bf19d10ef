/*
 * Describes the screens that sell or hand out gifts: each builder reads the game's models and
 * returns plain data such as title, lines, rows and buttons, which the kit turns into a screen.
 * Where a builder calls `watch`, it names the model events that the screen depends on. Taps go the
 * other way, to a control that opens another panel or to a protocol object that sends a request,
 * and the new state comes back through the models. The default export ties the screens to their
 * view paths.
 */
import { type DAILYGIFTSRESOURCE, type MALLRESOURCE, type SELFPICKGIFTRESOURCE } from 'ResourceSystem/csv';
import { ButtonSortCfgObj } from 'ResourceSystem/data/ButtonSortCfgObj';
import { Item } from 'com/game/bag/model/wellKnownItems';
import { DailyOfferModel } from 'com/game/dailyOffer/DailyOfferModel';
import { DailyOfferProtocol } from 'com/game/dailyOffer/DailyOfferProtocol';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { GiftBagControl } from 'com/game/giftBag/control/GiftBagControl';
import { GiftBagCfgObj } from 'com/game/giftBag/model/GiftBagCfgObj';
import { CardKind, CardState, GiftBagModel } from 'com/game/giftBag/model/GiftBagModel';
import { GiftTab } from 'com/game/giftBag/model/GiftTab';
import { GiftBagProtocol } from 'com/game/giftBag/protocol/GiftBagProtocol';
import { GrowUpGiftControl } from 'com/game/growUpGift/control/GrowUpGiftControl';
import { FUND_TABS, Fund } from 'com/game/growUpGift/model/funds';
import { GrowUpGiftCfgObj } from 'com/game/growUpGift/model/GrowUpGiftCfgObj';
import { GrowUpGiftModel, isStepReached } from 'com/game/growUpGift/model/GrowUpGiftModel';
import { GrowUpGiftProtocol } from 'com/game/growUpGift/protocol/GrowUpGiftProtocol';
import { MallCfgObj } from 'com/game/mall/model/MallCfgObj';
import { RechargeModel } from 'com/game/recharge/model/RechargeModel';
import {
  DAILY_RECHARGE,
  RechargeActivityModel,
  TOTAL_RECHARGE,
} from 'com/game/rechargeactivity/model/RechargeActivityModel';
import { SelfSelectGiftPackageControl } from 'com/game/selfSelectGiftPackage/control/SelfSelectGiftPackageControl';
import { SelfPickGiftResourceCfgObj } from 'com/game/selfSelectGiftPackage/model/SelfPickGiftResourceCfgObj';
import { PackState, SelfSelectGiftPackageModel } from 'com/game/selfSelectGiftPackage/model/SelfSelectGiftPackageModel';
import { TREASURE_BOWL_FUNCTION, TreasurebowlControl } from 'com/game/treasurebowl/control/TreasurebowlControl';
import { FULL_TREASURE, TreasurebowlModel, TreasureStatus } from 'com/game/treasurebowl/model/TreasurebowlModel';
import { TreasurebowlProtocol } from 'com/game/treasurebowl/model/TreasurebowlProtocol';
import { WarorderController } from 'com/game/warorder/control/WarorderController';
import type { Definition } from 'com/utils/TableWordIndex';
import type { TreasureVO } from 'com/zkProtocol/territorytreasure';
import { claimAll, rewardOf, tasksTab } from '../activities/tabs';
import { type Button, board, choice, dialog, OVER_MAIN, type Row, type Screens, say, track } from '../kit';
import { contentsOf, payButton, soldOut } from '../mall/shop';
import { claimButton, freeReward, paidLine } from './buttons';

/**
 * Two separate sets of ids: 3 goes out in the claim request, next to the kinds of the timed cards,
 * while 303 is the product that the pay button sells. They can't be swapped.
 */
const LIFELONG = { claimId: 3, product: 303 };

const nameOf = (functionId: number) => ButtonSortCfgObj.ins.getButtonNameById(functionId);

const RechargeActivityPanel = board((screen) => {
  const model = RechargeActivityModel.ins;
  // Takes three ids of one activity that aren't interchangeable: the function id gives the label,
  // the module id picks the tasks, and the activity id finds the free reward above them.
  const tab = ({ functionId, activityId, moduleId }: typeof TOTAL_RECHARGE, dot: boolean) =>
    tasksTab(screen, moduleId, { label: nameOf(functionId), dot, lines: [freeReward(screen, activityId)] });
  const bowl = TreasurebowlControl.ins;
  return {
    title: say('充值好礼', 'Gifts'),
    tabs: [tab(TOTAL_RECHARGE, model.checkTaskMoenyRed()), tab(DAILY_RECHARGE, model.checkTaskDayRed())],
    pinned: [
      {
        buttons: [
          {
            label: say('礼包中心', 'Gift Centre'),
            dot: GiftBagModel.ins.checkExistRed(),
            tap: () => GiftBagControl.ins.OpenGiftMainPanel(),
          },
          { label: nameOf(TREASURE_BOWL_FUNCTION), dot: bowl.checkRewardRed(), tap: () => bowl.openPanel() },
        ],
      },
    ],
  };
});

/**
 * Only the first model is read here. The other five `watch` calls drop their result and are made
 * for the subscription alone, since the entries listed lead to offers whose state lives in those
 * models.
 */
const GiftMainPanel = board(({ watch }) => {
  const model = watch(GiftBagModel.ins, 'MainPanelListUpdate');
  watch(GrowUpGiftModel.ins, 'UPDATE_GROW_UP_GIFT');
  watch(DailyOfferModel.ins, 'UPDATE_INFO');
  watch(SelfSelectGiftPackageModel.ins, 'DoUpdateSelfSelectPackageDatas');
  watch(WarorderController.ins, 'WarorderEntranceRed');
  watch(RechargeModel.ins, 'RECHARGE_SUCCESS');
  return {
    title: say('礼包中心', 'Gift Centre'),
    rows: model.curShowBtnIds.map((id) => ({
      name: nameOf(id),
      button: {
        label: say('查看', 'Open'),
        dot: model.getRedById(id),
        tap: () => GiftBagControl.ins.OpenGiftPanelById(id),
      },
    })),
  };
});

const DailyGiftPanel = board((screen) => {
  const model = screen.watch(GiftBagModel.ins, 'DailyGiftUpdate');
  // The order of the checks decides the button. A pack that is used up shows as sold out even if
  // it costs money, then a product id leads to payment, and what remains is free or costs
  // diamonds. With `rechargeId` 0 and `gold` 60 the button says Buy; once bought out, the same
  // pack gives `soldOut(false)`, and one with both at 0 gives `soldOut(true)`.
  const buttonOf = ({ id, rechargeId, gold }: DAILYGIFTSRESOURCE): Button => {
    if (model.checkBuyEnd(id)) return soldOut(!rechargeId && !gold);
    if (rechargeId) return payButton(screen, rechargeId);
    const isFree = model.isFreeGift(id);
    // The request leaves only if the model's own check passes, so a refused tap sends nothing.
    const tap = () => model.checkCanBuy(id, true) && GiftBagProtocol.ins.reqCMBuyDailyGift(id);
    return { label: isFree ? say('免费', 'Free') : say('购买', 'Buy'), dot: isFree, tap };
  };
  // An id without a config row becomes an empty list, which `flatMap` drops, so the rows below can
  // read `pack` without a check.
  const packs = model.getDailyGiftList().flatMap((id) => GiftBagCfgObj.ins.getDailyGiftById(id) ?? []);
  return {
    title: nameOf(GiftTab.DAILY_GIFTS),
    lines: [{ label: say('刷新倒计时', 'New packs in'), value: screen.countdown(model.getDailyStartTime()) }],
    rows: packs.map((pack) => ({
      name: pack.name,
      rewards: pack.reward,
      costs: [pack.gold > 0 && ([Item.DIAMONDS, pack.gold] as const)],
      button: buttonOf(pack),
    })),
  };
}, OVER_MAIN);

const CardPanel = board((screen) => {
  const model = screen.watch(GiftBagModel.ins, 'MonthCardUpdate');
  // Takes the id first and returns the tap handler, so building the screen sends nothing.
  const claim = (id: number) => () => GiftBagProtocol.ins.reqCMReceiveLandLadySubsidyReward(id);
  // Remaining days choose between two looks. With 5 days left the note reads "5 days left" and a
  // claim button joins the pay button, which stays. With 0 the note is the offer text and the
  // second button is `false`. A card without a product id passes 0 to the pay button.
  const timed = (kind: number, name: string, offer: string): Row => {
    const [days, state] = [model.getMonthRemainDay(kind), model.getState(kind)];
    return {
      name,
      note: days > 0 ? say(`剩余${days}天`, `${days} days left`) : offer,
      rewards: model.getMonthRewards(kind),
      buttons: [
        payButton(screen, model.getMonthRechargeId(kind) ?? 0),
        days > 0 && claimButton(state === CardState.CLAIMABLE, claim(kind), state !== CardState.CLAIMABLE),
      ],
    };
  };
  // Used twice for an active lifelong card: `canClaim` lights the claim button, and its opposite
  // is passed as the third argument, as for the timed cards. An inactive card ignores it and shows
  // the pay button.
  const canClaim = model.checkLifeLongCardRedPoint();
  return {
    title: nameOf(GiftTab.PRIVILEGE_CARD),
    rows: [
      timed(CardKind.WEEK, say('周卡', 'Week Card'), say('每天可领：', 'Every day:')),
      timed(
        CardKind.MONTH,
        nameOf(GiftTab.MONTH_CARD),
        say('自动开箱双倍速度，每天可领：', 'Chests open by themselves twice as fast. Every day:'),
      ),
      {
        name: nameOf(GiftTab.LIFELONG_CARD),
        note: say('每天领钻石，永久免广告', 'Daily diamonds, no adverts'),
        button: model.isActiveLiftCard()
          ? claimButton(canClaim, claim(LIFELONG.claimId), !canClaim)
          : payButton(screen, LIFELONG.product),
      },
    ],
  };
}, OVER_MAIN);

/**
 * Opened without an argument, the screen shows the level fund. The same builder serves the other
 * funds, with `fund` choosing steps, title and product.
 */
const GrowGiftPanel = board((screen, fund: number = Fund.LEVEL) => {
  const model = screen.watch(GrowUpGiftModel.ins, 'UPDATE_GROW_UP_GIFT', 'UPDATE_GROW_UP_RED_POINT');
  // `due` is collected while the screen is built, and claim-all sends exactly this list. It
  // therefore relies on the two events above to be current after a claim.
  const [isBought, due] = [model.isVipByType(fund), GrowUpGiftControl.ins.GetAllReceiveId(fund)];
  const claim = (ids: number[]) => GrowUpGiftProtocol.ins.Req_CM_ReceiveGrowthFund(ids);
  const goalOf = ({ type, value }: Definition) =>
    type === 'BOX_LEVEL' ? say(`宝箱${value}级`, `Chest level ${value}`) : say(`${value}级`, `Level ${value}`);
  // A step has a free prize and one that stays locked until the fund is bought. A step with no
  // status yet counts as unclaimed, because `Boolean(undefined)` is false. The name shows just the
  // first task, whereas `isStepReached` gets the whole step.
  const steps = GrowUpGiftCfgObj.ins.getGiftLsByType(fund).map((step) => ({
    name: goalOf(step.task[0]),
    reached: isStepReached(step),
    prizes: [
      { rewards: step.creamReward, claimed: Boolean(model.getGiftStatus(step.id)?.receivedCream) },
      { rewards: step.apexReward, claimed: Boolean(model.getGiftStatus(step.id)?.receivedApex), locked: !isBought },
    ],
    claim: () => claim([step.id]),
  }));
  // Product ids are counted from the level fund's, so they must follow the same order as the fund
  // codes. If the base were 500, a fund two places after `Fund.LEVEL` would sell product 502.
  return {
    title: nameOf(FUND_TABS.get(fund) ?? 0),
    lines: [paidLine(screen, model.gradeGrowthRechargeId + fund - Fund.LEVEL, isBought)],
    ...track(steps),
    buttons: [claimAll(due.length > 0, () => claim(due))],
  };
}, OVER_MAIN);

const DailyOfferPanel = board((screen) => {
  const model = screen.watch(DailyOfferModel.ins, 'UPDATE_INFO');
  const [sender, days] = [DailyOfferProtocol.ins, model.bigGiftEffectiveDay];
  const cardOf = (goods: MALLRESOURCE): Row => {
    const { id, name, rechargeId } = goods;
    // The multi-day package has its own rule: while days remain it shows them and has no button,
    // and at 0 it can be bought.
    if (id === model.packageGiftId) {
      return days > 0
        ? { name, note: say(`剩余${days}天`, `${days} days left`) }
        : { name, button: payButton(screen, rechargeId) };
    }
    // Goods without a state from the server fall back to `canGain` false and `canRecharge`
    // undefined, which leads to a claim button that isn't lit and not to a pay button.
    const { canGain = false, canRecharge } = model.getVoById(id) ?? {};
    // Claiming wins over paying: if both flags are set, the player gets the claim button.
    const button =
      canRecharge && !canGain
        ? payButton(screen, rechargeId)
        : claimButton(canGain, () => sender.reqGainMall(id), !canGain);
    return { name, item: contentsOf(goods)[0], button };
  };
  // This order is the order on the screen: the free gift first, the package last. Ids that the
  // mall table doesn't have are dropped below.
  const ids = [model.freeGiftId, ...model.giftArr, model.packageGiftId];
  return {
    title: nameOf(GiftTab.DAILY_DEAL),
    rows: ids.flatMap((id) => MallCfgObj.ins.getItemById(id) ?? []).map(cardOf),
    buttons: [claimAll(model.checkCanGainAll(), () => sender.reqGainAll())],
  };
}, OVER_MAIN);

const SelfPackageMainPanel = board((screen) => {
  const model = screen.watch(SelfSelectGiftPackageModel.ins, 'DoUpdateSelfSelectPackageDatas');
  const cardOf = ({ id, name, rechargeId, fixReward }: SELFPICKGIFTRESOURCE): Row => {
    const picks = model.pickInfo.get(id) ?? [];
    // The second argument tells the model whether the pack is free, which is the case when it has
    // no product id.
    const isLeft = model.getScore(id, !rechargeId) !== PackState.SOLD_OUT;
    const choose = () => SelfSelectGiftPackageControl.ins.openSelfSelectPackagePanel(id);
    // The picks follow the fixed reward. A paid pack passes `picks.length > 0` to its pay button,
    // so payment depends on a choice made before. A free pack has no pay button, and its dot sits
    // on Choose for as long as it is left.
    return {
      name,
      rewards: [fixReward, ...picks].flatMap(rewardOf),
      dim: !isLeft,
      buttons: [
        { label: say('选择', 'Choose'), enabled: isLeft, dot: isLeft && !rechargeId, tap: choose },
        rechargeId > 0 && payButton(screen, rechargeId, picks.length > 0),
      ],
    };
  };
  // Without a gift list `packs` stays undefined, and so do the rows.
  const packs = model.getGiftArray()?.flatMap((id) => SelfPickGiftResourceCfgObj.ins.getInfoById(id) ?? []);
  return { title: nameOf(GiftTab.SELF_PICK), rows: packs?.map(cardOf) };
}, OVER_MAIN);

const SelfSelectPackagePanel = dialog(
  ({ keep, close }, [packId]: number[] = []) => {
    // `keep` holds an index into the slot's candidates, not a reward id. It starts at 0, so the
    // first candidate of either line is chosen before any tap.
    const slots = [0, 1].map((slot) => ({
      chosen: keep(`slot${slot}`, 0),
      candidates: SelfSelectGiftPackageModel.ins.getRewardItemArray(packId, slot),
    }));
    const confirm = () => {
      // Turns indexes into reward ids in slot order: choices 0 and 2 send the first candidate of
      // line one and the third of line two. Both slots need at least one candidate, since the
      // index is used unchecked.
      const picks = slots.map(({ chosen, candidates }) => candidates[chosen.value].rewardId);
      SelfSelectGiftPackageControl.ins.protocol.reqSelfPackageSelect(packId, picks);
      close();
    };
    // Opened without data, `packId` is undefined and OK is disabled, so no request goes out
    // without a pack.
    return {
      title: say('每行选一个', 'One of each line'),
      rows: slots.map(({ chosen, candidates }) =>
        choice(
          chosen,
          candidates.map(({ data }) => ({ item: data })),
        ),
      ),
      buttons: [{ label: say('确定', 'OK'), enabled: Boolean(packId), tap: confirm }],
    };
  },
  { takes: ['SetData'] },
);

const TreasureBowlPanel = board(({ watch }) => {
  const model = watch(TreasurebowlModel.ins, 'UPDATE_TREASURE');
  const cardOf = ({ id, progress, status }: TreasureVO): Row => {
    // A treasure without a config row still gets a card, with an empty name and reward 0.
    const { name = '', reward = 0 } = CfgManager.getConfigMap('TERRITORYTREASURERESOURCE')[id] ?? {};
    const claim = () => TreasurebowlProtocol.ins.sendTerritoryTreasureReward(id);
    return {
      name,
      item: rewardOf(reward)[0],
      progress: [progress, FULL_TREASURE],
      button: claimButton(status === TreasureStatus.CLAIMABLE, claim),
    };
  };
  return {
    title: nameOf(TREASURE_BOWL_FUNCTION),
    rows: [...model.treasureVOMap.values()].map(cardOf),
    // The mark is set on opening, apart from the description, so that building the rows leaves the
    // model unchanged.
    onOpen() {
      model.hadOpenPanel = true;
    },
  };
});

/**
 * Three view paths share `CardPanel`, so a change there shows in all of them. `satisfies` checks
 * the entries against `Screens` but keeps the exact keys in the type.
 */
export default {
  'sub.rechargeactivity.RechargeActivityPanel': RechargeActivityPanel,
  'sub.giftBag.view.GiftMainPanel': GiftMainPanel,
  'sub.giftBag.view.DailyGift.DailyGiftPanel': DailyGiftPanel,
  'sub.giftBag.view.MonthCard.MonthCardPanel': CardPanel,
  'sub.giftBag.view.LifeLong.LifeLongCardPanel': CardPanel,
  'sub.giftBag.view.PrivilegeCard.PrivilegeCardPanel': CardPanel,
  'sub.growGift.view.GrowGiftPanel': GrowGiftPanel,
  'sub.dailyOffer.DailyOfferPanel': DailyOfferPanel,
  'sub.selfPackage.view.SelfPackageMainPanel': SelfPackageMainPanel,
  'sub.selfPackage.view.SelfSelectPackagePanel': SelfSelectPackagePanel,
  'sub.treasurebowl.view.TreasureBowlPanel': TreasureBowlPanel,
} satisfies Screens;
