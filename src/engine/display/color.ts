/** "#rrggbb", "#rgb" or 0xRRGGBB. */
export type Color = string | number;

/** The colour as a number; null when there is nothing to draw: no colour, or −1. */
export function toRgb(color: Color | null | undefined): number | null {
  if (color === null || color === undefined || color === '') return null;
  if (typeof color === 'number') return color < 0 ? null : color & 0xffffff;
  const digits = color.startsWith('#') ? color.slice(1) : color;
  const long = digits.length === 3 ? digits.replace(/./g, '$&$&') : digits;
  const value = Number.parseInt(long.slice(0, 6), 16);
  return Number.isNaN(value) ? null : value;
}
