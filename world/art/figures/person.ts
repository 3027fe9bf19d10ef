/*
 * Draws the parts of a person as strings of SVG, coloured from a `Look`. Each part is drawn around
 * the joint it turns on, such as neck, shoulder or hip, so that it can be placed and turned
 * without knowing the others; faces.ts stacks back hair, torso and head this way. Within a part
 * the strings are joined in painting order, and what comes later covers what came before. Moving
 * an origin would therefore shift the part wherever it is used.
 */
import { golden, sheen, solid } from '../kit/materials';
import { gold, ink, mix, paper, shade, skin, tint, wood } from '../kit/palette';
import { box, curve, heart, oval, polygon, soft, star, strokes } from '../kit/shapes';
import { down, draw, group } from '../kit/svg';

/**
 * A new style needs an outline in `fringes`, which the type enforces, and a branch in `backHair`
 * if it should also show behind the head.
 */
export type Hair = 'short' | 'spiky' | 'bob' | 'long' | 'tails' | 'bald';
/**
 * A new name needs its own case in `hat`; without one it falls to the default and draws nothing,
 * with no complaint from the type checker.
 */
export type Hat =
  'straw' | 'scholar' | 'headband' | 'rabbit' | 'halo' | 'captain' | 'crown' | 'hood' | 'horns' | 'helmet' | 'none';
export type Back = 'cape' | 'wings' | 'pack' | 'none';

/** How a person looks. All parts are drawn facing right. */
export interface Look {
  hair: Hair;
  /**
   * Also colours the brows, in a darker shade, and the hair behind the head.
   */
  hairColour: string;
  eyes: string;
  /**
   * Besides torso and sleeves it colours the hood and, darkened, the board of the scholar's hat.
   */
  cloth: string;
  /** Collar, cuffs, belt. */
  trim: string;
  /**
   * Only the upper leg; the boots take a darker `trim`.
   */
  trousers: string;
  hat?: Hat;
  back?: Back;
  skin?: string;
  /**
   * Changes the outline of the torso only; the legs are drawn as before and the wider hem reaches
   * down over their tops.
   */
  skirt?: boolean;
}

/**
 * Outline width of the large shapes. Small details pass 1.4 to 1.8 instead, so that their lines
 * don't swallow them.
 */
const edge = 2.2;
/**
 * Head and hand both ask here, so they keep the same tone whether or not the look names one.
 */
const skinOf = (look: Look) => look.skin ?? skin;

/** The head; its neck is at the origin. */
export function head(look: Look, shut = false): string {
  const tone = skinOf(look);
  // Pairs of x and y, with the chin at 3, 0 by the neck. Eyes at -5 and 18 and a mouth around 8
  // sit right of the middle, which makes the face look right. The ear is painted first so that the
  // face covers its inner side; fringe and hat come last, over brows and forehead.
  const face = curve([-29, -36, -28, -15, -16, -3, 3, 0, 20, -3, 30, -15, 30, -36, 0, -62]);
  return (
    solid(oval(-29, -22, 6, 8), tone, { edge, line: shade(tone, 0.62) }) +
    solid(face, tone, {
      edge,
      line: shade(tone, 0.62),
      rim: 0.3,
      fill: down(tint(tone, 0.3), `${tone} 60%`, mix(tone, '#f09a86', 0.28)),
    }) +
    draw(oval(-13, -11, 6, 3.6) + oval(24, -11, 5, 3.6), { fill: '#ff8f86', alpha: 0.5 }) +
    (shut ? closedEyes() : openEye(-5, look.eyes) + openEye(18, look.eyes)) +
    draw(strokes(-11, -36, -2, -37.5) + strokes(14, -37.5, 22, -36), {
      line: shade(look.hairColour, 0.45),
      width: 2.6,
    }) +
    (shut
      ? draw(oval(8, -7.5, 2.4, 2), { fill: '#a34a4a' })
      : draw('M3 -9.5Q8 -4 13 -9.5', { line: '#8c3f3f', width: 2.4 })) +
    fringe(look) +
    hat(look)
  );
}

