/*
 * Checks the order and the occasions in which a world tells its features, together with opening
 * conditions, daily resets, alarms and start-up errors. Trial features leave their marks as
 * `SM_PromptRefresh` messages, and `story` boils down what a player has heard to a list of words,
 * so a test compares whole sequences. The clock is faked: `vi.advanceTimersByTime` lets real time
 * pass, while typed `time +...` commands shift the world's clock alone. The last test reads the
 * sources of the features instead of running them.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Message } from 'com/common/connect/structure/Message';
import { SM_PromptRefresh } from 'com/zkProtocol/admin';
import { SM_FunctionButtonClose, SM_FunctionButtonOpen } from 'com/zkProtocol/functionopen';
import { CM_FunctionReq } from 'com/zkProtocol/functionreq';
import { SM_SystemTime } from 'com/zkProtocol/player';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { featuresFolder } from '../findFeatures';
import { HOUR, MINUTE, SECOND } from './Clock';
import type { Feature } from './feature';
import type { Player } from './Player';
import { only, TestPlayer, testServer } from './testServer';

/**
 * `TRIAL` needs level 5 through its key "1:5"; `OTHER` has no key, so it is in reach from the
 * start.
 */
const [TRIAL, OTHER] = [99_001, 99_002];
const rows = { BUTTONSORTRESOURCE: [{ id: TRIAL, openKey: ['1:5'] }, { id: OTHER }] };

const mark = (player: Player, content: string) => player.send(SM_PromptRefresh, { content });
/**
 * `more` is spread last, so a test can add members or replace `tell` itself.
 */
const telling = (name: string, more: Feature = {}): Feature => ({
  tell: (player, _, occasion) => mark(player, `${name} ${occasion}`),
  ...more,
});

/** The marks of the trial features between the time and the changes of their functions. */
function story(messages: readonly Message[]): string[] {
  // An empty array drops a message, so whatever else the server sends does not disturb the
  // expected lists.
  return messages.flatMap((message) => {
    if (message instanceof SM_PromptRefresh) return message.content;
    if (message instanceof SM_SystemTime) return 'time';
    if (message instanceof SM_FunctionButtonClose) return message.ids.includes(TRIAL) ? 'close' : [];
    // Openings of other functions do not count, or the usual list at login would show up in the
    // stories.
    const isOpened =
      message instanceof SM_FunctionButtonOpen && message.ids.some(({ id }) => [TRIAL, OTHER].includes(id));
    return isOpened ? 'open' : [];
  });
}

const enter = (features: Record<string, Feature>) => new TestPlayer(testServer({ features, rows }));

// Two hours before midnight: the test of the resets counts its jumps from here.
beforeEach(() => void vi.useFakeTimers({ now: new Date('2030-03-05T22:00:00+08:00') }));
afterEach(() => void vi.useRealTimers());

it('tells early features before the list of functions, and each after those it names', () => {
  // `gear` stands first on purpose: it has to wait for `pets`, while `notBuilt` names no feature
  // and is passed over.
  const ann = enter({
    gear: telling('gear', { after: ['pets', 'notBuilt'] }),
    pets: telling('pets', { functions: [OTHER] }),
    seasons: telling('seasons', { isEarly: true }),
  });
  expect(story(ann.heard())).toEqual(['time', 'seasons entry', 'open', 'pets entry', 'gear entry']);
});

it('tells a feature only while its function is open, at every occasion, and begins it once', () => {
  const second = vi.fn();
  const ann = enter({
    trial: telling('trial', { functions: [TRIAL], begin: (player) => mark(player, 'begin'), second }),
  });
  const askFor = (id: number) => story(ann.ask(CM_FunctionReq, { idList: [id] }));
  // A second passes while the function is still closed, so neither `second` nor an answer may come
  // of it.
  vi.advanceTimersByTime(SECOND);
  expect([story(ann.heard()), askFor(TRIAL), second.mock.calls]).toEqual([['time'], [], []]);

  // Level 5 meets "1:5". The client learns of the button first, then the gift of `begin` is made,
  // and `tell` already shows its result.
  expect(story(ann.type('level 5'))).toEqual(['open', 'begin', 'trial opened']);
  expect([askFor(TRIAL), askFor(OTHER)]).toEqual([['trial asked'], []]);
  expect(story(ann.type('time +90s'))).toEqual(['time', 'trial time']);
  // The jump of 90 seconds is not made up for second by second: there is one call, not 90.
  expect(second).toHaveBeenCalledOnce();
  // The line may have broken before the opening arrived.
  ann.game.resume(ann.player);
  expect(story(ann.heard())).toEqual(['time', 'open', 'trial return']);
  expect(story(ann.type(`close ${TRIAL}`))).toEqual(['close']);
  // There is no second `begin`, though the function opens anew: it belongs to the player's life,
  // not to the opening.
  expect(story(ann.type(`open ${TRIAL}`))).toEqual(['open', 'trial opened']);
});

