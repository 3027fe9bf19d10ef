/*
 * Builds the login screen from sections made beforehand: the progress bars, the server box with
 * its maintenance notice and consent row, and the legal lines. Later nodes lie over earlier ones,
 * so their order in the tree matters. The progress box, the server box and the notice inside it
 * start hidden and wait for code to show them. Many pictures and buttons have no skin here and
 * need one from code.
 */
import type { Box, Image, Label, Sprite, ViewDescription } from 'engine';
import { BasePanel, designSize } from '../BasePanel';
import { legalLines } from '../texts/legal';
import { box, button, fitLabel, image, label, rect, sprite } from './nodes';
import type { PressButton } from './PressButton';
import { around, headFont, ink } from './parts';

/**
 * Within this file the shorthand `{ width, height }` therefore means the whole design area, as on
 * the root and on `loginbg`.
 */
const { width, height } = designSize;

/** The side buttons stand in one column; the panel moves them to the left edge of the screen. */
const side = { anchorX: 0.5, width: 72, height: 72 };
/** Writing over the scene. */
const outlined = { color: '#ffffff', stroke: 3, strokeColor: '#2b2155' };
/** Drawn at double size and shown at half, small writing stays sharp. */
const half = { scaleX: 0.5, scaleY: 0.5 };
/**
 * Line pitch as seen on screen, after halving: font sizes 22 and 20 show as 11 and 10, so both fit
 * into 11.5. The box is as high as the number of lines times this; four lines would take 46. As it
 * is fixed by its bottom edge, more lines push its top upwards.
 */
const LEGAL_LINE = 11.5;

// biome-ignore format: a layout tree
const progress = box(
  { var: 'boxEnter', x: width / 2, anchorX: 0.5, width: 474, height: 112, bottom: 220, visible: false },
  box(
    { var: 'progress3', x: 24, width: 426, height: 10 },
    image({ var: 'p2Bg1', skin: 'zk_login/bar_thin.png', width: 426, alpha: 0.25 }),
    image({ var: 'p21', skin: 'zk_login/bar_thin.png', width: 426 }),
  ),
  box(
    { var: 'progress2', y: 18, width: 474, height: 94 },
    image({ var: 'p2Bg', skin: 'zk_login/bar_frame.png' }),
    image({ var: 'p2', skin: 'zk_login/bar_fill.png', x: 24, y: 10, width: 426, height: 20 }),
    image({ var: 'p2Light', skin: 'zk_login/bar_light.png', x: -7, y: -5 }),
    image({ skin: 'zk_login/server_field.png', sizeGrid: '18,18,18,18', y: 48, width: 474, height: 46, alpha: 0.8 }),
    label({
      var: 'p2Label', x: 5, y: 51, width: 926, height: 80, ...half,
      fontSize: 32, wordWrap: true, align: 'center', valign: 'middle', color: '#ffffff',
    }),
  ),
);

// biome-ignore format: a layout tree
const maintenance = box(
  // It stands on the server field, at its higher place too.
  { var: 'boxMaintenance', x: 288, y: -34, anchorX: 0.5, anchorY: 1, width: 478, height: 264, visible: false },
  image({ var: 'bg3', width: 478, height: 264, sizeGrid: '80,40,40,40', mouseEnabled: true }),
  fitLabel({
    var: 'title3', x: 60, y: 11, width: 358, height: 38, align: 'center',
    font: headFont, fontSize: 26, color: '#ffffff', stroke: 3, strokeColor: '#3d489f',
  }),
  image({ var: 'bg4', x: 19, y: 72, width: 440, height: 112, sizeGrid: '14,14,14,14' }),
  fitLabel({
    var: 'txtTip3', x: 35, y: 84, width: 408, height: 32, align: 'center',
    font: headFont, fontSize: 20, color: ink.text,
  }),
  image({ var: 'icon1', x: 134, y: 128 }),
  fitLabel({
    var: 'txtCountDown', x: 182, y: 128, width: 250, height: 40,
    font: headFont, fontSize: 28, color: '#c2452d',
  }),
  ...['btnGameClub', 'btnWechat', 'btnNotice', 'btnService'].map((name) =>
    button({ var: name, y: 190, anchorX: 0.5, width: 62, height: 62 }),
  ),
);

