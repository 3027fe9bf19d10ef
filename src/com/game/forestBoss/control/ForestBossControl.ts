import { EventDispatcher, pending, single } from 'engine';

/** Raises "MAIN_OPEN_LINEVIEW" and "UPDATE_BOSS_STATE". */
export class ForestBossControl extends EventDispatcher {
  static get ins() {
    return single(ForestBossControl);
  }

  /** The boss room that the player is in. */
  get curDungeon(): object | null {
    return pending('ForestBossControl.curDungeon') ?? null;
  }
  exitMap(): void {
    return pending('ForestBossControl.exitMap');
  }
  isMainOpen(): boolean {
    return pending('ForestBossControl.isMainOpen') ?? false;
  }
  /** Asks again for the bosses on show. */
  reconnect(): void {
    return pending('ForestBossControl.reconnect');
  }
  enterMoveMap(): void {
    return pending('ForestBossControl.enterMoveMap');
  }
  openMainPanel(): void {
    return pending('ForestBossControl.openMainPanel');
  }
  /** The row of that room. */
  get curCfg(): { id: number } | null {
    return pending('ForestBossControl.curCfg') ?? null;
  }
}
