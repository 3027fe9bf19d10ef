/*
 * Keeps a player's mailbox in the saved state and answers requests to read mails, take their
 * rewards and delete them. Each answer carries the new number of unread mails, counted after the
 * change. Requests name mails by id, and `find` looks them up among the player's own, so unknown
 * ids have no effect.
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
import { give, shownItems } from './bag';
import { ticketId } from './boxRules';
import type { GameServer } from './GameServer';
import type { Goods } from './goods';
import { make, toLong } from './make';
import type { Player } from './Player';

export interface Mail {
  id: number;
  title: string;
  text: string;
  rewards: Goods[];
  /**
   * In milliseconds, as `Date.now()` gives it.
   */
  sentAt: number;
  isRead: boolean;
  isReceived: boolean;
}

const sender = '本地服';
/**
 * Thirty days in milliseconds; clients are told `sentAt` plus this as the end of a mail.
 */
const keptMs = 30 * 86_400_000;

/**
 * A new player starts with one unread mail that holds 50 tickets.
 */
export function newMail(): Mail[] {
  const rewards: Goods[] = [{ kind: 'item', id: ticketId, count: 50 }];
  const text = '欢迎来到宝箱大陆！这些锤子券送给你，祝你敲出好装备。';
  return [{ id: 1, title: '欢迎', text, rewards, sentAt: Date.now(), isRead: false, isReceived: false }];
}

export function installMail(game: GameServer) {
  game.onEntry((player) => player.send(SM_MailBoxVO, { mails: player.state.mail.map(toVO), size: unread(player) }));

  game.on(CM_ReadMail, ({ id }, player) => {
    // An unknown id leaves the loop empty, but the client still gets its answer with the current
    // count.
    for (const mail of find(player, [id])) mail.isRead = true;
    player.send(SM_ReadMail, { id, size: unread(player) });
  });
  game.on(CM_RewardMail, ({ ids }, player) => {
    // Rewards already received are left out, so asking twice gives nothing more.
    const mails = find(player, ids).filter(({ isReceived }) => !isReceived);
    for (const mail of mails) {
      // Taking a reward also counts as reading, so the number of unread mails drops with it.
      Object.assign(mail, { isRead: true, isReceived: true });
      give(player, mail.rewards);
    }
    // Lists just the mails that this request has changed, which may be none.
    player.send(SM_MailUpdate, { mails: mails.map(toVO), deleteIds: [], size: unread(player) });
  });
  game.on(CM_DeleteMail, ({ ids }, player) => {
    const gone = find(player, ids);
    // `find` returns the very objects of the mailbox, so comparing them by identity is enough.
    player.state.mail = player.state.mail.filter((mail) => !gone.includes(mail));
    player.send(SM_DeleteMail, { ids, size: unread(player), allRemove: ids.length > 1 });
  });
}

function find(player: Player, ids: readonly long[]): Mail[] {
  // `long` values are objects, and `includes` would compare them by identity; as numbers they
  // match the saved ids.
  const wanted = ids.map((id) => id.toNumber());
  // Goes through the mails, not the ids, so an id that is sent twice still yields its mail once
  // and cannot double a reward.
  return player.state.mail.filter(({ id }) => wanted.includes(id));
}

function unread(player: Player): number {
  return player.state.mail.filter(({ isRead }) => !isRead).length;
}

function toVO({ id, title, text, rewards, sentAt, isRead, isReceived }: Mail): MailVO {
  // Some fields travel under other names: `text` as `context` and `isReceived` as `receive`.
  return make(MailVO, {
    ...{ id: toLong(id), title, context: text, sender, isRead, receive: isReceived },
    ...{ startTime: toLong(sentAt), endTime: toLong(sentAt + keptMs) },
    rewInfo: make(MailRewInfoVO, { itemInfos: shownItems(rewards) }),
  });
}
