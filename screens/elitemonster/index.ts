/*
 * Draws the elite monsters: a main board with tabs for elites, squads, suits and awakening, a view
 * for calling new ones, and a look at another player's squad. The pages read the model and the
 * config tables and hold no state, so an update of the model or the bag is enough to redraw them.
 * Taps send requests, and the screen changes when the answer has updated the model. Squad changes
 * need the most care, because each request replaces the whole squad.
 */
import { OpenRequests } from 'com/common/connect/OpenRequests';
import { BagModel } from 'com/game/bag/model/BagModel';
import { EliteMonsterController } from 'com/game/elitemonster/control/EliteMonsterController';
import { EliteMonsterProtocol } from 'com/game/elitemonster/handler/EliteMonsterProtocol';
import { EliteMonsterCfgObj } from 'com/game/elitemonster/model/EliteMonsterCfgObj';
import { type EliteEntry, EliteMonsterModel } from 'com/game/elitemonster/model/EliteMonsterModel';
import { otherPlayerInfoModel } from 'com/game/otherPlayerInfo/model/otherPlayerInfoModel';
import { CM_EliteMonsterTakeIn } from 'com/zkProtocol/elitemonster';
import { drawTab } from '../activities/drawTab';
import { OVER_DETAILS } from '../details/layer';
import {
  attrText,
  type Block,
  board,
  levelText,
  OVER_MAIN,
  type Page,
  type Row,
  type Screens,
  say,
  type Tile,
} from '../kit';

const DRAW_FUNCTION = 30069;

const ElitemonsterMainBottomPanel = board(({ watch }, [tab]: [number]) => {
  const control = EliteMonsterController.ins;
  watch(EliteMonsterModel.ins, 'UPDATE_MONSTER', 'UPDATE_SPECIAL_ELITE');
  // Progress bars and dots depend on the pieces in this bag, which can change without any change
  // to the elites.
  watch(BagModel.ins.GetSoulSpiritBag(), 'BAG_UPDATE');
  return {
    title: say('精英怪物', 'Elite Monsters'),
    tab,
    tabs: [
      {
        label: say('精英', 'Elites'),
        dot: control.checkEliteInfoRed() || control.checkEliteCallRed(),
        page: elitesPage,
      },
      { label: say('阵容', 'Squads'), dot: control.checkEliteStationRed(), page: squadsPage },
      {
        label: say('套装', 'Suits'),
        dot: control.checkEliteSuitRed(),
        // Pages are functions, so a tab can be listed with its dot without building its rows.
        page: () => ({ rows: EliteMonsterCfgObj.ins.suitIds.map(suitRow) }),
      },
      control.checkIsEliteSpecialOpen() && {
        label: say('觉醒', 'Awaken'),
        dot: control.checkEliteSpecialRed(),
        page: awakeningPage,
      },
    ],
  };
});

function elitesPage(): Page {
  const control = EliteMonsterController.ins;
  return {
    rows: EliteMonsterModel.ins.getEliteMonsterList().map(eliteRow),
    buttons: [
      { label: say('召唤', 'Call elites'), dot: control.checkEliteCallRed(), tap: () => control.openLotteryView() },
    ],
  };
}

function eliteRow(entry: EliteEntry): Row {
  // The list mixes plain ids for elites not owned with records of owned ones. Both are brought to
  // one shape, with level 0 for not owned.
  const { id, level } = typeof entry === 'number' ? { id: entry, level: 0 } : entry;
  const { name, levelMax } = EliteMonsterCfgObj.ins.getRes(id)!;
  // The cost belongs to the step out of the current level, so level 0 gives the price of
  // activation. At levelMax it is false, and both the bar and the button disappear.
  const cost = level < levelMax && EliteMonsterCfgObj.ins.getConsume(id, level);
  const canStep = EliteMonsterModel.ins.canLevelUp(id);
  return {
    ...pictureOf(id),
    name: level > 0 ? `${name} ${levelText(level)}` : name,
    note: attrText(EliteMonsterModel.ins.readAttrs(id, level).filter(({ value }) => value > 0)),
    lines: [cost && { progress: [BagModel.ins.GetSoulSpiritBag().GetItemNumById(cost.modelId), cost.num] }],
    button: Boolean(cost) && {
      label: level > 0 ? say('升级', 'Level up') : say('激活', 'Activate'),
      enabled: canStep,
      dot: canStep,
      repeats: level > 0,
      // Activation and levelling use the same request; the label alone tells them apart.
      tap: () => EliteMonsterProtocol.ins.sendCM_EliteMonsterLevelUp(id),
    },
  };
}

