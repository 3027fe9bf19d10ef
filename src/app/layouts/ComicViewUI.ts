import type { Panel, ViewDescription } from 'engine';
import { BasePanel, designSize } from '../BasePanel';
import { image, panel, view } from './nodes';
import { around } from './parts';

/** Width of the comic's pages. */
export const pageWidth = 544;

export class ComicViewUI extends BasePanel {
  // biome-ignore format: a layout tree
  static uiView: ViewDescription = view(
    { width: designSize.width, height: designSize.height },
    // It also covers what wide and narrow screens show beside the comic, and keeps taps from the screens below.
    image({
      skin: 'img/comicView_bg.png', sizeGrid: '2,2,2,2', x: -around.x, y: -around.y, mouseEnabled: true,
      width: designSize.width + 2 * around.x, height: designSize.height + 2 * around.y,
    }),
    panel({ var: 'effBox', x: (designSize.width - pageWidth) / 2, width: pageWidth, height: designSize.height }),
  );

  /** Pages wait outside it, unseen, until they slide in. */
  declare effBox: Panel;

  protected override getUIView(): ViewDescription {
    return ComicViewUI.uiView;
  }
}
