/*
 * Builds the layout trees of windows whose large title stands over the upper edge of the
 * background. Each window hands banner() its background, lights and title places, and keeps the
 * finished tree in its static uiView. This happens once, while the module loads, so the shared
 * constants must stand above the classes that spread them. Names given as var in a tree, such as
 * boxTop, match the declared fields through which code reaches the parts. At the end the classes
 * are registered under string names.
 */
import type { GameButton } from 'com/common/component/GameButton';
import type { UILabelEx } from 'com/common/component/UILabelEx';
import { type Box, ClassUtils, type Image, type ViewDescription, type ViewProps } from 'engine';
import * as part from './frameParts';
import { LayoutView } from './LayoutView';

/** Windows with a large title above them. */

interface Banner {
  background: ViewProps;
  decorations: ViewDescription[];
  /**
   * Where the title box starts in the frame. The title, the picture, the help button and closeY
   * all count from here: with top 98 and closeY -1 the close button lands at 97.
   */
  top: number;
  title: ViewDescription;
  picture: ViewProps;
  help: { x: number; y: number };
  closeY: number;
}

const stretched = { skin: 'skins/skins_bg_7.png', sizeGrid: '69,0,61,0' };

function banner({ background, decorations, top, title, picture, help, closeY }: Banner): ViewDescription {
  const head: ViewDescription = {
    type: 'Box',
    // Here the help button follows the end of the title.
    props: { name: 'win5', width: 548, height: 66, x: 0, y: 0 },
    child: [title, part.titlePicture(picture), part.helpButton({ ...help, width: 42, height: 42 })],
  };
  // x counts from boxTop, which itself starts at 14, so the button stands at 495 in the frame.
  const close = { x: 481, y: closeY, skin: 'skins/skins_btn_close2.png', hitArea: '-3,2,68,56' };
  // Later children are painted over earlier ones: first the background, then the lights, then the
  // title box. In another order the lights could cover the title or the close button.
  return part.frame([
    part.image({ var: 'img_bg', ...background, mouseEnabled: true }),
    ...decorations,
    {
      type: 'Box',
      props: { var: 'boxTop', x: 14, y: top, width: 548, height: 80 },
      child: [head, part.button({ var: 'closeBtn', ...close })],
    },
  ]);
}

/** A light behind the title, as large as its picture. */
function shine(x: number, y: number, props: ViewProps = {}): ViewDescription {
  // Place and skin come after the props, so a caller can add a var or a size but cannot replace
  // these three.
  return part.image({ ...props, x, y, skin: 'skins/skins_titlebg2.png' });
}
function smallShine(x: number, y: number, scale: number, props: ViewProps = {}): ViewDescription {
  // The square keeps its size of 209 and is made smaller by scale alone: 0.7 draws it about 146
  // wide.
  return shine(x, y, { ...props, width: 209, height: 209, scaleX: scale, scaleY: scale });
}

/**
 * With declare no field is created at run time. A plain field could be set to undefined after the
 * base constructor, wiping out a part already stored under that name.
 */
class BannerWindow extends LayoutView {
  declare img_bg: Image;
  declare boxTop: Box;
  declare closeBtn: GameButton;
  declare titleLabel: UILabelEx;
  declare titleImg: Image;
  declare tipsBtn: GameButton;
}

export class CommonWindow5UI extends BannerWindow {
  static override uiView = banner({
    background: { ...stretched, x: 16, y: 116, width: 544, height: 790 },
    decorations: [part.image({ x: 97, y: 100, skin: 'skins/skins_titlebg3.png' })],
    top: 98,
    title: part.bannerTitleLabel(192, -6, { fontSize: 46, color: '#ffc267' }),
    picture: { x: 192, y: 14 },
    help: { x: 324, y: 14 },
    closeY: -1,
  });
}

/**
 * Windows 6 and 15 share this one title object, so changing it in place at run time would touch
 * both layouts.
 */
const middleTitle = {
  top: 98,
  title: part.bannerTitleLabel(275, 12, { fontSize: 64, color: '#f9f9ef', stroke: 8 }),
  picture: { x: 275, y: 41 },
  help: { x: 41, y: 23 },
  closeY: -1,
};

export class CommonWindow6UI extends BannerWindow {
  static override uiView = banner({
    background: { ...stretched, x: 16, y: 116, width: 544, height: 790 },
    decorations: [
      shine(184, 48, { var: 'img1' }),
      smallShine(351, 77, 0.7, { var: 'img2' }),
      smallShine(80, 77, 0.7, { var: 'img3' }),
    ],
    ...middleTitle,
  });

  /**
   * The three lights have names here, so code can move or hide them one by one; window 15 has the
   * same three without names.
   */
  declare img1: Image;
  declare img2: Image;
  declare img3: Image;
}

export class CommonWindow15UI extends BannerWindow {
  static override uiView = banner({
    background: { ...stretched, x: 20, y: 114, width: 540, height: 793 },
    decorations: [shine(184, 48), smallShine(351, 77, 0.7), smallShine(80, 77, 0.7)],
    ...middleTitle,
  });
}

/**
 * closeY is left out, so a window that spreads this must give its own or it does not compile.
 */
const leftTitle = {
  top: 66,
  title: part.bannerTitleLabel(121, -18, { fontSize: 80, stroke: 8 }),
  picture: { x: 115, y: 28 },
  help: { x: 324, y: 14 },
};

export class CommonWindow7UI extends BannerWindow {
  static override uiView = banner({
    background: { ...stretched, x: 16, y: 81, width: 544, height: 855 },
    decorations: [shine(28, 14)],
    ...leftTitle,
    closeY: -1,
  });
}

/**
 * Its picture stands after the spread and therefore wins: 60, 49 in place of 115, 28. Put before
 * the spread, it would be lost.
 */
export class CommonWindow8UI extends BannerWindow {
  static override uiView = banner({
    background: { skin: 'skins/skins_bg_6.png', sizeGrid: '53,49,51,149', x: 19, y: 96, width: 540, height: 853 },
    decorations: [shine(28, 13), smallShine(193, 37, 0.8)],
    ...leftTitle,
    picture: { x: 60, y: 49, anchorX: 0 },
    closeY: 10,
  });
}

export class CommonWindow9UI extends BannerWindow {
  static override uiView = banner({
    background: { ...stretched, x: 18, y: 82, width: 540, height: 853 },
    decorations: [shine(28, 13), smallShine(193, 37, 0.8)],
    ...leftTitle,
    closeY: 0,
  });
}

export class CommonWindow11UI extends BannerWindow {
  static override uiView = banner({
    background: { skin: '_monthCard/monthCardbg.png', sizeGrid: '140,0,60,0', x: 19, y: 96, width: 540, height: 853 },
    decorations: [shine(28, 13), smallShine(193, 37, 0.8)],
    ...leftTitle,
    closeY: 10,
  });
}

// The names are plain strings that the compiler does not compare with the classes, so a renamed
// class needs its string checked by hand.
ClassUtils.register('com.ui.CommonWindow5UI', CommonWindow5UI);
ClassUtils.register('com.ui.CommonWindow6UI', CommonWindow6UI);
ClassUtils.register('com.ui.CommonWindow7UI', CommonWindow7UI);
ClassUtils.register('com.ui.CommonWindow8UI', CommonWindow8UI);
ClassUtils.register('com.ui.CommonWindow9UI', CommonWindow9UI);
ClassUtils.register('com.ui.CommonWindow11UI', CommonWindow11UI);
ClassUtils.register('com.ui.CommonWindow15UI', CommonWindow15UI);
