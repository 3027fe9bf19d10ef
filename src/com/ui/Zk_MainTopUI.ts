/*
 * Describes the main screen as one tree of 576 by 1024, put together from constants. Smaller
 * pieces go into larger ones: strip and figures into scene, hideContainer, layers, tips and
 * attributes into lowerPart, and scene, lowerPart and topBar into the root. The constants are
 * evaluated from top to bottom, so a piece has to stand above the one that uses it. Later siblings
 * are painted over earlier ones, which makes the order of children matter. Classes named in part
 * calls are imported as types only, so these imports do not load them.
 */
import type { GameButton } from 'com/common/component/GameButton';
import type { GameHTMLDivElementEx } from 'com/common/component/GameHTMLDivElementEx';
import type { HBox2 } from 'com/common/component/HBox2';
import type { UILabelEx } from 'com/common/component/UILabelEx';
import { BaseBox } from 'com/f1/ui/BaseBox';
import type { ChatItem } from 'com/game/mainTop/view/ChatItem';
import type { CurrencyCell } from 'com/game/mainTop/view/CurrencyCell';
import type { ForestBossRebirthTipPanel } from 'com/game/mainTop/view/ForestBossRebirthTipPanel';
import type { LingBingTimeView } from 'com/game/mainTop/view/LingBingTimeView';
import type { MainTopBigItemMain } from 'com/game/mainTop/view/MainTopBigItemMain';
import type { BottomMenuButton } from 'com/game/mainview/bottommenu/BottomMenuButton';
import type { TaskTopPanel } from 'com/game/task/view/TaskTopPanel';
import { type Box, ClassUtils, type Image, type List, type Panel, type Sprite, type ViewDescription } from 'engine';
import { button, image } from './frameParts';
import { box, buttonWith, namedBox, part, redImage, redNumber, richText, speechBubble, sprite, text } from './hudParts';
import type { Zk_MainTopMenuUI } from './mainMenus';

const WIDTH = 576;
const HEIGHT = 1024;
/**
 * Spread into containers that lie over the scene: without it their empty areas could keep clicks
 * from what is below, such as playClick.
 */
const through = { mouseThrough: true };
/**
 * x and y then give the centre instead of the upper left corner: hunhuanBox2 at (309, 317) with
 * 180 by 300 covers 219 to 399 across and 167 to 467 down.
 */
const centred = { anchorX: 0.5, anchorY: 0.5 };
const bubbleInk = { strokeColor: '#3a2f63' };

/**
 * The strip starts at -217 - 400 = -617 and is 400 + 716.8 high, so it ends at 499.8, a little
 * below the 480 of the window. The height of the sky picture, 400 * 716.8, stretches each unit of
 * the upright picture to 400, which is why its first row alone fills the space above.
 */
const picture = { width: 1024, height: 716.8 };
/**
 * Tall phones show more than the pictures: above each, its first row of pixels goes on as the sky. There the picture
 * stands on its head, so that its other rows lie out of sight instead of being painted below the upright one.
 */
const SKY = 400;

/** The strip's pictures, one cell a stretch; higher than the window in front of them. */
const strip: ViewDescription = {
  type: 'List',
  props: { var: 'bgList', y: -217 - SKY, width: WIDTH, height: SKY + picture.height, repeatY: 1 },
  child: [
    box(
      { renderType: 'render', ...picture, height: SKY + picture.height },
      image({ name: 'sky', y: SKY, scaleY: -1, ...picture, height: SKY * picture.height }),
      image({ name: 'bg', y: SKY, ...picture }),
    ),
  ],
};

/**
 * Three things are hidden on their own: the whole box, its backing picture and the speech bubble.
 * Making goblinVideo visible shows neither of the others, and rabibttalkBox shows nothing while
 * goblinVideo is hidden.
 */
const rabbit = namedBox(
  'goblinVideo',
  { y: 320, width: 110, height: 100, mouseEnabled: true, visible: false },
  image({ skin: 'skins/skins_di.png', left: 0, right: 0, top: 0, bottom: 0, visible: false }),
  namedBox(
    'rabibttalkBox',
    { x: -12, y: -76, width: 328, height: 53, visible: false },
    speechBubble({ var: 'rabbitTalkBg', width: 280, height: 53, centerX: 0 }),
    text({ var: 'rabbitTalkTxt', y: 11, centerX: 0, fontSize: 18, ...bubbleInk }),
  ),
);

