/*
 * Keeps the scene filled with the people near the view and runs what happens when the player walks
 * up to one. Each refresh goes through the configuration rows, gives a cell to whoever is present
 * and in view, and takes it back from the others into a pool. Moves, rankings, settings and newly
 * opened functions lead to another refresh. A click sets the character walking, and on arrival the
 * type of the person decides between a dialog, a panel or a callback. The map of shown cells is
 * the record of who is on the scene, so showing and hiding both start from it.
 */
import type { NPCRESOURCE } from 'ResourceSystem/csv';
import { ButtonSortCfgObj } from 'ResourceSystem/data/ButtonSortCfgObj';
import { rowsOf } from 'ResourceSystem/data/rows';
import { UIManager } from 'com/f1/ui/UIManager';
import { ArenaModel } from 'com/game/arena/model/ArenaModel';
import { gameBus } from 'com/game/common/data/gameBus';
import { FishingChampionshipsControl } from 'com/game/fishingChampionships/control/FishingChampionshipsControl';
import { MainRoleControl } from 'com/game/mainTop/control/MainRoleControl';
import type { MainInterfaceTopUI } from 'com/game/mainTop/view/MainInterfaceTopUI';
import { NpcCfgObj } from 'com/game/map/vo/NpcCfgObj';
import { MiracleManualControl } from 'com/game/miracleManual/control/MiracleManualControl';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { PlayerModel } from 'com/game/player/model/PlayerModel';
import { SettingControl } from 'com/game/setting/control/SettingControl';
import { GSoundManager } from 'com/game/sound/control/GSoundManager';
import { ResourceNames } from 'com/game/staticdata/ResourceNames';
import { ThumbsControl } from 'com/game/thumbs/ThumbsControl';
import { ThumbsModel } from 'com/game/thumbs/ThumbsModel';
import { Lan } from 'com/lan/Lan';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { ZkUtil } from 'com/utils/ZkUtil';
import { type EventDispatcher, Handler, type Method, timer } from 'engine';
import { isInView } from '../scene/viewWindow';
import { MainMiracleManualPlayerNpcCell } from './MainMiracleManualPlayerNpcCell';
import { MainNpcCell } from './MainNpcCell';
import { MainPlayerExchangeNpcCell } from './MainPlayerExchangeNpcCell';
import { npcTypes } from './npcTypes';

const MARGIN = 180;
const FIRST_REFRESH = 500;
/** Setting: how many pixels before somebody the character stops. */
const BRAKING_DISTANCE = 200616;
const CONFIRM = 141280170;
const REBIRTH = { ownSoul: 1004305, otherSoul: 1004306 };
const FISHING = 1005329;
/** How the dialog shows its buttons. */
const [BOTH_BUTTONS, ONE_BUTTON] = [0, 2];

/** What somebody in the scene says, for the dialog screen. */
export interface NpcDialog {
  name: string;
  content: string;
  confirmCallback?: Handler | null;
  npcId: number;
  btnType?: number;
  confirmBtnName?: string;
  cancelBtnName?: string;
}

/** Those who stand in the scene, near the view only. */
export class MainNpcHandler {
  static readonly npc_type_default = npcTypes.usual;
  static readonly npc_type_thumbs = npcTypes.thumbs;
  static readonly npc_type_player_exchange = npcTypes.playerExchange;
  static readonly npc_type_miracle_manual_sub_role = npcTypes.rebirthStatue;
  static readonly npc_type_miracle_manual_master = npcTypes.rebirthMaster;
  static readonly npc_type_fisherman = npcTypes.fisherman;

  private readonly cfgArr = rowsOf(NpcCfgObj.ins.getNpcs());
  /**
   * Holds exactly the cells on the scene; a cell is either here or in the pool, not in both.
   */
  private readonly npcId2NpcCell = new Map<number, MainNpcCell>();
  private readonly npcPool: MainNpcCell[] = [];
  /** Closed functions that keep somebody away. */
  private readonly waitFuncArr: number[] = [];
  private readonly brakingDis = ConfigValueHelper.getInteger(BRAKING_DISTANCE);

  constructor(readonly mainTop: MainInterfaceTopUI) {
    // `destroy` clears this timer, so that a handler thrown away early does not fill the scene
    // afterwards.
    timer.once(FIRST_REFRESH, this, this.refresh);
  }

  addLis() {
    gameBus.on('UP_FUNCTION_OPEN', this, this.onFunctionOpen);
    // The list is built anew on each call, but its methods come from the prototype, so `removeLis`
    // passes the same functions and the listeners match.
    for (const [source, type, react] of this.triggers) source.on(type, this, react);
  }
  removeLis() {
    gameBus.off('UP_FUNCTION_OPEN', this, this.onFunctionOpen);
    for (const [source, type, react] of this.triggers) source.off(type, this, react);
  }
  destroy() {
    this.removeLis();
    timer.clear(this, this.refresh);
  }

