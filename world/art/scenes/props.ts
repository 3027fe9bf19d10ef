/*
 * Draws trees, buildings, ships and small objects as SVG text, with y negative above the ground.
 * Solid bodies go through mass, which paints a shape in a pale tint and then again 2 to the right
 * and 2.5 lower in a shaded gradient, so that a light rim stays at the upper left. Details follow
 * as flat shapes, and later pieces cover earlier ones, so the order of the parts is what hides
 * joints. Where a size is offered, it scales the whole prop about its foot.
 */
import { gold, mix, shade, tint, wood } from '../kit/palette';
import { box, cloud, curve, oval, polygon, soft, strokes } from '../kit/shapes';
import { down, draw, glow, group } from '../kit/svg';

/** Things that stand in the landscape, their foot at the origin. Softer than figures, so that these stand out. */

/**
 * A body lit from above and from the left, without an outline. It does without clipping: the renderer breaks down on
 * clipped things that lie wholly outside of the picture, as parts of a landscape do.
 */
export const mass = (d: string, colour: string, light = 0.28) =>
  draw(d, { fill: tint(colour, 0.62) }) +
  group({ x: 2, y: 2.5 }, draw(d, { fill: down(tint(colour, light), colour, shade(colour, 0.2)) }));

/**
 * The trunk comes first and runs up to -52, so that the crown, whose lower edge hangs at about
 * -40, covers its upper end. White and dark patches at low opacity then model the crown without a
 * second colour to choose.
 */
export const roundTree = (colour: string, size = 1, trunk = wood.base) =>
  group(
    { scale: size },
    mass('M-8 2Q-5 -30 -12 -52H12Q6 -28 10 2Z', trunk),
    mass(curve([-52, -62, -40, -104, -10, -132, 26, -126, 52, -96, 54, -58, 28, -42, -26, -40]), colour),
    draw(curve([-34, -76, -22, -104, 2, -116, 18, -104, 4, -86, -18, -72]), { fill: '#ffffff', alpha: 0.18 }),
    draw(oval(24, -66, 20, 12) + oval(-12, -54, 16, 9), { fill: shade(colour, 0.35), alpha: 0.25 }),
  );

/**
 * The trunk reaches up to -26, past the lowest tier's edge at -18, so that no gap shows between
 * them.
 */
export const pine = (colour: string, size = 1, snowy = false) =>
  group(
    { scale: size },
    mass(box(-6, -26, 12, 28, 2), wood.dark),
    [0, 1, 2]
      .map((i) => {
        // Each tier sits 34 higher and is 11 narrower to each side. The three edges lie at -18,
        // -52 and -86 with half widths 46, 35 and 24. As a tier is 62 high, it covers the top 28
        // of the one below; a step above 62 would pull them apart.
        const [y, w] = [-18 - i * 34, 46 - i * 11];
        const d = soft(5, -w, y, 0, y - 62, w, y, w * 0.4, y - 4, -w * 0.4, y - 4);
        // The snow shares the tier's tip and starts 22 above its edge. There the tier is still
        // about 0.65 of its half width, so 0.62 keeps the snow on the branches.
        return (
          mass(d, colour) +
          (snowy
            ? draw(
                soft(4, -w * 0.62, y - 22, 0, y - 62, w * 0.62, y - 22, w * 0.25, y - 30, 0, y - 20, -w * 0.3, y - 30),
                { fill: '#ffffff', alpha: 0.92 },
              )
            : '')
        );
      })
      .join(''),
  );

/**
 * The bars climb 18 at a time and drift right with the leaning trunk, from x -5 at the foot to x
 * 15 at the top. The leaves all turn about x 27, the middle of the trunk's upper end, and the nuts
 * are drawn last to hide the point where they meet.
 */
export const palm = (size = 1) =>
  group(
    { scale: size },
    mass('M-9 2Q4 -60 22 -120L32 -116Q14 -56 9 2Z', '#c79a63'),
    draw([0, 1, 2, 3, 4, 5].map((i) => strokes(-5 + i * 4, -12 - i * 18, 9 + i * 3.4, -9 - i * 18)).join(''), {
      line: '#8a6238',
      width: 2.5,
      alpha: 0.6,
    }),
    [-160, -120, -78, -30, 8, 40]
      .map((turn, i) =>
        group({ x: 27, y: -118, turn }, mass('M0 0Q36 -26 78 6Q40 -4 0 10Z', i % 2 ? '#58b86a' : '#46a060')),
      )
      .join(''),
    mass(oval(22, -110, 7) + oval(34, -108, 7), '#8a5a3a'),
  );

/**
 * A single closed outline whose bumps overlap nothing, so one call to mass gives the whole bush
 * one gradient and one rim.
 */
