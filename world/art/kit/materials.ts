import { translated } from './language';
import { gold, ink, shade, tint } from './palette';
import { oval } from './shapes';
import { clip, down, draw, group, n, type Style } from './svg';

export interface Solid {
  /** Width of the dark outline around the shape. */
  edge?: number;
  line?: string;
  /** Strength of the light upper rim. */
  rim?: number;
  /** Paint in place of the usual gradient of the colour. */
  fill?: string;
}

/** The look of nearly everything: outlined, lit from above, with a light upper rim and a darker lower lip. */
export function solid(
  d: string,
  colour: string,
  { edge = 3, line = shade(colour, 0.72), rim = 0.7, fill }: Solid = {},
) {
  const inside = clip(d);
  return (
    (edge ? draw(d, { line, width: edge * 2 }) : '') +
    draw(d, { fill: fill ?? down(tint(colour, 0.32), `${colour} 45%`, shade(colour, 0.2)) }) +
    group(
      { clip: inside },
      group({ y: -edge * 0.55 }, draw(d, { line: shade(colour, 0.42), width: edge * 1.3, alpha: 0.5 })),
      group({ y: edge * 0.6 }, draw(d, { line: tint(colour, 0.85), width: edge * 1.1, alpha: rim })),
    )
  );
}

export const golden = (d: string, solidity: Solid = {}) =>
  solid(d, gold.base, {
    line: gold.line,
    fill: down(gold.light, `${gold.base} 40%`, gold.mid, gold.dark),
    ...solidity,
  });

/** A soft white sheen on the upper part of a shape. */
export const sheen = (x: number, y: number, rx: number, ry: number, alpha = 0.45, turn = 0) =>
  group({ x, y, turn }, draw(oval(0, 0, rx, ry), { fill: down('#ffffff', '#ffffff20'), alpha }));

/** A four-pointed sparkle. */
export const sparkle = (x: number, y: number, r: number, colour = '#ffffff', alpha = 1) => {
  const k = r * 0.13;
  return draw(
    `M${n(x)} ${n(y - r)}Q${n(x + k)} ${n(y - k)} ${n(x + r)} ${n(y)}Q${n(x + k)} ${n(y + k)} ${n(x)} ${n(y + r)}Q${n(x - k)} ${n(y + k)} ${n(x - r)} ${n(y)}Q${n(x - k)} ${n(y - k)} ${n(x)} ${n(y - r)}Z`,
    { fill: colour, alpha },
  );
};

export interface Lettering extends Style {
  align?: 'start' | 'middle' | 'end';
  /** Longest width in pixels; longer words are drawn smaller. */
  fit?: number;
  slant?: boolean;
}

/** Rough width of a line of text, good enough to make it fit. */
export const textWidth = (text: string, size: number) =>
  [...text].reduce((sum, letter) => sum + (letter.charCodeAt(0) > 0x2e80 ? 1 : letter === ' ' ? 0.3 : 0.6), 0) * size;

/** Text centred on (x, y) in the heading face, with an outline when `line` is given. */
export function words(chinese: string, x: number, y: number, size: number, look: Lettering = {}): string {
  const text = translated(chinese);
  const { fill = '#ffffff', line, width = size * 0.16, align = 'middle', fit, slant, alpha = 1, filter } = look;
  const wide = textWidth(text, size);
  const used = fit && wide > fit ? (size * fit) / wide : size;
  const stroke = line
    ? ` stroke="${line}" stroke-width="${n(width * 2)}" stroke-linejoin="round" paint-order="stroke"`
    : '';
  const safe = text.replace(/&/g, '&amp;').replace(/</g, '&lt;');
  const placed = `<text x="0" y="${n(used * 0.36)}" font-family="Kit Bold" font-size="${n(used)}" text-anchor="${align}" fill="${fill}"${stroke}>${safe}</text>`;
  const lean = slant ? 'skewX(-10)' : '';
  return `<g transform="translate(${n(x)} ${n(y)})${lean}" opacity="${alpha}"${filter ? ` filter="${filter}"` : ''}>${placed}</g>`;
}

/** Warm white words with a dark outline: the voice of banners and buttons drawn as pictures. */
export const label = (text: string, x: number, y: number, size: number, line = ink, look: Lettering = {}) =>
  words(text, x, y, size, { fill: down('#ffffff', '#fff0c4'), line, width: size * 0.13, ...look });
