/*
 * Draws the mail list and the window of a single mail from the shared mail model, and sends what
 * the player does through the mail control. Tapping a row hands its id to the control, while the
 * window finds its mail by the current id in the model. Both watch the same refresh event. Whether
 * unclaimed rewards are left decides in both places between claiming and deleting.
 */
import type { long } from 'com/common/connect/utils/long';
import { MailControl } from 'com/game/mail/control/MailControl';
import { MailModel } from 'com/game/mail/model/MailModel';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { HtmlTextUtil } from 'com/utils/HtmlTextUtil';
import type { MailVO } from 'com/zkProtocol/mail';
import type { I18nUtils } from 'com/zkProtocol/model';
import type { Handler } from 'engine';
import { board, dialog, moment, rewards, type Screens, say } from '../kit';

const MailPanel = board(
  ({ watch }) => {
    const control = MailControl.ins;
    const mails = watch(MailModel.ins, 'DoRefreshMialInfos').mailList;
    // No mail can be in both lists, as one asks for rewards and the other for their absence. With
    // a read mail 1 and an unread mail 2, both without rewards, and a mail 3 with unclaimed ones,
    // waiting is [3] and done is [1]; mail 2 is in neither.
    const waiting = mails.filter(holdsRewards).map(({ id }) => id);
    const done = mails.filter((mail) => mail.isRead && !holdsRewards(mail)).map(({ id }) => id);
    return {
      title: say('邮件', 'Mail'),
      rows: [...mails].reverse().map((mail) => ({
        icon: 'skins/skins_icon_mail.png',
        name: wording(mail.i18nTile, mail.title),
        note: `${moment(mail.startTime)}  ${mail.sender}`,
        rewards: mail.receive ? [] : itemsOf(mail),
        dot: !mail.isRead,
        dim: done.includes(mail.id),
        button: { label: say('查看', 'Read'), quiet: mail.isRead, tap: () => control.openWin(mail.id) },
      })),
      empty: say('没有邮件', 'No mail'),
      buttons: [
        {
          label: say('删除已读', 'Delete read'),
          quiet: true,
          enabled: done.length > 0,
          tap: () => control.reqAllDeleteMail(done),
        },
        { label: say('一键领取', 'Claim all'), enabled: waiting.length > 0, tap: () => control.reqAllRewMail(waiting) },
      ],
      onClose: () => control.reqCloseMail(),
    };
  },
  // The control deletes a single mail only when the list says that it has left.
  { methods: { tweenItem: (_, _id: long, gone: Handler) => gone.run() } },
);

const MailWinPanel = dialog(({ watch }) => {
  const control = MailControl.ins;
  const model = watch(MailModel.ins, 'DoRefreshMialInfos');
  // A missing id skips the lookup, so the one check below covers both no current mail and a mail
  // that is not found.
  const mail = model.curMailUniqueId && model.getMail(model.curMailUniqueId);
  if (!mail) return null;
  return {
    title: say('邮件', 'Mail'),
    lines: [{ text: wording(mail.i18nTile, mail.title), tone: 'heading', centred: true }],
    rows: [wording(mail.i18nContext, mail.context), mail.sender && { text: `— ${mail.sender}`, tone: 'faint' }],
    pinned: [rewards(itemsOf(mail), mail.receive)],
    buttons: [
      holdsRewards(mail)
        ? { label: say('领取', 'Claim'), tap: () => control.reqRewMail(mail.id) }
        : { label: say('删除', 'Delete'), quiet: true, tap: () => control.reqDeleteMail(mail.id) },
    ],
    // For a mail already read the left side is true and no request goes out.
    onOpen: () => mail.isRead || control.reqReadMail(mail.id),
  };
});

function itemsOf({ rewInfo }: MailVO) {
  // Without reward info the result is an empty array, so callers can take its length unchecked.
  return [...(rewInfo?.itemInfos.values() ?? [])];
}

function holdsRewards(mail: MailVO): boolean {
  // The items alone do not tell, because the window goes on listing those of a claimed mail.
  return !mail.receive && itemsOf(mail).length > 0;
}

/** A mail brings either a notice with its values or its own words. */
function wording(notice: I18nUtils | null, words: string): string {
  // No notice, or one without an id, falls back to the mail's own words. Those skip plainText, so
  // a title written as "<b>Gift" keeps its characters.
  return notice?.i18nId
    ? HtmlTextUtil.plainText(NoticeControl.ins.getNoticeConfig(notice.i18nId, notice.infos))
    : words;
}

export default {
  'sub.mail.view.MailPanel': MailPanel,
  'sub.mail.view.MailWinPanel': MailWinPanel,
} satisfies Screens;