  onPosChange() {
    this.refresh();
  }
  refresh() {
    // `isPresent` fills this list again during the loop; without the reset it would grow with
    // every move.
    this.waitFuncArr.length = 0;
    for (const row of this.cfgArr) {
      // Presence is checked before the view, so a closed function is noted even when its person is
      // far away.
      const isHere = this.isPresent(row) && isInView(this.mainTop, MainRoleControl.ins.getNpcPosX(row.id), MARGIN);
      if (isHere) this.showNpc(row);
      else this.hideNpc(row.id);
    }
  }

  /** Walks to somebody and hears what he has to say. */
  clickNpc(npcId: number, params: { callback?: Handler } | null = null) {
    const npc = NpcCfgObj.ins.getNpcById(npcId);
    // An unknown id also clears the person remembered from an earlier click.
    ThumbsControl.ins.clickNpcCfg = npc ?? null;
    if (!npc) return;
    const { mainSceneMoveHandler } = this.mainTop;
    mainSceneMoveHandler.resetNextCanClickMoveTimeMS();
    const { curPosX } = mainSceneMoveHandler;
    const x = MainRoleControl.ins.getNpcPosX(npcId);
    // The character stops short on the side it comes from and does not step back if already close.
    // With somebody at 1000 and a braking distance of 100, a start at 300 goes to 900, a start at
    // 950 stays there, and a start at 1500 goes to 1100.
    const target = curPosX < x ? Math.max(curPosX, x - this.brakingDis) : Math.min(curPosX, x + this.brakingDis);
    const arrived = Handler.create(this, this.interact, [npc, params]);
    // Repeats the whole click, so the stopping point is worked out from wherever the character is
    // by then.
    const again = () => this.clickNpc(npcId, params);
    if (mainSceneMoveHandler.setTargetPosX(target, arrived, -1, again)) this.showNpcSelectEff(npcId);
  }

  /** Rings the one that the character walks to; nobody without an id. */
  showNpcSelectEff(npcId = -1) {
    const { npcSelectBox } = this.mainTop;
    const cell = this.npcId2NpcCell.get(npcId);
    // Without a cell the effect is null, which is how `interact` takes the ring away on arrival.
    ZkUtil.playSimpleVmc(npcSelectBox, cell ? ResourceNames.getEffectUrl('choose_circle_3') : null, 0, 0, 1, true);
    if (!cell) return;
    npcSelectBox.pos(cell.x, cell.y).scale(cell.scaleX, cell.scaleY);
  }

  openNpcFunc(npcId: number) {
    const button = buttonOf(NpcCfgObj.ins.getNpcById(npcId)?.buttonId);
    if (button) UIOperUtil.openUIByType(button.type);
  }

  private get triggers(): [source: EventDispatcher, type: string, react: Method][] {
    return [
      [ArenaModel.ins, 'UPDATA_BASE_INFO', this.refresh],
      [SettingControl.ins, 'UPDATE_DEZAR_INFO', this.refresh],
      [ThumbsControl.ins, 'ON_INFO_CHANGE', this.onRankingChange],
    ];
  }
  private onRankingChange() {
    // Statues already on the scene must be refreshed one by one, because `showNpc` skips anybody
    // who has a cell. The full refresh then adds or removes those whose presence has changed.
    for (const cell of this.npcId2NpcCell.values()) {
      if (cell.npcCfg.npcType === npcTypes.thumbs) cell.refresh();
    }
    this.refresh();
  }
  private onFunctionOpen(functionIds: readonly number[]) {
    // Other functions opening cannot bring anybody in, so they cost no refresh.
    if (functionIds.some((id) => this.waitFuncArr.includes(id))) this.refresh();
  }

  /** Whether somebody is in the scene at all. */
  private isPresent({ buttonId, npcType, extraParams }: NPCRESOURCE): boolean {
    const button = buttonOf(buttonId);
    // Only a button that exists, is not marked `show` and whose function is closed keeps its
    // person away. Somebody without a button passes straight on to the checks by type.
    if (button && !button.show && !UIOperUtil.checkOpen(buttonId)) {
      this.waitFuncArr.push(buttonId);
      return false;
    }
    if (npcType === npcTypes.thumbs) return ThumbsModel.ins.getThumbsTargetInfo(Number(extraParams)) !== null;
    // The soul the player already is does not stand there to be chosen: with `dezarId` 2, the
    // exchange person whose `extraParams` is 2 is left out.
    return npcType !== npcTypes.playerExchange || Number(extraParams) !== PlayerModel.ins.dezarId;
  }

