/*
 * Fades a background in over the map and turns a ring while updateProgress writes the percentage.
 * The timers and the tween that onOpen starts end in onClose.
 */
import { Params } from 'app';
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { MapLoading2UI } from 'com/ui/MapLoading2UI';
import { Tween, timer } from 'engine';

const FADE_TIME = 300;

/** Covers the screen while a map loads. */
export class MapLoadingView2 extends MapLoading2UI {
  protected override $initFields() {
    super.$initFields();
    this.layerKind = 800;
    this.isNeedBackPressedClose = false;
  }

  override onFirstLoad() {
    this.imgRound.skin = 'img/loadingRound.png';
  }

  override onOpen() {
    const { viewWidth, viewHeight } = FrameworkGlobal;
    for (const part of [this, this.bg]) part.setSize(viewWidth + 2, viewHeight);
    this.bg.alpha = 0;
    Tween.to(this.bg, { alpha: 1 }, FADE_TIME);
    this.updateProgress(0);
    // Three degrees every 34 ms make about 88 degrees a second; turnFaster adds 7 more per frame
    // on top.
    timer.loop(34, this, this.turn, [3]);
    if (Params.isAuditing) timer.frameLoop(1, this, this.turnFaster);
  }

  override onClose() {
    // A fade still running would raise the alpha again after it is set to 0.
    Tween.clearAll(this.bg);
    this.bg.alpha = 0;
    timer.clear(this, this.turn);
    timer.clear(this, this.turnFaster);
  }

  /** `progress` goes from 0 to 1. */
  updateProgress(progress: number) {
    // Rounded down, so 0.999 still shows 99%; values above 1 show 100%.
    if (this.isOpen) this.txtProcess.text = `${Math.floor(100 * Math.min(progress, 1))}%`;
  }

  /** It keeps the title of its layout. */
  setTitle(_title: string) {}

  private turn(degrees: number) {
    this.imgRound.rotation += degrees;
  }
  private turnFaster() {
    this.turn(7);
  }
}
