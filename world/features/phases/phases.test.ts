/*
 * Checks how a timetable of two phases is kept for one player, with fake timers in place of the
 * real clock. The helper builds a server with that timetable and gathers a story: a line when a
 * phase ends, and a line when the fair is told. The tests type commands as the player and compare
 * the story, whose first line comes from his entry.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { HOUR, MINUTE, SECOND } from '../../game/Clock';
import { feature } from '../../game/feature';
import { noticesIn, TestPlayer, testServer } from '../../game/testServer';
import { phaseOf } from './server';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/** A player at a fair that is open for an hour and closed for a minute, and what happens to him. */
function atTheFair() {
  const story: string[] = [];
  const fair = feature({
    timetables: {
      fair: {
        phases: [
          ['open', HOUR],
          ['closed', MINUTE],
        ],
        ended: (_, name) => story.push(`${name} ends`),
      },
    },
    tell(player) {
      const { name, round, end } = phaseOf(player, 'fair');
      story.push(`${name} ${round} for ${(end - player.game.now) / SECOND}s`);
    },
  });
  return { ann: new TestPlayer(testServer({ features: { fair } })), story };
}

test('the command lets the real countdown run out, and each change is seen to once and then told', () => {
  const { ann, story } = atTheFair();
  ann.type('phase Fair');
  vi.advanceTimersByTime(8 * SECOND);
  // Three seconds of the closed phase have passed, so 57 are left; with 0 it is over at once and
  // round 2 begins.
  ann.type('phase fair 0');
  expect(story).toEqual([
    'open 1 for 3600s',
    'open 1 for 5s',
    'open ends',
    'closed 1 for 60s',
    'closed ends',
    'open 2 for 3600s',
  ]);
});

// A round lasts 61 minutes, so 305 minutes are five rounds, or ten ended phases. Only the last two
// are made up for, and round 6 has just begun.
test('of a long jump only the last round is made up for', () => {
  const { ann, story } = atTheFair();
  ann.type('time +305m');
  expect(story.slice(1)).toEqual(['open ends', 'closed ends', 'open 6 for 3600s']);
});

// Inherited property names are no modes, and 3601 seconds are one more than the open phase lasts.
test.each(['phase', 'phase constructor', 'phase fair soon', 'phase fair 3601'])('"%s" changes nothing', (line) => {
  const { ann, story } = atTheFair();
  expect(noticesIn(ann.type(line))).toHaveLength(1);
  expect(story).toHaveLength(1);
});
