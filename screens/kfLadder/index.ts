/*
 * Builds the screens of a ladder for teams of three: the main board, goals, prizes, rankings, past
 * seasons, the match log, and the bar and result of a fight. Team members are copied into the
 * ladder model's slots, and the main board draws those slots and not the team itself. Rankings and
 * rank details are requested on opening and drawn from the model, so a screen has to cope with
 * data that has not arrived. The tier helper turns a score into a name wherever one is shown.
 */
import { BattleReportControl } from 'com/game/battleReport/control/BattleReportControl';
import { FightResult } from 'com/game/battleVision/constant/codes';
import { FighterState, LadderCamp, SlotState } from 'com/game/kfLadder/constant/codes';
import { KFLadderControl } from 'com/game/kfLadder/control/KFLadderControl';
import { KFLadderCfgObj } from 'com/game/kfLadder/model/KFLadderCfgObj';
import { KFLadderModel } from 'com/game/kfLadder/model/KFLadderModel';
import { KFLadderProtocol } from 'com/game/kfLadder/protocol/KFLadderProtocol';
import type { KFLadderBattlePlayerVO } from 'com/game/kfLadder/vo/KFLadderBattlePlayerVO';
import type { KFLadderPlayerVo } from 'com/game/kfLadder/vo/KFLadderPlayerVo';
import { UserObj } from 'com/game/model/UserObj';
import { RankType } from 'com/game/rank/constant/RankType';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { TeamControl } from 'com/game/team/control/TeamControl';
import { TeamGroup } from 'com/game/team/model/TeamGroup';
import { TableWordIndex } from 'com/utils/TableWordIndex';
import type { BattleReportLogBundleVO } from 'com/zkProtocol/fight';
import type { SM_CrossLaddeWholeRank } from 'com/zkProtocol/ladder';
import { link, power, rankBand, signed, standing, tickets, wornHead } from '../arena/parts';
import {
  type Block,
  board,
  isLit,
  OVER_MAIN,
  type Page,
  priced,
  type Row,
  ranking,
  result,
  type Screens,
  say,
  track,
} from '../kit';
import { askRanking, rankPage } from '../rank/rankPage';

/**
 * The slots of a team, used both for filling them and for drawing them, so that the two cannot
 * differ in number.
 */
const PLACES = [0, 1, 2];
/**
 * Passed after 1 in the requests for this season's and last season's ranking across servers.
 */
const RANKS_ASKED = 50;
/**
 * The reward type that selects getRankList; any other type shows getMyRankList.
 */
const WHOLE_REWARDS = 1;

const model = () => KFLadderModel.ins;
const ask = () => KFLadderProtocol.ins;
/**
 * A score without a tier gives an empty string, which can still be put into a line of text.
 */
const tierOf = (score: number) => model().getDanCfgByScore(score)?.rankName ?? '';
const goodsOf = (rewardId: number) => TableWordIndex.ins.getRewardDefsByRewardId(rewardId);

/**
 * Writes the current team into the model's slots. It runs when the main board opens and again at
 * each team event.
 */
function seatTeam() {
  const members = TeamControl.ins.m_model.m_teamInfo?.members ?? [];
  // Goes through all the places and not just the members, so that a slot is cleared when somebody
  // leaves. With a team of two, place 2 gets a null id and name, which slotRow draws as a free
  // place.
  for (const place of PLACES) {
    const { id = null, name = null, playerHeadVO = null, battleScore } = members.at(place) ?? {};
    // Only a filled slot can be matching; an empty one stays waiting even during a search.
    const state = id && model().isMatchIng ? SlotState.MATCHING : SlotState.WAITING;
    model().updateVo(place, state, id, 0, name, 0, playerHeadVO, battleScore?.toNumber() ?? 0);
  }
}

/**
 * A null name is the sign of an empty slot, so seatTeam must not write an empty string there.
 */
