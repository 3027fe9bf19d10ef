import { ButtonSortCfgObj } from 'ResourceSystem/data/ButtonSortCfgObj';
import { DailyRedModel } from 'com/game/dailyRed/DailyRedModel';
import { single } from 'engine';
import { ZkUtil } from './ZkUtil';

/** Red dots of features that the player has not looked at today. */
export class DailyRedUtils {
  static get ins() {
    return single(DailyRedUtils);
  }

  checkRed(extra?: readonly number[] | null): boolean {
    return extra ? ZkUtil.getDailyRedState(extra[0]) : false;
  }

  /** Runs when the player has looked. */
  updateRed(functionId: number) {
    DailyRedModel.ins.updateActDailyRedByActId(ButtonSortCfgObj.ins.getActIdByButton(functionId));
  }
}