/**
 * The coloured part sits low in the dark oval, leaving 3.7 of dark above it and only 0.7 below,
 * which reads as an upper lid. The highlights keep the same offsets in both eyes, so the light
 * seems to come from one side.
 */
const openEye = (x: number, colour: string) =>
  draw(oval(x, -22, 5.6, 8), { fill: ink }) +
  draw(oval(x + 0.3, -20.5, 4.2, 5.8), { fill: down(shade(colour, 0.35), colour, tint(colour, 0.5)) }) +
  draw(oval(x + 0.4, -21.5, 2.2, 3.2), { fill: ink }) +
  draw(oval(x - 1.5, -25.4, 2.1, 2.6) + oval(x + 2, -18.4, 1.2), { fill: '#ffffff' });
/**
 * The two arcs are centred on -5 and 18, the places given to `openEye`, so the eyes don't jump
 * when they shut. Move both together.
 */
const closedEyes = () => draw('M-11 -21Q-5 -16 1 -21M12 -21Q18 -16 24 -21', { line: ink, width: 2.8 });

/**
 * Drawn in the coordinates of the head. The tops lie above the face, which ends at -62, so that no
 * skin shows over the hair.
 */
const fringes: Record<Hair, string> = {
  short:
    'M-33 -18C-40 -52 -22 -70 2 -70C28 -70 42 -50 34 -20Q31 -34 24 -42Q14 -32 -2 -34Q2 -38 2 -42Q-12 -32 -25 -32Q-27 -24 -28 -16Z',
  spiky:
    'M-34 -16L-44 -30L-34 -34L-42 -52L-28 -50L-26 -72L-10 -62L2 -82L12 -64L30 -72L30 -52L44 -50L36 -34L40 -20L31 -22Q30 -34 24 -42L18 -32L10 -40L0 -30L-6 -40L-18 -29L-22 -36Q-28 -28 -28 -16Z',
  bob: 'M-35 -6C-42 -50 -26 -70 2 -70C30 -70 44 -48 37 -6Q32 -2 29 -8L30 -30Q26 -40 18 -44Q10 -34 -24 -33L-27 -8Q-31 -2 -35 -6Z',
  long: 'M-34 -14C-42 -52 -24 -71 2 -71C30 -71 43 -50 35 -12L29 -12Q32 -34 14 -46Q4 -32 -20 -30Q-27 -26 -27 -12Z',
  tails:
    'M-33 -18C-40 -52 -22 -70 2 -70C28 -70 42 -50 34 -18L30 -20Q30 -36 20 -42Q16 -32 6 -31Q8 -36 6 -42Q-6 -30 -26 -31L-28 -17Z',
  bald: 'M-30 -34C-30 -58 -16 -65 0 -65C18 -65 30 -56 31 -34C20 -48 -18 -48 -30 -34Z',
};
const fringe = ({ hair, hairColour }: Look) =>
  hair === 'bald' ? '' : solid(fringes[hair], hairColour, { edge, rim: 0.45 }) + sheen(-6, -59, 14, 4, 0.45, -10);

/** Hair behind the head and the body; the neck is at the origin. */
export function backHair({ hair, hairColour, hat: worn }: Look): string {
  // Darker than the fringe, so that the hair behind recedes.
  const dark = shade(hairColour, 0.18);
  if (hair === 'long')
    return solid('M-34 -40C-46 -6 -40 26 -30 38Q-16 30 2 36Q22 30 32 36C42 20 44 -10 35 -40Z', dark, { edge });
  if (hair === 'bob') return solid('M-35 -40Q-42 -8 -34 4Q0 12 36 4Q42 -10 36 -40Z', dark, { edge });
  if (hair === 'tails') {
    // Drawn once for the right side. A side of -1 mirrors it and moves it to x -33. Tails keep the
    // full hair colour, as they hang beside the head and not behind it.
    const tail = (side: number) =>
      group(
        { x: side * 33, y: -44, scale: [side, 1] },
        solid('M0 0C22 -12 30 12 22 40Q16 54 6 56Q12 40 6 26Q0 14 0 0Z', hairColour, { edge }),
        solid(oval(2, 2, 6), '#ff6f91', { edge: 1.8 }),
      );
    return tail(-1) + tail(1);
  }
  // Reached only for short, spiky and bald, which have nothing behind the head of their own. A
  // hood then gets a dark back, so that no gap shows around the neck.
  return worn === 'hood' ? solid('M-36 -40Q-40 0 -24 8H26Q42 0 38 -40Z', dark, { edge }) : '';
}

