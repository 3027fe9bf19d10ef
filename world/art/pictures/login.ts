/*
 * Draws the screens shown before play as recipes, functions that take a width and height and
 * return SVG text. Small makers for buttons, logos, story panels and hero stages are combined with
 * kit panels, then stored with their sizes either as single pictures or as named frames of an
 * atlas. Pieces are joined as strings, so whatever comes later is painted over what came before.
 * Hero names, mottos and server states are tied to numbered paths by their position in a list. The
 * list of localized files is filtered from the keys of the single pictures, so a new picture with
 * words must also match that pattern.
 */
import type { PersonName } from '../figures/looks';
import { person, still } from '../figures/still';
import { desk } from '../figures/things';
import * as sign from '../icons/symbols';
import * as thing from '../icons/treasures';
import { asJpg, type Catalogue, icon, layers, type Recipe, series } from '../kit/catalogue';
import * as hud from '../kit/hud';
import { translated } from '../kit/language';
import { golden, type Lettering, label, sheen, sparkle, textWidth, words } from '../kit/materials';
import { clear, gold, green, ink, night, orange, paper, purple, quality, red, shade } from '../kit/palette';
import * as panel from '../kit/panels';
import { box, oval, soft } from '../kit/shapes';
import { across, clip, down, draw, glow, group } from '../kit/svg';
import { view } from '../scenes/land';

/** What players see before the game itself: login, server list, story and the choice of a hero. */

const azure = '#5b8def';
/** A round button with its name below. */
const named =
  (text: string, colour: string, drawing: () => string): Recipe =>
  (w, h) =>
    group(
      { x: w * 0.09, y: 0 },
      layers(
        panel.roundButton(colour, () => ''),
        icon(drawing, 0.19),
      )(w * 0.82, h * 0.82),
    ) + label(text, w / 2, h * 0.86, h * 0.24, ink, { fit: w * 0.95 });
/**
 * The letters sit slightly above the middle, at 46% of the height, and their outline is a darker
 * shade of the button itself. On the 214 by 76 button they are about 32 high and get 171 as the
 * width to fit.
 */
const wordButton = (text: string, colour: string): Recipe =>
  layers(panel.button(colour), (w, h) =>
    words(text, w / 2, h * 0.46, h * 0.42, { fill: '#fffcd2', line: shade(colour, 0.5), fit: w * 0.8 }),
  );
/** States of a server: smooth, busy, new, under maintenance, opening soon. */
const stateDots = [green, orange, '#58d0c0', '#a3aec6', azure];

/**
 * The chest drawing is 100 units wide, so dividing by 100 makes it 0.52 of the height, and moving
 * it left by half of that centres it. At 460 by 220 it is about 114 wide and starts at x = 173.
 * The words come after chest and hammer to stay readable across them.
 */
const logo: Recipe = (w, h) =>
  draw(oval(w / 2, h * 0.52, w * 0.5, h * 0.46), { fill: glow(['#fff6c8dd', '#ffcf5a55 55%', '#ffcf5a00']) }) +
  group({ x: w * 0.5 - h * 0.26, y: h * 0.01, scale: (h * 0.52) / 100 }, thing.chest()) +
  group({ x: w * 0.62, y: -h * 0.02, scale: (h * 0.4) / 100 }, thing.goldenHammer()) +
  words('一锤宝箱', w / 2, h * 0.68, h * 0.34, {
    fill: down('#ffffff', '#fff0a8 45%', '#ffc23a'),
    line: '#7a3a8a',
    width: h * 0.045,
    fit: w * 0.9,
  }) +
  sparkle(w * 0.14, h * 0.42, h * 0.07) +
  sparkle(w * 0.88, h * 0.8, h * 0.06);

