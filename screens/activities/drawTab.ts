/*
 * Builds a tab for a lottery: prizes with their stock, an optional pick of the big prize, the
 * price and the draw buttons. drawTab finds the lottery and sets up the watching, and drawPage
 * reads the counts from LotteryModel at each build. A tap runs draw(), which tells the owner
 * through onDraw before it sends the request. A screen that presents the result itself adds
 * onAnswer and holds the reward back in onDraw.
 */
import type { LOTTERYRESOURCE } from 'ResourceSystem/csv';
import { LotteryCfgObj } from 'ResourceSystem/data/LotteryCfgObj';
import { canPay } from 'com/game/bag/costs';
import { BagModel } from 'com/game/bag/model/BagModel';
import { GuardCfgObj } from 'com/game/guard/model/GuardCfgObj';
import { LotteryControl } from 'com/game/lottery/control/LotteryControl';
import { LotteryModel } from 'com/game/lottery/model/LotteryModel';
import { LotteryProtocol } from 'com/game/lottery/protocol/LotteryProtocol';
import type { SM_LotteryDraw } from 'com/zkProtocol/lotterydraw';
import { type Block, costs, type Page, say, type Tab } from '../kit';
import type { Visit } from '../kit/Visit';
import { rewardOf, type TabOptions } from './tabs';

interface DrawOptions extends TabOptions {
  /** Below the prizes. */
  rows?: Page['rows'];
  /** Just before a request that the server will grant: the place to hold its reward back. */
  onDraw?(isMulti: boolean): unknown;
}

/**
 * The function id serves as the button id in the lottery table and as the key of the lottery's
 * state. Without a table row or a state the tab remains, but its page says Closed.
 */
export function drawTab(screen: Visit, functionId: number, options: DrawOptions = {}): Tab {
  const { label = say('抽奖', 'Draw'), dot } = options;
  screen.watch(LotteryModel.ins, 'RESP_LOTTERY_DRAW');
  // The price is paid from the bag, so its changes matter here as much as those of the lottery.
  screen.watch(BagModel.ins, 'BAG_UPDATE');
  const lottery = LotteryCfgObj.ins.GetCfgByButtonId(functionId);
  const isOpen = lottery && LotteryModel.ins.getLotteryInfo(functionId);
  return {
    label,
    dot,
    page: () => (isOpen ? drawPage(lottery, options) : { rows: [], empty: say('暂未开放', 'Closed') }),
  };
}

/** For a draw whose screen shows the answer itself. */
export function onAnswer({ listen }: Visit, functionId: number, show: (answer: SM_LotteryDraw) => unknown) {
  // The event is shared by all lotteries; answers for another function are dropped.
  listen(LotteryModel.ins, 'RESP_LOTTERY_DRAW_BACK', (answer) => answer.functionId === functionId && show(answer));
}

function drawPage(lottery: LOTTERYRESOURCE, { lines, rows = [], onDraw }: DrawOptions): Page {
  const { id, buttonId: functionId, itemId, itemNum, multiTimes, multiItemNum } = lottery;
  const model = LotteryModel.ins;
  const entries = GuardCfgObj.ins.getLotteryRewardTypeCfg(id);
  const free = model.getParam(functionId, 'LEFT_DAILY_FREE_TIMES');
  // Asks whether the key exists, since 0 draws left and no daily limit are different things.
  // Without a limit the count is infinite and its line is left out.
  const isLimited = model.getLotteryInfo(functionId)?.paramMap.has('DAILY_LEFT_DRAW_TIMES');
  const leftToday = isLimited ? model.getParam(functionId, 'DAILY_LEFT_DRAW_TIMES') : Number.POSITIVE_INFINITY;
  // A totalNum of 0 means unlimited. Otherwise what was drawn is taken off: 5 in total and 2 drawn
  // leave 3.
  const stockOf = ({ id, totalNum }: (typeof entries)[number]) =>
    totalNum ? totalNum - (model.getLotteryInfo(functionId)?.eggsMap.get(id) ?? 0) : Number.POSITIVE_INFINITY;
  // The tighter of the daily limit and the stock. With 8 draws left today and stocks of 3 and 2
  // the most is 5; one unlimited prize makes the stock infinite.
  const most = Math.min(
    leftToday,
    entries.reduce((total, entry) => total + stockOf(entry), 0),
  );

  // The server says why a draw is refused. A reward held back for it would swallow a later pop-up.
  const draw = (times: number, price: number) => {
    // onDraw is skipped when the draws exceed `most` or the bag can't pay, while the request below
    // goes out regardless.
    if (times <= most && canPay([{ modelId: itemId, num: price }])) onDraw?.(times > 1);
    LotteryProtocol.ins.sendCM_LotteryDraw(functionId, times > 1);
  };
  // One tile per entry, with the first item of its reward; a reward without items adds none. Only
  // limited prizes get a label, and one with nothing left is dimmed.
  const prizes = entries.flatMap((entry) => {
    const left = stockOf(entry);
    const label = Number.isFinite(left) ? say(`剩余${left}`, `${left} left`) : undefined;
    return rewardOf(entry.reward)
      .slice(0, 1)
      .map((item) => ({ item, label, dim: left === 0 }));
  });
  return {
    lines,
    rows: [{ tiles: prizes }, ...choices(lottery), ...rows],
    pinned: [
      isLimited && { label: say('今日剩余次数', 'Draws left today'), value: leftToday },
      costs([[itemId, itemNum]]),
    ],
    buttons: [
      { label: say('奖池', 'Contents'), quiet: true, tap: () => showContents(lottery) },
      {
        label: free > 0 ? say('免费', 'Free') : say('抽1次', 'Draw 1'),
        dot: free > 0,
        // A free draw is checked against a price of 0, so an empty bag doesn't keep onDraw from
        // running.
        tap: () => draw(1, free > 0 ? 0 : itemNum),
      },
      multiTimes > 1 && {
        label: say(`抽${multiTimes}次`, `Draw ${multiTimes}`),
        // Free draws don't lower this price: the bag must cover all of multiItemNum.
        tap: () => draw(multiTimes, multiItemNum),
      },
    ],
  };
}

/**
 * A lottery without prizes to pick yields an empty list, heading included, so the page needs no
 * case for it. The chosen tile follows the model, not the tap.
 */
function choices({ id, buttonId: functionId }: LOTTERYRESOURCE): Block[] {
  const rewardIds = GuardCfgObj.ins.getLotterySelfRewInfoById(id)?.reward ?? [];
  const tiles = rewardIds.map((rewardId) => ({
    item: rewardOf(rewardId)[0],
    chosen: rewardId === LotteryModel.ins.getLotterySelIdByActId(functionId),
    tap: () => LotteryProtocol.ins.sendCM_LotteryDrawSelfPick(functionId, rewardId),
  }));
  return tiles.length > 0 ? [{ text: say('自选大奖', 'Pick your big prize'), tone: 'heading' }, { tiles }] : [];
}

function showContents({ id, buttonId }: LOTTERYRESOURCE) {
  // A positive stage value selects the staged version of the contents, which needs the button id
  // as well.
  const isStaged = LotteryModel.ins.getParam(buttonId, 'STAGE_DRAW_INFO') > 0;
  if (isStaged) LotteryControl.ins.OpenLotteryShowByLotteryStageVersion(id, buttonId);
  else LotteryControl.ins.OpenLotteryShowByLottery(id);
}
