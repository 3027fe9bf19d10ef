/*
 * Builds the Peak Match screens, each from a function that turns the present state of the model
 * into titles, lines, rows and buttons. A tap either sends a request through the control's
 * protocol or has the control open another panel. The boards name in `watch` the control and rank
 * events that concern them. The model behind `PeakMatchControl` is shared by the screens, which
 * write to it in two places: the aimed rank before a fight and the read mark of the log. The
 * default export ties each builder to its full class name.
 */
import { PeakMatchCfgObj } from 'ResourceSystem/data/PeakMatchCfgObj';
import { FightResult } from 'com/game/battleVision/constant/codes';
import { MallCfgObj } from 'com/game/mall/model/MallCfgObj';
import { ACHIEVEMENT, ENERGY_SHOP } from 'com/game/peakMatch/constant/codes';
import { type FightEnd, PeakMatchControl } from 'com/game/peakMatch/control/PeakMatchControl';
import { PeakMatchConst } from 'com/game/peakMatch/model/PeakMatchConst';
import { rankNeeded } from 'com/game/peakMatch/model/PeakMatchModel';
import type { PeakMatchPlayerVO } from 'com/game/peakMatch/vo/PeakMatchPlayerVO';
import { RankType } from 'com/game/rank/constant/RankType';
import { RankModel } from 'com/game/rank/model/RankModel';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { TableWordIndex } from 'com/utils/TableWordIndex';
import { link, power, rankBand, role } from '../arena/parts';
import { board, isLit, OVER_MAIN, priced, type Row, ranking, result, type Screens, say, track } from '../kit';
import { shop } from '../mall/shop';

const DAILY_REWARD = 1;

const model = () => PeakMatchControl.ins.GetModel();
const rewardsOf = (id: number) => TableWordIndex.ins.getRewardDefsByRewardId(id);

/**
 * Makes one row of the main list, with buttons that depend on where the target stands to the own
 * rank. With `myRank` 28, rank 27 gets only the challenge, rank 29 gets the quick one as well, and
 * rank 28 is the own row.
 */
function targetRow({ rank, name, battleScore, serverId, playerId }: PeakMatchPlayerVO): Row {
  const protocol = PeakMatchControl.ins.GetProtocol();
  // Wraps a request so that the aimed rank is in the model before the message leaves. Nothing is
  // stored while drawing, only on the tap, so the last tapped row counts.
  const aim = (send: () => void) => () => {
    model().challengeTargetRank = rank;
    send();
  };
  const row = { rank, name, note: power(battleScore) };
  // The own row leaves here without buttons, so nobody can challenge themselves.
  if (rank === model().myRank) return { ...row, chosen: true };
  const fight = aim(() => protocol.ReqChallenge(rank, serverId, playerId));
  const sweep = aim(() => protocol.ReqQuickChallenge(rank, false));
  return {
    ...row,
    buttons: [
      { label: say('挑战', 'Challenge'), tap: fight },
      // Only who stands lower is beaten without a fight.
      rank > model().myRank && link(say('扫荡', 'Quick'), sweep),
    ],
  };
}

const PeakMatchMainPanel = board(({ watch, listen, countdown }) => {
  const control = watch(PeakMatchControl.ins, 'GET_MAIN_INFO', 'GET_TICKET_INFO', 'GET_ACHIEVE_INFO', 'GET_LOG');
  // A new day or season calls for new data, not for another drawing of the old, so this event
  // sends a request.
  listen(control, 'CROSS_DAY_OR_SEASON', () => control.GetProtocol().ReqMainInfo());
  // Read inside the builder so that each run takes the current numbers; read at module level they
  // would stay as they were at load.
  const { energy, refreshCount, weekEndTime } = model();
  return {
    title: say('巅峰赛', 'Peak Match'),
    lines: [
      { label: say('体力', 'Energy'), value: `${energy}/${PeakMatchConst.TICKET_ITEM_MAX}` },
      { label: say('今日剩余刷新', 'Refreshes left today'), value: refreshCount },
      { label: say('赛季剩余', 'Season ends in'), value: countdown(weekEndTime) },
    ],
    rows: model().GetTargetList().map(targetRow),
    pinned: [
      {
        buttons: [
          link(say('排行', 'Ranking'), () => control.OpenRankPanel()),
          link(say('记录', 'Log'), () => control.OpenLogPanel(), isLit(ReddotConst.PEAK_MATCH_DEFENSE_LOG)),
          link(say('奖励', 'Rewards'), () => control.OpenRankRewardPanel()),
          link(say('目标', 'Goals'), () => control.OpenAchiveRewardPanel(), isLit(ReddotConst.PEAK_MATCH_ACHIEVE)),
        ],
      },
    ],
    buttons: [
      link(say('商店', 'Shop'), () => control.OpenShopPanel()),
      { label: say('购买体力', 'Buy energy'), tap: () => control.OpenBuyEnergy() },
      {
        label: priced(say('刷新', 'Refresh'), PeakMatchConst.REFRESH_ITEM_COUNT),
        enabled: refreshCount > 0,
        // Reachable only while `refreshCount` is above 0, as the button is disabled otherwise. The
        // request carries no argument.
        tap: () => control.GetProtocol().ReqRefresh(),
      },
    ],
  };
});

