/*
 * Shows a waiting text beside a picture that turns a little on every frame while the panel is
 * open.
 */
import { timer } from 'engine';
import { LangControl } from './LangControl';
import { ZkLoginLoadingPanelUI } from './layouts/ZkLoginLoadingPanelUI';

const DEGREES_PER_FRAME = 7;

/** Asks the player to wait, and takes all input meanwhile. */
export class ZkLoginLoadingPanel extends ZkLoginLoadingPanelUI {
  protected override onOpen() {
    this.imgRound.skin = 'img/loadingRound.png';
    this.loadLb.text = LangControl.getI18(40079);
    timer.frameLoop(1, this, this.turn);
  }

  protected override onClose() {
    this.imgRound.skin = '';
    // Must name the same caller and method as `frameLoop`, or the picture would keep turning after
    // closing.
    timer.clear(this, this.turn);
  }

  private turn() {
    this.imgRound.rotation += DEGREES_PER_FRAME;
  }
}
