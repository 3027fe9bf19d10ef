/*
 * Builds the grounds that other pictures are set on, such as buttons, panels, windows and frames,
 * as SVG markup. A call with colours or radii gives back a Recipe, and only that inner function
 * draws, once it gets a width and height; framedWindow has no options and is a Recipe itself.
 * Boxes are joined as text in painting order, so a smaller one on top leaves a rim of the one
 * below. The inner call must run while `picture` in svg.ts is drawing: gradients, clips and
 * filters register in its shared map, and `define` throws without one.
 */
import type { Recipe } from './catalogue';
import { golden, sheen, solid, sparkle } from './materials';
import { blue, clear, gold, ink, mix, night, paper, shade, tint } from './palette';
import { box, oval, soft } from './shapes';
import { across, clip, down, draw, dropShadow, glow, group } from './svg';

/** A chunky button: light upper edge, soft face, darker lip below. Pressed, it sinks onto its lip. */
export const button =
  (colour: string, pressed = false): Recipe =>
  (w, h) => {
    // Grows with the height but never falls below 2 pixels, so a low button still shows a lip: h =
    // 96 gives 8.16, h = 20 gives 2 instead of 1.7.
    const lip = Math.max(2, h * 0.085);
    // The cap of 26 takes over above a height of about 72; from there on the corners stop growing.
    const radius = Math.min(h * 0.36, 26);
    const line = Math.max(1, h * 0.032);
    // Pressed, the face moves down by 80% of the lip while the lower edge of the button stays at
    // h. With h = 96 the shift is 6.53 pixels, which leaves 1.63 of the 8.16 pixels of lip in
    // view.
    const top = pressed ? lip * 0.8 : 0;
    // One outline serves as fill, clip and highlight. The highlight is a stroke moved down by 1.3
    // line widths and clipped to the face, so it shows at the top and sides but falls outside at
    // the bottom.
    const face = box(line, line + top, w - 2 * line, h - 2 * line - lip, radius);
    // The side margins are shares of h, not of w, so a wide button does not get wider ones. On
    // buttons up to about 122 high `box` cuts the radius to half the height of this gloss, which
    // gives it round ends.
    const half = box(line + h * 0.09, line + top + h * 0.07, w - 2 * line - h * 0.18, h * 0.34, radius * 0.8);
    return (
      draw(box(0, top, w, h - top, radius + line), { fill: shade(colour, 0.68) }) +
      draw(box(line, line + top + lip, w - 2 * line, h - 2 * line - lip - top, radius), { fill: shade(colour, 0.38) }) +
      draw(face, {
        fill: pressed
          ? down(shade(colour, 0.12), colour)
          : down(tint(colour, 0.42), `${colour} 55%`, shade(colour, 0.1)),
      }) +
      group(
        { clip: clip(face) },
        group({ y: line * 1.3 }, draw(face, { line: tint(colour, 0.85), width: line * 2, alpha: 0.85 })),
      ) +
      draw(half, { fill: down('#ffffff', '#ffffff10'), alpha: pressed ? 0.12 : 0.3 })
    );
  };

/** A round button with a sign on it. */
export const roundButton =
  (colour: string, sign: () => string, share = 0.5): Recipe =>
  (w, h) => {
    // Taken from the shorter side, so the button stays a circle in an oblong picture.
    const r = Math.min(w, h) / 2;
    // Point 50, 50 of the sign lands on this centre, so signs are expected in a 100 by 100 square.
    // At 60 by 60 pixels with a share of 0.5, the sign starts at 15, is scaled by 0.3 and ends at
    // 45.
    const [x, y] = [w / 2, h / 2];
    return (
      draw(oval(x, y, r), { fill: gold.line }) +
      draw(oval(x, y, r * 0.94), { fill: down(gold.light, gold.base, gold.mid, gold.dark) }) +
      draw(oval(x, y, r * 0.8), { fill: shade(colour, 0.6) }) +
      draw(oval(x, y - r * 0.03, r * 0.76), { fill: down(tint(colour, 0.35), colour, shade(colour, 0.22)) }) +
      sheen(x, y - r * 0.42, r * 0.5, r * 0.22, 0.4) +
      group({ x: x - r * share, y: y - r * share, scale: (r * share) / 50 }, sign())
    );
  };

