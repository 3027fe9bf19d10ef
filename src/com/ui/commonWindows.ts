/*
 * Puts together windows with a title bar, and simpler ones with a plain frame, from the ready
 * parts of frameParts. Each class passes a list of placed parts to part.frame and keeps the result
 * as its static uiView. The base classes hold the fields that the windows have in common, and a
 * window declares the rest itself. Children are listed from back to front, so the background comes
 * first and the buttons come after it. All trees are made while the module loads, which is why
 * constants must precede the classes that use them.
 */
import type { GameButton } from 'com/common/component/GameButton';
import type { UILabelEx } from 'com/common/component/UILabelEx';
import { ClassUtils, type Image, type ViewDescription } from 'engine';
import * as part from './frameParts';
import { LayoutView } from './LayoutView';

/** Windows with a title bar. */

class TitledWindow extends LayoutView {
  /**
   * These parts get their var names inside the helpers of frameParts or in framedBackground, so a
   * name changed there must be changed here too.
   */
  declare img_bg: Image;
  declare closeBtn: GameButton;
  declare titleLabel: UILabelEx;
  declare titleImg: Image;
}

/** With a return and a help button. */
class FullWindow extends TitledWindow {
  /**
   * A button in spite of its name; it belongs to windows that include part.returnButton.
   */
  declare closeImg: GameButton;
  declare tipsBtn: GameButton;
}

export class CommonWindow1UI extends FullWindow {
  /**
   * The {} is passed on purpose of its own: a default value for the second argument would apply if
   * it were left out, so removing it can change the frame.
   */
  static override uiView = part.frame(
    [
      part.windowBackground({ x: 18, y: 35, width: 542, height: 937 }),
      part.titleLabel({ x: 289, y: 53, width: 252 }),
      part.titlePicture({ x: 287, y: 67 }),
      part.closeButton({ x: 495, y: 35 }),
      part.returnButton({ x: 23, y: 35 }),
      part.helpButton({ x: 428, y: 56 }),
      part.tabBar(48, 955),
    ],
    {},
  );
}

/** Grows with the panel. */
export class CommonWindow2UI extends FullWindow {
  /**
   * Tied to the edges instead of given a size. At a height of 1024 and a width of 576 the
   * background is 808 high and 538 wide, and its lower edge lies at 906, 16 below the 890 given to
   * the tab bar.
   */
  static override uiView = part.frame([
    part.windowBackground({ top: 98, bottom: 118, left: 20, right: 18 }),
    part.titleLabel({ y: 116, width: 235, centerX: 0 }),
    part.titlePicture({ y: 130, centerX: 0 }),
    part.closeButton({ y: 98, right: 19 }),
    part.returnButton({ y: 99, left: 27 }),
    part.helpButton({ y: 118, right: 144 }),
    part.tabBar(48, 890),
  ]);
}

/**
 * The background ends at 162 + 667 = 829 and the tab bar is given 813. Windows 10, 12 and 14 keep
 * the same 16, so a change of height has to move the tab bar as well.
 */
export class CommonWindow4UI extends FullWindow {
  static override uiView = part.frame([
    part.windowBackground({ x: 47, y: 162, width: 482, height: 667 }),
    part.titleLabel({ x: 287, y: 181, width: 252 }),
    part.titlePicture({ x: 287, y: 195 }),
    part.closeButton({ x: 466, y: 162 }),
    part.returnButton({ x: 50, y: 162 }),
    part.helpButton({ x: 427, y: 182 }),
    part.tabBar(76, 813),
  ]);
}

/**
 * Mixes two ways of placing: the background has a fixed x and width, while the buttons are
 * measured from the sides and the title picture from the middle.
 */
export class CommonWindow10UI extends FullWindow {
  static override uiView = part.frame([
    part.windowBackground({ x: 18, y: 116, width: 542, height: 721 }),
    part.titleLabel({ x: 288, y: 135, width: 238 }),
    part.titlePicture({ y: 150, centerX: 0 }),
    part.closeButton({ y: 117, right: 16 }),
    part.returnButton({ y: 117, left: 25 }),
    part.helpButton({ y: 137, right: 138 }),
    part.tabBar(58, 821),
  ]);
}

export class CommonWindow12UI extends FullWindow {
  static override uiView = part.frame([
    part.windowBackground({ x: 47, y: 162, width: 482, height: 667 }),
    part.titleLabel({ x: 289, y: 179, width: 225 }),
    part.titlePicture({ y: 196, centerX: 0 }),
    part.closeButton({ y: 162, right: 57 }),
    part.returnButton({ y: 162, left: 52 }),
    part.helpButton({ y: 182, right: 147 }),
    part.tabBar(72, 813),
  ]);
}

/**
 * Has a help button but no return button, so it extends the smaller base class and declares
 * tipsBtn itself. FullWindow would promise a closeImg that this tree does not contain.
 */
export class CommonWindow14UI extends TitledWindow {
  static override uiView = part.frame(
    [
      part.windowBackground({ x: 18, y: 73, width: 542, height: 896 }),
      part.titleLabel({ x: 289, y: 92, width: 252 }),
      part.titlePicture({ x: 288, y: 105 }),
      part.closeButton({ x: 492, y: 73 }),
      part.helpButton({ x: 425, y: 94 }),
      part.tabBar(48, 953),
    ],
    {},
  );

