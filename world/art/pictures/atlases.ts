/*
 * Lists the frames of the smaller atlases, as a name with width, height and a recipe that paints
 * at that size. Recipes are put together when the module loads but run later, inside a picture;
 * drawings are therefore handed to `icon` as functions, since a gradient made at load time would
 * throw. The frame tables are gathered at the end under their atlas paths, which is the only thing
 * exported.
 */
import { say } from '../../content/say';
import { person } from '../figures/still';
import * as sign from '../icons/symbols';
import * as thing from '../icons/treasures';
import { type Catalogue, icon, layers, series, states } from '../kit/catalogue';
import * as hud from '../kit/hud';
import { solid, words } from '../kit/materials';
import { blue, gold, green, grey, ink, orange, purple, red, shade, tint } from '../kit/palette';
import * as panel from '../kit/panels';
import { box, oval } from '../kit/shapes';
import { across, down, draw, group } from '../kit/svg';

/** The smaller atlases: "<folder>/<name>.png" out of "res/<folder>.json". */

const smallDigits = ['#ffffff', '#ffe9a8', '#ffc45a'];
/**
 * The callback in zk_comp passes true for even numbers, so plain and chosen tabs take turns.
 */
const tabPaper = (chosen: boolean) => hud.paperTab(chosen);

/**
 * The arrow is sized and placed by the height and measured from the right edge, so it keeps its
 * place on a wider box. For 180 by 44 it is scaled by 0.22 and starts at 142.6, 9.68; a sign of
 * 100 units is then 22 pixels wide and sits near the middle of the face, which lies above the
 * button's lip.
 */
const comboLook = (colour: string) =>
  layers(panel.button(colour), (w, h) => group({ x: w - h * 0.85, y: h * 0.22, scale: h / 200 }, sign.chevron(180)));

/**
 * The ground and progress of the slider share 200 by 18 and a radius of 9, half their height, so
 * the filled part covers the ground with the same round ends. Keep them equal when resizing. A
 * name brought in by one of the spreads at the end would silently replace an earlier entry.
 */
const comm: Catalogue = {
  line: [
    399,
    2,
    (w, h) => draw(box(0, 0, w, h), { fill: across('#dcb98400', '#dcb984 20%', '#dcb984 80%', '#dcb98400') }),
  ],
  btn_1: [94, 96, states(panel.button(orange), panel.button(orange, true))],
  btn_close_1: [60, 60, panel.roundButton('#f0604d', () => sign.cross())],
  btn_close_2: [62, 62, panel.roundButton('#f0604d', () => sign.cross())],
  clickReturn: [392, 40, hud.wordPicture(say('点击空白处返回', 'Tap to return'), '#ffffff', '#3a3277')],
  arrow_right: [20, 26, icon(() => sign.chevron(90, gold.base))],
  content2: [64, 18, hud.countPlate()],
  content3: [110, 110, panel.nightPanel(24, 5)],
  content_new_13: [85, 85, panel.itemFrame('#b9c6e2')],
  dropdown: [120, 40, panel.fadingStrip()],
  combo: [180, 132, states(comboLook(blue), comboLook(tint(blue, 0.25)), comboLook(shade(blue, 0.3)))],
  // Sliders and scroll bars find their other parts beside the ground by these names.
  slider: [200, 18, panel.well(9)],
  slider$bar: [34, 34, panel.roundButton(orange, () => '')],
  slider$progress: [200, 18, hud.barFill('#67d84e', 9)],
  scroll: [16, 60, (w, h) => draw(box(w / 2 - 2, 0, 4, h), { fill: '#8d84c8', alpha: 0.5 })],
  scroll$bar: [16, 48, hud.barFill(gold.base, 8)],
  scroll$up: [16, 20, icon(() => sign.chevron(0, gold.light))],
  scroll$down: [16, 20, icon(() => sign.chevron(180, gold.light))],
  word_bg5: [410, 277, panel.nightPanel(22, 5)],
  quality_bg_6: [60, 60, panel.parchment(14, 4)],
  quality_icon_1: [60, 36, panel.glass(10, 0.75)],
  sign_essential: [49, 49, hud.cornerRibbon(say('必备', 'Key'), orange)],
  testHorn: [36, 36, icon(sign.horn)],
  icon_main_diamond: [30, 31, icon(() => thing.gem())],
  icon_main_coin: [30, 31, icon(thing.coin)],
  icon_main_score: [30, 31, icon(() => thing.medal())],
  icon_alliance_contribute: [30, 31, icon(() => sign.banner())],
  ...hud.digits('num_small_', [15, 20], smallDigits, ink),
  ...hud.digits('num_gold_', [20, 26], ['#fff6c8', '#ffcf3a', '#f59a2a'], '#7a3a14'),
  // The game places them 22 pixels apart.
  ...hud.digits('equip_preview_Tips_', [42, 52], ['#fffdf0', '#ffe07a', '#ffb03a'], '#8a3a18', 0.72),
};

const zk_comp: Catalogue = {
  bg_notice4: [365, 38, panel.fadingStrip()],
  btn_push_bg: [60, 120, states(panel.button(blue), panel.button(blue, true))],
  ...series('btn_tab_bg', 1, 6, [90, 56], (i) => tabPaper(i % 2 === 0)),
};