export const bush = (colour: string, size = 1) =>
  group(
    { scale: size },
    mass('M-44 2C-52 -18 -36 -30 -26 -26C-22 -44 6 -46 12 -30C28 -40 46 -26 40 -12C50 -8 48 2 42 2Z', colour),
  );

/**
 * Here x is the middle and y the upper edge, unlike box, which starts at its left corner. The
 * corner radius of half the width rounds both ends, and the white frame stands out 2 on each side.
 */
const windowOf = (x: number, y: number, w = 15, h = 18) =>
  draw(box(x - w / 2 - 2, y - 2, w + 4, h + 4, w / 2), { fill: '#ffffff', alpha: 0.85 }) +
  draw(box(x - w / 2, y, w, h, w / 2), { fill: down('#ffe9a0', '#ffc45a') }) +
  draw(strokes(x, y + 2, x, y + h), { line: '#a8743a', width: 1.6 });

/**
 * The chimney is drawn before the roof, which hides its foot; its top at -128 rises 4 above the
 * ridge. The wall likewise ends at -76 under a roof that comes down to -68. Each row of tiles is 7
 * shorter on both sides than the one below, to stay within the slopes.
 */
export const cottage = (roof: string, size = 1, wall = '#fff0d4') =>
  group(
    { scale: size },
    mass(box(38, -128, 16, 40, 2), '#b98a74'),
    mass(box(-56, -76, 112, 78, 4), wall),
    draw(strokes(-54, -42, 54, -42) + strokes(-20, -74, -20, 0) + strokes(22, -74, 22, 0), {
      line: wood.base,
      width: 5,
      alpha: 0.65,
    }),
    mass(soft(6, -72, -68, -40, -124, 40, -124, 72, -68), roof),
    draw([0, 1, 2].map((i) => strokes(-60 + i * 7, -80 - i * 14, 60 - i * 7, -80 - i * 14)).join(''), {
      line: shade(roof, 0.3),
      width: 2.5,
      alpha: 0.5,
      dash: '14 5',
    }),
    mass('M-13 2V-32a13 13 0 0 1 26 0V2Z', '#9a643c'),
    draw(oval(7, -14, 2.2), { fill: gold.base }),
    windowOf(-38, -38),
    windowOf(38, -38),
  );

/** A round tower with a pointed roof. */
export const tower = (wall: string, roof: string, height = 200, width = 56, snowy = false) => {
  // Everything hangs on height and width. At 200 by 56 the roof's tip is at -200 - 84 = -284 and
  // the flagpole ends at -308, so a tower is much taller than its height. One window comes per
  // full 70 of height, spaced 62 apart: two at 200, three at 250, none below 70. They sit a little
  // left of the middle, away from the shaded strip on the right.
  const half = width / 2;
  return (
    mass(box(-half, -height, width, height + 2, 3), wall) +
    draw(box(half - width * 0.28, -height, width * 0.28, height, 0), { fill: shade(wall, 0.3), alpha: 0.3 }) +
    mass(box(-half - 6, -height - 8, width + 12, 14, 4), tint(wall, 0.2)) +
    mass(soft(4, -half - 10, -height - 6, 0, -height - width * 1.5, half + 10, -height - 6), roof) +
    (snowy
      ? draw(
          soft(
            4,
            -half * 0.75,
            -height - width * 0.52,
            0,
            -height - width * 1.5,
            half * 0.75,
            -height - width * 0.52,
            half * 0.2,
            -height - width * 0.66,
            -half * 0.2,
            -height - width * 0.5,
          ),
          { fill: '#ffffff', alpha: 0.95 },
        )
      : '') +
    draw(strokes(0, -height - width * 1.5, 0, -height - width * 1.5 - 24), { line: gold.dark, width: 3 }) +
    mass(
      polygon(1, -height - width * 1.5 - 24, 26, -height - width * 1.5 - 17, 1, -height - width * 1.5 - 9),
      '#f0685a',
    ) +
    Array.from({ length: Math.floor(height / 70) }, (_, i) =>
      windowOf(-width * 0.06, -height + 26 + i * 62, 13, 20),
    ).join('')
  );
};

/**
 * A window comes for each full 44 of width: 260 gives five, at x -104, -60, -16, 28 and 72. The
 * door is drawn last because windows near the middle would otherwise show through it. The ridge
 * lies 26 inside each wall, so a width of 52 or less would fold the roof over.
 */
