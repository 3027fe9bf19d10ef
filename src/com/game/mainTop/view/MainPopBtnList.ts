/*
 * Shows the functions grouped under one main screen button as a list that slides up from below,
 * and takes the player to the one that is tapped. setMainMenuModel has to choose the button first,
 * because onOpen builds everything from that row: childrenOf picks the ids, arrange fits the
 * height to their number, and the array assigned at the end has renderCell draw them. A tap
 * reaches onClickItem, which closes the list and hands the row to enter. Timers, handlers, prompts
 * and tutorial anchors set up while drawing outlive it, so onClose ends them.
 */
import type { BUTTONSORTRESOURCE } from 'ResourceSystem/csv';
import { ButtonSortCfgObj } from 'ResourceSystem/data/ButtonSortCfgObj';
import { Params } from 'app';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import type { UILabelEx } from 'com/common/component/UILabelEx';
import { ArenaModel } from 'com/game/arena/model/ArenaModel';
import { ArenaNewModel } from 'com/game/arenaNew/model/ArenaNewModel';
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { ForestBossControl } from 'com/game/forestBoss/control/ForestBossControl';
import { ForestBossModel } from 'com/game/forestBoss/model/ForestBossModel';
import { GuideModel } from 'com/game/guide/model/GuideModel';
import { KFLadderModel } from 'com/game/kfLadder/model/KFLadderModel';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import { cellDots } from 'com/game/mainview/gamemenu/cellDots';
import { menuArea } from 'com/game/mainview/gamemenu/menuAreas';
import type { Reddot } from 'com/game/reddot/view/Reddot';
import { SubscribePrompt } from 'com/game/systemSetting/SubscribePrompt';
import { Lan } from 'com/lan/Lan';
import { Zk_MainPopBtnListUI } from 'com/ui/mainMenus';
import { ColorUtil } from 'com/utils/ColorUtil';
import { ToolKit } from 'com/utils/ToolKit';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { ZkUtil } from 'com/utils/ZkUtil';
import { type Button, ClassUtils, type Event, guard, Handler, type Image, Tween, timer } from 'engine';
import { arenaStatus, lookOf, type Status } from './popListLooks';

const CELL_HEIGHT = 98;
const RIGHT_X = 215;
/**
 * The list starts at y 1200 and stops 90 above the bottom of the usable height, after 150 ms.
 */
const rise = { from: 1200, gap: 90, time: 150 };
const SMALLEST_SHADE = 2000;
/** With so many in the list, one closed function is enough. */
const ENOUGH = 3;
const SOUNDS = { right: 100, usual: 1001 };

const [CONTESTS, LADDER_SEASON, LADDER, FIELD_BOSS] = [30015, 31209, 31210, 31110];
/**
 * Compared with a row's type, while the numbers above are compared with its id.
 */
const type = { arena: 1021, ladder: 1209, fieldBoss: 1110 };
const CLOSED = 141280155;
const BOSS_RESTS = 1006280;
const [UNTIL_END, UNTIL_START] = [134100005, 14268000115];

/** Function → its place in the tutorial. */
const anchors: Readonly<Record<number, number | undefined>> = {
  1016: 8,
  30029: 9,
  31021: 10,
  30033: 11,
  30070: 21,
  30081: 22,
  30046: 23,
  30045: 24,
};
/** Function → the push notice that the player of a mini-game can subscribe to at its cell. */
const pushIds: Readonly<Record<number, number | undefined>> = { 31021: 4, 30070: 1, 31210: 8 };

/** The functions that one button of the main screen stands for. */
export class MainPopBtnList extends Zk_MainPopBtnListUI {
  /**
   * Null if the chosen id has no row; onOpen then closes at once.
   */
  declare private _buttonCfg: BUTTONSORTRESOURCE | null;
  /** By their push notice. */
  declare private prompts: Map<number, SubscribePrompt>;

  protected override $initFields() {
    super.$initFields();
    this._buttonCfg = null;
    this.prompts = new Map();
    this.layerKind = 300;
    this.isNeedMask = false;
    this.isBlur = false;
    this.maskHideRole = false;
    this.startScale = 1;
    this.isCanClose = false;
  }

  /** Chooses the button whose functions it shows; call it before every opening. */
  setMainMenuModel(functionId: number) {
    this._buttonCfg = ButtonSortCfgObj.ins.getButtonById(functionId) ?? null;
  }

  override onFirstLoad() {
    this.btnClose.visible = false;
  }

  override onOpen() {
    this.centerY = undefined;
    this.bottom = Params.BOTTOM_HEIGHT || 0;
    const { _buttonCfg: parent, btnList } = this;
    const children = parent ? childrenOf(parent) : [];
    // Covers a missing row as well as one with no children left; only the latter can still tell
    // the player something, through its first function.
    if (!parent || children.length === 0) {
      // Without a word the button would seem dead.
      if (parent?.twoButton.length) UIOperUtil.checkOpen(parent.twoButton[0], true);
      this.close();
      return;
    }
    this.arrangeShade();
    // Handlers and height come before the array, since the cells are drawn through them. The false
    // keeps a handler usable after its first run, which one call per cell needs.
    btnList.renderHandler = Handler.create(this, this.renderCell, null, false);
    btnList.mouseHandler = Handler.create(this, this.onClickItem, null, false);
    this.removeAnchors();
    this.arrange(parent, children.length);
    btnList.isFraming = false;
    btnList.array = children;
  }

