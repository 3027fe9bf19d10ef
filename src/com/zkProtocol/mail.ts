/*
 * Delivers the mailbox and keeps it current: `SM_MailBoxVO` brings a list of mails, and
 * `SM_MailUpdate` brings mails and the ids of removed ones together. Reading acts on one id, while
 * claiming and deleting take lists.
 */
import { bool, int, itemMap, list, long, message, record, text } from 'com/common/connect/structure/declare';
import { ItemInfo } from './item';
import { I18nUtils } from './model';

// The mailbox. `size` is the number of mails in it.

export class MailRewInfoVO extends record({ itemInfos: itemMap(() => ItemInfo) }) {}

export class MailVO extends record({
  id: long,
  systeMailId: long,
  // Arrows put off reading `I18nUtils` until they are called, so the import may still be loading
  // here.
  i18nTile: () => I18nUtils,
  title: text,
  i18nContext: () => I18nUtils,
  context: text,
  sender: text,
  rewInfo: MailRewInfoVO,
  startTime: long,
  endTime: long,
  isRead: bool,
  receive: bool, // its items were taken
  logReasonId: int,
}) {}

export class SM_MailBoxVO extends message(-1701, { mails: list(MailVO), size: int }) {}

export class CM_ReadMail extends message(-1702, { id: long }) {}
export class SM_ReadMail extends message(-1703, { id: long, size: int }) {}

export class CM_RewardMail extends message(-1704, { ids: list(long) }) {}
/**
 * `size` comes along with the changes, so the count need not be worked out from the two lists.
 */
export class SM_MailUpdate extends message(-1706, { mails: list(MailVO), deleteIds: list(long), size: int }) {}

export class CM_DeleteMail extends message(-1707, { ids: list(long) }) {}

export class SM_DeleteMail extends message(-1708, {
  ids: list(long),
  size: int,
  allRemove: bool, // many at once
}) {}

export class CM_CloseWindow extends message(-1709, {}) {}
