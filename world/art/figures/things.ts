/*
 * Builds the figures of a treasure chest on its stand, a gift rabbit, a round spirit and a row of
 * flames. Each builder returns drawing functions, a bone tree and motions that compute poses from
 * a share of 0..1, so nothing is kept between two samples. Keys in the poses must match bone
 * names, while those in `shows` and `alpha` must match part names. Parts are painted in list
 * order, and y grows downwards, so negative values lift.
 */
import { golden, sheen, solid, sparkle } from '../kit/materials';
import { gold, green, ink, orange, paper, pink, purple, shade, tint, wood } from '../kit/palette';
import { box, curve, heart, oval, polygon, soft, star, strokes } from '../kit/shapes';
import { down, draw, glow, group } from '../kit/svg';
import { along } from './motions';
import type { Figure, Motion } from './rig';

/**
 * One whole sine turn over a share of 0..1, so a loop ends where it began: wave(0.25) is 1 and
 * wave(0.75) is -1. Half the share, as in wave(t / 2), gives a single arch from 0 to 1 and back.
 */
const wave = (share: number, shift = 0) => Math.sin((share + shift) * Math.PI * 2);
const edge = 2.2;

/** What the treasure chest of each hero stands on. */
const stands: Record<string, () => string> = {
  // The stands share a top near -18 and a foot at 2, so they can replace each other under the same
  // chest.
  barrel: () =>
    solid('M-24 -18H24Q30 -8 24 2H-24Q-30 -8 -24 -18Z', wood.base, { edge, line: wood.line }) +
    draw(strokes(-27, -12, 27, -12) + strokes(-27, -4, 27, -4), { line: '#7c88ae', width: 3 }),
  books: () =>
    solid(box(-30, -8, 60, 10, 3), '#5f7df0', { edge }) +
    solid(box(-26, -18, 54, 10, 3), '#f0685a', { edge }) +
    draw(box(-22, -5, 48, 4, 1), { fill: paper.light }),
  anvil: () =>
    solid('M-34 -18H32L24 -10H14L20 2H-18L-12 -8Q-30 -8 -34 -18Z', '#7d8ab3', { edge }) +
    draw(strokes(-28, -15, 26, -15), { line: '#dfe8fa', width: 2 }),
  stump: () =>
    solid('M-26 -16H26Q24 -4 32 2H-32Q-24 -4 -26 -16Z', wood.base, { edge, line: wood.line }) +
    draw(oval(0, -16, 26, 5), { fill: '#e8bb84', line: wood.dark, width: 1.6 }),
  altar: () =>
    solid(box(-30, -18, 60, 7, 3), '#dfe8fa', { edge }) +
    solid(box(-23, -11, 46, 13, 2), '#b9c6e2', { edge }) +
    golden(star(0, -5, 6), { edge: 1.2 }),
  crate: () =>
    solid(box(-28, -18, 56, 20, 3), '#c98f56', { edge, line: wood.line }) +
    draw(strokes(-24, -14, 24, -2) + strokes(-28, -16, 28, -16), { line: wood.dark, width: 2.4 }),
};
/**
 * The order matters: a hero's number picks the row, so a new row in the middle would move the
 * stands of those after it.
 */
const desks: [keyof typeof stands, string][] = [
  ['barrel', '#48a8c8'],
  ['books', '#7a5ad0'],
  ['anvil', wood.base],
  ['stump', '#e87a9a'],
  ['altar', '#e8c25a'],
  ['crate', '#c24a4f'],
];

/**
 * The body reaches from -19 to 1 around its joint. The lid's bone lies at -19, on the upper edge,
 * so a change of height here must be repeated there.
 */
const chestBase = (colour: string) => () =>
  solid(box(-25, -19, 50, 20, 4), colour, { edge }) +
  golden(box(-21, -18, 7, 18, 1), { edge: 1.3 }) +
  golden(box(14, -18, 7, 18, 1), { edge: 1.3 });
