/*
 * Covers the screen with a percentage that runs by the clock, not by what the loader has fetched.
 * SetData fills the fields that onOpen reads, so it has to come before each opening that needs new
 * values. From then on update runs every frame until the time is up or the screen closes.
 */
import { MapLoading2UI } from 'com/ui/MapLoading2UI';
import { ZkUtil } from 'com/utils/ZkUtil';
import { Browser, type Handler, type LoadItem, loader, timer } from 'engine';
import { LoadingConst } from '../LoadingConst';

const RING = 'art/res/other/zk/ring_9.json';
/** How long it shows; the second for kinds that were shown before. */
const [FIRST_TIME, USUAL_TIME] = [1500, 300];

/** Covers the screen on the way into and out of a dungeon. */
export class DungeonLoadingView extends MapLoading2UI {
  declare resources: LoadItem[] | null;
  declare openHandler: Handler | null;
  declare closeHandler: Handler | null;
  /** 0 to 3. */
  declare dungeonType: number;
  /** The percentage on show. */
  declare index: number;
  declare isTimeOut: boolean;
  /** Kinds that were shown and closed before. */
  declare completeType: Set<number>;
  declare private _isAutoClose: boolean;
  /** Milliseconds; -1 for the usual time. */
  declare private _closeTime: number;
  declare private _time: number;
  declare private _end: number;

  protected override $initFields() {
    super.$initFields();
    this.layerKind = 800;
    this.startScale = 1;
    this.isCanClose = false;
    this.completeType = new Set();
    this.SetData(null, null);
  }

  SetData(
    resources: LoadItem[] | null,
    openHandler: Handler | null,
    isAutoClose = true,
    closeHandler: Handler | null = null,
    dungeonType = 0,
    closeTime = -1,
  ) {
    this.resources = resources;
    this.openHandler = openHandler;
    this._isAutoClose = isAutoClose;
    this.closeHandler = closeHandler;
    this.dungeonType = dungeonType;
    this._closeTime = closeTime;
  }

  /** Nothing below gets a tap. */
  override onFirstLoad() {
    this.bgBlack.mouseEnabled = true;
    this.bg.mouseEnabled = true;
  }

  override onOpen() {
    this.txtTip.text = LoadingConst.GetDungeonTitle(this.dungeonType);
    ZkUtil.playSimpleVmc(this.imgRound, RING, 0, 0, 1, true);
    this._time = this._closeTime;
    // Kind 2 takes 1500 ms at first and 300 ms once it has been closed. A given time of 0 is kept
    // and ends at the first update, before anything is divided by it.
    if (this._time === -1) this._time = this.completeType.has(this.dungeonType) ? USUAL_TIME : FIRST_TIME;
    this._end = Browser.now() + this._time;
    this.isTimeOut = false;
    this.showPercent(0);
    timer.frameLoop(1, this, this.update);
    this.openHandler?.run();
    if (this.resources) loader.load(this.resources);
  }

  override onClose() {
    timer.clear(this, this.update);
    ZkUtil.playSimpleVmc(this.imgRound, null);
    this.completeType.add(this.dungeonType);
    const { closeHandler } = this;
    // Cleared before it runs, so that closing again, even from within the handler, does not run it
    // twice.
    this.closeHandler = null;
    closeHandler?.run();
  }

  private update() {
    const left = this._end - Browser.now();
    this.isTimeOut = left <= 0;
    // With 600 of 1500 ms left this shows 60%. Rounding can show 100% a few milliseconds before
    // isTimeOut turns true.
    this.showPercent(this.isTimeOut ? 100 : Math.round((1 - left / this._time) * 100));
    if (!this.isTimeOut) return;
    timer.clear(this, this.update);
    // Without automatic closing the screen stays at 100% until other code closes it.
    if (this._isAutoClose) this.close();
  }

  private showPercent(percent: number) {
    this.index = percent;
    this.txtProcess.text = `${percent}%`;
  }
}
