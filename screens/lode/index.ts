/*
 * Shows the mines of each area and what can be done with them: a board with one tab for each area,
 * a dialog for a single mine, lists of targets and log entries, and the panels that report
 * results. The state lives in LodeModel, and requests go out through LodeControl. Actions that
 * lead to a battle pass through fight, which notes the kind of battle before asking; the win panel
 * is later given a kind and picks its content by it.
 */
import { rowsOf } from 'ResourceSystem/data/rows';
import { BadgeEnum } from 'com/badge/BadgeEnum';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { LodeControl } from 'com/game/lode/control/LodeControl';
import { LodeCfgObj } from 'com/game/lode/model/LodeCfgObj';
import { Gathered, LodeFight, LodeLog } from 'com/game/lode/model/LodeConst';
import { LodeModel } from 'com/game/lode/model/LodeModel';
import { UserObj } from 'com/game/model/UserObj';
import { ToolKit } from 'com/utils/ToolKit';
import type { LodeBaseVo, LodeLogVo } from 'com/zkProtocol/lode';
import { iconOf, isLit } from '../alliance/entrances';
import { link, power } from '../arena/parts';
import {
  type Button,
  board,
  dialog,
  diamonds,
  log,
  OVER_MAIN,
  type Page,
  type Row,
  result,
  type Screen,
  type Screens,
  say,
} from '../kit';

const ORE = 11;
const ICON = iconOf(30051);
const model = () => LodeModel.ins;
const control = () => LodeControl.ins;
/**
 * Gives an empty name when the configuration does not know the mine.
 */
const nameOf = (lodeId: number) => LodeCfgObj.ins.getMineRefreshInfoByLodeId(lodeId)?.name ?? '';
const isOwn = ({ occupyId }: LodeBaseVo) => occupyId.equal(UserObj.ins.playerInfo.personId);
/**
 * An occupyId of 0 stands for a mine that nobody holds.
 */
const isHeld = ({ occupyId }: LodeBaseVo) => occupyId.toNumber() > 0;

/** No fight is shown, so its end is reported at once. */
function fight(kind: number, ask: () => void) {
  // Stored first, so that the kind is already in place when the request goes out and when the
  // result panel is opened.
  model().fightType = kind;
  ask();
  control().openResultPanel();
}

const LodeMainPanel = board(
  (screen) => {
    const info = model().lodeTimeInfo;
    const frame = {
      title: say('矿脉', 'Mines'),
      currencies: [ORE],
      onOpen() {
        model().isClickShop = true;
        model().updataAllRed();
        control().sendLodeTimeRefresh();
      },
      // Where a tab gives the level of the area to enter, closing gives 0.
      onClose: () => control().sendLodeSceneEnter(model().areaLevel, 0),
    };
    // Until the time info is there, only the frame is drawn. It has to carry onOpen, as that is
    // what asks for the info.
    if (!info) return frame;
    // The price depends on how many were bought before. At the limit the price is hidden and the
    // button disabled: with 5 allowed, a buyLoot of 4 can still buy and 5 cannot.
    const price = LodeCfgObj.ins.getBuyExpCoinValueByCount(info.buyLoot);
    const canBuy = info.buyLoot < LodeCfgObj.ins.getCanBuyNum();
    return {
      ...frame,
      lines: [
        {
          name: `${say('掠夺次数', 'Loots')} ${info.lootNumber}`,
          note: canBuy ? diamonds(price) : undefined,
          button: { label: say('购买', 'Buy'), enabled: canBuy, tap: () => control().sendBuyLootNumber() },
        },
      ],
      tabs: rowsOf(LodeCfgObj.ins.getMineRefreshList()).map(({ name, areaLevel }) => ({
        label: name,
        // With a lodeLevel of 3, areas 1 to 3 show mines and area 4 shows its guard. The same test
        // in onShow keeps a locked area from being entered.
        page: () => (areaLevel <= info.lodeLevel ? minesPage(screen, areaLevel) : lockedPage(areaLevel)),
        onShow: () => areaLevel <= info.lodeLevel && control().sendLodeSceneEnter(model().areaLevel, areaLevel),
      })),
      buttons: [
        link(
          say('记录', 'Log'),
          () => control().openLodeLogPanel(),
          Object.values(LodeLog).some((type) => hasNews(screen, type)),
        ),
        link(say('掠夺', 'Targets'), () => control().openLodePlunderListPanel()),
      ],
    };
  },
  { redrawOn: ['upPoint'], methods: { openLodeSearch: () => control().sendLodeDetailInfo(model().searchId) } },
);