function squadsPage(): Page {
  const model = EliteMonsterModel.ins;
  // Plain ids stand for elites not owned, which cannot join a squad.
  const owned = model.getEliteMonsterList().filter((entry) => typeof entry !== 'number');
  // Until the player's info has loaded, squad 1 counts as active.
  const active = model.eliteMonsterPlayerInfo?.squadId ?? 1;
  // Squads are numbered from 1, slots from 0, hence the i + 1 below and the bare index for the
  // tiles.
  const squadButton = (squadId: number) => ({
    label: say(`阵容${squadId}`, `Squad ${squadId}`),
    quiet: squadId !== active,
    tap: () => EliteMonsterProtocol.ins.sendCM_EliteMonsterSwitchSquad(squadId),
  });
  return {
    lines: [
      { buttons: Array.from({ length: model.getSquadCount() }, (_, i) => squadButton(i + 1)) },
      { tiles: model.getEliteSlotConds().map(slotTile) },
    ],
    rows: owned.map(({ id }) => memberRow(id, active)),
    empty: say('先激活一只精英吧', 'Activate an elite first'),
  };
}

/**
 * The level is the one at which the slot opens, and the slot number is its place in the list of
 * conditions.
 */
function slotTile(level: number, slot: number): Tile {
  const model = EliteMonsterModel.ins;
  const id = model.getSlots().get(slot);
  // Compared by count: with one valid slot, slot 0 is open and slot 1 is drawn locked with its
  // level.
  if (slot >= model.getValidSquadSlotNum()) return { locked: true, label: levelText(level) };
  // A slot that is missing from the map and one that holds 0 both count as empty.
  return id
    ? pictureOf(id)
    : { icon: 'art/res/zk_icon/elite_horn.png', quality: 1, dim: true, label: say('空位', 'Empty') };
}

function memberRow(id: number, squadId: number): Row {
  const model = EliteMonsterModel.ins;
  const slots = [...model.getSlots()];
  const unlocked = Array.from({ length: model.getValidSquadSlotNum() }, (_, slot) => slot);
  // Takes the lowest open slot. With slots 0 and 1 open and 0 taken this is 1; with both taken it
  // is undefined, which disables Place, so the assertion on free below holds.
  const free = unlocked.find((slot) => !model.getSlots().get(slot));
  // The squad goes out as a whole, so the last change must be in it.
  const send = (changed: [number, number][]) => {
    // While a squad is still on its way, the slots read here lack that change. Placing B right
    // after A would send B alone for slot 0 and push A out, so the tap is dropped.
    if (OpenRequests.ins.has(CM_EliteMonsterTakeIn)) return;
    // An empty slot may appear twice, first with 0 and then with the new elite. The Map keeps the
    // later pair, so the appended one wins.
    EliteMonsterProtocol.ins.sendCM_EliteMonsterTakeIn(squadId, new Map(changed));
  };
  return {
    ...pictureOf(id),
    name: EliteMonsterCfgObj.ins.getRes(id)!.name,
    button: model.isSquad(id, squadId)
      ? { label: say('下阵', 'Remove'), quiet: true, tap: () => send(slots.filter(([, elite]) => elite !== id)) }
      : { label: say('上阵', 'Place'), enabled: free !== undefined, tap: () => send([...slots, [free!, id]]) },
  };
}