/**
 * The dark strip begins at -168 to undo the offsets of its parents: 72 for this box and 96 for the
 * server box, which is the margin of 576 centred in a width of 768. Moving either box shifts the
 * strip too. The writing is cut into four pictures with gaps of 2: the first ends at 42 + 128 =
 * 170, the next starts at 172.
 */
const consent = box(
  { var: 'checkBox', x: 72, y: 102, width: 432, height: 36 },
  sprite({ var: 'blackImg2' }, rect(-168, -2, width, 40, '#120c2a', 0.45)),
  image({ var: 'check_img', width: 36, height: 36 }),
  image({ var: 'check_img1', width: 36, height: 36 }),
  image({ var: 'txt_img1', x: 42, y: 4, width: 128, height: 28 }),
  image({ var: 'txt_img2', x: 172, y: 4, width: 105, height: 28 }),
  image({ var: 'txt_img3', x: 279, y: 4, width: 26, height: 28 }),
  image({ var: 'txt_img4', x: 307, y: 4, width: 105, height: 28 }),
);

// biome-ignore format: a layout tree
const server = box(
  { var: 'boxEnterServer', width: 576, height: 150, centerX: 0, bottom: 136, visible: false },
  maintenance,
  consent,
  button({ var: 'btnEnter', centerX: 0, y: 50, width: 214, height: 76 }),
  box(
    { var: 'btnSelectServer', width: 227, height: 39, centerX: 0 },
    image({ skin: 'zk_login/server_field.png' }),
    image({ var: 'imgState', x: 12, y: 7 }),
    fitLabel({
      var: 'txtSelectServer', x: 42, y: 5, width: 302, height: 58, ...half,
      fontSize: 40, align: 'center', color: '#ffffff',
    }),
    image({ skin: 'zk_login/arrow.png', x: 198, y: 6 }),
  ),
);

// biome-ignore format: a layout tree
const legal = box(
  { var: 'boxTip', x: 189, width: 380, height: legalLines.length * LEGAL_LINE, bottom: 45 },
  ...legalLines.map((line, i) =>
    label({
      y: i * LEGAL_LINE, width: 760, align: 'center', text: line, ...half,
      fontSize: i === 0 ? 22 : 20, color: '#ffffff',
    }),
  ),
  image({ var: 'img_logo', x: 340, y: 50 }),
);

/** The launcher's first screen. */
export class ZkLoginPanelUI extends BasePanel {
  /**
   * Evaluated while the class is being defined, so `progress`, `legal` and `server` must stand
   * above it; moved below, they would throw when the module loads.
   */
  static uiView: ViewDescription = box(
    { width, height },
    // The sky of the same picture, far enlarged, beside it on wide screens.
    image({ var: 'backdrop', x: -around.x, width: width + 2 * around.x, height: 3.2 * height, alpha: 0.4 }),
    image({ var: 'loginbg', width, height }),
    image({ var: 'logo', y: 128, centerX: 0 }),
    image(
      { var: 'btnRightAge', x: 56, y: 115, width: 46, height: 60, anchorX: 0.5, anchorY: 0.5 },
      image({ var: 'ageMark', skin: 'zk_login/age_mark.png' }),
    ),
    progress,
    sprite({ var: 'blackImg1', y: 873 }, rect(0, 0, width, 151, '#120c2a', 0.5)),
    legal,
    server,
    button({ var: 'clearCacheBtn', x: 56, y: 162, ...side }),
    button({ var: 'avBtn', x: 56, y: 242, ...side }),
    button({ var: 'tellbtn', x: 56, y: 322, ...side }),
    button({ var: 'btnSearch', x: 56, y: 402, ...side }),
    button({ var: 'btnUAgreement', skin: 'img/setting_skins_iconn_5.png', x: 56, y: 482, ...side }),
    label({ var: 'appVerTxt', x: width - 10, y: height - 20, anchorX: 1, fontSize: 14, align: 'right', ...outlined }),
  );