const PeakMatchAchiveRewardPanel = board(({ watch }) => {
  const control = watch(PeakMatchControl.ins, 'GET_ACHIEVE_INFO');
  // A value of 0 or less means that there is no goal to name, and the line below is then left out.
  const next = model().GetNextAchieveRewardRank();
  // `map` yields a new array, so the `reverse()` further down turns only this copy and leaves the
  // order of the config table alone.
  const steps = PeakMatchCfgObj.ins.GetRewardList(ACHIEVEMENT).map((row) => ({
    name: say(`进入前${rankNeeded(row)}名`, `Reach the top ${rankNeeded(row)}`),
    reached: model().CanGetAchieveReward(row.id),
    prizes: [{ rewards: rewardsOf(row.reward), claimed: model().IsGetAchieveReward(row.id) }],
    // Claims go by the id of the config row, the same id that decides `reached` and `claimed`, so
    // reversing the steps cannot mix them up.
    claim: () => control.GetProtocol().ReqAchieveReward(row.id),
  }));
  return {
    title: say('目标', 'Goals'),
    lines: [next > 0 && { label: say('下一个目标', 'Next goal'), value: next }],
    ...track(steps.reverse()),
  };
}, OVER_MAIN);

const PeakMatchRankRewardPanel = board(({ countdown }) => {
  const tables = PeakMatchCfgObj.ins;
  // Found by rank, then compared with `===` below. The own band is marked only because both table
  // methods hand out the same row object; copies would leave every band unmarked.
  const own = tables.GetRewardCfgByRank(DAILY_REWARD, model().myRank);
  return {
    title: say('每日奖励', 'Daily rewards'),
    lines: [{ label: say('今日剩余', 'Day ends in'), value: countdown(model().dayEndTime) }],
    rows: tables.GetRewardList(DAILY_REWARD).map((row) => rankBand(row.rank, rewardsOf(row.reward), row === own)),
  };
}, OVER_MAIN);

const PeakMatchRankPanel = board(({ watch }) => {
  const ranks = watch(RankModel.ins, 'RANK_UPDATE');
  // Stays undefined while the own rank is not known, and then no row with a numeric rank is marked
  // as chosen.
  const ownRank = ranks.getOwnerRankVo(RankType.PEAK_MATCH)?.rank;
  // The list may be absent or have gaps. Both are levelled out here, since the destructuring below
  // would throw on an empty entry.
  const rows = (ranks.getPlayerRankVoArray(RankType.PEAK_MATCH) ?? []).filter(Boolean);
  return {
    title: say('排行', 'Ranking'),
    ...ranking(rows.map(({ rank, nickName }) => ({ rank, name: nickName, value: '', chosen: rank === ownRank }))),
  };
}, OVER_MAIN);

const PeakMatchLogPanel = board(({ watch }) => {
  watch(PeakMatchControl.ins, 'GET_LOG');
  // Drawing the log is what marks the defences as read, so an entry that arrives while the panel
  // is open counts as read once it is drawn again.
  model().defences.markAsRead();
  // The opponent is either a robot or a player, hence the name is looked for in both, with an
  // empty text as the last resort. `role` takes the negated flag: true stands for a defence.
  return {
    title: say('战斗记录', 'Log'),
    rows: model().logs.map(({ robot, simplePlayerShowVo, targetRank, isAttack, result }) => ({
      rank: targetRank,
      name: robot?.roleName ?? simplePlayerShowVo?.name ?? '',
      note: role(!isAttack),
      value: result === FightResult.WIN ? say('胜利', 'Victory') : say('失败', 'Defeat'),
    })),
  };
}, OVER_MAIN);

/**
 * Takes the `FightEnd` tuple by position, so its order matters here. The count line appears from 2
 * upwards: 3 gives "×3", while 1 adds nothing.
 */
const PeakMatchFightEndPanel = result((_, [outcome, { name, rank }, rewards, quickCount]: FightEnd) => ({
  won: outcome === FightResult.WIN,
  lines: [say(`对手：${name}（第${rank}名）`, `Against ${name}, rank ${rank}`), quickCount > 1 && `×${quickCount}`],
  rewards: rewards.map(({ item }) => item),
}));

const PeakMatchShopPanel = board(
  (screen) => ({
    title: say('巅峰商店', 'Peak Shop'),
    currencies: [PeakMatchConst.MALL_COST_ITEM_ID],
    ...shop(screen, MallCfgObj.ins.getAllData(ENERGY_SHOP)),
  }),
  OVER_MAIN,
);

/**
 * The keys must match package and class in `screenNames`, after the prefix `sub.`.
 */
export default {
  'sub.peakMatch.PeakMatchMainPanel': PeakMatchMainPanel,
  'sub.peakMatch.PeakMatchAchiveRewardPanel': PeakMatchAchiveRewardPanel,
  'sub.peakMatch.PeakMatchRankRewardPanel': PeakMatchRankRewardPanel,
  'sub.peakMatch.PeakMatchRankPanel': PeakMatchRankPanel,
  'sub.peakMatch.PeakMatchLogPanel': PeakMatchLogPanel,
  'sub.peakMatch.PeakMatchFightEndPanel': PeakMatchFightEndPanel,
  'sub.peakMatch.PeakMatchShopPanel': PeakMatchShopPanel,
} satisfies Screens;
