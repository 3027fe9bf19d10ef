/*
 * Draws short films of light as SVG text. Each family takes colours and sizes and returns an
 * `Effect` whose `draw` paints the moment `t` around the origin. `drawEffect` passes i / frames,
 * so `t` starts at 0 and never reaches 1; a film loops smoothly when the picture at 1 would equal
 * that at 0. Nothing is random: scatter comes from the index through remainders and sines, so the
 * same arguments give the same drawings and the keys made from them stay stable. `size` has to
 * leave room for the largest moment.
 */
import { inChinese } from '../../content/say';
import { arrowDown, arrowUp, hand } from '../icons/symbols';
import { coin, experience } from '../icons/treasures';
import { sparkle, words } from '../kit/materials';
import { clear, gold, tint } from '../kit/palette';
import { box, oval, polygon, strokes } from '../kit/shapes';
import { across, blur, down, draw, glow, group } from '../kit/svg';
import type { Effect } from './frames';

/** The families of effects; each gives a film for a colour and a size. */

const turn = Math.PI * 2;
/**
 * Swells from 0 at the start to 1 at `t` 0.5 and back to 0, so it closes a loop without a jump.
 */
const rise = (t: number) => Math.sin(t * Math.PI);
/**
 * Angles are shares of a full turn, from the right and clockwise as y points down: arc(40, 0,
 * 0.25) runs from (40, 0) to (0, 40). The large-arc flag is needed beyond half a turn. Keep the
 * span below 1, since SVG draws no arc whose ends coincide.
 */
const arc = (r: number, from: number, to: number, ry = r) => {
  const at = (a: number) => [Math.cos(a * turn) * r, Math.sin(a * turn) * ry];
  return `M${at(from).join(' ')}A${r} ${ry} 0 ${to - from > 0.5 ? 1 : 0} 1 ${at(to).join(' ')}`;
};
/** Sparkles that fly out from the middle, or rise. */
const sparks = (t: number, count: number, reach: number, size: number, colour: string) =>
  Array.from({ length: count }, (_, i) => {
    // The remainder of 3 shifts neighbours by up to 0.06 of a turn, so that the spacing looks
    // uneven.
    const angle = (i / count + (i % 3) * 0.03) * turn;
    // Four distances alternate. The nearest spark starts at 0.35 * 0.75, about 0.26 of `reach`;
    // the farthest ends at 1.02 of it, slightly beyond.
    const far = reach * (0.35 + 0.65 * t) * (0.75 + (i % 4) * 0.09);
    return sparkle(
      Math.cos(angle) * far,
      Math.sin(angle) * far,
      size * (1 - t * 0.6) * (1 + (i % 2) * 0.4),
      i % 2 ? colour : '#ffffff',
      1 - t * t,
    );
  }).join('');

/** A ring of light that runs round and round. */
export const ring = (colours: string[], radius = 40): Effect => ({
  frames: 14,
  pace: 70,
  size: [radius * 2.6, radius * 2.6],
  // Everything shifts by `t` turns, one full round per film, so the last frame leads into the
  // first.
  draw: (t) => {
    // Each colour fills 0.8 of its share: two colours give arcs of 0.4 turn with gaps of 0.1. The
    // two white heads run half a turn apart, each with a sparkle at its leading end.
    const parts = colours.length;
    return (
      draw(oval(0, 0, radius), { line: colours[0], width: 7, alpha: 0.22 + 0.1 * rise(t), filter: blur(2.5) }) +
      colours
        .map((colour, i) =>
          draw(arc(radius, t + i / parts, t + (i + 0.8) / parts), { line: colour, width: 3.4, alpha: 0.95 }),
        )
        .join('') +
      [0, 0.5]
        .map(
          (shift) =>
            draw(arc(radius, t + shift, t + shift + 0.13), { line: '#ffffff', width: 4.4 }) +
            sparkle(
              Math.cos((t + shift + 0.13) * turn) * radius,
              Math.sin((t + shift + 0.13) * turn) * radius,
              9,
              '#ffffff',
            ),
        )
        .join('')
    );
  },
});