/**
 * Turns a log type into its badge by its distance from GATHER, so both enums have to list the logs
 * in the same order and without holes.
 */
const logBadge = (type: number) => BadgeEnum.LODE_LOG_1 + type - LodeLog.GATHER;
const hasNews = (screen: Screen, type: number) => isLit(screen, logBadge(type));

function minesPage(screen: Screen, level: number): Page {
  // The model holds the mines of one area at a time. While it still holds another area's, the page
  // stays empty instead of showing mines that do not belong to it. The records lie two levels deep
  // and are flattened here.
  const mines = model().areaLevel === level ? Object.values(model().lodePageInfoObj).flatMap(Object.values) : [];
  return {
    rows: mines.map((mine: LodeBaseVo) => ({
      ...mineRow(mine),
      lines: [isOwn(mine) && { text: screen.countdown(endOf(mine)), tone: 'good' }],
      button: link(say('查看', 'Look'), () => control().sendLodeDetailInfo(mine.uniqueId)),
    })),
    // No area is without mines: they are still on their way.
    empty: '',
    buttons: [link(say('搜索', 'Search'), () => control().sendSearchLode(level))],
  };
}

/**
 * Keyed by the record itself: a new record from the server starts a new reckoning, and an entry
 * can go once its record is no longer in use.
 */
const ends = new WeakMap<LodeBaseVo, number>();

/** The server says how long is left, so the end is reckoned from when a record is first drawn. */
function endOf(mine: LodeBaseVo): number {
  // A record with 90,000 ms left at its first drawing ends 90 seconds after that moment. Adding
  // the same remainder again at a later redraw would push the end back each time.
  const end = ends.get(mine) ?? ToolKit.getServerTimeMS() + mine.collectRemainTime.toNumber();
  ends.set(mine, end);
  return end;
}

function lockedPage(level: number): Page {
  const unlock = () => fight(LodeFight.UNLOCK, () => control().sendUnlockLevelChallenge(level));
  return {
    rows: [],
    empty: say('击败守卫才能进入', 'Beat its guard to get in'),
    buttons: [{ label: say('解锁', 'Unlock'), tap: unlock }],
  };
}

function mineRow(mine: LodeBaseVo): Row {
  // Worked out for free mines as well, but the note uses it only when somebody holds the mine.
  const held = isOwn(mine) ? say('你的矿', 'Yours') : power(mine.battleScore);
  const note = `${say('储量', 'Ore')} ${mine.resourceTotal} · ${isHeld(mine) ? held : say('空闲', 'Free')}`;
  return { icon: ICON, name: nameOf(mine.lodeId), note, chosen: isOwn(mine) };
}

function lootButton({ uniqueId }: LodeBaseVo): Button {
  return { label: say('掠夺', 'Loot'), tap: () => fight(LodeFight.LOOT, () => control().sendLootLode(uniqueId)) };
}

function actionsOn(mine: LodeBaseVo): Button[] {
  // Three cases: one's own mine can only be stopped, one held by another can be looted or fought
  // for, and a free one is occupied without a fight and so without a result panel being opened
  // here.
  if (isOwn(mine)) return [{ label: say('停止采集', 'Stop'), tap: () => control().sendCancelCollect(mine.uniqueId) }];
  const label = say('占领', 'Occupy');
  const occupy = () => control().sendOccupyLode(mine.uniqueId);
  return isHeld(mine)
    ? [lootButton(mine), { label, tap: () => fight(LodeFight.OCCUPY, occupy) }]
    : [{ label, tap: occupy }];
}

