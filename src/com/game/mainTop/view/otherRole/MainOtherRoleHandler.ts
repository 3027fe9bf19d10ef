/*
 * Fills the strip with other players and lets them walk. `refreshConfig` takes the schedule row in
 * force and turns the server's list into records, which keep their place even while nobody sees
 * them. `randomMove` gives one record at a time a goal, and the `walk` loop moves those records
 * towards it. `show` and `hide` lend a small stock of cells to the records near the view, keyed by
 * the record's `index`.
 */
import type { SCANTIMERESOURCE } from 'ResourceSystem/csv';
import { rowsOf } from 'ResourceSystem/data/rows';
import { gameBus } from 'com/game/common/data/gameBus';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import { MainSceneModel } from 'com/game/mainTop/model/MainSceneModel';
import type { MainInterfaceTopUI } from 'com/game/mainTop/view/MainInterfaceTopUI';
import { UserObj } from 'com/game/model/UserObj';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { timer } from 'engine';
import { isInView } from '../scene/viewWindow';
import { CELL_HEIGHT, MainOtherRoleCell } from './MainOtherRoleCell';
import type { MainOtherRoleData } from './MainOtherRoleData';
import { findGoal, placePlayers } from './placing';
import { findScan } from './schedule';

/**
 * Milliseconds between two steps; `step` needs the same value to turn a speed into a distance.
 */
const TICK = 20;
const FUNCTION = 31106;
const GROUND_Y = 180 + CELL_HEIGHT;
/** Without a pause the next walk would start at once, and so on. */
const SHORTEST_PAUSE = 1000;
const MOST_SHOWN = 5;
const MOST_PLAYERS = 100;
/** How far beside the view players are shown, and walk. */
const MARGIN = { shown: 100, walking: 200 };
/** Settings: [slowest, fastest] pixels a second, how many there are, "shortest_longest" seconds between two walks. */
const [SPEEDS, COUNT, PAUSES] = [200603, 200604, 200605];

/** Other players on the strip. The server names them; a schedule says when and where they walk about. */
export class MainOtherRoleHandler {
  private readonly cfgArr = rowsOf(CfgManager.getConfigMap('SCANTIMERESOURCE'));
  private readonly roleTotalNumLimit = ConfigValueHelper.getNumber(COUNT);
  private readonly roleNumLimitPerScreen = Math.min(MOST_SHOWN, this.roleTotalNumLimit);
  private readonly speeds: readonly number[] = ConfigValueHelper.getArray(SPEEDS);
  private readonly pauses = ConfigValueHelper.getNumberArray(PAUSES);

  /** The schedule row in force. */
  private otherPlayerConfig: SCANTIMERESOURCE | null = null;
  private allRoleDataArray: MainOtherRoleData[] = [];
  private readonly needMoveRoleDataList = new Set<MainOtherRoleData>();
  /** The cells on show by the number of their player, and those that wait, the next one first. */
  private readonly otherRoleCellMap = new Map<number, MainOtherRoleCell>();
  private readonly otherRolePool: MainOtherRoleCell[] = [];

  constructor(readonly mainTop: MainInterfaceTopUI) {
    timer.loop(TICK, this, this.walk);
    // The answer arrives later as an event. The look that follows at once serves the case that the
    // list is already there.
    MainTopControl.ins.protocol.cmLoadBackground();
    this.refreshConfig();
  }

  addLis() {
    MainTopControl.ins.on('ON_BACKGROUND_INFO_CHANGE', this, this.refreshConfig);
    // Needed only while the function is closed; `onFunctionOpen` takes the listener off again.
    if (!UIOperUtil.checkOpen(FUNCTION)) gameBus.on('UP_FUNCTION_OPEN', this, this.onFunctionOpen);
  }
  removeLis() {
    MainTopControl.ins.off('ON_BACKGROUND_INFO_CHANGE', this, this.refreshConfig);
    gameBus.off('UP_FUNCTION_OPEN', this, this.onFunctionOpen);
  }
  destroy() {
    this.removeLis();
    timer.clearAll(this);
  }

  /** Looks who should be in the scene now, and when to look again. */
  refreshConfig() {
    const players = MainSceneModel.ins.roleList;
    // Leaves before a timer is set, so without players or with the function closed the next look
    // comes from an event.
    if (!players?.length || !UIOperUtil.checkOpen(FUNCTION)) return;
    const { row, delay } = findScan(this.cfgArr);
    // The extra second carries the look past the change. The schedule counts whole minutes: at
    // 13:00:40, with a window that ends at 14:00, the delay is 3600 and the next look falls at
    // 14:00:41.
    timer.once((delay + 1) * 1000, this, this.refreshConfig);
    // While the row stays the same, everybody keeps his place and his walk, also when an event led
    // here.
    if (row === this.otherPlayerConfig) return;
    this.otherPlayerConfig = row;
    // Has to come before the new records: they count from 0 again, and `show` would take a cell
    // left under an old number for theirs.
    for (const role of this.allRoleDataArray) this.hide(role);
    this.needMoveRoleDataList.clear();
    const { personId } = UserObj.ins.playerInfo;
    // The player himself is removed before the list is cut to the total, so he uses up none of the
    // places.
    const others = players.slice(0, MOST_PLAYERS).filter(({ playerId }) => !playerId.equal(personId));
    this.allRoleDataArray = row ? placePlayers(row, others.slice(0, this.roleTotalNumLimit)) : [];
    this.refreshRoleDisplay();
    this.randomMove();
  }

