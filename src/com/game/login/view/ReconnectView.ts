import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { guard, type Handler } from 'engine';
import { ReconnectTip } from './ReconnectTip';

const DIM_ALPHA = 0.4;

/** Dims the screen and takes every tap until the connection is back. */
export class ReconnectView extends ReconnectTip {
  /** Runs once when the connection is back. */
  loadHandler: Handler | null = null;

  constructor() {
    super();
    this.mouseEnabled = true;
    this.label.color = '#ffffff';
    const { RIGHT_WIDTH2: width, RIGHT_HEIGHT } = FrameworkGlobal;
    const height = RIGHT_HEIGHT + 300;
    const [left, top] = [-width / 6, -height / 6];
    this.graphics.drawRect(left, top, width - 2 * left, height - 2 * top, '#000000', null, 0, DIM_ALPHA);
  }

  override close() {
    const { loadHandler } = this;
    this.loadHandler = null;
    super.close();
    guard(() => loadHandler?.run());
  }

  /** The connection does not come back. */
  giveUp() {
    this.loadHandler = null;
    this.close();
  }
}
