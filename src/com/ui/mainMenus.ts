/*
 * Holds the layouts of the main screen's menus, their buttons and the small bubbles and dots over
 * them. Menus name their button classes as strings, so a menu can stand above the button it uses;
 * the loop at the end registers all the classes once they are defined. Every var in a tree has a
 * declared member of the same name, and the two must change together. The layouts only give
 * starting positions and looks and handle no clicks.
 */
import type { GameButton } from 'com/common/component/GameButton';
import type { GameHTMLDivElementEx } from 'com/common/component/GameHTMLDivElementEx';
import type { UILabelEx } from 'com/common/component/UILabelEx';
import { BaseBox } from 'com/f1/ui/BaseBox';
import type { Reddot } from 'com/game/reddot/view/Reddot';
import { type Box, ClassUtils, type Image, type List, type ViewDescription, type ViewProps } from 'engine';
import { button, image } from './frameParts';
import { box, buttonWith, part, redDotBox, reddot, redImage, richText, text } from './hudParts';
import { LayoutView } from './LayoutView';

/** The buttons around the scene and the menus that hold them. */

const screen = { width: 576, height: 1024 };
/**
 * Makes x and y mean the middle of a node, so an icon of any size stays in place when its skin
 * changes.
 */
const centred = { anchorX: 0.5, anchorY: 0.5 };
/**
 * Covers the whole screen and takes the taps that miss the menu above it. Each menu adds its own
 * alpha.
 */
const shade = { skin: 'skins/bg_black.png', ...screen, sizeGrid: '2,2,2,2', mouseEnabled: true };

/** Rows of buttons left and right of the box button; they grow upwards from the screen's bottom edge. */
export class Zk_GameMenuUI extends BaseBox {
  /**
   * The box starts at y 1024, the very bottom of the screen, so buttons put into it need a
   * negative y to be seen. The sample lies at y -72 and is 70 high, so it ends at -2, just above
   * the top edge.
   */
  static override uiView: ViewDescription = {
    type: 'BaseBox',
    props: screen,
    child: [
      part('com.ui.Zk_GameMenuButtonUI', 'Zk_GameMenuButton.ui', { var: 'ui1', x: 4, y: -72 }),
      box({ var: 'box', y: 1024, width: 576, mouseEnabled: true, mouseThrough: true }),
    ],
  };

  /** The editor's sample. */
  declare ui1: Zk_GameMenuButtonUI;
  declare box: Box;
}

/**
 * The icon and both red dots lie inside the button's content box, so they shrink with it while it
 * is pressed. The icon's middle is at 34, half of the 68 wide ground.
 */
export class Zk_GameMenuButtonUI extends LayoutView {
  static override uiView: ViewDescription = {
    type: 'View',
    props: { width: 68, height: 68 },
    child: [
      buttonWith(
        { var: 'bg_circle', width: 70, height: 70 },
        { width: 80, height: 68 },
        {
          ...image({ var: 'bg', width: 68, height: 68 }),
          child: [image({ var: 'iconImg', x: 34, y: 34, ...centred })],
        },
        redDotBox({ x: 55, y: -2 }, 28, true),
        reddot(55, 0),
      ),
    ],
  };

  declare bg_circle: GameButton;
  declare bg: Image;
  declare iconImg: Image;
  /**
   * Shown apart from reddot, which lies at nearly the same spot: this one carries a count, the
   * other follows the red points of a path.
   */
  declare tipGroup: Box;
  /**
   * The picture of the red dot, not a button; the button is bg_circle.
   */
  declare btn: Image;
  declare tipText: UILabelEx;
  declare reddot: Reddot;
}