/** The player's character; it keeps its place in the window while the strip moves behind it. */
const role = namedBox(
  'roleBox',
  { x: 268, y: 420 },
  image({ var: 'playClick', x: -48, y: -159, width: 100, height: 150 }),
  box({ var: 'roleBoxScale' }),
  box(
    { var: 'talkBox', x: -29, y: -180, width: 328, height: 53, visible: false },
    {
      ...speechBubble({ var: 'talkBg', width: 280, height: 53, pivotX: 59, pivotY: 51 }),
      child: [text({ var: 'talkTxt', x: 16, y: 13, width: 248, fontSize: 20, wordWrap: true, ...bubbleInk })],
    },
  ),
  box({ var: 'roleTitleBox' }),
);

/** Everything that stands on the strip, from back to front. */
const figures = box(
  { var: 'mapMoveBox', width: WIDTH, height: 480 },
  box({ var: 'mainEffBox' }),
  sprite('mapMoveBottom'),
  box({ var: 'npcSelectBox' }),
  box({ var: 'mapNpc' }),
  box({ var: 'mapOtherRole' }),
  box({ var: 'mapLayerImg' }),
  box({ var: 'mapLayerLabel' }),
  sprite('mapLayerMainRoleBottom'),
  box({ var: 'mapLayerEff' }),
  box({ var: 'mapClickPoint' }),
  rabbit,
  role,
  sprite('mapMoveTop'),
  box({ var: 'hunhuanBox2', x: 309, y: 317, width: 180, height: 300, ...centred }),
  namedBox(
    'hunhuanBox',
    { x: 309, y: 317 },
    box({ var: 'hunhuanEff' }),
    image({ name: 'hunhuanItemIcon', width: 50, height: 50, mouseEnabled: true }),
    box({ var: 'hheff', scaleX: 0.78, scaleY: 0.78 }),
  ),
  namedBox('quaBox', { x: 337, y: 360, scaleX: 0.5, scaleY: 0.5 }),
);

/**
 * The lower picture hangs by its bottom at 1025, so with a height of 568 its top is at 457 and it
 * covers the end of the strip. topPanel comes last, since figures between 457 and 480 would
 * otherwise vanish behind that picture. bgList is its sibling, not its child, so the scenery can
 * move without the figures.
 */
const scene = namedBox(
  'bg',
  {},
  strip,
  image({ skin: 'skins/skins_bg_main2.png', height: 568, anchorY: 1, y: 1025, sizeGrid: '66,0,0,0' }),
  image({ skin: 'skins/skins_line_main.png', x: 437, y: 536, width: 5, height: 371 }),
  { type: 'Panel', props: { var: 'topPanel', width: WIDTH, height: 480 }, child: [figures] },
);

/** From the top down: field boss, mass hunt, hammer with its caption, mail. */
const sideButtons = [
  part('com.game.mainview.bottommenu.BottomMenuButton', 'Zk_BottomMenuButton.ui', { var: 'mailBtn', x: 5, y: 346 }),
  buttonWith(
    { var: 'massBtn', x: 5, y: 206, width: 64, height: 64, skin: 'skins/allMassBtn1.png', visible: false },
    { width: 64, height: 64 },
    redImage({ var: 'massRed', x: 42, y: -4 }),
    redNumber(28, { var: 'massRedNum', x: 42, y: -4 }),
    text({ var: 'massTimeTxt', x: -8, y: 50, width: 80, fontSize: 16, align: 'center' }),
  ),
  richText({ var: 'goldenHammerTxt', x: 6, y: 332, height: 20, fontSize: 16, color: '#ffffff' }),
  buttonWith(
    { var: 'goldenHammerBtn', x: 15, y: 279, width: 53, height: 53, skin: 'skins/goldHammer1.png', visible: false },
    { width: 53, height: 53 },
    redImage({ var: 'goldenHammerRed', x: 34, y: -6 }),
  ),
  buttonWith(
    { var: 'forestBtn', x: 5, y: 140, width: 62, height: 64, skin: 'skins/skin_boss_head.png', visible: false },
    { width: 40, height: 40 },
    image({ var: 'bossIcon', x: 31, y: 32, width: 42, height: 42, ...centred }),
    redImage({ x: 40, y: -4, visible: false }),
  ),
];

/** What panels can hide, with the places where other features put their parts of the main screen. */
const hideContainer = namedBox(
  'hideContainer',
  through,
  box({ var: 'm_equipmentbox' }),
  box(
    { var: 'm_taskmainbox', width: 2, height: 2 },
    part('com.game.task.view.TaskTopPanel', 'task/TaskTopPanel.ui', { var: 'taskPanel', x: 349, y: 408 }),
  ),
  box({ var: 'm_gamemenubox', width: WIDTH }),
  box({ var: 'm_newrewardbox' }),
  ...sideButtons,
);

