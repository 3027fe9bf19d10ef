/*
 * Lays out the panel as one static tree, which `getUIView` hands to the base class; the `var`
 * names in it match the declared fields. Two backgrounds reach beyond the design width by
 * `around.x` on both sides, while the rest sits in a centred column `minWidth` wide. Later
 * siblings are drawn over earlier ones, so their order in the tree matters.
 */
import { type Box, type Image, type Label, type List, Rectangle, type ViewDescription } from 'engine';
import { BasePanel, designSize } from '../BasePanel';
import { box, button, fitLabel, image, label, list, rect, sprite, view } from './nodes';
import type { PressButton } from './PressButton';
import { around, headFont } from './parts';

const { width, height, minWidth } = designSize;

/**
 * The cell of `ui_list`. Its parts go by `name`, not `var`: this `ui_bg` is not the panel's field
 * of that name.
 */
const pageDot = box(
  { renderType: 'render', width: 22, height: 22 },
  image({ name: 'ui_bg' }),
  image({ name: 'ui_selectBox', x: 3, y: 3 }),
);

/**
 * Its middle is at 20 + 536 / 2 = 288, about where the other parts are centred. The swipe area
 * starts at −20 to undo the x of 20, and reaches from 529 − 430 = 99 down to 739 in the column,
 * just above the page dots at 744.
 */
const carousel = box(
  { x: 20, y: 529, width: 536, height: 179 },
  image({ skin: 'createRoleNew/settingDezar11.png', x: 9, y: 31 }),
  // Behind the cells, and up over the figure: there, too, people swipe.
  sprite({ var: 'ui_scrollBox', width: 536, height: 100, hitArea: new Rectangle(-20, -430, minWidth, 640) }),
  box({ var: 'ui_backBox' }),
  box({ var: 'ui_frontBox' }),
  box({ var: 'ui_ptsParent' }),
  list({ var: 'ui_list', centerX: 3, y: 215, height: 22, spaceX: 6 }, pageDot),
);

/** The choice of a martial soul: the one in the middle of the carousel is shown large above it. */
export class CreateRoleSelectDezarViewUI extends BasePanel {
  // biome-ignore format: a layout tree
  static uiView: ViewDescription = view(
    { width, height },
    // The sky of the same scene, far enlarged, beside it on wide screens.
    sprite(
      { x: -around.x, width: width + 2 * around.x, height, mouseEnabled: true },
      rect(0, 0, width + 2 * around.x, height, '#1d1547'),
    ),
    image({ var: 'backdrop', x: -around.x, width: width + 2 * around.x, height: 3.2 * height, alpha: 0.4 }),
    box(
      { width: minWidth, height, centerX: 0 },
      image({ var: 'ui_bg', width: minWidth, height }),
      image({ var: 'selectTai', x: 310, y: 343 }),
      image({ var: 'text_bg', skin: 'createRoleNew/settingDezar10.png', x: 289, y: 469, anchorX: 0.5, anchorY: 0.5 }),
      image({ var: 'ui_name', x: 288, y: 469, anchorX: 0.5, anchorY: 0.5 }),
      image({ var: 'ui_des', x: 288, y: 499.5, anchorX: 0.5 }),
      button({ var: 'okButton', x: 289, y: 844, anchorX: 0.5, anchorY: 0.5 }),
      box({ var: 'spineBox', x: 273, y: 420 }),
      carousel,
      box(
        { var: 'lockBox', visible: false },
        image({ var: 'lockGround', skin: 'createRoleNew/lock_ground.png', x: 38, y: 818, width: 500 }),
        image({ skin: 'createRoleNew/lock.png', x: 262, y: 774 }),
      ),
      label({
        var: 'desText', x: 86, y: 830, width: 403, height: 71, wordWrap: true, align: 'center', valign: 'top',
        font: headFont, fontSize: 24, color: '#FF6464', stroke: 2, strokeColor: '#4E0000',
      }),
      fitLabel({
        var: 'hintText', x: 78, y: 930, width: 420, height: 32, align: 'center',
        font: headFont, fontSize: 22, color: '#ffffff', stroke: 3, strokeColor: '#2b1858',
      }),
    ),
  );

  declare backdrop: Image;
  declare ui_bg: Image;
  declare selectTai: Image;
  declare text_bg: Image;
  declare ui_name: Image;
  declare ui_des: Image;
  declare okButton: PressButton;
  /**
   * An origin without a size of its own; the carousel comes later in the tree and is drawn over
   * it.
   */
  declare spineBox: Box;
  declare ui_scrollBox: Box;
  declare ui_backBox: Box;
  /**
   * Shares its origin with `ui_backBox` but comes later, so what it holds covers what lies there.
   */
  declare ui_frontBox: Box;
  declare ui_ptsParent: Box;
  declare ui_list: List;
  /**
   * Hidden at first. `desText` lies over it but is no child of it, so the two have to be shown and
   * hidden separately.
   */
  declare lockBox: Box;
  declare lockGround: Image;
  declare desText: Label;
  declare hintText: Label;

  /**
   * The tree is built once, when the class loads, and shared by all its panels, so it must not be
   * changed for one of them.
   */
  protected override getUIView(): ViewDescription {
    return CreateRoleSelectDezarViewUI.uiView;
  }
}