  /**
   * With y left at 0 and 3.2 times the design height, only about the top 31 percent of the picture
   * falls within the design area.
   */
  declare backdrop: Image;
  declare loginbg: Image;
  declare logo: Image;
  /**
   * A plain image, so it does not give way under the finger as a `PressButton` does. Both anchors
   * are in the middle: y 115 with a height of 60 covers 85 to 145, clear of the first side button
   * at 162.
   */
  declare btnRightAge: Image;
  /** Our own mark; the phone app brings its picture. */
  declare ageMark: Image;

  /**
   * Parent of both progress bars: while it is hidden, showing `progress2` or `progress3` has no
   * visible effect.
   */
  declare boxEnter: Box;
  declare progress2: Box;
  /**
   * Full length is 426, which leaves 24 on either side of the 474 wide box. The thin bar `p21` has
   * the same length and start, so both bars line up.
   */
  declare p2: Image;
  declare p2Light: Image;
  /**
   * Sizes are in doubled units: 926 by 80 shows as 463 by 40 and so stays inside the field of 474
   * by 46. A font size set from code has to be doubled as well.
   */
  declare p2Label: Label;
  declare progress3: Box;
  declare p21: Image;

  declare boxEnterServer: Box;
  declare btnEnter: PressButton;
  /**
   * A box and not a `PressButton`, so it has no pressed state of its own to draw.
   */
  declare btnSelectServer: Box;
  /**
   * Shown at half size, its width of 302 covers 151, from 42 to 193, and ends just before the
   * arrow at 198. Longer names shrink to fit.
   */
  declare txtSelectServer: Label;
  declare imgState: Image;

  /**
   * Anchored at its bottom edge, 34 above the top of the server box, so a change of height moves
   * only its upper edge. As a child of `boxEnterServer` it can show only while that box does.
   */
  declare boxMaintenance: Box;
  declare bg3: Image;
  declare bg4: Image;
  declare icon1: Image;
  declare title3: Label;
  declare txtTip3: Label;
  declare txtCountDown: Label;
  /**
   * This button and the next three share one y and get no x in the tree, so they lie on one spot
   * until code spreads them. With `anchorX` 0.5, x means the middle of a button.
   */
  declare btnGameClub: PressButton;
  declare btnWechat: PressButton;
  declare btnNotice: PressButton;
  declare btnService: PressButton;

  declare checkBox: Box;
  /**
   * `check_img1` has the same place and size and comes later in the tree, so it covers this
   * picture while it is visible.
   */
  declare check_img: Image;
  declare check_img1: Image;
  declare txt_img1: Image;
  declare txt_img2: Image;
  declare txt_img3: Image;
  declare txt_img4: Image;

  /**
   * The side buttons follow each other every 80: y 162, 242, 322, 402 and 482, with 8 between them
   * at a height of 72. Their x of 56 is the middle, so they start at 20.
   */
  declare clearCacheBtn: PressButton;
  declare avBtn: PressButton;
  declare tellbtn: PressButton;
  declare btnSearch: PressButton;
  declare btnUAgreement: PressButton;

  /** Dark grounds and the texts that the main edition has to show. */
  declare blackImg1: Sprite;
  /**
   * Belongs to `checkBox` and hides with it, while `blackImg1` hangs on the root and has to be
   * switched separately.
   */
  declare blackImg2: Sprite;
  declare boxTip: Box;
  /**
   * `anchorX` 1 makes x the right edge, so longer text grows to the left and keeps its distance of
   * 10.
   */
  declare appVerTxt: Label;

  protected override getUIView(): ViewDescription {
    return ZkLoginPanelUI.uiView;
  }
}