/** Containers that share the origin of the screen; labels, red dots and effects of many views meet in each. */
// biome-ignore format: a layout tree
const sharedLayers = [
  'imgLayer', 'txttLayer', 'effLayer', 'effUpLayer', 'equipTxtLayer', 'equipStarLayer', 'redImgLayer',
].map((name) => namedBox(name, { x: -10, y: -10 }));

// biome-ignore format: a layout tree
const tips = [
  speechBubble({ var: 'runeComBg', x: 427, y: 788, width: 128, height: 47, sizeGrid: '14,75,27,37', visible: false }),
  text({
    var: 'runeComTxt', x: 427, y: 797, width: 128, align: 'center', fontSize: 16, text: '领域委托完成',
    visible: false,
  }),
  {
    ...speechBubble({ var: 'canMiracle', x: 146, y: 601, width: 118, height: 47, sizeGrid: '14,75,27,37' }),
    child: [text({ var: 'txtGo', y: 10, centerX: 0, fontSize: 16 })],
  },
];

/**
 * Makes one value of the strip. Only row and caption get a var, as those names are unique; num and
 * imgChange repeat in all four rows, so they have plain names and must be looked up within their
 * row.
 */
const attributeRow = (name: string, caption: string, x: number): ViewDescription => ({
  type: 'HBox2',
  props: { var: name, x, y: 13, space: 4 },
  child: [
    text({ var: caption, fontSize: 18, color: '#e8dcff' }),
    text({ name: 'num', fontSize: 18 }),
    image({ name: 'imgChange', ...centred }),
  ],
});

/**
 * Makes a list whose single child is the cell to repeat. Two cells of 141 take 282 of the width of
 * 283 or 288; with 24 per row and gaps of 10, three rows take 92 of the height of 108.
 */
const attributeList = (name: string, x: number, width: number): ViewDescription => ({
  type: 'List',
  props: { var: name, x, y: 10, width, height: 108, spaceY: 10 },
  // A long name shrinks: a second line would lie over the next row.
  child: [text({ renderType: 'render', width: 141, height: 24, fontSize: 18, layoutType: '4AutoWH' })],
});

/**
 * The opening and the closing button share this picture; btnUnexpand mirrors it with scaleY -1, so
 * no second skin is needed.
 */
const openAttributes = { width: 34, height: 20, skin: 'skins/skins_btn_attrOpen.png' };

/**
 * In lowerPart its place (-10, 471) is (0, 481) on the screen, right below the window of 480. The
 * order matters: imgAttrBg starts at 40 - 40 = 0 and so covers the whole strip with btnExpandAttr
 * once boxAttrExpand is shown, and the four rows come after it to stay readable.
 */
const attributeStrip = box(
  { var: 'boxAttr', x: -10, y: 471, width: WIDTH, height: 40, mouseEnabled: true, ...through },
  image({ var: 'imgBaseAttr', left: 0, right: 0, top: 0, bottom: 0 }),
  button({ var: 'btnExpandAttr', x: 283, y: 37, ...openAttributes }),
  box(
    { var: 'boxAttrExpand', y: 40, width: WIDTH, height: 137, mouseEnabled: true, visible: false },
    image({ var: 'imgAttrBg', y: -40, width: WIDTH, height: 184 }),
    attributeList('listAttrBattle', 5, 283),
    attributeList('listAttrBattleResis', 286, 288),
    button({ var: 'btnShowAttr', x: 436, y: 120, width: 85, height: 25, skin: 'skins/skins_showMore.png' }),
    button({ var: 'btnUnexpand', x: 283, y: 140, ...openAttributes, scaleY: -1 }),
  ),
  attributeRow('boxAtk', 'txtAttrAtk', 38),
  attributeRow('boxMaxHp', 'txtAttrHp', 172),
  attributeRow('boxDef', 'txtAttrDef', 304),
  attributeRow('boxSpeed', 'txtAttrSpeed', 437),
);

/**
 * Empty boxes at the end of lowerPart, so effects are painted over the strip and the tips. The
 * three upgradeEff boxes share one point, (272, 496) here and (282, 506) on the screen, and the
 * later ones lie on top.
 */
const effectPlaces = [
  box({ var: 'dissolve_0', x: 320, y: 320 }),
  ...['upgradeEff1', 'upgradeEff2', 'upgradeEff3'].map((name) => box({ var: name, x: 272, y: 496, ...centred })),
  box({ var: 'taskHandEff', x: 453, y: 435, scaleX: 0.8, scaleY: 0.8, ...centred }),
];

