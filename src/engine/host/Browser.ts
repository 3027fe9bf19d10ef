import { Timer } from '../core/Timer';
import type { NativeRuntime } from './NativeRuntime';

/** The page's globals that tell one host from another; most hosts lack most of them. */
type HostGlobals = Partial<
  Pick<Window, 'innerWidth' | 'innerHeight' | 'devicePixelRatio' | 'navigator'> & {
    AudioContext: unknown;
    webkitAudioContext: unknown;
    nativeRuntime: NativeRuntime;
    qg: unknown;
    qq: unknown;
  }
>;

/** Which host the client runs in, and what its screen and sound can do. */
export class Browser {
  /** The WeChat or the QQ mini-game host. At most one of this and the next three host flags is true. */
  static onMiniGame = false;
  static onAlipayMiniGame = false;
  /** The ByteDance mini-game host. */
  static ttMiniGame = false;
  /** The vivo-style mini-game base. */
  static onVVMiniGame = false;
  /** The QQ mini-game host, together with `onMiniGame`. */
  static onQQMiniGame = false;

  /** A mini-game host on a desktop machine; set by the launcher. */
  static isPc = false;
  /** The overseas edition's font replaces the two mainland ones; set by the game. */
  static isSpecialTTF = false;
  /** The launch language; set by the game. */
  static Language: string | null = null;
  /** The family that the ByteDance host gave its font file; set by the launcher. */
  static Font_Name = '';

  /** The phone app's shell, or null outside it. */
  static native: NativeRuntime | null = null;
  static userAgent = '';
  static isIOS = false;
  static isAndroid = false;
  static isMobile = false;
  static hasWebAudio = false;

  /** Size of the page in its own pixels; a phone's where there is no page. */
  static clientWidth = 576;
  static clientHeight = 1024;
  static pixelRatio = 1;

  /** What `now` told last, and how far the device's clock has been set back in all. */
  private static latest = 0;
  private static setBack = 0;

  /** The client runs in some mini-game host. */
  static get antiMiniGame(): boolean {
    return Browser.onMiniGame || Browser.onVVMiniGame || Browser.onAlipayMiniGame || Browser.ttMiniGame;
  }

  static get isMiniBase(): boolean {
    return Browser.onVVMiniGame;
  }

  /** Width of the page in device pixels. */
  static get width(): number {
    return Browser.clientWidth * Browser.pixelRatio;
  }

  static get height(): number {
    return Browser.clientHeight * Browser.pixelRatio;
  }

  /**
   * The clock of timers and file caches, in milliseconds: the device's, but where that is set back this one goes on, or
   * nothing would be due for so long. Tests replace it to move time.
   */
  static now(): number {
    const now = Date.now() + Browser.setBack;
    Browser.latest = Math.max(Browser.latest, now);
    Browser.setBack += Browser.latest - now;
    return Browser.latest;
  }

  /** Finds out the host and what it can do. */
  static detect(host: HostGlobals = globalThis as HostGlobals) {
    const agent = host.navigator?.userAgent ?? '';
    Browser.userAgent = agent;
    Browser.native = host.nativeRuntime ?? null;
    Browser.isIOS =
      /iPhone|iPad|iPod/.test(agent) || (agent.includes('Macintosh') && (host.navigator?.maxTouchPoints ?? 0) > 1);
    Browser.isAndroid = agent.includes('Android');
    Browser.isMobile = Browser.isIOS || Browser.isAndroid || agent.includes('Mobile');
    Browser.hasWebAudio = Boolean(host.AudioContext ?? host.webkitAudioContext);

    // Alipay's marker contains the one of WeChat and QQ.
    Browser.onAlipayMiniGame = agent.includes('AlipayMiniGame');
    Browser.ttMiniGame = !Browser.onAlipayMiniGame && agent.includes('Toutiao');
    Browser.onVVMiniGame = !Browser.onAlipayMiniGame && !Browser.ttMiniGame && host.qg !== undefined;
    Browser.onMiniGame =
      !Browser.onAlipayMiniGame && !Browser.ttMiniGame && !Browser.onVVMiniGame && agent.includes('MiniGame');
    Browser.onQQMiniGame = Browser.onMiniGame && host.qq !== undefined;
    Browser.measure(host);
  }

  /** Reads the size of the page again. */
  static measure(host: HostGlobals = globalThis as HostGlobals) {
    if (!host.innerWidth || !host.innerHeight) return;
    Browser.clientWidth = host.innerWidth;
    Browser.clientHeight = host.innerHeight;
    Browser.pixelRatio = host.devicePixelRatio || 1;
  }

  /** The sound file to play: the phone app plays only wav and ogg. */
  static CheckSound(url: string): string {
    if (Browser.onMiniGame && Browser.isIOS) return url;
    return Browser.native ? url.replaceAll('.mp3', '.ogg') : url;
  }

  /** The font family that this host offers for one of the game's. */
  static CheckFont(name: string): string {
    if (Browser.onMiniGame && Browser.isPc) {
      if (name === 'FZZhunYuan-M02S') return 'CustomFont1';
      if (name === 'FZCuYuan-M03S') return 'CustomFont2';
      return name;
    }
    if (Browser.native) return Browser.native.defaultFont;
    if (Browser.onMiniGame && Browser.onQQMiniGame) return 'FZCuYuan-M03S';
    if (Browser.onAlipayMiniGame) return 'Microsoft YaHei';
    if (Browser.ttMiniGame) return Browser.Font_Name || 'Microsoft YaHei';
    return name;
  }
}

Timer.now = () => Browser.now();