  declare tipsBtn: GameButton;
}

export class CommonWindow20UI extends TitledWindow {
  /**
   * boxedWindow stands further down, yet can be called here because function declarations are
   * hoisted. As a const arrow function it would throw while the module loads.
   */
  static override uiView = boxedWindow([
    part.windowBackground({ x: 18, y: -66, width: 542, height: 690, mouseEnabled: true }),
    part.titleLabel({ x: 288, y: -46, width: 276 }),
    part.titlePicture({ x: 289, y: -17 }),
    part.closeButton({ x: 497, y: -63 }),
  ]);
}

/**
 * Coordinates count from the box at 227, so the background starts at 205 in the frame and ends at
 * 635.
 */
export class CommonWindow21UI extends TitledWindow {
  static override uiView = boxedWindow([
    part.windowBackground({ x: 18, y: -22, width: 542, height: 430, mouseEnabled: true }),
    part.titleLabel({ x: 288, y: -4, width: 252 }),
    part.titlePicture({ x: 289, y: 10 }),
    part.closeButton({ x: 497, y: -20 }),
  ]);
}

/** The background reaches beyond the box, and takes clicks there too. */
function boxedWindow(child: ViewDescription[]): ViewDescription {
  // The box itself covers 227 to 725. In window 20 the background runs from 161 to 851, so it
  // passes both the upper and the lower edge.
  return part.frame([{ type: 'Box', props: { y: 227, width: 576, height: 498 }, child }]);
}

/** Windows with a plain frame; the title stands on a strip inside. */

const framedBackground = { var: 'img_bg', skin: 'skins/skins_bgkuang.png', sizeGrid: '52,0,52,0' };
const titleStrip = 'skins/skins_biaoti.png';

/**
 * The title strip is painted after subBg and bg and so stays readable on any picture. Strip, label
 * and title picture share a middle line near y 191 and should be moved together. The close button
 * starts 20 above the frame.
 */
export class CommonWindow3UI extends TitledWindow {
  static override uiView = part.frame([
    part.image({ ...framedBackground, x: 16, y: 135, width: 550, height: 774 }),
    part.image({ var: 'subBg', x: 22, y: 160, width: 537, height: 272 }),
    part.image({ var: 'bg', x: 291, y: 162, anchorX: 0.5 }),
    part.image({ x: 288, y: 167, width: 441, height: 48, anchorX: 0.5, skin: titleStrip, sizeGrid: '0,173,0,168' }),
    part.stripTitleLabel({ x: 208, y: 179, width: 159, height: 25 }),
    part.titlePicture({ x: 286, y: 191 }),
    part.closeButton({ x: 495, y: 115 }),
  ]);

  declare subBg: Image;
  /**
   * Has no skin or width here. Its x of 291 is the middle of the frame, 16 + 550 / 2, so a picture
   * of any width is centred.
   */
  declare bg: Image;
}

export class CommonWindow13UI extends TitledWindow {
  static override uiView = part.frame([
    part.image({ ...framedBackground, x: 16, y: 241, width: 550, height: 494 }),
    part.image({ var: 'bg', x: 291, y: 325, anchorX: 0.5 }),
    part.image({ x: 84, y: 274, skin: titleStrip, sizeGrid: '8,140,8,136' }),
    part.stripTitleLabel({ x: 208, y: 284, width: 160, height: 32 }),
    part.titlePicture({ x: 287, y: 299 }),
    part.closeButton({ x: 494, y: 219 }),
  ]);

  /**
   * Centred on the frame like the one in window 3, but starting at 325, below the title.
   */
  declare bg: Image;
}

/** Without a title. */
export class CommonWindow16UI extends LayoutView {
  static override uiView = part.frame([
    part.image({ ...framedBackground, x: 16, y: 135, width: 550, height: 774 }),
    part.closeButton({ x: 496, y: 113 }),
  ]);

  /**
   * Declared again because the class does not extend TitledWindow, whose title fields would stay
   * empty here.
   */
  declare img_bg: Image;
  declare closeBtn: GameButton;
}

// Layouts ask for a window by this string, so the registration has to run before such a layout is
// built.
ClassUtils.register('com.ui.CommonWindow1UI', CommonWindow1UI);
ClassUtils.register('com.ui.CommonWindow2UI', CommonWindow2UI);
ClassUtils.register('com.ui.CommonWindow3UI', CommonWindow3UI);
ClassUtils.register('com.ui.CommonWindow4UI', CommonWindow4UI);
ClassUtils.register('com.ui.CommonWindow10UI', CommonWindow10UI);
ClassUtils.register('com.ui.CommonWindow12UI', CommonWindow12UI);
ClassUtils.register('com.ui.CommonWindow13UI', CommonWindow13UI);
ClassUtils.register('com.ui.CommonWindow14UI', CommonWindow14UI);
ClassUtils.register('com.ui.CommonWindow16UI', CommonWindow16UI);
ClassUtils.register('com.ui.CommonWindow20UI', CommonWindow20UI);
ClassUtils.register('com.ui.CommonWindow21UI', CommonWindow21UI);
