/*
 * Builds one table of interface pictures, in which a name leads to a width, a height and a recipe
 * that turns a size into SVG text. Small makers prepare the recipes by stacking shapes and signs
 * from the kit, five tables file them by use, and the last line merges the tables. The tables are
 * filled while the module loads, whereas the shapes written inside arrow functions are drawn when
 * a recipe is run with its size. A maker held in a const must therefore stand above the first
 * table that calls it.
 */
import { say } from '../../content/say';
import { heads } from '../figures/faces';
import { pieces } from '../icons/gear';
import * as sign from '../icons/symbols';
import * as thing from '../icons/treasures';
import { type Catalogue, icon, layers, series, states } from '../kit/catalogue';
import * as hud from '../kit/hud';
import { golden, solid, sparkle } from '../kit/materials';
import { gold, green, grey, ink, orange, paper, quality, rainbow, red, shade } from '../kit/palette';
import * as panel from '../kit/panels';
import { box, oval, star } from '../kit/shapes';
import { down, draw, glow, group } from '../kit/svg';

/** The common pictures, loaded before the game begins: "skins/<name>.png". */

const azure = '#5b8def';
/**
 * The colour is taken when the table is built and the size when the picture is drawn. card and
 * seal below split their arguments in the same way, because no width or height is known to them at
 * loading time.
 */
const plain = (colour: string) => (w: number, h: number) => draw(box(0, 0, w, h), { fill: colour });
/**
 * The coordinates belong to a square of 100 units, not to the 19 by 19 entries that use it. With
 * its centre at 54 and a radius of 44, the star reaches up to 10.
 */
const smallStar = (colour: string) => icon(() => solid(star(50, 54, 44), colour, { edge: 6 }));
/**
 * Turns a star's number into a quality colour from 1 to 9, wrapping round at the top. Star 1 gives
 * 1 + 5 % 9 = 6, star 4 gives 9, star 5 falls back to 1 and star 16 gives 3. Index 0 is never
 * reached, because the remainder is raised by 1.
 */
const rank = (i: number) => quality[Math.min(9, 1 + ((i + 4) % 9))];
/**
 * The round button gets an empty drawing, since the sign follows as a layer of its own. Swapping
 * the two layers would put the button's face over the sign.
 */
const sideButton = (colour: string, drawing: () => string) =>
  layers(
    panel.roundButton(colour, () => '', 0.5),
    icon(drawing, 0.17),
  );
/**
 * Shared by the level sign and two sets of digits, so a change here recolours them together.
 */
const tiny = ['#fffdf0', '#ffe07a', '#ffb03a'];
/**
 * Centres the chevron by hand: a sign 100 units wide shrinks to 20 at scale 0.2, so its corner
 * goes 10 to the left of the middle and 10 above it. In the 38 by 92 entries that is x 9, y 36.
 */
const foldButton = (turn: number) =>
  layers(panel.glass(14, 0.85, gold.base), (w, h) =>
    group({ x: w / 2 - 10, y: h / 2 - 10, scale: 0.2 }, sign.chevron(turn, gold.light)),
  );

/**
 * A kit function that wants options first is called here and hands back a recipe; one that takes
 * the size directly is passed without brackets. In states, the plain look comes first and the one
 * built with true second. skins_showMore shrinks its words to 0.78 and moves them by 0.11 of the
 * width, half of the 0.22 left over, which centres them across; 0.08 of the height sets them a
 * little above the middle.
 */
