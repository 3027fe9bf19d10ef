/*
 * Lays out a window for one long text: `largeWindow` supplies the frame, the title and two
 * buttons, and a panel below them holds the rich text. The names passed to `shade`, `largeWindow`
 * and `titleLabel` become `var` names, so they have to match the fields declared here.
 */
import type { HTMLDivElement, Label, Panel, Sprite, ViewDescription } from 'engine';
import { BasePanel, designSize } from '../BasePanel';
import { box, panel, richText, view } from './nodes';
import type { PressButton } from './PressButton';
import { largeWindow, shade, titleLabel } from './parts';

const WIDTH = 540;
const HEIGHT = 736;

/** One long text in a window. */
export class ZkNoticePanelUI extends BasePanel {
  static uiView: ViewDescription = view(
    { width: designSize.width, height: designSize.height },
    shade('clickbg'),
    box(
      { width: WIDTH, height: HEIGHT, centerX: 0, centerY: 0 },
      ...largeWindow(
        WIDTH,
        HEIGHT,
        { back: 'closeImg', close: 'closeBtn' },
        titleLabel(WIDTH, { name: 'titleLabel', text: '公告' }),
      ),
      panel(
        { var: 'panel', x: 28, y: 94, width: 484, height: 616 },
        richText({ var: 'txtContent', width: 480, height: 0 }),
      ),
    ),
  );

  declare clickbg: Sprite;
  declare closeBtn: PressButton;
  /**
   * The back button at the top left, in spite of its name; `closeBtn` is the one on the right.
   */
  declare closeImg: PressButton;
  declare titleLabel: Label;
  declare panel: Panel;
  declare txtContent: HTMLDivElement;

  protected override getUIView(): ViewDescription {
    return ZkNoticePanelUI.uiView;
  }
}
