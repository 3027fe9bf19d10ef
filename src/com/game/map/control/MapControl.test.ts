import { ClientSettingId } from 'com/game/common/ClientSettingId';
import { MapProtocol } from 'com/game/map/protocol/MapProtocol';
import { GSoundManager } from 'com/game/sound/control/GSoundManager';
import { ToolKit } from 'com/utils/ToolKit';
import type { CM_Heartbeat } from 'com/zkProtocol/player';
import { Browser, forgetSingles, loader, type SoundChannel, SoundManager, timer } from 'engine';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { useTables } from 'world/content/useTables';
import { MapControl } from './MapControl';

const [SCENE, STRETCH] = [403, 8];
let played: number[];
let now: number;

function pass(ms = 100) {
  for (const end = now + ms; now < end; now += 10) timer.update();
}

beforeEach(() => {
  forgetSingles();
  now = 1_000_000;
  vi.spyOn(Browser, 'now').mockImplementation(() => now);
  timer.update();
  played = [];
  vi.spyOn(GSoundManager.ins, 'playSound').mockImplementation((id) => played.push(id));
  vi.spyOn(GSoundManager.ins, 'getSoundIdByEventId').mockImplementation((id) => id);
  Object.assign(ClientSettingId, { isFirstData: true, isMusicMuted: false });
  MapControl.ins.mapsound = STRETCH;
});
afterEach(() => {
  timer.clearAll(MapControl.ins);
  Object.assign(ClientSettingId, { isFirstData: false, isMusicMuted: true });
  SoundManager.musicChannel = null;
  SoundManager.dispatcher.clearListeners();
  vi.restoreAllMocks();
});

describe('the music', () => {
  it('is that of the panel on top, and in the end that of the stretch', () => {
    const { ins } = MapControl;
    const changes = [
      () => ins.addMusicSound(SCENE),
      () => ins.addMusicSound(12),
      () => ins.addMusicSound(15),
      () => ins.addMusicSound(12),
      () => ins.subMusicSound(15),
      () => ins.subMusicSound(12),
      () => ins.subMusicSound(SCENE),
    ];
    for (const change of changes) {
      change();
      pass();
    }
    expect(played).toEqual([STRETCH, 12, 15, 15, 12, STRETCH, STRETCH]);
  });

  it('changes once for panels that follow each other', () => {
    for (const id of [SCENE, 12, 15]) MapControl.ins.addMusicSound(id);
    MapControl.ins.subMusicSound(15);
    pass();
    expect(played).toEqual([12]);
  });

  it('begins anew with that of the scene when too many ask for theirs', () => {
    for (const id of [SCENE, 1, 2, 3, 4, 5, 6]) MapControl.ins.addMusicSound(id);
    expect(MapControl.ins.soundList).toEqual([SCENE]);
  });

  it('waits for the settings of the player', () => {
    ClientSettingId.isFirstData = false;
    MapControl.ins.addMusicSound(SCENE);
    pass();
    expect(played).toEqual([]);
  });

  it('starts again when the host has silenced it, until it is heard', () => {
    const { ins } = MapControl;
    ins.addMusicSound(12);
    ins.onShowMusic();
    const audio = { paused: true };
    SoundManager.musicChannel = { audio, stop() {} } as unknown as SoundChannel;
    vi.spyOn(SoundManager, 'stopMusic').mockImplementation(() => {});
    played = [];
    pass(11_000);
    expect(played.length).toBe(3);
    audio.paused = false;
    pass(6000);
    audio.paused = true;
    pass(20_000);
    expect(played.length).toBe(3);
  });

  it('is asked for once while its file loads, and again when that fails', () => {
    const channel = { audio: null, isPlaying: true, stop() {} };
    SoundManager.musicChannel = channel as unknown as SoundChannel;
    vi.spyOn(SoundManager, 'stopMusic').mockImplementation(() => {});
    MapControl.ins.addMusicSound(12);
    pass(20_000);
    expect(played).toEqual([12]);
    channel.isPlaying = false;
    pass(5000);
    expect(played).toEqual([12, 12]);
  });

  it('starts again when the host gives it up after a while', () => {
    const channel = { audio: { paused: false }, isPlaying: true, stop() {} } as unknown as SoundChannel;
    SoundManager.musicChannel = channel;
    MapControl.ins.addMusicSound(12);
    pass(20_000);
    expect(played).toEqual([12]);
    Object.assign(channel, { audio: null, isPlaying: false, isBroken: true });
    SoundManager.dispatcher.event('stopped', channel);
    pass(6000);
    expect(played).toEqual([12, 12]);
  });

  it('frees the file of the one before', () => {
    useTables({ SOUNDRESOURCE: [12, 15].map((id) => ({ id, appPath: `${id}.mp3` })) });
    const freed = vi.spyOn(loader, 'clearRes').mockImplementation(() => {});
    for (const id of [12, 12, 15]) MapControl.ins.playSound(id);
    expect(freed.mock.calls).toEqual([['12.mp3']]);
  });

  it('stays silent for a player who wants none, though others hear of the change', () => {
    ClientSettingId.isMusicMuted = true;
    const told = vi.fn();
    for (const type of ['STAGE_SHOW', 'STAGE_HIDE']) MapControl.ins.on(type, null, () => told(type));
    MapControl.ins.soundList = [12];
    MapControl.ins.onHideMusic();
    MapControl.ins.onShowMusic();
    pass(6000);
    expect([played, told.mock.calls]).toEqual([[], [['STAGE_HIDE'], ['STAGE_SHOW']]]);
  });
});

it('tells the server a time that runs faster, for tests', () => {
  const sent: string[] = [];
  vi.spyOn(MapProtocol.prototype, 'send').mockImplementation((beat) => {
    sent.push((beat as CM_Heartbeat).clientTime);
  });
  const clock = vi.spyOn(ToolKit, 'getServerTimeMS').mockReturnValue(5000);
  MapProtocol.doubleTime = 1;
  MapControl.ins.protocol.heartbeat();
  clock.mockReturnValue(15_000);
  MapControl.ins.protocol.heartbeat();
  MapProtocol.doubleTime = 0;
  expect(sent).toEqual(['5000', '25000']);
});