  onMapPosChange() {
    this.refreshRoleDisplay();
  }
  refreshRoleDisplay() {
    // Goes in the order of the records. A cell freed by `hide` can serve a later record in the
    // same pass, an earlier one only at the next call.
    for (const role of this.allRoleDataArray) {
      if (isInView(this.mainTop, role.curPosX, MARGIN.shown)) this.show(role);
      else this.hide(role);
    }
  }

  /** Sends somebody near the view for a walk, and another one after a while. */
  randomMove() {
    const [shortest, longest] = this.pauses;
    const pause = 1000 * (shortest + Math.random() * (longest - shortest));
    // Set before anything can return, so the chain goes on even when nobody is near. A setting of
    // 2 and 4 gives 2000 to 4000 ms; both 0 and NaN fall back to the shortest pause.
    timer.once(pause || SHORTEST_PAUSE, this, this.randomMove);
    const near = this.allRoleDataArray.filter(({ curPosX }) => isInView(this.mainTop, curPosX, MARGIN.walking));
    // With nobody near the index is 0 in an empty list, which gives undefined and ends the call.
    const role = near[Math.floor(Math.random() * near.length)];
    if (!role) return;
    const [slowest, fastest] = this.speeds;
    role.nextPosX = findGoal(role, this.otherRoleCellMap.size > 0 ? this.allRoleDataArray : []);
    role.isMoveRight = role.nextPosX > role.curPosX;
    // For 50 and 90 this gives 50 up to just under 91.
    role.moveSpeed = slowest + Math.random() * (fastest - slowest + 1);
    // Somebody already on his way stays in the set once and simply turns to the new goal.
    this.needMoveRoleDataList.add(role);
  }

  private onFunctionOpen(functionIds: readonly number[]) {
    if (!functionIds.includes(FUNCTION)) return;
    gameBus.off('UP_FUNCTION_OPEN', this, this.onFunctionOpen);
    this.refreshConfig();
  }

  private walk() {
    if (this.needMoveRoleDataList.size > 0) {
      for (const role of this.needMoveRoleDataList) {
        // One who arrived in the last tick is still in the set. This tick marks him as standing
        // and takes him out, so that his cell stops the animation.
        role.isMoving = role.curPosX !== role.nextPosX;
        if (role.isMoving) step(role);
        else this.needMoveRoleDataList.delete(role);
      }
      this.refreshRoleDisplay();
    }
    // Comes after the refresh, so a cell lent in this tick gets its direction and walk at once.
    for (const cell of this.otherRoleCellMap.values()) cell.updateView();
  }

  private show(role: MainOtherRoleData) {
    const { otherRoleCellMap, roleNumLimitPerScreen, mainTop } = this;
    if (otherRoleCellMap.has(role.index) || otherRoleCellMap.size >= roleNumLimitPerScreen) return;
    const cell = this.otherRolePool.shift() ?? new MainOtherRoleCell();
    cell.pos(role.curPosX, GROUND_Y);
    mainTop.mapOtherRole.addChild(cell);
    mainTop.mainSceneMoveHandler.addToLayerList(cell);
    cell.visible = true;
    otherRoleCellMap.set(role.index, cell);
    cell.mainOtherRoleData = role;
    // A used cell may still be marked as walking from its last player; the next `updateView` sets
    // the true state.
    cell.setIsMoving(false);
    cell.setRoleInfo(role.data);
  }
  private hide(role: MainOtherRoleData) {
    const cell = this.otherRoleCellMap.get(role.index);
    if (!cell) return;
    this.otherRoleCellMap.delete(role.index);
    // Cuts the tie to the record, so the cell no longer follows it while it waits. The cell stays
    // in the layer, only invisible.
    cell.mainOtherRoleData = null;
    cell.onRecover();
    cell.visible = false;
    this.otherRolePool.push(cell);
    this.mainTop.mainSceneMoveHandler.removeToLayerList(cell);
  }
}

function step(role: MainOtherRoleData) {
  const distance = (role.moveSpeed * TICK) / 1000;
  const left = role.nextPosX - role.curPosX;
  // At 50 pixels a second a tick covers 1 pixel. A shorter rest is closed by taking the goal
  // itself, because `walk` compares the two places for equality.
  role.curPosX = Math.abs(left) <= distance ? role.nextPosX : role.curPosX + Math.sign(left) * distance;
}
