import { inChinese, say } from '../../content/say';
import { crossedSwords } from '../icons/symbols';
import { type Catalogue, type Recipe, series } from './catalogue';
import { translated } from './language';
import { golden, sheen, solid, sparkle, words } from './materials';
import { blue, clear, gold, ink, night, paper, red, shade, tint } from './palette';
import { box, oval, soft, starPoints, strokes } from './shapes';
import { across, between, blur, clip, down, draw, glow, group } from './svg';

/** The pieces that only the main screen has. */

const ringOf = (x: number, y: number, r: number, width: number, colour: string, alpha = 1, dash?: string) =>
  draw(oval(x, y, r), { line: colour, width, alpha, dash });

/** A magic circle drawn in gold light. */
function magicCircle(x: number, y: number, r: number): string {
  const spokes = Array.from({ length: 12 }, (_, i) => {
    const a = (i * Math.PI) / 6;
    const [c, s] = [Math.cos(a), Math.sin(a)];
    return strokes(x + c * r * 0.44, y + s * r * 0.44, x + c * r * 0.54, y + s * r * 0.54);
  }).join('');
  const triangle = (turn: number) => {
    const points = starPoints(x, y, r * 0.97, 3, r * 0.97, turn);
    return soft(0, ...points);
  };
  return (
    draw(oval(x, y, r * 1.25), { fill: glow(['#8f7bff66', '#6a55d833 60%', '#6a55d800']) }) +
    ringOf(x, y, r, 7, gold.base, 0.16) +
    ringOf(x, y, r, 2, gold.base, 0.6) +
    ringOf(x, y, r * 0.93, 1.2, gold.base, 0.45) +
    ringOf(x, y, r * 0.965, 5, gold.light, 0.3, '1.5 9') +
    draw(triangle(0) + triangle(180), { line: gold.base, width: 1.4, alpha: 0.3 }) +
    ringOf(x, y, r * 0.56, 1.8, gold.base, 0.5) +
    ringOf(x, y, r * 0.42, 1.2, gold.base, 0.4) +
    draw(spokes, { line: gold.light, width: 2.4, alpha: 0.5 })
  );
}

/** Top and bottom edge of the attribute strip, counted from the floor's top. */
const strip = { top: 24, bottom: 64 };

/** Below the scene: the end of its ground, the strip of attributes, and the floor with the circle of the equipment. */
export const mainFloor: Recipe = (w, h) => {
  const tiles = Array.from({ length: 8 }, (_, i) =>
    strokes(w / 2 + (i - 3.5) * 46, 66, w / 2 + (i - 3.5) * 150, h),
  ).join('');
  const rows = [96, 134, 184, 250, 336, 446].map((y) => strokes(0, y, w, y)).join('');
  const stars = Array.from({ length: 34 }, (_, i) => {
    const [x, y] = [(i * 173 + 40) % w, 76 + ((i * 97 + i * i * 13) % (h - 90))];
    return sparkle(x, y, 1.6 + (i % 4) * 0.9, '#d9d0ff', 0.25 + (i % 3) * 0.12);
  }).join('');
  const edge = (y: number, light = 1) =>
    draw(box(0, y - 2.5, w, 5), { fill: gold.line }) +
    draw(box(0, y - 1.5, w, 3), {
      fill: across(gold.dark, `${gold.base} 18%`, `${gold.light} 50%`, `${gold.base} 82%`, gold.dark),
      alpha: light,
    });
  const height = strip.bottom - strip.top;
  return (
    draw(box(0, strip.top, w, h - strip.top), { fill: down('#4a4192', '#3a3279 30%', '#2a2460 70%', '#1f1a4a') }) +
    draw(tiles + rows, { line: '#a596ff', width: 1.2, alpha: 0.09 }) +
    draw(oval(215, 256, 330, 250), { fill: glow(['#7a68e055', '#5a49b800']) }) +
    magicCircle(215, 256, 172) +
    stars +
    draw(box(0, 0, w, strip.top), { fill: down('#0d0a2600', '#0d0a2688') }) +
    draw(box(0, strip.top, w, height), { fill: down('#2b2358', '#413583 55%', '#352b6c') }) +
    draw(box(0, strip.top + 3, w, height * 0.36), { fill: down('#ffffff1f', '#ffffff05') }) +
    draw([152, 284, 417].map((x) => strokes(x, strip.top + 11, x, strip.bottom - 11)).join(''), {
      line: gold.base,
      width: 1.4,
      alpha: 0.4,
    }) +
    edge(strip.top) +
    edge(strip.bottom, 0.9) +
    draw(box(0, strip.bottom + 2, w, 10), { fill: down('#0d0a2699', '#0d0a2600') })
  );
};

