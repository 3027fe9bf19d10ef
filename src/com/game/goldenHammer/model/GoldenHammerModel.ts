import { BadgeEnum } from 'com/badge/BadgeEnum';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { UserObj } from 'com/game/model/UserObj';
import { NoobGiftProtocol } from 'com/game/noobGift/protocol/NoobGiftProtocol';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import type { SM_GoldenHammerInfo } from 'com/zkProtocol/goldenhammer';
import { EventDispatcher, LocalStorage, single } from 'engine';
import { GoldenHammerCfgObj } from './GoldenHammerCfgObj';

export const HAMMER = 30087;
export const SHIP = 30089;

/** How far the player is with the golden hammer and the golden ship. */
export class GoldenHammerModel extends EventDispatcher<'ON_GOLDEN_HAMMER_INFO_CHANGE'> {
  static get ins() {
    return single(GoldenHammerModel);
  }

  readonly funcId2GoldenHammerInfo = new Map<number, SM_GoldenHammerInfo>();
  private lastSteps: Map<number, number> | null = null;
  private showLoginRed = true;

  /** Steps that the player has seen, for the screens. They are kept under his name, which is known after the login. */
  get funcId2LastStep(): Map<number, number> {
    if (!this.lastSteps) {
      this.lastSteps = new Map();
      this.loadStep();
    }
    return this.lastSteps;
  }

  setGoldenHammerInfo(info: SM_GoldenHammerInfo) {
    this.funcId2GoldenHammerInfo.set(info.funcId, info);
    this.funcId2LastStep.set(info.funcId, info.index);
    this.event('ON_GOLDEN_HAMMER_INFO_CHANGE');
    this.updateRed();
  }
  getGoldenHammerInfo(functionId: number): SM_GoldenHammerInfo | undefined {
    return this.funcId2GoldenHammerInfo.get(functionId);
  }
  /** Kind 1 is the hammer, all others the ship. */
  getCurIndex(kind = 1): number {
    return this.getGoldenHammerInfo(functionOf(kind))?.index ?? -1;
  }
  reqLevelUp(kind = 1) {
    NoobGiftProtocol.ins.reqHammerLock(functionOf(kind));
  }
  /** What the ship adds to its attribute. */
  getShipProperty(): number {
    return (GoldenHammerCfgObj.ins.getConfig(SHIP)?.attrsValue[this.getCurIndex(2)] ?? 0) / 100;
  }

  /** The next step of the hammer can be activated. */
  checkActiveRed(): boolean {
    return this.canActivate(HAMMER);
  }
  /** The same for the ship. */
  checkActiveRed2(): boolean {
    return this.canActivate(SHIP);
  }
  /** Reminds of the hammer once after each start. */
  loginRed(): boolean {
    return this.showLoginRed && !this.getGoldenHammerInfo(SHIP) && UIOperUtil.checkOpen(HAMMER);
  }
  clearLoginRed() {
    this.showLoginRed = false;
    this.updateRed();
  }
  checkActiveRedAll(): boolean {
    return this.checkActiveRed() || this.checkActiveRed2() || this.loginRed();
  }
  updateRed() {
    BadgeMgr.ins.updateBadgeState(BadgeEnum.GOLDEN_HAMMER);
  }

  saveStep() {
    const steps = [...this.funcId2LastStep].sort(([a], [b]) => a - b);
    LocalStorage.setItem(storageKey(), steps.map((pair) => pair.join('_')).join('#'));
  }
  loadStep() {
    for (const pair of (LocalStorage.getItem(storageKey()) || '').split('#')) {
      const [functionId, step] = pair.split('_').map(Number);
      if (functionId) this.funcId2LastStep.set(functionId, step);
    }
  }

  private canActivate(functionId: number): boolean {
    const info = this.getGoldenHammerInfo(functionId);
    if (!info) return false;
    const threshold = GoldenHammerCfgObj.ins.getConfig(functionId)?.conditionValue[info.index + 1];
    return threshold !== undefined && threshold <= info.progress;
  }
}

function functionOf(kind: number): number {
  return kind === 1 ? HAMMER : SHIP;
}

function storageKey(): string {
  return `GoldenHammerModel_step_${UserObj.ins.playerInfo.personId}`;
}
