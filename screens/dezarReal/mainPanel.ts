/*
 * Shows the cores of the guard at the current battle position: one row for the stage reached and
 * one for each hole. An empty hole offers to set a core, and a filled one to replace, take off,
 * level or upgrade it. The model's check methods decide which buttons are there or enabled, and
 * taps send requests through DezarRealProtocol. Only upgrading leads to another board, which finds
 * its hole through the model.
 */
import { HOLES } from 'com/game/dezarReal/constants';
import { DezarRealCfgObj } from 'com/game/dezarReal/DezarRealCfgObj';
import { DezarRealControl } from 'com/game/dezarReal/DezarRealControl';
import { DezarRealModel } from 'com/game/dezarReal/DezarRealModel';
import { DezarRealProtocol } from 'com/game/dezarReal/DezarRealProtocol';
import { UserObj } from 'com/game/model/UserObj';
import { kindRow, Layer } from '../guard/parts';
import { attrText, type Button, board, type Row, say } from '../kit';
import { coreRow, stageName } from './parts';

export const DezarRealMainPanel = board(
  ({ watch }) => {
    const model = watch(DezarRealModel.ins, 'UPDATE_HUNHE_INFO', 'UPDATE_HUNHE_NUM', 'COST_ITEM_UPDATE');
    const position = model.curGuardPos;
    // Without a guard at the position there is no kind, and the board gives null, so the rows
    // below can count on both.
    const kind = model.getGuardByBattlePos(position)?.itemModelId;
    if (!kind) return null;
    return {
      title: say('英雄核心', 'Soul Cores'),
      currencies: [DezarRealModel.levelCostItem],
      lines: [stageRow(position, kind)],
      rows: HOLES.map((holeId) => holeRow(position, holeId)),
      buttons: [{ label: say('分解', 'Dissolve'), quiet: true, tap: () => DezarRealControl.ins.openResolvePanel() }],
    };
  },
  { layerKind: Layer.GEAR },
);

function stageRow(position: number, kind: number): Row {
  const model = DezarRealModel.ins;
  const stage = model.getRoleDezarLevel(position, kind);
  // There is no next row at the last stage. The note is then left empty, so the "undefined" in the
  // two counts below does not reach the screen.
  const next = DezarRealCfgObj.ins.getNextStepByTypeAndStep(kind, stage);
  const [stars, finalStars] = model.getRoleHunheAllStar(position);
  // With 12 stars of the 20 that the next stage asks for, the first count reads "12/20". The
  // second does the same for the final stars.
  const [ordinary, final] = [`${stars}/${next?.starNum}`, `${finalStars}/${next?.highStarNum}`];
  return {
    ...kindRow(kind),
    value: stageName(stage),
    note: next ? say(`星数 ${ordinary}，终极孔 ${final}`, `Stars ${ordinary}, last hole ${final}`) : '',
    lines: [attrText(model.getAttrArrayById(position, kind))],
  };
}

function holeRow(position: number, holeId: number): Row {
  const [model, protocol] = [DezarRealModel.ins, DezarRealProtocol.ins];
  const hole = model.getHoleVoByIndexAndId(position, holeId);
  // Covers a hole that has no entry at all as well as an entry without a core.
  if (!hole?.hunheId) {
    const level = model.getHoleLimitLevel(holeId);
    // The limit itself is enough: a hole that asks for level 30 is open to a player of level 30.
    const isOpen = level <= UserObj.ins.playerInfo.level;
    return {
      name: say(`${holeId}号孔`, `Hole ${holeId}`),
      note: isOpen ? '' : say(`${level}级开启`, `Opens at level ${level}`),
      dim: !isOpen,
      button: setBest(position, holeId, model.checkHoleEmbattleRedByIndexAndHoleId(position, holeId)),
    };
  }
  const core = coreRow(hole.hunheId);
  const upgrade = () => {
    // Must be set before the panel opens, since the upgrade board reads its hole from here and
    // shows nothing without one.
    model.curHoleVo = hole;
    DezarRealControl.ins.openUpgradePanel();
  };
  // The costs are those of the next level: a core at +4 shows the price of level 5, and none if
  // the table has no such row. In the list of buttons, a check that gives false takes the place of
  // its button.
  return {
    ...core,
    name: `${core.name} +${hole.level}`,
    costs: DezarRealCfgObj.ins.getLevelCfgByHoleAndLv(holeId, hole.level + 1)?.consume,
    buttons: [
      model.checkHoleBestRedByHoleVo(hole) && setBest(position, holeId, true),
      { label: say('卸下', 'Take off'), quiet: true, tap: () => protocol.reqTakeOff(position, holeId) },
      {
        label: say('强化', 'Level up'),
        enabled: model.checkHoleLevelRedByHoleVo(hole),
        repeats: true,
        tap: () => protocol.reqLevel(position, holeId),
      },
      model.checkHunheCanCompose(hole.hunheId) && {
        label: say('进阶', 'Upgrade'),
        dot: model.checkHoleComposeRedByHoleVo(hole),
        tap: upgrade,
      },
    ],
  };
}

/**
 * Serves empty and filled holes alike. The caller decides whether it is enabled, and the dot
 * follows that.
 */
function setBest(position: number, holeId: number, enabled: boolean): Button {
  const model = DezarRealModel.ins;
  const tap = () => {
    // The cores are fetched at the tap and not at the draw, so the choice rests on what is there
    // at that moment.
    const cores = model.getHunheItemsByHole(holeId);
    // Takes the first core for which the check gives false, so here true rules a core out and the
    // order of the list decides among the rest. If none is left, no request is sent.
    const best = cores.find(({ itemModelId }) => !model.checkHoleCanEmbattleBattleHunhe(itemModelId, holeId, cores));
    if (best?.objectId) DezarRealProtocol.ins.reqTakeOn(position, holeId, best.objectId);
  };
  return { label: say('镶嵌', 'Set best'), enabled, dot: enabled, tap };
}
