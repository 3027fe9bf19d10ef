import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { GuardControl } from '../control/GuardControl';
import { GuardModel } from './GuardModel';

// Each of these works out red dots of the guards anew.

export function updateGrowthDots() {
  ReddotControl.ins.SetValue(ReddotConst.GUARD_UPGRADE_UPSTAR, GuardControl.ins.checkGuardUpgradeOrUpStarRed());
  updateLevelDot();
}

export function updateLevelDot() {
  ReddotControl.ins.SetValue(ReddotConst.GUARD_UPGRADE, GuardControl.ins.checkGuardUpgradeRed());
}

export function updateBreakDot() {
  ReddotControl.ins.SetValue(ReddotConst.GUARD_UPGRADE_STEP, GuardModel.ins.checkAllBattleStepRed());
}

export function updateRecruitDot() {
  ReddotControl.ins.SetValue(ReddotConst.GUARD_CALL, GuardModel.ins.isNotRedToday());
}

export function updateTalentDot() {
  ReddotControl.ins.SetValue(ReddotConst.GUARD_TALENT, GuardModel.ins.checkTalentRed());
}
