import type { Box, Image, ViewDescription } from 'engine';
import { BasePanel, designSize } from '../BasePanel';
import { LangControl } from '../LangControl';
import { box, image, label, view } from './nodes';
import { around } from './parts';

const { width, height } = designSize;
/** The crystal ball and all that shines around it. */
export const contentSize = 280;
const effectBox = (name: string) => box({ var: name, x: 142, y: 147 });

/** Unseen: the story lies below, and its clicks have to end here. */
const ground = () =>
  box({ x: -around.x, y: -around.y, width: width + 2 * around.x, height: height + 2 * around.y, mouseEnabled: true });

export class AppSoulPowerTestPanelUI extends BasePanel {
  /** Made anew for each panel: it holds a text of the player's language. */
  static get uiView(): ViewDescription {
    // biome-ignore format: a layout tree
    return view(
      { width, height },
      ground(),
      image({ centerX: 0, centerY: 0 }),
      box({ var: '_touchPanel' }),
      box(
        { var: '_contentBox', x: 244, y: 342, width: contentSize, height: contentSize },
        image({ skin: 'createRole/ball.png' }),
        box({ var: 'lightBox' }),
        ...['effectBox1', 'effectBox2', 'effectBox4', 'effectBox3'].map(effectBox),
        box({ var: '_box2', x: -18, y: -122, width: 305, height: 35 }, image({ skin: 'createRole/txt5.png', x: 16 })),
        box({ var: '_panelBall', width: contentSize, height: contentSize }),
      ),
      image({ var: '_imgReturn', skin: 'createRole/return.png', bottom: 52 }),
      box(
        { var: 'proBox', centerX: 0, bottom: 89, width: 340, height: 21, visible: false },
        image({ width: 340, height: 21 }),
        image({ width: 340, height: 21 }),
        label({
          width: 340, height: 21, align: 'center', valign: 'middle', text: LangControl.getI18(30073),
          font: '黑体', fontSize: 14, color: '#ffffff', stroke: 1,
        }),
      ),
    );
  }

  declare _touchPanel: Box;
  declare _contentBox: Box;
  declare lightBox: Box;
  declare effectBox1: Box;
  declare effectBox2: Box;
  declare effectBox3: Box;
  declare effectBox4: Box;
  /** What to do. */
  declare _box2: Box;
  declare _panelBall: Box;
  /** Tells that a tap leads back. */
  declare _imgReturn: Image;
  declare proBox: Box;

  protected override getUIView(): ViewDescription {
    return AppSoulPowerTestPanelUI.uiView;
  }
}
