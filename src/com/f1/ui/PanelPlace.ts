import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { LayerManager } from 'com/game/f1/layer/LayerManager';
import type { BaseBox } from './BaseBox';

/**
 * The place of an open panel in the pop-up stack, and what it hides of the main screen. It remembers what it did, since
 * the panel's settings may change before it closes.
 */
export class PanelPlace {
  private isTopHidden = false;
  private isRoleHidden = false;
  private isStacked = false;

  constructor(private readonly panel: BaseBox) {}

  hideTop() {
    if (!this.panel.needHideTop) return;
    this.isTopHidden = true;
    FrameworkGlobal.popmanager.addHideMain();
  }
  showTop() {
    if (!this.isTopHidden) return;
    this.isTopHidden = false;
    FrameworkGlobal.popmanager.subHideMain();
  }

  /** Joins the stack, unless the panel was put into a container of its own. */
  join() {
    const { panel } = this;
    const { popmanager } = FrameworkGlobal;
    if (panel.parent && !LayerManager.ins.holdsPanels(panel.parent)) return;
    if (panel.maskHideRole) {
      this.isRoleHidden = true;
      popmanager.addHideMainEff();
    }
    this.isStacked = true;
    popmanager.showBox(panel);
  }

  leave() {
    const { panel, isStacked } = this;
    const { parent } = panel;
    this.isStacked = false;
    if (this.isRoleHidden) {
      this.isRoleHidden = false;
      FrameworkGlobal.popmanager.subHideMainEff();
    }
    if (!parent) console.error('逻辑错误界面关闭的时候发现没有父节点 :', panel.debugName);
    // One that was taken off its layer may have left its mask there.
    if (parent ? LayerManager.ins.holdsPanels(parent) : isStacked) FrameworkGlobal.popmanager.hideBox(panel);
  }
}
