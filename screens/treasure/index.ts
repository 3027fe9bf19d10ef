import { Item } from 'com/game/bag/model/wellKnownItems';
import { BossActivity } from 'com/game/kelderChallenge/BossActivity';
import { LotteryControl } from 'com/game/lottery/control/LotteryControl';
import { SearchTreasureControl } from 'com/game/treasure/control/SearchTreasureControl';
import { SEARCH_ACTIVITY, SearchTreasureModel } from 'com/game/treasure/model/SearchTreasureModel';
import type { SM_TreasureEvaluationInfo } from 'com/zkProtocol/treasureevaluation';
import { packsTab, rewardOf, timeLeft } from '../activities/tabs';
import { bossesTab } from '../kelderChallenge/bossesTab';
import { board, costs, type Page, result, rewards, type Screens, say } from '../kit';

/** The functions of the tabs. */
const TABS = [31032, 31033, 31034];

const SearchTreasureMainPanel = board((screen, opened?: { tab: number }) => {
  const model = screen.watch(SearchTreasureModel.ins, 'UPDATE_TREASURE_INFO');
  return {
    title: say('幸运寻宝', 'Lucky Search'),
    lines: [timeLeft(screen, SEARCH_ACTIVITY)],
    tab: Math.max(0, TABS.indexOf(opened?.tab ?? 0)),
    tabs: [
      {
        label: say('寻宝', 'Search'),
        dot: model.checkLotteryRedPoint(),
        onShow: () => model.checkRedPoint(),
        page: () => (model.saveData ? searchPage(model.saveData) : { rows: [] }),
      },
      bossesTab(screen, BossActivity.SEVEN_MONSTERS),
      packsTab(screen, SEARCH_ACTIVITY),
    ],
  };
});

const SearchTreasurePop = result(() => {
  const { rewardId = 0, normalRewardId = 0 } = SearchTreasureModel.ins.superRewardData ?? {};
  return { title: say('大奖！', 'A big prize!'), rewards: [rewardId, normalRewardId].flatMap(rewardOf) };
});

function searchPage({ luckyValue, bigPrizes, normalPrizes, isFreeTime, useDiamond }: SM_TreasureEvaluationInfo): Page {
  const big = Array.from(bigPrizes, ([rewardId, { getNum, maxNum }]) => ({
    item: rewardOf(rewardId)[0],
    label: say(`剩余${maxNum - getNum}`, `${maxNum - getNum} left`),
    dim: getNum >= maxNum,
  }));
  const ordinary = [...normalPrizes].sort(SearchTreasureModel.ins.NormalPrizesSort);
  return {
    lines: [{ label: say('幸运值', 'Luck'), value: luckyValue }],
    rows: [
      { text: say('大奖', 'Big prizes'), tone: 'heading' },
      { tiles: big },
      { text: say('普通奖励', 'Ordinary prizes'), tone: 'heading' },
      rewards(ordinary.flatMap(({ rewardId }) => rewardOf(rewardId))),
    ],
    pinned: [!isFreeTime && costs([[Item.DIAMONDS, useDiamond]])],
    buttons: [
      {
        label: say('奖池', 'Contents'),
        quiet: true,
        tap: () => LotteryControl.ins.OpenLotteryShowByLuckTreasure(SEARCH_ACTIVITY),
      },
      {
        label: isFreeTime ? say('免费', 'Free') : say('寻宝1次', 'Search once'),
        dot: isFreeTime,
        tap: () => SearchTreasureControl.ins.reqSearchTreasure(),
      },
    ],
  };
}

export default {
  'sub.treasure.SearchTreasureMainPanel': SearchTreasureMainPanel,
  'sub.treasure.SearchTreasurePop': SearchTreasurePop,
} satisfies Screens;