/** All below the top bar; its children count from (10, 10). */
// biome-ignore format: a layout tree
const lowerPart = namedBox(
  'mainBottom',
  { x: 10, y: 10, ...through },
  namedBox('main', { x: -10, y: -10, ...through }, hideContainer),
  part('com.game.mainTop.view.ChatItem', 'ChatItem.ui', { var: 'chatItem', x: -4, y: 418 }),
  part('com.game.mainTop.view.ForestBossRebirthTipPanel', 'ForestBossRebirthTipPanel.ui', {
    var: 'rebirthTipView', x: 71, y: 167,
  }),
  namedBox('boxBtn', { x: 491, y: 333 }),
  ...sharedLayers,
  ...tips,
  attributeStrip,
  ...effectPlaces,
);

const currencyCell = (name: string, x: number) =>
  part('com.game.mainTop.view.CurrencyCell', 'mainView/CurrencyCell.ui', { var: name, x, y: 44 });

/**
 * Has no position of its own, so its children count from the corner of the screen. The background
 * comes first; the menu at 79 overlaps its lower 93 - 79 = 14, and the currency cells come last to
 * lie over both.
 */
const topBar = namedBox(
  'mainTop',
  through,
  image({ var: 'mainBgTop0', skin: 'skins/skins_bg_top.png', width: WIDTH, height: 93, sizeGrid: '0,0,503,0' }),
  box(
    { var: 'headBox', width: 102, height: 28 },
    part('com.game.mainTop.view.MainTopBigItemMain', 'Zk_MainTopBigItemMain.ui', { var: 'info0', x: 7, y: 3 }),
  ),
  part('com.ui.Zk_MainTopMenuUI', 'Zk_MainTopMenu.ui', { var: 'topmenu', name: 'topmenu', y: 79 }),
  namedBox('itemLayer'),
  currencyCell('coinCurrencyCell', 97),
  currencyCell('diamondCurrencyCell', 245),
);

/** Where the five sparks of a sale start. */
const sparks = (name: string, y: number, places: number[]) =>
  namedBox(name, { y }, ...places.map((x) => box({ x, y: -3 })));

/**
 * The places count from (324, 347.5): the first coin spark is at 324 - 62 = 262 across and 347.5 -
 * 119 - 3 = 225.5 down. The sparks are given neither name nor var, so their order in the row, from
 * left to right, tells them apart.
 */
const saleEffects = box(
  { var: 'sellEffBox', x: 324, y: 347.5 },
  sparks('coinFLyCellBox', -119, [-62, -30, 3, 45, 80]),
  sparks('expFLyCellBox', -89, [-65, -35, 0, 43, 75]),
  box({ var: 'expFLyBox', y: 8 }),
  box({ var: 'coinFLyBox', y: -7, ...through }),
);

/** The main screen: the scene, the parts around it and what flies above them. */
export class Zk_MainTopUI extends BaseBox {
  /**
   * After scene, lowerPart and topBar come the parts that these must not cover. The description is
   * made once and shared by the instances, so a view must change its built parts and not this
   * tree.
   */
  static override uiView: ViewDescription = {
    type: 'BaseBox',
    props: { x: 0, y: 0, width: WIDTH, height: HEIGHT },
    child: [
      // Larger than any screen.
      image({ skin: 'skins/mainview_down.png', x: -724, y: -490, width: 2000, height: 2000 }),
      scene,
      lowerPart,
      topBar,
      namedBox('topTxtLayer'),
      button({ var: 'lock', name: 'lock', x: 288, y: 512, ...centred, visible: false }),
      buttonWith(
        { var: 'btnGM', name: 'btnGM', x: 4, y: 524, width: 73, height: 40, skin: 'skins/skins_anniu2.png' },
        { width: 73, height: 40 },
        text({ y: 9, width: 73, align: 'center', text: 'GM' }),
      ),
      box({ var: 'flyAnimBox' }),
      saleEffects,
      part('com.game.mainTop.view.LingBingTimeView', 'LingBingTimeView.ui', { var: 'lingBingView', y: 167 }),
    ],
  };

