/*
 * Covers the view with a background that reaches 5 past its edges, so a view 640 wide gets one 650
 * wide at -5; the sizes are taken anew at each opening.
 */
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { BlackUiUI } from 'com/ui/BlackUiUI';

const OVERLAP = 5;

/** A black screen. */
export class BlackUi extends BlackUiUI {
  protected override $initFields() {
    super.$initFields();
    this.isNeedMask = false;
  }

  override onOpen() {
    const { viewWidth, viewHeight } = FrameworkGlobal;
    this.setSize(viewWidth, viewHeight);
    this.bg.setSize(viewWidth + 2 * OVERLAP, viewHeight + 2 * OVERLAP);
    this.bg.pos(-OVERLAP, -OVERLAP);
  }
}
