import type { SOUNDRESOURCE } from 'ResourceSystem/csv';
import { SoundeventresourceCfgObj } from 'ResourceSystem/data/SoundeventresourceCfgObj';
import { SoundresourceCfgObj } from 'ResourceSystem/data/SoundresourceCfgObj';
import { App } from 'app';
import { late } from 'com/f1/late';
import { Browser, type Handler, type SoundChannel, SoundManager, single, Tween } from 'engine';

const FIRST_KEY = 10_000;
const COOL_DOWN = 200;
const WITHOUT_COOL_DOWN = ['UI_SOUND', 'TIE_SOUND', 'MAP_SOUND'];
const FIGHT_SOUNDS = ['USER_SKILL', 'USER_ATK', 'USER_APPEAR', 'USER_DEAD'];
/** Weights of an event's variants are parts of this. */
const ALL_WEIGHTS = 10_000;
const SMALLEST_FACTOR = 0.1;
/** Settings: by how many percent quieter sounds are. */
const [LOWER_TIER, FORCED] = [10515, 63005];

const [REFUSED, RESTARTED] = [1, 2];

/** A channel that this manager started. */
type GameChannel = SoundChannel & { soundVoId?: number; isForceReduce?: boolean };

interface GuideRequest {
  eventId: number;
  judge: number | boolean;
}

/**
 * Plays sound events by the rules of their sounds: cool-downs, how many of a type play at once, guide voices one after
 * another, one music. Sounds of a lower tier than the highest one playing are turned down.
 */
export class GSoundManager {
  /** Logs starts, ends and volumes. */
  static s_debug = false;
  /** Plays nothing at all. */
  static s_forceClose = false;
  /** An advert has all sound to itself, whatever happens in the game meanwhile. */
  static isAdvertOn = false;

  static get ins() {
    return single(GSoundManager);
  }

  /** The channels playing, by their key. */
  private readonly channelDict = new Map<number, GameChannel>();
  private _curGid = FIRST_KEY;
  /** Sound id → time until which it is refused. */
  private readonly soundIDPlayingCD = new Map<number, number>();
  private guildSoundList: GuideRequest[] = [];
  private isPlayIngGuildSound = false;
  private isMusicClosing = false;
  private m_isTurnDowningSound = false;
  private readonly soundReduce = factorOf(LOWER_TIER);
  private readonly reduceNumber = factorOf(FORCED);

  constructor() {
    SoundManager.dispatcher.on('start', this, this.onStartPlaySound);
    SoundManager.dispatcher.on('played', this, this.onPlayedSound);
    SoundManager.dispatcher.on('stopped', this, this.onStopedSound);
  }

  /** Plays a sound event. Gives the key of its channel, 0 when none started. */
  playSound(
    eventId: number,
    judge: number | boolean = true,
    complete: Handler | null = null,
    isForceReduce = false,
  ): number {
    if (!App.isComicOver || GSoundManager.s_forceClose || GSoundManager.isAdvertOn) return 0;
    const id = this.getSoundIdByEventId(eventId);
    const sound = id ? SoundresourceCfgObj.ins.getElement(id) : undefined;
    if (!sound?.appPath || !this.passesCoolDown(sound)) return 0;
    const url = Browser.CheckSound(sound.appPath);
    if (!this.makesWay(sound, url)) return 0;
    const isGuide = sound.type === 'GUIDE_SOUND';
    if (isGuide && this.isPlayIngGuildSound) this.guildSoundList.push({ eventId, judge });
    if (this.isHeldBack(sound)) return 0;
    const key = this.start(sound, url, complete, isForceReduce);
    if (isGuide && key) this.isPlayIngGuildSound = true;
    return key;
  }

  stopSound(key: number) {
    this.channelDict.get(key)?.stop();
  }

  /** Stops the sounds of a type; guide voices that wait for their turn too, when asked. */
  stopGroupSound(type: string, isQueueCleared = false) {
    if (isQueueCleared) this.clearGuildSoundList();
    for (const channel of this.channelsOf(type)) channel.stop();
  }
  stopOtherTypeSound() {
    for (const type of FIGHT_SOUNDS) this.stopGroupSound(type);
  }
  clearGuildSoundList() {
    this.guildSoundList = [];
  }

  /** The sound of an event; a job may have several, one of which is drawn by their weights. */
  getSoundIdByEventId(eventId: number, job = 0): number {
    const event = SoundeventresourceCfgObj.ins.getElement(eventId);
    if (!event) return 0;
    if (event.EventSoundID) return event.EventSoundID;
    const variants = (event as unknown as Record<string, [number, number][] | undefined>)[`EventSoundIDRoleJob${job}`];
    let left = Math.random() * ALL_WEIGHTS;
    for (const [id, weight] of variants ?? []) {
      left -= weight;
      if (left < 0) return id;
    }
    return 0;
  }

  getTypeNum(type: string): number {
    return this.channelsOf(type).length;
  }
  getTypePlayIngNum(type: string): number {
    return this.getTypeNum(type);
  }
  getAllNum(): number {
    return this.channelDict.size;
  }
  /** The highest tier playing. */
  getMaxTier(): number {
    return Math.max(0, ...[...this.channelDict.values()].map((channel) => soundOf(channel)!.SoundTier));
  }

  getMaxVolume(sound: SOUNDRESOURCE): number {
    const volume = sound.type === 'MAP_SOUND' ? SoundManager.musicVolume : SoundManager.soundVolume;
    return (sound.volumeAcquiescent / 100) * volume;
  }
  getMinVolume(sound: SOUNDRESOURCE): number {
    return this.soundReduce * this.getMaxVolume(sound);
  }

