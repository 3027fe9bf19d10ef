import type { BUTTONSORTRESOURCE } from 'ResourceSystem/csv';
import { ButtonSortCfgObj } from 'ResourceSystem/data/ButtonSortCfgObj';
import { ConfigCfgObj } from 'ResourceSystem/data/ConfigCfgObj';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import type { Zk_MainTopMenuUI } from 'com/ui/mainMenus';
import { Ease, Handler, type Sprite, single, stage, Tween, timer } from 'engine';
import { GameMenuModel } from '../gamemenu/GameMenuModel';
import { GameMenuType } from '../gamemenu/GameMenuType';
import { menuArea } from '../gamemenu/menuAreas';
import { TopButton } from './TopButton';
import { TopGvgBtn } from './TopGvgBtn';
import { dotPathsOf } from './topButtonLooks';

const WIDTH = 576;
const ARROW_SOUND = 112;
const FOLD_SECONDS = 105201;
/** So few need no arrow. */
const ALWAYS_SHOWN = 2;
const SHOWN_FOLDED = 3;
const RED_DELAY = 60;

const line = { buttons: 6, pitch: 88, height: 84, right: -74 };
const arrival = { x: 236, time: 200, delay: 20 };
const departure = { x: 68, time: 150 };

const COMPETITION = 31272;
const ICE_CHALLENGE = 31226;
/** Their features write the time themselves. */
const withOwnClock = [ICE_CHALLENGE, 31270, 31291];

/** The row of activities under the top bar. It folds to a few buttons by itself. */
export class TopMenu {
  static get ins() {
    return single(TopMenu);
  }

  view: Zk_MainTopMenuUI | null = null;
  /** The row is unfolded. */
  isRightOpen = true;
  readonly autoCloseTime = ConfigCfgObj.ins.getContenIntById(FOLD_SECONDS);
  private readonly buttons = new Map<number, TopButton>();
  /** Those that stand in the row now, in their order. */
  private addedButtons: TopButton[] = [];
  private readonly addBtnDic = new Map<string | number, unknown>();

  constructor() {
    BadgeMgr.ins.on('TOP_MENU_RED_CHANGE', this, this.showFoldedRedLater);
    GameMenuModel.ins.on('RED_CHANGE', this, this.showFoldedRedLater);
    BadgeMgr.ins.on('UP_TOPBTN_STATE', this, this.refresh, [false]);
    GameMenuType.ins.on('OPEN_FUN_BUTTON_CHANGED', this, this.onFunctionChanged);
    stage.on('resizeComplete', this, this.resizeLater);
    timer.loop(1000, this, this.updateTimes);
    this.foldLater();
  }

  /** Takes the layout that it fills; can be repeated. */
  init(layout: Zk_MainTopMenuUI) {
    this.view = layout;
    layout.mouseEnabled = true;
    layout.mouseThrough = true;
    layout.cacheAs = 'bitmap';
    for (const arrow of [layout.arrowImg, layout.arrowImg1]) {
      arrow.soundId = ARROW_SOUND;
      arrow.on('click', this, this.toggle);
    }
  }

  /** Lays the row out anew a moment later, once for all who ask. */
  refresh(isAnimated = false) {
    if (this.view) timer.once(1, this, this.showButtons, [isAnimated]);
  }
  setIsOpen(_isOpen: boolean, isAnimated = false) {
    this.refresh(isAnimated);
  }

  getBtn(functionId: number): TopButton | null {
    return this.buttons.get(functionId) ?? null;
  }
  updateBtnSkin(functionId: number, image?: string | null) {
    if (image) this.getBtn(functionId)?.updateBtnSkin(image);
  }
  /** Lets go of a function's button for good. */
  remove(functionId: number) {
    const button = this.getBtn(functionId);
    if (button) {
      this.takeOut(button);
      button.recover();
      this.buttons.delete(functionId);
    }
    this.addBtnDic.delete(functionId);
    this.showButtons();
  }
  add(key: string | number, entry: unknown) {
    if (this.addBtnDic.has(key)) console.log(`topmenu has repeat key=${key}`);
    this.addBtnDic.set(key, entry);
    this.showButtons();
  }
  /** The button of the ice challenge, while it shows. */
  get lingbingBtn(): TopButton | null {
    if (!this.view?.visible) return null;
    return this.addedButtons.find(({ data }) => data?.id === ICE_CHALLENGE) ?? null;
  }

  private toggle() {
    this.isRightOpen = !this.isRightOpen;
    if (this.isRightOpen) this.foldLater();
    this.refresh();
  }
  /** The time after which the row folds by itself begins anew. Without one it stays as it is. */
  foldLater() {
    if (this.autoCloseTime > 0) timer.once(1000 * this.autoCloseTime, this, this.fold);
  }
  private fold() {
    this.isRightOpen = false;
    this.refresh();
  }

