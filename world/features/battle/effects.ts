/*
 * Draws the moving effects of a battle as SVG markup. An effect holds a frame count, a pace, a
 * size and a `draw` that turns a time `t` into one string; the formulas here suit a `t` from 0 to
 * 1 and keep nothing between frames. Some effects come straight from `light`, some lay shapes over
 * its burst through `flash`, and others are put together here from shapes. `skillEffects` hands
 * them out by name.
 */
import { light, sign } from '../../art/declare';
import type { Effect } from '../../art/effects/frames';
import { golden, sparkle } from '../../art/kit/materials';
import { blue, clear, cyan, gold, green, orange, purple, tint } from '../../art/kit/palette';
import { oval, polygon, star } from '../../art/kit/shapes';
import { down, draw, glow, group } from '../../art/kit/svg';

const TURN = Math.PI * 2;
/**
 * Rises from 0 to 1 at half time and falls back to 0, so what it scales or fades comes and goes
 * without a jump.
 */
const swell = (t: number) => Math.sin(t * Math.PI);
const many = (count: number, one: (i: number) => string) => Array.from({ length: count }, (_, i) => one(i)).join('');

/** A flash, with something more drawn over it. */
function flash(colour: string, size: number, more: (t: number) => string): Effect {
  // The burst is made once. Its other settings stay, and `more` follows it in the markup so that
  // it lies on top.
  const burst = light.burst(colour, size, 10);
  return { ...burst, draw: (t) => burst.draw(t) + more(t) };
}

/** Two crescents that cross. */
const slash = flash(blue, 130, (t) =>
  many(2, (i) => {
    // The second blade starts later: the first moves while `t` runs from 0 to 0.67, the second
    // from 0.2 to 0.87.
    const at = t * 1.5 - i * 0.3;
    if (at < 0 || at > 1) return '';
    // The upper curve sinks from -52 to -22 while the lower stays at -8, which thins the crescent.
    const blade = `M-84 18Q0 ${-52 + 30 * at} 84 18Q0 -8 -84 18Z`;
    return group(
      { turn: i ? 140 : 40, scale: [Math.min(1, 0.6 + at * 2), 1], alpha: 1 - at ** 3 },
      draw(blade, { fill: '#ffffff', line: '#6fb8ff', width: 3 }),
    );
  }),
);

/**
 * Shifts by half the size and the full size, so that `x` and `y` mark the middle of the foot of a
 * drawing 100 units wide and high.
 */
const flame = (x: number, y: number, size: number) =>
  group({ x: x - size / 2, y: y - size, scale: size / 100 }, sign.flame(orange));

/**
 * The middle flame grows to 84, its neighbours to 68 and the outer two to 52. The power of 0.6
 * brings the peak forward to about `t` 0.3.
 */
const fire = flash(orange, 150, (t) =>
  many(5, (i) =>
    flame((i - 2) * 24, 62 - 70 * t + Math.abs(i - 2) * -8, (84 - Math.abs(i - 2) * 16) * swell(t ** 0.6)),
  ),
);

/** Crystals that shoot up and melt. */
const frost = flash(cyan, 150, (t) =>
  group(
    { y: 62, alpha: Math.min(1, (1 - t) * 2.5) },
    ...[-2, 2, -1, 1, 0].map((i) =>
      group(
        { x: i * 16, turn: i * 21, scale: Math.min(1, 0.3 + t * 4) * (1 - Math.abs(i) * 0.18) },
        draw(polygon(0, 0, -15, -70, 0, -118, 15, -70), {
          fill: down('#ffffff', '#9fe6ffdd'),
          line: '#3f8fd8',
          width: 2.5,
        }),
      ),
    ),
  ),
);

/** A bolt from the sky, which flickers. */
const thunder: Effect = {
  ...flash(gold.base, 130, (t) =>
    group(
      { scale: [Math.floor(t * 10) % 4 < 2 ? 1 : -1, 1], alpha: Math.min(1, (1 - t) * 2) },
      draw(
        polygon(4, -230, 40, -230, 12, -140, 38, -140, 6, -66, 24, -66, -6, 24, -2, -44, -24, -44, -2, -116, -28, -116),
        {
          fill: down('#ffe04f00', '#ffe04f 25%', '#ffffff'),
          line: down('#f08a1a00', '#f08a1a 30%'),
          width: 3,
        },
      ),
    ),
  ),
  size: [200, 470],
};