function slotRow({ id, name, headVo, battleScore, state }: KFLadderPlayerVo): Row {
  if (name === null) return { name: say('空位', 'Free place'), dim: true };
  const value = state === SlotState.MATCHING ? say('匹配中', 'Matching') : undefined;
  return { name, head: wornHead(headVo, id), note: power(battleScore), value };
}

const KFLadderMainPanel = board(
  ({ watch, listen, countdown }) => {
    const [control, team] = [KFLadderControl.ins, TeamControl.ins];
    // The watch and the listener are set up before the early return, so a board opened without
    // ladder data still follows the event that brings it.
    const ladder = watch(model(), 'UPDATE_KF3V3_INFO', 'UPDATE_KF3V3_PLAYERLIST');
    // The board draws slots, not members, so a change in the team has to pass through seatTeam to
    // become visible.
    listen(team, 'Event_Team_Info', seatTeam);
    const title = say('跨服天梯', 'Server Ladder');
    if (!ladder.ladderInfo) return { title, lines: [say('天梯还没有开放', 'The ladder is not open to you yet')] };
    // Tickets left are the base, bought and item attempts less those used: 3 + 2 + 1 - 2 gives 4.
    const { score, useTime, buyTime, itemTime } = ladder.ladderInfo;
    // Buying and teaming up need both a running season and a ladder in its normal state, so
    // neither button works during a match.
    const mayAct = ladder.isGameBegin && ladder.isNormal;
    const price = ladder.getBuyTimesCost();
    // The Buy button is left out altogether once no purchase remains, whereas mayAct only disables
    // it. The Goals link depends on showPoints.
    return {
      title,
      lines: [
        { text: ladder.getSeasonTime(), tone: 'heading', centred: true },
        {
          label: ladder.isGameBegin ? say('赛季剩余', 'Season ends in') : say('距离新赛季', 'Next season in'),
          value: countdown(ladder.getBtnTime),
        },
        standing(tierOf(score), score, ladder.msgRankInfo?.wholeRank ?? 0),
        tickets(ladder.baseTimes + buyTime + itemTime - useTime),
      ],
      rows: PLACES.map((place) => slotRow(ladder.playerList[place])),
      pinned: [
        {
          buttons: [
            link(say('本服排行', 'Local'), () => control.openRankPanel()),
            link(say('跨服排行', 'All servers'), () => control.openAllRankPanel()),
            link(say('上赛季', 'Last season'), () => control.openLastRankPanel()),
          ],
        },
        {
          buttons: [
            control.showPoints &&
              link(say('积分奖励', 'Goals'), () => control.openPointPanel(), isLit(ReddotConst.KFLadder_Reward)),
            link(say('排名奖励', 'Prizes'), () => control.openRewardPanel(WHOLE_REWARDS)),
            link(say('赛季', 'Seasons'), () => control.openSeasonStagePanel()),
            link(say('战斗记录', 'Log'), () => control.openRecordPanel()),
          ],
        },
      ],
      buttons: [
        ladder.getRemainBuyTimes() > 0 && {
          ...link(priced(say('购买', 'Buy'), price), () => ask().reqBuyTimes()),
          enabled: mayAct,
        },
        { label: say('组队', 'Team'), enabled: mayAct, tap: () => team.openTeamPanel(TeamGroup.KFLadder_GROUP) },
      ],
      // The listener hears later changes only, so the team that exists already is seated here.
      onOpen() {
        seatTeam();
        ask().getLadderRankInfo();
      },
    };
  },
  { redrawOn: ['updateMyLadderRank', 'openTab'] },
);

const KFLadderPointPanel = board(({ watch }) => {
  const score = watch(model(), 'UPDATE_KF3V3_INFO').ladderInfo?.score ?? 0;
  // Each goal measures the same total score: with 85 points, a goal of 100 shows 85 of 100.
  // Whether it was claimed is read from the model by the goal's id.
  const steps = KFLadderCfgObj.ins.getPointsList().map(({ id, scoreLimit, rewardDefs }) => ({
    name: say(`达到${scoreLimit}分`, `Reach a score of ${scoreLimit}`),
    progress: [score, scoreLimit] as const,
    prizes: [{ rewards: goodsOf(rewardDefs), claimed: model().hasGetPointById(id) }],
    // Sends the id only; nothing is marked as claimed on this side.
    claim: () => ask().toDrawReward(id),
  }));
  return { title: say('积分奖励', 'Goals'), ...track(steps) };
}, OVER_MAIN);