  private onFunctionChanged(functionId: number, isAnimated: boolean) {
    if (ButtonSortCfgObj.ins.getButtonById(functionId)?.posType === menuArea.top) this.refresh(isAnimated);
  }

  private showButtons(isAnimated = false) {
    const { view } = this;
    if (!view) return;
    const all = shownRows();
    const hasArrow = all.length > ALWAYS_SHOWN;
    view.arrowImg.visible = hasArrow && this.isRightOpen;
    view.arrowImg1.visible = hasArrow && !this.isRightOpen;
    const row = (hasArrow && !this.isRightOpen ? folded(all) : all).map((data) => this.buttonOf(data));
    for (const button of this.addedButtons) {
      if (!row.includes(button)) this.takeOut(button, isAnimated);
    }
    row.forEach((button, i) => {
      const isNew = !this.addedButtons.includes(button);
      Tween.clearAll(button);
      view.box.addChildAt(button, 0);
      button.alpha = 1;
      const place = placeOf(i);
      if (isAnimated) slideIn(button, place, isNew, i);
      else button.pos(place.x, place.y);
      button.update();
    });
    this.addedButtons = row;
    this.updateTimes();
    if (hasArrow) this.showFoldedRedLater();
  }

  private buttonOf(row: BUTTONSORTRESOURCE): TopButton {
    const known = this.buttons.get(row.id);
    if (known) return known;
    const button = row.id === COMPETITION ? new TopGvgBtn() : new TopButton();
    button.data = row;
    this.buttons.set(row.id, button);
    return button;
  }

  private takeOut(button: TopButton, isAnimated = false) {
    this.addedButtons = this.addedButtons.filter((added) => added !== button);
    Tween.clearAll(button);
    button.removeBinder();
    if (isAnimated) slideOut(button);
    else button.removeSelf();
  }

  /** Changes come in bursts. */
  private showFoldedRedLater() {
    timer.once(RED_DELAY, this, this.showFoldedRed);
  }
  /** The folded row is red when a button that it hides is. */
  private showFoldedRed() {
    const { view } = this;
    if (!view) return;
    if (this.isRightOpen) {
      view.red.visible = false;
      view.reddot.Bind([]);
      return;
    }
    view.reddot.Bind(openActivityPaths());
    const shown = this.addedButtons.map(({ data }) => data?.id);
    view.red.visible = shownRows().some(({ id }) => !shown.includes(id) && GameMenuModel.ins.getIsRed(id));
  }

  private updateTimes() {
    if (!this.view?.visible) return;
    for (const button of this.addedButtons) {
      if (button.parent && button.data && !withOwnClock.includes(button.data.id)) button.updateTime();
    }
  }

  private resizeLater() {
    timer.frameOnce(1, this, this.resize);
  }
  private resize() {
    if (!this.view) return;
    this.view.width = WIDTH;
    this.view.x = 0;
    this.showButtons();
  }
}

function shownRows(): BUTTONSORTRESOURCE[] {
  return ButtonSortCfgObj.ins.getButtonByStatus(menuArea.top).filter(({ id }) => GameMenuType.ins.getButtonOpen(id));
}

/** An activity that has ended keeps its last dots, which no button leads to any more. */
function openActivityPaths(): string[] {
  const paths = new Set(shownRows().flatMap(dotPathsOf));
  return [...paths].filter((path) => path.startsWith(`${ReddotConst.ACTIVITY}|`));
}

/** What stays of a folded row: first the buttons that always stay. */
function folded(rows: readonly BUTTONSORTRESOURCE[]): BUTTONSORTRESOURCE[] {
  const [staying, others] = [1, 0].map((isStaying) => rows.filter((row) => Number(row.isRetract === 1) === isStaying));
  return [...staying, ...others].slice(0, SHOWN_FOLDED);
}

/** Lines fill from the right. */
function placeOf(index: number) {
  const column = index % line.buttons;
  return { x: line.right - line.pitch * column, y: line.height * Math.floor(index / line.buttons) };
}

function slideIn(button: Sprite, place: { x: number; y: number }, isNew: boolean, position: number) {
  if (isNew) {
    button.pos(arrival.x, place.y);
    button.alpha = 0;
  }
  Tween.to(button, { ...place, alpha: 1 }, arrival.time, Ease.cubicOut, null, arrival.delay * position);
}

function slideOut(button: Sprite) {
  const gone = Handler.create(button, button.removeSelf);
  Tween.to(button, { x: button.x + departure.x, alpha: 0 }, departure.time, Ease.cubicIn, gone);
}
