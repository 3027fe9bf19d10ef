/*
 * Describes the lighter field boss screens as functions from current state to rows, lines and
 * buttons, and registers them together with the two panel classes. The line board and the two logs
 * ask the server for their data when they or their tabs open, and read the answer from the model
 * after an event they watch. The inspire dialog watches the control too but only reads the room it
 * is in. The revive bar and the result window work from the fields or the message handed to them.
 */
import { long } from 'com/common/connect/utils/long';
import { Item } from 'com/game/bag/model/wellKnownItems';
import { ForestBossControl } from 'com/game/forestBoss/control/ForestBossControl';
import type { ReliveFields } from 'com/game/forestBoss/control/screens';
import { ForestBossCfgObj } from 'com/game/forestBoss/model/ForestBossCfgObj';
import { MonsterCfgObj } from 'com/game/info/vo/MonsterCfgObj';
import type { SM_NeutralBossLootResult } from 'com/zkProtocol/neutral';
import type { NeutralBossInfoVO } from 'com/zkProtocol/packet';
import { board, costs, dialog, log, type Row, result, type Screen, type Screens, say } from '../kit';
import { ForestBossFightPanel } from './ForestBossFightPanel';
import { ForestBossMainPanel } from './ForestBossMainPanel';
import { bossName, killsText, lineName } from './parts';

const FIRST_LINE = 1;
/**
 * Used for display only: the request to inspire carries the room's id and no price.
 */
const INSPIRE_PRICE = 10;

const roomOf = (id: number) => ForestBossCfgObj.ins.getForestBossMapById(id);

/** The lines with their bosses: the way onto the field, and from one line to another. */
const lines = board((screen) => {
  const control = ForestBossControl.ins;
  const { model, protocol } = screen.watch(
    control,
    'UP_MAPLINE_INFO',
    'UP_LINE_BOSS_INFO',
    'ForestBossEvents_GET_BOSS_INFO',
  );
  // Pairs of a line and its number of players. Until the server has answered there are none, and
  // the board has no tabs.
  const crowds = [...(model.mapLineInfo?.lineInfoMap ?? [])];
  // With the map already open, the server is only asked to switch lines. Otherwise the line must
  // be in the model before enterMoveMap, which takes no line of its own.
  const enter = (line: number) => {
    screen.close();
    if (control.isMainOpen()) protocol.reqNeutralMapEnter(line);
    else {
      model.curLineId = line;
      control.enterMoveMap();
    }
  };
  // findIndex gives -1 when the current line is not in the list, and Math.max turns that into the
  // first tab.
  return {
    title: say('野外首领', 'Field Boss'),
    lines: [{ text: killsText(), centred: true }],
    tab: Math.max(
      0,
      crowds.findIndex(([line]) => line === model.curLineId),
    ),
    tabs: crowds.map(([line, crowd]) => ({
      label: lineName(line),
      onShow: () => protocol.neutralBossLinePanel(line),
      // lineBossVos can still hold the bosses of the tab shown before. Comparing lineId keeps them
      // off this page until its own answer is in.
      page: () => ({
        rows: model.lineBossVos.map((boss) => boss.lineId === line && bossRow(screen, boss)),
        pinned: [{ label: say('在线玩家', 'Players'), value: crowd }],
        buttons: [
          {
            label: say('进入', 'Enter'),
            enabled: !control.isMainOpen() || line !== model.curLineId,
            tap: () => enter(line),
          },
        ],
      }),
    })),
    onOpen() {
      protocol.neutralMapLineInfo();
      protocol.neutralBossLinePanel(FIRST_LINE);
    },
  };
});

/**
 * Returns undefined for a boss whose room is not in the configuration, so he gets no row. The
 * countdown appears only while his return lies ahead.
 */
function bossRow({ secondsUntil, countdown }: Screen, { bossId, reliveTime }: NeutralBossInfoVO): Row | undefined {
  const { model, protocol } = ForestBossControl.ins;
  const room = roomOf(bossId);
  const isFollowed = model.getAttention(bossId);
  // The request carries the whole list of followed bosses, not a change to it. With 3 and 5
  // followed, a tap on 5 sends [3] and a tap on 7 sends [3, 5, 7]. Taking the boss out first also
  // rules out a duplicate.
  const others = model.followBossIds.filter((id) => id !== bossId);
  return (
    room && {
      icon: `art/res/head/${MonsterCfgObj.ins.getCfgById(room.objectId)?.bossIcon}.png`,
      name: `${bossName(room)} ${room.levelShow}`,
      note: secondsUntil(reliveTime) > 0 ? countdown(reliveTime) : undefined,
      rewards: room.itemShow,
      button: {
        label: isFollowed ? say('已关注', 'Following') : say('关注', 'Follow'),
        quiet: isFollowed,
        tap: () => protocol.neutralBossAttention(isFollowed ? others : [...others, bossId]),
      },
    }
  );
}

