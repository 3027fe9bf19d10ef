import { late } from 'com/f1/late';
import { UIAnisCfg } from 'com/game/uiAni/cfg/UIAnisCfg';
import { timer } from 'engine';
import type { BaseBox } from './BaseBox';

/** The animations that a panel's layout brings. The one named "open" plays at each opening. */
export class PanelAnimations {
  private _cfg: UIAnisCfg | null = null;
  private isFixed = false;

  constructor(private readonly panel: BaseBox) {}

  get cfg(): UIAnisCfg {
    if (!this._cfg) this._cfg = new UIAnisCfg();
    else if (!this.isFixed && late.UIAniControl) this._cfg = late.UIAniControl.fixUIAnisCfg(this._cfg);
    this.isFixed = true;
    return this._cfg;
  }
  set cfg(value: UIAnisCfg | null) {
    this._cfg = value;
  }

  /** Plays it once the frame is over, when the screen has filled the panel. */
  playOpening() {
    if (hasOpening(this.panel)) timer.callLater(this.panel, play, [this.panel]);
  }
  stopOpening() {
    const { panel } = this;
    if (!hasOpening(panel)) return;
    timer.clear(panel, play);
    late.UIAniControl?.ins.stop(panel, panel.uiAnisCfg, 'open');
    late.UIAniControl?.ins.reset(panel, panel.uiAnisCfg, 'open');
  }
}

function hasOpening(panel: BaseBox): boolean {
  return Boolean(late.UIAniControl?.ins.getAniCfg(panel.uiAnisCfg, 'open'));
}

function play(panel: BaseBox) {
  late.UIAniControl?.ins.reset(panel, panel.uiAnisCfg, 'open');
  late.UIAniControl?.ins.play(panel, panel.uiAnisCfg, 'open');
}
