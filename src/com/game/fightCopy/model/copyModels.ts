import type { SM_ChangeProgressOrRound, SM_DetailInfoInBattle } from 'com/zkProtocol/world';
import { Event, EventDispatcher, single } from 'engine';

export class FightCopyEvent extends Event {
  static readonly UPDATA_SWEEP_COUNT = 'UPDATA_SWEEP_COUNT';
}

/** One of the copies: its sweeps, and the run that is on or was the last. */
export abstract class CopyModel extends EventDispatcher<'UPDATA_SWEEP_COUNT'> {
  currMapId = 0;
  endTime = 0;
  currRound = 0;
  /** The last round. */
  limitRound = 0;
  killNum = 0;
  recover = false;
  curProgress = 0;
  /** The last change of progress has begun a round. */
  roundIsNew = false;
  /** Map → its sweeps of today. */
  dailySweepMap = new Map<number, number>();

  updataCopyInfo(detail: SM_DetailInfoInBattle) {
    this.currMapId = detail.currMapId;
    this.endTime = detail.endTime;
    this.currRound = detail.currRound;
    this.limitRound = detail.limitRound;
    this.killNum = detail.killNum;
    this.recover = detail.recover;
    this.curProgress = detail.currProgress;
  }

  updateProgress({ currRound, currProgress }: SM_ChangeProgressOrRound) {
    this.roundIsNew = currRound !== this.currRound;
    this.currRound = currRound;
    this.curProgress = currProgress;
  }

  updataDailySweepMap(sweeps: Map<number, number>) {
    this.dailySweepMap = sweeps;
    this.event(FightCopyEvent.UPDATA_SWEEP_COUNT);
  }
}

export class BloodTownModel extends CopyModel {
  static get ins() {
    return single(BloodTownModel);
  }

  privilegeUseTime = 0;
  privilegeTotalTime = 0;
}

export class KillCityModel extends CopyModel {
  static get ins() {
    return single(KillCityModel);
  }
}
