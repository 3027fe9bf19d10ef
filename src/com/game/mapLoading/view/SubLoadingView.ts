/*
 * Lays a faint mask over the screen that catches taps, and turns a mark above a text while it is
 * open. A label type and a load handler set beforehand are picked up in onOpen. The mask is drawn
 * again at each resize until onClose removes the listener.
 */
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { Lan } from 'com/lan/Lan';
import { SubLoadingViewUI } from 'com/ui/SubLoadingViewUI';
import { type Handler, stage, timer } from 'engine';

/** Texts "loading the module" and its other form. */
const LABELS = [13536, 13537];

/** Blocks the screen while the feature screens load. */
export class SubLoadingView extends SubLoadingViewUI {
  /** Runs when the view is shown. */
  declare loadHandler: Handler | null;
  declare private _setLabelType: number;

  protected override $initFields() {
    super.$initFields();
    this.loadHandler = null;
    this._setLabelType = 0;
    this.layerKind = 850;
    this.isNeedMask = false;
    this.maskHideRole = false;
    this.startScale = 1;
    this.name = 'SubLoadingView';
  }

  setLabelType(type: number) {
    // An index into LABELS, 0 or 1. It is read on opening, so a change while the view is open
    // shows only the next time.
    this._setLabelType = type;
  }

  override onOpen() {
    this.boxMask.alpha = 0.1;
    this.boxMask.mouseEnabled = true;
    this.boxMask.mouseThrough = false;
    this.drawMask();
    stage.on('resize', this, this.drawMask);
    timer.loop(2, this, this.turn);
    this.tipLabel.text = Lan.getLan(LABELS[this._setLabelType]);
    const { loadHandler } = this;
    // The handler serves one opening; a later one needs its own.
    this.loadHandler = null;
    loadHandler?.run();
  }

  override onClose() {
    stage.off('resize', this, this.drawMask);
    timer.clear(this, this.turn);
  }

  private turn() {
    this.imgMark.rotation += 5;
  }

  /** Reaches the edges of every screen. */
  private drawMask() {
    const { boxMask } = this;
    const width = FrameworkGlobal.RIGHT_WIDTH2;
    const height = FrameworkGlobal.RIGHT_HEIGHT + 300;
    boxMask.setSize((width * 4) / 3, (height * 4) / 3);
    boxMask.pos((this.width - width) / 2, (this.height - height) / 2);
    // Without this each resize would stack another rectangle on the old ones.
    boxMask.graphics.clear();
    boxMask.graphics.drawRect(0, 0, boxMask.width, boxMask.height, '#000000');
  }
}
