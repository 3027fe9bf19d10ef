/*
 * Lays out the common window of background, title and close button, and registers it under the
 * name by which other layouts ask for it as a `runtime`.
 */
import { type Button, type Image, type Label, View, type ViewDescription } from 'engine';

// biome-ignore format: a layout tree
const layout: ViewDescription = {
  type: 'View',
  child: [
    {
      type: 'Image',
      props: {
        var: 'img_bg', x: 47, y: 150, width: 482, height: 690,
        skin: 'skins/skins_winbg.png', sizeGrid: '92,58,62,344',
      },
    },
    {
      type: 'Label',
      props: {
        var: 'titleLabel', x: 110, y: 168, width: 356, align: 'center', overflow: 'hidden',
        font: 'FZCuYuan-M03S', fontSize: 28, color: '#ffffff', stroke: 4, strokeColor: '#3c4aa0',
      },
    },
    {
      type: 'Button',
      props: { var: 'closeBtn', x: 466, y: 150, stateNum: 1, skin: 'skins/skins_btn_close1.png' },
    },
  ],
};

/** The window that all stand-in screens share. */
export class WindowFrame extends View {
  /**
   * These names must equal the `var` entries in the layout.
   */
  declare img_bg: Image;
  declare titleLabel: Label;
  declare closeBtn: Button;

  protected override createChildren() {
    super.createChildren();
    this.createView(layout);
  }
}

// Runs on import. `FeatureScreen` therefore imports this module a second time for its effect, as
// its type import vanishes when compiled.
View.registerView('sub.WindowFrame', WindowFrame);