const KFLadderRankRewardPanel = board(
  (_, [type]: [number]) => {
    const tables = KFLadderCfgObj.ins;
    // The two tables share the fields used below, so one mapping serves both.
    const bands = type === WHOLE_REWARDS ? tables.getRankList() : tables.getMyRankList();
    return {
      title: say('排名奖励', 'Prizes'),
      rows: bands.map(({ rankCeil, rankFloor, rewardDefs }) => rankBand([rankCeil, rankFloor], goodsOf(rewardDefs))),
    };
  },
  { ...OVER_MAIN, takes: ['setType'] },
);

/**
 * The page drawn and the ranking asked for must name the same rank type, or the reply would not
 * belong to this screen.
 */
const KFLadderRankPanel = board(
  (screen) => ({
    title: say('本服排行', 'Local ranking'),
    ...rankPage(screen, RankType.KF_LADDER),
    onOpen: () => askRanking(RankType.KF_LADDER),
  }),
  OVER_MAIN,
);

/**
 * Shared by this season's and last season's boards, which differ only in the message they pass. A
 * null message gives an empty ranking without an own place.
 */
function crossRanking(page: Pick<SM_CrossLaddeWholeRank, 'rankInfo' | 'selfRank' | 'score'> | null): Page {
  const toPlace = (rank: number, name: string, score: number) => ({ rank, name, note: tierOf(score), value: score });
  const places = page?.rankInfo.map(({ rank, nickName, score }) => toPlace(rank, nickName, score)) ?? [];
  // A selfRank of 0 or none means that the player is not ranked, so no own place is made. The
  // message gives the player's rank and score but no name, which is taken from UserObj.
  const own = page?.selfRank ? toPlace(page.selfRank, UserObj.ins.playerInfo.nickName ?? '', page.score) : null;
  return ranking(places, { own });
}

const KFLadderCrossRankPanel = board(
  () => ({
    title: say('跨服排行', 'All servers'),
    ...crossRanking(model().msgWholeRankData),
    onOpen: () => ask().getWholeRank(1, RANKS_ASKED),
  }),
  { ...OVER_MAIN, redrawOn: ['updateRank'] },
);

/**
 * Last season has its own field in the model, so opening this board does not overwrite the current
 * ranking.
 */
const KF3V3LastRankPanel = board(
  () => ({
    title: say('上赛季排行', 'Last season'),
    ...crossRanking(model().msgLastRankData),
    onOpen: () => ask().getLastSeasonRank(1, RANKS_ASKED),
  }),
  OVER_MAIN,
);

const KFLadderSeasonStagePanel = board(({ watch }) => {
  // values() gives an iterator, which has no map method, while the fallback is an array;
  // Array.from accepts both. The iterator can be read only once, and each draw takes a new one.
  const seasons = watch(model(), 'UPDATE_SEASON_STAGE_INFO').seasonStageData?.seasonRank.values() ?? [];
  // A season missing from the table is shown by its number.
  return {
    title: say('历届赛季', 'Seasons'),
    rows: Array.from(seasons, ({ season, score, rank }) => ({
      name: KFLadderCfgObj.ins.getSeasonById(season)?.name ?? String(season),
      lines: [standing(tierOf(score), score, rank)],
    })),
    empty: say('第一个赛季还没有结束', 'Your first season is still running'),
  };
}, OVER_MAIN);

/**
 * Turns one match into a heading with the verdict followed by a row per bout, so a match of three
 * bouts gives four blocks.
 */
