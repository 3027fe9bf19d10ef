/*
 * Draws the chapter road in a normal and a hard version, the dialog that starts its next fight,
 * the bar for fights that go on by themselves, and the road's ranking. These screens share state
 * through singletons: isNormal goes with the chapters being listed, curType tells the dialog and
 * the bar which road is meant, and isAuto tells whether fights continue unattended. A tap on the
 * current node or on the challenge button leads to the dialog, which sets isAuto and then sends
 * the start request.
 */
import type { CHAPTERREWARDRESOURCE, SOULROADRESOURCE } from 'ResourceSystem/csv';
import { MapresourceCfgObj } from 'ResourceSystem/data/MapresourceCfgObj';
import type { BaseBox } from 'com/f1/ui/BaseBox';
import { UIManager } from 'com/f1/ui/UIManager';
import { DungeonControl } from 'com/game/dungeon/control/DungeonControl';
import { PopManager } from 'com/game/f1/layer/PopManager';
import { RankType } from 'com/game/rank/constant/RankType';
import { RankModel } from 'com/game/rank/model/RankModel';
import { SoulRoadControl } from 'com/game/soulRoad/control/SoulRoadControl';
import { SoulRoadCfgObj } from 'com/game/soulRoad/model/SoulRoadCfgObj';
import { SoulRoadModel } from 'com/game/soulRoad/model/SoulRoadModel';
import { RewardState, RoadType } from 'com/game/varrowRoad/constant/names';
import { VarrowRoadControl } from 'com/game/varrowRoad/control/VarrowRoadControl';
import { ChapterRewardCfgObj } from 'com/game/varrowRoad/model/ChapterRewardCfgObj';
import { VarrowRoadModel } from 'com/game/varrowRoad/model/VarrowRoadModel';
import { WildProtocol } from 'com/game/wild/protocol/WildProtocol';
import { WildRankModel } from 'com/game/wildRank/model/WildRankModel';
import { WildRankControl } from 'com/game/wildRank/WildRankControl';
import { AUTO_BAR, autoBar } from '../battle/autoBar';
import { mapRow, passed } from '../battle/foes';
import {
  type Block,
  board,
  dialog,
  OVER_MAIN,
  type Page,
  type Row,
  type Screen,
  type Screens,
  say,
  type Tab,
  track,
} from '../kit';
import { rankTab } from '../rank/rankPage';

const NORMAL_DUNGEON = 8;
const WIN_PANEL = 'sub.fightResult.FightResultWinPanel';
/** How long a win shows while the fights go on by themselves. */
const AUTO_PAUSE_MS = 2000;

const SoulRoadPanel = board((screen, [tab]: [number]) => {
  screen.watch(SoulRoadModel.ins, 'REFRESH_LIST');
  return {
    title: say('征途', 'The Long Road'),
    tab,
    tabs: [
      roadTab(screen, RoadType.NORMAL, say('普通', 'Normal')),
      SoulRoadModel.ins.getCanChooseDiffChaps() && roadTab(screen, RoadType.HARD, say('困难', 'Hard')),
    ],
    // The flag lives in the model and outlasts the screens, so opening the road is what ends an
    // automatic run.
    onOpen: () => (VarrowRoadModel.ins.isAuto = false),
  };
});

function roadTab(screen: Screen, type: number, label: string): Tab {
  return {
    label,
    dot: ChapterRewardCfgObj.ins.GetCfgsByType(type).some((row) => stateOf(row) === RewardState.CLAIMABLE),
    page: () => roadPage(type),
    // The delay of 0 puts the scroll after the current step, so that the rows of the tab can be in
    // place first.
    onShow: () => screen.after(0, () => screen.scrollTo(firstToDo(type))),
  };
}

function roadPage(type: number): Page {
  const isFinished = SoulRoadModel.ins.isFinished(type);
  return {
    rows: roadRows(type),
    buttons: [
      { label: say('排行', 'Ranking'), quiet: true, tap: () => WildRankControl.ins.openMainPanel() },
      {
        label: isFinished ? say('全部通关', 'All passed') : say('挑战', 'Challenge'),
        enabled: !isFinished,
        tap: () => SoulRoadControl.ins.openChallengePanel(type),
      },
    ],
  };
}

/** Each chapter: its name, its nodes, its reward. */
function roadRows(type: number): Block[] {
  // getChapters takes no road type, so the shared flag must be set right before it. Each caller,
  // firstToDo included, leaves the flag on the type it asked for last.
  SoulRoadModel.ins.isNormal = type === RoadType.NORMAL;
  return SoulRoadModel.ins.getChapters().flatMap(({ chapter, chaptername }): Block[] => {
    const nodes = SoulRoadCfgObj.ins.getDataByChapId(chapter).filter(({ difficulty }) => difficulty === type);
    const prizes = ChapterRewardCfgObj.ins.GetCfgsByType(type).filter(({ chapterid }) => chapterid === chapter);
    // A chapter without nodes on this road is left out whole, heading and rewards too.
    if (nodes.length === 0) return [];
    return [{ text: chaptername, tone: 'heading', centred: true }, ...nodes.map(nodeRow), ...prizes.map(prizeRow)];
  });
}

/** The place of the row above the first reward to claim, or above the current node. */
function firstToDo(type: number): number {
  // Headings carry neither field and never match, which is why the blocks can be read as partial
  // rows.
  const isToDo = (row: Partial<Row>) => row.chosen || (row.button && row.button.enabled);
  // Whichever comes first in the list wins. If a claimable reward is row 4, the result is 3, which
  // keeps one row of context above it. With nothing to do, findIndex gives -1 and Max turns the -2
  // into 0, the top.
  return Math.max(0, (roadRows(type) as Partial<Row>[]).findIndex(isToDo) - 1);
}

