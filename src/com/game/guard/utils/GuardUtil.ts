import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { GuardFunction } from '../constants';
import { GuardModel } from '../model/GuardModel';

const FULL_INCOME = 101005;

export class GuardUtil {
  static combineSkillAttr<T>(a: readonly T[], b: readonly T[]): T[] {
    return [...a, ...b];
  }

  /** Whether the dispatch has gathered all the income that it can hold. */
  static dispatchRewardFullRed(): boolean {
    if (!UIOperUtil.checkOpen(GuardFunction.GUARDS)) return false;
    return GuardModel.ins.dsipatchReward >= ConfigValueHelper.getInteger(FULL_INCOME);
  }
}