function matchBlocks({ dungeonType, reportInfoList, result }: BattleReportLogBundleVO): Block[] {
  // Every outcome other than WIN reads as a defeat.
  const verdict = (outcome: number) => (outcome === FightResult.WIN ? say('胜利', 'Victory') : say('失败', 'Defeat'));
  // The inner result is that of the bout and hides the match's result within this callback. A
  // replay needs the bout's reportId together with the dungeonType of the whole match.
  const bouts = reportInfoList.map(({ attacker, defender, reportId, result }) => ({
    name: `${attacker?.playerName} : ${defender?.playerName}`,
    note: verdict(result),
    button: link(say('回放', 'Replay'), () => BattleReportControl.ins.ReqPlaySingleBattleReport(dungeonType, reportId)),
  }));
  return [{ text: verdict(result), tone: 'heading' }, ...bouts];
}

const KFLadderRecordPanel = board(({ watch }) => {
  watch(KFLadderControl.ins, 'GET_BATTLE_RECORD');
  // flatMap puts the blocks of all matches into one list, in the order in which GetRecord gives
  // the matches.
  return {
    title: say('战斗记录', 'Log'),
    rows: model().GetRecord().flatMap(matchBlocks),
    empty: say('暂无记录', 'Nothing has happened yet'),
  };
}, OVER_MAIN);

const KFLadderFightPanel = board(
  ({ watch }) => {
    // The teams of a bout come just before its report.
    watch(BattleReportControl.ins, 'FIGHT_BEGIN');
    const { curLadderBattleRing: bout, selfRoles, enemyRoles } = model();
    // Counts everyone who has not finished, including the fighter now in the ring. If the enemy's
    // first fighter has lost, the second bout shows 3 : 2.
    const left = (team: KFLadderBattlePlayerVO[]) =>
      team.filter(({ state }) => state !== FighterState.HAS_FOUGHT).length;
    const fighters = `${left(selfRoles)} : ${left(enemyRoles)}`;
    return {
      lines: [{ label: say(`第${bout}场`, `Bout ${bout}`), value: say(`剩余 ${fighters}`, `Left ${fighters}`) }],
    };
  },
  { shape: 'topBar' },
);

const KFLadderFightEndPanel = result(() => {
  const { fightResult, reportData } = model();
  // Without the details of a result there is nothing to draw.
  if (!fightResult?.info) return null;
  // The change is worked out from the two scores: 65 before and 85 after gives +20, and 85 to 75
  // gives -10.
  const { result, preScore, newScore } = fightResult.info;
  // The tone follows the camp, not the winner: attackers are 'good' and the rest 'bad', whoever
  // won.
  const fighters = (reportData ?? []).map(
    ({ name, camp, winNum }): Block => ({
      label: name ?? '',
      value: say(`${winNum}胜`, `Wins: ${winNum}`),
      tone: camp === LadderCamp.ATTACKER ? 'good' : 'bad',
    }),
  );
  // The tier is that of the new score, so a rise or fall in tier shows at once.
  return {
    won: result === FightResult.WIN,
    lines: [`${tierOf(newScore)}  ${newScore} (${signed(newScore - preScore)})`, ...fighters],
  };
});

/**
 * The keys are the full view names, and the last part is the name by which the tests find a
 * screen.
 */
export default {
  'sub.kfLadder.view.KFLadderMainPanel': KFLadderMainPanel,
  'sub.kfLadder.view.KFLadderPointPanel': KFLadderPointPanel,
  'sub.kfLadder.view.KFLadderRankRewardPanel': KFLadderRankRewardPanel,
  'sub.kfLadder.view.KFLadderRankPanel': KFLadderRankPanel,
  'sub.kfLadder.view.KFLadderCrossRankPanel': KFLadderCrossRankPanel,
  'sub.kfLadder.view.KF3V3LastRankPanel': KF3V3LastRankPanel,
  'sub.kfLadder.view.KFLadderSeasonStagePanel': KFLadderSeasonStagePanel,
  'sub.kfLadder.view.KFLadderRecordPanel': KFLadderRecordPanel,
  'sub.kfLadder.view.KFLadderFightPanel': KFLadderFightPanel,
  'sub.kfLadder.view.KFLadderFightEndPanel': KFLadderFightEndPanel,
} satisfies Screens;