const ForestBossRecordPanel = board(({ watch }) => {
  const { model, protocol } = watch(ForestBossControl.ins, 'UP_BOSSKILLRECORED_INFO');
  // The model holds the kills of one room at a time. A tab whose room is not that one shows an
  // empty log until its own answer arrives.
  const killsIn = (roomId: number) =>
    (model.killVo?.bossId === roomId ? model.killVo.killVOList : []).map(({ playerVO, lineId, createTime }) => ({
      name: playerVO?.nickname ?? '',
      value: lineName(lineId),
      time: createTime,
    }));
  return {
    title: say('击败记录', 'Kills'),
    tabs: ForestBossCfgObj.ins.getForestBossMapsByLineType(model.lineType).map((room) => ({
      label: bossName(room),
      onShow: () => protocol.neutralBossKillRecord(room.id),
      page: () => log(killsIn(room.id)),
    })),
  };
});

const ForestBossDropLogPanel = board(({ watch }) => {
  const { model, protocol } = watch(ForestBossControl.ins, 'UP_BOSSDROPRECROD_INFO');
  const drops = model.dropVOList.map(({ playerI18nInfo, itemInfo, bossId, createTime }) => {
    const room = roomOf(bossId);
    return {
      name: playerI18nInfo?.name ?? '',
      item: itemInfo?.item ?? undefined,
      note: room && bossName(room),
      time: createTime,
    };
  });
  // There are no tabs here, so the log's page is spread into the screen itself.
  return { title: say('掉落记录', 'Drops'), ...log(drops), onOpen: () => protocol.neutralBossDropRecord() };
});

const ForestBossInspirePanel = dialog(({ watch }) => {
  const { model, protocol, curCfg } = watch(ForestBossControl.ins, 'UP_INSPIRE_INFO', 'UPDATE_PANEL_VISIBLE');
  // Outside a room curCfg is empty, and the dialog then has no description to show.
  return (
    curCfg && {
      title: say('鼓舞', 'Inspire'),
      lines: [
        { label: say('攻击', 'Attack'), value: `+${model.inspireVal}%` },
        costs([[Item.DIAMONDS, INSPIRE_PRICE]]),
      ],
      buttons: [{ label: say('提升攻击', 'Raise attack'), tap: () => protocol.neutralBossMapInspire(curCfg.id) }],
    }
  );
});

/**
 * Stands in until a death supplies real fields. With both hands null, a tap on either button does
 * nothing.
 */
const noDeath: ReliveFields = {
  needGold: 0,
  pkKillName: '',
  deadTime: 0,
  returnNeutralMapTime: long.ZERO,
  hand1: null,
  hand2: null,
};

/** A bar, since a window could be closed and leave the player dead. */
const ForestBossTiredRelivePanel = board(
  ({ fields: { pkKillName, needGold, returnNeutralMapTime, hand1, hand2 }, secondsUntil }) => {
    // The free button opens at exactly 0, so this relies on secondsUntil stopping there and not
    // going below. The paid button does not wait.
    const wait = secondsUntil(returnNeutralMapTime);
    return {
      lines: [{ text: say(`你被${pkKillName}击败了`, `${pkKillName} has beaten you`), tone: 'heading', centred: true }],
      buttons: [
        {
          label: wait > 0 ? say(`${wait}秒后免费`, `Free in ${wait} s`) : say('免费复活', 'Rise for free'),
          quiet: true,
          enabled: wait === 0,
          tap: () => hand1?.run(),
        },
        { label: say(`${needGold}钻石复活`, `${needGold} diamonds`), tap: () => hand2?.run() },
      ],
    };
  },
  { shape: 'bottomBar', fields: noDeath },
);

/**
 * Built from the loot message alone. Without an owner the line about the loot is left out, and
 * rewards are listed whether or not the title speaks of victory. Closing the window also leaves
 * the room.
 */
const ForestBossEndPanel = result((_, { ownerPlayer, result: isPaid, items }: SM_NeutralBossLootResult) => ({
  title: isPaid ? say('胜利', 'Victory') : say('首领已倒下', 'The boss has fallen'),
  lines: [ownerPlayer && say(`宝物归${ownerPlayer.nickname}所有`, `The loot goes to ${ownerPlayer.nickname}`)],
  rewards: [...items.values()],
  onClose: () => ForestBossControl.ins.exitMap(),
}));

/**
 * Both names for the line view lead to the same board, so a caller may open either.
 */
export default {
  'sub.forestBoss.view.ForestBossPrvLineBossView': lines,
  'sub.forestBoss.view.ForestBossPrvLineBossPanel': lines,
  'sub.forestBoss.view.ForestBossMainPanel': ForestBossMainPanel,
  'sub.forestBoss.view.ForestBossRecordPanel': ForestBossRecordPanel,
  'sub.forestBoss.view.ForestBossDropLogPanel': ForestBossDropLogPanel,
  'sub.forestBoss.view.ForestBossFightPanel': ForestBossFightPanel,
  'sub.forestBoss.view.ForestBossInspirePanel': ForestBossInspirePanel,
  'sub.forestBoss.view.ForestBossTiredRelivePanel': ForestBossTiredRelivePanel,
  'sub.forestBoss.view.ForestBossEndPanel': ForestBossEndPanel,
} satisfies Screens;