function suitRow(groupId: number): Row {
  const model = EliteMonsterModel.ins;
  const level = model.getSuitLevel(groupId);
  const next = EliteMonsterCfgObj.ins.getSuitRes(groupId, level + 1);
  // Shows the coming level as the goal, with its attributes and requirements. At the top there is
  // none, and the row of the current level takes its place.
  const { name, attrs, eliteList } = next ?? EliteMonsterCfgObj.ins.getSuitRes(groupId, level)!;
  const memberTile = (requirement: string): Tile => {
    // A requirement joins an elite's id and its least level with an underscore: "7_5" would ask
    // for elite 7 at level 5.
    const [id, least] = requirement.split('_').map(Number);
    // An elite not owned counts as level 0, so its tile is dimmed for any least level above 0.
    return { ...pictureOf(id), label: levelText(least), dim: (model.getEliteMonsterVo(id)?.level ?? 0) < least };
  };
  const canRaise = model.canRaiseSuit(groupId);
  // The name carries the current level even when the attributes are those of the next; the note
  // then says so with its prefix.
  return {
    name: `${name} ${levelText(level)}`,
    note: (next ? say('下一级：', 'Next: ') : '') + attrText(attrs),
    lines: [{ tiles: eliteList.map(memberTile) }],
    button: next !== undefined && {
      label: say('升级', 'Level up'),
      enabled: canRaise,
      dot: canRaise,
      repeats: true,
      tap: () => EliteMonsterProtocol.ins.sendCM_EliteMonsterSuiteLevelUp(groupId),
    },
  };
}

function awakeningPage(): Page {
  const model = EliteMonsterModel.ins;
  // Every stage measures the same summed level against its own threshold, the part of its level
  // cell after the underscore. Stages up to the current special id are marked as awakened.
  const stages = EliteMonsterCfgObj.ins.getAllSpecialCfgs().map(
    ({ id, attr, level }): Block => ({
      name: say(`第${id}阶`, `Stage ${id}`),
      note: attrText(attr),
      progress: [model.getAllSpecialEliteLevel(), Number(level.split('_')[1])],
      value: id <= model.getCurSpecialId() ? say('已觉醒', 'Awakened') : undefined,
    }),
  );
  return {
    lines: [say('最高品质精英的等级之和达标即可解锁觉醒。', 'The levels of your finest elites add up to each stage.')],
    rows: stages,
    buttons: [
      {
        label: say('解锁', 'Unlock'),
        enabled: model.getEliteSpecialRed(),
        // The request names no stage, so which one is unlocked is settled by the server.
        tap: () => EliteMonsterProtocol.ins.sendCM_EliteSpecialEffectActivate(),
      },
    ],
  };
}

function pictureOf(id: number) {
  // The id must have a config row; an unknown one throws here.
  const { icon, quality } = EliteMonsterCfgObj.ins.getRes(id)!;
  return { icon: `art/res/zk_icon/${icon}.png`, quality };
}

const EliteMonsterLotteryView = board(
  (screen) => ({
    title: say('精英召唤', 'Call Elites'),
    ...drawTab(screen, DRAW_FUNCTION).page(),
    // Opening the view counts as having seen today's reminder, which puts out the dot of the Call
    // button unless something else keeps it lit.
    onOpen: () => (EliteMonsterController.ins.isRedToday = true),
  }),
  OVER_MAIN,
);

/** Another player's squad. */
const LookDeityEquipPanel = board(() => {
  // Without loaded info the squad is empty, and the board shows a single row without tiles.
  const squad = otherPlayerInfoModel.ins.PlayerInfo?.eliteMonsterVOList ?? [];
  const tiles = squad.map(({ id, level }) => ({ ...pictureOf(id), label: levelText(level) }));
  return { title: say('精英怪物', 'Elite Monsters'), rows: [{ tiles }] };
}, OVER_DETAILS);

export default {
  'sub.otherPlayerInfo.view.LookDeityEquipPanel': LookDeityEquipPanel,
  'sub.elitemonster.view.EliteMonsterLotteryView': EliteMonsterLotteryView,
  'sub.elitemonster.view.ElitemonsterMainBottomPanel': ElitemonsterMainBottomPanel,
} satisfies Screens;
