import { single } from 'engine';
import type { MissionEndBossModel } from './MissionEndBossModel';

/** Keeps the end of the last mission for the result screens. */
export class MissionEndModel {
  static get ins() {
    return single(MissionEndModel);
  }

  /** Whatever the feature of the mission gave. */
  missionWinModel: object | null = null;
  missionBossModel: MissionEndBossModel | null = null;
  nowType = false;

  getWinModel(): object | null {
    return this.missionWinModel;
  }
  getBossModel(): MissionEndBossModel | null {
    return this.missionBossModel;
  }
  getNowType(): boolean {
    return this.nowType;
  }

  setData(data: object) {
    this.missionWinModel = data;
  }
  setBossData(data: MissionEndBossModel) {
    this.missionBossModel = data;
  }
}