export const upright: Recipe = (w, h) =>
  draw(box(w / 2 - 1, 0, 2, h, 1), {
    fill: down(`${gold.base}00`, `${gold.base} 20%`, `${gold.base} 80%`, `${gold.base}00`),
  });

/** Bar behind head, name, score and currencies. */
export const topBar: Recipe = (w, h) => {
  const foot = h - 8;
  const corner = `M0 0H78Q90 0 90 12V${foot - 14}Q90 ${foot} 76 ${foot}H0Z`;
  return (
    draw(box(0, 0, w, foot), { fill: down('#2a2256f5', '#3d3380e6 60%', '#34297099') }) +
    draw(box(96, 5, 162, 32, 10), { fill: across('#ffffff1c', '#ffffff00') }) +
    draw(box(266, 5, 196, 32, 16), { fill: across('#7a3ad0bb', '#b8563fbb 60%', '#ff9a3a00') }) +
    group({ x: 270, y: 6, scale: 0.3 }, crossedSwords()) +
    draw(box(0, foot - 1, w, 2.5), {
      fill: across(gold.base, `${gold.light} 24%`, `${gold.base} 60%`, `${gold.mid}88`),
    }) +
    draw(box(0, foot + 2, w, 6), { fill: down('#120d3077', '#120d3000') }) +
    draw(corner, { fill: down('#7464d6', '#43388a'), line: gold.line, width: 3.5 }) +
    draw(corner, { line: gold.base, width: 1.8 })
  );
};

/** A dark band for the task in white, and bright paper for its progress in deep red or green. */
export const taskBar: Recipe = (w, h) =>
  draw(box(1, 3, w - 2, h - 6, 15), { fill: down('#fffdf4', '#fff1cf', '#ffe2a3'), line: gold.line, width: 2 }) +
  draw(box(3.5, 5.5, w - 7, h - 11, 13), { line: gold.mid, width: 2 }) +
  draw(box(74, 17, w - 84, 21, 8), { fill: across('#a8480c', '#b8581a 60%', '#d98a48') }) +
  golden(soft(3, 0, h / 2, 9, h / 2 - 9, 18, h / 2, 9, h / 2 + 9), { edge: 1.5 });

/** Plate of a number with room for an icon on its left. */
export const countPlate =
  (colour = night.dark, alpha = 0.75): Recipe =>
  (w, h) =>
    draw(box(1, 1, w - 2, h - 2, h / 2), { fill: clear(colour, alpha), line: night.light, width: 1.2 }) +
    draw(box(h * 0.4, 2.6, w - h * 0.8, 1.2, 1), { fill: '#ffffff', alpha: 0.16 });

/** The glass ball that fills with experience. */
export const ball: Recipe = (w, h) => {
  const [x, y, r] = [w / 2, h / 2, Math.min(w, h) / 2 - 1];
  return (
    draw(oval(x, y, r), { line: gold.line, width: 2 }) +
    draw(oval(x, y, r - 4), { line: down(gold.light, gold.base, gold.dark), width: 6 }) +
    draw(oval(x, y, r - 7.5), { line: gold.line, width: 1.4 }) +
    draw(oval(x, y, r - 8), { fill: glow(['#ffffff00 55%', '#1b164066']) }) +
    sheen(x - r * 0.12, y - r * 0.6, r * 0.42, r * 0.16, 0.75, -8) +
    draw(`M${x - r * 0.5} ${y + r * 0.55}A${r * 0.75} ${r * 0.75} 0 0 0 ${x + r * 0.5} ${y + r * 0.55}`, {
      line: '#ffffff',
      width: 3,
      alpha: 0.35,
    }) +
    [0, 90, 180, 270]
      .map((turn) =>
        group({ x, y, turn }, golden(soft(2, 0, -r + 1, 6, -r + 6, 0, -r + 12, -6, -r + 6), { edge: 1.2 })),
      )
      .join('')
  );
};