/**
 * Drawn upwards from its joint, so that it tilts about its lower edge. The bands use the same x as
 * those of the chest and line up when it is shut; the lock hangs down to 7 and therefore needs the
 * lid painted after the chest.
 */
const chestLid = (colour: string) => () =>
  solid('M-26 1V-5C-26 -17 -14 -19 0 -19S26 -17 26 -5V1Z', tint(colour, 0.12), { edge }) +
  golden(box(-21, -15, 7, 15, 1), { edge: 1.3 }) +
  golden(box(14, -15, 7, 15, 1), { edge: 1.3 }) +
  golden(box(-6, -6, 12, 13, 3), { edge: 1.5 }) +
  draw(oval(0, 0, 2.2), { fill: gold.line });

/** The chest that a hero hammers: 0 waits, 1 takes blows, 2 rests. */
export function desk(hero: number): Figure {
  // Heroes count from 1, so hero 1 gets the barrel. A number without a row, such as 0 or 7, throws
  // here.
  const [stand, colour] = desks[hero - 1];
  const idle: Motion = {
    duration: 2400,
    // The lid floats between -1.4 and 0, so it does not sink into the chest.
    at: (t) => ({ lid: { y: -0.7 - 0.7 * wave(t) } }),
    alpha: { light: (t) => 0.25 + 0.2 * wave(t) },
  };
  // The blow lands at share 0.22, that is after 220 ms. Squash, sparks and lid are timed around
  // that moment and have to be moved together.
  const struck: Motion = {
    duration: 1000,
    alpha: {
      light: (t) => along(t, [0, 0.2], [0.2, 1], [0.5, 0.4], [1, 0.2]),
      // The burst look is set for the whole motion, so this transparency alone decides when the
      // sparks are seen.
      sparks: (t) => along(t, [0, 0], [0.19, 0], [0.22, 1], [0.42, 0], [1, 0]),
    },
    shows: { sparks: [[0, 'burst']] },
    at: (t) => {
      // At 0.22 the chest is 1.12 wide and 0.8 high; at 0.32 the negative value stretches it to
      // 0.94 by 1.1 while the lid is at its highest. Smaller swings then settle to 0.
      const squash = along(t, [0, 0], [0.18, 0], [0.22, 1], [0.32, -0.5], [0.42, 0.2], [0.55, 0], [1, 0]);
      // The sparks reach full size at 0.42, just when they have faded out, so the jump back to 0.4
      // at a restart is not seen.
      const grow = along(t, [0, 0.4], [0.2, 0.4], [0.42, 1.5], [1, 1.5]);
      return {
        chest: { scale: [1 + 0.12 * squash, 1 - 0.2 * squash] },
        lid: {
          y: along(t, [0, 0], [0.22, 0], [0.32, -9], [0.46, 0], [0.54, -2], [0.62, 0], [1, 0]),
          turn: along(t, [0, 0], [0.22, 0], [0.32, -9], [0.46, 0], [1, 0]),
        },
        sparks: { scale: [grow, grow] },
      };
    },
  };
  // The stand hangs on the root and keeps its shape when the chest is squashed. Its top at -18
  // shrinks by 0.55 to about -10, close to the chest's joint at -9. Waiting and resting share one
  // motion object.
  return {
    bones: [
      { name: 'root' },
      { name: 'chest', parent: 'root', y: -9 },
      { name: 'lid', parent: 'chest', y: -19 },
      { name: 'sparks', parent: 'chest', y: -24 },
    ],
    parts: [
      { name: 'stand', bone: 'root', looks: { plain: () => group({ scale: [0.86, 0.55] }, stands[stand]()) } },
      {
        name: 'light',
        bone: 'chest',
        looks: { plain: () => draw(oval(0, -18, 46, 34), { fill: glow(['#fff2b0cc', '#ffcf5a55 50%', '#ffcf5a00']) }) },
      },
      { name: 'chest', bone: 'chest', looks: { plain: chestBase(colour) } },
      { name: 'lid', bone: 'lid', looks: { plain: chestLid(colour) } },
      { name: 'sparks', bone: 'sparks', show: '', looks: { burst } },
    ],
    motions: { 0: idle, 1: struck, 2: idle },
  };
}

