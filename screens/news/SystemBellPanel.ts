import { BaseBox } from 'com/f1/ui/BaseBox';
import type { Box, ViewDescription } from 'engine';

/** The strip at the right edge through which bell notices slide; the game puts them in. */
export class SystemBellPanel extends BaseBox {
  static override uiView: ViewDescription = {
    type: 'BaseBox',
    props: { width: 576, height: 1024 },
    child: [{ type: 'Box', props: { var: 'tipsLayer', x: 312, y: 236 } }],
  };

  declare tipsLayer: Box;

  protected override $initFields() {
    super.$initFields();
    this.isNeedMask = false;
    this.maskHideRole = false;
    this.isNoTop = true;
    this.startScale = 1;
    this.mouseEnabled = false;
  }
}