/** A frame of light around a square cell. */
export const cellFrame = (colours: string[], size = 85): Effect => ({
  frames: 14,
  pace: 70,
  size: [size * 1.3, size * 1.3],
  draw: (t) => {
    // Half the side of the outline, 3 units inside the cell: 39.5 for a size of 85.
    const side = size / 2 - 3;
    const round = box(-side, -side, side * 2, side * 2, size * 0.16);
    // Length of the rounded outline. Eight half sides make the square, and corners of radius 0.16
    // * size shorten it by about 0.27 * size: 316 - 23 = 293 for a size of 85.
    const length = side * 8 - size * 0.27;
    // Dash and gap add up to half the length, so two white marks run opposite each other. The
    // offset moves them by that half during the film, which closes the loop. It is inserted by
    // replacing "/>", so it depends on `draw` ending its element that way.
    return (
      draw(round, { line: across(...colours, colours[0]), width: 6, alpha: 0.35 + 0.2 * rise(t), filter: blur(2) }) +
      draw(round, { line: across(...colours, colours[0]), width: 2.4, alpha: 0.9 }) +
      `<g>${draw(round, { line: '#ffffff', width: 4, dash: `${length * 0.12} ${length * 0.38}` }).replace('/>', ` stroke-dashoffset="${-t * length * 0.5}"/>`)}</g>`
    );
  },
});

/** A soft glow with rising sparkles, for things worth having. */
export const aura = (colour: string, size = 90): Effect => ({
  frames: 14,
  pace: 80,
  size: [size * 1.5, size * 1.7],
  draw: (t) =>
    draw(oval(0, 0, size * (0.56 + 0.05 * rise(t))), {
      fill: glow([clear(tint(colour, 0.5), 0.75), `${clear(colour, 0.4)} 55%`, clear(colour, 0)]),
    }) +
    Array.from({ length: 8 }, (_, i) => {
      // Each sparkle is an eighth of the film behind the next. Its size and alpha follow
      // `rise(at)`, so the alpha is 0 when it jumps from the top back to the bottom.
      const at = (t + i / 8) % 1;
      return sparkle(
        Math.sin(i * 2.4) * size * 0.45,
        size * (0.4 - at * 0.95),
        7 * rise(at) + 1,
        i % 2 ? tint(colour, 0.6) : '#ffffff',
        rise(at),
      );
    }).join(''),
});

/** A flash with flying sparks. */
export const burst = (colour: string, size = 120, frames = 9): Effect => ({
  frames,
  pace: 50,
  size: [size * 1.5, size * 1.5],
  draw: (t) => {
    // The flash is gone by `t` 0.56, while the ring and sparks go on fading: at 0.4 it is still
    // 0.28.
    const flash = Math.max(0, 1 - t * 1.8);
    return (
      draw(oval(0, 0, size * (0.25 + 0.3 * t)), {
        fill: glow(['#ffffff', `${tint(colour, 0.4)} 35%`, clear(colour, 0)]),
        alpha: flash,
      }) +
      draw(oval(0, 0, size * (0.2 + 0.45 * t)), { line: tint(colour, 0.3), width: 9 * (1 - t) + 0.5, alpha: 1 - t }) +
      sparkle(0, 0, size * 0.62 * flash, '#ffffff', flash) +
      group({ turn: 45 }, sparkle(0, 0, size * 0.42 * flash, tint(colour, 0.5), flash)) +
      sparks(t, 12, size * 0.68, size * 0.09, tint(colour, 0.25))
    );
  },
});