function nodeRow(node: SOULROADRESOURCE): Row {
  const { id, difficulty } = node;
  const row = foeOf(node);
  // Passed is tested before current, so a node that is both shows as passed and can't be tapped.
  if (VarrowRoadModel.ins.IsPass(difficulty, id)) return { ...row, ...passed() };
  // Nodes still ahead lose the rewards that foeOf filled in, so the override must follow the
  // spread.
  if (id !== SoulRoadModel.ins.getCurMapId(difficulty)) return { ...row, rewards: [], dim: true };
  return { ...row, chosen: true, tap: () => SoulRoadControl.ins.openChallengePanel(difficulty) };
}

function foeOf({ id }: SOULROADRESOURCE): Row {
  // A node's id is also its map's id. Both lookups are asserted, so every node in the road's
  // config needs a map row and a task name.
  return mapRow(MapresourceCfgObj.ins.getMapById(id)!, SoulRoadCfgObj.ins.getTaskNameById(id, 1)!);
}

function prizeRow(row: CHAPTERREWARDRESOURCE): Row {
  // CLAIMABLE is the state in between: reached, but not yet claimed. FAR is not reached, and TAKEN
  // is both.
  const step = {
    name: say('章节奖励', 'Chapter reward'),
    reached: stateOf(row) !== RewardState.FAR,
    prizes: [{ rewards: row.reward, claimed: stateOf(row) === RewardState.TAKEN }],
    claim: () => WildProtocol.ins.chapterReward(row.id),
  };
  return track([step]).rows[0];
}

function stateOf({ hard, id }: CHAPTERREWARDRESOURCE): number {
  return VarrowRoadModel.ins.GetChapterRewardState(hard, id);
}

const SoulRoadChallengePanel = dialog(({ close }) => {
  // A road with no current node has nothing to fight, so no dialog is drawn.
  const node = SoulRoadModel.ins.getCurNode(VarrowRoadControl.ins.curType);
  if (!node) return null;
  const fight = (isAuto: boolean) => {
    close();
    // The flag and the listener are in place before the request goes out, since entering the
    // dungeon is what the listener waits for and it reads the flag then.
    VarrowRoadModel.ins.isAuto = isAuto;
    if (isAuto) DungeonControl.ins.on('ENTER_DUNGEON', null, showBarWhileAuto);
    WildProtocol.ins.startChallenge(node.id);
  };
  return {
    title: say('挑战', 'Challenge'),
    rows: [foeOf(node)],
    buttons: [
      { label: say('自动', 'Auto'), quiet: true, tap: () => fight(true) },
      { label: say('战斗', 'Fight'), tap: () => fight(false) },
    ],
  };
});

/** Only the hard road opens the bar by itself. */
function showBarWhileAuto() {
  // The listener outlives the dialog and serves each later fight of the run. It takes itself off
  // at the first entry after isAuto was cleared; off needs the same null and the same function as
  // on.
  if (!VarrowRoadModel.ins.isAuto) DungeonControl.ins.off('ENTER_DUNGEON', null, showBarWhileAuto);
  else if (DungeonControl.ins.curDungeonType === NORMAL_DUNGEON) VarrowRoadControl.ins.OpenDungeonPanel();
}

const VarrowRoadDungeonPanel = board(({ listen, after, keep }) => {
  const road = VarrowRoadModel.ins;
  const type = VarrowRoadControl.ins.curType;
  // Kept from the first drawing, so the bar goes on naming the fight it was opened for even when a
  // win moves the road's current map on.
  const mapId = keep('map', road.GetCurMapId(type)).value;
  // During an automatic run nobody taps the win panel away, so it is closed after two seconds. The
  // flag is checked when the panel appears, not again when the time is up.
  listen(PopManager.ins, 'show_complete', ({ clsName }: BaseBox) => {
    if (clsName === WIN_PANEL && road.isAuto) after(AUTO_PAUSE_MS, () => UIManager.ins.closeModuleByName(WIN_PANEL));
  });
  // After the road's last node there is nothing left to go on to, so leaving that dungeon ends the
  // run.
  listen(DungeonControl.ins, 'EXIT_DUNGEON', () => {
    if (SoulRoadModel.ins.isFinished(type)) road.isAuto = false;
  });
  return autoBar(SoulRoadCfgObj.ins.getTaskNameById(mapId, 1) ?? '', road);
}, AUTO_BAR);

const WildRankMainPanel = board((screen) => {
  const ranks = RankModel.ins;
  // Each ranking update also copies the normal road's list and own place to WildRankModel. Missing
  // data is passed as an empty list and null.
  screen.listen(ranks, 'RANK_UPDATE', () =>
    WildRankModel.ins.updateRankData({
      rankList: ranks.getPlayerRankVoArray(RankType.WILD_NORMAL_RANK) ?? [],
      ownerRank: ranks.getOwnerRankVo(RankType.WILD_NORMAL_RANK) ?? null,
    }),
  );
  return {
    title: say('征途排行', 'Road Ranking'),
    tabs: [
      rankTab(screen, RankType.WILD_NORMAL_RANK, say('普通', 'Normal')),
      rankTab(screen, RankType.WILD_HARD_RANK, say('困难', 'Hard')),
    ],
  };
}, OVER_MAIN);

export default {
  'sub.soulRoad.SoulRoadPanel': SoulRoadPanel,
  'sub.soulRoad.SoulRoadChallengePanel': SoulRoadChallengePanel,
  'sub.varrowRoad.VarrowRoadDungeonPanel': VarrowRoadDungeonPanel,
  'sub.wildRank.WildRankMainPanel': WildRankMainPanel,
} satisfies Screens;