const burning: Effect = {
  frames: 10,
  pace: 80,
  size: [110, 130],
  draw: (t) =>
    many(4, (i) => {
      // At `t` 1 the four flames stand as at 0, so the loop has no seam.
      const at = (t + i / 4) % 1;
      // The size is 0 when a flame wraps from the top back to the foot, which hides the jump.
      return flame(Math.sin(i * 2.4) * 36, 50 - at * 70, 36 * swell(at));
    }),
};

/** Stars that circle a head. */
const stun: Effect = {
  frames: 10,
  pace: 70,
  size: [110, 56],
  draw: (t) =>
    draw(oval(0, 0, 38, 11), { line: gold.light, width: 2.5, alpha: 0.7 }) +
    many(3, (i) => {
      // In one run a star covers a third of the circle and ends where the next began, so the round
      // seems endless.
      const angle = ((t + i) / 3) * TURN;
      return golden(star(Math.cos(angle) * 38, Math.sin(angle) * 11, 10 + 2.5 * Math.sin(angle)), { edge: 1.6 });
    }),
};

/** Light that gathers in whoever casts a skill. */
const cast: Effect = {
  frames: 9,
  pace: 55,
  size: [220, 220],
  draw: (t) =>
    draw(oval(0, 0, 96 - 70 * t), { line: gold.light, width: 2 + 5 * t, alpha: swell(t) }) +
    many(10, (i) => {
      // The sparkles start 96, 84 or 72 out and close in to 15 percent of that, 14.4 for the
      // outermost.
      const [angle, far] = [(i / 10 + t * 0.12) * TURN, (96 - (i % 3) * 12) * (1 - t * 0.85)];
      return sparkle(Math.cos(angle) * far, Math.sin(angle) * far, 12, i % 2 ? gold.base : '#ffffff', swell(t));
    }),
};

const orb: Effect = {
  frames: 8,
  pace: 80,
  size: [60, 60],
  draw: (t) =>
    draw(oval(0, 0, 24 + 3 * swell(t)), { fill: glow(['#ffffff', `${tint(purple, 0.2)} 45%`, clear(purple, 0)]) }) +
    group({ turn: t * 90 }, sparkle(0, 0, 16)),
};

/** Light that rises from the feet and thins out above. */
const blessing = (colour: string, height: number, mark: () => string): Effect => ({
  frames: 12,
  pace: 80,
  size: [190, height * 2 + 40],
  draw: (t) =>
    draw(`M-58 0A58 18 0 0 0 58 0L70 ${-height}H-70Z`, {
      fill: down(clear(colour, 0), `${clear(tint(colour, 0.3), 0.5)} 60%`, clear(tint(colour, 0.7), 0.8)),
      alpha: swell(t ** 0.7),
    }) +
    draw(oval(0, 0, 46 + 40 * t, 14 + 12 * t), { line: tint(colour, 0.5), width: 7 * (1 - t) + 1, alpha: 1 - t }) +
    many(7, (i) => {
      const at = (t + i * 0.37) % 1;
      // `swell(at)` hides the wrap of a single mark, and `swell(t)` empties the whole at start and
      // end.
      return group({ x: Math.sin(i * 1.9) * 52, y: -at * height * 0.9, scale: swell(at) * swell(t) }, mark());
    }),
});

/** By the names of their files. */
export const skillEffects: Record<string, Effect> = {
  ball: light.missile('#ffb03a'),
  ice_ball: light.missile(cyan),
  aura: light.groundRing('#ffd95a', 130),
  heal: blessing(green, 170, () => group({ x: -17, y: -17, scale: 0.34 }, sign.plus('#d8ffc0', '#2a7a28'))),
  revival: blessing(gold.base, 280, () => sparkle(0, 0, 20)),
  hit: light.burst('#ffe08a', 110),
  slash,
  fire,
  frost,
  thunder,
  cast,
  shield: light.dome('#9fd0ff', 150),
  poison: light.aura('#8fd84a', 80),
  burning,
  stun,
  orb,
};