  /**
   * The box of the scene; the picture in a cell of bgList is also named bg but is given no var, so
   * it is not this member.
   */
  declare bg: Box;
  declare bgList: List;
  declare topPanel: Panel;
  declare mapMoveBox: Box;
  declare mainEffBox: Box;
  declare mapMoveBottom: Sprite;
  declare npcSelectBox: Box;
  declare mapNpc: Box;
  declare mapOtherRole: Box;
  declare mapLayerImg: Box;
  declare mapLayerLabel: Box;
  declare mapLayerMainRoleBottom: Sprite;
  declare mapLayerEff: Box;
  declare mapClickPoint: Box;
  declare goblinVideo: Box;
  declare rabibttalkBox: Box;
  declare rabbitTalkBg: Image;
  declare rabbitTalkTxt: UILabelEx;
  declare roleBox: Box;
  declare playClick: Image;
  declare roleBoxScale: Box;
  declare talkBox: Box;
  /**
   * Its pivot (59, 51) lies on the origin of talkBox, so it starts at 268 - 29 - 59 = 180 across
   * and 420 - 180 - 51 = 189 down, and it scales from near its lower edge.
   */
  declare talkBg: Image;
  declare talkTxt: UILabelEx;
  declare roleTitleBox: Box;
  declare mapMoveTop: Sprite;
  declare hunhuanBox2: Box;
  declare hunhuanBox: Box;
  declare hunhuanEff: Box;
  declare hheff: Box;
  declare quaBox: Box;

  declare mainBottom: Box;
  declare main: Box;
  declare hideContainer: Box;
  declare m_equipmentbox: Box;
  declare m_taskmainbox: Box;
  declare taskPanel: TaskTopPanel;
  declare m_gamemenubox: Box;
  declare m_newrewardbox: Box;
  declare mailBtn: BottomMenuButton;
  declare massBtn: GameButton;
  declare massRed: Image;
  declare massRedNum: UILabelEx;
  declare massTimeTxt: UILabelEx;
  /**
   * A sibling of goldenHammerBtn, right below it at 279 + 53 = 332; hiding the button leaves this
   * text, so both need switching.
   */
  declare goldenHammerTxt: GameHTMLDivElementEx;
  declare goldenHammerBtn: GameButton;
  declare goldenHammerRed: Image;
  declare forestBtn: GameButton;
  declare bossIcon: Image;
  declare chatItem: ChatItem;
  declare rebirthTipView: ForestBossRebirthTipPanel;
  declare boxBtn: Box;

  /**
   * The -10 of each layer cancels the 10 of mainBottom; later layers cover earlier ones, so
   * redImgLayer is on top.
   */
  declare imgLayer: Box;
  declare txttLayer: Box;
  declare effLayer: Box;
  declare effUpLayer: Box;
  declare equipTxtLayer: Box;
  declare equipStarLayer: Box;
  declare redImgLayer: Box;

  /**
   * Bubble and text are siblings and both start hidden, so they have to be shown and hidden
   * together; txtGo is a child of canMiracle and follows it.
   */
  declare runeComBg: Image;
  declare runeComTxt: UILabelEx;
  declare canMiracle: Image;
  declare txtGo: UILabelEx;

  declare boxAttr: Box;
  declare imgBaseAttr: Image;
  declare btnExpandAttr: GameButton;
  declare boxAttrExpand: Box;
  declare imgAttrBg: Image;
  declare listAttrBattle: List;
  declare listAttrBattleResis: List;
  declare btnShowAttr: GameButton;
  declare btnUnexpand: GameButton;
  declare boxAtk: HBox2;
  declare boxMaxHp: HBox2;
  declare boxDef: HBox2;
  declare boxSpeed: HBox2;
  declare txtAttrAtk: UILabelEx;
  declare txtAttrHp: UILabelEx;
  declare txtAttrDef: UILabelEx;
  declare txtAttrSpeed: UILabelEx;

  declare dissolve_0: Box;
  declare upgradeEff1: Box;
  declare upgradeEff2: Box;
  declare upgradeEff3: Box;
  declare taskHandEff: Box;

  declare mainTop: Box;
  declare mainBgTop0: Image;
  declare headBox: Box;
  declare info0: MainTopBigItemMain;
  declare topmenu: Zk_MainTopMenuUI;
  declare itemLayer: Box;
  declare coinCurrencyCell: CurrencyCell;
  declare diamondCurrencyCell: CurrencyCell;

  declare topTxtLayer: Box;
  declare lock: GameButton;
  declare btnGM: GameButton;
  declare flyAnimBox: Box;
  declare sellEffBox: Box;
  declare coinFLyCellBox: Box;
  declare expFLyCellBox: Box;
  declare expFLyBox: Box;
  declare coinFLyBox: Box;
  declare lingBingView: LingBingTimeView;
}

ClassUtils.register('com.ui.Zk_MainTopUI', Zk_MainTopUI);
