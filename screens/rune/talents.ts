/*
 * Shows the talents a player owns and lets them be drawn, levelled, broken through, fitted with
 * marks and raised as sets. The list page opens the details panel with a talent's id, and the
 * table row of that id supplies the type that RuneModel and the requests need as well. Requests go
 * out through RuneControl, while the rows read levels, pieces and marks from the models. Whether a
 * step is possible is decided by talentRules and the checks in RuneModel.
 */
import type { TALENTCOLLECTRESOURCE, TALENTRESOURCE } from 'ResourceSystem/csv';
import { LotteryCfgObj } from 'ResourceSystem/data/LotteryCfgObj';
import { rowsOf, sortRows } from 'ResourceSystem/data/rows';
import { parseCost } from 'com/game/bag/costs';
import { BagModel } from 'com/game/bag/model/BagModel';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { RuneControl } from 'com/game/rune/control/RuneControl';
import { numbersOf, RuneCfgObj } from 'com/game/rune/model/RuneCfgObj';
import { NEW_TALENT_KEY, RuneModel } from 'com/game/rune/model/RuneModel';
import {
  canBreak,
  canLevelUp,
  fittingMarks,
  hasFreeDraw,
  piecesToBreak,
  TALENT_DRAW,
} from 'com/game/rune/model/talentRules';
import { VideoRewardModel } from 'com/game/videoReward/model/VideoRewardModel';
import type { TalentVO } from 'com/zkProtocol/talent';
import { LocalStorage } from 'engine';
import { attrText, board, costs, levelText, OVER_MAIN, type Page, type Row, type Screens, say } from '../kit';
import { videoButton } from '../videoReward/video';
import { gainText, iconPath, openPanel } from './parts';

export function talentsPage(): Page {
  const model = RuneModel.ins;
  // The values of talentInfos are lists, so flat joins them into a single list with one row per
  // talent.
  return {
    rows: [...model.talentInfos.values()].flat().map((talent) => {
      const { id, type } = rowOf(talent.id);
      const canGrow =
        model.checkTalentOneLvRedByTypeAndId(type, id) ||
        model.checkTalentOneUpStepRed(type, id) ||
        model.checkoneMarkisCanUuse(type, id);
      // A new talent is noted in local storage under its own key, which lights the dot until its
      // details are opened.
      const dot = canGrow || LocalStorage.getItemBoolean(NEW_TALENT_KEY + id);
      const tap = () => openPanel('DivinePowerDetailsPanel', id);
      return { ...talentRow(talent), button: { label: say('培养', 'Train'), dot, tap } };
    }),
    empty: say('还没有天赋，去召唤吧', 'No talents yet. Draw one!'),
    buttons: [
      {
        label: say('图鉴', 'Sets'),
        quiet: true,
        dot: model.checkTalentCollectRed(),
        tap: () => openPanel('DivinePowerSuitPanel'),
      },
      {
        label: say('一键突破', 'Break all'),
        enabled: model.checkTalentUpStepRed(),
        tap: () => RuneControl.ins.sendTalentOnekeyBreakthrough(),
      },
      {
        label: say('召唤', 'Draw'),
        dot: model.checkGetTalentRed() || model.checkTalentVideoRed(),
        tap: () => openPanel('DivinePowerGetPanel'),
      },
    ],
  };
}

const DivinePowerDetailsPanel = board(({ watch }, id: number) => {
  const [row, control] = [rowOf(id), RuneControl.ins];
  const { type } = row;
  const talent = watch(RuneModel.ins, 'UP_TALENTINFO').getTalentVoTypeAndId(type, id);
  watch(BagModel.ins.GetTalentMarkBag(), 'BAG_UPDATE');
  if (!talent) return null;
  // Each number in stoneUnlock makes one mark slot, counted from 1: in a list of 10 and 20, slot 2
  // opens at talent level 20.
  return {
    title: row.name,
    lines: [talentRow(talent)],
    rows: [
      levelRow(talent, type),
      breakRow(talent, type),
      ...numbersOf(row.stoneUnlock).map((unlock, i) => slotRow(talent, row, i + 1, unlock)),
      {
        tiles: BagModel.ins
          .GetTalentMarkBag()
          .GetItemList()
          .map((item) => ({ item })),
        small: true,
      },
    ],
    buttons: [
      {
        label: say('重置', 'Reset'),
        quiet: true,
        enabled: talent.level > 1,
        tap: () => control.sendTalentReset(id, type),
      },
      {
        label: say('合成印记', 'Fuse marks'),
        quiet: true,
        tap: () => control.sendTalentMarkCompose(numbersOf(row.stoneType)),
      },
      { label: say('上阵', 'Use'), enabled: !isFighting(row), tap: () => control.sendTalentBattleOn(id, type) },
    ],
    onOpen() {
      // Clears the note that lit the dot in the list; the refresh must come after it, or the dot
      // would be drawn again.
      LocalStorage.setItemBoolean(NEW_TALENT_KEY + id, false);
      control.refreshCurView();
    },
  };
}, OVER_MAIN);