/**
 * `desk` reads this constant when it is called, so it must not be called before the module has
 * loaded this far.
 */
const burst = () =>
  Array.from({ length: 9 }, (_, i) => {
    // Nine sparks spread over the upper half circle: from 190 degrees for the first through 270,
    // straight up, for the fifth to 350 for the last. The half step keeps them off the horizontal.
    const angle = Math.PI * (1 + (i + 0.5) / 9);
    // Distances run 30, 38, 46 and repeat, while size and colour alternate, which breaks up the
    // even fan.
    const reach = 30 + (i % 3) * 8;
    return sparkle(Math.cos(angle) * reach, Math.sin(angle) * reach, 6 + (i % 2) * 4, i % 2 ? '#fff6c8' : gold.base);
  }).join('') + draw(oval(0, 0, 26, 16), { fill: glow(['#ffffff', '#ffe28a88 50%', '#ffcf5a00']) });

/** The rabbit that brings the daily gift: it hops on the spot and waves. */
export function giftRabbit(): Figure {
  // Drawn upwards from its foot, so a turn of the bone swings the tip. Both ears use this one
  // drawing.
  const ear = () =>
    solid('M-6 3C-11 -20 -6 -34 0 -34S11 -20 6 3Z', '#ffffff', { edge }) +
    draw('M-3 0C-6 -16 -3 -26 0 -26S6 -16 3 0Z', { fill: '#ffb3c4' });
  const face = () =>
    solid(curve([-26, -18, -20, -36, 0, -42, 20, -36, 26, -18, 16, -3, -16, -3]), '#ffffff', { edge }) +
    draw(oval(-9, -21, 3.4, 5) + oval(11, -21, 3.4, 5), { fill: ink }) +
    draw(oval(-10, -23, 1.3) + oval(10, -23, 1.3), { fill: '#ffffff' }) +
    draw(oval(-17, -12, 4.5, 3) + oval(19, -12, 4.5, 3), { fill: '#ff9fb0', alpha: 0.7 }) +
    draw('M-3 -13Q1 -9 1 -13Q1 -9 5 -13', { line: '#a34a5a', width: 1.8 }) +
    draw(oval(1, -15.5, 2.4, 1.7), { fill: pink });
  const body = () =>
    solid(curve([-17, -4, -14, -26, 0, -30, 14, -26, 17, -4, 10, 2, -10, 2]), '#ffffff', { edge }) +
    solid('M-15 -22Q0 -12 15 -22L13 -16Q0 -7 -13 -16Z', '#f0564a', { edge: 1.4 }) +
    golden(oval(0, -12, 4), { edge: 1.2 });
  const present = () =>
    solid(box(-13, -12, 26, 22, 4), '#7a6cf0', { edge }) +
    golden(box(-3, -12, 6, 22, 1), { edge: 1.2 }) +
    solid(heart(0, -15, 6), '#ff6f91', { edge: 1.4 });
  // The absolute value turns one sine turn into two hops, each 700 ms long in the greeting.
  const hop = (t: number) => Math.abs(wave(t));
  const greet: Motion = {
    duration: 1400,
    // On the ground, with hop 0, the body is 1.06 wide and 0.93 high; in the air it has its plain
    // shape. The gift hangs on the root to escape this squash, so it has to repeat the body's lift
    // itself.
    at: (t) => ({
      body: { y: -9 * hop(t), scale: [1 + 0.06 * (1 - hop(t)), 1 - 0.07 * (1 - hop(t))] },
      leftEar: { turn: -14 + 12 * hop(t) },
      rightEar: { turn: 14 - 12 * hop(t) },
      gift: { turn: 6 * wave(t * 2), y: -9 * hop(t) },
    }),
  };
  return {
    bones: [
      // The main screen places it by the corner of its tap area.
      { name: 'root', x: 52, y: 38 },
      { name: 'body', parent: 'root', y: -2 },
      { name: 'head', parent: 'body', y: -26 },
      { name: 'leftEar', parent: 'head', x: -11, y: -37 },
      { name: 'rightEar', parent: 'head', x: 11, y: -37 },
      { name: 'gift', parent: 'root', x: 22, y: -13 },
    ],
    parts: [
      { name: 'leftEar', bone: 'leftEar', looks: { plain: ear } },
      { name: 'rightEar', bone: 'rightEar', looks: { plain: ear } },
      { name: 'body', bone: 'body', looks: { plain: body } },
      { name: 'head', bone: 'head', looks: { plain: face } },
      { name: 'gift', bone: 'gift', looks: { plain: present } },
    ],
    motions: { 0: greet, 1: greet },
  };
}