/** Light that shoots up from the ground. */
export const column = (colour: string, width: number, height: number): Effect => ({
  frames: 14,
  pace: 70,
  scale: 2,
  size: [width * 1.8, height * 1.15],
  draw: (t) => {
    // The beam is strongest near `t` 0.43 and gone from 0.87 on; the ring on the ground outlasts
    // it.
    const strong = rise(Math.min(1, t * 1.15));
    // Half the beam's width, between 0.3 and 0.7 of `width`, so at its widest it spans 1.4 of the
    // 1.8 in `size`.
    const wide = width * (0.3 + 0.4 * strong);
    return (
      draw(box(-wide, -height / 2, wide * 2, height), {
        fill: across(
          clear(colour, 0),
          clear(tint(colour, 0.4), 0.8),
          '#ffffff',
          clear(tint(colour, 0.4), 0.8),
          clear(colour, 0),
        ),
        alpha: strong * 0.85,
      }) +
      draw(oval(0, height / 2 - 12, width * (0.4 + 0.5 * t), 12 + 12 * t), {
        line: tint(colour, 0.5),
        width: 7 * (1 - t) + 1,
        alpha: 1 - t,
      }) +
      Array.from({ length: 14 }, (_, i) => {
        // Steps of 0.37 scatter the starting heights: 0, 0.37, 0.74, 0.11. The 1.2 rounds do not
        // close by themselves, but `strong` hides the sparkles at both ends of the film.
        const at = (t * 1.2 + i * 0.37) % 1;
        return sparkle(
          Math.sin(i * 1.9) * width * 0.62,
          height * (0.48 - at * 0.95),
          9 * rise(at),
          i % 2 ? tint(colour, 0.5) : '#ffffff',
          strong * rise(at),
        );
      }).join('')
    );
  },
});

/** An effect so far below its origin. */
export const lowered = (y: number, effect: Effect): Effect => ({
  ...effect,
  size: [effect.size[0], effect.size[1] + 2 * Math.abs(y)],
  // The origin stays in the middle of the canvas, so the height grows by twice the shift: 100 high
  // and lowered by 50 needs 200. A negative `y` raises the effect, which `standing` uses to put
  // its lower edge on the origin.
  draw: (t) => group({ y }, effect.draw(t)),
});

/** An effect that stands on its origin. */
export const standing = (effect: Effect): Effect => lowered(-effect.size[1] / 2, effect);

/** Rays and rings of light that open and fade, as a ground for words. */
export const radiance = (colour: string, size: number): Effect => ({
  frames: 16,
  pace: 70,
  scale: 2,
  size: [size * 1.3, size * 1.3],
  draw: (t) => {
    // The power moves the brightest moment forward to about `t` 0.37, so it opens quickly and
    // fades slowly.
    const strong = rise(t ** 0.7);
    const reach = size * (0.3 + 0.3 * t);
    const rays = Array.from({ length: 14 }, (_, i) => {
      // The two edges of a ray, 0.022 of a turn or about 8 degrees apart. During the film the rays
      // turn by half the distance between neighbours.
      const [from, to] = [(i + t * 0.5) / 14 - 0.011, (i + t * 0.5) / 14 + 0.011].map((share) => share * turn);
      // Long and short rays alternate.
      const far = reach * (i % 2 ? 1 : 0.72);
      return polygon(0, 0, Math.cos(from) * far, Math.sin(from) * far, Math.cos(to) * far, Math.sin(to) * far);
    }).join('');
    // The second ring sets out at `t` 0.25. Until then its `at` is 0, and the alpha of 0 keeps it
    // from standing still in the middle.
    return (
      draw(oval(0, 0, size * 0.42), {
        fill: glow([clear(tint(colour, 0.7), 0.9), `${clear(colour, 0.35)} 45%`, clear(colour, 0)]),
        alpha: strong,
      }) +
      draw(rays, {
        fill: glow(['#ffffffdd', `${clear(tint(colour, 0.5), 0.5)} 50%`, clear(colour, 0)]),
        alpha: strong,
      }) +
      [0, 0.25]
        .map((late) => Math.max(0, t - late))
        .map((at) =>
          draw(oval(0, 0, size * (0.08 + 0.5 * at)), {
            line: tint(colour, 0.4),
            width: 7 * (1 - at),
            alpha: at > 0 ? 0.9 * (1 - at) ** 2 : 0,
          }),
        )
        .join('') +
      sparks(t, 14, size * 0.56, size * 0.05, tint(colour, 0.3))
    );
  },
});