/** Waves whose ends join, for a row of copies side by side. */
export const wave =
  (colour: string, turn = 0): Recipe =>
  (w, h) => {
    const points = Array.from(
      { length: 25 },
      (_, i) => `${(w * i) / 24} ${h * (0.5 - 0.42 * Math.sin((i / 12) * Math.PI + turn))}`,
    );
    return draw(`M0 ${h}L${points.join('L')}L${w} ${h}Z`, { fill: colour });
  };
export const water: Recipe = (w, h) => draw(box(0, 0, w, h), { fill: down('#58c4ff', '#3f8df2 50%', '#3a5bd8') });

/** A red dot that wants to be tapped. */
export const dot =
  (colour = red): Recipe =>
  (w, h) => {
    const r = Math.min(w, h) / 2 - 1.5;
    return (
      draw(oval(w / 2, h / 2, r + 1), { fill: '#ffffff' }) +
      draw(oval(w / 2, h / 2, r - 1), { fill: down(tint(colour, 0.25), colour, shade(colour, 0.2)) }) +
      sheen(w / 2, h / 2 - r * 0.45, r * 0.5, r * 0.22, 0.6)
    );
  };

/** Slot in the ring: a dark round socket with a gold rim. */
export const socket: Recipe = (w, h) => {
  const [x, y, r] = [w / 2, h / 2, Math.min(w, h) / 2];
  return (
    draw(oval(x, y, r - 1), { fill: '#120e2c', alpha: 0.5 }) +
    draw(oval(x, y, r - 3), { fill: gold.line }) +
    draw(oval(x, y, r - 4), { fill: down(gold.light, gold.base, gold.dark) }) +
    draw(oval(x, y, r - 8), { fill: '#1d1745' }) +
    draw(oval(x, y, r - 9), { fill: glow(['#2c2562', '#211b4c 70%', '#181340'], 0.5, 0.6, 0.6) })
  );
};

/** Round frame in the colour of a quality, for special slots and heads. */
export const roundFrame =
  (colour: string, gilded = false): Recipe =>
  (w, h) => {
    const r = w / 2 - 2;
    const [x, y] = [w / 2, Math.min(h / 2, r + 2)];
    const stud = (turn: number) =>
      group({ x, y, turn }, solid(oval(0, -r + 3.5, 4.6), tint(colour, 0.3), { edge: 1.6, line: gold.line }));
    return (
      draw(oval(x, y, r - 8), { fill: glow(['#4a4094dd', '#272056dd']) }) +
      draw(`${oval(x, y, r + 1)}${oval(x, y, r - 10)}`, { line: ink, width: 2 }) +
      draw(oval(x, y, r - 4.5), {
        line: gilded ? down(gold.light, gold.base, gold.dark) : down(tint(colour, 0.5), colour, shade(colour, 0.35)),
        width: 9.5,
      }) +
      draw(oval(x, y, r - 4.5), { line: tint(colour, 0.55), width: 1.6, alpha: 0.8 }) +
      [45, 135, 225, 315].map(stud).join('')
    );
  };

/** A person's head for the round frame. */
export const headPortrait =
  (face: () => string, ground = '#8fb8ff'): Recipe =>
  (w, h) =>
    draw(oval(w / 2, h / 2, w / 2), { fill: glow([tint(ground, 0.5), ground, shade(ground, 0.3)]) }) +
    group({ clip: clip(oval(w / 2, h / 2, w / 2)) }, group({ x: w / 2, y: h * 0.54, scale: w / 100 }, face()));

