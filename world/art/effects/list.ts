/*
 * Pairs animation paths with effects built by the functions in `lights`. Numbered series come from
 * `each`, single ones are written out, and `inFolder` takes a folder and the names that belong to
 * it. The groups are spread into one record, so if two entries ended up with the same path, the
 * later one would silently replace the earlier. The record goes into `everything`, where
 * englishCopies.ts looks for effects that say something; a text therefore has to go through `say`
 * to get its English copy.
 */
import { say } from '../../content/say';
import { inFolder } from '../declare';
import { gold, orange, purple, quality, rainbow } from '../kit/palette';
import type { Effect } from './frames';
import * as light from './lights';

/**
 * Gives the ring colours for a quality number. 9 takes the whole rainbow, 7 and 8 pair their own
 * colour with gold, and lower numbers use their colour alone, so 6 gives one colour and 7 gives
 * two.
 */
const qualityColours = (i: number) => (i === 9 ? rainbow : i > 6 ? [quality[i], gold.base] : [quality[i]]);
/**
 * Both ends are included: each(2, 9, …) has length 9 - 2 + 1 = 8 and calls `make` with 2 to 9. If
 * `to` is below `from`, the result is empty.
 */
const each = (from: number, to: number, make: (i: number) => [string, Effect]) =>
  Object.fromEntries(Array.from({ length: to - from + 1 }, (_, i) => make(from + i)));

/** Frame animations by path without extension. One line adds one. */
export const effects: Record<string, Effect> = {
  ...inFolder('art/res/other/zk/', {
    ...each(2, 9, (i) => [`ring_${i}`, light.ring(qualityColours(i))]),
    ...each(1, 9, (i) => [`hit_eff_0${i}`, light.burst(i === 1 ? '#fff2b0' : quality[i], 230 + i * 12)]),
    zhiyin_01: light.pointing,
    eff_hit: light.burst(orange, 110),
    hammer_click: light.ripple(gold.base, 120, 1),
    trusteeship: light.ring(['#ffe27a', '#8fd8ff'], 27),
    main_hunlibutton: light.breath(gold.base, 100),
    renwu_eff: light.breath(gold.base, 222, 70, 16),
    ground_able: light.ripple('#8cf08a', 80),
    choose_circle_3: light.groundRing('#7fe0ff'),
    // These play around a statue, far below the places that the game gives them.
    eff_cover1: light.lowered(150, light.dome('#8fd8ff', 340)),
    eff_lightning02: light.lowered(290, light.lightning()),
    eff_lightning031: light.lowered(250, light.lightning('#c792ff', 200, 260)),
    main_exp: light.aura('#6fc8ff', 60),
    exp_light_01: light.ring(['#9fe2ff'], 54),
    upgrade_1: light.standing(light.column('#ffd95a', 230, 780)),
    upgrade_2: light.radiance('#ffcf5a', 460),
    upgrade_3: light.standing(light.column('#8fd8ff', 100, 210)),
    upgrade_success: light.shout(say('升级', 'Level up'), orange, 84),
    eff_arror_green: light.drift(true),
    eff_arror_red: light.drift(false),
    cyqy_chest_01: light.burst('#fff0a8', 100),
    soulcard_refine_success: light.shout(say('强化成功', 'Enhanced'), orange),
    soulcard_zhuhun_success: light.shout(say('附加成功', 'Power added'), purple),
    eff_rarefish_1: light.aura(gold.base, 70),
    eff_rarefish_2: light.ring([gold.base], 34),
  }),
  ...inFolder('art/res/other/tiejiang/', {
    ...each(2, 9, (i) => [`changzhu_${i}`, light.aura(quality[i], 64)]),
    coin_show: light.fountain('coin'),
    exp_show: light.fountain('experience'),
    coin_cell: light.spinning,
    exp_cell: light.glowing,
  }),
  ...inFolder('art/res/other/uncomp/', {
    main_button: light.breath(gold.base, 74),
    fire_ball: light.missile(orange),
  }),
  ...inFolder('art/res/equip/', {
    'item_eff/tipgrid_red': light.cellFrame([orange, '#ffd95a']),
    'item_eff/tipgrid_rbw': light.cellFrame(rainbow),
    ...each(0, 2, (i) => [`flow/${i}`, light.sweep(60, 60)]),
  }),
  ...inFolder('img/', {
    zhiyin_01: light.pointing,
    hlcsl_cnq1: light.aura('#7fd8ff', 200),
    hlcsl_cnq2: light.burst('#9fe2ff', 260, 12),
    hlcsl_cnq3: light.ripple('#c792ff', 260, 1),
    hlcsl_cnq4: light.ring(rainbow, 130),
    xtmhl: light.aura(gold.base, 180),
  }),
};
