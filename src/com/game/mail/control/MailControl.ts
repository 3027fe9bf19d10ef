import type { long } from 'com/common/connect/utils/long';
import { UIManager } from 'com/f1/ui/UIManager';
import { MailModel } from 'com/game/mail/model/MailModel';
import { MailProtocol } from 'com/game/mail/protocol/MailProtocol';
import { Handler, single } from 'engine';

const LIST = 'sub.mail.view.MailPanel';
const MAIL = 'sub.mail.view.MailWinPanel';

/** The mailbox: its two screens, and what they ask the server. */
export class MailControl {
  static get ins() {
    return single(MailControl);
  }

  private readonly protocol = new MailProtocol();

  openMailPanel(flag = false) {
    UIManager.ins.openModuleByName(LIST, 'showTagBar', flag);
  }
  close() {
    UIManager.ins.closeModuleByName(LIST);
  }
  openWin(id: long) {
    MailModel.ins.curMailUniqueId = id;
    UIManager.ins.openModuleByName(MAIL);
  }
  showOneMail(id: long) {
    this.openWin(id);
  }
  closeWin() {
    UIManager.ins.closeModuleByName(MAIL);
  }

  // What the server has answered, for the screens that are open.

  rewUpdate() {
    UIManager.ins.upModuleData(MAIL, 'rewUpdate');
  }
  updateMailList() {
    UIManager.ins.upModuleData(LIST, 'upEmaildataInfo');
  }
  updateDeleteMailListView() {
    if (UIManager.ins.getModuleIsOpen(LIST)) this.closeWin();
  }
  animation(id: long) {
    UIManager.ins.upModuleData(LIST, 'animation', id);
  }

  reqReadMail(id: long) {
    this.protocol.reqReadMail(id);
  }
  reqRewMail(id: long) {
    this.reqAllRewMail([id]);
  }
  reqAllRewMail(ids: long[]) {
    this.protocol.reqRewardMail(ids);
  }
  /** The mail leaves the list screen first. */
  reqDeleteMail(id: long) {
    const gone = Handler.create(this, this.reqAllDeleteMail, [[id]]);
    UIManager.ins.getModuleByName(LIST)?.tweenItem?.(id, gone);
  }
  reqAllDeleteMail(ids: long[]) {
    this.protocol.reqDeleteMail(ids);
  }
  reqCloseMail() {
    this.protocol.reqCloseMail();
  }
}
