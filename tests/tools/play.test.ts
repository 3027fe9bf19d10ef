/*
 * Tests the play harness itself. Each test starts its own game with play(), drives it through
 * steps such as open, tap, pass, cut and reload, and then compares what the client's own
 * singletons hold with the requests that game.sent reports. No test relies on another having run
 * before.
 */
import { BagModel } from 'com/game/bag/model/BagModel';
import { MailControl } from 'com/game/mail/control/MailControl';
import { MailModel } from 'com/game/mail/model/MailModel';
import { UserObj } from 'com/game/model/UserObj';
import { ToolKit } from 'com/utils/ToolKit';
import { CM_RewardMail, SM_MailBoxVO } from 'com/zkProtocol/mail';
import { CM_Reconnect } from 'com/zkProtocol/player';
import { Box, LocalStorage, stage, timer } from 'engine';
import { play, quiet } from 'tests/play';
import { expect, it, vi } from 'vitest';

const MAIL = 30036;
const TICKET = 10000;
const HOUR = 3_600_000;

/**
 * Reads the client's bag, not the world's, so a change shows that the server's message has been
 * handled.
 */
const tickets = () => BagModel.ins.getItemNumByModelId(TICKET);

it('plays a feature from its button to its reward', async () => {
  const game = await play('level 5', { language: 'en' });
  expect(UserObj.ins.playerInfo.level).toBe(5);
  const before = tickets();
  await game.open(MAIL);
  await game.tap('Read');
  expect(game.opened).toEqual(['MailPanel', 'MailWinPanel']);
  expect(game.texts('MailWinPanel')).toContain('Claim');
  await game.tap('Claim');
  expect(game.sent(CM_RewardMail)).toHaveLength(1);
  // Asking for one class leaves the other names in place; asking without one empties the record,
  // so the next check finds nothing.
  expect(game.sent()).toContain('CM_ReadMail');
  expect(game.sent()).toEqual([]);
  expect(tickets()).toBeGreaterThan(before);
  await expect(game.tap('Claim all')).rejects.toThrow('disabled');
  await expect(game.tap('Nonsense')).rejects.toThrow('is not among');
});

it('holds requests back while the line is down', async () => {
  const game = await play();
  await game.cut();
  MailControl.ins.reqRewMail(MailModel.ins.mailList[0].id);
  await game.pass(2000);
  expect(game.sent()).toEqual([]);
  await game.reconnect();
  expect(game.sent(CM_Reconnect)).toHaveLength(1);
  const before = tickets();
  await game.run(`addItem ${TICKET} 7`);
  expect(tickets()).toBe(before + 7);
});

it('moves the clocks of client and world together', async () => {
  const at = '2027-01-01T00:00:00Z';
  const game = await play({ at });
  await game.pass(2 * HOUR);
  // Two digits allow a drift of less than 0.005 hours, or 18 seconds; the three hours added below
  // make 5.
  expect((ToolKit.getServerTimeMS() - Date.parse(at)) / HOUR).toBeCloseTo(2, 2);
  await game.run('time +3h');
  expect((ToolKit.getServerTimeMS() - Date.parse(at)) / HOUR).toBeCloseTo(5, 2);
  expect(game.sent(CM_Reconnect)).toEqual([]);
  await expect(game.run('time soon')).rejects.toThrow('was refused');
});

it('keeps the world and the storage over a reload, and nothing of the client', async () => {
  const game = await play();
  const tick = vi.fn();
  timer.loop(100, null, tick);
  LocalStorage.setItem('kept', 'yes');
  // Empties the list on the client alone. The world still has the mail, so one is there again
  // after the reload.
  await game.receive(SM_MailBoxVO, { mails: [] });
  expect(MailModel.ins.mailList).toEqual([]);
  const addBox = (onResize = vi.fn()) => {
    stage.addChild(new Box()).on('resize', null, onResize).setSize(40, 30);
    return onResize;
  };
  addBox();
  await game.reload();
  // Only calls after the reload count; a surviving loop of 100 ms would make about ten in the
  // second that follows.
  tick.mockClear();
  const resized = addBox();
  await game.pass(1000);
  expect(tick).not.toHaveBeenCalled();
  // Also when the old client still had something to lay out.
  expect(resized).toHaveBeenCalled();
  expect([MailModel.ins.mailList.length, LocalStorage.getItem('kept')]).toEqual([1, 'yes']);
});

/**
 * Returns before the answer has been handled, so a caller can still announce the error with
 * quiet() before settling.
 */
async function breakHandler() {
  const game = await play();
  vi.spyOn(MailModel.prototype, 'updateMail').mockImplementation(() => {
    throw new Error('broken');
  });
  MailControl.ins.reqRewMail(MailModel.ins.mailList[0].id);
  return game;
}

it.fails('fails a test in which a handler throws', async () => {
  await (await breakHandler()).settle();
});

it('lets a test announce that error', async () => {
  const game = await breakHandler();
  const errors = quiet();
  await game.settle();
  expect(errors).toHaveBeenCalledOnce();
});