export const hall = (wall: string, roof: string, width = 260, height = 120, snowy = false) =>
  mass(box(-width / 2, -height, width, height + 2, 4), wall) +
  Array.from({ length: Math.floor(width / 44) }, (_, i) =>
    windowOf(-width / 2 + 26 + i * 44, -height + 26, 17, 30),
  ).join('') +
  mass(
    soft(
      6,
      -width / 2 - 14,
      -height + 6,
      -width / 2 + 26,
      -height - 54,
      width / 2 - 26,
      -height - 54,
      width / 2 + 14,
      -height + 6,
    ),
    roof,
  ) +
  (snowy
    ? draw(
        soft(
          6,
          -width / 2 + 4,
          -height - 24,
          -width / 2 + 26,
          -height - 56,
          width / 2 - 26,
          -height - 56,
          width / 2 - 4,
          -height - 24,
          width / 5,
          -height - 32,
          0,
          -height - 22,
          -width / 5,
          -height - 34,
        ),
        { fill: '#ffffff', alpha: 0.95 },
      )
    : '') +
  mass(`M-24 2V-50a24 24 0 0 1 48 0V2Z`, shade(roof, 0.3));

/**
 * The four arms are 90 degrees apart and turn about the hub at -126. Tilted by 20 degrees, the
 * lowest arm still ends about 43 above the ground. The hub comes last and covers the crossing.
 */
export const windmill = () =>
  mass(soft(5, -34, 2, -22, -130, 22, -130, 34, 2), '#fff0d4') +
  mass(soft(5, -28, -126, 0, -162, 28, -126), '#e8705a') +
  windowOf(0, -96) +
  mass('M-11 2V-26a11 11 0 0 1 22 0V2Z', '#9a643c') +
  [20, 110, 200, 290]
    .map((turn) =>
      group(
        { y: -126, turn },
        mass(box(-2.5, -88, 5, 90, 2), wood.base),
        draw(box(3, -84, 20, 66, 3), { fill: '#fffaf0', line: wood.base, width: 2.5 }),
        draw(strokes(13, -82, 13, -20) + strokes(4, -52, 22, -52), { line: wood.base, width: 1.6 }),
      ),
    )
    .join('') +
  mass(oval(0, -126, 6), gold.base);

/**
 * The masts are drawn first, so that the sails and the hull hide most of their length. The origin
 * lies 12 above the keel, which puts the lowest part of the hull under the foot line given by a
 * scene.
 */
export const ship = (sail: string, size = 1) =>
  group(
    { scale: size },
    draw(strokes(0, -40, 0, -190), { line: wood.dark, width: 7 }),
    draw(strokes(-62, -36, -56, -140), { line: wood.dark, width: 5 }),
    mass('M6 -180Q76 -126 64 -60Q34 -50 6 -56Z', sail),
    mass('M-6 -170Q-60 -120 -52 -62Q-28 -50 -6 -58Z', tint(sail, 0.4)),
    draw('M12 -140Q50 -130 66 -100M12 -100Q40 -92 66 -76', { line: shade(sail, 0.2), width: 3, alpha: 0.5 }),
    mass('M-104 -46H110Q100 6 66 12H-66Q-96 8 -104 -46Z', '#a9683c'),
    draw('M-100 -34H106', { line: gold.base, width: 5 }),
    draw([-50, -16, 18, 52].map((x) => oval(x, -14, 6)).join(''), { fill: '#ffe9a0', line: wood.line, width: 3 }),
    mass(polygon(0, -190, 34, -181, 0, -170), '#f0564a'),
  );

/**
 * Both red bands narrow upwards with the wall: half widths 25 to 22 for the lower one, 20 to 17
 * for the upper one, which keeps them inside its slope. The glow is laid over the lantern, and the
 * cap over both.
 */
export const lighthouse = () =>
  mass(soft(4, -28, 2, -18, -170, 18, -170, 28, 2), '#ffffff') +
  [0, 1]
    .map((i) =>
      draw(
        polygon(
          -25 + i * 5,
          -44 - i * 62,
          25 - i * 5,
          -44 - i * 62,
          22 - i * 5,
          -74 - i * 62,
          -22 + i * 5,
          -74 - i * 62,
        ),
        { fill: '#f0685a' },
      ),
    )
    .join('') +
  mass(box(-24, -178, 48, 10, 4), '#5f6c98') +
  draw(box(-14, -206, 28, 29, 4), { fill: down('#fff8c8', '#ffd25a'), line: '#5f6c98', width: 3 }) +
  draw(oval(0, -192, 60, 40), { fill: glow(['#fff6b888', '#fff6b800']) }) +
  mass(soft(4, -20, -204, 0, -232, 20, -204), '#e85a4a');

/**
 * The white panel repeats the middle arch of the canopy's lower edge, from -20 to 20, so the two
 * curves must be changed together.
 */
