import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Handler } from '../core/Handler';
import { Browser } from '../host/Browser';
import { Loader } from '../res/Loader';
import { loader } from '../res/LoaderManager';
import type { HostAudio, HostSound } from './HostSound';
import { HowlerSound } from './HowlerSound';
import type { SoundChannel } from './SoundChannel';
import { SoundManager } from './SoundManager';

/** Every sound made, and what of it is heard. */
let made: TestSound[] = [];

class TestSound implements HostSound {
  address = '';
  isDisposed = false;
  loaded!: Promise<unknown>;
  heard: { audio: HostAudio; isEndless: boolean; ended: (isBroken?: boolean) => void }[] = [];

  constructor() {
    made.push(this);
  }

  load(address: string) {
    this.address = address;
    this.loaded = address.includes('missing') ? Promise.reject(new Error('404')) : Promise.resolve();
  }

  play(volume: number, isEndless: boolean, _startTime: number, ended: (isBroken?: boolean) => void): HostAudio {
    const audio = { volume, paused: false, stop: () => this.forget(audio) };
    this.heard.push({ audio, isEndless, ended });
    return audio;
  }

  dispose() {
    this.isDisposed = true;
  }

  /** The file reaches its end, or breaks off. */
  end(isBroken = false) {
    const { audio, ended } = this.heard[0];
    this.forget(audio);
    ended(isBroken);
  }

  private forget(audio: HostAudio) {
    this.heard = this.heard.filter((one) => one.audio !== audio);
  }
}

let told: string[];
const arrived = () => new Promise((done) => setTimeout(done));

beforeEach(() => {
  made = [];
  told = [];
  SoundManager.soundClass = TestSound;
  for (const type of ['played', 'stopped']) {
    SoundManager.dispatcher.on(type, null, ({ url }: SoundChannel) => told.push(`${type} ${url}`));
  }
});

afterEach(() => {
  SoundManager.stopMusic();
  SoundManager.soundMuted = true;
  SoundManager.dispatcher.clearListeners();
  Object.assign(SoundManager, { soundClass: HowlerSound, autoRelease: false, mayPlay: () => true, soundMuted: false });
  Browser.onMiniGame = false;
  for (const url of Object.keys(Loader.loadedMap)) delete Loader.loadedMap[url];
});

it('plays a file as often as asked, tells "stopped" and then runs the completion', async () => {
  const channel = SoundManager.playSound(
    'hit.mp3',
    2,
    Handler.create(null, () => told.push('complete')),
  )!;
  await arrived();
  expect(made[0].heard).toHaveLength(1);
  made[0].end();
  expect(channel.isPlaying).toBe(true);
  made[0].end();
  expect(channel.isPlaying).toBe(false);
  expect(told).toEqual(['played hit.mp3', 'stopped hit.mp3', 'complete']);

  const other = Handler.create(null, () => told.push('somebody else'));
  channel.replay();
  await arrived();
  made[0].end();
  made[0].end();
  expect(told.slice(3)).toEqual(['played hit.mp3', 'stopped hit.mp3']);
  other.recover();
});

it('starts only once when it is restarted while it loads, and not at all when it is stopped', async () => {
  const channel = SoundManager.playSound('hit.mp3')!;
  channel.replay();
  SoundManager.playSound('hit.mp3')!.stop();
  await arrived();
  expect(made).toHaveLength(1);
  expect(made[0].heard).toHaveLength(1);
  channel.volume = 0.25;
  expect(channel.audio!.volume).toBe(0.25);
});

it('a file that cannot be had ends its sound, is tried again the next time, and reported once', async () => {
  const warn = quiet('warn');
  const done = vi.fn();
  SoundManager.playSound('missing.mp3', 0, Handler.create(null, done));
  await arrived();
  expect(done).toHaveBeenCalledOnce();
  SoundManager.playSound('missing.mp3');
  await arrived();
  expect(made).toHaveLength(2);
  expect(told.filter((what) => what.startsWith('stopped'))).toHaveLength(2);
  expect(warn.mock.calls).toEqual([['[error]Failed to load:missing.mp3']]);
  warn.mockRestore();
});