const LodeItemTipsPanel = dialog(({ close }) => {
  // Without detail info there is no mine, and the dialog gets null in place of content.
  const { lodeBaseVo: mine, occupyName } = model().lodeDetailInfo ?? {};
  if (!mine) return null;
  const closing = ({ label, tap }: Button) => ({
    label,
    tap() {
      // The dialog closes first, because the action may open a result panel of its own.
      close();
      tap();
    },
  });
  return { title: occupyName || nameOf(mine.lodeId), lines: [mineRow(mine)], buttons: actionsOn(mine).map(closing) };
});

const LodePlunderListPanel = board(
  () => ({
    title: say('掠夺', 'Targets'),
    rows: (model().lootListInfo?.lodeBaseVos ?? []).map(
      ({ lodeBaseVo: mine, occupyName }) => mine && { ...mineRow(mine), name: occupyName, button: lootButton(mine) },
    ),
    onOpen: () => control().sendGetLootList(),
  }),
  OVER_MAIN,
);

const LodeLogPanel = board((screen) => {
  const tab = (label: string, type: number, entries: LodeLogVo[]) => ({
    label,
    dot: hasNews(screen, type),
    page: () => log(entries.map((entry) => logEntry(entry, type === LodeLog.ROBBED))),
    onShow() {
      // The flag is cleared before the badge is updated, so that the update finds the log already
      // seen. The request for the entries follows.
      model().lodeLogRedObj[type] = false;
      BadgeMgr.ins.updateRedByEnum(logBadge(type));
      control().sendGetLodeLog(type);
    },
  });
  return {
    title: say('记录', 'Log'),
    tabs: [
      tab(say('采集', 'Gathered'), LodeLog.GATHER, model().gatherLog),
      tab(say('掠夺', 'Looted'), LodeLog.PLUNDER, model().plunderLog),
      tab(say('被抢', 'Robbed'), LodeLog.ROBBED, model().beRobbedLog),
    ],
  };
}, OVER_MAIN);

/**
 * Only entries of the robbed log get a button, and it can be pressed only while resultType is 0.
 * An entry without a target name shows the mine's name.
 */
function logEntry({ index, lodeId, recourse, targetName, resultType, createTime }: LodeLogVo, isRobbery: boolean) {
  const avenge = () => fight(LodeFight.AVENGE, () => control().sendAvenge(index));
  return {
    item: [ORE, recourse] as const,
    name: targetName || nameOf(lodeId),
    time: createTime,
    button: isRobbery && { label: say('复仇', 'Avenge'), enabled: resultType === 0, tap: avenge },
  };
}

const LodeGatherPanel = result((_, kind: number) => {
  if (kind === Gathered.OCCUPIED) return { won: true, lines: [say('这座矿是你的了', 'The mine is yours')] };
  // A loot and a finished gathering leave their yield in different places of the model. If the one
  // needed is missing, no reward is named.
  const source = kind === Gathered.LOOTED ? model().battleResult : model().coInfo;
  return { rewards: [source && [ORE, source.resource]] };
});

/** A win comes with the kind of its fight alone, a loss with several values. */
const LodeFightWinPanel = result((_, kind: number, ...loss: unknown[]) => {
  // The number of arguments tells a loss from a win, so this test has to come before the kind is
  // looked at.
  if (loss.length > 0) return { won: false, lines: [say('对手太强了', 'They were too strong')] };
  if (kind !== LodeFight.UNLOCK) return { won: true, rewards: [[ORE, model().avengeBattleResult?.resource ?? 0]] };
  const level = model().levBattleResult?.lodeLevel ?? 0;
  // The unlocked level is read when the panel is drawn; closing the panel then moves the player
  // from the current area into the new one.
  const onClose = () => control().sendLodeSceneEnter(model().areaLevel, level);
  return { won: true, lines: [say('新的矿区已开启', 'A new area is open')], onClose };
});

export default {
  'sub.lode.view.LodeMainPanel': LodeMainPanel,
  'sub.lode.view.LodeItemTipsPanel': LodeItemTipsPanel,
  'sub.lode.view.LodePlunderListPanel': LodePlunderListPanel,
  'sub.lode.view.LodeLogPanel': LodeLogPanel,
  'sub.lode.view.LodeGatherPanel': LodeGatherPanel,
  'sub.lode.view.LodeFightWinPanel': LodeFightWinPanel,
} satisfies Screens;
