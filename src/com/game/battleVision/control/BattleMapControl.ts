import { EventDispatcher, pending, single } from 'engine';

/** The screen on which fights play. Raises "BATTLE_MAP_OPEN_CHANGE". */
export class BattleMapControl extends EventDispatcher {
  static get ins() {
    return single(BattleMapControl);
  }

  IsMapPanelOpen(): boolean {
    return pending('BattleMapControl.IsMapPanelOpen') ?? false;
  }

  OpenMapPanel(): void {
    return pending('BattleMapControl.OpenMapPanel');
  }
  CloseMapPanel(): void {
    return pending('BattleMapControl.CloseMapPanel');
  }
  SetMapPattern(_pattern: number): void {
    return pending('BattleMapControl.SetMapPattern');
  }
  ChangeMap(_mapId: number): void {
    return pending('BattleMapControl.ChangeMap');
  }
}
