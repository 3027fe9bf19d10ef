import { UIOperUtil } from 'com/utils/UIOperUtil';
import { single } from 'engine';
import type { MissionEndBossModel } from '../model/MissionEndBossModel';
import { MissionEndModel } from '../model/MissionEndModel';

/** Takes the end of a mission and clears the way for its result screen. */
export class MissionEndControl {
  static get ins() {
    return single(MissionEndControl);
  }

  /** Set by the result screen. */
  missionEndView: { close(): void; clearCloseFunc(): void } | null = null;

  setData(data: object | null | undefined) {
    if (!data) return;
    MissionEndModel.ins.setData(data);
    this.open();
  }

  setBossData(data: MissionEndBossModel | null | undefined) {
    if (!data) return;
    data.markSts = true;
    MissionEndModel.ins.setBossData(data);
    this.open();
  }

  open() {
    UIOperUtil.closePanelByAll();
  }
  close() {
    this.missionEndView?.close();
  }
  clearCloseFunc() {
    this.missionEndView?.clearCloseFunc();
  }
  /** Result screens call it; nothing waits for them. */
  closeWinCallBack() {}
}
