/*
 * Plays the mail screens and compares what they show with the bag, the reward panel and the
 * messages sent. The first test keeps the order of reading, claiming and deleting, since the
 * window offers Delete only when nothing is left to claim. The second mixes mails with and without
 * rewards to try the buttons that act on many.
 */
import { BagModel } from 'com/game/bag/model/BagModel';
import type { RewardPanel } from 'screens/items/RewardPanel';
import { onScreen } from 'screens/kit/testBoard';
import { type Play, play } from 'tests/play';
import { expect, it } from 'vitest';
import { items } from 'world/features/bag/goods';
import { MAIL_FUNCTION } from 'world/features/mail/content';
import { sendMail } from 'world/features/mail/server';

const [TICKET, HOURGLASS] = [10000, 10104];
const tickets = () => BagModel.ins.getItemNumByModelId(TICKET);
const shownRewards = (game: Play) =>
  game.screen<RewardPanel>('TreasureBoxRewardPanel').itemInfos.map(({ item }) => [item?.itemModelId, item?.num]);

it('reads, claims and deletes a mail', async () => {
  const game = await play({ language: 'en' });
  const before = tickets();
  await game.open(MAIL_FUNCTION);
  await game.tap('Read');
  expect(onScreen('MailPanel').rows).toMatchObject([{ name: 'Welcome', dot: false }]);
  await game.tap('Claim');
  expect([tickets(), shownRewards(game)]).toEqual([before + 50, [[TICKET, 50]]]);
  await game.tap('Delete');
  expect(game.isOpen('MailWinPanel')).toBe(false);
  expect(onScreen('MailPanel').text).toBe('Mail\nNo mail\n(Delete read) (Claim all)');
  onScreen('MailPanel').close();
  await game.settle();
  expect(game.sent()).toEqual(expect.arrayContaining(['CM_ReadMail', 'CM_DeleteMail', 'CM_CloseWindow']));
});

it('shows new mails first and as they were written, and deletes none that is unread or holds rewards', async () => {
  const game = await play({ language: 'en' });
  await game.open(MAIL_FUNCTION);
  sendMail(game.player, { title: '<b>Gift', text: 'a <b', sender: 'Ann', rewards: [items(TICKET, 3)] });
  sendMail(game.player, { title: 'News', text: 'Rain' });
  sendMail(game.player, { title: 'Gift', text: 'b', rewards: [items(TICKET, 2), items(HOURGLASS, 1)] });
  await game.settle();
  await game.tap('Read', '<b>Gift');
  expect(game.texts('MailWinPanel')).toEqual(expect.arrayContaining(['<b>Gift', 'a <b']));
  onScreen('MailWinPanel').close();
  const list = onScreen('MailPanel');
  // Delete read is still disabled here: the one mail that was opened holds its 3 tickets.
  expect(list.text).toContain('(Delete read) [Claim all]');
  await game.tap('Claim all');
  // The 55 tickets are the 50 of the welcome mail plus 3 and 2 from the gifts, added up in one
  // entry.
  expect(shownRewards(game)).toEqual([
    [TICKET, 55],
    [HOURGLASS, 1],
  ]);
  await game.tap('Delete read');
  // News was never opened, so it stays. The welcome mail and the second gift were not opened
  // either, yet they go, so claiming has marked them as read.
  expect(list.rows.map(({ name }) => name)).toEqual(['News']);
});
