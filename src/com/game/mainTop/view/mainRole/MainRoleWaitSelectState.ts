import { ArenaNewModel } from 'com/game/arenaNew/model/ArenaNewModel';
import { EquipControl } from 'com/game/equip/control/EquipControl';
import { NewBoxModel } from 'com/game/newBox/model/NewBoxModel';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { TreasureBoxControl } from 'com/game/treasureBox/control/TreasureBoxControl';
import { Lan } from 'com/lan/Lan';
import { ZkUtil } from 'com/utils/ZkUtil';
import type { Equipment } from 'com/zkProtocol/item';
import { Handler } from 'engine';
import { MainRoleBaseState } from './MainRoleBaseState';
import { MainRoleHandler } from './MainRoleHandler';
import { roleAnimations } from './MainRoleSpineType';

const dialogTitle = 13587;
const arenaTicketsFull = 1000118;
const worsens = { text: 1000114, key: 'TreasureBoxEquipTipView_isAutoDissolve' };
const isBetter = { text: 1000109, key: 'equipSoldOut' };
const isRare = { text: 1000122, key: null };

/** A piece waits for the player's choice. When boxes open by themselves, what he does not want is sold. */
export class MainRoleWaitSelectState extends MainRoleBaseState {
  override onEnter() {
    if (!this.waitEquipment) {
      this.changeState(MainRoleHandler.state_idle);
      return;
    }
    this.mainRoleHandler.playRoleAnim(roleAnimations.stand);
    const boxes = TreasureBoxControl.ins;
    if (boxes.isAutoOpen) this.checkTickets();
    const hasJustEquipped = this.mainRoleHandler.lastState === MainRoleHandler.state_do_equip;
    const unwanted = boxes.isAutoOpen && !hasJustEquipped ? this.findUnwanted() : [];
    if (unwanted.length > 0) {
      this.changeState(MainRoleHandler.state_do_sell, unwanted);
      return;
    }
    this.setIsShowHunhuan(true);
    boxes.openCompareView();
  }

  override onBoxInfoChange() {
    if (!this.waitEquipment) this.changeState(MainRoleHandler.state_idle);
  }
  override onClickOpenBox() {
    TreasureBoxControl.ins.openCompareView();
  }
  override onAutoOpenBoxStateChange() {
    if (!TreasureBoxControl.ins.isAutoOpen) return;
    const unwanted = this.findUnwanted();
    if (unwanted.length > 0) this.changeState(MainRoleHandler.state_do_sell, unwanted);
    else this.changeState(MainRoleHandler.state_idle);
  }

  override onClickEquip() {
    const { waitEquipment } = this;
    if (!waitEquipment) {
      this.leaveWithoutPiece('MainRoleWaitSelectState onClickEquip');
      return;
    }
    const isTrade = this.playerEquipment && TreasureBoxControl.ins.isAutoDissolve;
    if (isTrade && EquipControl.ins.getChangeBattleScore(waitEquipment) < 0) {
      this.ask(worsens, MainRoleHandler.state_do_equip);
    } else this.changeState(MainRoleHandler.state_do_equip);
  }

  override onClickSell() {
    const { waitEquipment } = this;
    if (!waitEquipment) {
      this.leaveWithoutPiece('MainRoleWaitSelectState onClickSell');
      return;
    }
    const boxes = TreasureBoxControl.ins;
    const gain = EquipControl.ins.getChangeBattleScore(waitEquipment);
    if (gain >= 0 && boxes.isRareEquipment(waitEquipment.itemModelId)) {
      boxes.stopAutoOpenBox(false);
      if (boxes.compareViewIsOpen()) this.ask(isRare, MainRoleHandler.state_do_sell);
    } else if (gain > 0) this.ask(isBetter, MainRoleHandler.state_do_sell, Lan.getLan(dialogTitle));
    else this.changeState(MainRoleHandler.state_do_sell);
  }

  /** Each of the two kinds of tickets can end the automatic mode. */
  private checkTickets() {
    const boxes = TreasureBoxControl.ins;
    if (boxes.getBoxRemainCount() < 1) {
      boxes.stopWithoutTickets();
    } else if (boxes.isTicketToggle && ArenaNewModel.ins.isLimitChallengeTicket()) {
      boxes.stopAutoOpenBox(false);
      console.log('开箱 --- 挑战券满');
      NoticeControl.ins.noticeConfig(arenaTicketsFull);
    }
  }

  private findUnwanted(): Equipment[] {
    return NewBoxModel.ins
      .getBoxFreeEquipmentList()
      .filter((piece) => !TreasureBoxControl.ins.isEquipmentSatisfy(piece));
  }

  private leaveWithoutPiece(place: string) {
    console.log(place);
    this.changeState(MainRoleHandler.state_idle);
  }

  private ask({ text, key }: { text: number; key: string | null }, next: number, title = '') {
    const yes = Handler.create(this, this.confirm, [next]);
    ZkUtil.showMsgBox(NoticeControl.ins.getNoticeConfig(text), yes, null, key, -1, title);
  }
  /** Much can happen before the player answers. */
  private confirm(next: number) {
    if (this.mainRoleHandler.curState === MainRoleHandler.state_wait_select) this.changeState(next);
  }
}