/** The same in two lines, for the login screen: phones leave little room beside the buttons. */
const tallLogo: Recipe = (w, h) => {
  // Both rows share size, outline and width limit, so they look like one title. The calls place
  // them at 0.53 and 0.82 of the height; that gap of 0.29 equals the letter size, so the rows
  // follow closely without covering each other much.
  const line = (text: string, y: number) =>
    words(text, w / 2, y, h * 0.29, {
      fill: down('#ffffff', '#fff0a8 45%', '#ffc23a'),
      line: '#7a3a8a',
      width: h * 0.034,
      fit: w * 0.68,
    });
  // From back to front: glow, chest, hammer, letters, sparkles. The shift of 0.21 is half the
  // chest's 0.42, so the two numbers must change together or the chest leaves the middle. At 300
  // by 310 the chest is about 130 wide and starts at x = 85.
  return (
    draw(oval(w / 2, h * 0.56, w * 0.5, h * 0.44), { fill: glow(['#fff6c8dd', '#ffcf5a55 55%', '#ffcf5a00']) }) +
    group({ x: w * 0.5 - h * 0.21, y: h * 0.01, scale: (h * 0.42) / 100 }, thing.chest()) +
    group({ x: w * 0.64, y: h * 0.01, scale: (h * 0.32) / 100 }, thing.goldenHammer()) +
    line('一锤', h * 0.53) +
    line('宝箱', h * 0.82) +
    sparkle(w * 0.1, h * 0.4, h * 0.05) +
    sparkle(w * 0.92, h * 0.66, h * 0.045)
  );
};

/** Title picture: the village, two heroes and the chest they are after. The server bar lies between the two. */
const cover: Recipe = (w, h) =>
  view(3)(w, h) +
  draw(box(0, 0, w, h), { fill: down('#3a2a8a55', '#ffffff00 40%', '#2b185888') }) +
  group({ x: w * 0.265, y: h * 0.85, scale: h / 640 }, person('smith', 1, 0.03)) +
  group({ x: w * 0.76, y: h * 0.85, scale: h / 640 }, group({ scale: [-1, 1] }, person('rabbit'))) +
  group({ x: w * 0.5, y: h * 0.95, scale: h / 560 }, still(desk(3), desk(3).motions[0]));

/** A round stage in the light: the hero stands on it, the name is written before it. */
const heroStage: Recipe = (w, h) => {
  // Height of the stage floor, about 435 in a picture 1024 high. All the discs hang from it, so
  // changing it moves the whole stage, but anything placed on the stage elsewhere has to follow.
  const y = h * 0.425;
  // The drop is in pixels while the radii are shares of the picture, so the stage keeps the same
  // thickness at any size. At 576 by 1024 the floor disc is centred at x = 300, a little right of
  // the middle, with radii of about 242 and 35. The discs are drawn from the lowest up, each
  // covering the back of the one below, which leaves only their front rims visible.
  const disc = (drop: number, rx: number, ry: number) => oval(w * 0.52, y + drop, w * rx, h * ry);
  return (
    draw(disc(-110, 0.46, 0.2), { fill: glow(['#ffffffaa', '#ffffff00']) }) +
    draw(disc(24, 0.42, 0.034), { fill: shade(purple, 0.6), line: ink, width: 3 }) +
    draw(disc(10, 0.42, 0.034), { fill: across(gold.dark, gold.base, gold.light, gold.base, gold.dark) }) +
    draw(disc(0, 0.42, 0.034), { fill: across('#8f7bea', '#c9bcff', '#8f7bea'), line: gold.line, width: 2 }) +
    draw(disc(0, 0.35, 0.026), { line: '#ffffff', width: 2, alpha: 0.6, dash: '14 10' }) +
    draw(disc(2, 0.2, 0.015), { fill: glow(['#ffffffcc', '#ffffff00']) })
  );
};

/**
 * Clear down to 40% of the height, then ever darker towards the bottom. In a picture 1024 high the
 * darkening starts near 410, so the sky keeps its colours and light text stands out in the lower
 * part.
 */
const dusk: Recipe = (w, h) => draw(box(0, 0, w, h), { fill: down('#ffffff00 40%', '#2b1858aa 75%', '#2b1858ee') });
/**
 * The dusk goes between land and stage, because painted last it would darken the stage as well.
 * The same dusk without a stage lies over the background of the hero choice.
 */
const heroView = (number: number): Recipe => layers(view(number), dusk, heroStage);