/** The column of functions without a button of their own on the main screen. */
export class Zk_BottomMenuUI extends BaseBox {
  /**
   * The shade is the first child and so lies under the column. The column starts at x 468 and, at
   * 109 wide, ends at the right edge of the screen.
   */
  static override uiView: ViewDescription = {
    type: 'BaseBox',
    props: screen,
    child: [
      image({ var: 'clickbg', ...shade, alpha: 0.3 }),
      box(
        { var: 'clickBox', x: 468, y: 106, width: 109, height: 800 },
        image({ var: 'bg', skin: 'mainIcon/main_bottom_bg.png', width: 107, height: 800, sizeGrid: '40,55,38,60' }),
        {
          type: 'List',
          props: { var: 'itemlist', x: 19, y: 66, width: 72, height: 662, repeatX: 1, spaceY: 8 },
          child: [
            part('com.game.mainview.bottommenu.BottomMenuButton', 'Zk_BottomMenuButton.ui', { renderType: 'render' }),
          ],
        },
      ),
    ],
  };

  declare clickbg: Image;
  declare clickBox: Box;
  declare bg: Image;
  /**
   * One column: repeatX is 1, and the single child is the template from which the cells are made.
   */
  declare itemlist: List;
}

// biome-ignore format: a layout tree
const listEntry: ViewDescription = {
  type: 'Button',
  props: {
    name: 'bg', renderType: 'render', width: 299, height: 94, stateNum: 1,
    skin: 'skins/list-1.png', sizeGrid: '20,20,20,20',
  },
  child: [
    image({ name: 'icon', x: 54, y: 47, width: 88, height: 88, ...centred }),
    redImage({ name: 'imgRed', x: 84, y: 9 }),
    text({ name: 'name', x: 113, y: 15, width: 175, align: 'right', fontSize: 24, color: '#5b3a1e', stroke: 0 }),
    text({
      var: 'showTip', name: 'showTip', x: 101, y: 43, width: 188, height: 43, wordWrap: true,
      align: 'right', fontSize: 16, color: '#ffe9a8',
    }),
    reddot(84, 9, { name: 'reddot' }),
    {
      ...image({ name: 'double', skin: '_bossForest/_bossForest_bg_100.png', x: 3, y: 4, visible: false }),
      child: [text({ x: 4, y: 30, rotation: -40, fontSize: 16, text: '双倍' })],
    },
  ],
};

/** The functions that one button stands for. */
export class Zk_MainPopBtnListUI extends BaseBox {
  // biome-ignore format: a layout tree
  static override uiView: ViewDescription = {
    type: 'BaseBox',
    props: { ...screen, bottom: 0 },
    child: [
      image({ var: 'clickBg', ...shade, alpha: 0.7 }),
      box(
        { var: 'listBox', x: 215, y: 367, width: 339, height: 243, mouseThrough: true },
        image({
          var: 'bgImg', skin: 'skins/head_bg.png', width: 339, height: 243, sizeGrid: '33,33,33,33',
          mouseEnabled: true,
        }),
        {
          type: 'List',
          props: { var: 'btnList', x: 20, y: 20, width: 299, repeatX: 1, spaceY: 1 },
          child: [listEntry],
        },
        image({ var: 'btnClose', x: 48, y: 320, anchorY: 0.5 }),
      ),
    ],
  };

  declare clickBg: Image;
  /**
   * Holds the close picture too, though that lies at y 320, below the ground's height of 243.
   * Moving this box moves both together.
   */
  declare listBox: Box;
  /**
   * Takes taps itself, so one between the entries doesn't fall through to the shade, although the
   * box around it lets taps through.
   */
  declare bgImg: Image;
  /**
   * Entries are 94 high with a gap of 1, so rows start at 0, 95, 190 and so on. The width of 299
   * is the ground's 339 less a margin of 20 on each side.
   */
  declare btnList: List;
  declare btnClose: Image;
  /** The template's, not a cell's. */
  declare showTip: UILabelEx;
}

export class Zk_TopButtonUI extends LayoutView {
  /**
   * The button is larger than its view: 84 wide around x 32, it reaches from -10 to 74, so it
   * sticks out by 10 on both sides.
   */
  static override uiView: ViewDescription = {
    type: 'View',
    props: { width: 64, height: 64 },
    child: [
      button({ var: 'bg', name: 'bg', x: 32, y: 32, width: 84, height: 66, ...centred }),
      redDotBox({ x: 48, y: -6 }, 27),
      reddot(48, -7),
    ],
  };