/** The badge of a word: slanting letters with a thick outline. */
export const wordPicture =
  (text: string, fill = '#fffcd2', line = '#ce660a', slant = false): Recipe =>
  (w, h) =>
    words(text, w / 2, h / 2, Math.min(h * 0.8, 60), {
      fill,
      line,
      width: Math.max(1.5, h * 0.07),
      fit: w * 0.92,
      slant,
    });

/** One glyph of a picture number, in a slope of colours; `share` is its part of the picture's height. */
export const glyph =
  (text: string, colours: string[], line: string, share = 1): Recipe =>
  (w, h) => {
    const isWord = translated(text).length > 1;
    // A letter stands close to the digits before it, however wide the Chinese word for the unit is.
    return words(text, isWord ? w / 2 : Math.min(w, h) / 2, h / 2, h * 0.98 * share, {
      fill: down(...colours),
      line,
      width: Math.max(1.4, h * 0.075),
      fit: isWord ? w * 0.9 : undefined,
    });
  };

/** Names that the game gives to the signs and unit words of picture numbers, and what they show. */
const signNames: Record<string, string> = {
  dian: '.',
  point: '.',
  dot: ',',
  plus: '+',
  dec: '-',
  100: '%',
  mult: '×',
  colon: ':',
  slash: '/',
  q: say('千', 'K'),
  w: say('万', 'W'),
  wan: say('万', 'W'),
  yi: say('亿', 'E'),
  bw: say('百万', 'M'),
  sy: say('十亿', 'B'),
  wy: say('万亿', 'T'),
};

/** A whole picture font: the ten digits, the signs and the unit words. */
export function digits(name: string, size: [number, number], colours: string[], line: string, share = 1): Catalogue {
  const catalogue = series(name, 0, 9, size, (i) => glyph(`${i}`, colours, line, share));
  for (const [key, text] of Object.entries(signNames)) {
    catalogue[name + key] = [Math.round(signWidth(inChinese(text), size)), size[1], glyph(text, colours, line, share)];
  }
  return catalogue;
}

/** The width of a sign or a unit word beside digits of this size. */
function signWidth(text: string, [width, height]: [number, number]): number {
  if (text === '%') return width * 1.5;
  if (/[.,:]/.test(text)) return width * 0.6;
  return text.charCodeAt(0) > 255 ? height * 0.6 * (text.length + 0.6) : width;
}

/** A ribbon over the upper left corner of a cell. */
export const cornerRibbon =
  (text: string, colour: string): Recipe =>
  (w, h) =>
    draw(soft(3, 0, h * 0.86, 0, h * 0.3, w * 0.3, 0, w * 0.86, 0), {
      fill: down(tint(colour, 0.3), colour),
      line: shade(colour, 0.6),
      width: 1.4,
    }) +
    group(
      { x: w * 0.3, y: h * 0.3, turn: -45 },
      words(text, 0, 0, h * 0.32, { line: shade(colour, 0.55), width: 1.6, fit: w * 0.66 }),
    );

/** Runs across the lower right corner of a cell and leaves room for the count there. */
export const crossRibbon =
  (text: string, colour: string): Recipe =>
  (w, h) =>
    draw(`M${w} 1V${h * 0.42}L${w * 0.42} ${h}H1Z`, { fill: down(tint(colour, 0.3), colour), alpha: 0.9 }) +
    group(
      { x: w * 0.61, y: h * 0.61, turn: -45 },
      words(text, 0, 0, h * 0.27, { line: shade(colour, 0.55), width: 1.4, fit: w * 0.7 }),
    );

export const softShadow =
  (alpha = 0.45, colour = '#120c2a'): Recipe =>
  (w, h) =>
    draw(oval(w / 2, h / 2, w * 0.42, h * 0.36), { fill: colour, alpha, filter: blur(h * 0.07) });

/** Soft light bar, for lights that travel along a progress bar. */
export const lightSpot: Recipe = (w, h) =>
  draw(oval(w / 2, h / 2, w / 2, h / 2), { fill: glow(['#ffffff', '#fff2b0cc 30%', '#ffd46a00']) }) +
  sparkle(w / 2, h / 2, w * 0.45, '#ffffff', 0.9);