/** It shows what soul a hero has. */
const crystalBall: Recipe = (w, h) => {
  // The radius follows the width and the middle follows the height, so the ball is meant for
  // square pictures. At 280 by 280 the centre is 140, 140 and the radius about 95.
  const [x, y, r] = [w / 2, h * 0.5, w * 0.34];
  // The foot has to come before the ball: its top edge lies at 0.76 of the height, about 213,
  // while the ball reaches down to 235, so the ball hides that edge and seems to rest in the foot.
  // Highlights and sparkles come last, as they belong on the glass.
  return (
    draw(oval(x, y, w / 2), { fill: glow(['#bff0ff88 40%', '#7fb4ff00']) }) +
    golden(soft(10, x - r * 0.7, h * 0.93, x - r * 0.42, h * 0.76, x + r * 0.42, h * 0.76, x + r * 0.7, h * 0.93)) +
    draw(oval(x, y, r), {
      fill: glow(['#ffffff', '#a9e4ff 35%', '#6f7df0 75%', '#43309a'], 0.42, 0.38, 0.7),
      line: ink,
      width: 4,
    }) +
    draw(oval(x, y, r - 5), { line: '#ffffff', width: 2, alpha: 0.45 }) +
    sheen(x - r * 0.3, y - r * 0.5, r * 0.34, r * 0.2, 0.8, -28) +
    sparkle(x + r * 0.3, y + r * 0.25, 16) +
    sparkle(x - r * 0.25, y + r * 0.45, 9)
  );
};

/** The chest that a hero hammers. */
const standOf =
  (number: number): Recipe =>
  (w, h) =>
    group({ x: w / 2, y: h - 14, scale: 2.2 }, still(desk(number), desk(number).motions[0]));

/**
 * Picture i shows entry i - 1, both as a single file and in the role atlas. The order has to match
 * the mottos below, or a hero gets the words of another.
 */
const heroNames = ['渔夫', '学者', '铁匠', '兔灵', '天使'];
/**
 * Each motto is drawn twice: on a dark fading strip as a single picture, and as outlined letters
 * without a strip in the role atlas. Both series run from 1 to 5, so a sixth motto would stay
 * undrawn until their ends are raised.
 */
const mottos = ['悠闲的海边生活', '知识就是力量', '一锤定乾坤', '森林里的好朋友', '守护雪国的光'];

/** One panel of the opening story. */
const scene =
  (
    stretch: number,
    cast: [PersonName, number, keyof typeof import('../figures/motions').mainMotions, boolean?][],
    line: string,
  ): Recipe =>
  (w, h) => {
    // Figures shrink with low panels but stop growing at 1.25, which is reached at a height of
    // about 260. A panel 241 high gives 187 / 165 = 1.13, one 322 high would give 1.62 and is held
    // at 1.25. The 54 leaves room for the caption band and some air.
    const size = Math.min(1.25, (h - 54) / 165);
    // The feet stand at h - 38, four pixels above the caption band, so the band does not cut them
    // off. A true fourth value in the cast mirrors a figure through a negative x scale, while y
    // keeps its sign so it stays upright. Later members of the cast cover earlier ones, and the
    // border comes last to hide whatever sticks out at the edges.
    return (
      view(stretch)(w, h) +
      cast
        .map(([name, at, pose, left]) =>
          group({ x: w * at, y: h - 38, scale: [left ? -size : size, size] }, person(name, pose, 0.12)),
        )
        .join('') +
      draw(box(0, h - 34, w, 34), { fill: '#1b1640', alpha: 0.78 }) +
      words(line, w / 2, h - 20, 17, { fit: w - 30 }) +
      draw(box(2.5, 2.5, w - 5, h - 5, 3), { line: '#fffaf0', width: 5 }) +
      draw(box(0.5, 0.5, w - 1, h - 1), { line: ink, width: 1.5 })
    );
  };

/**
 * Each cast entry holds the name, the place as a share of the width, the pose and, if wanted, true
 * for mirrored: in the first panel the smith stands at 0.62 * 544 = 337 and is turned round. The
 * keys get their img/ prefix when they are spread into the single pictures, and the pattern for
 * localized files finds them by the start of their name, since the captions are words.
 */
