/*
 * Drives the sound manager with a fake host sound, tables filled for each test and a clock that
 * stands still until a test moves it. Each test goes through useSounds, which fills the tables
 * before it makes the manager, because the manager reads its volume factors when it is built.
 * Results are read from the keys returned, the channel counts and the calls that reach the engine.
 */
import { ConfigCfgObj } from 'ResourceSystem/data/ConfigCfgObj';
import { App } from 'app';
import { late } from 'com/f1/late';
import { Browser, forgetSingles, type HostSound, SoundManager } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { useTables } from 'world/content/useTables';
import { GSoundManager } from './GSoundManager';

let now = 0;

/** Plays until it is stopped. */
class Sound implements HostSound {
  loaded = Promise.resolve();
  load() {}
  play(volume: number) {
    return { volume, paused: false, stop() {} };
  }
  dispose() {}
}

const usual = { type: 'USER_ATK', loop: 0, volumeAcquiescent: 100, SoundTier: 1, repeat: 0, typeRole: 9 };
type Row = Partial<typeof usual>;

/** Each row is a sound and the event of the same id. */
function useSounds(...rows: Row[]) {
  // Ids start at 1 because the manager takes a sound id of 0 for no sound.
  const sounds = rows.map((row, i) => ({ ...usual, ...row, id: i + 1, appPath: `sound/${i + 1}.mp3` }));
  // 70 percent quieter leaves a factor of 0.3; 95 would leave 0.05, which the manager raises to
  // 0.1.
  useTables({
    SOUNDRESOURCE: sounds,
    SOUNDEVENTRESOURCE: sounds.map(({ id }) => ({ id, EventSoundID: id })),
    CONFIGVALUE: [
      { id: 10515, content: '70' },
      { id: 63005, content: '95' },
    ],
  });
  return GSoundManager.ins;
}

beforeEach(() => {
  // Must be above zero: a sound with no cool-down entry counts as refused until 0, inclusive, so a
  // clock at 0 would refuse the first request.
  now = 1_000_000;
  forgetSingles();
  // The dispatcher outlives the singles, so managers of earlier tests would otherwise still answer
  // its events.
  SoundManager.dispatcher.clearListeners();
  SoundManager.soundClass = Sound;
  late.ConfigCfgObj = ConfigCfgObj;
  App.isComicOver = true;
  vi.spyOn(Browser, 'now').mockImplementation(() => now);
  quiet('log');
});
afterEach(() => {
  SoundManager.soundMuted = true;
  SoundManager.soundMuted = false;
  SoundManager.stopMusic();
  vi.restoreAllMocks();
});

describe('a second request', () => {
  // Columns: name, sound, milliseconds between the requests, channels left. The cool-down includes
  // its last moment, so 200 is refused and 201 passes. A gap of 300 is past it and leaves the
  // decision to the rule named.
  it.each<[string, Row, number, number]>([
    ['within the cool-down', {}, 200, 1],
    ['after the cool-down', {}, 201, 2],
    ['of a click, which has none', { type: 'UI_SOUND' }, 0, 2],
    ['while the sound plays and must not repeat', { repeat: 1 }, 300, 1],
    ['that restarts the sound', { repeat: 2 }, 300, 1],
    ['past the limit of its type', { typeRole: 1 }, 300, 1],
    ['while somebody dies', { type: 'USER_DEAD' }, 300, 1],
    ['of a kind that ends the one before', { type: 'TIE_SOUND' }, 0, 1],
    ['of a type that never plays', { typeRole: 0 }, 300, 0],
  ])('%s', (_, row, gap, playing) => {
    const sounds = useSounds(row);
    sounds.playSound(1);
    now += gap;
    sounds.playSound(1);
    expect(sounds.getAllNum()).toBe(playing);
  });
});

