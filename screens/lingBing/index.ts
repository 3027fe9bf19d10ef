/*
 * Shows the trial: a board with tabs for players, alliances, rewards and records, and three panels
 * that report a boss fight, a loot and the settlement. What is drawn is read from LingBingModel
 * and the configuration at each drawing, while taps and tab openings send requests through
 * LingBingProtocol. The board watches the model's events. Closing the panel of a boss fight or a
 * loot asks for the player ranking again, since either may have changed the scores.
 */
import { LingBingCfgObj } from 'com/game/lingBing/model/LingBingCfgObj';
import { IceReward, IceState, LingBingModel } from 'com/game/lingBing/model/LingBingModel';
import { LingBingProtocol } from 'com/game/lingBing/model/LingBingProtocol';
import { ReddotProtocol } from 'com/game/reddot/ReddotProtocol';
import { ToolKit } from 'com/utils/ToolKit';
import type {
  SM_LingBingChallengeResult,
  SM_LingBingLootResult,
  SM_LingBingSettleAlertWin,
} from 'com/zkProtocol/lingbing';
import type { LingBingAllianceRankInfoVO, LingBingPlayerRankInfoVO } from 'com/zkProtocol/rank';
import { link, power, rankBand, role, signed } from '../arena/parts';
import {
  amount,
  type Block,
  type Button,
  board,
  type Page,
  ranking,
  result,
  type Screen,
  type Screens,
  say,
  track,
} from '../kit';

const PAGE = 50;
/**
 * Three unrelated numbers. The first is the extra argument that asks for alliances, and leaving it
 * out asks for players; the second picks the prize bands; the third names the red dot to remove.
 */
const [ALLIANCE_LIST, PERSONAL_PRIZES, LOG_DOT] = [2, 1, 1];
/**
 * A function, so that the instance is looked up at each use and not when the module loads.
 */
const model = () => LingBingModel.ins;
const protocol = () => LingBingProtocol.ins;
const askForPlayers = () => protocol().tosOpenLingBingPanel(1, PAGE);

const LingBingMainPanel = board((screen) => {
  screen.watch(model(), 'UPDATE_INFO', 'UPDATE_LING_BING_STATE');
  // findIndex is a rank, counted from 1, while rows are counted from 0: rank 12 scrolls to row 11.
  screen.listen(model(), 'UPDATE_FIND', () => screen.scrollTo(model().findIndex - 1));
  // Runs at every drawing of the board, so it has to hold itself back after the first request.
  askForSettlement(screen);
  const fight = () => protocol().tosLingBingChallenge();
  return {
    title: say('冰原挑战', 'Ice Trial'),
    lines: [stageLine(screen), { label: say('积分', 'Score'), value: amount(model().getScore()) }],
    tabs: [
      { label: say('个人', 'Players'), page: () => players(screen), onShow: askForPlayers },
      {
        label: say('联盟', 'Alliances'),
        page: alliances,
        onShow: () => protocol().tosOpenLingBingPanel(1, PAGE, ALLIANCE_LIST),
      },
      { label: say('奖励', 'Rewards'), page: rewards, dot: model().checkRewardRed() },
      { label: say('记录', 'Records'), page: records, dot: model().recordRed, onShow: markRecordsSeen },
    ],
    buttons: [afterCooldown(screen, say('挑战首领', 'Fight boss'), model().getChallengeTime(), fight)],
  };
});

/** Once a visit, also when the trial ends during it. */
function askForSettlement({ keep }: Screen) {
  const asked = keep('asked', false);
  if (asked.value || model().isCanEnterLingBing() || model().isAlertSettle()) return;
  // Set before the request goes out, so that a redraw in the meantime does not send a second one.
  asked.value = true;
  protocol().tosLingBingAlterWinReq();
}

function stageLine({ countdown }: Screen): Block {
  const state = model().getState();
  // The two states without a running stage are dealt with first; only after them is stageLeft
  // read.
  if (state === IceState.CLOSED) return { text: say('活动已结束', 'The trial is over'), tone: 'bad' };
  if (state === IceState.ANNOUNCED)
    return { label: model().getDesByTimeType(0), value: countdown(model().getStarTime()) };
  const { stage } = model().stageLeft;
  const minutes = LingBingCfgObj.ins.getIceChallengeStageCfg(stage)?.time ?? 0;
  // The stage's time is in minutes and is added to the start in milliseconds: 30 gives 1,800,000.
  // A stage without configuration counts as 0 minutes, which leaves the start itself.
  return { label: model().getDesByTimeType(stage), value: countdown(model().getStarTime() + 60_000 * minutes) };
}

function afterCooldown({ secondsUntil }: Screen, label: string, readyAt: number, tap: () => unknown): Button {
  // While seconds remain, they stand on a second line of the label and the button is disabled.
  // Once they reach 0 it still needs the trial to be open.
  const seconds = secondsUntil(readyAt);
  return {
    label: seconds > 0 ? `${label}\n${ToolKit.timerFormat(seconds, 1)}` : label,
    enabled: seconds === 0 && model().isOpenLingBing(),
    tap,
  };
}