const story: Catalogue = {
  zcomicview1: [
    544,
    242,
    scene(
      3,
      [
        ['elder', 0.3, 0],
        ['smith', 0.62, 0, true],
      ],
      '在宝箱大陆，每个人都有自己的锤子',
    ),
  ],
  zcomicview2: [233, 241, scene(3, [['smith', 0.42, 1]], '叮！')],
  zcomicview3: [311, 241, scene(4, [['rabbit', 0.5, 3]], '森林里传来了奇怪的声音')],
  zcomicview4: [
    544,
    269,
    scene(
      5,
      [
        ['angel', 0.3, 0],
        ['queen', 0.68, 0, true],
      ],
      '雪国的光正在消失',
    ),
  ],
  zcomicview5: [
    544,
    272,
    scene(
      4,
      [
        ['imp', 0.3, 1],
        ['raider', 0.7, 0, true],
      ],
      '捣蛋鬼偷走了所有的宝箱',
    ),
  ],
  zcomicview6: [341, 217, scene(6, [['captain', 0.45, 0]], '船长说：追！')],
  zcomicview7: [203, 217, scene(2, [['scholar', 0.45, 0]], '书里有办法')],
  zcomicview8: [
    544,
    241,
    scene(
      1,
      [
        ['fisher', 0.25, 3],
        ['merchant', 0.6, 0, true],
      ],
      '伙伴们从四面八方赶来',
    ),
  ],
  zcomicview9: [
    544,
    244,
    scene(
      3,
      [
        ['smith', 0.3, 1],
        ['rabbit', 0.72, 0, true],
      ],
      '一锤下去，会开出什么呢？',
    ),
  ],
  zcomicview10: [
    544,
    322,
    scene(
      3,
      [
        ['fisher', 0.15, 0],
        ['scholar', 0.33, 0],
        ['smith', 0.5, 0],
        ['angel', 0.68, 0],
        ['captain', 0.86, 0],
      ],
      '你的冒险，现在开始！',
    ),
  ],
};

/**
 * Within this module the name hides the browser's global window, so code added here cannot reach
 * that one by its bare name. The recipe is used at several sizes and also forms the ground of the
 * community windows, whose picture is clipped to a strip 190 high, 32 in from each side.
 */
const window: Recipe = layers(panel.titledWindow(60));
/** The same with a scene below its title. */
const communityWindow = (picture: Recipe) =>
  layers(window, (w) =>
    group({ x: 32, y: 84 }, group({ clip: clip(box(0, 0, w - 64, 190, 6)) }, picture(w - 64, 190))),
  );
/**
 * White is for the plain words of the consent line. The two document names next to them call
 * wordPicture directly with light blue, which sets them apart from the rest of the sentence.
 */
const textRow = (text: string) => hud.wordPicture(text, '#ffffff', '#3a3277');

