/** How a shape is painted. Colours may be plain ones or gradients made by `down`, `across`, `glow`. */
export interface Style {
  fill?: string;
  line?: string;
  width?: number;
  alpha?: number;
  filter?: string;
  clip?: string;
  mask?: string;
  blend?: string;
  dash?: string;
}

export interface Placing extends Style {
  x?: number;
  y?: number;
  /** One factor for both axes, or one each. */
  scale?: number | [number, number];
  turn?: number;
}

/** Gradients, filters and clips that the picture being drawn uses: markup to id. */
let defs: Map<string, string> | undefined;

/** Draws one picture: a whole SVG document with everything that `draw` refers to. */
export function picture(width: number, height: number, draw: () => string): string {
  const used = new Map<string, string>();
  defs = used;
  const body = draw();
  defs = undefined;
  const shared = [...used].map(([markup, id]) => markup.replace('@', `id="${id}"`)).join('');
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}"><defs>${shared}</defs>${body}</svg>`;
}

/** Adds a definition (its "@" becomes the id) and gives a reference to it. */
function define(markup: string): string {
  if (!defs) throw new Error('Drawn outside of a picture: its gradients would belong to nobody');
  let id = defs.get(markup);
  if (!id) defs.set(markup, (id = `d${defs.size}`));
  return `url(#${id})`;
}

/** A colour, or a colour and its place: "#ffffff 30%". */
function stops(colours: string[]): string {
  return colours
    .map((entry, i) => {
      const [colour, place = `${n((100 * i) / Math.max(1, colours.length - 1))}%`] = entry.split(' ');
      const alpha = colour.length === 9 ? ` stop-opacity="${n(parseInt(colour.slice(7), 16) / 255)}"` : '';
      return `<stop offset="${place}" stop-color="${colour.slice(0, 7)}"${alpha}/>`;
    })
    .join('');
}

/** Gradient from top to bottom of the shape. */
export const down = (...colours: string[]) =>
  define(`<linearGradient @ x1="0" y1="0" x2="0" y2="1">${stops(colours)}</linearGradient>`);

/** Gradient from left to right of the shape. */
export const across = (...colours: string[]) => define(`<linearGradient @>${stops(colours)}</linearGradient>`);

/** Gradient between two points in the picture's own units. */
export const between = (x1: number, y1: number, x2: number, y2: number, ...colours: string[]) =>
  define(
    `<linearGradient @ gradientUnits="userSpaceOnUse" x1="${n(x1)}" y1="${n(y1)}" x2="${n(x2)}" y2="${n(y2)}">${stops(colours)}</linearGradient>`,
  );

/** Round gradient from the inside out; the centre may sit off the middle (0..1 of the shape). */
export const glow = (colours: string[], cx = 0.5, cy = 0.5, r = 0.5) =>
  define(`<radialGradient @ cx="${cx}" cy="${cy}" r="${r}">${stops(colours)}</radialGradient>`);

export const blur = (amount: number) =>
  define(
    `<filter @ x="-50%" y="-50%" width="200%" height="200%"><feGaussianBlur stdDeviation="${n(amount)}"/></filter>`,
  );

export const dropShadow = (dx: number, dy: number, amount: number, colour = '#1a1238', alpha = 0.5) =>
  define(
    `<filter @ x="-30%" y="-30%" width="160%" height="170%"><feDropShadow dx="${n(dx)}" dy="${n(dy)}" stdDeviation="${n(amount)}" flood-color="${colour}" flood-opacity="${alpha}"/></filter>`,
  );

export const clip = (d: string) => define(`<clipPath @><path d="${d}"/></clipPath>`);
export const mask = (markup: string) =>
  define(`<mask @ maskUnits="userSpaceOnUse" x="-4000" y="-4000" width="12000" height="12000">${markup}</mask>`);

/** Numbers with at most two decimals keep the documents short. */
export const n = (value: number) => String(Math.round(value * 100) / 100);

function attributes({ fill = 'none', line, width = 1, alpha = 1, filter, clip, mask, blend, dash }: Style): string {
  let text = ` fill="${fill}"`;
  // A see-through fill or line is much cheaper to draw than a see-through layer.
  if (alpha !== 1 && !(line && fill !== 'none')) {
    text += ` ${line ? 'stroke' : 'fill'}-opacity="${n(alpha)}"`;
    alpha = 1;
  }
  if (line) text += ` stroke="${line}" stroke-width="${n(width)}" stroke-linejoin="round" stroke-linecap="round"`;
  if (dash) text += ` stroke-dasharray="${dash}"`;
  return text + layer({ alpha, filter, clip, mask, blend });
}

function layer({ alpha, filter, clip, mask, blend }: Style): string {
  let text = '';
  if (alpha !== undefined && alpha !== 1) text += ` opacity="${n(alpha)}"`;
  if (filter) text += ` filter="${filter}"`;
  if (clip) text += ` clip-path="${clip}"`;
  if (mask) text += ` mask="${mask}"`;
  if (blend) text += ` style="mix-blend-mode:${blend}"`;
  return text;
}

export const draw = (d: string, style: Style) => `<path d="${d}"${attributes(style)}/>`;

/** Moves, turns (degrees) and scales what is inside, in this order from outside to inside. */
export function group(placing: Placing, ...body: string[]): string {
  const { x = 0, y = 0, scale = 1, turn = 0 } = placing;
  const [sx, sy] = typeof scale === 'number' ? [scale, scale] : scale;
  let move = x || y ? `translate(${n(x)} ${n(y)})` : '';
  if (turn) move += `rotate(${n(turn)})`;
  if (sx !== 1 || sy !== 1) move += `scale(${+sx.toFixed(4)} ${+sy.toFixed(4)})`;
  return `<g${move && ` transform="${move}"`}${layer(placing)}>${body.join('')}</g>`;
}
