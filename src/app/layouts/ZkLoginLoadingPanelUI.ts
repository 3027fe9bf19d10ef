import type { Image, Label, Sprite, ViewDescription } from 'engine';
import { BasePanel, designSize } from '../BasePanel';
import { image, label, sprite, view } from './nodes';

/** A spinner with a line of text. */
export class ZkLoginLoadingPanelUI extends BasePanel {
  // biome-ignore format: a layout tree
  static uiView: ViewDescription = view(
    { width: designSize.minWidth, height: designSize.height },
    sprite({ var: 'loadingMask', width: designSize.width, height: designSize.height, mouseEnabled: true }),
    image({ var: 'imgRound', x: 400, y: 480, pivotX: 32, pivotY: 32, scaleX: 1.5, scaleY: 1.5 }),
    label({
      var: 'loadLb', x: 280, y: 544, width: 240, align: 'center',
      fontSize: 18, bold: true, color: '#ffffff', stroke: 3, strokeColor: '#000000',
    }),
  );

  /** Takes all input while the panel is open. */
  declare loadingMask: Sprite;
  declare imgRound: Image;
  declare loadLb: Label;

  protected override getUIView(): ViewDescription {
    return ZkLoginLoadingPanelUI.uiView;
  }
}
