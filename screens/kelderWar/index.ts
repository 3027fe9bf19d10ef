/*
 * Builds the screens of a war between alliances and lists them in the default export under full
 * view names. The builders read the war model as they draw, and requests go out when a panel
 * opens, a tab is shown or a button is tapped. The model is also the state they share: a report's
 * button empties resultMsg before the battle panel opens, and opening the reports clears the mark
 * that the map panel shows. The map, city and battle panels come from the sibling map module.
 */
import { AllianceModel } from 'com/game/alliance/model/AllianceModel';
import { FightResult } from 'com/game/battleVision/constant/codes';
import { KelderWarControl } from 'com/game/kelderWar/control/KelderWarControl';
import { KelderWarCfgObj } from 'com/game/kelderWar/model/KelderWarCfgObj';
import { WarStatus } from 'com/game/kelderWar/model/KelderWarConst';
import { MallCfgObj } from 'com/game/mall/model/MallCfgObj';
import { SettingControl } from 'com/game/setting/control/SettingControl';
import type { SM_ChallengeRecord } from 'com/zkProtocol/alliancecountrywar';
import type { Handler } from 'engine';
import { rewardOf } from '../activities/tabs';
import { withoutAlliance } from '../alliance/parts';
import { link, rankBand } from '../arena/parts';
import { board, log, OVER_MAIN, ranking, result, type Screens, say } from '../kit';
import type { Ranked } from '../kit/readyMade';
import { shop } from '../mall/shop';
import {
  CITY_ICON,
  KelderWarBattleProcessPanel,
  KelderWarCityInfoPanel,
  KelderWarGamePanel,
  phaseLine,
  rankingsLink,
} from './map';

const SHOP = 22;
/**
 * Looked up at each call, so loading this module does not touch the control.
 */
const control = () => KelderWarControl.ins;

const KelderWarMainPanel = board((screen) => {
  const title = say('学院战争', 'City War');
  const { model } = control();
  // Built before the alliance check because both outcomes offer the shop.
  const toShop = {
    ...link(say('商店', 'Shop'), () => control().openScoreShopPanel(), model.scoreShopRed),
    lasts: true,
  };
  // Without an alliance the draw ends here, before phaseLine is reached, so UPDATE_BASE_INFO is
  // not watched.
  if (!AllianceModel.ins.hasAlliance) return { title, ...withoutAlliance(toShop) };
  // With no winner the second line is a falsy value instead of a block. In the rewards, an out of
  // '4_10' becomes [4, 10], the two ends of a rank band.
  const { winAllianceName, winLeaderName } = model;
  return {
    title,
    lines: [
      phaseLine(screen),
      winAllianceName && {
        icon: CITY_ICON,
        name: `${say('霸主：', 'Winner: ')}${winAllianceName}`,
        note: winLeaderName ?? '',
      },
    ],
    rows: KelderWarCfgObj.ins
      .getRewardCfgs()
      .map(({ out, reward }) => rankBand(out.split('_').map(Number), rewardOf(reward))),
    buttons: [
      rankingsLink(),
      toShop,
      {
        label: say('进入战场', 'Enter'),
        enabled: model.status !== WarStatus.CLOSED,
        tap: () => control().openGamePanel(),
      },
    ],
  };
});

const KelderWarIntroducePanel = result((_, [closed]: [Handler | null]) => ({
  title: say('玩法', 'How it goes'),
  lines: [say('一城一城地前进，夺下学院。', 'Advance from city to city and take the College.')],
  // The opener may hand over a handler to run once the player closes the rules; null means that
  // nothing follows.
  onClose: () => closed?.run(),
}));

/**
 * kind counts from 1 and tabs from 0, so openRankPanel(1) starts on the alliances. Showing a tab
 * sends i + 1 to the server, which ties the order of lists to the request numbers: moving an entry
 * would ask for one ranking and draw another.
 */
