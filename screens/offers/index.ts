/*
 * Describes the panels that sell offers: the starter pack, the pushed gifts, the flash sale with
 * its list of buyers, and the two ladders of the hammer and the ship. Each builder reads a model,
 * mostly through a watch on its change event, and returns plain data for title, rows and buttons.
 * Taps go out through a protocol object, a pay button or a request of the model. Nothing is
 * changed locally after a tap on Buy or Claim; the new state comes back through the model. The
 * default export ties the panels to their view paths.
 */
import { ButtonSortCfgObj } from 'ResourceSystem/data/ButtonSortCfgObj';
import { FlashSaleResourceCfgObj } from 'ResourceSystem/data/FlashSaleResourceCfgObj';
import { FlashSaleTurnResourceCfgObj } from 'ResourceSystem/data/FlashSaleTurnResourceCfgObj';
import { Item } from 'com/game/bag/model/wellKnownItems';
import { FlashSaleControl } from 'com/game/flashSale/control/FlashSaleControl';
import { FlashSaleModel, PRIZE_TYPES } from 'com/game/flashSale/model/FlashSaleModel';
import { GoldenHammerCfgObj } from 'com/game/goldenHammer/model/GoldenHammerCfgObj';
import { GoldenHammerModel, HAMMER, SHIP } from 'com/game/goldenHammer/model/GoldenHammerModel';
import { NoobGiftModel } from 'com/game/noobGift/model/NoobGiftModel';
import { PushGiftCfgObj } from 'com/game/pushGift/model/PushGiftCfgObj';
import { OfferStatus, PushGiftModel } from 'com/game/pushGift/model/PushGiftModel';
import { type DirectBuyVO } from 'com/zkProtocol/directbuy';
import { type SM_FlashSaleRank } from 'com/zkProtocol/flashsale';
import { rewardOf, untilClosed } from '../activities/tabs';
import { claimButton } from '../gifts/buttons';
import { board, dialog, type Row, rewards, type Screens, say } from '../kit';
import { payButton } from '../mall/shop';

const SALE_FUNCTION = 31280;

const NoobGiftMainPanel = dialog((screen) => {
  const model = screen.watch(NoobGiftModel.ins, 'UPDATE_NOOBWALFARE');
  const pack = model.getCurGift();
  if (!pack) return null;
  // Runs on opening and again on closing, so a change made to the two flags while the panel is up
  // does not outlast it.
  const markSeen = () => {
    model.isRedToday = true;
    model.isOpenRed = false;
  };
  return {
    title: say('新手礼包', 'Starter Pack'),
    rows: [rewards(rewardOf(pack.rewardId))],
    buttons: [payButton(screen, pack.rechargeId)],
    onOpen: markSeen,
    onClose: markSeen,
  };
});

const PushGiftPanel = dialog((screen) => {
  const offers = screen.watch(PushGiftModel.ins, 'PUSH_GIFt_UPDATE').getGiftArr();
  const cardOf = ({ id, status, endTime }: DirectBuyVO) => {
    // An offer whose id has no table row gives no card. Of the reward and recharge lists of a row
    // only the first entries are used, and a paused offer shows a word in place of its clock.
    const row = PushGiftCfgObj.ins.getPushGiftCfgById(id);
    return (
      row && {
        name: row.title,
        note: status === OfferStatus.PAUSED ? say('已暂停', 'Paused') : screen.countdown(endTime),
        lines: [row.content],
        rewards: rewardOf(row.rewardId[0]),
        button: payButton(screen, row.rechargeId[0]),
      }
    );
  };
  return offers.length > 0 ? { title: say('限时礼包', 'Offer'), rows: offers.map(cardOf) } : null;
});

