/*
 * Draws the trial board with its missions, the guards that can be placed in it and the chests.
 * State is read from the model and each action is a request through the protocol, so a tap changes
 * nothing by itself. The board watches the control's events and the guard bag to show the outcome.
 */
import type { NINEEXAMINATIONBOXRESOURCE, NINEEXAMINATIONRESOURCE } from 'ResourceSystem/csv';
import { NineExaminationCfgObj } from 'ResourceSystem/data/NineExaminationCfgObj';
import { rowsOf } from 'ResourceSystem/data/rows';
import { OpenRequests } from 'com/common/connect/OpenRequests';
import { GuardModel } from 'com/game/guard/model/GuardModel';
import { NineExaminationControl } from 'com/game/nineExamination/control/NineExaminationControl';
import { TRIAL_COIN, TRIAL_SLOTS } from 'com/game/nineExamination/model/NineExaminationModel';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import type { Guard } from 'com/zkProtocol/item';
import { CM_NineExaminationGuardBattleOn } from 'com/zkProtocol/nineexamination';
import { rewardOf } from '../activities/tabs';
import { foeRow, passed } from '../battle/foes';
import { kindRow, sortedGuards } from '../guard/parts';
import { board, isLit, type Page, type Row, type Screens, say } from '../kit';

/**
 * A function instead of a constant, so the control is asked at each use and not while the module
 * loads.
 */
const model = () => NineExaminationControl.ins.GetModel();
const protocol = () => NineExaminationControl.ins.GetProtocol();

const NineExaminationMainPanel = board(({ watch }) => {
  watch(NineExaminationControl.ins, 'GET_MAIN_INFO', 'HERO_INFO_CHANGED', 'OPEN_REWARD_BOX');
  watch(GuardModel.ins, 'UPDATE_GUARDBAGUPDATE');
  return {
    title: say('九宫试炼', 'Nine Trials'),
    currencies: [TRIAL_COIN],
    tabs: [
      { label: say('试炼', 'Trials'), page: missionsPage },
      {
        label: say('守护', 'Guards'),
        page: () => ({ rows: sortedGuards().map(guardRow), empty: say('还没有守护', 'You have no guard yet') }),
      },
      {
        label: say('宝箱', 'Chests'),
        dot: isLit(ReddotConst.NineExamination_RewardBox),
        page: () => ({ rows: NineExaminationCfgObj.ins.GetAllBoxCfgs().map(boxRow) }),
      },
    ],
  };
});

function missionsPage(): Page {
  // The index steers both buttons: at 1 only Challenge is enabled, at 0 only Reset, and at 4 both
  // are.
  const { curMissionIndex } = model();
  const missions = rowsOf(NineExaminationCfgObj.ins.missionMaps);
  // Within this function the name hides the imported passed(), which missionRow calls; here it is
  // the number shown in the question.
  const passed = missions.filter(({ id }) => model().IsPass(id)).length;
  return {
    rows: missions.map(missionRow),
    buttons: [
      {
        label: say('重置', 'Reset'),
        quiet: true,
        enabled: curMissionIndex !== 1,
        ask: say(
          `重置进度（${passed}/${missions.length}）？每天只能重置一次。`,
          `Start over? You lose your progress (${passed}/${missions.length}). Only once a day.`,
        ),
        tap: () => protocol().ReqReset(),
      },
      { label: say('挑战', 'Challenge'), enabled: curMissionIndex > 0, tap: () => protocol().ReqChallenge() },
    ],
  };
}

function missionRow({ id, name, bossId, level, routineReward }: NINEEXAMINATIONRESOURCE): Row {
  const row = foeRow(name, bossId, level);
  // Passed missions are settled first. Of the others, only the one at the model's layer is chosen
  // and shows rewards; the rest are dimmed.
  if (model().IsPass(id)) return { ...row, ...passed() };
  return id === model().layerId ? { ...row, chosen: true, rewards: rewardOf(routineReward) } : { ...row, dim: true };
}

function guardRow({ itemModelId, objectId }: Guard): Row {
  const row = kindRow(itemModelId);
  // The ids are objects, so they are compared with equal, not by identity. The slot stays
  // undefined for a guard who has none.
  const slot = TRIAL_SLOTS.find((slot) => objectId.equal(model().GetHeroUniqueIdByIndex(slot)));
  // Zero or less means that no slot is free and disables Place. The number is fixed for this
  // drawing: if it is 3, a second tap before the answer would ask for slot 3 again, so place sends
  // nothing while a request is open.
  const free = model().GetNextEmptySlotIndex();
  // Another slot is free only once the last guard has his.
  const place = () => OpenRequests.ins.has(CM_NineExaminationGuardBattleOn) || protocol().ReqHeroOn(free, objectId);
  // Checked before the button is built, so a tired guard can be neither placed nor removed from
  // this row, even if he holds a slot.
  if (model().IsTired(objectId)) return { ...row, dim: true, value: say('疲劳', 'Tired') };
  return {
    ...row,
    chosen: slot !== undefined,
    button: slot
      ? { label: say('下阵', 'Remove'), quiet: true, tap: () => protocol().ReqHeroOff(slot) }
      : { label: say('上阵', 'Place'), enabled: free > 0, tap: place },
  };
}

function boxRow({ id, name, icon, consumes, reward }: NINEEXAMINATIONBOXRESOURCE): Row {
  // Each chest has a dot of its own, found by adding its id to the common constant. That state
  // alone enables the button; the costs are shown but not checked here, and a tap opens one chest.
  const canOpen = isLit(ReddotConst.NineExamination_SingleRewardBox + id);
  return {
    name: `${name} ×${model().GetRewardNum(id)}`,
    icon: `art/res/zk_icon/${icon}.png`,
    costs: consumes,
    rewards: rewardOf(reward),
    button: { label: say('开启', 'Open'), enabled: canOpen, dot: canOpen, tap: () => protocol().ReqOpenBox(id, 1) },
  };
}

export default { 'sub.nineExamination.NineExaminationMainPanel': NineExaminationMainPanel } satisfies Screens;