/** Frame and filling of progress bars. */
export const barFrame: Recipe = (w, h) =>
  draw(box(0, 0, w, h, h / 2), { fill: gold.line }) +
  draw(box(1.2, 1.2, w - 2.4, h - 2.4, h / 2), { fill: down(gold.light, gold.base, gold.dark) }) +
  draw(box(3.4, 3.4, w - 6.8, h - 6.8, h / 2), { fill: '#1d1745' });
export const barFill =
  (colour: string, radius = 50): Recipe =>
  (w, h) =>
    draw(box(0, 0, w, h, radius), { fill: down(tint(colour, 0.55), colour, shade(colour, 0.25)) }) +
    draw(box(2, h * 0.14, w - 4, h * 0.24, radius), { fill: '#ffffff', alpha: 0.45 });

export const scoreBanner: Recipe = (w, h) =>
  draw(box(0, h * 0.18, w, h * 0.64), {
    fill: across('#3a1a6a00', '#4d2496 12%', '#6d2f9f 45%', '#c25a3c 80%', '#ff9a3a00'),
  }) +
  [0.18, 0.8]
    .map((at) => draw(box(0, h * at, w, 3), { fill: across(`${gold.base}00`, gold.light, `${gold.base}00`) }))
    .join('') +
  draw(oval(w / 2, h / 2, w * 0.34, h * 0.42), { fill: glow(['#fff2b044', '#ffcf5a00']) }) +
  sparkle(w * 0.2, h * 0.3, 9) +
  sparkle(w * 0.82, h * 0.68, 8);

/** The night on both sides of the main screen. It is stretched eightfold, so it holds nothing but soft light. */
export const nightPaper: Recipe = (w, h) => {
  // Where the screen's edges lie on it.
  const [left, right] = [w * 0.362, w * 0.65];
  const stars = Array.from({ length: 60 }, (_, i) =>
    draw(oval((i * 97 + 13) % w, (i * 61 + i * i * 5) % h, 1.2 + (i % 5) * 0.5), {
      fill: glow(['#e6deff', '#b7a6ff66 35%', '#b7a6ff00']),
      alpha: 0.2 + (i % 4) * 0.1,
    }),
  );
  return (
    draw(box(0, 0, w, h), { fill: between(0, 0, 0, h, '#1d1745', '#372d7a 45%', '#171238') }) +
    stars.join('') +
    draw(box(0, 0, w, h), { fill: across('#8f7bff00 14%', '#8f7bff3a 36%', '#8f7bff3a 65%', '#8f7bff00 87%') }) +
    draw(strokes(left, 0, left, h) + strokes(right, 0, right, h), { line: gold.base, width: 0.5, alpha: 0.7 })
  );
};

export const tabLook =
  (colour: string, chosen: boolean): Recipe =>
  (w, h) => {
    const d = box(2, -12, w - 4, h + 4, 13);
    // The first row stays empty: drawn at another size, the state above would show it.
    return group(
      { clip: clip(box(0, 1, w, h - 1)) },
      draw(box(0.5, -14, w - 1, h + 12, 15), { fill: ink }) +
        draw(d, { fill: chosen ? down(colour, tint(colour, 0.35)) : down(shade(colour, 0.25), colour) }) +
        group(
          { clip: clip(d) },
          draw(box(5, -14, w - 10, h + 3, 10), { line: tint(colour, 0.7), width: 2, alpha: chosen ? 0.9 : 0.45 }),
        ) +
        (chosen
          ? draw(box(w * 0.2, 0, w * 0.6, 3.5, 2), { fill: gold.light })
          : draw(box(0, 0, w, 5), { fill: down('#1b164077', '#1b164000') })),
    );
  };
export const paperTab =
  (chosen: boolean): Recipe =>
  (w, h) =>
    draw(box(0.75, 0.75, w - 1.5, h - 1.5, 8), {
      fill: chosen ? down(tint(blue, 0.45), blue) : down(paper.light, paper.mid),
      line: chosen ? shade(blue, 0.6) : paper.line,
      width: 1.5,
    }) + draw(box(3, 2.6, w - 6, 1.6, 1), { fill: '#ffffff', alpha: 0.7 });
