import { GugeAni } from 'com/f1/ui/GugeAni';
import { VMCView } from 'com/game/f1/vmc/VMCView';
import { ResourceNames } from 'com/game/staticdata/ResourceNames';
import { type Box, type Handler, Tween } from 'engine';

/** Where the animations of a part lie: one skeleton, or a folder with a file for each animation. */
export interface PartFiles {
  skeleton: string;
  frames: string;
}

/** The body or the martial soul of a figure: a skeleton, or frame animations. */
export class FigurePart {
  spine: GugeAni | null = null;
  vmc: VMCView | null = null;
  vmcPath = '';
  isPaused = false;

  /** Files of a lower priority load first. */
  constructor(
    readonly box: Box,
    private readonly priority: number,
  ) {}

  /** Frame animations load when they are played, so that such a part is always ready. */
  get isReady(): boolean {
    return Boolean(this.spine?.resComplete || this.vmc);
  }

  /** How large the part is drawn, so that it fits the others. */
  get fixScale(): number {
    return this.box.scaleX;
  }
  set fixScale(scale: number) {
    this.box.scale(scale, scale);
  }

  /** `ready` is called on `view` as soon as a skeleton is there. */
  load({ skeleton, frames }: PartFiles, fixScale: number, timerType: number, view: object, ready: () => void) {
    this.fixScale = fixScale;
    this.vmcPath = frames;
    this.isPaused = false;
    this.releaseSpine();
    if (!skeleton) {
      this.vmc ??= this.box.addChild(VMCView.createVMC(timerType));
      return;
    }
    this.releaseFrames();
    const spine = this.box.addChild(GugeAni.createGugeAni(timerType));
    this.spine = spine;
    spine.pos(0, 0);
    spine.once('complete', view, ready);
    spine.priority = this.priority;
    spine.loadAni(ResourceNames.getSpineUrl(skeleton));
  }

  /** `played` runs when frame animations have ended; a skeleton tells that itself. */
  play(index: number, loop: boolean, rate: number, played: Handler | null = null) {
    if (this.spine) this.spine.playAnim(index, loop, true, rate);
    else if (this.vmc && this.vmcPath) {
      this.vmc.actCompleteCallBack = played;
      this.vmc.updatePose(`${this.vmcPath}/${index}.json`, 90, null, loop);
      this.vmc.play();
    }
  }

  pause(isPaused: boolean) {
    this.isPaused = isPaused;
    if (isPaused) {
      this.spine?.paused();
      this.vmc?.stop();
    } else {
      this.spine?.resume();
      this.vmc?.play();
    }
  }

  release() {
    this.releaseSpine();
    this.releaseFrames();
  }
  releaseSpine() {
    if (!this.spine) return;
    Tween.clearAll(this.spine);
    this.spine.recover();
    this.spine = null;
  }
  private releaseFrames() {
    this.vmc?.recover();
    this.vmc = null;
  }
}