function hat(look: Look): string {
  switch (look.hat) {
    case 'straw':
      return (
        solid('M-24 -52C-24 -84 28 -84 28 -52Z', '#ffd98a', { edge, line: wood.line }) +
        solid('M-25 -60H29V-50H-25Z', '#f0685a', { edge: 1.6 }) +
        solid(oval(2, -50, 50, 10), '#ffe2a0', { edge, line: wood.line }) +
        draw('M-40 -50Q2 -40 44 -50M-30 -46Q2 -36 34 -46', { line: '#d9a552', width: 1.6 })
      );
    // The cord ends at 38, -50, and the golden tag, 34 to 42 wide and starting at -52, covers its
    // end.
    case 'scholar':
      return (
        solid('M-26 -48Q2 -64 30 -48L28 -62H-24Z', look.trim, { edge }) +
        solid(polygon(2, -88, 50, -70, 2, -53, -46, -70), shade(look.cloth, 0.1), { edge }) +
        draw('M2 -70L38 -66V-50', { line: gold.base, width: 2.6 }) +
        golden(box(34, -52, 8, 13, 3), { edge: 1.6 })
      );
    case 'headband':
      return (
        solid('M-33 -42Q2 -56 36 -42L35 -33Q2 -47 -32 -33Z', look.trim, { edge: 1.8 }) +
        solid('M-32 -40L-52 -50L-46 -38L-54 -30L-32 -34Z', look.trim, { edge: 1.8 }) +
        golden(star(6, -45, 8), { edge: 1.6 })
      );
    case 'rabbit': {
      const ear = (x: number, turn: number) =>
        group(
          { x, y: -60, turn },
          solid('M-9 4C-16 -30 -8 -50 0 -50S16 -30 9 4Z', '#ffffff', { edge }),
          draw('M-4 0C-8 -24 -4 -40 0 -40S8 -24 4 0Z', { fill: '#ffb3c4' }),
        );
      return ear(-14, -16) + ear(18, 14);
    }
    // The same ring twice: the light stroke of 4.5 over the dark one of 8 leaves an edge of 1.75
    // on both sides. The anchor and the bow get their outlines in this way too, so the dark stroke
    // has to come first.
    case 'halo':
      return (
        draw(oval(3, -82, 26, 7), { line: gold.dark, width: 8 }) +
        draw(oval(3, -82, 26, 7), { line: gold.light, width: 4.5 })
      );
    case 'captain':
      return (
        solid('M-42 -48C-40 -84 -16 -76 2 -90C20 -76 44 -84 46 -48Q2 -62 -42 -48Z', '#34407f', { edge }) +
        draw('M-40 -50Q2 -64 44 -50', { line: gold.base, width: 4 }) +
        golden(star(3, -70, 10), { edge: 1.8 })
      );
    case 'crown':
      return (
        golden(soft(2, -20, -56, -24, -80, -10, -68, 3, -86, 16, -68, 30, -80, 26, -56), { edge }) +
        solid(oval(3, -64, 4), '#ff5f7c', { edge: 1.4 })
      );
    case 'hood':
      // The outline runs back along an inner edge, which leaves an opening for the face.
      return solid(
        'M-38 -12C-46 -60 -24 -80 4 -80C34 -80 48 -56 40 -12L30 -14Q36 -52 2 -56Q-32 -52 -27 -14Z',
        look.cloth,
        { edge },
      );
    case 'horns': {
      // One horn for both sides, mirrored for the right. The places -20 and 26 lie equally far
      // from 3, the middle of the head.
      const horn = 'M0 0Q-20 -8 -16 -30Q-2 -24 10 -8Z';
      return (
        group({ x: -20, y: -56 }, solid(horn, paper.mid, { edge, line: wood.line })) +
        group({ x: 26, y: -56, scale: [-1, 1] }, solid(horn, paper.mid, { edge, line: wood.line }))
      );
    }
    case 'helmet':
      // The front opening starts at -42, above the eyes, whose tops are at -30.
      return (
        solid('M-36 -30C-40 -66 -20 -76 2 -76C28 -76 44 -64 38 -30L30 -26V-42H-26L-28 -26Z', '#b9c6e2', { edge }) +
        golden('M-34 -44Q2 -56 37 -44V-37Q2 -49 -34 -37Z', { edge: 1.6 }) +
        solid('M0 -74C-14 -94 -34 -90 -40 -74Q-20 -78 -6 -66Z', '#f0564a', { edge })
      );
    default:
      return '';
  }
}