function players(screen: Screen): Page {
  const own = model().getPlayerRankUser();
  const toRow = (each: LingBingPlayerRankInfoVO) => {
    const loot = () => protocol().tosLingBingLoot(each.id, each.serverId);
    // Nobody can loot their own row, and checkIsCanNotPK takes the button from all rows at once.
    // Ids are objects, so they are compared with equal and not with ===.
    const canLoot = !each.id.equal(own.id) && !model().checkIsCanNotPK();
    return {
      rank: each.rank,
      name: each.name,
      note: `${say('积分', 'Score')} ${amount(each.score)}`,
      lines: [{ text: power(each.battleScore), tone: model().isEnemy(each.id) ? 'bad' : 'faint' } as const],
      chosen: each.rank === model().findIndex,
      button: canLoot && afterCooldown(screen, say('掠夺', 'Loot'), model().getLookTime(), loot),
    };
  };
  return {
    rows: model().getPlayerRankList().map(toRow),
    buttons: [
      {
        ...link(say('寻找对手', 'Find'), () => protocol().tosFindNextCanAttack(model().findIndex, true)),
        enabled: model().isOpenLingBing(),
      },
    ],
  };
}

function alliances(): Page {
  // Used for the list and for the player's own alliance, so both are drawn from the same fields.
  const toPlace = ({ rank, name, score }: LingBingAllianceRankInfoVO) => ({ rank, name, value: score });
  return ranking(model().getSectRankList().map(toPlace), { own: toPlace(model().getSectRankUser()) });
}

function rewards(): Page {
  // One step for each damage goal, measured against the damage added up so far. A state beyond
  // CLAIMABLE counts as claimed, so this rests on the order of the values in IceReward.
  const steps = track(
    LingBingCfgObj.ins.getChallengeRankList().map(({ id, damage, reward }) => ({
      name: `${say('伤害', 'Damage')} ${amount(damage)}`,
      progress: [model().getAccDamage(), damage.toNumber()],
      prizes: [{ rewards: reward, claimed: model().getRewardStateById(id) > IceReward.CLAIMABLE }],
      claim: () => protocol().tosLingBingReward(id),
    })),
  );
  const bands = LingBingCfgObj.ins.getRankListByType(PERSONAL_PRIZES);
  // Damage steps come first, then the prizes by rank.
  return {
    rows: [...steps.rows, ...bands.map(({ minRank, maxRank, reward }) => rankBand([minRank, maxRank], reward))],
  };
}

function records(): Page {
  // The sign follows from who attacked: a score of 30 reads as a gain after the player's own
  // attack and as a loss after an enemy's.
  const rows = model()
    .getRecordRankList()
    .map(({ enemyPlayerName, attack, score }) => ({
      name: enemyPlayerName,
      note: role(!attack),
      value: signed(attack ? score.toNumber() : -score.toNumber()),
    }));
  return { rows, empty: say('暂无记录', 'Nothing has happened yet') };
}

function markRecordsSeen() {
  // Clears the flag that the tab's dot is drawn from, without waiting for an answer to the request
  // below.
  model().recordRed = false;
  ReddotProtocol.ins.reqRedPointRemove(LOG_DOT);
}

const LingBingBossSuccessPanel = result((_, { damage, incrScore }: SM_LingBingChallengeResult) => ({
  title: say('挑战结束', 'Well fought'),
  lines: [`${say('伤害', 'Damage')} ${amount(damage)}`, `${say('积分', 'Score')} +${amount(incrScore)}`],
  onClose: askForPlayers,
}));

/**
 * The change may be negative after a lost fight, so it goes through signed, unlike the boss score,
 * which has a fixed plus.
 */
const LingBingSuccessPanel = result((_, { win, targetName, myChangeScore }: SM_LingBingLootResult) => ({
  won: win,
  lines: [targetName, `${say('积分', 'Score')} ${signed(myChangeScore.toNumber())}`],
  onClose: askForPlayers,
}));

const LingBingEndPanel = result((_, { selfRank, allianceRank, damage }: SM_LingBingSettleAlertWin) => ({
  title: say('结算', 'Settlement'),
  lines: [
    { label: say('个人排名', 'Your rank'), value: selfRank },
    { label: say('联盟排名', 'Your alliance'), value: allianceRank },
    { label: say('伤害', 'Damage'), value: amount(damage) },
  ],
  // Sent as the panel opens, so it does not depend on how the player leaves it.
  onOpen: () => protocol().tosLingBingAlertSettle(),
}));

export default {
  'sub.lingBing.LingBingMainPanel': LingBingMainPanel,
  'sub.lingBing.LingBingBossSuccessPanel': LingBingBossSuccessPanel,
  'sub.lingBing.LingBingSuccessPanel': LingBingSuccessPanel,
  'sub.lingBing.LingBingEndPanel': LingBingEndPanel,
} satisfies Screens;
