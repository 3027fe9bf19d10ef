import { TreasureBoxControl } from 'com/game/treasureBox/control/TreasureBoxControl';
import { MainRoleBaseState } from './MainRoleBaseState';
import { MainRoleHandler } from './MainRoleHandler';
import { MainRoleSpineType } from './MainRoleSpineType';

/** Looks for itself what there is to do, and rests if there is nothing. */
export class MainRoleIdleState extends MainRoleBaseState {
  override onEnter() {
    if (this.waitEquipment || TreasureBoxControl.ins.isAutoOpen) this.goOn();
    else this.mainRoleHandler.playRoleAnim(MainRoleSpineType.SPINE_IDLE_AND_SLEEP);
  }
  override onBoxInfoChange() {
    if (this.waitEquipment) this.goOn();
  }
  override onClickOpenBox() {
    this.goOn();
  }
  override onAutoOpenBoxStateChange() {
    if (TreasureBoxControl.ins.isAutoOpen) this.goOn();
  }

  private goOn() {
    this.changeState(this.waitEquipment ? MainRoleHandler.state_wait_select : MainRoleHandler.state_fight);
  }
}
