import { FunctionOpenRedModel } from 'com/game/dailyRed/FunctionOpenRedModel';
import { single } from 'engine';
import { ZkUtil } from './ZkUtil';

/** Red dots of features that the player has not looked at during this run of their activity. */
export class FunctionOpenRedUtils {
  static get ins() {
    return single(FunctionOpenRedUtils);
  }

  checkRed(extra?: readonly number[] | null): boolean {
    return extra ? ZkUtil.getFunctionRedState(extra[0]) : false;
  }

  /** Runs when the player has looked. */
  updateRed(functionId: number) {
    FunctionOpenRedModel.ins.updateFuncOpenRedByFuncId(functionId);
  }
}