const buttons: Catalogue = {
  skins_comp_btn_1: [214, 76, panel.button(azure)],
  skins_comp_btn_2: [214, 76, panel.button(orange)],
  skins_comp_btn_3: [214, 76, panel.button(grey)],
  skins_comp_btn_4: [214, 76, panel.button('#ffb63a')],
  skins_comp_btn_6: [146, 52, panel.button(azure)],
  skins_comp_btn_7: [146, 52, panel.button(orange)],
  skins_comp_btn_8: [146, 52, panel.button(grey)],
  skins_comp_btn_9: [146, 52, panel.button(green)],
  skins_comp_btn_10: [170, 58, panel.button('#ffa52e')],
  skins_comp_an1: [146, 52, panel.button(orange)],
  skins_comp_an2: [146, 52, panel.button(green)],
  skins_comp_an3: [146, 52, panel.button(grey)],
  skins_comp_add1: [194, 50, panel.button(azure)],
  skins_tips_btn: [146, 52, panel.button(orange)],
  skins_anniu2: [73, 40, panel.button('#8a6cf0')],
  skins_btn_close1: [60, 60, panel.roundButton('#f0604d', () => sign.cross())],
  skins_btn_close2: [62, 62, panel.roundButton('#f0604d', () => sign.cross())],
  skins_btn_return: [64, 64, panel.roundButton(azure, () => sign.arrowLeft('#ffffff'))],
  exclamatory: [42, 42, icon(sign.exclamation)],
  skins_btn_add: [17, 18, icon(() => solid(oval(50, 50, 40), green, { edge: 8 }) + sign.plus())],
  skins_btn_attrOpen: [
    34,
    20,
    layers(
      panel.glass(9, 0.9, gold.base),
      icon(() => sign.chevron(180, gold.light), 0.08),
    ),
  ],
  skins_showMore: [
    85,
    25,
    layers(panel.button(azure), (w, h) =>
      group(
        { x: w * 0.11, y: h * 0.08, scale: 0.78 },
        hud.wordPicture(say('全部属性', 'Details'), '#ffffff', '#3f5fae')(w, h),
      ),
    ),
  ],
  skins_btn_mainviewClose: [38, 92, foldButton(90)],
  skins_btn_mainviewOpen: [38, 92, foldButton(-90)],
  skins_checkbox_add1: [36, 72, states(checkBox(false), checkBox(true))],
  skins_tab_style_1: [160, 108, states(hud.tabLook(azure, false), hud.tabLook(orange, true))],
  skins_tab_style_3: [120, 108, states(hud.tabLook(azure, false), hud.tabLook(orange, true))],
  skins_tabs_1: [48, 72, states(hud.paperTab(false), hud.paperTab(true))],
  skins_key1: [66, 132, states(panel.button(orange), panel.button(orange, true))],
  skins_key2: [66, 132, states(panel.button('#6fb4e8'), panel.button('#6fb4e8', true))],
  skins_key_delete: [38, 28, icon(() => sign.cross('#ffffff', '#3f7d9b'))],
};

/**
 * May stand below the table that calls it, because a function declaration is ready before the
 * module's first statement runs. As a const arrow it would still be unset when buttons is filled,
 * and loading would fail. card, comparePaper and seal rest on the same rule.
 */
function checkBox(ticked: boolean) {
  // Each box is smaller than the one before, which leaves an ink rim 2 wide, a gold rim 2.5 wide
  // and the paper field. The insets do not scale, so a side of 15 or less would leave no field at
  // all.
  return layers(
    (w, h) =>
      draw(box(3, 3, w - 6, h - 6, 8), { fill: ink }) +
      draw(box(5, 5, w - 10, h - 10, 6), { fill: down(gold.light, gold.mid) }) +
      draw(box(7.5, 7.5, w - 15, h - 15, 4), { fill: down(paper.dark, paper.light) }),
    ticked ? icon(() => sign.tick(green, '#1f5a1c')) : () => '',
  );
}

/**
 * Some names share a recipe: both skins_cline entries use hud.upright, as does skins_line_main
 * further down, so they change together. In the eight-digit colours the last two digits are
 * opacity; the halo of skins_titlebg2 falls from aa through 44 to 00 at its rim, so that it ends
 * without a visible edge.
 */
