/*
 * Builds a view of one column, `minWidth` wide, from a layout made once for the module. It extends
 * `View` directly, so it creates its children itself in `createChildren` instead of handing a tree
 * to `BasePanel`.
 */
import { type Box, type Image, type Label, View } from 'engine';
import { designSize } from '../BasePanel';
import { box, button, image, label, view } from './nodes';
import type { PressButton } from './PressButton';
import { headFont } from './parts';

const { minWidth, height } = designSize;
/**
 * Makes x and y the middle of a picture. `attribute` leaves out `anchorY`, so its y of 480 is its
 * top edge and a taller picture grows downwards.
 */
const centred = { x: 288, anchorX: 0.5, anchorY: 0.5 };

// biome-ignore format: a layout tree
const layout = view(
  { width: minWidth, height },
  image({ var: 'background', width: minWidth, height }),
  image({ var: 'stand', x: 310, y: 320 }),
  image({ skin: 'createRole/settingDezar3.png', y: 576, x: 288, anchorX: 0.5 }),
  image({ skin: 'createRole/settingDezar10.png', ...centred, y: 425 }),
  image({ var: 'title', ...centred, y: 440 }),
  image({ var: 'attribute', x: 288, anchorX: 0.5, y: 480 }),
  box({ var: 'spineBox', x: 288, y: 400 }),
  button({ var: 'okButton', skin: 'createRole/btn2.png', x: 160, y: 800 }),
  label({
    var: 'lockText', x: 160, y: 810,
    font: headFont, fontSize: 24, color: '#FF6464', stroke: 2, strokeColor: '#4E0000',
  }),
);

export class CreateRoleSoulUI extends View {
  declare background: Image;
  declare stand: Image;
  declare title: Image;
  declare attribute: Image;
  declare spineBox: Box;
  declare okButton: PressButton;
  /**
   * Starts at the button's x, 10 below its top, and is drawn over it; the layout hides neither.
   */
  declare lockText: Label;

  protected override createChildren() {
    this.createView(layout);
  }
}