it('keeps a function open only while its condition holds', () => {
  const start = Date.now();
  // Both bounds are exclusive, so `TRIAL` may open after the first minute and must close before a
  // full hour is over.
  const allows = ({ game: { now } }: Player, id: number) =>
    id !== TRIAL || (now > start + MINUTE && now < start + HOUR);
  const ann = enter({ trial: telling('trial', { functions: [TRIAL], allows }) });
  expect(story(ann.type('everything'))).toEqual([]);
  // 61 seconds after the start the condition holds, and the function opens without any request.
  // One more hour leads past the upper bound, and a closed feature is not told of the jump.
  vi.advanceTimersByTime(MINUTE + SECOND);
  expect(story(ann.heard())).toEqual(['open', 'trial opened']);
  expect(story(ann.type('time +1h'))).toEqual(['time', 'close']);
});

it('sends the time, then resets, then tells; also resets who is away, and without a jump', () => {
  // Bob has no link to hear marks with, so the resets are also written down here by name.
  const resets: string[] = [];
  const reset = (name: string) => (player: Player) => {
    resets.push(`${name} ${player.state.name}`);
    mark(player, name);
  };
  const ann = enter({ trial: telling('trial', { midnight: reset('midnight'), morning: reset('morning') }) });
  new TestPlayer(ann.game, 'bob').player.link = null;
  // 22:00 and 119 minutes make 23:59, just short of the reset.
  const jump = ann.type('time +119m');
  expect(story(jump)).toEqual(['time', 'trial time']);
  // `currTime` counts seconds. `Date.now()` has not moved with the jump, so the whole shift has to
  // show in the message.
  expect(only(SM_SystemTime, jump)[0].currTime * SECOND).toBe(Date.now() + 119 * MINUTE);
  // Now it is 00:01 by the passing of time alone, so no new time is sent before the reset.
  vi.advanceTimersByTime(2 * MINUTE);
  expect(story(ann.heard())).toEqual(['midnight', 'trial time']);
  expect(resets).toEqual(['midnight ann', 'midnight bob']);
  // Two days hold two mornings and two midnights, yet each reset runs once. Five hours later it is
  // 05:01, which brings the morning alone.
  expect(story(ann.type('time +2d'))).toEqual(['time', 'morning', 'midnight', 'trial time']);
  expect(story(ann.type('time +5h'))).toEqual(['time', 'morning', 'trial time']);
});

it('rings alarms by the clock of the world, and goes on after a feature that fails', () => {
  const error = quiet();
  const fail = () => {
    throw new Error('broken');
  };
  // The failing feature comes first, so the mark of `trial` proves that telling went on after the
  // error.
  const ann = enter({ broken: { tell: fail }, trial: telling('trial') });
  // Set in the wrong order on purpose: alarms ring by the time they are due, and one due exactly
  // at the end of the jump still rings.
  ann.game.clock.after(HOUR, () => mark(ann.player, 'late'));
  ann.game.clock.after(MINUTE, () => mark(ann.player, 'soon'));
  const callOff = ann.game.clock.after(MINUTE, () => mark(ann.player, 'never'));
  callOff();
  expect(story(ann.type('time +1h'))).toEqual(['time', 'soon', 'late', 'trial time']);
  // A further second shows that alarms which have rung do not ring again.
  expect(story(ann.type('time +1s'))).toEqual(['time', 'trial time']);
  expect(error).toHaveBeenCalled();
  error.mockRestore();
});

it('names features that clash or wait for each other', () => {
  // The part `mail` already belongs to a feature that the test server brings along, so a second
  // owner must stop the start.
  expect(() => enter({ post: { fresh: () => ({ mail: [] }) } })).toThrow('mail and post both have "mail"');
  expect(() => enter({ a: { after: ['b'] }, b: { after: ['a'] } })).toThrow('a, b, a');
});

it('has no rule that reads the real time', () => {
  const files = readdirSync(featuresFolder, { recursive: true, encoding: 'utf8' });
  const rules = files.filter((file) => file.endsWith('.ts') && !file.endsWith('.test.ts'));
  // `new Date(value)` is allowed, since it converts a time that it is given; the empty call reads
  // the clock of the machine.
  const readsTime = (file: string) => /Date\.now\(|new Date\(\)/.test(readFileSync(join(featuresFolder, file), 'utf8'));
  // Without this, a wrong folder would yield no files and the next check would pass for nothing.
  expect(rules).not.toEqual([]);
  expect(rules.filter(readsTime)).toEqual([]);
});