/** Parchment with a soft gold edge. */
export const parchment =
  (radius = 16, edge = 4): Recipe =>
  (w, h) =>
    draw(box(0, 0, w, h, radius), { fill: gold.line }) +
    draw(box(1.5, 1.5, w - 3, h - 3, radius - 1), { fill: down(gold.light, gold.base, gold.mid) }) +
    draw(box(edge, edge, w - 2 * edge, h - 2 * edge, radius - edge + 1), { fill: paper.line }) +
    draw(box(edge + 1, edge + 1, w - 2 * edge - 2, h - 2 * edge - 2, radius - edge), { fill: paper.base }) +
    draw(box(edge + 2.5, edge + 2.5, w - 2 * edge - 5, h - 2 * edge - 5, radius - edge - 1), {
      line: '#ffffff',
      width: 2,
      alpha: 0.7,
    });

/** Night blue with a gold edge, for tips: their texts are light. */
export const nightPanel =
  (radius = 16, edge = 4, fill = night.deep, line = night.soft): Recipe =>
  (w, h) =>
    draw(box(0, 0, w, h, radius), { fill: gold.line }) +
    draw(box(1.5, 1.5, w - 3, h - 3, radius - 1), { fill: down(gold.light, gold.base, gold.mid) }) +
    draw(box(edge, edge, w - 2 * edge, h - 2 * edge, radius - edge + 1), { fill: ink }) +
    draw(box(edge + 1, edge + 1, w - 2 * edge - 2, h - 2 * edge - 2, radius - edge), { fill }) +
    draw(box(edge + 2, edge + 2, w - 2 * edge - 4, h - 2 * edge - 4, radius - edge - 1), {
      line,
      width: 1.5,
      alpha: 0.8,
    });

/** A sunken field in a parchment panel. */
export const well =
  (radius = 10, fill = paper.mid): Recipe =>
  (w, h) =>
    draw(box(0, 0, w, h, radius), { fill: paper.line, alpha: 0.55 }) +
    draw(box(1.5, 2, w - 3, h - 3, radius - 1), { fill }) +
    draw(box(2.5, h - 2.6, w - 5, 1.6, 1), { fill: '#ffffff', alpha: 0.7 });

/** See-through night glass, for everything that lies over the scene. */
export const glass =
  (radius = 10, alpha = 0.72, edge = night.light): Recipe =>
  (w, h) =>
    draw(box(0.75, 0.75, w - 1.5, h - 1.5, radius), {
      fill: down(clear(night.mid, alpha), clear(night.dark, alpha)),
      line: edge,
      width: 1.5,
    });

/** A strip that fades out to both sides. */
export const fadingStrip =
  (colour = ink, alpha = 0.8): Recipe =>
  (w, h) => {
    // The ends use the same colour at zero opacity, so the strip fades without changing its hue.
    // Both values must be hex texts without spaces, because `stops` splits an entry at the space
    // before its place and reads the opacity from the last two of nine characters.
    const [c, gone] = [clear(colour, alpha), clear(colour, 0)];
    return (
      draw(box(0, 0, w, h), { fill: across(gone, `${c} 25%`, `${c} 75%`, gone) }) +
      [0, h - 1.5]
        .map((y) => draw(box(0, y, w, 1.5), { fill: across(`${gold.base}00`, gold.base, `${gold.base}00`) }))
        .join('')
    );
  };