/** Circles that spread, flat as on the ground or upright. */
export const ripple = (colour: string, width: number, flat = 0.3, loop = false): Effect => ({
  frames: loop ? 14 : 10,
  pace: 60,
  size: [width * 1.2, Math.max(30, width * flat * 1.5)],
  draw: (t) =>
    [0, 0.5]
      .map((shift) => {
        // In a loop the circles are half a film apart and wrap round. Otherwise the second waits
        // until `t` is about 0.19, and the first is fully faded by 0.77.
        const at = loop ? (t + shift) % 1 : Math.max(0, t * 1.3 - shift * 0.5);
        // Grows from a quarter of the radius to all of it; the cap matters because `at` can pass 1
        // in a film that does not loop.
        const r = (width / 2) * (0.25 + 0.75 * Math.min(1, at));
        return at > 0
          ? draw(oval(0, 0, r, r * flat), {
              line: shift ? '#ffffff' : colour,
              width: 5 * (1 - at) + 1,
              alpha: Math.max(0, 1 - at),
            })
          : '';
      })
      .join('') +
    draw(oval(0, 0, width * 0.3, width * 0.3 * flat), {
      fill: glow([clear(tint(colour, 0.6), 0.7), clear(colour, 0)]),
      alpha: loop ? 0.8 : 1 - t,
    }),
});

/** A turning ring of marks on the ground under somebody chosen. */
export const groundRing = (colour: string, width = 130): Effect => ({
  frames: 14,
  pace: 70,
  size: [width * 1.2, width * 0.5],
  // The marks move only a quarter turn per film. Each then stands where the next one began, and as
  // all four are alike the loop closes.
  draw: (t) =>
    draw(oval(0, 0, width / 2, width * 0.16), { fill: clear(colour, 0.22), line: tint(colour, 0.4), width: 3 }) +
    [0, 1, 2, 3]
      .map((i) =>
        draw(arc(width * 0.42, t / 4 + i / 4, t / 4 + i / 4 + 0.12, width * 0.125), { line: '#ffffff', width: 4 }),
      )
      .join(''),
});

/** A big word that pops up before rays. */
export const shout = (text: string, colour: string, size = 64): Effect => {
  // Measured on the Chinese text whatever language is drawn, so the canvas stays the same for all.
  // Four characters at size 64 give 256, a canvas about 486 wide and a `fit` of 384 for the word.
  const wide = size * inChinese(text).length;
  return {
    frames: 20,
    pace: 60,
    size: [wide * 1.9, size * 2.6],
    draw: (t) => {
      // The word grows from 0.4 to 1.2 at `t` 0.2, settles to 1 at 0.3 and stays there.
      const pop = t < 0.2 ? 0.4 + t * 4 : t < 0.3 ? 1.2 - (t - 0.2) * 2 : 1;
      // Fades over the last fifth: 0.5 at `t` 0.9, and 0.25 in the last of the 20 frames.
      const gone = t > 0.8 ? 1 - (t - 0.8) * 5 : 1;
      const rays = Array.from({ length: 12 }, (_, i) => {
        const a = (i / 12 + t * 0.12) * turn;
        const [c, s, r] = [Math.cos(a), Math.sin(a), size * 1.6];
        // A triangle from the middle to two points 13 either side of the ray's end. The 0.7
        // flattens the whole star, as words are wider than high.
        return polygon(0, 0, c * r - s * 13, (s * r + c * 13) * 0.7, c * r + s * 13, (s * r - c * 13) * 0.7);
      }).join('');
      return group(
        { alpha: Math.max(0, gone) },
        draw(oval(0, 0, wide * 0.72, size * 0.9), {
          fill: glow([clear(tint(colour, 0.5), 0.85), clear(colour, 0)]),
        }),
        draw(rays, { fill: glow(['#ffffffcc', '#fff2b000'], 0.5, 0.5, 0.5) }),
        group(
          { scale: pop },
          words(text, 0, 0, size, {
            fill: down('#ffffff', '#fff0a8', gold.base),
            line: '#a8481c',
            width: size * 0.1,
            fit: wide * 1.5,
          }),
        ),
        sparks(Math.min(1, t * 1.6), 12, wide * 0.6, 12, '#ffe27a'),
      );
    },
  };
};

/** A small arrow that keeps rising or falling. */
export const drift = (up: boolean): Effect => ({
  frames: 10,
  pace: 70,
  size: [26, 44],
  // Moves 20 units across the middle; the 9 is half of a 100-unit drawing at scale 0.18. The alpha
  // is 0 at the start, which hides the jump back.
  draw: (t) =>
    group(
      { x: -9, y: (up ? 1 : -1) * (10 - 20 * t) - 9, scale: 0.18, alpha: Math.min(1, rise(t) * 1.5) },
      up ? arrowUp() : arrowDown(),
    ),
});

