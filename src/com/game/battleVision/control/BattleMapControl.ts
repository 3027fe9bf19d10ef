import { pending, single } from 'engine';

/** The screen on which fights play. */
export class BattleMapControl {
  static get ins() {
    return single(BattleMapControl);
  }

  IsMapPanelOpen(): boolean {
    return pending('BattleMapControl.IsMapPanelOpen') ?? false;
  }
}