  /** Sets the volume of everything that plays anew. */
  calcVolume() {
    const highest = this.getMaxTier();
    for (const channel of this.channelDict.values()) {
      const sound = soundOf(channel)!;
      const isLow = (sound.type === 'MAP_SOUND' && this.m_isTurnDowningSound) || sound.SoundTier < highest;
      const volume = isLow ? this.getMinVolume(sound) : this.getMaxVolume(sound);
      const cut = cutDown(volume * (channel.isForceReduce ? this.reduceNumber : 1));
      if (cut === channel.volume) continue;
      if (GSoundManager.s_debug) {
        const { SoundTier, type, id } = sound;
        const volumes = ` 原来的音量:${channel.volume} 现在的音量:${cut}`;
        console.log(`${channel.url}${volumes} 优先级:${SoundTier} type:${type} id:${id}`);
      }
      channel.volume = cut;
    }
  }
  /** Quietens the music. */
  turnDownSound() {
    this.m_isTurnDowningSound = true;
    this.calcVolume();
  }
  resetTurnDownSound() {
    this.m_isTurnDowningSound = false;
    this.calcVolume();
  }

  /** No music any more, until the page closes. */
  closeMusic() {
    this.isMusicClosing = true;
    SoundManager.stopMusic();
  }
  tryOpenMusic() {}

  /** Widgets ask for their click sounds this way. */
  onStartPlaySound(eventId: number, judge: number | boolean = 0, complete: Handler | null = null) {
    if (eventId > 0) this.playSound(eventId, judge, complete);
  }
  onPlayedSound(channel: GameChannel) {
    this.register(channel);
  }
  onStopedSound(channel: GameChannel) {
    const sound = soundOf(channel);
    const key = this.keyOf(channel);
    if (!sound || !key) return;
    if (GSoundManager.s_debug) console.log(`停止了音效:${sound.appPath}   ${sound.type}`);
    this.channelDict.delete(key);
    Tween.clearAll(channel);
    this.calcVolume();
    if (sound.type !== 'GUIDE_SOUND') return;
    this.isPlayIngGuildSound = false;
    for (let next = this.guildSoundList.shift(); next; next = this.guildSoundList.shift()) {
      // Its request may have come just now.
      this.soundIDPlayingCD.delete(this.getSoundIdByEventId(next.eventId));
      if (this.playSound(next.eventId, next.judge)) return;
    }
  }

  /** Most sounds are refused for a while after each request, also after a refused one. */
  private passesCoolDown({ id, type }: SOUNDRESOURCE): boolean {
    const now = Browser.now();
    if ((this.soundIDPlayingCD.get(id) ?? 0) >= now) return false;
    if (!WITHOUT_COOL_DOWN.includes(type)) this.soundIDPlayingCD.set(id, now + COOL_DOWN);
    return true;
  }

  /** The types of which only one plays: the new one ends the old, or is refused. */
  private makesWay({ type }: SOUNDRESOURCE, url: string): boolean {
    if (type === 'TIE_SOUND') this.stopGroupSound(type);
    if (type === 'USER_DEAD') return this.getTypeNum(type) === 0;
    if (type !== 'MAP_SOUND') return true;
    if (this.isMusicClosing || SoundManager.musicUrl.includes(url)) return false;
    SoundManager.stopMusic();
    return true;
  }

  private isHeldBack({ id, type, repeat, typeRole }: SOUNDRESOURCE): boolean {
    const channels = this.channelsOf(type);
    const playing = channels.find((channel) => channel.soundVoId === id);
    if (playing && repeat === REFUSED) return true;
    if (playing && repeat === RESTARTED && !Browser.antiMiniGame) {
      playing.replay();
      return true;
    }
    return channels.length >= typeRole;
  }

  private start(
    { id, type, loop }: SOUNDRESOURCE,
    url: string,
    complete: Handler | null,
    isForceReduce: boolean,
  ): number {
    const isMusic = type === 'MAP_SOUND';
    const loops = loop === 0 ? 1 : 0;
    const started: GameChannel | null = isMusic
      ? SoundManager.playMusic(url, loops, complete)
      : SoundManager.playSound(url, loops, complete);
    // Muted music waits in its channel, and tells when it plays.
    const channel = started ?? (isMusic ? SoundManager.musicChannel : null);
    if (channel) Object.assign(channel, { soundVoId: id, isForceReduce });
    return started ? this.register(started) : 0;
  }

  private register(channel: GameChannel): number {
    const sound = soundOf(channel);
    if (!sound || this.keyOf(channel)) return 0;
    if (GSoundManager.s_debug) console.log(`播放了音效:${sound.appPath}  id${sound.id}`);
    const key = this._curGid++;
    this.channelDict.set(key, channel);
    this.calcVolume();
    return key;
  }

  private keyOf(channel: GameChannel): number {
    for (const [key, playing] of this.channelDict) if (playing === channel) return key;
    return 0;
  }
  private channelsOf(type: string): GameChannel[] {
    return [...this.channelDict.values()].filter((channel) => soundOf(channel)!.type === type);
  }
}

function soundOf({ soundVoId }: GameChannel): SOUNDRESOURCE | undefined {
  return soundVoId ? SoundresourceCfgObj.ins.getElement(soundVoId) : undefined;
}

/** What a setting of "quieter by so many percent" leaves. */
function factorOf(setting: number): number {
  return Math.max(SMALLEST_FACTOR, (100 - (late.ConfigCfgObj?.ins.getInteger(setting) || 0)) / 100);
}

/** Two decimals; the small addition keeps 0.29 from becoming 0.28. */
function cutDown(volume: number): number {
  return Math.floor(volume * 100 + 1e-6) / 100;
}