  override onClose() {
    const { btnList, listBox } = this;
    this.removeAnchors();
    btnList.renderHandler = null;
    btnList.mouseHandler = null;
    // Else the next list begins by drawing these cells again, and takes over what they ask for.
    btnList.array = [];
    // The loop holds a cell's label and would go on writing to it after closing.
    timer.clear(this, this.kfLadderTimeLoop);
    ArenaNewModel.ins.setPopBtnHandler(null);
    for (const prompt of this.prompts.values()) prompt.stop();
    this.prompts.clear();
    this.clickBg.off('click', this, this.closeByTap);
    // Closing during the 150 ms of the slide would otherwise leave the tween moving the box.
    Tween.clearAll(listBox);
  }

  private arrangeShade() {
    const { clickBg } = this;
    // At least 2000 each way before the factor 4/3, thus about 2667. In a view 800 wide, x becomes
    // (800 - 2667) / 2, about -933, so the shade sticks out equally on both sides and taps beside
    // the list still close it.
    const width = Math.max(FrameworkGlobal.RIGHT_WIDTH2, SMALLEST_SHADE);
    const height = Math.max(FrameworkGlobal.RIGHT_HEIGHT + 300, SMALLEST_SHADE);
    clickBg.mouseEnabled = true;
    clickBg.mouseThrough = false;
    clickBg.setSize((width * 4) / 3, (height * 4) / 3);
    clickBg.pos((this.width - clickBg.width) / 2, (this.height - clickBg.height) / 2);
    clickBg.on('click', this, this.closeByTap);
  }

  private arrange(parent: BUTTONSORTRESOURCE, count: number) {
    const { btnList, bgImg, listBox, btnClose } = this;
    // For 4 functions the list is 98 * 4 + 20 = 412 high, the background 417, and the close button
    // sits at 432. With a usable height of 1000 the slide ends at y = 1000 - 417 - 90 = 493, so a
    // longer list begins higher up and the gap below stays the same.
    btnList.height = CELL_HEIGHT * count + 20;
    bgImg.height = btnList.height + 5;
    listBox.height = bgImg.height;
    btnClose.y = bgImg.height + 15;
    listBox.pos(parent.posType === menuArea.right || parent.id === CONTESTS ? RIGHT_X : 0, rise.from);
    const y = FrameworkGlobal.RIGHT_HEIGHT - bgImg.height - rise.gap;
    Tween.to(listBox, { y }, rise.time, null, null, 0, true);
  }

  private renderCell(cell: Button, index: number) {
    const row = ButtonSortCfgObj.ins.getButtonById(this.btnList.getItem(index));
    if (!row) return;
    const { id } = row;
    const parts = partsOf(cell);
    // The season's row borrows the ladder's icon.
    parts.icon.skin = `art/res/buttons2/${id === LADDER_SEASON ? LADDER : id}.png`;
    parts.name.text = row.name;
    // A cell may have shown another function before, so its marks are reset here; showLook then
    // sets just those that apply.
    parts.showTip.text = '';
    parts.imgRed.visible = false;
    parts.double.visible = false;
    BadgeMgr.ins.uniBadgeCom(cell);
    cell.label = '';
    cell.soundId = this._buttonCfg?.posType === menuArea.right ? SOUNDS.right : SOUNDS.usual;
    const isOpen = UIOperUtil.checkOpen(id);
    // One faulty feature must not take the others off the list.
    guard(() => {
      this.showLook(cell, row, isOpen);
      parts.double.visible = id === FIELD_BOSS && isOpen && ForestBossModel.ins.getIsDouble();
    });
    // Comes after showLook so that the closed notice replaces a status text set there.
    if (!isOpen) showStatus(parts.showTip, { text: Lan.getLan(CLOSED), isGood: false });
    this.registerCell(cell, id);
  }

  private showLook(cell: Button, row: BUTTONSORTRESOURCE, isOpen: boolean) {
    const { showTip, imgRed, reddot } = partsOf(cell);
    const { status, isRed = false, badge } = lookOf(row);
    if (status) showStatus(showTip, status);
    imgRed.visible = isRed;
    if (badge) BadgeMgr.ins.regBadgeCom(badge, cell, cell, 0, 0, imgRed);
    reddot.Bind(cellDots[row.type]);
    // The texts below change later on and would overwrite the closed notice.
    if (!isOpen) return;
    if (row.type === type.arena && ArenaModel.ins.IsInValidTime(1)) {
      const tell = (rank = 0) => showStatus(showTip, arenaStatus(rank));
      ArenaNewModel.ins.setPopBtnHandler(Handler.create(null, tell));
    }
    if (row.type === type.ladder) {
      // The direct call fills the label at once, as the loop's first run comes a second later. If
      // the time is already up, the loop clears itself on that first run.
      this.kfLadderTimeLoop(showTip);
      timer.loop(1000, this, this.kfLadderTimeLoop, [showTip]);
    }
  }