/** The body; the hip is at the origin. */
export function torso(look: Look): string {
  const shape = look.skirt
    ? 'M-15 -33Q0 -38 15 -33L22 4Q24 10 18 10H-18Q-24 10 -22 4Z'
    : 'M-15 -33Q0 -38 16 -33Q22 -16 18 3Q0 8 -18 3Q-21 -16 -15 -33Z';
  // Collar and belt are painted over the cloth. The tip of the collar and the buckle sit a little
  // right of the middle, in keeping with the turned face.
  return (
    solid(shape, look.cloth, { edge }) +
    solid('M-11 -35Q1 -40 13 -35L3 -21Z', look.trim, { edge: 1.6 }) +
    solid(box(-19, -7, 38, 7, 2), wood.base, { edge: 1.6, line: wood.line }) +
    golden(box(-3, -9, 11, 11, 3), { edge: 1.6 })
  );
}

/** An arm hanging down from its shoulder at the origin; the hand is 26 below. */
export const arm = (look: Look) =>
  solid(oval(0, 25, 6.4), skinOf(look), { edge, line: shade(skinOf(look), 0.62) }) +
  solid('M-7 -3Q0 -9 7 -3L8 18Q0 22 -8 18Z', look.cloth, { edge }) +
  solid(box(-8.5, 14, 17, 6, 2.5), look.trim, { edge: 1.6 });

/** A leg hanging down from the hip at the origin; the sole is 31 below. */
export const leg = (look: Look) =>
  solid('M-8 -4H8L7 20H-7Z', look.trousers, { edge }) +
  solid('M-8 13H7Q16 17 17 25V30H-8Z', shade(look.trim, 0.12), { edge }) +
  draw(box(-8, 28, 25, 3.4, 1.5), { fill: wood.line });

/** What hangs on the back; the hip is at the origin. */
export function backpack(look: Look): string {
  if (look.back === 'cape') {
    return solid('M-13 -34Q-2 -38 10 -34L14 8Q2 16 -10 12Q-24 20 -36 12Q-28 -8 -13 -34Z', look.trim, { edge });
  }
  if (look.back === 'wings') {
    // One wing serves twice. The second is mirrored, smaller and bluish, so that it looks further
    // away.
    const feathers = 'M0 0C-14 -40 -44 -50 -62 -46Q-56 -36 -62 -32Q-50 -26 -54 -20Q-40 -18 -42 -10Q-26 -8 0 4Z';
    return (
      group({ y: -22, x: -4 }, solid(feathers, '#ffffff', { edge })) +
      group({ y: -22, x: 8, scale: [-0.8, 0.9] }, solid(feathers, '#eef3ff', { edge }))
    );
  }
  if (look.back === 'pack') {
    return (
      solid(box(-32, -36, 24, 34, 8), '#b3713f', { edge, line: wood.line }) +
      solid(box(-34, -44, 28, 11, 5), '#ffd98a', { edge, line: wood.line })
    );
  }
  // Covers both 'none' and a look without `back`.
  return '';
}

