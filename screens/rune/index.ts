/*
 * Lets the player open runes by hand or automatically, decide between a new rune and the worn one,
 * raise the quench level and look at another player's runes. An opened rune waits as runeInfo in
 * RuneModel; while it is there, the runes page offers Compare in place of Open, and the comparison
 * sends the choice to sell or wear it. Requests go out through RuneControl, and the boards redraw
 * on events of the models they watch.
 */
import { sortRows } from 'ResourceSystem/data/rows';
import { OpenRequests } from 'com/common/connect/OpenRequests';
import { BagModel } from 'com/game/bag/model/BagModel';
import { RuneControl } from 'com/game/rune/control/RuneControl';
import { RuneCfgObj } from 'com/game/rune/model/RuneCfgObj';
import { RuneModel, TALENTS } from 'com/game/rune/model/RuneModel';
import { qualityNames } from 'com/game/rune/model/runeConditions';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import type { RuneInfoVO } from 'com/zkProtocol/player';
import { CM_TakeOnRune, type RuneHoldVO } from 'com/zkProtocol/rune';
import { timer } from 'engine';
import { OVER_DETAILS } from '../details/layer';
import { board, costs, dialog, levelText, OVER_MAIN, type Page, type Row, type Screens, say } from '../kit';
import { conditionsPage } from './conditions';
import { openPanel, runeRow } from './parts';
import { talentScreens, talentsPage } from './talents';

const OPENING_MS = 500;
/**
 * The index of the talents page in RunePanel's list of tabs; it must change with the order there.
 */
const TALENT_TAB = 2;

/** Opened with true when a rune waits for its comparison. */
const RunePanel = board(
  ({ watch, fields }, wish?: boolean | { talent: boolean } | null) => {
    const model = watch(RuneModel.ins, 'UP_RUNEBOXINFO', 'UP_AUTO_START', 'UP_TALENT_VIDEO_INFO');
    watch(BagModel.ins, 'BAG_UPDATE');
    // The runes page asks whether the request to wear a rune is still open, so the answer to it
    // must redraw the screen.
    watch(OpenRequests.ins, 'ANSWERED');
    const tab = (label: string, page: () => Page, dot = false) => {
      // Showing the runes page sets isOpenRuneView; showing either of the other tabs clears it.
      return { label, page, dot, onShow: () => (fields.isOpenRuneView = page === runesPage) };
    };
    return {
      title: say('符文', 'Runes'),
      currencies: [RuneCfgObj.ins.boxItemId],
      tab: wish && wish !== true && wish.talent ? TALENT_TAB : 0,
      tabs: [
        tab(say('符文', 'Runes'), runesPage, model.checkRuneTab1Red()),
        tab(say('自动条件', 'Conditions'), conditionsPage),
        UIOperUtil.checkOpen(TALENTS) && tab(say('天赋', 'Talents'), talentsPage, model.checkRuneTab2Red()),
      ],
      onOpen() {
        model.isShowUpStepTips = true;
        // The strict test matters: a wish of { talent: true } is truthy as well, but must not open
        // the comparison.
        if (wish === true && model.runeInfo) openPanel('RuneComparePanel');
      },
    };
  },
  {
    fields: { isOpenRuneView: true },
    redrawOn: ['playRuneExpMc', 'playRuneEqSellMc', 'playRuneNewEqEff', 'playTalentUpLvItemTween'],
    // The loop waits for the end, so this timer must outlast the screen.
    methods: { playRneUpLvMc: (_, done: () => void) => timer.once(OPENING_MS, null, done) },
  },
);

function runesPage(): Page {
  const model = RuneModel.ins;
  const { realmLevel = 1, realmExp = 0 } = model.runeBoxInfo ?? {};
  const goal = RuneCfgObj.ins.getRealmExpByLv(realmLevel);
  const isAuto = model.isAutoStartRune;
  const { isCall, isDecided } = RuneControl.ins;
  // The server may refuse to wear the rune, which is then still to be decided.
  const isOnItsWay = isDecided && OpenRequests.ins.has(CM_TakeOnRune);
  // While an opening plays, isCall is false or the request to wear is unanswered, a waiting rune
  // gets no Compare button: the page then shows Open, but disabled.
  const isReady = !model.isUpLvMcIng && isCall && !isOnItsWay;
  return {
    lines: [{ progress: [realmExp, goal], caption: `${say('境界', 'Realm')} ${realmLevel} · ${realmExp}/${goal}` }],
    rows: wornRows(model.runeHolds.values()),
    empty: say('还没有符文，打开符文匣吧', 'No runes yet. Open a box!'),
    buttons: [
      {
        label: say('淬炼', 'Quench'),
        quiet: true,
        dot: model.checkRuneUpStepRed(),
        tap: () => openPanel('SatoriPanel'),
      },
      { label: isAuto ? say('停止', 'Stop') : say('自动', 'Auto'), quiet: !isAuto, tap: switchAuto },
      model.runeInfo && isReady
        ? { label: say('对比', 'Compare'), dot: true, tap: () => RuneControl.ins.openRuneComparPanel() }
        : { label: say('开启', 'Open'), enabled: !isAuto && isReady, tap: openBox },
    ],
  };
}