/** The hand that taps where the player should. */
export const pointing: Effect = {
  frames: 16,
  pace: 60,
  size: [150, 150],
  draw: (t) => {
    // The hand goes down and up in the first half, deepest at `t` 0.25, and stays lifted in the
    // second.
    const press = Math.max(0, Math.sin(t * turn));
    // Starts at 0 when `t` is 0.25, so the first circle leaves just as the hand presses deepest.
    // The white one follows 0.3 later.
    const wave = (t + 0.75) % 1;
    return (
      [0, 0.3]
        .map((late) =>
          draw(oval(0, 0, 12 + 44 * Math.max(0, wave - late)), {
            line: late ? '#ffffff' : gold.base,
            width: 5,
            alpha: wave > late ? Math.max(0, 1 - wave) : 0,
          }),
        )
        .join('') +
      group(
        { x: 4 + 12 * (1 - press), y: 2 + 14 * (1 - press), scale: 0.68 - 0.04 * press },
        group({ x: -36, y: -6 }, hand()),
      )
    );
  },
};

/** A band of light that sweeps over a shape. */
export const sweep = (width: number, height: number, colour = '#ffffff'): Effect => ({
  frames: 14,
  pace: 60,
  size: [width, height],
  draw: (t) => {
    // Runs from 30 before the left edge to 30 past the right one, for a width of 100 from -80 to
    // 80. It arrives at `t` 0.67; the rest of the film is a pause with the band hidden.
    const x = -width / 2 + (width + 60) * Math.min(1, t * 1.5) - 30;
    const h = height / 2;
    // The upper edge lies 26 to the right of the lower, which slants the band. The limits stop its
    // left points at the left edge and its right points at the right edge.
    return draw(
      polygon(
        Math.max(-width / 2, x - 20),
        h,
        Math.min(width / 2, x + 4),
        h,
        Math.min(width / 2, x + 30),
        -h,
        Math.max(-width / 2, x + 6),
        -h,
      ),
      { fill: across(clear(colour, 0), clear(colour, 0.75), clear(colour, 0)), alpha: t > 0.67 ? 0 : 1 },
    );
  },
});

/** A glowing outline that breathes around a button. */
export const breath = (colour: string, width: number, height = width, radius = width / 2): Effect => ({
  frames: 14,
  pace: 70,
  size: [width * 1.35, height * 1.35],
  draw: (t) => {
    // Swells by up to 9 percent; the 1.35 in `size` leaves room for that and for the blurred line.
    const grow = 1 + 0.09 * rise(t);
    // The radius grows along, so the corners keep their shape. With the default height and radius
    // the outline is a circle.
    const d = box((-width / 2) * grow, (-height / 2) * grow, width * grow, height * grow, radius * grow);
    return (
      draw(d, { line: colour, width: 9, alpha: 0.25 + 0.45 * rise(t), filter: blur(3) }) +
      draw(d, { line: tint(colour, 0.6), width: 2.6, alpha: 0.45 + 0.55 * rise(t) }) +
      sparkle(width * 0.36, -height * 0.36, 9 * rise((t + 0.3) % 1)) +
      sparkle(-width * 0.38, height * 0.3, 7 * rise((t + 0.75) % 1))
    );
  },
});

/** Things that leap out of the middle and fall in an arc. */
export const fountain = (thing: 'coin' | 'experience'): Effect => ({
  frames: 12,
  pace: 50,
  size: [230, 170],
  draw: (t) =>
    draw(oval(0, 20, 70 * (1 - t) + 10), { fill: glow(['#fff6c8', '#ffcf5a66 50%', '#ffcf5a00']), alpha: 1 - t }) +
    Array.from({ length: 9 }, (_, i) => {
      // Spreads the nine things evenly from -1 on the left to 1 on the right, with the fifth at 0.
      const side = (i - 4) / 4;
      // Up is negative. The bracket with 0.62 bends the path, which peaks near `t` 0.81: about 60
      // above the start for the middle one, and 65 percent of that for the outermost.
      const y = 30 - 150 * t * (1 - 0.62 * t) * (1 - Math.abs(side) * 0.35);
      return group({ x: side * 95 * t - 11, y: y - 11, scale: 0.23 }, thing === 'coin' ? coin() : experience());
    }).join(''),
});