function levelRow(talent: TalentVO, type: number): Row | null {
  // The costs come from the row of the present level and the needed breaks from the next: going
  // from level 9 to 10 pays the costs of row 9 and needs the unlock of row 10. At the top there is
  // no next row, so the whole level row is left out.
  const [present, next] = [talent.level, talent.level + 1].map((level) =>
    RuneCfgObj.ins.getTalentUpdateInfoByLv(level),
  );
  if (!present || !next) return null;
  const tap = () => RuneControl.ins.sendTalentLevelUp(type, talent.id);
  return {
    name: `${levelText(present.id)} → ${levelText(next.id)}`,
    note: talent.breakLv < next.unlock ? say(`需要突破${next.unlock}次`, `Needs break ${next.unlock}`) : undefined,
    costs: [present.cost1, present.cost2].map(parseCost).map(({ modelId, num }) => [modelId, num] as const),
    button: { label: say('升级', 'Level up'), enabled: canLevelUp(talent), repeats: true, tap },
  };
}

function breakRow(talent: TalentVO, type: number): Row | null {
  const pieces = piecesToBreak(talent);
  if (pieces === undefined) return null;
  const tap = () => RuneControl.ins.sendTalentBreakthrough(type, talent.id);
  return {
    name: say('碎片', 'Pieces'),
    progress: [talent.pieceNum, pieces],
    button: { label: say('突破', 'Break'), enabled: canBreak(talent), repeats: true, tap },
  };
}

/** An empty slot offers the best mark that fits. */
function slotRow({ id, level, talentMarks }: TalentVO, row: TALENTRESOURCE, slot: number, unlock: number): Row {
  const name = say(`印记${slot}`, `Mark ${slot}`);
  // A talent at exactly the unlock level has the slot open.
  if (level < unlock) return { name, note: say(`${unlock}级开启`, `Opens at level ${unlock}`), dim: true };
  const markOf = (itemId: number) => RuneCfgObj.ins.getMarkInfoByItemId(itemId)!;
  const worn = talentMarks.get(slot);
  if (worn) {
    const tap = () => RuneControl.ins.sendTakeOffTalentMark(row.type, id, slot);
    const note = attrText(markOf(worn.itemModelId).attribute);
    return { name, item: worn, note, button: { label: say('卸下', 'Take off'), quiet: true, tap } };
  }
  // The minus sign puts the highest grade first: grades 2, 5 and 3 sort as -5, -3, -2. Without a
  // fitting mark best is undefined, which disables the button and makes the tap do nothing.
  const best = sortRows(fittingMarks(row), ({ itemModelId }) => -markOf(itemModelId).grade)[0]?.objectId;
  const tap = () => best && RuneControl.ins.sendTakeOnTalentMark(row.type, id, slot, best);
  return { name, button: { label: say('镶嵌', 'Insert'), enabled: Boolean(best), tap } };
}

/**
 * Earlier draws stay listed: playMc puts the rows of a new draw at the front of the list kept as
 * 'drawn', and the board shows that same list. Both places must use the same key.
 */
const DivinePowerGetPanel = board(
  (screen) => {
    const { itemId, itemNum } = LotteryCfgObj.ins.GetCfgByButtonId(TALENT_DRAW)!;
    screen.watch(BagModel.ins, 'BAG_UPDATE');
    // Label, dot and tap share this one reading, so a draw that is shown as free is sent without a
    // look into the bag.
    const isFree = hasFreeDraw();
    const draw = () => (isFree || BagModel.ins.checkIsEnough(itemId, itemNum)) && RuneControl.ins.sendTalentLottery();
    const pool = rowsOf(CfgManager.getConfigMap('TALENTRESOURCE'));
    return {
      title: say('天赋召唤', 'Draw Talents'),
      lines: [{ tiles: pool.map(({ id }) => lookOf(id)) }],
      rows: screen.keep<Row[]>('drawn', []).value,
      empty: say('召唤到的天赋会出现在这里', 'What you draw appears here'),
      pinned: [costs([[itemId, itemNum]])],
      buttons: [
        VideoRewardModel.ins.isVideoOpen() && videoButton(screen, TALENT_DRAW),
        { label: isFree ? say('免费', 'Free') : say('抽1次', 'Draw 1'), dot: isFree, tap: draw },
      ],
      onOpen: () => (RuneModel.ins.isRedToday = true),
    };
  },
  { ...OVER_MAIN, methods: { playMc: ({ keep }) => keep<Row[]>('drawn', []).value.unshift(...drawnRows()) } },
);

