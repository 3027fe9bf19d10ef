/*
 * Builds the cup's screens: the main view, the fights, ranking, prizes, shop, a player look-up and
 * a shop reminder. The builders hold no data of their own; they read the shared control and its
 * model afresh on each run. The three that show live cup data name the events they watch, while
 * taps go back out through the control or its protocol. The main and fights screens share one
 * phase countdown, and player rows are reused wherever players are listed. The default export ties
 * each builder to its screen name.
 */
import type { ChatReportVo } from 'com/game/chat/ChatReportVo';
import { CUP_COIN, CUP_FUNCTION, CUP_SHOP, CupResult, CupStatus } from 'com/game/globalChampionship/constants';
import { GlobalChampionShipControl } from 'com/game/globalChampionship/control/GlobalChampionShipControl';
import { GlobalChampionShipCfgObj } from 'com/game/globalChampionship/model/GlobalChampionShipCfgObj';
import { GlobalSoulTowerControl } from 'com/game/globalSoulTower/GlobalSoulTowerControl';
import { MallCfgObj } from 'com/game/mall/model/MallCfgObj';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import type {
  SM_WorldCupFindPlayer,
  SM_WorldCupGameInfo,
  WorldCupGamePkVO,
  WorldCupGamePlayerPKInfoVO,
} from 'com/zkProtocol/globalChampionship';
import { untilClosed } from '../activities/tabs';
import { link, power, wornHead } from '../arena/parts';
import { OVER_DETAILS } from '../details/layer';
import { type Block, board, dialog, isLit, OVER_MAIN, type Row, ranking, rewards, type Screens, say } from '../kit';
import type { Visit } from '../kit/Visit';
import { shop } from '../mall/shop';

const cup = () => GlobalChampionShipControl.ins;
const tables = () => GlobalChampionShipCfgObj.ins;
/**
 * The fallback uses ||, so a group id of 0 gives group 1 just as missing game info does. Titles,
 * prizes and pairing replays therefore have a group to ask for before the player's own is known.
 */
const shownGroupId = () => cup().model.championGameInfo?.myGroupId || 1;

function phaseLine(screen: Visit, record: SM_WorldCupGameInfo): Block {
  // Pairs each status with its label and the moment that status ends, which is when the next
  // begins: during PREPARE the countdown runs to computeStartTime, during COMPUTE to pkStartTime.
  // The const assertion keeps each entry a tuple, so label and time can be unpacked with their own
  // types.
  const phases = {
    [CupStatus.DISPATCH]: [say('分组中', 'The draw'), record.prepareStartTime],
    [CupStatus.PREPARE]: [say('备战中', 'Get ready'), record.computeStartTime],
    [CupStatus.COMPUTE]: [say('即将开赛', 'The fights begin in'), record.pkStartTime],
    [CupStatus.FIGHT]: [say('比赛中', 'Fighting'), record.endTime],
    [CupStatus.OVER]: [say('比赛结束，商店剩余', 'Over. The shop closes in'), record.disappearTime],
  } as const;
  const state = cup().model.curState;
  // NONE has no entry in the table above, so it must return here; unpacking a missing entry would
  // throw.
  if (state === CupStatus.NONE) return { text: say('赛季已结束', 'The season is over'), tone: 'bad' };
  const [label, end] = phases[state as keyof typeof phases];
  return untilClosed(screen, CUP_FUNCTION, { label, value: screen.countdown(end) });
}

function playerRow({ nickName, playerHeadVO, battleScore }: WorldCupGamePlayerPKInfoVO): Row {
  return { name: nickName, head: wornHead(playerHeadVO), note: power(battleScore) };
}

function inspectable(player: WorldCupGamePlayerPKInfoVO): Row {
  return { ...playerRow(player), tap: () => cup().reqLookOther(player.playerId, player.serverId) };
}

const GlobalChampionshipMainPanel = board((screen) => {
  const control = screen.watch(cup(), 'EVENT_GANME_INFO_CHANGE');
  const { championGameInfo: record, hasQualification, myGroupVO } = control.model;
  // A player who did not qualify gets null here even if the model holds a group, which removes the
  // group heading and leaves the row list empty.
  const group = hasQualification ? myGroupVO : null;
  return {
    title: say('世界争霸', 'World Cup'),
    lines: [
      record && phaseLine(screen, record),
      { text: say('冠军奖励', 'The champion wins'), tone: 'heading' },
      rewards(control.model.getFirstRewardArr()),
      group && { text: tables().getGroupName(group.groupId), tone: 'heading' },
    ],
    rows: group?.playerPKInfoVOs.map(inspectable) ?? [],
    empty: say('还没有分组', 'No groups are drawn'),
    pinned: [
      {
        buttons: [
          link(say('排名', 'Ranking'), () => control.openGameRankPanel()),
          link(say('奖励', 'Prizes'), () => control.openRewardPanel()),
          link(say('商店', 'Shop'), () => control.openShopPanel(), isLit(ReddotConst.GLOBAL_CHAMPION_SHOP)),
        ],
      },
    ],
    buttons: [
      link(
        say('魂塔', 'Soul Tower'),
        () => GlobalSoulTowerControl.ins.openPanel(),
        isLit(ReddotConst.GLOBAL_CHAMPION_TOWER),
      ),
      {
        label: say('赛程', 'Fights'),
        dot: isLit(ReddotConst.GLOBAL_CHAMPION_PLAY),
        tap: () => control.openChampionshipPanel(),
      },
    ],
  };
});