const KelderWarRankPanel = board(({ watch }, [kind]: [number]) => {
  const { model, protocol } = watch(
    control(),
    'UPDATE_ALLIANCE_REWARD_RANK',
    'UPDATE_PERSONAL_REWARD_RANK',
    'UPDATE_SERVER_REWARD_RANK',
  );
  const serverName = (id: number) => SettingControl.ins.getServerNameByServerId(id);
  // A list is undefined until its message is in the model, and is then drawn as an empty ranking.
  // Server entries carry an id only, so their names are looked up.
  const lists: [string, Ranked[] | undefined][] = [
    [
      say('联盟', 'Alliances'),
      model.allianceRankMsg?.rankVOList.map(({ rank, name, score }) => ({ rank, name, value: score })),
    ],
    [
      say('个人', 'Players'),
      model.playerRankMsg?.playerRankVOList.map(({ rank, nickName, score }) => ({
        rank,
        name: nickName,
        value: score,
      })),
    ],
    [
      say('区服', 'Servers'),
      model.serverRankMsg?.rankVOList.map(({ rank, serverId, score }) => ({
        rank,
        name: serverName(serverId),
        value: score,
      })),
    ],
  ];
  return {
    title: say('排行', 'Rankings'),
    tab: kind - 1,
    tabs: lists.map(([label, places = []], i) => ({
      label,
      page: () => ranking(places),
      onShow: () => protocol.reqViewRankPanel(i + 1),
    })),
  };
}, OVER_MAIN);

const KelderWarReportPanel = board(({ watch }) => {
  const { model, protocol } = watch(control(), 'UPDATE_MY_REPOST_LIST');
  const entries = model.battleReportList.map(({ id, cityId, defancer, result, battleTime }) => ({
    name: `${KelderWarControl.getCityName(cityId)} · ${defancer?.nickName}`,
    time: battleTime,
    won: result === FightResult.WIN,
    button: link(say('查看', 'Look'), () => {
      // The old result has to go first, since the battle panel draws whatever resultMsg holds;
      // with null it opens as a fight still going on.
      model.resultMsg = null;
      control().openBattlePanel();
      protocol.reqViewBattle(id);
    }),
  }));
  // Opening the list counts as reading it, and the Reports link of the map panel loses its mark.
  return { title: say('战报', 'Reports'), ...log(entries), onOpen: () => (model.reportRedTips = false) };
}, OVER_MAIN);

/**
 * The records reach this screen as its argument and are not read from the model, so the log stays
 * empty until some are passed in.
 */
const KelderWarSituationPanel = board(
  (_, records?: SM_ChallengeRecord | null) => ({
    title: say('战况', 'Situation'),
    ...log(
      (records?.challengeRecordList ?? []).map(({ name, otherName, time, isSucc }) => ({
        name: `${name} → ${otherName}`,
        time,
        won: isSucc === 1,
      })),
    ),
    onOpen: () => control().protocol.reqViewChallengeRecorder(),
  }),
  { ...OVER_MAIN, takes: ['updateFromMsg'] },
);

/**
 * How often an article has been bought comes from the war model, by the article's id, while the
 * articles themselves come from the mall's table.
 */
const KelderWarScoreShopPanel = board((screen) => {
  const { model } = control();
  return {
    title: say('战功商店', 'War Shop'),
    currencies: [model.scoreItemId],
    ...shop(screen, MallCfgObj.ins.getAllData(SHOP), { bought: ({ id }) => model.getBuyTimes(id) }),
    onOpen: () => (model.isRedToday = true),
  };
}, OVER_MAIN);

/**
 * The keys are what a view is found by, so renaming a constant is harmless but changing a key is
 * not. satisfies checks the entries without widening the table's type.
 */
export default {
  'sub.kelderWar.view.KelderWarMainPanel': KelderWarMainPanel,
  'sub.kelderWar.view.KelderWarGamePanel': KelderWarGamePanel,
  'sub.kelderWar.view.KelderWarCityInfoPanel': KelderWarCityInfoPanel,
  'sub.kelderWar.view.KelderWarBattleProcessPanel': KelderWarBattleProcessPanel,
  'sub.kelderWar.view.KelderWarIntroducePanel': KelderWarIntroducePanel,
  'sub.kelderWar.view.KelderWarRankPanel': KelderWarRankPanel,
  'sub.kelderWar.view.KelderWarReportPanel': KelderWarReportPanel,
  'sub.kelderWar.view.KelderWarSituationPanel': KelderWarSituationPanel,
  'sub.kelderWar.view.KelderWarScoreShopPanel': KelderWarScoreShopPanel,
} satisfies Screens;
