/*
 * Plays Beast Tide through the game's own screens against a simulated server, mostly to check that
 * Auto asks for the right waves. The first test walks through fights, rewards and ranking, and the
 * last covers a defeat. Those between disturb the link or the order of messages, then count the
 * challenges sent, the waves passed or the notices shown. Several raise the player's strength
 * first, so that the waves are won.
 */
import { DungeonControl } from 'com/game/dungeon/control/DungeonControl';
import { HellRodeModel } from 'com/game/hellrode/model/HellRodeModel';
import { CM_BeastTideChallenge, SM_BeastTideInfo, SM_BeastTideServerReward } from 'com/zkProtocol/beasttide';
import { SM_EnterDungeon } from 'com/zkProtocol/dungeon';
import { finishFight, leaveResult } from 'screens/battle/testFights';
import { onScreen } from 'screens/kit/testBoard';
import { play } from 'tests/play';
import { expect, it, vi } from 'vitest';
import { TIDE_FUNCTION } from 'world/features/hellrode/content';
import { NOT_NOW, notify } from 'world/game/notices';

/**
 * The first value is the dot of the Tide tab, the second that of the Server prizes tab.
 */
const dots = () => [HellRodeModel.ins.checkHellRodeRewRed(), HellRodeModel.ins.checkHellRodeAchieveRed()];

it('goes on by itself, stops from the bar, and pays both kinds of rewards', async () => {
  const game = await play('everything', { language: 'en' });
  const model = HellRodeModel.ins;
  await game.open(TIDE_FUNCTION);
  expect(dots()).toEqual([false, false]);
  await game.tap('Auto');
  // curRound is the wave to fight next. With 2 there and the result panel closed, the second fight
  // has begun without another tap.
  await game.until(
    () => game.texts().includes('Wave 2') && !game.isOpen('FightResultWinPanel') && model.curRound === 2,
  );
  await game.tap('Stop');
  // Stop does not break off the running fight: wave 2 is still won, which moves curRound to 3, and
  // then the dungeon is left.
  await game.until(() => model.curRound === 3 && !DungeonControl.ins.curDungeon);
  await game.settle();
  // One challenge came from the tap and one from Auto. A third would mean that Stop was ignored.
  expect(game.sent(CM_BeastTideChallenge)).toHaveLength(2);
  expect(dots()).toEqual([true, true]);

  // The first Claim belongs to the personal rewards, the second to the server's. Opening Ranking
  // requests the list whose first row is checked at the end.
  onScreen('HellRodePanel').tap('Claim').tap('Server prizes').tap('Claim').tap('Ranking');
  await game.settle();
  expect(dots()).toEqual([false, false]);
  await game.receive(SM_BeastTideServerReward);
  expect(dots()).toEqual([false, true]);
  expect(model.getRewArr().map(({ res }) => res.id)).toEqual([2, 3, 1]);
  expect([model.getStartRewId(), model.getCurShowRankId(), model.getMaxRewId()]).toEqual([4, 5, 5]);
  expect(onScreen('HellRodePanel').rows[0]).toMatchObject({ rank: 1 });
});

it.each(['in a fight', 'between two'])('goes on by itself after the link was cut %s', async (moment) => {
  const game = await play('everything');
  const { beastTide, growth } = game.player.state;
  growth.strength = 1000;
  await game.open(TIDE_FUNCTION);
  await game.tap('自动');
  game.world.game.trouble.delayMs = 500;
  // For the first case the condition holds at once, so the link is cut during the fight. The other
  // waits until the dungeon has been left.
  await game.until(() => moment === 'in a fight' || !DungeonControl.ins.curDungeon);
  await game.reconnect();
  await game.until(() => beastTide.passed === 4);
  expect(game.notices).toEqual([]);
});