/** Single pictures under "img/". Those named in `localized` exist in every language. */
export const loginPictures: Catalogue = {
  'img/bg3.jpg': [768, 1024, cover],
  'img/bg.jpg': [768, 1024, cover],
  'img/imgLogo3': [300, 310, tallLogo],
  'img/imgLogo': [300, 310, tallLogo],
  'img/denglu_img_logo': [460, 220, logo],
  'img/btn_gamecircle': [72, 72, named('游戏圈', purple, sign.friends)],
  'img/btn_wechat': [72, 72, named('公众号', green, () => sign.speech('#8fe07a'))],
  'img/btn_notice': [72, 72, named('公告', orange, sign.notice)],
  'img/btn_service': [72, 72, named('客服', azure, sign.headset)],
  'img/setting_skins_iconn_2': [72, 72, named('清理', '#58b9c9', sign.broom)],
  'img/setting_skins_iconn_5': [72, 72, named('协议', purple, () => thing.scroll())],
  'img/checkbox_1': [
    30,
    30,
    (w, h) => draw(box(2, 2, w - 4, h - 4, 6), { fill: '#ffffff', line: night.mid, width: 3 }),
  ],
  'img/checkbox_2': [30, 30, icon(() => sign.tick(green, '#1f5a1c'))],
  'img/login_tip1': [110, 24, textRow('我已阅读并同意')],
  'img/login_tip2': [90, 24, hud.wordPicture('隐私政策', '#8fe0ff', '#1c3a7a')],
  'img/login_tip3': [22, 24, textRow('和')],
  'img/login_tip4': [90, 24, hud.wordPicture('用户协议', '#8fe0ff', '#1c3a7a')],
  'img/loginWinbg': [589, 408, window],
  'img/loginWinbg1': [478, 282, window],
  'img/loginWin1': [440, 130, panel.well(12)],
  'img/imgTime1': [40, 40, icon(sign.clock)],
  'img/officeNoticeBg': [
    560,
    720,
    communityWindow(
      scene(
        3,
        [
          ['merchant', 0.3, 0],
          ['rabbit', 0.66, 3, true],
        ],
        '关注公众号，好礼送不停',
      ),
    ),
  ],
  'img/gameClubBg': [
    560,
    720,
    communityWindow(
      scene(
        5,
        [
          ['fisher', 0.2, 0],
          ['smith', 0.5, 1],
          ['angel', 0.8, 0, true],
        ],
        '来游戏圈，和伙伴们聊一聊',
      ),
    ),
  ],
  ...series('img/item_', 1, 4, [70, 70], (i) =>
    icon([() => thing.gem(), thing.coin, thing.hammerTicket, () => thing.gift()][i - 1]),
  ),
  ...series('img/quality-box_', 1, 9, [75, 75], (i) => panel.itemFrame(quality[i], i > 6)),
  'img/share_1.jpg': [500, 400, layers(view(3), logo)],
  'img/share_2.jpg': [500, 400, layers(view(5), logo)],
  'img/1.jpg': [500, 400, layers(view(1), logo)],
  logo: [460, 220, logo],
  'img/loadingRound': [64, 64, icon(() => draw(oval(50, 50, 38), { line: across(gold.base, '#ffffff00'), width: 12 }))],
  'img/comicView_bg': [64, 64, (w, h) => draw(box(0, 0, w, h), { fill: down('#4b3f9c', '#2c2364 45%', '#171238') })],
  ...Object.fromEntries(Object.entries(story).map(([name, entry]) => [`img/${name}`, entry])),
  ...asJpg(series('img/dezarBg', 1, 6, [576, 1024], heroView)),
  ...series('img/settingDezarName', 1, 5, [220, 56], (i) => hud.wordPicture(heroNames[i - 1], '#fff0a8', '#7a3a8a')),
  ...series('img/dezarAttr', 1, 5, [400, 64], (i) =>
    layers(panel.fadingStrip(ink, 0.7), (w, h) => words(mottos[i - 1], w / 2, h / 2, 24, { fit: w * 0.8 })),
  ),
  ...series('img/tai', 1, 5, [190, 130], standOf),
  // This one is placed farther left than the others, yet its chest has to stand clear of the hero.
  'img/tai4': [290, 130, (w, h) => group({ x: w - 190 }, standOf(4)(190, h))],
  'img/createRoleBg2.jpg': [576, 1024, layers(view(5), dusk)],
  'img/fx_hlcs_lz': [
    32,
    32,
    (w, h) => draw(oval(w / 2, h / 2, w / 2), { fill: glow(['#ffffff', '#9fe2ff88 50%', '#9fe2ff00']) }),
  ],
};

/**
 * The coloured bar is painted over the parchment and stays 7 pixels clear of its left, top and
 * bottom edges. In the cell of 222 by 108 it is 7 wide and 94 high. Its colour is all that differs
 * between a normal cell and a found one, apart from size.
 */
const serverCell = (colour: string): Recipe =>
  layers(panel.parchment(14, 3), (w, h) => draw(box(7, 7, 7, h - 14, 3), { fill: colour }));
/**
 * Text and colour are paired by position, and the same index names both the label and its dot:
 * notice_stateLabel2 belongs to notice_state2. Moving an entry in only one of the two lists would
 * give a state the wrong colour.
 */
const notices = ['流畅', '火爆', '新服', '维护', '待开'].map((text, i) => [text, stateDots[i]]);
/** They stand in a row, so all are as small as the longest needs. */
const notice =
  (text: string, colour: string): Recipe =>
  (w, h) => {
    // Measured at size 1, so the result is the width per unit of letter size. It has to use the
    // translated words, because the longest label can be a different one in each language.
    const longest = Math.max(...notices.map(([other]) => textWidth(translated(other), 1)));
    // The type annotation keeps 'start' as that exact word; without it the property would widen to
    // string. Starting all labels at the left lets short and long ones line up on the same edge.
    const look: Lettering = { line: shade(colour, 0.55), width: 1.6, align: 'start' };
    // Size is limited by height and by the longest label. At 54 by 24 the height allows 19.2; a
    // longest label of 4 units allows only 49.7 / 4 = 12.4, and then every label uses that.
    // Starting at 4% and filling at most 92% leaves the same 4% free on the right.
    return words(text, w * 0.04, h / 2, Math.min(h * 0.8, (w * 0.92) / longest), look);
  };

