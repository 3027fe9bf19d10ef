import { ButtonSortCfgObj } from 'ResourceSystem/data/ButtonSortCfgObj';
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { Zk_BottomMenuUI } from 'com/ui/mainMenus';
import { ClassUtils, type Event, Handler, stage, timer } from 'engine';
import { GameMenuModel } from '../gamemenu/GameMenuModel';
import { GameMenuType } from '../gamemenu/GameMenuType';
import { menuArea } from '../gamemenu/menuAreas';
import type { BottomMenuButton } from './BottomMenuButton';

const WIDTH = 576;
const COLUMN_X = 470;
const RESIZE_FRAMES = 3;

/** The column of functions that have no button of their own on the main screen. */
export class BottomMenu extends Zk_BottomMenuUI {
  declare isShow: boolean;

  protected override $initFields() {
    super.$initFields();
    this.isShow = true;
    this.layerKind = 220;
    this.isNeedMask = false;
    // The scene shows through the thin shade; without its figures only their names would stand there.
    this.maskHideRole = false;
  }

  override onFirstLoad() {
    this.bg.mouseEnabled = true;
    this.clickbg.mouseEnabled = true;
  }
  override onOpen() {
    stage.on('resizeComplete', this, this.resizeLater);
    this.clickbg.on('click', this, this.onClickBeside);
    GameMenuType.ins.on('OPEN_FUN_BUTTON_CHANGED', this, this.showLater);
    const render = (button: BottomMenuButton, index: number) => button.update(this.itemlist.getItem(index));
    this.itemlist.renderHandler = Handler.create(null, render, null, false);
    if (this.itemlist.scrollBar) this.itemlist.scrollBar.visible = false;
    this.updateView();
  }
  override onClose() {
    stage.off('resizeComplete', this, this.resizeLater);
    this.clickbg.off('click', this, this.onClickBeside);
    GameMenuType.ins.off('OPEN_FUN_BUTTON_CHANGED', this, this.showLater);
    this.itemlist.renderHandler = null;
  }

  updateView() {
    const { viewWidth, viewHeight } = FrameworkGlobal;
    this.width = WIDTH;
    this.centerX = 0;
    this.clickbg.setSize(viewWidth, viewHeight);
    this.clickbg.x = (WIDTH - viewWidth) / 2;
    this.clickBox.x = COLUMN_X;
    this.showBtns();
  }
  /** Gives how many there are. */
  showBtns(): number {
    const rows = ButtonSortCfgObj.ins.getButtonByStatus(menuArea.list);
    this.itemlist.array = rows;
    return rows.length;
  }
  getBtn(functionId: number): BottomMenuButton | null {
    const cells = this.itemlist.cells as unknown as BottomMenuButton[];
    return cells.find(({ data }) => data?.id === functionId) ?? null;
  }
  updateBottomTypeRed(isRed: boolean) {
    const kinds = Object.keys(GameMenuModel.ins.buttonTypes).length;
    if (kinds === 2 || kinds === 3) this.event('MAIN_BOTTOM_RED_CHANGE', isRed);
  }

  private showLater() {
    timer.callLater(this, this.showBtns);
  }
  private resizeLater() {
    timer.frameOnce(RESIZE_FRAMES, this, this.updateView);
  }
  private onClickBeside(event: Event) {
    event.stopPropagation();
    this.close();
  }
}

ClassUtils.register('com.game.mainview.bottommenu.BottomMenu', BottomMenu);