/**
 * A recipe in itself, so it is listed without a call. Each T mirrors the control point of the Q
 * before it, which carries the side on smoothly into the second corner. The tail stays between 21
 * and 34 pixels from the left at any width, so the picture must be at least 48 wide.
 */
const bubble = (w: number, h: number) =>
  draw(
    `M14 2H${w - 14}Q${w - 2} 2 ${w - 2} ${h * 0.4}T${w - 14} ${h * 0.78}H34L24 ${h - 2}L21 ${h * 0.78}H14Q2 ${h * 0.78} 2 ${h * 0.4}T14 2Z`,
    { fill: down('#ffffff', '#ffe9b0'), line: '#b5651c', width: 2 },
  );

/**
 * Names need to be unique only within an atlas: word_bg5 is a strip here and a night panel in
 * comm, and the folder tells them apart.
 */
const mainIcon: Catalogue = {
  maintop_addbg: [136, 36, bubble],
  main_bottom_bg: [124, 110, panel.glass(26, 0.92, gold.base)],
  word_bg5: [254, 35, panel.fadingStrip()],
  battle_score: [120, 36, hud.wordPicture(say('战斗力', 'Power'), '#fff0a8', '#8a3a18')],
  battle_score_bg: [420, 70, hud.scoreBanner],
};

/**
 * Uses the same bubble as mainIcon, so a change to its path shows in both atlases.
 */
const zk_mainview: Catalogue = {
  fuc_label: [40, 20, layers(panel.button(red), hud.wordPicture(say('新', 'New'), '#ffffff', '#8a2020'))],
  maintop_addbg: [136, 36, bubble],
};

const fightUp: Catalogue = {
  bg_fight_1: [545, 98, hud.scoreBanner],
  bg_fight_2: [98, 30, hud.wordPicture(say('战斗力', 'Power'), '#fff6c8', '#a8481c')],
  up: [37, 55, icon(() => sign.arrowUp())],
  down: [37, 55, icon(() => sign.arrowDown())],
  ...hud.digits('num0_commonTips_', [32, 44], ['#ffffff', '#fff0b0', '#ffc83a'], '#8a3a18'),
  ...hud.digits('num1_commonTips_', [30, 42], ['#fff0e8', '#ff9f8a', '#f0503a'], '#7a1c1c'),
  ...hud.digits('num2_commonTips_', [30, 42], ['#f0ffe0', '#a8f07a', '#58c23a'], '#1f5a1c'),
};

/**
 * The shadow is painted first, centred at 130, 384, and the figure's origin is put at 136, 382, so
 * a figure drawn upwards from its origin stands on it. The name on the ribbon is centred at 0.43
 * of the height because the ribbon's middle part sits above its tails.
 */
const guide: Catalogue = {
  guide_0: [
    260,
    400,
    (w, h) =>
      draw(oval(w / 2, h - 16, w * 0.34, 14), { fill: '#1a123866' }) +
      group({ x: w / 2 + 6, y: h - 18, scale: 1.95 }, person('guide')),
  ],
  guide_2: [524, 196, panel.nightPanel(30, 7, '#2f5f8c', '#8fd0f0')],
  guide_3: [
    130,
    40,
    layers(panel.ribbon(purple), (w, h) => words(say('小芊', 'Qian'), w / 2, h * 0.43, h * 0.5, { line: '#4a2a8a' })),
  ],
};

/**
 * A slanted band over the upper left corner: at 66 pixels it cuts both edges at 27.72 and closes
 * along the diagonal, leaving the lower right half empty.
 */
const bossForest: Catalogue = {
  _bossForest_bg_100: [
    66,
    66,
    (w, h) =>
      draw(`M0 ${h}V${h * 0.42}L${w * 0.42} 0H${w}Z`, {
        fill: down('#ff8f6a', '#e0483a'),
        line: gold.base,
        width: 1.5,
      }),
  ],
};

/**
 * The key becomes the frame's name, followed by the letter and the colour of its disc. A further
 * row here is enough for another 40 by 40 frame.
 */
const results = {
  play_win: [say('胜', 'W'), gold.base],
  play_tie: [say('平', 'D'), grey],
  play_lose: [say('负', 'L'), '#7a8ab8'],
} as const;

/** Atlas file without extension, to its pictures. The folder of its frames is the file's own name. */
export const atlases: Record<string, Catalogue> = {
  'res/comm': comm,
  'res/zk_comp': zk_comp,
  'res/mainIcon': mainIcon,
  'res/zk_mainview': zk_mainview,
  'res/_fightUp': fightUp,
  'res/_guide': guide,
  'res/_bossForest': bossForest,
  'res/_monthCard': { monthCardbg: [540, 300, panel.bannerWindow(130)] },
  'res/_playerInfo': { skin_group: [60, 60, icon(sign.friends)] },
  'res/_arenaNew': { arenaNew_point: [30, 31, icon(sign.trophy)] },
  'res/_tugwar': { tugwar_point: [30, 31, icon(() => sign.banner(red))] },
  'res/_globalChampionship': Object.fromEntries(
    Object.entries(results).map(([name, [text, colour]]) => [
      name,
      [40, 40, icon(() => solid(oval(50, 50, 44), colour, { edge: 5 }) + words(text, 50, 51, 50, { line: ink }))],
    ]),
  ),
  'res/_fishing': { fish: [100, 100, icon(() => thing.fish())] },
  'res/noobWalfare': { gift: [100, 100, icon(() => thing.gift(green))] },
};