  declare bg: GameButton;
  /**
   * Made without a number, so this class has no tipText, unlike the other buttons with such a
   * group.
   */
  declare tipGroup: Box;
  declare btn: Image;
  declare reddot: Reddot;
}

/**
 * Gives both arrows the same place and size; props come last and may override them.
 */
const foldButton = (props: ViewProps): ViewDescription => button({ y: -18, width: 38, height: 92, ...props });

/** The row of activities under the top bar; it grows to the left. */
export class Zk_MainTopMenuUI extends LayoutView {
  /**
   * The box stands near the right edge, and buttons go to its left at negative x. The sample at
   * -78 is 64 wide and ends at -14, clear of the arrows.
   */
  static override uiView: ViewDescription = {
    type: 'View',
    props: { width: 576, height: 110, mouseThrough: true },
    child: [
      box(
        { var: 'box', x: 526, y: 18, width: 12, height: 64 },
        part('com.ui.Zk_TopButtonUI', 'Zk_TopButton.ui', { var: 'tempui', x: -78, y: -5 }),
        foldButton({ var: 'arrowImg', skin: 'skins/skins_btn_mainviewClose.png' }),
        {
          ...foldButton({ var: 'arrowImg1', skin: 'skins/skins_btn_mainviewOpen.png' }),
          child: [box({ var: 'red', x: 15, y: -2, mouseEnabled: false }, redImage({})), reddot(15, -2)],
        },
      ),
    ],
  };

  declare box: Box;
  /** The editor's sample. */
  declare tempui: Zk_TopButtonUI;
  declare arrowImg: GameButton;
  /**
   * Lies exactly over arrowImg and comes later in the tree, so it covers that one while both are
   * visible.
   */
  declare arrowImg1: GameButton;
  /**
   * A child of arrowImg1, as reddot is, so neither can be seen while that arrow is hidden. It
   * ignores the mouse, which leaves taps to the arrow.
   */
  declare red: Box;
  declare reddot: Reddot;
}

/** A small button at the lower right of the scene. */
export class Zk_BottomButtonUI extends LayoutView {
  /**
   * The last argument hides the number alone; the dot's own visibility isn't touched. At size 24
   * the number's field is 24 by 21.
   */
  static override uiView: ViewDescription = {
    type: 'View',
    props: { width: 64, height: 64 },
    child: [
      button({ var: 'bg', name: 'bg', width: 64, height: 64 }),
      redDotBox({ x: 36, y: 1 }, 24, true, { visible: false }),
    ],
  };

  declare bg: GameButton;
  declare tipGroup: Box;
  declare btn: Image;
  declare tipText: UILabelEx;
}

/**
 * Differs from the button above in its preset skin, a dot of 27 instead of 24, and a number that
 * isn't hidden at the start.
 */
export class Zk_BottomMenuButtonUI extends LayoutView {
  static override uiView: ViewDescription = {
    type: 'View',
    props: { width: 64, height: 64 },
    child: [
      button({ var: 'bg', name: 'bg', width: 64, height: 64, skin: 'skins/skins_icon_mail.png' }),
      redDotBox({ x: 36, y: 1 }, 27, true),
    ],
  };

  declare bg: GameButton;
  declare tipGroup: Box;
  declare btn: Image;
  declare tipText: UILabelEx;
}

/** A red dot with a count. */
export class Zk_TipsPointUI extends LayoutView {
  /**
   * The dot is inset by 3 and is 28 wide, which leaves 3 on the right as well, so the word centred
   * over the full 34 sits in its middle.
   */
  static override uiView: ViewDescription = {
    type: 'View',
    props: { width: 34, height: 34 },
    child: [
      button({ x: 3, y: 2, width: 28, height: 29, skin: 'skins/skins_red.png' }),
      text({ var: 'word', y: 3, width: 34, height: 22, fontSize: 16, align: 'center', valign: 'middle' }),
    ],
  };