/** The game's window: a blue-violet title bar with gold trim over parchment. Stretches in the middle only. */
export const titledWindow =
  (bar = 62): Recipe =>
  (w, h) => {
    // The nested boxes below lower this radius by their inset (24, 23 at 2, 20 at 5, 19 at 6),
    // which keeps the rims evenly wide around the corners.
    const radius = 24;
    // Ends exactly at y = bar. The upper radii of 19 match the paper box beneath; with a bar under
    // 44, `box` would cut them down and paper would show at the corners.
    const title = box(6, 6, w - 12, bar - 6, [19, 19, 4, 4]);
    // The diamond reaches from x 28 pixels inwards; a side of -1 mirrors it, so the right one
    // grows to the left from w - 12.
    const corner = (x: number, side: number) =>
      group(
        { x, y: bar - 4, scale: [side, 1] },
        golden(soft(4, 0, 0, 14, -9, 28, 0, 14, 9), { edge: 2 }),
        draw(oval(14, 0, 3), { fill: '#fff7cf' }),
      );
    // The order matters: the gold trim comes after the title and covers its lower edge, from bar -
    // 5 to bar + 1, then a short shadow falls on the paper, and the corner pieces go on top of the
    // trim.
    return (
      draw(box(0, 0, w, h, radius), { fill: ink }) +
      draw(box(2, 2, w - 4, h - 4, radius - 1), { fill: down(gold.light, gold.base, gold.mid, gold.dark) }) +
      draw(box(5, 5, w - 10, h - 10, radius - 4), { fill: paper.line }) +
      draw(box(6, 6, w - 12, h - 12, radius - 5), { fill: down(paper.light, `${paper.base} 60%`, paper.mid) }) +
      draw(box(12, bar + 4, w - 24, h - bar - 16, 14), { line: paper.dark, width: 2, alpha: 0.75 }) +
      draw(title, { fill: down('#8fb0ff', '#6a7fe8 40%', '#5660c9') }) +
      group(
        { clip: clip(title) },
        draw(box(0, 6, w, (bar - 6) * 0.42), { fill: '#ffffff', alpha: 0.16 }),
        group({ y: 2 }, draw(title, { line: '#d5e2ff', width: 3, alpha: 0.9 })),
      ) +
      draw(box(6, bar - 5, w - 12, 6), { fill: down(gold.light, gold.base, gold.dark) }) +
      draw(box(6, bar + 1, w - 12, 5), { fill: down(clear(paper.line, 0.6), clear(paper.line, 0)) }) +
      corner(12, 1) +
      corner(w - 12, -1)
    );
  };

/** A framed window without a bar, its head hidden behind a ribbon. */
export const framedWindow: Recipe = (w, h) =>
  draw(box(0, 0, w, h, 26), { fill: ink }) +
  draw(box(2, 2, w - 4, h - 4, 25), { fill: down(gold.light, gold.base, gold.mid, gold.dark) }) +
  draw(box(6, 6, w - 12, h - 12, 21), { fill: night.mid }) +
  draw(box(9, 9, w - 18, h - 18, 19), { fill: down('#7688ea', '#5f6bd0') }) +
  draw(box(15, 15, w - 30, h - 30, 15), { fill: paper.line }) +
  draw(box(16, 16, w - 32, h - 32, 14), { fill: paper.base }) +
  draw(box(18, 18, w - 36, h - 36, 12), { line: '#ffffff', width: 2, alpha: 0.8 });

/** A banner window: dark frame, big head area for a large title. */
export const bannerWindow =
  (head: number): Recipe =>
  (w, h) =>
    draw(box(0, 0, w, h, 28), { fill: ink }) +
    draw(box(2, 2, w - 4, h - 4, 27), { fill: down(gold.light, gold.base, gold.mid) }) +
    draw(box(5, 5, w - 10, h - 10, 24), { fill: down('#ffb46b', '#f58f4a 30%', '#e0763c') }) +
    group(
      { clip: clip(box(5, 5, w - 10, head, 24)) },
      Array.from({ length: 9 }, (_, i) =>
        draw(soft(0, w / 2, head * 2, (w * (i - 0.5)) / 8, 0, (w * i) / 8, 0), { fill: '#ffffff', alpha: 0.12 }),
      ).join(''),
    ) +
    draw(box(12, head, w - 24, h - head - 13, 18), { fill: gold.line }) +
    draw(box(13, head + 1, w - 26, h - head - 15, 17), { fill: paper.base }) +
    draw(box(16, head + 4, w - 32, h - head - 21, 15), { line: '#ffffff', width: 2, alpha: 0.8 });

/** A ribbon with folded ends for a title. */
export const ribbon =
  (colour = blue): Recipe =>
  (w, h) => {
    // The share of the width keeps the tails short on a narrow ribbon: 130 by 40 gives 18.2 rather
    // than 36.
    const end = Math.min(h * 0.9, w * 0.14);
    // Drawn for the left edge and mirrored about x = w for the right. The last point, at 0.45 of
    // `end`, cuts the notch.
    const tail = (side: number) =>
      group(
        { x: side > 0 ? 0 : w, scale: [side, 1] },
        draw(soft(2, 2, h * 0.2, end * 1.5, h * 0.2, end * 1.5, h - 2, 2, h - 2, end * 0.45, h * 0.6), {
          fill: shade(colour, 0.28),
          line: shade(colour, 0.7),
          width: 2.5,
        }),
      );
    // Starts at 0.8 of `end` while the tails run to 1.5, so it must be painted after them to hide
    // their inner ends. It also stops higher than they do, which makes them look folded behind.
    const middle = box(end * 0.8, 2, w - end * 1.6, h * 0.8, 7);
    return (
      tail(1) +
      tail(-1) +
      solid(middle, colour, { edge: 2.5 }) +
      draw(box(end * 0.8 + 6, 7, w - end * 1.6 - 12, 1.8) + box(end * 0.8 + 6, h * 0.8 - 5, w - end * 1.6 - 12, 1.8), {
        fill: gold.base,
        alpha: 0.95,
      })
    );
  };

