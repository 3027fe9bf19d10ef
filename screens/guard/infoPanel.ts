/*
 * Shows one guard with everything that can be done to it: placing, levelling, adding stars,
 * breaking through, resetting and releasing. Each row works out its own cost and whether its
 * button is enabled, then sends the guard's objectId through the protocol. Nothing is changed
 * locally; the model and bag events redraw the panel with the new state. Talents and cores open
 * panels of their own.
 */
import { SkillCfgObj } from 'ResourceSystem/data/SkillCfgObj';
import type { long } from 'com/common/connect/utils/long';
import { canPay, parseCost } from 'com/game/bag/costs';
import { BagModel } from 'com/game/bag/model/BagModel';
import { DezarRealControl } from 'com/game/dezarReal/DezarRealControl';
import { DezarRealModel } from 'com/game/dezarReal/DezarRealModel';
import { GuardControl } from 'com/game/guard/control/GuardControl';
import { breakCost } from 'com/game/guard/model/breaks';
import { GuardCfgObj } from 'com/game/guard/model/GuardCfgObj';
import { GuardModel } from 'com/game/guard/model/GuardModel';
import { GuardProtocol } from 'com/game/guard/protocol/GuardProtocol';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import type { Guard } from 'com/zkProtocol/item';
import { attrText, board, isLit, type Row, say } from '../kit';
import { guardRow, kindRow, Layer, nameOf, positionButtons, sortedGuards } from './parts';

/** The selected guard. It closes when that one is released. */
export const GuardInfoPanel = board(
  ({ watch, keep }) => {
    // Costs are paid from the bag, so a change there can enable or disable the level and break
    // buttons without any change to the guard.
    watch(BagModel.ins, 'BAG_UPDATE');
    const model = watch(
      GuardModel.ins,
      'UPDATE_GUARDBAGUPDATE',
      'UPDATE_GUARDFIGHT_NEW',
      'UPDATE_GUARD_STEPLV',
      'UP_SINGLEGENIUSINFO',
    );
    // Only the id is kept, and the guard is looked up again on each draw. Level, stars and
    // position thus come from the model's present entry, not from the object that was selected.
    const guard = model.getGuard(keep('guard', model.selectedGuard?.objectId).value);
    if (!guard?.objectId) return null;
    const { objectId, itemModelId, level, star, battlePos } = guard;
    const [control, protocol] = [GuardControl.ins, GuardProtocol.ins];
    // Tapping the position the guard already holds sends nothing: for a guard on 2, a tap on 2
    // stops at the comparison while a tap on 3 sends the request. Position dots appear only for a
    // guard that is not in battle.
    return {
      title: kindRow(itemModelId).name,
      lines: [{ ...guardRow(guard), lines: [attrText(GuardCfgObj.ins.getAttrByIdLvStar(itemModelId, level, star))] }],
      rows: [
        positionButtons(
          battlePos,
          (position) => position === battlePos || protocol.Req_CM_GuardBattleOn(objectId, position),
          (position) => !guard.battleOn && control.checkOneGuardIsNeedFight(position),
        ),
        levelRow(guard, objectId),
        starRow(guard, objectId),
        breakRow(guard, objectId),
        {
          buttons: [
            {
              label: say('重置等级', 'Reset level'),
              quiet: true,
              enabled: level > 1,
              tap: () => protocol.Req_CM_RestoreGuard(objectId),
            },
            {
              label: say('遣散', 'Release'),
              quiet: true,
              enabled: isSpare(guard),
              ask: say(`遣散${nameOf(guard)}？它不会再回来。`, `Release ${nameOf(guard)} for good?`),
              tap: () => protocol.Req_CM_ReleaseGuard(objectId),
            },
          ],
        },
      ],
      buttons: [
        {
          label: say('天赋', 'Talents'),
          dot: model.getTalentTree(objectId).canLearnAny(guard),
          tap: () => control.openGuardTalentPanel(guard),
        },
        {
          label: say('核心', 'Cores'),
          enabled: guard.battleOn,
          dot: guard.battleOn && isLit(ReddotConst.DEZAR_REAL),
          // The position is stored before the panel opens, so that it is already set when that
          // panel is built. The button is enabled only for a guard in battle, so battlePos refers
          // to a place it really holds.
          tap() {
            DezarRealModel.ins.curGuardPos = battlePos;
            DezarRealControl.ins.openMainPanel();
          },
        },
      ],
    };
  },
  { layerKind: Layer.GUARD },
);

