/*
 * Draws the spirits, their trials and the travels, and sends the matching requests. The main board
 * has two tabs; a spirit's row leads to the board of its chapters, and two small result dialogs
 * celebrate an unlock and a new stage. Rows are rebuilt from the model and config whenever the
 * model reports an update. Before some requests the model is told which spirit is meant, so those
 * steps must stay ahead of the send.
 */
import type { ELEMENTTRAINRESOURCE } from 'ResourceSystem/csv';
import { ElementControl } from 'com/game/element/control/ElementControl';
import { ElementCfgObj } from 'com/game/element/model/ElementCfgObj';
import { ElementModel } from 'com/game/element/model/ElementModel';
import { ElementProtocol } from 'com/game/element/protocol/ElementProtocol';
import { TableWordIndex } from 'com/utils/TableWordIndex';
import type { ElementVO } from 'com/zkProtocol/element';
import {
  attrText,
  board,
  levelText,
  type Page,
  type Row,
  result,
  rewards,
  type Screen,
  type Screens,
  say,
} from '../kit';

const ESSENCE = 30081001;
const LONG_TRAVEL = 10;

const ElementMainV = board((screen) => {
  const model = screen.watch(ElementModel.ins, 'UPDATE_ELEMENT_INFO');
  const control = ElementControl.ins;
  const spirits = () => ({ rows: model.getShowElementIds().map(spiritRow) });
  return {
    title: say('元素', 'Elements'),
    tabs: [
      { label: say('元素之灵', 'Spirits'), dot: control.checkElementSubRed1(), page: spirits },
      { label: say('游历', 'Travels'), dot: control.checkElementTravelRed(), page: () => travelPage(screen) },
    ],
    // Asks the server for the current state when the board opens; the answer redraws it through
    // the watch above.
    onOpen: () => ElementProtocol.ins.sendElementOpenPanel(),
  };
});

/**
 * An id without config leaves title and rows undefined instead of throwing.
 */
const ElementBossV = board(({ watch }, id: number) => {
  watch(ElementModel.ins, 'UPDATE_ELEMENT_INFO');
  const config = ElementCfgObj.ins;
  return { title: config.getBaseCfg(id)?.name, rows: config.elementTrainCfgs.get(id)?.map(chapterRow) };
});

/**
 * The title comes as a function so that it is worded when the dialog is built, not once when the
 * module loads.
 */
const celebration = (title: () => string) =>
  result((_, { id, level }: ElementVO) => ({
    title: title(),
    lines: [`${ElementCfgObj.ins.getBaseCfg(id)?.name} ${levelText(level)}`],
  }));
const ElementActiveView = celebration(() => say('新的伙伴', 'A new spirit'));
const ElementLevelSucView = celebration(() => say('进阶成功', 'A new stage'));

function spiritRow(id: number): Row {
  const [model, config] = [ElementModel.ins, ElementCfgObj.ins];
  // The id must have a base row; those from getShowElementIds are expected to.
  const { name, quality, bgRes, consume } = config.getBaseCfg(id)!;
  const look = { name, quality, icon: `art/res/zk_icon/${bgRes}.png` };
  const dot = ElementControl.ins.isElementRed(id);
  const owned = model.getElementVo(id);
  const unlock = () => {
    // Noted before sending, so the model already knows the spirit when the answer arrives.
    model.unlockElementId = id;
    ElementProtocol.ins.sendElementUnlock(id);
  };
  if (!owned) return { ...look, costs: consume, button: { label: say('解锁', 'Unlock'), dot, tap: unlock } };
  const { levelAttrs, elementExp } = config.getLevelRes(owned.level)!;
  // The last level has no row after it. Feeding is then disabled, its cost disappears and the bar
  // is drawn full, with elementExp on both sides.
  const canGrow = config.getLevelRes(owned.level + 1) !== undefined;
  // Feeds one essence per tap. The owned record is noted first, because the experience gained is
  // announced against it.
  const feed = () => {
    model.currGiftElement = owned;
    ElementProtocol.ins.sendElementAddExp(id, ESSENCE, 1);
  };
  return {
    ...look,
    name: `${name} ${levelText(owned.level)}`,
    note: attrText(levelAttrs),
    progress: [canGrow ? owned.exp : elementExp, elementExp],
    costs: [canGrow && [ESSENCE, 1]],
    buttons: [
      { label: say('喂养', 'Feed'), enabled: canGrow, repeats: true, tap: feed },
      { label: say('试炼', 'Trials'), quiet: true, dot, tap: () => ElementControl.ins.openBossV(id) },
    ],
  };
}