  /** Until the ladder begins, or ends. At 0 the last text stays. */
  private kfLadderTimeLoop(label: UILabelEx) {
    const { getBtnTime, isGameBegin } = KFLadderModel.ins;
    // Both times are in milliseconds. With 90500 left, the text is made from floor(90.5) = 90
    // seconds.
    const left = getBtnTime - ToolKit.getServerTimeMS();
    if (left <= 0) {
      timer.clear(this, this.kfLadderTimeLoop);
      return;
    }
    const time = ToolKit.timerFormat(Math.floor(left / 1000), 1);
    const text = isGameBegin ? Lan.getLan(UNTIL_END, [time]) : time + Lan.getLan(UNTIL_START);
    showStatus(label, { text, isGood: isGameBegin });
  }

  /** The tutorial and the push notices have to find some cells. */
  private registerCell(cell: Button, functionId: number) {
    const anchor = anchors[functionId];
    if (anchor) GuideModel.ins.addCtor(anchor, cell, true);
    const pushId = pushIds[functionId];
    if (!pushId) return;
    // The map holds one prompt per notice. If the cell is drawn again, the earlier prompt must
    // stop here, because onClose reaches only the one stored last.
    this.prompts.get(pushId)?.stop();
    const prompt = new SubscribePrompt(cell, pushId);
    this.prompts.set(pushId, prompt);
    prompt.start();
  }
  private removeAnchors() {
    // Goes through the whole table, since the functions listed may differ from one opening to the
    // next.
    for (const anchor of Object.values(anchors)) if (anchor) GuideModel.ins.removeCtorById(anchor);
  }

  private closeByTap(event: Event) {
    event.stopPropagation();
    this.close();
  }

  private onClickItem({ type: action }: Event, index: number) {
    // Read before closing: onClose empties the array, and the id would be gone.
    const functionId: number | undefined = this.btnList.getItem(index);
    if (action !== 'click' || !functionId) return;
    // A function shown early only gets its notice, and the list stays open.
    if (UIOperUtil.checkIsEarlyShow(functionId)) {
      UIOperUtil.checkOpen(functionId, true);
      return;
    }
    this.close();
    const row = ButtonSortCfgObj.ins.getButtonById(functionId);
    if (row) enter(row);
  }
}

function enter({ id, type: functionType, npcId }: BUTTONSORTRESOURCE) {
  const isOpen = UIOperUtil.checkOpen(id);
  // The resting boss is checked before isOpen, so its message can appear for a closed function
  // too. Other closed functions fall through to openUIByType, as does an open one of another type
  // whose npcId is 0.
  if (functionType === type.fieldBoss && ForestBossModel.ins.funState === 1) ZkUtil.showMsgI18(BOSS_RESTS);
  else if (functionType === type.fieldBoss && isOpen) ForestBossControl.ins.event('MAIN_OPEN_LINEVIEW');
  else if (isOpen && npcId > 0) MainTopControl.ins.gotoAndInteractNpc(npcId);
  else UIOperUtil.openUIByType(functionType);
}

/** Of the closed functions under a button on the right some are left out, so that the list stays short. */
function childrenOf({ posType, twoButton }: BUTTONSORTRESOURCE): number[] {
  const children: number[] = [];
  let isFull = false;
  for (const id of twoButton) {
    if (posType === menuArea.right && !UIOperUtil.checkOpen(id)) {
      // Take a right-hand button with two open functions, then closed C, D and E without lockTip.
      // C finds 2 entries and is added; D finds 3, sets isFull and is still added; E is skipped.
      // Open functions after that are added all the same.
      if (isFull || ButtonSortCfgObj.ins.getButtonById(id)?.lockTip) continue;
      isFull = children.length >= ENOUGH;
    }
    children.push(id);
  }
  // This filter runs after the shortening, so it can leave fewer entries or none, which onOpen
  // treats like a button without children.
  if (!Params.isAuditing) return children;
  return children.filter((id) => ButtonSortCfgObj.ins.getButtonById(id)?.auditingShow === 1);
}

function partsOf(cell: Button) {
  // The cast is not checked: a name that the cell lacks is noticed only when the part is used.
  const part = <T>(name: string) => cell.getChildByName(name) as T;
  return {
    icon: part<Image>('icon'),
    imgRed: part<Image>('imgRed'),
    name: part<UILabelEx>('name'),
    showTip: part<UILabelEx>('showTip'),
    reddot: part<Reddot>('reddot'),
    double: part<Image>('double'),
  };
}

function showStatus(label: UILabelEx, { text, isGood }: Status) {
  label.text = text;
  ColorUtil.setTextColorByType(label, isGood ? 2 : 1);
}

ClassUtils.register('com.game.mainTop.view.MainPopBtnList', MainPopBtnList);
