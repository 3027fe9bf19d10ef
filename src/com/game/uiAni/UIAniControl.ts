import { EventDispatcher, pending, type Sprite, single } from 'engine';
import type { UIAniCfg } from './cfg/UIAniCfg';
import { UIAnisCfg } from './cfg/UIAnisCfg';

/** Plays the animations that a panel's layout brings. */
export class UIAniControl extends EventDispatcher {
  static get ins() {
    return single(UIAniControl);
  }

  /** Fills in whatever the layout left out. */
  static fixUIAnisCfg(_config: UIAnisCfg): UIAnisCfg {
    return pending('UIAniControl.fixUIAnisCfg') ?? new UIAnisCfg();
  }

  getAniCfg(_config: UIAnisCfg | null, _name: string): UIAniCfg | null {
    return pending('UIAniControl.getAniCfg') ?? null;
  }
  play(_panel: Sprite, _config: UIAnisCfg, _name: string): void {
    return pending('UIAniControl.play');
  }
  reset(_panel: Sprite, _config: UIAnisCfg, _name: string): void {
    return pending('UIAniControl.reset');
  }
  stop(_panel: Sprite, _config: UIAnisCfg, _name: string): void {
    return pending('UIAniControl.stop');
  }
}