function levelRow(guard: Guard, objectId: long): Row {
  const { itemModelId, level } = guard;
  const tables = GuardCfgObj.ins;
  const isTop = level >= tables.getMaxLevel;
  // At the top level there is no next step to pay for, so the table is not asked and the cost list
  // stays empty. The button then depends on isTop, since the empty cost alone would not say that
  // the guard is finished.
  const costs = isTop ? [] : tables.getComsumeByIdLv(itemModelId, level);
  return {
    name: `${say('等级', 'Level')} ${level}/${tables.getMaxLevel}`,
    lines: [{ html: SkillCfgObj.ins.getGuardBoneSkill(guard) }],
    costs,
    button: {
      label: say('升级', 'Level up'),
      enabled: !isTop && canPay(costs),
      dot: GuardControl.ins.checkGuardUpgradeRed(guard),
      repeats: true,
      tap: () => GuardProtocol.ins.Req_CM_GuardLevelUp(objectId),
    },
  };
}

/** Eats the spare copy with the fewest stars. */
function starRow(guard: Guard, objectId: long): Row {
  const cap = GuardModel.ins.getGuardMaxStar(guard);
  // A copy is another guard of the same model that is neither in battle nor dispatched. Fewest
  // stars come first, then lowest level: among star 0 level 5, star 0 level 1 and star 1 level 1,
  // the second is used. The filter makes a new array, so this sort leaves the list from
  // sortedGuards as it was.
  const copies = sortedGuards()
    .filter((other) => other !== guard && other.itemModelId === guard.itemModelId && isSpare(other))
    .sort((a, b) => a.star - b.star || a.level - b.level);
  const [copy] = copies;
  const copyId = copy?.objectId;
  // Only a copy with stars or above level 1 calls for a confirmation; an untouched one is used up
  // without asking.
  const isRaised = copy && (copy.star > 0 || copy.level > 1);
  return {
    name: `${say('星级', 'Stars')} ${guard.star}/${cap}`,
    note: say(`空闲的同名守护：${copies.length}`, `Spare copies: ${copies.length}`),
    button: {
      label: say('升星', 'Star up'),
      enabled: !!copyId && guard.star < cap,
      ask: isRaised
        ? say(`升星会消耗另一位${nameOf(copy)}，确定吗？`, `This uses up your other ${nameOf(copy)}. Go on?`)
        : undefined,
      dot: GuardControl.ins.checkGuardUpStarRed(guard),
      // Without a copy there is no id to send, so the tap does nothing even if it gets past the
      // disabled button.
      tap: () => copyId && GuardProtocol.ins.Req_CM_GuardStarUp(objectId, copyId),
    },
  };
}

function breakRow(guard: Guard, objectId: long): Row {
  const model = GuardModel.ins;
  const cost = breakCost(guard);
  // When there is no cost, parseCost gets an empty string, and the cost entry below becomes false,
  // so these parsed values are not displayed.
  const { modelId, num } = parseCost(cost ?? '');
  // One check decides both the button and its dot, so the dot never points at a break that cannot
  // be tapped.
  const canBreak = model.checkGuardStepRed(guard);
  return {
    name: `${say('突破', 'Breaks')} ${guard.breakNum}/${model.getGuardStepArrMaxCount()}`,
    note: model.getIsOpenGuardStep(guard) ? '' : say('需要更多星级', 'Needs more stars'),
    costs: [!!cost && [modelId, num]],
    button: {
      label: say('突破', 'Break'),
      enabled: canBreak,
      dot: canBreak,
      repeats: true,
      tap: () => GuardProtocol.ins.reqGuardBreak(objectId),
    },
  };
}

/**
 * Release and star-up both rely on this rule, which keeps a guard in battle or on dispatch from
 * being given away or used up.
 */
function isSpare(guard: Guard): boolean {
  return !guard.battleOn && !GuardModel.ins.isGuardDispatch(guard);
}
