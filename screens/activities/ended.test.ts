/*
 * Opens event screens, then starts another event so that the first one ends while its screen is
 * still up. The first table expects nothing but tabs to remain tappable; the second lists what may
 * stay, such as rankings and shops. Both compare the labels of the tap targets in order, so one
 * extra button fails the test.
 */
import { play } from 'tests/play';
import { expect, it } from 'vitest';
import { onScreen } from '../kit/testBoard';

it.each([
  ['with draws, a pass and packs', 31300, 31257, 'GlazedPagodaMainPanel'],
  ['with cards to turn', 31239, 31031, 'GodOfCookerLotteryMainView'],
  ['without an activity', 31270, 31101, 'GlobalChampionshipMainPanel'],
])(
  'an event %s that ends in front of the player takes no more taps but for its tabs',
  async (_, id, successor, name) => {
    const game = await play('everything', `event ${id}`, { language: 'en' });
    await game.open(id);
    const screen = onScreen(name);
    const tabs = () => screen.shown.tabs.map(({ label }) => label);
    const targets = () => screen.targets.map(({ label }) => label);
    // Makes sure that there was something else to tap before, or the comparison after the end
    // would prove nothing.
    expect(targets()).not.toEqual(tabs());

    await game.run(`event ${successor}`);
    expect(screen.text).toContain('The event is over');
    expect(screen.text).not.toContain('•');
    expect(targets()).toEqual(tabs());
    // Visits each tab in turn, since another page could still offer buttons. A tap that returns a
    // falsy value fails too.
    for (const tab of tabs()) expect(screen.tap(tab) && targets()).toEqual(tabs());
  },
);

it.each([
  ['a war', 31291, 31272, 'KelderWarMainPanel', ['Rankings', 'Shop']],
  ['a sale', 31280, 31108, 'FlashSalePanel', ['Buyers']],
  ['a contest', 31101, 31270, 'MostHeroMainView', ['Stages', 'Tasks', 'Packs', 'Final', 'Overall']],
  ['a ranking', 31218, 31101, 'GoalActivityMainPanel', ['Ranking', 'Tasks', 'Packs', 'More']],
])('%s that has ended keeps its rankings, and the shop for what was earned', async (_, id, successor, name, left) => {
  const game = await play('everything', 'alliance', `event ${id}`, { language: 'en' });
  await game.open(id);
  await game.run(`event ${successor}`);
  const screen = onScreen(name);
  // In the case that expects More, the Ranking tab has to be chosen first.
  if (left.includes('More')) screen.tap('Ranking');
  await game.settle();
  expect(screen.text).toContain('The event is over');
  expect(screen.targets.map(({ label }) => label)).toEqual(left);
});