const panels: Catalogue = {
  skins_winbg: [482, 240, panel.titledWindow()],
  skins_bgkuang: [550, 180, panel.framedWindow],
  skins_biaoti: [441, 48, panel.ribbon()],
  skins_bg_6: [300, 200, panel.bannerWindow(46)],
  skins_bg_7: [544, 790, panel.bannerWindow(62)],
  skins_titlebg2: [
    209,
    209,
    icon(
      () =>
        draw(oval(50, 50, 50), { fill: glow(['#fff2b0aa', '#ffcf5a44 50%', '#ffcf5a00']) }) +
        sparkle(50, 50, 38, '#fff8dc', 0.7),
    ),
  ],
  skins_titlebg3: [218, 44, panel.ribbon('#f0785a')],
  skins_di: [60, 60, panel.glass(12, 0.6)],
  skins_di_1: [60, 60, panel.well(12)],
  board_card: [60, 60, card(paper.light, paper.dark)],
  board_card_chosen: [60, 60, card(gold.light, gold.mid)],
  skins_di_3: [60, 60, panel.haloBox(red)],
  skins_beijing1: [72, 72, panel.nightPanel(17)],
  skins_key_bg: [72, 72, panel.parchment(19)],
  skins_comparebg1: [511, 326, comparePaper(true)],
  skins_comparebg2: [511, 286, comparePaper(false)],
  skins_comparebgtitle: [240, 38, panel.ribbon(azure)],
  skins_cline1: [5, 130, hud.upright],
  skins_cline2: [5, 130, hud.upright],
  skins_xian: [344, 5, panel.divider()],
  head_bg: [100, 100, panel.parchment(26, 6)],
  'list-1': [299, 94, layers(panel.parchment(18, 3), (w, h) => draw(box(8, 8, 84, h - 16, 14), { fill: paper.mid }))],
  comp_noticebg: [476, 40, panel.glass(19, 0.92)],
  bg_danmu: [90, 36, panel.glass(18, 0.6)],
  skins_plate_light: [60, 18, (w, h) => draw(box(0, 0, w, h, 9), { fill: '#e4e6f0' })],
  mainview_bg_message: [60, 18, (w, h) => draw(box(0, 0, w, h, 9), { fill: '#1b1640', alpha: 0.88 })],
  common_sp_0070: [118, 53, panel.speechBubble(59, 11)],
  name_bg: [150, 40, panel.fadingStrip(ink, 0.62)],
  bg_black: [8, 8, plain('#000000')],
  skins_equipBg1: [110, 26, panel.fadingStrip(ink, 0.75)],
  blood_f: [80, 11, hud.barFill('#67d84e', 4)],
  blood_f_bg: [82, 13, panel.glass(6, 0.95, ink)],
};

/** A row in the lists of the stand-in screens. */
function card(fill: string, edge: string) {
  // The edge colour fills the whole card and the sheet is laid over it, so the rim is whatever the
  // sheet leaves free: 2 at the top and sides, 4 at the bottom. At 60 by 60 the sheet is 56 by 54
  // and ends at y 56.
  return (w: number, h: number) =>
    draw(box(0, 0, w, h, 14), { fill: edge }) + draw(box(2, 2, w - 4, h - 6, 12), { fill });
}

/** The sheet that weighs a new piece against the worn one. */
function comparePaper(fresh: boolean) {
  // Measuring inside the inner recipe lets one maker serve both heights, 326 and 286. The insets
  // of 10 and 16 count from the edges, while the halo sits at shares of the size: near 102, 117 on
  // the taller sheet.
  return layers(panel.parchment(22, 6), (w, h) => {
    const tone = fresh ? '#fff1c4' : '#efe4ff';
    // The nested maps pair both x values with both y values and give four studs, on the taller
    // sheet at x 16 and 495, y 16 and 310. Both joins are needed, since an array added to a string
    // would bring commas into the SVG.
    return (
      draw(box(10, 10, w - 20, h - 20, 15), { fill: down(tone, paper.base) }) +
      draw(oval(w * 0.2, h * 0.36, 110), { fill: glow([fresh ? '#ffdc6e88' : '#c9b4ff88', '#ffffff00']) }) +
      [16, w - 16].map((x) => [16, h - 16].map((y) => golden(oval(x, y, 4), { edge: 1.4 })).join('')).join('')
    );
  });
}

/**
 * The numbers that series passes on start at 1 here, so a list written on the spot is read at i -
 * 1, while quality is read at i itself and must reach index 9. Without the - 1 the first button
 * would take the second colour and the fourth would get undefined.
 */
