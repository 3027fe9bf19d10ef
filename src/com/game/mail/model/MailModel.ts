import { ConfigCfgObj } from 'ResourceSystem/data/ConfigCfgObj';
import { long } from 'com/common/connect/utils/long';
import { Game } from 'com/Game';
import { MailControl } from 'com/game/mail/control/MailControl';
import { GameMenuModel } from 'com/game/mainview/gamemenu/GameMenuModel';
import type { MailVO } from 'com/zkProtocol/mail';
import { EventDispatcher, single } from 'engine';

const MAIL = 30036;
/** Notices that are hidden where payments are off. */
const PAYMENT_NOTICES = 13120;

/** The player's mails. Raises "DoRefreshMialInfos" after every answer of the server. */
export class MailModel extends EventDispatcher<'DoRefreshMialInfos'> {
  static get ins() {
    return single(MailModel);
  }

  mailList: MailVO[] = [];
  /** The mail that the mail screen shows. */
  curMailUniqueId: long | null = null;
  /** What `checkIsAward` last found. */
  isAward = false;
  mailGetSts = false;
  private _mailSize = 0;

  /** The number that came with the server's last answer. */
  get mailSize(): number {
    return this._mailSize;
  }
  set mailSize(size: number) {
    this._mailSize = size;
    GameMenuModel.ins.setRed(MAIL, this.getMailRedNum(), true);
    this.event('DoRefreshMialInfos');
  }

  setData(mails: MailVO[], size: number) {
    this.mailList = mails;
    this.mailSize = size;
  }
  getMail(id: long): MailVO | undefined {
    return this.mailList[this.indexOf(id)];
  }
  /** How many are not read yet. */
  getMailRedNum(): number {
    return this.mailList.filter(({ isRead }) => !isRead).length;
  }

  readMail(id: long) {
    const mail = this.getMail(id);
    if (mail) mail.isRead = true;
  }
  /** Single mails leave the list screen one by one. */
  deleteMail(ids: readonly long[], isAll: boolean) {
    this.mailList = this.mailList.filter(({ id }) => long.indexOf(ids, id) < 0);
    if (!isAll) for (const id of ids) MailControl.ins.animation(id);
  }
  updateMail(mails: readonly MailVO[], deletedIds: readonly long[]) {
    for (const mail of mails) {
      const at = this.indexOf(mail.id);
      if (at < 0) this.mailList.push(mail);
      else this.mailList[at] = mail;
    }
    this.mailList = this.mailList.filter(({ id }) => long.indexOf(deletedIds, id) < 0);
  }

  /** Some mail holds rewards to take. */
  checkIsAward(): boolean {
    this.isAward = this.mailList.some(({ receive, rewInfo }) => !receive && (rewInfo?.itemInfos.size ?? 0) > 0);
    return this.isAward;
  }
  checkHasItem(itemModelId: number): boolean {
    const itemsOf = ({ rewInfo }: MailVO) => [...(rewInfo?.itemInfos.values() ?? [])];
    return this.mailList.some((mail) => itemsOf(mail).some((item) => item.itemModelId === itemModelId));
  }

  /** Where payments are off, mails about them are deleted unseen. */
  filterPayMail(mails: readonly MailVO[]): MailVO[] {
    if (Game.isSupportP()) return [...mails];
    const notices: readonly number[] = ConfigCfgObj.ins.getArray(PAYMENT_NOTICES);
    const isHidden = ({ i18nTile, i18nContext }: MailVO) =>
      [i18nTile, i18nContext].some((text) => text !== null && notices.includes(text.i18nId));
    const hidden = mails.filter(isHidden);
    if (hidden.length > 0) MailControl.ins.reqAllDeleteMail(hidden.map(({ id }) => id));
    return mails.filter((mail) => !hidden.includes(mail));
  }

  private indexOf(id: long): number {
    return long.indexOf(
      this.mailList.map((mail) => mail.id),
      id,
    );
  }
}
