import { App, page } from 'app';
import { PopManager } from 'com/game/f1/layer/PopManager';
import { play, quiet } from 'tests/play';
import { it, vi } from 'vitest';
import { DAY, dayStart, MINUTE, resetHours, SECOND } from 'world/game/Clock';
import { pick, seeded } from 'world/game/random';
import { buttonsOn, functionsWithButton, goHome, middleOf, tap } from './hand';
import { expectNoMissedNews, expectSameAfterReload } from './lookAround';

/** `SEEDS=4,5,6 npm test -- tests/whole/midnight.test.ts` plays others. */
const SEEDS = (process.env.SEEDS ?? '1,2,3,4,5,6').split(',').map(Number);
const [NIGHTS, TAPS] = [8, 5];
const LOOK_MS = 200;
/** The client writes this at the end of each. */
const SEASON_OVER = 'the tug of war is out of season';

it.each(SEEDS)('shows after nights with the game open what a reload shows, in order %i', async (seed) => {
  vi.spyOn(Math, 'random').mockImplementation(seeded(seed));
  quiet('log', 'warn');
  const random = seeded(seed);
  const game = await play('everything', 'alliance', { language: 'en' });
  const { game: server } = game.world;
  const steps: string[] = [];
  const usual = console.error;
  console.error = (...parts) => parts[0] === SEASON_OVER || usual(...parts);

  for (let night = 0; night < NIGHTS; night++) {
    // Another language or account would begin a new session.
    App.refresh = page.refresh = () => {};
    await goHome(game, steps);
    const hour = pick(Object.values(resetHours), random);
    const evening = dayStart(server.now, hour) + DAY - MINUTE;
    if (evening > server.now) server.moveClock(evening - server.now);
    const id = pick(functionsWithButton(game), random);
    steps.push(`function ${id}, before ${hour}:00`);
    await game.open(id);
    for (let taps = 0; taps < TAPS; taps++) {
      const panel = PopManager.ins.curBox;
      const button = panel && pick(buttonsOn(panel), random);
      if (button) {
        steps.push(`${panel.debugName}: ${button.label}`);
        tap(middleOf(button));
      }
      await game.pass(LOOK_MS);
    }
    if (random() < 0.3) {
      steps.push('sleep');
      await game.sleep(2 * MINUTE);
    } else for (let seconds = 0; seconds < 70; seconds++) await game.pass(SECOND);
    expectNoMissedNews(steps);
  }
  await expectSameAfterReload(game, steps);
});
