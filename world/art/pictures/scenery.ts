/*
 * Collects the large backgrounds and wide panels of the game, each stored by path with its size
 * and a recipe. Most entries hand the work to the landscape and panel kits, and a few draw simple
 * gradients and ovals in place. The red edge light is built from twelve nested frames, each 4.5
 * pixels further in, whose alpha falls with the square of the distance from 0.55 to almost
 * nothing.
 */
import { arrowDown } from '../icons/symbols';
import { asJpg, type Catalogue, icon, layers, type Recipe, series } from '../kit/catalogue';
import * as hud from '../kit/hud';
import { golden } from '../kit/materials';
import { gold, ink, purple } from '../kit/palette';
import * as panel from '../kit/panels';
import { box, oval } from '../kit/shapes';
import { down, draw, glow } from '../kit/svg';
import { landscape, view } from '../scenes/land';

/** Large pictures under "res/unpack/" and "res/zk_unpack/". */

const edgeLight =
  (colour: string): Recipe =>
  (w, h) =>
    Array.from({ length: 12 }, (_, i) =>
      draw(box(i * 4.5, i * 4.5, w - i * 9, h - i * 9, 10), {
        line: colour,
        width: 5,
        alpha: 0.55 * (1 - i / 12) ** 2,
      }),
    ).join('');

/**
 * The plain main background is the same landscape, at the same size, as number 3 of the series. In
 * liantai the dark oval comes first, then the golden one and the pale top, with centres rising
 * from 39 to 31 and 29 in a height of 70, so the lower rims stay visible as thickness. A path
 * ending in .jpg has no transparency, so its recipe should fill the whole picture.
 */
export const scenery: Catalogue = {
  ...asJpg(series('res/unpack/main_bg_1_', 1, 6, [1024, 717], landscape)),
  'res/unpack/main_bg.jpg': [1024, 717, landscape(3)],
  'res/unpack/maintopx_red_hp': [200, 200, edgeLight('#ff3a2a')],
  'res/unpack/attrbg': [
    576,
    184,
    (w, h) =>
      draw(box(0, 0, w, h - 2), { fill: down('#4d3d52f5', '#2c2450f5') }) +
      draw(box(0, h - 4, w, 4), { fill: down(gold.base, gold.dark) }),
  ],
  // Its right edge lies beyond the screen.
  'res/unpack/equip_extend_bg': [275, 420, panel.glass(22, 0.94, gold.base)],
  'res/unpack/liantai': [
    190,
    70,
    (w, h) =>
      draw(oval(w / 2, h * 0.56, w * 0.48, h * 0.38), { fill: '#5a4aa8' }) +
      golden(oval(w / 2, h * 0.44, w * 0.46, h * 0.34), { edge: 2 }) +
      draw(oval(w / 2, h * 0.42, w * 0.39, h * 0.26), { fill: down('#cfc2ff', '#8f7be0') }),
  ],
  'res/unpack/arrow': [50, 50, icon(() => arrowDown(gold.base))],
  'res/unpack/shadow': [150, 48, hud.softShadow()],
  'res/unpack/frame_bigbg': [100, 100, panel.framedWindow],
  'res/unpack/bg_fight_1': [545, 98, hud.scoreBanner],
  'res/unpack/_fight_num_bg': [300, 60, panel.fadingStrip(purple, 0.8)],
  'res/unpack/success_effects_bg': [
    274,
    120,
    (w, h) => draw(oval(w / 2, h / 2, w / 2, h / 2), { fill: glow(['#fff6c8cc', '#ffcf5a00']) }),
  ],
  'res/unpack/yindao_sp_0022': [100, 100, layers(panel.haloBox(gold.base, 16))],
  'res/unpack/img_talk2': [180, 60, panel.parchment(20, 4)],
  'res/unpack/_lingbingTimeBg1': [576, 100, panel.fadingStrip('#2a5aa8', 0.85)],
  'res/unpack/_kffightbg1': [576, 1024, view(5)],
  'res/unpack/_kffightbg2': [576, 300, panel.fadingStrip(ink, 0.8)],
  'res/unpack/_fishingReadyBg1.jpg': [576, 1024, view(1)],
  'res/unpack/_fishingReadyBg2.jpg': [576, 1024, view(6)],
  'res/zk_unpack/bg_jumpnote': [576, 220, panel.fadingStrip(ink, 0.9)],
};
