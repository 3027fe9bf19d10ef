/*
 * Plays one rewarded video at a time and calls back when it has been watched to its end. A request
 * first passes the checks in play and then takes one of two ways: on QQ through an advert object
 * with listeners, elsewhere through the SDK with callbacks in an options object. Both ways share
 * the handlers, the state and the failure count, and both end in close or, after too many
 * failures, in retry. Either end clears the handlers and drops the advert, so the next request
 * starts with a new object.
 */
import { Browser, timer } from 'engine';
import { App } from '../App';
import { EngineSetup } from '../EngineSetup';
import { Params } from '../Params';
import { settings } from '../settings';
import type { MiniHostBridge } from './MiniHostBridge';

const MOST_FAILURES = 5;
const RETRY_MS = 1000;
const [REQUESTED, SHOWN, FAILED] = [0, 1, 2];

type Callback = (() => void) | null;

interface Advert {
  load?(): void;
  show?(): Promise<unknown> | void;
  destroy?(): void;
  onLoad?(listener: () => void): void;
  onError?(listener: (error: object) => void): void;
  onClose?(listener: (result?: CloseResult) => void): void;
  offLoad?(listener: () => void): void;
  offError?(listener: (error: object) => void): void;
  offClose?(listener: (result?: CloseResult) => void): void;
}
interface CloseResult {
  isEnded?: boolean;
}

/** The rewarded videos of a host, one request at a time. */
export class RewardedAdvert {
  _curAdId = '';
  /** Claims the reward, for a video watched to its end. */
  _completeHandler: Callback = null;
  _hideHandler: Callback = null;
  _showHandler: Callback = null;
  /** A failed one is about to load again. */
  state = REQUESTED;
  /** Failures since the last close. */
  tryFailCount = 0;
  adVideo: Advert | null = null;
  /** The host's own advert objects by unit. */
  readonly id2Video = new Map<string, Advert>();

  constructor(private readonly bridge: MiniHostBridge) {}

  play(complete: Callback, adId = settings.miniRewardAdId, closed: Callback = null, shown: Callback = null) {
    const { bridge } = this;
    // A native build on that platform and debug mode reward at once, without a video and without
    // the closed and shown callbacks.
    if ((Browser.native && bridge.platCode === Params.plat_zh) || Params.isDebugMode) return complete?.();
    if (!bridge.mini) return App.sendError('adreward error1');
    if (!bridge.services?.[bridge.advertCall]) return this.refuse('adreward error2', '当前版本不支持广告');
    if (!bridge.isQQ && !bridge.sdk?.createRewardedVideoAd) {
      return this.refuse('adreward error5', '当前SDK版本不支持广告');
    }
    this._curAdId = adId;
    this._completeHandler = complete;
    this._hideHandler = closed;
    this._showHandler = shown;
    this.state = REQUESTED;
    if (bridge.isQQ) this.requestAtHost(adId);
    else this.requestAtSdk(adId);
  }

  private refuse(report: string, text: string) {
    App.sendError(report);
    this.bridge.showShortly(text);
  }

  private requestAtHost(adUnitId: string) {
    const loaded = this.id2Video.get(adUnitId);
    const advert: Advert = loaded ?? this.bridge.services?.createRewardedVideoAd?.({ adUnitId });
    this.adVideo = advert;
    this.id2Video.set(adUnitId, advert);
    // A kept advert still has the listeners of its last request, so they come off first; otherwise
    // one close could be heard twice.
    this.stopListening(advert);
    advert.onLoad?.(this.onAdLoaded);
    advert.onError?.(this.onAdError);
    advert.onClose?.(this.onAdClose);
    // A new one tells when it has loaded.
    if (loaded) this.show(loaded);
  }

  private requestAtSdk(adUnitId: string) {
    const { sdk, advertOptions, showsAtCreation } = this.bridge;
    const show = () => {
      this.state = SHOWN;
      sdk?.showRewardedVideoAd?.({ adUnitId }, this.onShown);
    };
    // The host's advertOptions may replace adUnitId and multiton, but not the callbacks, which
    // come after them.
    const options = {
      adUnitId,
      multiton: true,
      ...advertOptions,
      // Where creation already showed the video, a load counts only after a failure; without the
      // state check the first load would show it a second time.
      onLoad: () => {
        if (!showsAtCreation || this.state === FAILED) show();
      },
      onClose: (result?: CloseResult) => this.close(result),
      onError: () => {
        App.sendError('adreward error7');
        this.retry();
      },
    };
    sdk?.createRewardedVideoAd?.(options, (answer: { state: number; data: Advert }) => {
      if (answer.state !== 1) return App.sendError('adreward error8');
      this.adVideo = answer.data;
      if (showsAtCreation) show();
    });
  }

  readonly onAdLoaded = () => {
    if (this.state !== SHOWN && this.adVideo) this.show(this.adVideo);
  };

  private show(advert: Advert) {
    this.state = SHOWN;
    Promise.resolve(advert.show?.()).then(this.onShown, this.onAdError);
  }

  /**
   * Clearing _showHandler lets retry see that the video was on screen, and keeps a repeated show
   * after a failure from calling back twice.
   */
  private readonly onShown = () => {
    const shown = this._showHandler;
    this._showHandler = null;
    timer.clear(this, this.tryTimer);
    shown?.();
  };

  readonly onAdError = (error: object) => {
    for (const [name, value] of Object.entries(error ?? {})) {
      EngineSetup.sendError(`adreward error3  ${name} : ${value}`);
    }
    this.retry();
  };

  private retry() {
    if (++this.tryFailCount > MOST_FAILURES) {
      // One that broke off while it played has silenced the game.
      const closed = this._showHandler ? null : this._hideHandler;
      this._completeHandler = this._hideHandler = this._showHandler = null;
      this.drop();
      closed?.();
      this.bridge.showShortly('广告拉取失败，请稍后重试');
      return;
    }
    this.state = FAILED;
    // tryTimer only loads; the show follows from the load event, which is let through because the
    // state is FAILED.
    timer.once(RETRY_MS, this, this.tryTimer);
  }

  tryTimer() {
    this.adVideo?.load?.();
  }

  readonly onAdClose = (result?: CloseResult) => {
    // Taken before close, since drop sets adVideo to null and a callback may already have started
    // another request.
    const advert = this.adVideo;
    this.close(result);
    if (advert) this.stopListening(advert);
  };

  /** Each advert rewards once, however often the host reports its end. */
  private close(result?: CloseResult) {
    // The handlers are copied and cleared before one of them runs, so a callback can call play
    // again without losing its new handlers, and a second close finds nulls. closed runs before
    // complete, and a missing result counts as watched to the end.
    const { _hideHandler: closed, _completeHandler: complete } = this;
    this._hideHandler = this._completeHandler = this._showHandler = null;
    this.tryFailCount = 0;
    this.drop();
    closed?.();
    if (!result || result.isEnded) complete?.();
  }

  /** A destroyed advert cannot be shown again: the next request makes a new one. */
  private drop() {
    this.adVideo?.destroy?.();
    this.adVideo = null;
    this.id2Video.delete(this._curAdId);
  }

  private stopListening(advert: Advert) {
    advert.offLoad?.(this.onAdLoaded);
    advert.offError?.(this.onAdError);
    advert.offClose?.(this.onAdClose);
  }
}