/**
 * A coin turning about its upright axis, shown by narrowing its width. The floor of 0.18 keeps a
 * thin edge visible when the cosine is 0. Half a turn is enough for a loop, since the absolute
 * value makes both sides alike.
 */
export const spinning: Effect = {
  frames: 10,
  pace: 50,
  size: [40, 40],
  draw: (t) =>
    group({ scale: [0.3 * Math.max(0.18, Math.abs(Math.cos(t * Math.PI))), 0.3] }, group({ x: -50, y: -50 }, coin())),
};
/**
 * The experience picture pulsing between scale 0.3 and 0.35. The inner shift by 50 centres the
 * drawing, so it swells around the origin.
 */
export const glowing: Effect = {
  frames: 10,
  pace: 50,
  size: [44, 44],
  draw: (t) => group({ scale: 0.3 + 0.05 * rise(t) }, group({ x: -50, y: -50 }, experience())),
};

/** Forked lightning that jumps about. */
export const lightning = (colour = '#8fe0ff', width = 120, height = 150): Effect => ({
  frames: 8,
  pace: 60,
  size: [width * 1.2, height * 1.1],
  draw: (t) => {
    // Seven points from top to bottom, pushed sideways by a sine that serves as fixed noise. The
    // step `Math.floor(t * 8)` matches the 8 frames, so each frame has a new shape. Seeds 0, 1 and
    // 2 set the bolts left, middle and right.
    const path = (seed: number) =>
      strokes(
        ...Array.from({ length: 7 }, (_, i) => [
          Math.sin(seed * 7.3 + i * 4.1 + Math.floor(t * 8) * 2.7) * width * 0.22 + (seed - 1) * width * 0.24,
          -height / 2 + (i * height) / 6,
        ]).flat(),
      );
    // The bolts take turns at full brightness, one per frame: 0, 1, 2, 0 and so on.
    return [0, 1, 2]
      .map(
        (seed) =>
          draw(path(seed), { line: colour, width: 8, alpha: 0.35, filter: blur(2) }) +
          draw(path(seed), { line: '#ffffff', width: 2.4, alpha: seed === Math.floor(t * 8) % 3 ? 1 : 0.45 }),
      )
      .join('');
  },
});

/** A dome that protects. */
export const dome = (colour = '#8fd8ff', size = 150): Effect => ({
  frames: 14,
  pace: 80,
  size: [size * 1.2, size * 1.2],
  // The fill is clear in the middle and densest at the rim, so what stands inside stays visible.
  // The two highlights make one full round per film, half a turn apart.
  draw: (t) =>
    draw(oval(0, 0, size / 2), {
      fill: glow([clear(colour, 0), `${clear(colour, 0.12)} 70%`, clear(tint(colour, 0.4), 0.65)]),
      line: tint(colour, 0.5),
      width: 2.5,
    }) +
    draw(arc(size * 0.42, t, t + 0.16), { line: '#ffffff', width: 5, alpha: 0.7 }) +
    draw(arc(size * 0.42, t + 0.5, t + 0.58), { line: '#ffffff', width: 4, alpha: 0.5 }),
});

/** A flying ball with a tail, heading right. */
export const missile = (colour: string): Effect => ({
  frames: 8,
  pace: 60,
  size: [110, 64],
  // The tail's tip swings 6 up and down in one whole sine wave, so the flame loops. The sparkle
  // drifts back from -18 towards -32 and fades as it goes.
  draw: (t) =>
    draw(`M14 -13Q-30 ${-8 - 4 * Math.sin(t * turn)} -52 ${6 * Math.sin(t * turn)}Q-30 10 14 13Z`, {
      fill: across(clear(colour, 0), clear(colour, 0.9)),
    }) +
    draw(oval(14, 0, 25), { fill: glow([tint(colour, 0.7), `${clear(colour, 0.7)} 50%`, clear(colour, 0)]) }) +
    draw(oval(14, 0, 11 + Math.sin(t * turn)), { fill: '#ffffff' }) +
    sparkle(-18 - 14 * t, -10, 6, '#ffffff', 1 - t),
});
