import type { RoleBaseView } from 'com/game/battleVision/view/RoleBaseView';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import type { MainInterfaceTopUI } from 'com/game/mainTop/view/MainInterfaceTopUI';
import { NewBoxModel } from 'com/game/newBox/model/NewBoxModel';
import { TreasureBoxControl } from 'com/game/treasureBox/control/TreasureBoxControl';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { type EventDispatcher, type Method, timer } from 'engine';
import { MainRoleBaseState } from './MainRoleBaseState';
import { MainRoleDoEquipState } from './MainRoleDoEquipState';
import { MainRoleDoSellState } from './MainRoleDoSellState';
import { MainRoleFightState } from './MainRoleFightState';
import { MainRoleIdleState } from './MainRoleIdleState';
import { MainRoleSpineType, roleAnimations } from './MainRoleSpineType';
import { MainRoleView2 } from './MainRoleView2';
import { MainRoleWaitSelectState } from './MainRoleWaitSelectState';

const { stand, sleep, walk } = roleAnimations;

/** What the player's character on the main screen is doing: opens boxes, and equips or sells what was in them. */
export class MainRoleHandler {
  /** Looks for itself what there is to do. */
  static readonly state_idle = 0;
  /** Opens a box. */
  static readonly state_fight = 1;
  /** A piece waits for the player's choice. */
  static readonly state_wait_select = 2;
  static readonly state_do_sell = 3;
  static readonly state_do_equip = 4;

  readonly mainRoleView2: MainRoleView2;
  curStateHandler: MainRoleBaseState | null = null;
  /** When the last request went out that the player wanted, by the timer's clock. */
  requestTime = 0;
  curAnimIndex: number = stand;
  lastAnimIndex: number = stand;
  private _curState = MainRoleHandler.state_idle;
  private _lastState = MainRoleHandler.state_idle;
  /** Each is made when it is first entered, and kept. */
  private readonly state2Handler = new Map<number, MainRoleBaseState>();
  /** Until the character falls asleep. */
  private readonly waitToRestTime = ConfigValueHelper.getInteger(200101);

  constructor(readonly mainTop: MainInterfaceTopUI) {
    this.mainRoleView2 = new MainRoleView2(this, mainTop);
    mainTop.roleBoxScale.addChild(this.mainRoleView2);
    this.changeState(MainRoleHandler.state_idle);
  }

  get curState(): number {
    return this._curState;
  }
  get lastState(): number {
    return this._lastState;
  }
  get isSleep(): boolean {
    return this.curAnimIndex === sleep;
  }
  get isShowHorse(): boolean {
    return this.mainRoleView2.isShowHorse;
  }

  addLis() {
    for (const [source, type, listener] of this.listeners) source.on(type, this, listener);
    // A piece may have come before anybody listened.
    if (NewBoxModel.ins.mainMsg) this.onBoxInfoChange();
  }
  removeLis() {
    for (const [source, type, listener] of this.listeners) source.off(type, this, listener);
    timer.clear(this, this.rest);
  }
  destroy() {
    this.removeLis();
    this.curStateHandler?.onExit();
    this.mainRoleView2.destroy();
  }

  changeState(state: number, params: unknown = undefined) {
    if (this.curStateHandler && state === this._curState) return;
    this.curStateHandler?.onExit();
    this._lastState = this._curState;
    this._curState = state;
    const next = this.state2Handler.get(state) ?? this.createState(state);
    this.state2Handler.set(state, next);
    this.curStateHandler = next;
    next.enterParams = params;
    this.setIsShowHunhuan(false);
    next.onEnter();
  }
  /** Stops opening, to walk. */
  stopFight() {
    if (this._curState === MainRoleHandler.state_fight) this.changeState(MainRoleHandler.state_idle);
  }
  onClickOpenBox() {
    this.curStateHandler?.onClickOpenBox();
  }
  onMainBoxErrorCD() {
    this.curStateHandler?.onMainBoxErrorCD();
  }

  playRoleAnim(index: number, loop = true, rate = 1, withDesk = true) {
    this.lastAnimIndex = this.curAnimIndex;
    this.curAnimIndex = index;
    const isResting = index === MainRoleSpineType.SPINE_IDLE_AND_SLEEP;
    const shown = isResting ? stand : index;
    this.mainRoleView2.playRoleAnim(shown, loop, null, rate);
    if (withDesk) this.mainRoleView2.playDeskAnim(shown, loop, null, rate);
    timer.clear(this, this.rest);
    if (isResting) timer.once(this.waitToRestTime, this, this.rest);
    // The name above the character lies down with it.
    if (index === sleep || this.lastAnimIndex === sleep) this.mainTop.updateLayout();
  }
  playMoveAnim() {
    if (this.curAnimIndex === walk) return;
    this.mainRoleView2.playDeskAnim(stand);
    this.playRoleAnim(walk, true, 1, false);
  }
  stopMoveAnim() {
    const { SPINE_IDLE_AND_SLEEP } = MainRoleSpineType;
    if (this.curAnimIndex !== SPINE_IDLE_AND_SLEEP) this.playRoleAnim(SPINE_IDLE_AND_SLEEP, true, 1, false);
  }
  playQualityEff(hit: number) {
    this.mainRoleView2.playQualityEff(hit);
  }
  /** The icons of the waiting pieces above the character. */
  setIsShowHunhuan(isShown: boolean, isDropped = false) {
    this.mainRoleView2.setIsShowHunhuan(isShown, isDropped);
  }
  /** True faces right. */
  setDir(isRight: boolean) {
    this.mainRoleView2.setDir(isRight);
  }
  setDeskAni(desk: RoleBaseView | null) {
    this.mainRoleView2.setDeskAni(desk);
  }
  updateLayout() {
    this.mainRoleView2.updateLayout();
  }

  private get listeners(): [source: EventDispatcher, type: string, listener: Method][] {
    return [
      [NewBoxModel.ins, 'UPDATE_MAIN_MOX_INFO', this.onBoxInfoChange],
      [MainTopControl.ins, 'ON_CLICK_EQUIP', this.onClickEquip],
      [MainTopControl.ins, 'ON_CLICK_SELL', this.onClickSell],
      [TreasureBoxControl.ins, 'AUTO_DELEGATE_CHANGE', this.onAutoOpenBoxStateChange],
    ];
  }
  private onBoxInfoChange() {
    this.curStateHandler?.onBoxInfoChange();
    this.mainRoleView2.onBoxInfoChange();
  }
  private onClickEquip() {
    this.curStateHandler?.onClickEquip();
  }
  private onClickSell() {
    this.curStateHandler?.onClickSell();
  }
  private onAutoOpenBoxStateChange() {
    this.curStateHandler?.onAutoOpenBoxStateChange();
  }

  private rest() {
    this.playRoleAnim(sleep);
  }

  private createState(state: number): MainRoleBaseState {
    switch (state) {
      case MainRoleHandler.state_idle:
        return new MainRoleIdleState(this);
      case MainRoleHandler.state_fight:
        return new MainRoleFightState(this);
      case MainRoleHandler.state_wait_select:
        return new MainRoleWaitSelectState(this);
      case MainRoleHandler.state_do_sell:
        return new MainRoleDoSellState(this);
      case MainRoleHandler.state_do_equip:
        return new MainRoleDoEquipState(this);
      default:
        console.error('MainRoleHandler changeState default');
        return new MainRoleBaseState(this);
    }
  }
}
