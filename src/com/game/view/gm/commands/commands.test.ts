/*
 * Types commands into a running client and checks what they have changed there, be it a position,
 * a panel, a stored value or a message to the server.
 */
import { Connecter } from 'com/common/connect/Connecter';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import { GMClientHelper } from 'com/game/view/gm/GMClientHelper';
import { CM_GMCommand } from 'com/zkProtocol/gm';
import { CM_Reconnect } from 'com/zkProtocol/player';
import { LocalStorage } from 'engine';
import { play } from 'tests/play';
import { expect, it } from 'vitest';

it('the commands act on the running client', async () => {
  const game = await play('everything');
  // Fails for a line that is no command, and gives the others 1.5 seconds to take effect.
  const type = async (line: string) => {
    expect(GMClientHelper.doGM(line)).toBe(true);
    await game.pass(1500);
  };

  await type('moveto 300');
  expect(MainTopControl.ins.mainTopBox?.mainSceneMoveHandler?.curPosX).toBe(300);

  await type('open sub.mail.view.MailPanel');
  expect(game.isOpen('MailPanel')).toBe(true);
  await type('delay 1');
  expect(game.isOpen('MailPanel')).toBe(false);

  await type('gamelog max(1, 5) + 0.25');
  expect(game.texts()).toContain('5.25');

  // The first line puts 1 and 2 on the list, the second takes 1 off again.
  await type('unprintid 1,2');
  await type('unprintid 1');
  expect([Connecter.unPrintIds, LocalStorage.getItem('unPrintIds')]).toEqual([['2'], '2']);

  // The mark is dropped, and the line is sent in lower case.
  await type('!AddExp 100');
  expect(game.sent(CM_GMCommand)).toMatchObject([{ command: 'addexp 100' }]);
  await type('testreconnect 500');
  expect(game.sent(CM_Reconnect)).toHaveLength(1);
});