const mainScreen: Catalogue = {
  mainview_down: [250, 250, hud.nightPaper],
  skins_bg_main2: [576, 568, hud.mainFloor],
  skins_line_main: [5, 371, hud.upright],
  skins_bg_top: [576, 93, hud.topBar],
  skins_bg_task: [228, 77, hud.taskBar],
  skins_bg_chat: [268, 42, panel.glass(14, 0.7)],
  skins_bg_exp: [127, 124, hud.ball],
  skins_bg_hunli: [128, 27, hud.countPlate()],
  skins_bg_mainIcon: [130, 26, hud.countPlate('#171238', 0.7)],
  skins_currency_bg1: [130, 26, hud.countPlate('#5a4632', 0.85)],
  skins_buttonbg: [80, 22, hud.countPlate('#dc8911', 0.9)],
  waterBg1: [114, 114, hud.water],
  waterFront1: [114, 9, hud.wave('#58c4ff')],
  waterBack1: [114, 9, hud.wave('#9fe2ff', 2)],
  skins_red: [28, 29, hud.dot()],
  skins_yellow: [28, 29, hud.dot('#ffc23a')],
  skins_head: [70, 70, hud.headPortrait(heads[3])],
  ...series('disguise_quality', 1, 9, [84, 85], (i) => hud.roundFrame(quality[i], i > 6)),
  skins_icon_chat: [64, 64, icon(sign.speech, 0.08)],
  skins_icon_mail: [64, 64, icon(sign.mail, 0.05)],
  skins_icon_hang: [
    44,
    51,
    layers(
      panel.button('#8a6cf0'),
      icon(() => sign.cog('#ffe08a'), 0.12),
    ),
  ],
  skins_icon_level: [
    44,
    51,
    layers(
      panel.button(orange),
      icon(() => sign.chevron(0), 0.2),
    ),
  ],
  skin_boss_head: [62, 64, sideButton('#7a5ad0', () => sign.beast('#8f6cf0'))],
  ...series('allMassBtn', 1, 4, [64, 64], (i) =>
    sideButton(['#5b8def', '#58b96a', '#f59a3a', '#e8604f'][i - 1], sign.crossedSwords),
  ),
  goldHammer1: [53, 53, icon(thing.goldenHammer)],
  goldHammer2: [53, 53, icon(thing.crystalHammer)],
  role_shadow: [150, 48, hud.softShadow()],
  role_shadow1: [150, 48, hud.softShadow(0.6, '#8a2f1a')],
  guishu: [28, 54, seal(red)],
};

function seal(colour: string) {
  // The line is centred on the outline, so 0.75 of its 1.5 falls outside the box. The inset of 1
  // keeps that half inside the picture; without it the gold rim would be cut off.
  return (w: number, h: number) =>
    draw(box(1, 1, w - 2, h - 2, 6), { fill: down(colour, shade(colour, 0.3)), line: gold.base, width: 1.5 });
}

/**
 * Slot names follow the order of pieces: the first becomes skins_slot_1, so reordering that list
 * moves the pictures to other slots. The ribbon words are picked by say while this table is built,
 * not when a ribbon is drawn. Among the item frames, 7 to 9 get the flag from i > 6, and 9 alone
 * gets the rainbow.
 */