/** A round forest spirit with the motions of a fighter. */
export function slime(colour: string, sign: 'leaf' | 'horn' | 'crown'): Figure {
  // Each sign grows from its foot at the origin. It is painted before the body, which hides the
  // foot.
  const signs = {
    leaf: () => solid('M0 2C-6 -20 8 -30 24 -26C22 -10 12 0 0 2Z', green, { edge }),
    horn: () =>
      solid(polygon(-9, 3, 0, -30, 9, 3), paper.mid, { edge, line: wood.line }) +
      draw(strokes(-5, -5, 5, -8) + strokes(-3, -14, 3, -16), { line: paper.line, width: 2 }),
    crown: () => golden(soft(2, -20, 3, -24, -20, -10, -8, 0, -26, 10, -8, 24, -20, 20, 3), { edge }),
  };
  // Returns a drawing function, as a look needs one. Only the eyes differ between open and shut,
  // so a change of look does not make the outline jump.
  const body = (shut: boolean) => () =>
    solid(curve([-44, -16, -38, -48, -18, -68, 6, -70, 30, -60, 44, -34, 42, -8, 24, 0, -26, 0]), colour, {
      edge: 2.6,
    }) +
    sheen(-16, -56, 14, 6, 0.6, -24) +
    (shut
      ? draw('M-10 -36L0 -30L-10 -24M28 -36L18 -30L28 -24', { line: ink, width: 3.4 })
      : draw(oval(-2, -32, 6, 9) + oval(22, -32, 6, 9), { fill: ink }) +
        draw(oval(-4, -36, 2.4, 3) + oval(20, -36, 2.4, 3), { fill: '#ffffff' })) +
    draw('M4 -18Q10 -12 16 -18', { line: ink, width: 3 }) +
    draw(oval(-14, -22, 6, 3.6) + oval(32, -22, 5, 3.4), { fill: tint(colour, 0.5), alpha: 0.8 });
  // Widens by as much as it flattens: 0.2 gives 1.2 by 0.8, and a negative amount stretches
  // upwards. The cast keeps the pair from becoming a plain number array.
  const squash = (amount: number) => ({ scale: [1 + amount, 1 - amount] as [number, number] });
  const bounce = (duration: number, high: number): Motion => ({
    duration,
    // One jump per run: highest at half time, where the cosine stretches the body to 0.9 by 1.1,
    // and 1.1 by 0.9 on the ground at both ends.
    at: (t) => ({
      body: { y: -high * Math.abs(wave(t / 2)), ...squash(0.1 * Math.cos(t * Math.PI * 2)) },
      sign: { turn: 8 * wave(t) },
    }),
  });
  // The event fires at 0.45, when the body arrives at its reach; in a strike of 700 ms that is
  // after 315 ms. Shift the event along with the keys below.
  const strike = (reach: number, high: number, duration: number): Motion => ({
    duration,
    events: [[0.45, 'hit']],
    at: (t) => ({
      body: {
        x: along(t, [0, 0], [0.2, -10], [0.45, reach], [0.6, reach], [1, 0]),
        y: -high * along(t, [0, 0], [0.2, 0], [0.34, 1], [0.45, 0.2], [0.55, 0], [1, 0]),
        ...squash(along(t, [0, 0], [0.2, 0.2], [0.34, -0.18], [0.46, 0.22], [0.7, 0], [1, 0])),
        turn: along(t, [0, 0], [0.3, -12], [0.45, 16], [0.7, 0], [1, 0]),
      },
    }),
  });
  return {
    bones: [{ name: 'root' }, { name: 'body', parent: 'root' }, { name: 'sign', parent: 'body', x: 2, y: -67 }],
    parts: [
      { name: 'sign', bone: 'sign', looks: { plain: signs[sign] } },
      { name: 'body', bone: 'body', looks: { open: body(false), shut: body(true) } },
    ],
    motions: {
      0: bounce(1300, 3),
      1: strike(30, 26, 700),
      3: bounce(520, 18),
      4: {
        duration: 360,
        shows: { body: [[0, 'shut']] },
        // Knocked back by 12 and squashed to 1.2 by 0.8 at half time, then back at rest by the
        // end.
        at: (t) => ({ body: { x: -12 * wave(t / 2), ...squash(0.2 * wave(t / 2)) } }),
      },
      5: {
        duration: 800,
        shows: { body: [[0, 'shut']] },
        // Stretches, collapses a little too far and ends at 0.55 instead of 0, so the last pose
        // stays a puddle 1.55 wide and 0.45 high.
        at: (t) => ({ body: squash(along(t, [0, 0], [0.2, -0.2], [0.6, 0.62], [0.75, 0.52], [1, 0.55])) }),
      },
      6: strike(54, 60, 950),
    },
  };
}

