import { DungeonControl } from 'com/game/dungeon/control/DungeonControl';
import { GatherActivityModel } from 'com/game/gatherActivity/model/GatherActivityModel';
import { onScreen } from 'screens/kit/testBoard';
import { play } from 'tests/play';
import { expect, it, vi } from 'vitest';
import { isInDungeon } from 'world/features/battle/challenge';
import { NOT_NEXT } from 'world/features/kelderChallenge/content';
import { KelderChallengeControl } from './KelderChallengeControl';

const COLLEGE = 31214;
const WIN = 'FightResultWinPanel';

it.each([
  [10076, 'Monsters', 20],
  [10241, 'Desires', 27],
])(
  'leads from the college along the bosses of activity %i, up to the last, who wins',
  async (activityId, tab, kind) => {
    const game = await play('everything', 'event 31257', { language: 'en' });
    const { model, protocol } = KelderChallengeControl.ins;
    const failure = vi.spyOn(DungeonControl.ins, 'OpenCommonFailedPanel');
    const boss = (place: number) => activityId * 1000 + 300 + place;
    await game.open(COLLEGE);
    await game.tap('Go', 'Boss Challenges');
    onScreen('KelderMainView').tap(tab).tap('Challenge', 'The Novice');
    await game.until(() => game.isOpen(WIN));
    expect(game.screen<any>(WIN).itemInfos).toMatchObject([{ item: { itemModelId: 2, num: 1000 } }]);
    game.screen(WIN).close();
    await game.settle();
    expect([
      model.getNowIndex(activityId),
      model.getIsKill(activityId, boss(0)),
      model.getIsKill(activityId, boss(1)),
    ]).toEqual([1, 0, 1]);

    protocol.toChallengeByActId(boss(2), activityId);
    await game.settle();
    expect(game.notices.at(-1)).toBe(NOT_NEXT);
    game.player.state.beatenBosses[activityId].push(boss(1));
    protocol.toChallengeByActId(boss(2), activityId);
    await game.until(() => failure.mock.calls.length > 0);
    expect(failure.mock.calls[0][0]).toBe(kind);
    failure.mock.calls[0][1]?.run();
    await game.settle();
    expect([isInDungeon(game.player), game.isOpen('KelderCollegeMainPanel')]).toEqual([false, true]);
  },
);

it('lights the dot of the monsters until they are looked at that day, and knows the buttons of the college', async () => {
  const game = await play('level 20', 'event 31031');
  const { model } = KelderChallengeControl.ins;
  model.updateInfo(10076, [10076300]);
  expect(model.checkChallengeRed()).toBe(true);
  model.isChallengeToday = true;
  expect(model.checkChallengeRed()).toBe(false);
  game.player.state.beatenBosses[10076].push(10076300);
  await game.run('time +1d');
  expect(model.checkChallengeRed()).toBe(true);
  expect([31031, COLLEGE].map((id) => GatherActivityModel.ins.isKelderAct(id))).toEqual([true, false]);
});
