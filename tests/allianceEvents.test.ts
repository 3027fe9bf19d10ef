/*
 * Takes two members of one alliance through a shared rally task and then a hunt. Both clients stay
 * open at once, so what ann does must show up at bob's without him asking. Progress and time are
 * pushed forward on the server, while the results are read from the screens.
 */
import { MOBILIZATION_FUNCTION } from 'com/game/allianceMobilization/model/codes';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import type { ReddotControl } from 'com/game/reddot/ReddotControl';
import { it } from 'vitest';
import { ALLIANCE_FUNCTION } from 'world/features/alliance/content';
import { count } from 'world/features/task/server';
import { MINUTE } from 'world/game/Clock';
import { type Holding, partOf } from './client';
import { visit } from './visit';

declare const com: Holding<'game.reddot.ReddotControl', typeof ReddotControl>;

const member = ['level 8', 'alliance', `event ${MOBILIZATION_FUNCTION}`];

it('lets two members share a task of the rally, and hunt together', async () => {
  await visit({ language: 'en', commands: member }, async (ann) => {
    const bob = await ann.join('bob', ...member);
    // The condition runs in the page, so path and value travel as arguments; the inner `value` is
    // that copy.
    const taskDot = (value: number) =>
      ann.client.until(({ path, value }) => com.game.reddot.ReddotControl.ins.GetValue(path) === value, {
        path: ReddotConst.ALLIANCE_MOBILIZATION_TASK,
        value,
      });

    await Promise.all([ann, bob].map((player) => player.open(MOBILIZATION_FUNCTION)));
    await ann.tap('Take', 'Public');
    await bob.sees(`Taken by ${ann.player.state.name}`);
    // Adds the progress on the server instead of opening four boxes. The red dot then tells ann
    // that the reward is ready.
    count(ann.player, 'OPEN_BOX', 4);
    await taskDot(1);
    await ann.tap('Claim');
    await taskDot(0);
    await ann.sees('10 / 10');
    // The first number is the same for both, but the second stays 0 for bob, who has claimed
    // nothing.
    await bob.sees('10 / 0');
    await bob.close();
    // The reward lies above the screen, and takes the first taps.
    while ((await ann.texts()).includes('10 / 10')) {
      await ann.close();
      await ann.pass(500);
    }

    await ann.open(ALLIANCE_FUNCTION);
    await ann.tap('Hunt');
    await ann.tap('Lead');
    await ann.sees('Gathering');
    // A slow machine may need more than the team's usual wait.
    ann.world.game.shared.hunts.running[0].dueAt += MINUTE;
    await bob.client.tap(partOf, ['com.game.mainTop.view.MainInterfaceTopUI', 'massBtn']);
    await bob.tap('Join');
    await ann.sees('bob');
    // The clock jumps after ann has seen bob join, so the hunt takes place with both of them.
    await ann.run('time +80s');
    for (const player of [ann, bob]) await player.sees('The beast is down!');
  });
});