export const parasol = (colour = '#ff7d6a') =>
  draw(strokes(0, 0, 0, -92), { line: '#ffffff', width: 5 }) +
  mass('M-58 -78C-50 -118 50 -118 58 -78Q40 -88 20 -78Q0 -88 -20 -78Q-40 -88 -58 -78Z', colour) +
  draw('M-20 -78Q-16 -104 0 -108Q16 -104 20 -78Q0 -88 -20 -78Z', { fill: '#ffffff', alpha: 0.85 });

/**
 * length counts pales, 26 apart, not units: 5 gives rails 130 long. The fence runs to the right
 * from its origin instead of standing centred on it, which matters when placing one.
 */
export const fence = (colour = '#e8c08a', length = 5) =>
  draw(box(0, -22, length * 26, 5, 2) + box(0, -11, length * 26, 5, 2), { fill: colour }) +
  Array.from({ length }, (_, i) =>
    mass(soft(2, 6 + i * 26, 2, 6 + i * 26, -28, 12 + i * 26, -35, 18 + i * 26, -28, 18 + i * 26, 2), colour),
  ).join('');

/**
 * Five petals sit 72 degrees apart on a circle of radius 4 round the stem's top at -15. The angles
 * are turned into radians for cos and sin, and the yellow centre covers the place where the petals
 * meet.
 */
export const flower = (colour: string) =>
  draw(strokes(0, 0, 0, -12), { line: '#4f9a4a', width: 2.5 }) +
  draw(
    [0, 72, 144, 216, 288]
      .map((a) => oval(Math.cos((a * Math.PI) / 180) * 4, -15 + Math.sin((a * Math.PI) / 180) * 4, 3.4))
      .join(''),
    { fill: colour },
  ) +
  draw(oval(0, -15, 2.6), { fill: '#ffe27a' });

/**
 * Filled flat, without the rim that mass adds, which would be as broad as the thin blades
 * themselves.
 */
export const tuft = (colour: string) =>
  draw('M-10 1Q-12 -8 -16 -12Q-8 -10 -6 -4Q-5 -14 -1 -19Q2 -12 2 -5Q6 -12 12 -13Q7 -7 8 1Z', { fill: colour });

/**
 * The stem goes up to -18, above the cap's lower edge, so the cap drawn after it closes the joint.
 */
export const mushroom = (colour = '#f0685a') =>
  mass('M-6 2Q-4 -12 -6 -18H6Q4 -12 6 2Z', '#fff0dc') +
  mass('M-20 -14C-18 -38 18 -38 20 -14Q0 -8 -20 -14Z', colour) +
  draw(oval(-8, -22, 3.5) + oval(6, -26, 3) + oval(10, -18, 2.4), { fill: '#ffffff' });

/**
 * Spans 20 to each side and 38 upwards at size 1, which is what a scene has to reckon with when
 * stacking crates.
 */
export const crate = (size = 1) =>
  group(
    { scale: size },
    mass(box(-20, -38, 40, 40, 3), '#c98f56'),
    draw(strokes(-16, -34, 16, -2) + strokes(-18, -36, 18, -36) + strokes(-18, 0, 18, 0), {
      line: '#8f5d33',
      width: 4,
      alpha: 0.8,
    }),
  );
/**
 * The sides bulge, and at the hoops' heights of 10 and 30 they are about 18 from the middle, so
 * the hoops end at the edge of the wood. Moving a hoop means adjusting its length.
 */
export const barrel = () =>
  mass('M-16 0Q-22 -20 -16 -40H16Q22 -20 16 0Z', '#b3713f') +
  draw(strokes(-18, -30, 18, -30) + strokes(-18, -10, 18, -10), { line: '#8a94b0', width: 3.5 });

/**
 * The glow lies over the post but under the glass, which keeps its own bright colours and clear
 * outline.
 */
export const lamp = () =>
  draw(strokes(0, 2, 0, -84), { line: '#5a5578', width: 6 }) +
  draw(oval(0, -92, 40, 36), { fill: glow(['#fff2a888', '#fff2a800']) }) +
  draw(soft(3, -10, -82, -13, -104, 13, -104, 10, -82), {
    fill: down('#fffbd8', '#ffd25a'),
    line: '#5a5578',
    width: 3,
  }) +
  mass(soft(2, -15, -103, 0, -116, 15, -103), '#5a5578');

/**
 * The underside is 0.6 of the way to a pale blue, so even a white cloud has a shaded base. Here x
 * and y are a place in the scene, not a foot at the origin.
 */
export const puff = (x: number, y: number, width: number, alpha = 0.9, colour = '#ffffff') =>
  draw(cloud(x, y, width), { fill: down(colour, mix(colour, '#cfe4ff', 0.6)), alpha });
