import type { RoleBaseView } from 'com/game/battleVision/view/RoleBaseView';
import type { MainInterfaceTopUI } from 'com/game/mainTop/view/MainInterfaceTopUI';
import { pending } from 'engine';

/** What the player's character on the main screen is doing. */
export class MainRoleHandler {
  /** Looks for itself what there is to do. */
  static readonly state_idle = 0;
  /** Opens a box. */
  static readonly state_fight = 1;
  /** A piece waits for the player's choice. */
  static readonly state_wait_select = 2;
  static readonly state_do_sell = 3;
  static readonly state_do_equip = 4;

  curState = MainRoleHandler.state_idle;
  lastState = MainRoleHandler.state_idle;

  constructor(readonly mainTop: MainInterfaceTopUI) {}

  get isSleep(): boolean {
    return pending('MainRoleHandler.isSleep') ?? false;
  }
  get isShowHorse(): boolean {
    return pending('MainRoleHandler.isShowHorse') ?? false;
  }

  addLis(): void {
    return pending('MainRoleHandler.addLis');
  }
  removeLis(): void {
    return pending('MainRoleHandler.removeLis');
  }
  destroy(): void {
    return pending('MainRoleHandler.destroy');
  }

  changeState(_state: number, _params?: unknown): void {
    return pending('MainRoleHandler.changeState');
  }
  /** Stops opening, to walk. */
  stopFight(): void {
    return pending('MainRoleHandler.stopFight');
  }
  onClickOpenBox(): void {
    return pending('MainRoleHandler.onClickOpenBox');
  }
  onMainBoxErrorCD(): void {
    return pending('MainRoleHandler.onMainBoxErrorCD');
  }

  playRoleAnim(_index: number, _loop = true, _rate = 1, _withDesk = true): void {
    return pending('MainRoleHandler.playRoleAnim');
  }
  playMoveAnim(): void {
    return pending('MainRoleHandler.playMoveAnim');
  }
  stopMoveAnim(): void {
    return pending('MainRoleHandler.stopMoveAnim');
  }
  /** True faces right. */
  setDir(_isRight: boolean): void {
    return pending('MainRoleHandler.setDir');
  }
  setDeskAni(_desk: RoleBaseView | null): void {
    return pending('MainRoleHandler.setDeskAni');
  }
  updateLayout(): void {
    return pending('MainRoleHandler.updateLayout');
  }
}
