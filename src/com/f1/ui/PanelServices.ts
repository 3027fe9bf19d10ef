import { late } from 'com/f1/late';
import type { CurrencyBarItem } from 'com/game/mainTop/view/CurrencyBarItem';
import type { Node, Sprite } from 'engine';
import { PanelSettings } from './PanelSettings';
import { hideName, showName, showViewNames } from './panelNames';

/** What every panel can do for its screen: tips, help, currencies, red dots, and the names that developers see. */
export class PanelServices extends PanelSettings {
  showWaitingTip() {
    if (this.isLoading || this.isTipShown) return;
    this.isTipShown = true;
    late.LoginControl?.ins.showTip(late.Lan?.getLan(10003) ?? '');
  }
  closeWaitingTip() {
    if (!this.isTipShown) return;
    this.isTipShown = false;
    late.LoginControl?.ins.closeTip();
  }

  /** The window's background takes clicks; those beside it reach the mask. */
  setMouseEnabled() {
    const frame = this.getChildAt(0) as Sprite | null;
    if (frame) frame.mouseThrough = true;
    const background = frame?.getChildAt(0) as Sprite | null | undefined;
    if (background) background.mouseEnabled = true;
  }

  /** Has a button show the help text of a notice. */
  listenTip(button: Sprite, noticeId: number, width = 500) {
    button.visible = true;
    button.on('click', this, this._onTipOpen, [noticeId, width]);
  }

  private _onTipOpen(noticeId: number, width: number) {
    const text = late.ServerNoticeCfgObj?.ins.getCfgById(noticeId)?.value ?? '';
    late.HelpCtrl?.ins.showDescPanel(text, late.Lan?.getLan(10008) ?? '', '#FFFFFF', 8, width);
  }

  /** Shows a row of currencies. */
  setCurrency(ids: readonly number[], parent: Node = this, x = 26, y = 42, activityId = 0) {
    this.currencyBar ??= late.CurrencyBarItem?.create() ?? null;
    const { currencyBar } = this;
    if (!currencyBar) return;
    parent.addChild(currencyBar);
    currencyBar.pos(x, y);
    currencyBar.setData(ids, activityId);
  }
  hidetCurrency() {
    if (this.currencyBar) this.currencyBar.visible = false;
  }
  getCurrencyBar(): CurrencyBarItem | null {
    return this.currencyBar;
  }

  /** Shows a numbered red dot on a part of the panel. */
  addBadge(id: number, component: Sprite, x = 0, y = 0) {
    late.BadgeMgr?.ins.regBadgeCom(id, component, this, x, y);
  }

  /** Resizes the panel and what is placed relative to it. */
  setWH(width: number, height: number) {
    this.setSize(width, height);
    this.event('resize');
  }

  /** Names of its own for parts that the tutorial points at. */
  getChildByPathEx(_path: string): Node | null {
    return null;
  }

  showUIName(isShown: boolean) {
    if (isShown) {
      showName(this);
      this.showViewName(this);
    } else hideName(this);
  }
  showViewName(node: Node) {
    showViewNames(node);
  }
}