function drawnRows(): Row[] {
  return RuneModel.ins.curReawardArr.map(({ vo: { id, pieceNum }, nTalent }) => ({
    ...lookOf(id),
    name: rowOf(id).name,
    note: nTalent ? say('新天赋！', 'A new talent!') : say(`碎片×${pieceNum}`, `${pieceNum} pieces`),
    chosen: nTalent,
  }));
}

const DivinePowerSuitPanel = board(
  () => ({
    title: say('天赋图鉴', 'Talent Sets'),
    rows: RuneModel.ins.talentCollectSortList.map(({ res }) => collectionRow(res)),
  }),
  OVER_MAIN,
);

function collectionRow(collection: TALENTCOLLECTRESOURCE): Row {
  const model = RuneModel.ins;
  const { id, name, talentID, attributeId, base, coefficient } = collection;
  const level = model.collectInfos.get(id)?.level ?? 0;
  const factors = numbersOf(coefficient);
  const members = numbersOf(talentID).map(rowOf);
  const goal = say(`全部突破${level + 1}次可提升`, `Rises when all have break ${level + 1}`);
  // The gain is base times the factor of the present level: with base 10 and factors 1, 3 and 5,
  // level 2 gives 10 × 3 = 30. Level 0 reads index -1, which is undefined and becomes 0. Level 3
  // is the last one here, so the line with the next goal is left out.
  return {
    name: `${name} ${levelText(level)} (${model.getTalentCountByCollectId(id)}/${members.length})`,
    note: gainText(attributeId, Number(base) * (factors[level - 1] ?? 0)),
    lines: [
      { tiles: members.map(({ type, id }) => ({ ...lookOf(id), dim: !model.getTalentVoTypeAndId(type, id) })) },
      level < factors.length && { text: goal, tone: 'faint' },
    ],
    button: {
      label: say('提升', 'Raise'),
      enabled: model.checkTalentCollectOneRedById(collection),
      repeats: true,
      tap: () => RuneControl.ins.sendTalentCollectLevelUp(id),
    },
  };
}

function talentRow({ id, level, breakLv }: TalentVO): Row {
  const row = rowOf(id);
  // A level without a table row shows 0 for both values instead of failing.
  const { attack = 0, hp = 0 } = RuneCfgObj.ins.getTalentUpdateInfoByLv(level) ?? {};
  // Without any break there are no stars, and trim takes away the space left behind the level.
  return {
    ...lookOf(id),
    name: `${row.name} ${levelText(level)} ${'★'.repeat(breakLv)}`.trim(),
    note: attrText([
      { type: 'ATK', value: attack },
      { type: 'MAXHP', value: hp },
    ]),
    lines: [isFighting(row) && { text: say('已上阵', 'In use'), tone: 'good' }],
  };
}

/**
 * At most one talent of a type is in use. While battleTalentInfos is unset, the answer is false.
 */
function isFighting({ id, type }: TALENTRESOURCE): boolean {
  return RuneModel.ins.battleTalentInfos?.get(type) === id;
}

function lookOf(id: number) {
  const { icon, quality } = rowOf(id);
  return { icon: iconPath(icon), quality };
}

function rowOf(id: number): TALENTRESOURCE {
  return RuneCfgObj.ins.getTalentInfoById(id)!;
}

/**
 * openPanel puts 'sub.rune.' before a short name, so each key must match the name used there.
 */
export const talentScreens = {
  'sub.rune.DivinePowerDetailsPanel': DivinePowerDetailsPanel,
  'sub.rune.DivinePowerGetPanel': DivinePowerGetPanel,
  'sub.rune.DivinePowerSuitPanel': DivinePowerSuitPanel,
} satisfies Screens;
