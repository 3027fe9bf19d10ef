/*
 * Keeps each player's mailbox and answers requests to read, claim and delete. Other features hand
 * a letter to `sendMail`, which numbers and stores it and tells the player if he is online;
 * otherwise `tell` brings it with the whole box. The handlers look mails up with `find`, change
 * the stored objects and send back the new number of unread ones.
 */
import type { long } from 'com/common/connect/utils/long';
import {
  CM_DeleteMail,
  CM_ReadMail,
  CM_RewardMail,
  MailRewInfoVO,
  MailVO,
  SM_DeleteMail,
  SM_MailBoxVO,
  SM_MailUpdate,
  SM_ReadMail,
} from 'com/zkProtocol/mail';
import { DAY } from '../../game/Clock';
import { feature, on } from '../../game/feature';
import { make, toLong } from '../../game/make';
import { need, toNotice } from '../../game/notices';
import type { Player } from '../../game/Player';
import { type Goods, items, merged } from '../bag/goods';
import { reward, shownItems } from '../bag/server';
import { ticketId } from '../box/rules';
import { MAIL_FUNCTION, welcome } from './content';

/** Title and text are notices, which each client reads in its own language, or words as they stand. */
export interface Letter {
  title: number | string;
  text: number | string;
  /** What fills the places of these notices. */
  values?: (string | number | { itemId: number })[];
  /** A player's name; the game's own mails have none. */
  sender?: string;
  rewards?: Goods[];
}

export interface Mail extends Letter {
  id: number;
  sentAt: number;
  isRead: boolean;
  isReceived: boolean;
}

declare module '../../game/feature' {
  interface PlayerState {
    mail: Mail[];
    /** Mails sent to the player so far; no id comes twice. */
    mailCount: number;
  }
}

/**
 * Added to `sentAt` to give the end time that the client receives.
 */
const KEPT_MS = 30 * DAY;
const WELCOME_TICKETS = 50;

export default feature({
  functions: [MAIL_FUNCTION],
  // The welcome mail takes id 1 and `mailCount` starts at 1 to match, so the first letter sent
  // later gets 2.
  fresh: ({ now }) => ({
    mail: [toMail({ ...welcome, rewards: [items(ticketId, WELCOME_TICKETS)] }, 1, now)],
    mailCount: 1,
  }),
  tell: (player, { mail }) => player.send(SM_MailBoxVO, { mails: mail.map(toVO), size: unread(player) }),
  answers: [on(CM_ReadMail, read), on(CM_RewardMail, claim), on(CM_DeleteMail, remove)],
});

/** Reaches a player who is away, too. */
export function sendMail(player: Player, letter: Letter) {
  // The counter rises before it is used and does not fall when mails are deleted; the length of
  // the box would give ids out twice.
  const mail = toMail(letter, ++player.state.mailCount, player.game.now);
  player.state.mail.push(mail);
  if (player.isOnline) sendUpdate(player, [mail]);
}

function read({ id }: CM_ReadMail, player: Player) {
  const mail = need(find(player, [id])[0]);
  mail.isRead = true;
  player.send(SM_ReadMail, { id, size: unread(player) });
}

function claim({ ids }: CM_RewardMail, player: Player) {
  // Mails already paid or without rewards are passed over. The claim is refused only if none is
  // left, so a mixed selection still pays.
  const mails = find(player, ids).filter(({ isReceived, rewards }) => !isReceived && rewards?.length);
  need(mails.length > 0);
  // Claiming also marks as read, which lowers the unread count that `sendUpdate` sends.
  for (const mail of mails) mail.isRead = mail.isReceived = true;
  reward(player, merged(mails.flatMap(({ rewards = [] }) => rewards)));
  sendUpdate(player, mails);
}

function remove({ ids }: CM_DeleteMail, player: Player) {
  // Ids not in the box are ignored rather than refused. Rewards not yet claimed are lost with
  // their mail.
  const gone = find(player, ids);
  player.state.mail = player.state.mail.filter((mail) => !gone.includes(mail));
  player.send(SM_DeleteMail, { ids, size: unread(player), allRemove: ids.length > 1 });
}

function sendUpdate(player: Player, mails: readonly Mail[]) {
  player.send(SM_MailUpdate, { mails: mails.map(toVO), deleteIds: [], size: unread(player) });
}

/**
 * Filters the box instead of looking up each id, so an id given twice yields its mail once and
 * cannot pay double. The result has the order of the box.
 */
function find(player: Player, ids: readonly long[]): Mail[] {
  const wanted = ids.map((id) => id.toNumber());
  return player.state.mail.filter(({ id }) => wanted.includes(id));
}

function unread(player: Player): number {
  return player.state.mail.filter(({ isRead }) => !isRead).length;
}

function toMail(letter: Letter, id: number, sentAt: number): Mail {
  // The letter is spread first, so that the id, time and flags set here win over fields of the
  // same name.
  return { ...letter, id, sentAt, isRead: false, isReceived: false };
}

/**
 * A number travels as a notice in the i18n fields, a string in the plain ones, decided separately
 * for title and text. The same `values` fill both notices.
 */
function toVO({ id, title, text, values, sender = '', rewards = [], sentAt, isRead, isReceived }: Mail): MailVO {
  return make(MailVO, {
    id: toLong(id),
    ...(typeof title === 'number' ? { i18nTile: toNotice(title, values) } : { title }),
    ...(typeof text === 'number' ? { i18nContext: toNotice(text, values) } : { context: text }),
    sender,
    isRead,
    receive: isReceived,
    startTime: toLong(sentAt),
    endTime: toLong(sentAt + KEPT_MS),
    rewInfo: make(MailRewInfoVO, { itemInfos: shownItems(rewards) }),
  });
}