it('asks once, and at once, for the next wave where the server tells it before the fight', async () => {
  const game = await play('everything');
  const { player, world } = game;
  const { beastTide, growth } = player.state;
  growth.strength = 1000;
  world.game.trouble.delayMs = 500;
  // Bound before the spy takes its place, so the mock can pass messages on without calling itself.
  const send = player.send.bind(player);
  vi.spyOn(player, 'send').mockImplementation((Message, fields) => {
    // Sends the info ahead of the fight as if it were already won. With no wave passed, the fight
    // is for wave 1 and the info names 0 + 2, wave 2.
    if (Message === SM_EnterDungeon) send(SM_BeastTideInfo, { layerId: beastTide.passed + 2 });
    send(Message, fields);
  });
  await game.open(TIDE_FUNCTION);
  await game.tap('自动');
  await game.until(() => game.isOpen('FightResultWinPanel'));
  await game.until(() => !DungeonControl.ins.curDungeon);
  // The tap made one request and Auto one for the next wave. The early info must not lead to a
  // second one for the same wave.
  expect(game.sent(CM_BeastTideChallenge)).toHaveLength(2);
  await game.reconnect();
  await game.until(() => beastTide.passed === 4);
  expect(game.notices).toEqual([]);
});

it('asks again when the request was lost, though the server speaks of other things only', async () => {
  const game = await play('everything');
  const { player, world } = game;
  const { beastTide, growth } = player.state;
  growth.strength = 1000;
  const send = player.send.bind(player);
  vi.spyOn(player, 'send').mockImplementation((Message, fields) => {
    // Swallows the wave info and lets the rest through, so the client cannot learn from it that
    // its request got lost.
    if (Message !== SM_BeastTideInfo) send(Message, fields);
  });
  await game.open(TIDE_FUNCTION);
  await game.tap('自动');
  await game.until(() => game.isOpen('FightResultWinPanel'));
  // The silence covers the moment when the dungeon is left and Auto asks for the next wave, so
  // that request gets no answer.
  world.game.trouble.isSilent = true;
  await game.until(() => !DungeonControl.ins.curDungeon);
  world.game.trouble.isSilent = false;
  await game.reconnect();
  // Gives the client a message that says nothing about the tide. The second wave must be reached
  // all the same.
  notify(player, NOT_NOW);
  await game.until(() => beastTide.passed === 2);
});

it('does not begin again by itself long after another fight has taken its place', async () => {
  const game = await play('everything');
  const { trouble } = game.world.game;
  await game.open(TIDE_FUNCTION);
  await game.tap('自动');
  await game.until(() => game.isOpen('FightResultWinPanel'));
  trouble.isSilent = true;
  await game.until(() => !DungeonControl.ins.curDungeon);
  // While the tide's request is still unanswered, another dungeon opens and is left again. This
  // must end the wish to go on.
  await game.receive(SM_EnterDungeon, { dungeonType: 300, mapId: 1 });
  DungeonControl.ins.ExitDungeonMap();
  // Empties the record of sent messages. The tap on Auto had already sent a challenge, which would
  // spoil the check for an empty list below.
  game.sent();
  trouble.isSilent = false;
  await game.reconnect();
  // Leaves six seconds for a late retry to show itself.
  await game.pass(6000);
  expect(game.sent(CM_BeastTideChallenge)).toEqual([]);
});

it('asks once for a wave after the last one when the link was cut in that, whatever comes later', async () => {
  const game = await play('everything', { language: 'en' });
  const { beastTide, growth } = game.player.state;
  // Leaves waves 9 and 10 to fight, of which 10 is the last.
  beastTide.passed = 8;
  growth.strength = 10_000;
  // The state was changed on the server's side alone, so the client has to load it anew.
  await game.reload();
  await game.open(TIDE_FUNCTION);
  await game.tap('Auto');
  await game.until(() => beastTide.passed === 10);
  // Cuts the link just after the last win is counted, when the client may not know yet that no
  // wave follows.
  await game.reconnect();
  await game.pass(6000);
  await game.open(TIDE_FUNCTION);
  onScreen('HellRodePanel').tap('Claim');
  await game.pass(6000);
  await game.reconnect();
  await game.pass(6000);
  // One refusal stands for the single request for a wave that does not exist. The claim, the
  // waiting and the second reconnect must not add another.
  expect(game.notices).toEqual([NOT_NOW]);
});

it('ends Auto with a loss, and says so', async () => {
  const game = await play('level 16', { language: 'en' });
  await game.open(TIDE_FUNCTION);
  await game.tap('Auto');
  // Auto goes off by itself here, as nothing taps Stop.
  await game.until(() => !HellRodeModel.ins.isAuto);
  expect(await finishFight(game)).toBe('lost');
  expect(game.texts().join()).toContain('Auto has stopped');
  expect(game.texts('HellRodeDungeonPanel')).not.toContain('Stop');
  await leaveResult(game);
  expect(DungeonControl.ins.curDungeon).toBeNull();
});