const FlashSalePanel = board((screen) => {
  const { protocol } = screen.watch(FlashSaleControl.ins, 'ON_INFO_CHANGE');
  const model = FlashSaleModel.ins;
  // The run falls back to 0 until the sale info has arrived.
  const [turn, run] = [model.currentTurn, model.smFlashSaleInfo?.vo?.activityOnlyId ?? 0];
  const row = turn && FlashSaleTurnResourceCfgObj.ins.getCfg(run, turn.turn);
  // Shared by both results below, so that the panel asks for the sale data even when it opens
  // empty. Without the request in the empty case, nothing here would ever fetch a turn.
  const frame = { title: say('限时特卖', 'Flash Sale'), onOpen: () => protocol.cmFlashSaleLoad() };
  if (!turn || !row) return { ...frame, rows: [], empty: say('现在没有特卖', 'No sale is on') };
  // Position 0 means that no chest is bought in this turn. Buying chest 2 sets it to 2, which
  // marks that chest and disables Buy on all three. The price belongs to the turn, not to the
  // chest.
  const chest = (place: number): Row => ({
    name: say(`${place}号宝箱`, `Chest ${place}`),
    item: rewardOf(FlashSaleResourceCfgObj.ins.getCfg(run, turn.turn, place)?.rewardId ?? 0)[0],
    costs: [[Item.DIAMONDS, row.consume]],
    chosen: turn.position === place,
    button: { label: say('购买', 'Buy'), enabled: turn.position === 0, tap: () => protocol.cmFlashSaleBuy(place) },
  });
  // Type 1 takes the first reward of the row; every other type takes the tenth-place field.
  const prize = (type: number): Row => ({
    name: say(`${type}等奖`, `Prize ${type}`),
    item: rewardOf(type === 1 ? row.firstRewardId : row.tenRewardId)[0],
    button: claimButton(
      model.canReceive(type, turn),
      () => protocol.cmFlashSaleVieReward(turn.turn, type),
      turn.rewards.includes(type),
    ),
  });
  // The line for the prizes is dropped once their opening time has passed, while the end of the
  // turn stays on show.
  return {
    ...frame,
    lines: [
      untilClosed(screen, SALE_FUNCTION, {
        label: say('本轮剩余', 'This turn ends in'),
        value: screen.countdown(turn.endTime),
      }),
      screen.secondsUntil(turn.bigOpenTime) > 0 && {
        label: say('开奖倒计时', 'Prizes in'),
        value: screen.countdown(turn.bigOpenTime),
      },
    ],
    rows: [...[1, 2, 3].map(chest), ...PRIZE_TYPES.map(prize)],
    buttons: [
      { label: say('购买名单', 'Buyers'), quiet: true, lasts: true, tap: () => protocol.cmFlashSaleRank(turn.turn) },
    ],
  };
});

/**
 * The place is counted from the order of the answer: the first entry gets rank 1. Until there is
 * an answer, rows is undefined.
 */
const FlashSaleRankPanel = dialog((_, answer?: SM_FlashSaleRank) => ({
  title: say('购买名单', 'Buyers'),
  rows: answer?.rank.map(({ name }, i) => ({ rank: i + 1, name })),
}));

/** Kind 1 is the hammer, 2 the ship. */
const ladder = (kind: number, functionId: number) =>
  dialog(({ watch }) => {
    const model = watch(GoldenHammerModel.ins, 'ON_GOLDEN_HAMMER_INFO_CHANGE');
    // A function without a config row gets two empty lists and so a ladder without steps.
    const { conditionValue = [], attrsValue = [] } = GoldenHammerCfgObj.ins.getConfig(functionId) ?? {};
    // The index counts from 0, so after the first activation it is 0 and just step 0 is marked as
    // chosen.
    const [index, progress] = [model.getCurIndex(kind), model.getGoldenHammerInfo(functionId)?.progress ?? 0];
    const canActivate = kind === 1 ? model.checkActiveRed() : model.checkActiveRed2();
    // The two lists are matched by position, so each goal needs its bonus at the same place.
    // Bonuses are kept in hundredths of a percent: 250 is shown as 2.5%.
    return {
      title: ButtonSortCfgObj.ins.getButtonNameById(functionId),
      rows: conditionValue.map(
        (goal: number, step: number): Row => ({
          name: say(`开启${goal}个宝箱`, `Open ${goal} chests`),
          progress: [progress, goal],
          value: say(`经验加成${attrsValue[step] / 100}%`, `${attrsValue[step] / 100}% more experience`),
          chosen: step <= index,
        }),
      ),
      buttons: [
        { label: say('激活', 'Activate'), enabled: canActivate, dot: canActivate, tap: () => model.reqLevelUp(kind) },
      ],
      onOpen: () => model.clearLoginRed(),
      onClose: () => model.saveStep(),
    };
  });

export default {
  'sub.noobGift.view.NoobGiftMainPanel': NoobGiftMainPanel,
  'sub.pushGift.view.PushGiftPanel': PushGiftPanel,
  'sub.flashSale.view.FlashSalePanel': FlashSalePanel,
  'sub.flashSale.view.FlashSaleRankPanel': FlashSaleRankPanel,
  'sub.goldenHammer.view.GoldenHammerMainPanel': ladder(1, HAMMER),
  'sub.goldenHammer.view.GoldenShipMainPanel': ladder(2, SHIP),
} satisfies Screens;
