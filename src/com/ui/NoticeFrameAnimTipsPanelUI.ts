/*
 * Lays out a panel of 576 by 1024 with one empty container at (288, 512), so whatever is added
 * there counts from the centre.
 */
import { BaseBox } from 'com/f1/ui/BaseBox';
import { type Box, ClassUtils, type ViewDescription } from 'engine';

export class NoticeFrameAnimTipsPanelUI extends BaseBox {
  static override uiView: ViewDescription = {
    type: 'BaseBox',
    props: { width: 576, height: 1024 },
    child: [{ type: 'Box', props: { var: 'container', x: 288, y: 512 } }],
  };

  /** In the middle. */
  declare container: Box;
}

ClassUtils.register('com.ui.NoticeFrameAnimTipsPanelUI', NoticeFrameAnimTipsPanelUI);