  declare word: UILabelEx;
}

/**
 * Leaves out the width and the scale, which each bubble sets for itself.
 */
const bubbleGround = { skin: 'mainIcon/maintop_addbg.png', height: 36, sizeGrid: '12,20,14,34' };

/** A few words over a button of the top row. */
export class Zk_TopMenuBubbleViewUI extends LayoutView {
  /**
   * Text and ground both keep their right end: words 60 wide fill 50 to 110, and a ground widened
   * to 150 reaches from 118 back to -32.
   */
  static override uiView: ViewDescription = {
    type: 'View',
    props: { width: 118, height: 32 },
    child: [
      // Mirrored, it grows to the left.
      image({ var: 'bg', x: 118, y: -6, width: 118, ...bubbleGround, scaleX: -1 }),
      text({ var: 'txt', x: 110, y: 8, anchorX: 1, fontSize: 14 }),
    ],
  };

  declare bg: Image;
  declare txt: UILabelEx;
}

/**
 * The name becomes the var, so it must be that of a declared member.
 */
const newTag = (name: string, x: number, y: number): ViewDescription =>
  image({ var: name, x, y, skin: 'zk_mainview/fuc_label.png' });

/** A few words over a button of the game menu: the left form for those on the left, the right form for the others. */
export class Zk_MainButtonBubbleViewUI extends LayoutView {
  /**
   * Flipped upside down, a ground extends upwards from its y. The left one covers -8 to 28 within
   * a box at y 8, the right one 0 to 36 within a box at 0, so both fill the same height of the
   * view.
   */
  static override uiView: ViewDescription = {
    type: 'View',
    props: { width: 150, height: 41 },
    child: [
      box(
        { var: 'leftBubbleBox', y: 8 },
        image({ var: 'bg', y: 28, width: 136, ...bubbleGround, scaleY: -1 }),
        box({ var: 'leftBox', x: 8 }, richText({ var: 'txt', fontSize: 16, color: '#ffffff' })),
        newTag('leftNewTag', 7, -3),
      ),
      box(
        { var: 'rightBubbleBox', x: 29 },
        image({ var: 'rightBg', y: 36, width: 136, ...bubbleGround, scaleX: -1, scaleY: -1 }),
        box(
          { var: 'rightBox', x: -8, y: 8, anchorX: 1 },
          richText({ var: 'rightTxt', fontSize: 16, color: '#ffffff' }),
        ),
        newTag('rightNewTag', -52, 10),
      ),
    ],
  };

  /**
   * Neither form is hidden in the layout, so the code that shows a bubble has to choose between
   * them.
   */
  declare leftBubbleBox: Box;
  declare bg: Image;
  declare leftBox: Box;
  declare txt: GameHTMLDivElementEx;
  declare leftNewTag: Image;
  declare rightBubbleBox: Box;
  declare rightBg: Image;
  /**
   * Anchored at its right end, 8 from the ground's edge, so longer text grows to the left, whereas
   * leftBox grows to the right.
   */
  declare rightBox: Box;
  declare rightTxt: GameHTMLDivElementEx;
  declare rightNewTag: Image;
}

// biome-ignore format: a layout tree
const layouts = {
  Zk_GameMenuUI, Zk_GameMenuButtonUI, Zk_BottomMenuUI, Zk_MainPopBtnListUI, Zk_TopButtonUI, Zk_MainTopMenuUI,
  Zk_BottomButtonUI, Zk_BottomMenuButtonUI, Zk_TipsPointUI, Zk_TopMenuBubbleViewUI, Zk_MainButtonBubbleViewUI,
};
// The registered name is the key, which is the class's own identifier. Renaming a class therefore
// also changes the name that strings such as 'com.ui.Zk_TopButtonUI' in the menus must match.
for (const [name, Class] of Object.entries(layouts)) ClassUtils.register(`com.ui.${name}`, Class);
