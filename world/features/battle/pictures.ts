import { type Catalogue, hud, icon, inFolder, layers, light, panel, pictures, series, sign } from '../../art/declare';
import { solid, sparkle } from '../../art/kit/materials';
import { blue, cyan, gold, green, grey, orange, pink, purple, quality, red, tint } from '../../art/kit/palette';
import { box, oval, star } from '../../art/kit/shapes';
import { draw, group } from '../../art/kit/svg';

const bar = (colour: string) => hud.barFill(colour, 8);
const battle: Catalogue = {
  bar_bg1: [142, 26, hud.barFrame],
  bar_bg2: [136, 14, (w, h) => draw(box(0, 0, w, h, 6), { fill: '#1d1745', line: gold.line, width: 1.5 })],
  bar_hpgreen: [136, 20, bar('#67d84e')],
  bar_hpred: [136, 20, bar('#f0564a')],
  bar_blink: [136, 20, bar('#fff2c0')],
  bar_anger: [130, 8, bar('#ff9a35')],
  bar_soul: [130, 8, bar('#a77cf5')],
  bar_shield: [
    142,
    26,
    (w, h) => draw(box(1, 1, w - 2, h - 2, h / 2), { fill: '#ffffff66', line: '#e6f6ff', width: 3 }),
  ],
  bgSkill: [
    282,
    86,
    layers(panel.fadingStrip('#5a1f8a', 0.9), (w, h) => sparkle(w * 0.2, h * 0.3, 10) + sparkle(w * 0.8, h * 0.7, 8)),
  ],
};

/** Damage and healing fly up in these numbers; the first sign of a name is the style. */
const flyStyles = [
  ['#ffffff', '#ffd2c8', '#f0574a', '#5a1420'],
  ['#fffbe0', '#ffd84a', '#ff8a2a', '#7a2a10'],
  ['#ffffff', '#cfe6ff', '#5aa2ff', '#1c3a7a'],
  ['#ffffff', '#e8d2ff', '#a96cf0', '#3f1c7a'],
  ['#ffffff', '#e8edf6', '#a3aec6', '#333a55'],
  ['#f6ffe8', '#a8f07a', '#4fc23a', '#1c5a1c'],
  ['#fff4d8', '#ffb35a', '#f0662a', '#6a2410'],
  ['#f0ffe0', '#b8e05a', '#7aa82a', '#33551c'],
];
const flyWords: Record<string, [string, string]> = {
  counter: ['反击', orange],
  dodge: ['闪避', grey],
  doublehit: ['连击', '#ffb03a'],
  stun: ['击晕', purple],
  critical: ['暴击', red],
  shield: ['护盾', blue],
  burn: ['灼烧', '#ff7a2a'],
  bleed: ['流血', '#d8344a'],
  poison: ['中毒', '#7ab83a'],
};
const flynumber: Catalogue = {
  ...Object.assign(
    {},
    ...flyStyles.map(([a, b, c, line], i) => ({
      ...series(`${i + 1}_`, 0, 9, [40, 50], (digit) => hud.glyph(`${digit}`, [a, b, c], line)),
      [`${i + 1}_reduce`]: [36, 50, hud.glyph('-', [a, b, c], line)],
      [`${i + 1}_plus`]: [36, 50, hud.glyph('+', [a, b, c], line)],
    })),
  ),
  ...Object.fromEntries(
    Object.entries(flyWords).map(([name, [text, colour]]) => [
      `label_${name}`,
      [110, 50, hud.wordPicture(text, tint(colour, 0.72), '#3a1c4a', true)],
    ]),
  ),
};

const skillNames = ['烈焰斩', '治愈之光', '重生', '雷霆一击', '冰霜新星', '守护誓约', '旋风突刺', '毒雾'];
const buffNames = ['攻击提升', '防御提升', '速度提升', '眩晕', '灼烧', '中毒', '恢复', '沉默'];

export default pictures({
  atlases: { 'res/_battle': battle, 'res/flynumber': flynumber },
  files: {
    ...series('art/res/battle/buffTypeMark_', 1, 8, [22, 22], (i) =>
      icon(
        () =>
          solid(oval(50, 50, 44), quality[1 + i], { edge: 6 }) +
          group({ x: 22, y: 22, scale: 0.56 }, i % 2 ? sign.arrowUp('#ffffff') : sign.arrowDown('#ffffff')),
      ),
    ),
    ...series('art/res/battle/buffUniqueMark_', 1, 8, [22, 22], (i) =>
      icon(() => solid(star(50, 54, 48), quality[1 + i], { edge: 6 })),
    ),
    ...Object.fromEntries(
      skillNames.map((text, i) => [
        `art/res/battleFlyNumber/skillName/skill_${i + 1}`,
        [200, 50, hud.wordPicture(text, '#fff0a8', '#8a2a5a', true)],
      ]),
    ),
    ...Object.fromEntries(
      buffNames.map((text, i) => [
        `art/res/battleFlyNumber/buffTypeName/buff_${i + 1}`,
        [
          110,
          36,
          hud.wordPicture(text, i < 3 || i === 6 ? '#e0ffd2' : '#ffd8d2', i < 3 || i === 6 ? '#2a6a28' : '#8a2a2a'),
        ],
      ]),
    ),
  },
  effects: inFolder('art/res/skillEff/', {
    ball: light.missile('#ffb03a'),
    aura: light.groundRing('#ffd95a', 170),
    heal: light.column(green, 90, 200),
    revival: light.column(gold.base, 120, 300),
    hit: light.burst('#ffe08a', 110),
    slash: light.burst('#bfe6ff', 130),
    fire: light.burst(red, 150),
    frost: light.burst(cyan, 150),
    thunder: light.lightning('#ffe27a', 130, 220),
    shield: light.dome('#9fd0ff', 150),
    poison: light.aura('#8fd84a', 90),
    charm: light.aura(pink, 90),
  }),
});