/** The blaze behind a rising battle score. */
export function scoreBlaze(): Figure {
  const tongue = (colour: string) => () =>
    draw('M0 4C-30 4 -34 -28 -16 -46C-16 -34 -8 -30 -4 -36C-2 -52 4 -66 16 -78C12 -58 34 -44 30 -18C28 -2 16 4 0 4Z', {
      fill: down('#fff6c800', `${tint(colour, 0.4)} 35%`, colour, `${shade(colour, 0.1)}cc`),
    });
  // This list sets the number of flames; the colours are matched by index and need as many
  // entries.
  const places = [-190, -130, -70, -10, 50, 110, 170];
  const colours = [orange, '#ffcf3a', purple, '#ff7a3a', '#ffd95a', '#ff8a4a', pink];
  return {
    bones: [{ name: 'root' }, ...places.map((x, i) => ({ name: `flame${i}`, parent: 'root', x, y: 34 }))],
    parts: places.map((_, i) => ({ name: `flame${i}`, bone: `flame${i}`, looks: { plain: tongue(colours[i]) } })),
    motions: {
      animation: {
        duration: 1400,
        alpha: Object.fromEntries(
          places.map((_, i) => [
            `flame${i}`,
            (t: number) => along(t, [0, 0], [0.12 + i * 0.015, 0.95], [0.7, 0.8], [1, 0]),
          ]),
        ),
        at: (t) =>
          Object.fromEntries(
            places.map((_, i) => {
              // Three flickers per run. The shift by index keeps neighbours out of step.
              const flicker = wave(t * 3, i * 0.31);
              const grown = along(t, [0, 0.3], [0.2, 1.15], [0.8, 1], [1, 0.6]);
              // Width and height work against each other: with `grown` at 1, a flicker of 1 gives
              // 1.08 by 0.99 and one of -1 gives 0.92 by 1.31. The foot of the flame is at its
              // joint, so it grows upwards.
              return [
                `flame${i}`,
                {
                  x: 4 * flicker,
                  turn: 5 * flicker,
                  scale: [grown * (1 + 0.08 * flicker), grown * (1.15 - 0.16 * flicker)] as [number, number],
                },
              ];
            }),
          ),
      },
    },
  };
}