function wornRows(holds: Iterable<RuneHoldVO>): Row[] {
  // Positions that hold no rune give an empty list and so no row.
  return sortRows([...holds], ({ posId }) => posId).flatMap(({ rune }) => (rune ? runeRow(rune) : []));
}

function hasBox(): boolean {
  return BagModel.ins.checkIsEnough(RuneCfgObj.ins.boxItemId);
}

function openBox() {
  if (hasBox()) RuneControl.ins.sendOpenRuneBox();
}

function switchAuto() {
  const model = RuneModel.ins;
  // Turning on needs something to work with, a waiting rune or a box; with neither, the mode stays
  // off. During an opening only the flag changes here. Otherwise a waiting rune is dealt with
  // first, and a box is opened only when there is none.
  model.isAutoStartRune = !model.isAutoStartRune && (model.runeInfo !== null || hasBox());
  if (!model.isAutoStartRune || model.isUpLvMcIng) return;
  if (model.runeInfo) model.checkIsAutoOrOpenRuneComparPanel();
  else RuneControl.ins.sendOpenRuneBox();
}

const RuneComparePanel = dialog(({ watch, close }) => {
  const model = watch(RuneModel.ins, 'UP_RUNEBOXINFO');
  const { runeInfo: rune, rivalRune: worn } = model;
  if (!rune?.objectId) return null;
  const { objectId } = rune;
  // Rounded before it is compared, so a lead of 0.4 counts as 0: selling and wearing then both go
  // without a question.
  const gain = Math.round(model.getScore(rune) - model.getScore(worn));
  const position = model.getRuneInfoById(rune.itemModelId)!.type;
  // Sends first and closes after, so the refresh in onClose already finds the decision made.
  const decide = (send: () => void) => () => {
    send();
    close();
  };
  const loseBetter = ({ name }: Row) =>
    say(`放弃${name}？佩戴它会更强。`, `Give up ${name}? You are stronger with it.`);
  return {
    title: say('新符文', 'A new rune'),
    lines: [
      { ...runeRow(rune), chosen: true },
      { label: say('评分', 'Score'), value: gain > 0 ? `+${gain}` : gain, tone: gain > 0 ? 'good' : 'bad' },
      worn && { text: say('当前佩戴', 'Worn now'), tone: 'heading' },
      worn && runeRow(worn),
    ],
    buttons: [
      {
        label: say('出售', 'Sell'),
        quiet: true,
        ask: gain > 0 ? loseBetter(runeRow(rune)) : undefined,
        tap: decide(() => RuneControl.ins.sendSellRune(objectId)),
      },
      {
        label: say('佩戴', 'Wear'),
        ask: worn && gain < 0 ? loseBetter(runeRow(worn)) : undefined,
        tap: decide(() => RuneControl.ins.sendTakeOnRune(objectId, position)),
      },
    ],
    onOpen: () => model.event('UP_AUTO_COMPONENT', false),
    // A player who has not decided finds the way back there.
    onClose: () => RuneControl.ins.refreshCurView(),
  };
});

const SatoriPanel = board(
  ({ watch }) => {
    const model = watch(RuneModel.ins, 'UP_RUNEBOXINFO');
    const config = RuneCfgObj.ins;
    const [level, top] = [model.runeBoxInfo?.quenchLevel ?? 1, config.getRuneCastResMaxLv()];
    // Below the top level each chance is shown for the present and the next level: level 3 gives
    // [3, 4]. At the top a single value is left, and the cost is left out as well.
    const levels = level < top ? [level, level + 1] : [level];
    // The position of a name in qualityNames is also the index of its chance, so both must keep
    // the same order.
    const chances = qualityNames().map((name, i) => {
      return { name, percents: levels.map((at) => config.getCastAttsByCurIndexAndLv(i, at)) };
    });
    return {
      title: say('淬炼', 'Quench'),
      lines: [{ text: levels.map((at) => levelText(at)).join(' → '), tone: 'heading', centred: true }],
      rows: chances.map(
        ({ name, percents }) =>
          percents.some((percent) => percent > 0) && {
            label: name,
            value: percents.map((percent) => `${Math.round(percent)}%`).join(' → '),
          },
      ),
      pinned: [level < top && costs([[config.quenchItemId, 1]])],
      buttons: [
        {
          label: say('提升', 'Raise'),
          enabled: model.checkRuneUpStepRed(),
          repeats: true,
          tap: () => RuneControl.ins.sendIncrRuneBoxQuenchLevel(),
        },
      ],
      onOpen: () => RuneControl.ins.sendRuneCastRes(level, top),
    };
  },
  { ...OVER_MAIN, redrawOn: ['playRneUpStepMc'] },
);

/**
 * The runes come with the opening argument and not from RuneModel, which holds the player's own.
 */
const LookRunePanel = board(
  (_, { runeHolds }: RuneInfoVO) => ({ title: say('符文', 'Runes'), rows: wornRows(runeHolds) }),
  OVER_DETAILS,
);

export default {
  'sub.rune.RunePanel': RunePanel,
  'sub.rune.RuneComparePanel': RuneComparePanel,
  'sub.rune.SatoriPanel': SatoriPanel,
  'sub.otherPlayerInfo.view.LookRunePanel': LookRunePanel,
  ...talentScreens,
} satisfies Screens;