const items: Catalogue = {
  ...series('skins_quality-box_', 1, 9, [85, 85], (i) =>
    panel.itemFrame(quality[i], i > 6, i === 9 ? rainbow : undefined),
  ),
  ...series('skins_item_qua_', 1, 9, [80, 80], (i) => layers(hud.roundFrame(quality[i], i > 6))),
  skins_soul_bg_0: [80, 80, hud.socket],
  copy_lock: [50, 50, icon(() => sign.lock(), 0.08)],
  skillBg: [40, 40, panel.itemFrame('#8a6cf0')],
  i10121: [30, 31, icon(() => thing.gem())],
  i_10012: [30, 31, icon(() => thing.ticket())],
  i_hunjin: [30, 31, icon(thing.coin)],
  i_hunli: [28, 28, icon(thing.hammerTicket)],
  i1: [30, 31, icon(() => thing.gem())],
  i2: [30, 31, icon(thing.coin)],
  give: [49, 49, hud.cornerRibbon(say('赠', 'Gift'), '#58b96a')],
  dropprobality: [49, 49, hud.crossRibbon(say('概率', 'Maybe'), '#4a90f0')],
  tequan: [49, 49, hud.cornerRibbon(say('特权', 'Perk'), '#b36cf4')],
  itemCornor_1: [49, 49, hud.cornerRibbon(say('新', 'New'), '#f0564a')],
  itemCornor_2: [49, 49, hud.cornerRibbon(say('热', 'Hot'), '#ff8a2a')],
  itemCornor_3: [49, 49, hud.cornerRibbon(say('限时', 'Timed'), '#4a90f0')],
  itemCornor_4: [49, 49, hud.cornerRibbon(say('稀有', 'Rare'), '#b36cf4')],
  ...series('equipStar', 1, 3, [19, 19], (i) => smallStar(['#ffd34f', '#ff7d52', '#c084ff'][i - 1])),
  ...series('star', 1, 16, [19, 19], (i) => smallStar(rank(i))),
  skins_scenebg: [19, 19, smallStar('#7a7a98')],
  ...Object.fromEntries(
    pieces.map((piece, i) => [`skins_slot_${i + 1}`, [48, 48, icon(() => group({ alpha: 0.4 }, piece('#8d84c8')))]]),
  ),
};

/**
 * clip_level is one strip with the digits 0 to 9 in equal cells: at 140 wide a cell takes 14, so
 * digit 3 starts at 42. The entry named dot has a radius of 3, and half its line adds 0.5, which
 * stays within the 4 available.
 */
const signs: Catalogue = {
  skins_arrow_up: [16, 16, icon(() => sign.arrowUp())],
  skins_arrow_up1: [16, 18, icon(() => sign.arrowUp())],
  skins_arrow_down1: [16, 18, icon(() => sign.arrowDown())],
  icon_down3: [26, 20, icon(() => sign.chevron(180, gold.base))],
  imgLabelSure: [56, 36, hud.wordPicture(say('确认', 'OK'))],
  imgLabelCancel: [56, 36, hud.wordPicture(say('取消', 'Cancel'), '#d2feff', '#4468a8')],
  title_tips: [90, 35, hud.wordPicture(say('提示', 'Note'), '#ffffff', '#4468a8')],
  skins_dqzb: [110, 28, hud.wordPicture(say('当前装备', 'Equipped'), '#ffffff', '#3f5fae')],
  skins_word_fj: [62, 34, hud.wordPicture(say('出售', 'Sell'), '#d2feff', '#4468a8')],
  skins_word_th: [62, 34, hud.wordPicture(say('替换', 'Swap'))],
  skins_word_zb: [62, 34, hud.wordPicture(say('装备', 'Equip'))],
  skins_zldi: [150, 34, panel.parchment(15)],
  ch_level: [22, 22, hud.glyph(say('级', 'Lv'), tiny, '#5a2f14')],
  dot: [8, 8, (w, h) => draw(oval(w / 2, h / 2, w / 2 - 1), { fill: '#ffe07a', line: '#5a2f14', width: 1 })],
  clip_level: [
    140,
    18,
    (w, h) =>
      Array.from({ length: 10 }, (_, i) =>
        group({ x: (i * w) / 10 }, hud.glyph(`${i}`, ['#ffffff', '#ffe9a8'], ink)(w / 10, h)),
      ).join(''),
  ],
  ...series('level_num_', 0, 9, [18, 22], (i) => hud.glyph(`${i}`, tiny, '#5a2f14')),
  ...series('pushGiftNumY_', 0, 9, [22, 28], (i) => hud.glyph(`${i}`, ['#fff6c8', '#ffcf3a'], '#8a3a10')),
  ...hud.digits('skins_num_style_0_', [18, 24], tiny, '#6a2f10'),
};

/**
 * Later spreads win. A name that stood in two tables would silently take its entry from the one
 * further right, so names have to be unique across all five.
 */
export const skins: Catalogue = { ...panels, ...buttons, ...mainScreen, ...items, ...signs };