/** Tools, held at the origin and pointing up from the hand. */
export const tools = {
  // The handle runs from -40 to 12, past the hand at 0, so that it seems gripped. The argument is
  // the colour of the metal, from which the lighter ends are derived; inside this function it
  // hides the `head` function above.
  hammer: (head = '#9fb3d9') =>
    solid(box(-3.5, -40, 7, 52, 3), wood.base, { edge, line: wood.line }) +
    solid(box(-19, -56, 38, 21, 5), head, { edge }) +
    solid(box(-23, -58, 10, 25, 4), tint(head, 0.25), { edge: 1.8 }) +
    solid(box(13, -58, 10, 25, 4), tint(head, 0.25), { edge: 1.8 }),
  shovel: () =>
    solid(box(-3, -40, 6, 54, 3), wood.base, { edge, line: wood.line }) +
    solid(box(-9, 10, 18, 6, 3), wood.base, { edge, line: wood.line }) +
    solid('M-14 -40Q0 -46 14 -40V-60Q10 -74 0 -76Q-10 -74 -14 -60Z', '#c3cfe6', { edge }),
  // The float at 24, -34 is painted last, over the end of the line at 24, -36.
  rod: () =>
    solid(polygon(-3, 14, 3, 14, 1.5, -86, -1.5, -86), wood.base, { edge: 1.8, line: wood.line }) +
    golden(oval(5, -2, 6), { edge: 1.6 }) +
    draw('M0 -86Q26 -60 24 -36', { line: '#ffffff', width: 1.3 }) +
    solid(oval(24, -34, 4.5), '#f0564a', { edge: 1.4 }),
  mallet: () =>
    solid(box(-3.5, -40, 7, 52, 3), '#ff8fb0', { edge }) +
    solid(box(-22, -62, 44, 28, 11), '#fff0f4', { edge }) +
    draw(heart(0, -48, 8), { fill: '#ff6f91' }),
  sceptre: () =>
    golden(box(-3, -44, 6, 58, 3), { edge }) +
    golden(star(0, -56, 18, 5, 9), { edge }) +
    solid(oval(0, -55, 6), '#7fd8ff', { edge: 1.4 }),
  anchor: () =>
    draw('M0 8V-58M-14 -6H14', { line: '#2f3a66', width: 10 }) +
    draw('M0 8V-58M-14 -6H14', { line: '#9fb3d9', width: 5 }) +
    draw('M-24 -50Q-20 -66 0 -66Q20 -66 24 -50', { line: '#2f3a66', width: 13 }) +
    draw('M-24 -50Q-20 -66 0 -66Q20 -66 24 -50', { line: '#c3cfe6', width: 7 }),
  sword: () =>
    solid(polygon(-6, -8, -6, -52, 0, -66, 6, -52, 6, -8), '#dfe8fa', { edge, line: '#333a63' }) +
    golden(box(-14, -10, 28, 6, 3), { edge: 1.8 }) +
    solid(box(-3, -4, 6, 14, 3), wood.base, { edge: 1.8, line: wood.line }),
  // Unlike the other tools it is centred on the hand, reaching 46 both up and down.
  bow: () =>
    draw('M0 -46Q26 0 0 46', { line: wood.line, width: 9 }) +
    draw('M0 -46Q26 0 0 46', { line: wood.base, width: 5 }) +
    draw('M0 -46V46', { line: '#ffffff', width: 1.4 }),
  // Gives an empty drawing, so that `tools` can be called for any `Tool` without a special case.
  none: () => '',
};
export type Tool = keyof typeof tools;
