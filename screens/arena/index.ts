import { UIManager } from 'com/f1/ui/UIManager';
import { DAN_FUNCTION, SeasonType } from 'com/game/arena/constant/ArenaConst';
import { ArenaControl } from 'com/game/arena/control/ArenaControl';
import { ArenaModel } from 'com/game/arena/model/ArenaModel';
import {
  DanRankRewResourceCfgObj,
  DanResourceCfgObj,
  RankArenaDayResourceCfgObj,
} from 'com/game/arena/model/danTables';
import { ArenaProtocol } from 'com/game/arena/protocol/ArenaProtocol';
import { ArenaFunction } from 'com/game/arenaNew/constants';
import { FightResult } from 'com/game/battleVision/constant/codes';
import { TUG_FUNCTION } from 'com/game/tugWar/constant/TugWarConst';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import type { SM_ArenaDetailInfo } from 'com/zkProtocol/arena';
import { championTab, copyTab } from '../arenaNew/arenas';
import {
  board,
  log,
  OVER_MAIN,
  type Page,
  priced,
  type Row,
  ranking,
  result,
  type Screen,
  type Screens,
  say,
  type Tab,
} from '../kit';
import { tugTab } from '../tugWar/tab';
import { headOf, leaveFight, link, opponent, scoreChanges, signed, standing, tickets } from './parts';

const CHALLENGE_PANEL = 'sub.arena.view.AreanChallengePanel';
const [DAILY, SEASON] = [1, 2];
const TICKET_PRICE = 20;
const TUG_TAB = 3;

const ArenaPanel = board((screen, seasonType: number) => ({
  title: say('竞技场', 'Arena'),
  tab: seasonType === SeasonType.TUG_OF_WAR ? TUG_TAB : undefined,
  // The buttons of the arena and of the ranked one both lead here, and only the latter promises a tab: the first.
  tabs: [
    UIOperUtil.checkOpen(DAN_FUNCTION) && danTab(screen),
    UIOperUtil.checkOpen(ArenaFunction.CHAMPION) && championTab(screen),
    UIOperUtil.checkOpen(ArenaFunction.COPY) && copyTab(screen),
    UIOperUtil.checkOpen(TUG_FUNCTION) && tugTab(screen),
  ],
}));

function danTab(screen: Screen): Tab {
  const model = screen.watch(ArenaModel.ins, 'UPDATA_BASE_INFO', 'UPDATA_RANKLIST');
  return {
    label: say('段位赛', 'Ranked'),
    dot: model.checkRedMatch() || model.checkRedDailyRew() || model.checkRedSeasonRew(),
    page: () => (model.baseInfo ? danPage(screen, model.baseInfo) : {}),
    onShow: () => ArenaProtocol.ins.reqGetDanDetailInfo(),
  };
}

function danPage({ countdown }: Screen, info: SM_ArenaDetailInfo): Page {
  const model = ArenaModel.ins;
  const score = info.selfArenaMatchInfoVO?.score ?? 0;
  const grade = DanResourceCfgObj.ins.arr.filter(({ scoreLimit }) => score >= scoreLimit).at(-1);
  const prize = (kind: number, name: string, left: string, enabled: boolean): Row => {
    const { arr } = kind === DAILY ? RankArenaDayResourceCfgObj.ins : DanRankRewResourceCfgObj.ins;
    return {
      name: `${name}  ${left}`,
      rewards: arr.find(({ floor }) => info.selfRank <= floor)?.rewardDefs,
      button: {
        label: say('领取', 'Claim'),
        enabled,
        dot: enabled,
        tap: () => ArenaProtocol.ins.reqRewArenaRank(kind),
      },
    };
  };
  const places = model.rankLookList.map((row) => ({
    rank: row.rank,
    name: row.nickName,
    value: row.score,
    head: headOf(row),
  }));
  const more = model.rankLookList.length < model.rankList.length && (() => model.lookRankList());
  return {
    lines: [
      standing(grade?.name ?? '', score, info.selfRank),
      tickets(model.getTicketNum(), model.getTicketLimitNum()),
    ],
    rows: [
      prize(DAILY, say('每日奖励', 'Daily'), countdown(info.dailyRefTime), info.canDailyRew),
      prize(SEASON, say('赛季奖励', 'Season'), countdown(info.seasonRefTime), info.canSeasonRew),
      ...ranking(places, { more }).rows,
    ],
    buttons: [
      link(say('记录', 'Log'), () => ArenaProtocol.ins.reqChallengedLog()),
      link(priced(say('购买', 'Buy'), TICKET_PRICE), () => ArenaProtocol.ins.reqBuyCount()),
      {
        label: say('挑战', 'Fight'),
        dot: model.checkRedMatch(),
        tap: () => UIManager.ins.openModuleByName(CHALLENGE_PANEL),
      },
    ],
  };
}

const AreanChallengePanel = board(({ watch }) => {
  const model = watch(ArenaModel.ins, 'UPDATA_CHALLENGE', 'UPDATA_BASE_INFO');
  const protocol = ArenaProtocol.ins;
  return {
    title: say('选择对手', 'Opponents'),
    lines: [tickets(model.getTicketNum(), model.getTicketLimitNum())],
    rows: model.challengeList.map((rival) =>
      opponent(rival, rival.nickName, rival.score, () => protocol.regMatchAndPkTarget(rival.playerId, rival.isRobot)),
    ),
    buttons: [link(say('刷新', 'Refresh'), () => protocol.reqChallengeRefresh())],
    onOpen() {
      ArenaControl.ins.AddLis();
      protocol.reqOpenChallengeList();
    },
  };
}, OVER_MAIN);

const ArenaLogPanel = board(
  () => ({
    title: say('防守记录', 'Defences'),
    ...log(
      (ArenaModel.ins.challengedLog?.pkLogs ?? []).map((entry) => ({
        name: entry.nickerName,
        head: headOf(entry),
        won: entry.result === FightResult.WIN,
        value: signed(entry.changeScore),
        time: entry.time,
      })),
    ),
  }),
  OVER_MAIN,
);

const ArenaFightResultPanel = result(() => {
  const match = ArenaModel.ins.matchInfo;
  if (!match) return null;
  const { selfArenaMatchInfoVO: own, targetArenaMatchInfoVO: rival } = match;
  return {
    won: match.pkResult === FightResult.WIN,
    lines: [
      ...scoreChanges([own, own?.score, match.attackerScoreChange], [rival, rival?.score, match.defenderScoreChange]),
      { label: say('排名', 'Rank'), value: `${match.rank} (${signed(match.rankChange)})` },
    ],
    rewards: [...match.items],
    onClose() {
      ArenaModel.ins.clearMatchInfo();
      leaveFight();
    },
  };
});

export default {
  'sub.arena.view.ArenaPanel': ArenaPanel,
  [CHALLENGE_PANEL]: AreanChallengePanel,
  'sub.arena.view.ArenaLogPanel': ArenaLogPanel,
  'sub.fightResult.ArenaFightResultPanel': ArenaFightResultPanel,
} satisfies Screens;