function travelPage({ keep, listen, countdown }: Screen): Page {
  // Finds arrive as an event and not as model state, so the screen keeps them between redraws; a
  // new travel replaces the earlier finds.
  const found = keep<number[]>('found', []);
  listen(ElementModel.ins, 'ELEMENT_DRAW_RESULT', (drawIds: number[]) => (found.value = drawIds));
  // Until the info has loaded, all three are 0: the line reads 0 / 0, no countdown shows and both
  // buttons are disabled.
  const { energy = 0, energyMax = 0, nextAddEnergyTime = 0 } = ElementModel.ins.elementInfo ?? {};
  // Goes from a draw id to its reward id and on to the goods; a draw without config is looked up
  // as reward 0.
  const goodsOf = (id: number) =>
    TableWordIndex.ins.getRewardDefsByRewardId(ElementCfgObj.ins.getRewardCfg(id)?.rewardId ?? 0);
  const travel = (times: number) => ({
    label: `${say('游历', 'Travel')} ×${times}`,
    enabled: energy >= times,
    // The request carries a flag and not a count: 10 becomes true, 1 becomes false.
    tap: () => ElementProtocol.ins.sendElementDraw(times === LONG_TRAVEL),
  });
  // The countdown appears while energy is below its maximum, and the rewards once something was
  // found; before that the empty text stands in.
  return {
    lines: [
      { label: say('体力', 'Energy'), value: `${energy} / ${energyMax}` },
      energy < energyMax && { label: say('下次恢复', 'Next in'), value: countdown(nextAddEnergyTime) },
    ],
    rows: [found.value.length > 0 && rewards(found.value.flatMap(goodsOf))],
    empty: say('出去走走，总会有收获', 'Every travel brings something home'),
    buttons: [travel(1), travel(LONG_TRAVEL)],
  };
}

function chapterRow({ id, elementId, chapterId, stageName, rewardId }: ELEMENTTRAINRESOURCE): Row {
  // Status is looked up by the row's id, while the challenge below sends chapterId. The two are
  // not interchangeable.
  const { isComplete, isChallenge } = ElementModel.ins.getChapterStatus(elementId, id);
  // The spirit is noted and marked as having fought, and the windows are closed, before the
  // request goes out. The fight then starts with nothing on top of it, and the model knows which
  // spirit it belongs to.
  const fight = () => {
    ElementModel.ins.fightElementId = elementId;
    ElementControl.ins.setHasBattle(elementId);
    ElementControl.ins.closeByChallenge();
    ElementProtocol.ins.sendElementChallenge(elementId, chapterId);
  };
  // The label follows isComplete but the button follows isChallenge, so a chapter that is neither
  // passed nor open yet shows a disabled Fight.
  return {
    name: stageName,
    dim: isComplete,
    rewards: TableWordIndex.ins.getRewardDefsByRewardId(rewardId),
    button: { label: isComplete ? say('已通过', 'Passed') : say('挑战', 'Fight'), enabled: isChallenge, tap: fight },
  };
}

export default {
  'sub.element.view.ElementMainV': ElementMainV,
  'sub.element.view.ElementBossV': ElementBossV,
  'sub.element.view.ElementActiveView': ElementActiveView,
  'sub.element.view.ElementLevelSucView': ElementLevelSucView,
} satisfies Screens;