/** A frame for an item, in the colour of its quality; from 7 up it is trimmed with gold. */
export const itemFrame =
  (colour: string, rich = false, many?: string[]): Recipe =>
  (w, h) => {
    // The inner boxes take up to 6 off this radius. Below a shorter side of about 35 that goes
    // under zero, and `box` then draws square corners.
    const r = Math.min(w, h) * 0.17;
    // `many` replaces the colour in the rim only; the plate inside is still made from `colour`.
    // The rim shows 5 pixels wide on a plain frame, but 2.5 on a rich one, where gold takes the
    // outer part.
    const rim = many ? across(...many) : down(tint(colour, 0.5), colour, shade(colour, 0.3));
    return (
      draw(box(0, 0, w, h, r), { fill: ink }) +
      draw(box(1.5, 1.5, w - 3, h - 3, r - 1), { fill: rich ? down(gold.light, gold.base, gold.dark) : rim }) +
      (rich ? draw(box(4, 4, w - 8, h - 8, r - 3), { fill: rim }) : '') +
      draw(box(6.5, 6.5, w - 13, h - 13, r - 5), { fill: shade(colour, 0.72) }) +
      draw(box(7.5, 7.5, w - 15, h - 15, r - 6), { fill: down(shade(colour, 0.34), mix(colour, '#ffffff', 0.12)) }) +
      draw(box(7.5, 7.5, w - 15, h - 15, r - 6), { fill: glow(['#ffffff66', '#ffffff00'], 0.5, 0.95, 0.7) }) +
      draw(`M${r} 2.6H${w - r}`, { line: '#ffffff', width: 1.6, alpha: 0.75 }) +
      (rich
        ? [
            [9, 9],
            [w - 9, 9],
            [9, h - 9],
            [w - 9, h - 9],
          ]
            .map(([x, y]) => sparkle(x, y, w * 0.085, '#fff6cc'))
            .join('')
        : '')
    );
  };

/** A thin ornamental line with a diamond in the middle. */
export const divider =
  (colour = paper.line): Recipe =>
  (w, h) =>
    draw(box(0, h / 2 - 0.75, w, 1.5), {
      fill: across(`${colour}00`, `${colour} 30%`, `${colour} 70%`, `${colour}00`),
    }) + (h >= 4 ? draw(soft(0, w / 2, 0, w / 2 + h, h / 2, w / 2, h, w / 2 - h, h / 2), { fill: colour }) : '');

/** A speech bubble for white words; its tail comes out below, `tail` pixels from the left. */
export const speechBubble =
  (tail: number, drop: number): Recipe =>
  (w, h) => {
    // Lower edge of the bubble's body; the remaining `drop` pixels belong to the tail, whose tip
    // ends 2 pixels above the picture's edge.
    const foot = h - drop;
    // Runs clockwise from the top left, so the tail is drawn from right to left: for tail = 60 it
    // leaves the foot at 71, meets its tip at 60 and returns at 55. Keep `tail` between 19 and w -
    // 25, or the foot line doubles back over the rounded corners. The inset of 1.5 leaves room for
    // half of the 2.5 wide stroke.
    const d = `M14 1.5H${w - 14}Q${w - 1.5} 1.5 ${w - 1.5} 14V${foot - 12}Q${w - 1.5} ${foot} ${w - 14} ${foot}H${tail + 11}L${tail} ${h - 2}L${tail - 5} ${foot}H14Q1.5 ${foot} 1.5 ${foot - 12}V14Q1.5 1.5 14 1.5Z`;
    return draw(d, { fill: down('#7667d6', '#51459f'), line: gold.light, width: 2.5 });
  };

/** The bright edge that pulls the eye, for chosen tabs and cells. */
export const haloBox =
  (colour = gold.base, radius = 12): Recipe =>
  (w, h) =>
    draw(box(3, 3, w - 6, h - 6, radius), { line: colour, width: 3, filter: dropShadow(0, 0, 2, colour, 0.9) });