it.each([
  ['a page keeps the file', false, false, 1, 0],
  ['a page without Web Audio frees it each time', false, true, 1000, 1000],
  ['a mini-game host makes a new object each time', true, false, 1000, 1000],
])('after 1,000 plays nothing is left: %s', async (_name, onMiniGame, autoRelease, objects, disposed) => {
  Browser.onMiniGame = onMiniGame;
  SoundManager.autoRelease = autoRelease;
  for (let i = 0; i < 1000; i++) {
    SoundManager.playSound('hit.mp3');
    await Promise.resolve();
    made.at(-1)!.end();
  }
  expect(made).toHaveLength(objects);
  expect(made.filter((sound) => sound.isDisposed)).toHaveLength(disposed);
  expect(made.every((sound) => sound.heard.length === 0)).toBe(true);
  expect(told.filter((what) => what.startsWith('stopped'))).toHaveLength(1000);
  loader.clearRes('hit.mp3');
  expect(made.every((sound) => sound.isDisposed)).toBe(true);
});

it('has one music, which muting stops and the switch brings back as the same channel', async () => {
  SoundManager.playMusic('field.mp3');
  const music = SoundManager.playMusic('town.mp3')!;
  await arrived();
  expect(made[0].heard).toHaveLength(0);
  expect(made[1].heard[0].isEndless).toBe(true);
  SoundManager.soundMuted = true;
  expect(SoundManager.musicUrl).toBe('town.mp3');
  SoundManager.musicMuted = true;
  expect(SoundManager.musicUrl).toBe('');
  SoundManager.musicMuted = false;
  expect(SoundManager.musicChannel).toBe(music);
  await arrived();
  expect(made[1].heard).toHaveLength(1);
  SoundManager.musicMuted = true;
  expect(SoundManager.playMusic('cave.mp3')).toBe(null);
  SoundManager.musicMuted = false;
  expect(SoundManager.musicUrl).toBe('cave.mp3');
});

it('music that breaks off does not play any more, and can be tried again', async () => {
  const music = SoundManager.playMusic('town.mp3')!;
  await arrived();
  made[0].end(true);
  expect([music.isPlaying, SoundManager.musicUrl, SoundManager.musicChannel]).toEqual([false, '', music]);
  music.replay();
  await arrived();
  expect([made.length, music.isBroken, SoundManager.musicUrl]).toEqual([2, false, 'town.mp3']);
});

it('plays nothing that is muted or refused', () => {
  SoundManager.mayPlay = (url) => url !== 'unlisted.mp3';
  expect(SoundManager.playSound('unlisted.mp3')).toBe(null);
  expect(SoundManager.playMusic('unlisted.mp3')).toBe(null);
  const channel = SoundManager.playSound('hit.mp3')!;
  SoundManager.soundMuted = true;
  expect(channel.isPlaying).toBe(false);
  expect(SoundManager.playSound('hit.mp3')).toBe(null);
});

it('a sound loaded ahead is the one that plays', async () => {
  loader.load('hit.mp3');
  await arrived();
  SoundManager.playSound('hit.mp3');
  expect(made).toHaveLength(1);
});

it('a play that the browser refuses ends the sound', async () => {
  const on: Record<string, () => void> = {};
  const howl = { play: () => 7, on: (type: string, listener: () => void) => void (on[type] = listener) };
  const others = Object.fromEntries(['off', 'volume', 'unload'].map((name) => [name, () => howl]));
  SoundManager.soundClass = class extends HowlerSound {
    override load() {
      Object.assign(this, { howl: Object.assign(howl, others), loaded: Promise.resolve() });
    }
  };
  const channel = SoundManager.playSound('hit.mp3')!;
  await arrived();
  on.playerror();
  expect(channel.isPlaying).toBe(false);
});

it('without any audio system a sound just ends', async () => {
  SoundManager.soundClass = HowlerSound;
  SoundManager.playSound('hit.mp3');
  await vi.waitFor(() => expect(told).toEqual(['played hit.mp3', 'stopped hit.mp3']));
});
