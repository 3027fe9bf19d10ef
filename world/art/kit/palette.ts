/** The colours of the whole game: warm parchment and gold on deep blue-violet nights. */
export const ink = '#2a2150';
export const night = { dark: '#1b1640', deep: '#272056', mid: '#3a3277', soft: '#5a50a8', light: '#8b82d8' };
export const paper = { light: '#fffaec', base: '#fdefd0', mid: '#f3dcb0', dark: '#dcb984', line: '#b58a53' };
export const gold = { light: '#fff3b8', base: '#ffcf5a', mid: '#f5a93a', dark: '#b8681f', line: '#6e3a1c' };
export const wood = { light: '#d99a62', base: '#b3713f', dark: '#7f4a2b', line: '#4a2a20' };
export const steel = { light: '#f2f7ff', base: '#c3cfe6', mid: '#93a3c8', dark: '#5f6c98', line: '#333a63' };
export const blue = '#4f9df0';
export const orange = '#ff9d3d';
export const green = '#6cc94f';
export const red = '#f0564a';
export const grey = '#a9b3c4';
export const purple = '#a76cf0';
export const pink = '#ff86b4';
export const cyan = '#43d3dc';
export const skin = '#ffdfc4';

/** Qualities 1 to 9, as names are written in them. The last three are trimmed with gold, the ninth has all colours. */
export const quality = [
  '',
  '#e4e2dc',
  '#ffdf45',
  '#b76df0',
  '#5b5670',
  '#f45f55',
  '#ff9a35',
  '#ffc52b',
  '#48dbe8',
  '#ff86c0',
];
export const rainbow = ['#ff7d7d', '#ffc04f', '#fff07a', '#7fe58a', '#62c8ff', '#c792ff'];

export function mix(a: string, b: string, share: number): string {
  const [x, y] = [a, b].map((colour) => Number.parseInt(colour.slice(1, 7), 16));
  const part = (shift: number) => {
    const [p, q] = [(x >> shift) & 255, (y >> shift) & 255];
    return Math.round(p + (q - p) * share) << shift;
  };
  return `#${(part(16) | part(8) | part(0)).toString(16).padStart(6, '0')}`;
}

/** Light is warm and shade is violet, so that everything looks lit by one sun. */
export const tint = (colour: string, share: number) => mix(colour, '#fff8e0', share);
export const shade = (colour: string, share: number) => mix(colour, '#2b1858', share);
/** The same colour, see-through. */
export const clear = (colour: string, alpha: number) =>
  colour.slice(0, 7) +
  Math.round(alpha * 255)
    .toString(16)
    .padStart(2, '0');