export const loginAtlases: Record<string, Catalogue> = {
  'img/zk_login': {
    setting_skins_iconn_1: [72, 72, named('公告', orange, sign.notice)],
    setting_skins_iconn_3: [72, 72, named('搜索', azure, sign.magnifier)],
    setting_skins_iconn_4: [72, 72, named('客服', purple, sign.headset)],
    skins_comp_btn_2: [214, 76, wordButton('进入游戏', orange)],
    ...series('setting_skins_serverState', 0, 4, [24, 24], (i) => hud.dot(stateDots[i])),
    bar_frame: [474, 40, hud.barFrame],
    bar_fill: [426, 20, hud.barFill('#ffb03a', 10)],
    bar_light: [48, 49, hud.lightSpot],
    bar_thin: [426, 10, hud.barFill('#6fc8ff', 5)],
    server_field: [227, 39, panel.glass(19, 0.8, gold.base)],
    arrow: [20, 26, icon(() => sign.chevron(90, gold.base))],
    close: [60, 60, panel.roundButton('#f0604d', () => sign.cross())],
    btn_ok: [146, 52, panel.button(orange)],
    btn_cancel: [146, 52, panel.button(azure)],
    age_mark: [
      46,
      60,
      (w, h) =>
        draw(box(1, 1, w - 2, h - 2, 7), { fill: '#ffffff' }) +
        draw(box(3, 3, w - 6, h - 6, 5), { fill: down('#6fb4ff', azure) }) +
        words('16+', w / 2, h * 0.36, 19) +
        words('适龄提示', w / 2, h * 0.76, 10, { fit: w * 0.84 }),
    ],
    spinner: [64, 64, icon(() => draw('M50 12A38 38 0 1 1 12 50', { line: gold.base, width: 12 }))],
    mask: [8, 8, (w, h) => draw(box(0, 0, w, h), { fill: '#000000', alpha: 0.6 })],
  },
  'img/_notice': {
    setting_title_selectServer: [220, 44, hud.wordPicture('选择区服', '#ffffff', '#4468a8')],
    ...Object.fromEntries(
      notices.map(([text, colour], i) => [
        `notice_stateLabel${i}`,
        [54, 24, notice(text, colour)] as Catalogue[string],
      ]),
    ),
    setting_skins_btn1: [179, 71, panel.button(orange)],
    setting_skins_btn2: [179, 71, panel.button(azure)],
    ...series('notice_state', 0, 4, [24, 24], (i) => hud.dot(stateDots[i])),
    notice_area0: [176, 62, panel.button(azure)],
    notice_area1: [176, 62, panel.button(orange)],
    window: [540, 260, panel.titledWindow()],
    close: [60, 60, panel.roundButton('#f0604d', () => sign.cross())],
    back: [60, 60, panel.roundButton(azure, () => sign.arrowLeft('#ffffff'))],
    cell: [222, 108, serverCell(azure)],
    cell_found: [240, 96, serverCell(orange)],
    new: [44, 22, layers(panel.button(red), hud.wordPicture('新', '#ffffff', '#8a2020'))],
    search_field: [206, 36, panel.well(10, paper.light)],
    btn_search: [110, 45, panel.button(green)],
    empty: [200, 160, icon(() => group({ alpha: 0.55 }, sign.magnifier()), 0.1)],
  },
  'img/createRoleNew': {
    btn2: [214, 76, wordButton('确定', orange)],
    dian1: [
      22,
      22,
      (w, h) => draw(oval(w / 2, h / 2, 10), { fill: clear(night.dark, 0.7), line: '#ffffff', width: 1.5 }),
    ],
    dian2: [16, 16, (w, h) => draw(oval(w / 2, h / 2, 7), { fill: down(gold.light, gold.mid) })],
    settingDezar3: [
      170,
      169,
      (w, h) =>
        draw(oval(w / 2, h / 2, w / 2), { fill: glow(['#fff6c800 50%', '#ffdf8acc 68%', '#ffcf5a00']) }) +
        draw(oval(w / 2, h / 2, 56), { line: gold.base, width: 5 }) +
        draw(soft(3, w / 2, 4, w / 2 + 12, 18, w / 2, 32, w / 2 - 12, 18), {
          fill: gold.light,
          line: gold.line,
          width: 2,
        }),
    ],
    settingDezar4: [
      95,
      95,
      (w, h) => draw(oval(w / 2, h / 2, 46), { fill: clear(night.dark, 0.65), line: night.light, width: 2 }),
    ],
    lock: [52, 52, icon(() => sign.lock(gold.base))],
    lock_ground: [300, 60, panel.fadingStrip(night.dark, 0.9)],
    settingDezar10: [300, 60, panel.fadingStrip('#7a3a8a', 0.85)],
    settingDezar11: [
      520,
      150,
      (w) => {
        // Under the middles of the souls, wherever they travel.
        const way = `M6 30Q${w / 2} 190 ${w - 6} 30`;
        // Both ends use the same colour at zero alpha rather than some other clear colour, so only
        // the strength changes along the path and no foreign tint creeps in.
        const fading = (colour: string, alpha: number) =>
          across(clear(colour, 0), clear(colour, alpha), clear(colour, 0));
        // The curve's lowest point is halfway between its ends at 30 and its control point at 190,
        // so at 110. With half the band's width of 46 added it reaches 133, inside the height of
        // 150; a deeper control point would soon be cut off. The dots go on top of the dark band,
        // which gives them contrast.
        return (
          draw(way, { line: fading(night.dark, 0.7), width: 46 }) +
          draw(way, { line: fading('#ffffff', 0.5), width: 3, dash: '2 12' })
        );
      },
    ],
  },
  'img/createRole': {
    ball: [280, 280, crystalBall],
    txt5: [270, 36, hud.wordPicture('按住水晶球，测试魂力', '#ffffff', '#3a3277')],
    return: [
      293,
      48,
      layers(panel.fadingStrip(night.dark, 0.7), hud.wordPicture('点一下，继续冒险', '#fff0a8', '#3a3277')),
    ],
    btn2: [214, 76, wordButton('确定', orange)],
    settingDezar3: [170, 169, hud.roundFrame(gold.base, true)],
    settingDezar10: [300, 60, panel.fadingStrip('#7a3a8a', 0.85)],
    ...series('tai', 1, 5, [190, 130], standOf),
    ...series('settingDezarName', 1, 5, [220, 56], (i) => hud.wordPicture(heroNames[i - 1], '#fff0a8', '#7a3a8a')),
    ...series('dezarAttr', 1, 5, [400, 64], (i) => hud.wordPicture(mottos[i - 1], '#ffffff', ink)),
  },
  'img/createRole2': {
    bg: [32, 32, (w, h) => draw(box(0, 0, w, h), { fill: '#171238' })],
    bg2: [120, 120, hud.nightPaper],
    txt2: [380, 44, hud.wordPicture('很久很久以前……', '#ffffff', '#3a3277')],
    txt3: [280, 44, hud.wordPicture('每个人的心里', '#ffffff', '#3a3277')],
    txt4: [400, 44, hud.wordPicture('都住着一个会敲宝箱的灵魂', '#ffffff', '#3a3277')],
  },
};

/** Pictures and atlases that exist once more for every other language, since they hold words. */
export const localized = {
  files: Object.keys(loginPictures).filter((path) =>
    /^img\/(btn_|denglu_img_logo|imgLogo$|bg\.jpg|setting_skins_iconn|settingDezarName|dezarAttr|dezarBg[2-5]|zcomicview)/.test(
      path,
    ),
  ),
  atlases: ['img/_notice', 'img/createRole', 'img/createRole2', 'img/createRoleNew'],
  frames: {
    'img/createRoleNew': ['btn2'],
    'img/zk_login': ['setting_skins_iconn_1', 'setting_skins_iconn_3', 'setting_skins_iconn_4', 'skins_comp_btn_2'],
  },
};