  private showNpc(row: NPCRESOURCE) {
    // Somebody already shown keeps the same cell untouched, which keeps a refresh on every move
    // cheap.
    if (this.npcId2NpcCell.has(row.id)) return;
    const cell = this.takeCell(row.npcType);
    if (!cell) return;
    const { mainSceneMoveHandler, dragTestHandler } = this.mainTop;
    mainSceneMoveHandler.setToParent(cell, row.layer);
    cell.pos(MainRoleControl.ins.getNpcPosX(row.id), row.py);
    this.npcId2NpcCell.set(row.id, cell);
    mainSceneMoveHandler.addToLayerList(cell);
    // The row has to be in place before `onEnter`, as a cell from the pool still carries that of
    // its last occupant.
    cell.npcCfg = row;
    cell.onEnter();
    dragTestHandler.addDrag(cell);
  }
  private hideNpc(npcId: number) {
    const cell = this.npcId2NpcCell.get(npcId);
    if (!cell) return;
    this.npcId2NpcCell.delete(npcId);
    this.mainTop.dragTestHandler.removeDrag(cell);
    cell.visible = false;
    // Recovery drops listeners, timers and animations before the cell goes into the pool, where it
    // may wait for long.
    cell.onRecover();
    this.mainTop.mainSceneMoveHandler.removeToLayerList(cell);
    this.npcPool.push(cell);
  }
  private takeCell(npcType: number): MainNpcCell | null {
    // A type missing from `npcTypes` gets no cell, and the person is left out.
    if (!Object.values<number>(npcTypes).includes(npcType)) {
      console.log('createNpc default npcType:', npcType);
      return null;
    }
    const { playerExchange, rebirthStatue } = npcTypes;
    // Only two types have a cell class of their own. Ranked players, the fisherman and the rebirth
    // master all share the usual cell, so one that showed a townsperson can next show a statue of
    // a ranked player.
    const cellType = npcType === playerExchange || npcType === rebirthStatue ? npcType : npcTypes.usual;
    const waiting = this.npcPool.findIndex((cell) => cell.getNpcType() === cellType);
    if (waiting < 0) return createCell(cellType);
    const [cell] = this.npcPool.splice(waiting, 1);
    cell.visible = true;
    return cell;
  }

  private interact(npc: NPCRESOURCE, params: { callback?: Handler } | null) {
    this.showNpcSelectEff();
    if (npc.npcSoundId > 0) GSoundManager.ins.playSound(npc.npcSoundId);
    switch (npc.npcType) {
      case npcTypes.rebirthStatue:
        talk({ npcId: npc.id, name: '', content: npc.talk, btnType: ONE_BUTTON, confirmBtnName: Lan.getLan(CONFIRM) });
        break;
      case npcTypes.playerExchange:
        UIManager.ins.openModuleByName('sub.setting.view.SettingDezarPanel', '', Number(npc.extraParams));
        break;
      case npcTypes.rebirthMaster:
        this.talkToRebirthMaster(npc);
        break;
      case npcTypes.fisherman:
        // Passing `params` replaces the talk altogether, even when it holds no callback.
        if (params) params.callback?.run();
        else this.talkToFisherman(npc);
        break;
      default:
        this.talkToTownsperson(npc);
    }
  }
  private talkToRebirthMaster({ id, extraParams }: NPCRESOURCE) {
    // Both cases open the same panel on confirming; the player's own soul only changes the text
    // and adds the second button.
    const isOwnSoul = Number(extraParams) === PlayerModel.ins.dezarId;
    const { ins } = MiracleManualControl;
    talk({
      npcId: id,
      name: '',
      content: NoticeControl.ins.getNoticeConfig(isOwnSoul ? REBIRTH.ownSoul : REBIRTH.otherSoul),
      confirmCallback: Handler.create(ins, ins.OpenMiracleManualMainPanel),
      btnType: isOwnSoul ? BOTH_BUTTONS : ONE_BUTTON,
      confirmBtnName: Lan.getLan(CONFIRM),
    });
  }
  private talkToFisherman({ id, name }: NPCRESOURCE) {
    const { ins } = FishingChampionshipsControl;
    const content = NoticeControl.ins.getNoticeConfig(FISHING);
    const confirmCallback = Handler.create(ins, ins.openFishingChampionshipsMainPanel);
    talk({ npcId: id, name, content, confirmCallback, confirmBtnName: content });
  }
  private talkToTownsperson({ id, name, talk: content, btnName }: NPCRESOURCE) {
    const [confirmBtnName, cancelBtnName] = btnName;
    // No button names at all means no talk: the function opens at once. An empty first name still
    // opens the dialog, with one button, and a filled one gives both.
    if (confirmBtnName === undefined) {
      this.openNpcFunc(id);
      return;
    }
    const confirmCallback = Handler.create(this, this.openNpcFunc, [id]);
    const btnType = confirmBtnName ? BOTH_BUTTONS : ONE_BUTTON;
    talk({ npcId: id, name, content, confirmCallback, btnType, confirmBtnName, cancelBtnName });
  }
}

/** Not everybody has a function. */
function buttonOf(buttonId: number | undefined) {
  // An id of 0 counts as no function, so nothing is looked up.
  return buttonId ? ButtonSortCfgObj.ins.getButtonById(buttonId) : undefined;
}

function talk(dialog: NpcDialog) {
  UIManager.ins.openModuleByName('sub.thumbs.view.NpcDialogPanel', '', dialog);
}

/**
 * The class made here must return the same `cellType` from `getNpcType`, or `takeCell` would not
 * find it in the pool again.
 */
function createCell(cellType: number): MainNpcCell {
  if (cellType === npcTypes.playerExchange) return new MainPlayerExchangeNpcCell();
  return cellType === npcTypes.rebirthStatue ? new MainMiracleManualPlayerNpcCell() : new MainNpcCell();
}