it('gives a key that stops the sound, and stops sounds by their groups', () => {
  const sounds = useSounds({}, { type: 'USER_SKILL' }, { type: 'UI_SOUND' });
  const key = sounds.playSound(1);
  expect(key).toBeGreaterThanOrEqual(10_000);
  sounds.stopSound(key);
  sounds.playSound(2);
  sounds.playSound(3);
  expect([sounds.getTypeNum('USER_ATK'), sounds.getAllNum()]).toEqual([0, 2]);
  sounds.stopOtherTypeSound();
  expect([sounds.getTypeNum('USER_SKILL'), sounds.getTypeNum('UI_SOUND')]).toEqual([0, 1]);
});

it('turns lower tiers down while a higher one plays', () => {
  const sounds = useSounds({ volumeAcquiescent: 80 }, { SoundTier: 2 });
  const volumes: number[] = [];
  // Each start wraps calcVolume once more, but only the wrapper of the first sound notes volumes,
  // so a recalculation adds one entry.
  SoundManager.dispatcher.on('played', null, (channel) => {
    const { calcVolume } = sounds;
    sounds.calcVolume = function (this: GSoundManager) {
      calcVolume.call(this);
      if (channel.url === 'sound/1.mp3') volumes.push(channel.volume);
    };
  });
  sounds.playSound(1);
  const loud = sounds.playSound(2);
  sounds.stopSound(loud);
  expect([volumes[0], volumes.at(-1)]).toEqual([0.8, 0.8]);
  // 80 percent volume times the factor 0.3 of a lower tier.
  expect(volumes).toContain(0.24);
});

it('lets guide voices speak one after another', () => {
  const sounds = useSounds({ type: 'GUIDE_SOUND', typeRole: 1 }, { type: 'GUIDE_SOUND', typeRole: 1 });
  const play = vi.spyOn(SoundManager, 'playSound');
  const first = sounds.playSound(1);
  expect(sounds.playSound(2)).toBe(0);
  // The waiting voice starts though the clock has not moved: the manager deletes its cool-down
  // first.
  sounds.stopSound(first);
  expect(play.mock.calls.map(([url]) => url)).toEqual(['sound/1.mp3', 'sound/2.mp3']);
  now += 300;
  sounds.playSound(1);
  // Without true, the request just queued would start as soon as the playing voice stops.
  sounds.stopGroupSound('GUIDE_SOUND', true);
  expect(sounds.getAllNum()).toBe(0);
});

it('plays a guide voice once after one that was muted', () => {
  const sounds = useSounds({ type: 'GUIDE_SOUND' });
  const play = vi.spyOn(SoundManager, 'playSound');
  SoundManager.soundMuted = true;
  sounds.playSound(1);
  SoundManager.soundMuted = false;
  now += 300;
  sounds.stopSound(sounds.playSound(1));
  // Two calls: the muted one and the heard one. Had the muted voice counted as playing, the next
  // would also have been queued and played again after its stop.
  expect([play.mock.calls.length, sounds.getAllNum()]).toEqual([2, 0]);
});

it('keeps the music that plays, changes to another, and closes it for good', () => {
  const sounds = useSounds({ type: 'MAP_SOUND', loop: 1 }, { type: 'MAP_SOUND', loop: 1 });
  expect(sounds.playSound(1)).toBeGreaterThan(0);
  now += 300;
  expect(sounds.playSound(1)).toBe(0);
  expect(sounds.playSound(2)).toBeGreaterThan(0);
  expect([SoundManager.musicUrl, sounds.getAllNum()]).toEqual(['sound/2.mp3', 1]);
  // With the music stopped from outside, the same sound is no longer refused as already playing.
  SoundManager.stopMusic();
  expect(sounds.playSound(2)).toBeGreaterThan(0);
  sounds.closeMusic();
  now += 300;
  expect([sounds.playSound(1), SoundManager.musicUrl]).toEqual([0, '']);
});

it('plays what widgets ask for, and nothing during the intro', () => {
  const sounds = useSounds({ type: 'UI_SOUND' });
  SoundManager.dispatcher.event('start', 0);
  expect(sounds.getAllNum()).toBe(0);
  SoundManager.dispatcher.event('start', 1);
  // Click sounds have no cool-down, so the intro alone holds the next request back.
  App.isComicOver = false;
  SoundManager.dispatcher.event('start', 1);
  expect(sounds.getAllNum()).toBe(1);
});
