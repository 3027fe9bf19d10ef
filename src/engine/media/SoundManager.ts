import { EventDispatcher } from '../core/EventDispatcher';
import type { Handler } from '../core/Handler';
import { Browser } from '../host/Browser';
import { Loader } from '../res/Loader';
import type { SoundClass } from './HostSound';
import { HowlerSound, isAudioLocked } from './HowlerSound';
import { SoundChannel } from './SoundChannel';

/** Plays sounds, and one music at a time. */
export class SoundManager {
  /** Raises "start" (sound id) for widgets, and "played" and "stopped" (channel). */
  static readonly dispatcher = new EventDispatcher();
  /** Set by the launcher: whether a file may play at all. */
  static mayPlay: (url: string) => boolean = () => true;
  /** Frees each sound after it has played. */
  static autoRelease = false;
  /** The host's way to play a file. */
  static soundClass: SoundClass = HowlerSound;
  /** The music that plays, or waits to be switched on or tried again. */
  static musicChannel: SoundChannel | null = null;

  private static playing = new Set<SoundChannel>();
  private static _soundVolume = 1;
  private static _musicVolume = 1;
  private static _soundMuted = false;
  private static _musicMuted = false;

  /** Plays a file `loops` times, or endlessly for 0. Null when it may not sound. */
  static playSound(
    url: string,
    loops = 1,
    complete: Handler | null = null,
    soundClass: SoundClass | null = null,
    startTime = 0,
  ): SoundChannel | null {
    if (SoundManager._soundMuted || isAudioLocked() || !canPlay(url)) return null;
    const channel = SoundManager.createChannel(url, SoundManager._soundVolume, loops, complete, startTime, soundClass);
    channel.replay();
    return channel;
  }

  /** Plays a file in place of the present music. Before the first press on the page it waits for that. */
  static playMusic(url: string, loops = 0, complete: Handler | null = null, startTime = 0): SoundChannel | null {
    SoundManager.stopMusic();
    if (!canPlay(url)) return null;
    const channel = SoundManager.createChannel(url, SoundManager._musicVolume, loops, complete, startTime);
    SoundManager.musicChannel = channel;
    if (SoundManager._musicMuted) return null;
    channel.replay();
    return channel;
  }

  static stopMusic() {
    const channel = SoundManager.musicChannel;
    SoundManager.musicChannel = null;
    channel?.stop();
  }

  /** The url of the music playing, or "". */
  static get musicUrl(): string {
    const { musicChannel } = SoundManager;
    return musicChannel?.isPlaying ? musicChannel.url : '';
  }

  static get soundVolume(): number {
    return SoundManager._soundVolume;
  }

  static set soundVolume(volume: number) {
    SoundManager._soundVolume = volume;
    for (const channel of SoundManager.sounds()) channel.volume = volume;
  }

  static get musicVolume(): number {
    return SoundManager._musicVolume;
  }

  static set musicVolume(volume: number) {
    SoundManager._musicVolume = volume;
    if (SoundManager.musicChannel) SoundManager.musicChannel.volume = volume;
  }

  static get soundMuted(): boolean {
    return SoundManager._soundMuted;
  }

  /** Muting stops the sounds that play. */
  static set soundMuted(muted: boolean) {
    SoundManager._soundMuted = muted;
    if (muted) for (const channel of SoundManager.sounds()) channel.stop();
  }

  static get musicMuted(): boolean {
    return SoundManager._musicMuted;
  }

  /** Muting stops the music; it begins anew when switched on again. */
  static set musicMuted(muted: boolean) {
    if (muted === SoundManager._musicMuted) return;
    SoundManager._musicMuted = muted;
    if (muted) SoundManager.musicChannel?.stop();
    else SoundManager.musicChannel?.replay();
  }

  private static sounds(): SoundChannel[] {
    return [...SoundManager.playing].filter((channel) => channel !== SoundManager.musicChannel);
  }

  private static createChannel(
    url: string,
    volume: number,
    loops: number,
    complete: Handler | null,
    startTime: number,
    soundClass: SoundClass | null = null,
  ): SoundChannel {
    return new SoundChannel(url, volume, {
      soundClass: soundClass ?? SoundManager.soundClass,
      loops,
      startTime,
      complete,
      isFileKept: !SoundManager.autoRelease,
      changed: SoundManager.onChannelChanged,
    });
  }

  private static onChannelChanged(channel: SoundChannel) {
    const { playing, dispatcher } = SoundManager;
    if (channel.isPlaying) {
      playing.add(channel);
      dispatcher.event('played', channel);
      return;
    }
    playing.delete(channel);
    // Music that broke off stays: whoever watches over it tries again.
    const isWaiting = SoundManager._musicMuted || channel.isBroken;
    if (channel === SoundManager.musicChannel && !isWaiting) SoundManager.musicChannel = null;
    dispatcher.event('stopped', channel);
  }
}

/** The phone app's shell plays only these formats. */
function canPlay(url: string): boolean {
  return Boolean(url) && SoundManager.mayPlay(url) && (!Browser.native || /\.(wav|ogg)/i.test(url));
}

Loader.fetchSound = async (address, url) => {
  if (Browser.antiMiniGame) return address;
  const sound = new SoundManager.soundClass();
  sound.load(address);
  await sound.loaded;
  // A play that came in between has stored a sound of its own.
  if (!Loader.getRes(url)) return sound;
  sound.dispose();
  return Loader.getRes(url);
};
