import type { CueParams } from 'com/game/f1/ui/vo/CueParams';
import { pending } from 'engine';
import { BaseBox } from './BaseBox';

/** The system confirm dialog. */
export class SysCueBox extends BaseBox {
  constructor(_style = '', maskAlpha = 0.7) {
    super();
    this.layerKind = 600;
    this.maskAlpha = maskAlpha;
  }

  /** Asks the question, unless a remembered answer holds. */
  cue(_params: CueParams): void {
    return pending('SysCueBox.cue');
  }
  /** Lets the dialog close without telling the asker. */
  clearCloseFunc(): void {
    return pending('SysCueBox.clearCloseFunc');
  }
}
