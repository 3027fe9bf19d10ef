/*
 * Follows one mailbox through deletion, delivery while online and offline, and a repeated claim.
 */
import { CM_DeleteMail, CM_RewardMail, SM_MailBoxVO, SM_MailUpdate } from 'com/zkProtocol/mail';
import { expect, it } from 'vitest';
import { toLong } from '../../game/make';
import { NOT_NOW } from '../../game/notices';
import { noticesIn, only, TestPlayer, testServer } from '../../game/testServer';
import { items } from '../bag/goods';
import { countOf } from '../bag/server';
import { ticketId } from '../box/rules';
import { sendMail } from './server';

const letter = { title: 'Hello', text: 'For you', rewards: [items(ticketId, 7)] };

it('delivers at once or at the next entry, never under a used id, and pays once', () => {
  const game = testServer();
  const first = new TestPlayer(game);
  first.ask(CM_DeleteMail, { ids: [toLong(1)] });
  sendMail(first.player, letter);
  // Size 1 counts the new mail alone: the unread welcome mail was deleted and no longer counts.
  expect(only(SM_MailUpdate, first.heard())).toMatchObject([{ mails: [{ title: 'Hello' }], size: 1 }]);
  // Without a link the player is offline, so the next mail is only stored.
  first.player.link = null;
  sendMail(first.player, letter);

  const ann = new TestPlayer(game);
  const ids = only(SM_MailBoxVO, ann.heard())[0].mails.map(({ id }) => id);
  // Id 1 belonged to the deleted welcome mail and is not given out again.
  expect(ids.map(String)).toEqual(['2', '3']);
  expect(noticesIn(ann.ask(CM_RewardMail, { ids }))).toEqual([]);
  expect(noticesIn(ann.ask(CM_RewardMail, { ids }))).toEqual([NOT_NOW]);
  // Two letters with 7 tickets each add 14 to the 100 held before. The welcome tickets went with
  // their mail, and the refused second claim added nothing.
  expect(countOf(ann.player, ticketId)).toBe(114);
});
