import { ButtonSortCfgObj } from 'ResourceSystem/data/ButtonSortCfgObj';
import { Handler, single } from 'engine';
import { BottomBtnControl } from '../bottombtn/BottomBtnControl';
import { GameMenuModel } from '../gamemenu/GameMenuModel';
import { GameMenuType } from '../gamemenu/GameMenuType';
import { menuArea } from '../gamemenu/menuAreas';
import { BottomMenu } from './BottomMenu';
import type { BottomMenuButton } from './BottomMenuButton';

const MENU_BUTTON = 'B_MENU';
/** It has its own button. */
const MAIL = 30036;

/** The bottom menu, and the small button that opens it while it holds something. */
export class BottomMenuControl {
  static get ins() {
    return single(BottomMenuControl);
  }

  view: BottomMenu | null = null;

  get isOpen(): boolean {
    return this.view?.isOpen ?? false;
  }
  open() {
    this.view ??= new BottomMenu();
    if (!this.isOpen) this.view.open();
  }
  /** Also while its pictures are still loading. */
  close() {
    this.view?.close();
  }
  hideBottom(isShown: boolean) {
    if (this.view) this.view.visible = isShown;
  }

  getBtn(functionId: number): BottomMenuButton | null {
    return (this.isOpen && this.view?.getBtn(functionId)) || null;
  }
  updateBottomTypeRed(isRed: boolean) {
    if (this.isOpen) this.view?.updateBottomTypeRed(isRed);
  }
  updateBottomView() {
    if (this.isOpen) this.view?.updateView();
  }

  /** From now on the small button comes and goes with the functions. */
  followFunctions() {
    GameMenuType.ins.on('OPEN_FUN_BUTTON_CHANGED', this, this.showMenuButton);
    GameMenuModel.ins.on('RED_CHANGE', this, this.showMenuRed);
    this.showMenuButton();
  }

  private showMenuButton() {
    const isWanted = openFunctions().length > 0;
    const { ins } = BottomBtnControl;
    if (!isWanted) ins.remove(MENU_BUTTON);
    else if (!ins.hasData(MENU_BUTTON)) ins.add(MENU_BUTTON, Handler.create(this, this.open));
    this.showMenuRed();
  }
  private showMenuRed() {
    const { ins } = BottomBtnControl;
    if (!ins.hasData(MENU_BUTTON)) return;
    ins.setRed(MENU_BUTTON, openFunctions().some((row) => GameMenuModel.ins.callsPlayer(row)) ? 1 : 0);
  }
}

function openFunctions() {
  const rows = ButtonSortCfgObj.ins.getButtonByStatus(menuArea.list);
  return rows.filter(({ id }) => id !== MAIL && GameMenuType.ins.getButtonOpen(id));
}
