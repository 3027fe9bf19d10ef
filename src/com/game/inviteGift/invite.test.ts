import { PlatformWechat } from 'app';
import { BadgeEnum } from 'com/badge/BadgeEnum';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { MailModel } from 'com/game/mail/model/MailModel';
import { CM_CheckShareCode } from 'com/zkProtocol/invitegift';
import { Browser } from 'engine';
import { play } from 'tests/play';
import { expect, it, vi } from 'vitest';
import { TestPlayer } from 'world/game/testServer';
import { InviteGiftControl } from './control/InviteGiftControl';
import { InviteGiftModel } from './model/InviteGiftModel';

it('shares the code, counts a friend once, and lights the badge until the reward is mailed', async () => {
  const game = await play('level 5', { language: 'en' });
  const share = vi.spyOn(PlatformWechat.ins, 'wxShare');
  const states = () => [
    ...InviteGiftModel.ins.rows.map((row) => InviteGiftModel.ins.getTaskState(row)),
    BadgeMgr.ins.getStateByBadgeName(BadgeEnum.INVITE_GIFT_REWARD),
  ];
  await game.open(31203);
  game.world.game.trouble.delayMs = 1000;
  await game.tap('Invite');
  await game.pass(1000);
  game.world.game.trouble.delayMs = 0;
  expect(game.texts('InviteGiftPanel')).toContain('My code');
  expect([share.mock.calls, states()]).toEqual([[[`shareCode=${game.player.state.id}`]], [2, 2, false]]);

  const bob = new TestPlayer(game.world.game, 'bob');
  for (let i = 0; i < 3; i++) bob.ask(CM_CheckShareCode, { code: InviteGiftModel.ins.shareCode });
  await game.pass(1000);
  expect(states()).toEqual([1, 2, true]);
  await game.reload();
  expect([states(), MailModel.ins.mailList.length]).toEqual([[3, 2, false], 2]);
});

it('reports the code that the player came with, if any', async () => {
  const game = await play();
  for (const shareCode of [undefined, '42']) {
    PlatformWechat.ins.offlineSharedData.shareCode = shareCode;
    Browser.onMiniGame = true;
    InviteGiftControl.ins.CheckShareCode();
    Browser.onMiniGame = false;
  }
  await game.settle();
  expect(game.sent(CM_CheckShareCode).map(({ code }) => code)).toEqual(['42']);
});
