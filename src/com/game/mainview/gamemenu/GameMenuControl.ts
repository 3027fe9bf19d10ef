import { ButtonSortCfgObj } from 'ResourceSystem/data/ButtonSortCfgObj';
import { groupRows } from 'ResourceSystem/data/rows';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { type Handler, type Sprite, single, stage, timer } from 'engine';
import { BottomMenuControl } from '../bottommenu/BottomMenuControl';
import { itemKey, takeDown } from '../overlays';
import { cellDots } from './cellDots';
import { GameMenu } from './GameMenu';
import type { GameMenuButton } from './GameMenuButton';
import { GameMenuModel, type RedData } from './GameMenuModel';
import { GameMenuType } from './GameMenuType';
import { MenuItemVo } from './MenuItemVo';
import { menuArea } from './menuAreas';

/** The buttons left and right of the box button, and the way to red dots, countdowns and callbacks of all buttons. */
export class GameMenuControl {
  static get ins() {
    return single(GameMenuControl);
  }

  menu: GameMenu | null = null;
  /** Numbered dot → the functions whose buttons follow it. */
  private readonly redPointId2BtnId = new Map<number, number[]>();
  private readonly handlerData = new Map<number, Handler>();
  private readonly itemDic = new Map<number, MenuItemVo>();

  constructor() {
    for (const [badge, rows] of groupRows(ButtonSortCfgObj.ins.map, ({ redPoint }) => redPoint)) {
      if (badge <= 0) continue;
      const ids = rows.map(({ id }) => id);
      this.redPointId2BtnId.set(badge, ids);
      BadgeMgr.ins.on(BadgeMgr.ins.getChangeEventKey(badge), this, this.followBadge, [badge]);
      this.followBadge(badge);
    }
    stage.on('resizeComplete', this, this.resizeLater);
  }

  open() {
    if (!this.menu) {
      this.menu = new GameMenu();
      this.menu.once('box_show', this, this.openMenu);
    }
    this.menu.open();
  }
  /** Puts the menu into the main screen; from then on it follows the functions. */
  openMenu() {
    if (this.menu) MainTopControl.ins.addGameMenu(this.menu);
    GameMenuType.ins.on('OPEN_FUN_BUTTON_CHANGED', this, this.onFunctionChanged);
    BottomMenuControl.ins.followFunctions();
    ReddotControl.ins.Bind({
      reddotTypes: Object.values(cellDots).flatMap((paths = []) => paths),
      Update: () => GameMenuModel.ins.event('RED_CHANGE'),
    });
    this.refreshView();
  }

  refreshView() {
    if (this.menu?.isOpen) this.menu.refreshView();
  }
  setIsLeftOpen(isOpen = true) {
    if (this.menu?.isOpen) this.menu.setIsLeftOpen(isOpen);
  }
  setIsRightOpen(isOpen = true) {
    if (this.menu?.isOpen) this.menu.setIsRightOpen(isOpen);
  }
  getBtn(functionId: number): GameMenuButton | null {
    return this.menu?.getBtn(functionId) ?? null;
  }
  updateSingleGameMenuButton(functionId: number) {
    this.getBtn(functionId)?.update();
  }
  setNew(functionId: number, isNew: boolean) {
    this.getBtn(functionId)?.setIsNew(isNew);
  }

  setRed(functionId: number, red: number, showTxt = false) {
    const model = GameMenuModel.ins;
    if (red < 0) console.error('有老的代码', functionId, 'value不能为-1');
    if (red === model.getRed(functionId)) return;
    model.setRed(functionId, red, showTxt);
    this.getBtn(functionId)?.updateRed();
    for (const id of [functionId, model.getParentId(functionId)]) {
      if (id !== undefined) BottomMenuControl.ins.getBtn(id)?.updateRed();
    }
  }
  getIsRed(functionId: number): boolean {
    return GameMenuModel.ins.getIsRed(functionId);
  }
  getRedData(functionId: number): RedData | undefined {
    return GameMenuModel.ins.getRedData(functionId);
  }

  /** Starts the countdown of a function; `byActivity` means those whose first activity has the id. */
  setTime(id: number, end: number, byActivity = false, start = -1) {
    const functions = byActivity
      ? ButtonSortCfgObj.ins.getButtonList().filter(({ activityId }) => activityId[0] === id)
      : [{ id }];
    for (const { id: functionId } of functions) {
      GameMenuModel.ins.setTime(functionId, end, false, byActivity ? start : -1);
      this.getBtn(functionId)?.updateTime();
    }
  }

  /** Has taps on a function's button run the callback, again and again, in place of its screen. */
  setHandler(functionId: number, handler: Handler) {
    handler.once = false;
    this.handlerData.set(functionId, handler);
  }
  getHandler(functionId: number): Handler | undefined {
    return this.handlerData.get(functionId);
  }

  /** Hangs a node over a function's button, in place of the one before. */
  registItem(functionId: number, item: Sprite, x = 0, y = 0, vis = true) {
    this.deleteItem(functionId);
    this.itemDic.set(functionId, Object.assign(new MenuItemVo(), { item, x, y, vis }));
    this.updateSingleGameMenuButton(functionId);
  }
  deleteItem(functionId: number) {
    const record = this.itemDic.get(functionId);
    if (!record) return;
    this.itemDic.delete(functionId);
    takeDown(itemKey(functionId), record.item);
  }
  getItem(functionId: number): MenuItemVo | undefined {
    return this.itemDic.get(functionId);
  }

  private followBadge(badge: number) {
    const red = BadgeMgr.ins.getStateByBadgeName(badge) ? 1 : 0;
    for (const functionId of this.redPointId2BtnId.get(badge) ?? []) this.setRed(functionId, red);
  }

  /** Many functions change together, so the rows wait for the next frame. */
  private onFunctionChanged(functionId: number, isAnimated: boolean) {
    const { posType: area, redPoint = 0 } = ButtonSortCfgObj.ins.getButtonById(functionId) ?? {};
    // Closing has put out the button's dot, but not the numbered one behind it, which therefore tells of no change.
    if (redPoint > 0 && GameMenuType.ins.getOpenButton(functionId)) this.followBadge(redPoint);
    if (!isAnimated) timer.frameOnce(1, this, this.refreshView);
    else if (area === menuArea.left) this.setIsLeftOpen();
    else if (area === menuArea.right) this.setIsRightOpen();
  }

  private resizeLater() {
    timer.frameOnce(1, this, this.resize);
  }
  private resize() {
    if (!this.menu?.isOpen) return;
    this.menu.resizeHandler();
    this.refreshView();
  }
}
