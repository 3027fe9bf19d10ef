import { BlessedLandControl } from 'com/game/blessedLand/control/BlessedLandControl';
import type { SM_BlessedLandAutoSetting } from 'com/zkProtocol/blessedland';
import { EventDispatcher, single } from 'engine';

const Auto = { ON: 1, OFF: 2 } as const;

/** How many workers the server sends by itself to each kind of resource. */
export class BlessedLandDelegateModel extends EventDispatcher<'UPDATE_INFO'> {
  static get ins() {
    return single(BlessedLandDelegateModel);
  }

  autoState: number = Auto.OFF;
  autoSettings = new Map<number, number>();

  // What the player has changed on the settings screen.
  currAutoSettings = new Map<number, number>();
  settingIdList: number[] = [];

  setInfo({ state, autoSettings }: SM_BlessedLandAutoSetting) {
    this.autoState = state || Auto.OFF;
    this.autoSettings = autoSettings ?? new Map();
    this.event('UPDATE_INFO');
  }
  isOpenAuto(): boolean {
    return this.autoState === Auto.ON;
  }

  /** Forgets all changes. */
  initTosInfo() {
    this.currAutoSettings = new Map();
    this.settingIdList = [...this.autoSettings.keys()];
  }

  // The table writes a kind as a text, the server as a number.

  getCurrSettings(kind: number | string): number {
    return this.currAutoSettings.get(Number(kind)) ?? this.autoSettings.get(Number(kind)) ?? 0;
  }
  setCurrSettings(kind: number | string, count: number) {
    this.currAutoSettings.set(Number(kind), count);
    this.event('UPDATE_INFO');
  }
  getSettingId(kind: number | string): boolean {
    return this.settingIdList.includes(Number(kind));
  }
  /** Ticks the kind, or takes its tick away. */
  setSettingId(kind: number | string) {
    const others = this.settingIdList.filter((id) => id !== Number(kind));
    this.settingIdList = this.getSettingId(kind) ? others : [...others, Number(kind)];
  }

  getTosInfo(): Map<number, number> {
    const counts = this.settingIdList.map((kind) => [kind, this.getCurrSettings(kind)] as const);
    return new Map(counts.filter(([, count]) => count > 0));
  }
  openAuto() {
    BlessedLandControl.ins.protocol.tosBlessedLandAutoDispatcher(Auto.ON, this.getTosInfo());
  }
  closeAuto() {
    BlessedLandControl.ins.protocol.tosBlessedLandAutoDispatcher(Auto.OFF, this.getTosInfo());
  }
}