function pairingRow({ secondsUntil }: Visit, { redPlayerId: red, bluePlayerId: blue }: WorldCupGamePkVO): Row {
  const { model, protocol } = cup();
  const [redWins, blueWins] = model.getWinNumByDoublePlayerId(red, blue);
  // The label counts from the position in this pair's own list, while the request sends pkIndex,
  // so "Replay 1" may well ask for fight 7. A replay is enabled once its fight info is present and
  // no seconds remain until its endTime.
  const replays = model.getBattleGroupByBothRoleId(red, blue).map(({ pkIndex, endTime }, i) => ({
    ...link(say(`回放${i + 1}`, `Replay ${i + 1}`), () => protocol.reqGroupPkReport(shownGroupId(), pkIndex)),
    enabled: model.getPkInfo(pkIndex) !== null && secondsUntil(endTime) === 0,
  }));
  // A player missing from the battle data joins as an empty string, so the name may read "Ann - "
  // instead of failing.
  return {
    name: [red, blue].map((id) => model.getPlayerInfoInBattle(id)?.nickName).join(' - '),
    value: `${redWins} : ${blueWins}`,
    buttons: replays,
  };
}

function reportRow({ atkName, defName, result, senderGroupId, senderPkIdx }: ChatReportVo): Row {
  // Anything but WIN names the defender here, a tie included, so the note has to test for TIE
  // before it uses this name.
  const winner = result === CupResult.WIN ? atkName : defName;
  return {
    name: `${atkName} - ${defName}`,
    note: result === CupResult.TIE ? say('平局', 'A tie') : say(`${winner}获胜`, `Won by ${winner}`),
    button: link(say('回放', 'Replay'), () => cup().protocol.reqGroupPkReport(senderGroupId, Number(senderPkIdx))),
  };
}

const GlobalChampionshipPanel = board((screen) => {
  const { model } = screen.watch(cup(), 'EVENT_GANME_INFO_CHANGE');
  return {
    title: say('赛程', 'Fights'),
    lines: [model.championGameInfo && phaseLine(screen, model.championGameInfo)],
    tabs: [
      {
        label: say('对阵', 'Pairings'),
        page: () => ({ rows: model.getBattleGroup().map((plan) => pairingRow(screen, plan)) }),
      },
      { label: say('我的战报', 'My fights'), page: () => ({ rows: model.getMyReports().map(reportRow) }) },
    ],
    empty: say('暂无比赛', 'No fights yet'),
    onOpen: () => (cup().isRedToday = true),
  };
}, OVER_MAIN);

const GlobalChampionshipRankPanel = board(({ watch }) => {
  const { model } = watch(cup(), 'EVENT_RANKINFO_CHANGE', 'EVENT_ALL_RANK_UPDATE');
  // The rank comes from the position in the full ranking, before entries without player data are
  // dropped. If the second of three has none, the rows shown are ranked 1 and 3.
  const places = model.getRankArr(model.getMyRankGroupIndex()).flatMap(({ playerId, winTimes, loseTimes }, i) => {
    const player = model.championGameRankInfo?.playerDatas.get(playerId.toString());
    return player ? { ...inspectable(player), rank: i + 1, value: `${winTimes} : ${loseTimes}` } : [];
  });
  return {
    title: tables().getGroupName(shownGroupId()),
    ...ranking(places, { own: places[model.getMyRankValue() - 1] }),
  };
}, OVER_MAIN);

const GlobalChampionshipRewardPanel = board(() => {
  const prizes = tables().getGoupRewardResourceList(shownGroupId());
  return {
    title: say('排名奖励', 'Prizes'),
    rows: prizes.map(({ rank, rewardId }) => ({
      name: say(`第${rank}名`, `Rank ${rank}`),
      rewards: tables().getRewardefResource(rewardId)?.rewardDefs,
    })),
  };
}, OVER_MAIN);

const GlobalChampionshipShopPanel = board(
  (screen) => ({
    title: say('争霸商店', 'Cup Shop'),
    currencies: [CUP_COIN],
    ...shop(screen, MallCfgObj.ins.getAllData(CUP_SHOP)),
    // Placed after the spread, so this handler takes the place of any onOpen that the shop part
    // might bring.
    onOpen: () => (cup().model.isRedToday = true),
  }),
  OVER_MAIN,
);

/**
 * The argument arrives as a list whose first element is the message. Its players use the plain
 * row, without the tap that would send another look-up request.
 */
const GlobalChampionshipLookUpAlert = dialog(
  (_, [{ groupId, players }]: [SM_WorldCupFindPlayer]) => ({
    title: tables().getGroupName(groupId),
    rows: players.map(playerRow),
  }),
  OVER_DETAILS,
);

const GlobalChampionshipMallWarnPanel = dialog(({ close }) => {
  // The reminder closes itself before the shop is asked to open, so the two calls do not overlap
  // on screen.
  const visitShop = () => {
    close();
    cup().openShopPanel();
  };
  return {
    title: say('争霸商店', 'Cup Shop'),
    lines: [
      { text: say('商店即将关闭，别忘了使用争霸币。', 'The shop closes soon. Spend your cup coins!'), centred: true },
    ],
    buttons: [{ label: say('前往', 'Go'), tap: visitShop }],
  };
});

export default {
  'sub.globalChampionship.GlobalChampionshipMainPanel': GlobalChampionshipMainPanel,
  'sub.globalChampionship.GlobalChampionshipPanel': GlobalChampionshipPanel,
  'sub.globalChampionship.GlobalChampionshipRankPanel': GlobalChampionshipRankPanel,
  'sub.globalChampionship.GlobalChampionshipRewardPanel': GlobalChampionshipRewardPanel,
  'sub.globalChampionship.GlobalChampionshipShopPanel': GlobalChampionshipShopPanel,
  'sub.globalChampionship.GlobalChampionshipLookUpAlert': GlobalChampionshipLookUpAlert,
  'sub.globalChampionship.GlobalChampionshipMallWarnPanel': GlobalChampionshipMallWarnPanel,
} satisfies Screens;
