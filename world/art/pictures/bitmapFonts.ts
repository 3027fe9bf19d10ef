/*
 * Draws the letters of a font as separate SVG pictures, then trims and packs them into one image
 * with an XML table of their places. Both steps need the same font, because offsets are worked out
 * from its size.
 */
import { encodePng, pack, trim } from '../build/pixels';
import { renderSvg } from '../build/raster';
import { textWidth, words } from '../kit/materials';
import { down, picture } from '../kit/svg';

/** Letters as pictures for text widgets, with a colour slope and an outline that plain text cannot have. */
export interface BitmapFont {
  size: number;
  letters: string;
  colours: string[];
  line: string;
}

export const bitmapFonts: Record<string, BitmapFont> = {
  'res/font/score': {
    size: 36,
    letters: '0123456789+-.,:/%×KMB万亿 ',
    colours: ['#fffdf0', '#ffe07a', '#ffb03a'],
    line: '#6a2f10',
  },
};

export const drawLetters = ({ size, letters, colours, line }: BitmapFont) =>
  [...letters].map((letter) => ({
    letter,
    svg: picture(size * 2, size * 2, () =>
      words(letter, size, size, size, { fill: down(...colours), line, width: size * 0.08 }),
    ),
  }));

export async function buildBitmapFont(
  { size }: BitmapFont,
  drawings: ReturnType<typeof drawLetters>,
): Promise<[string, Uint8Array]> {
  const lineHeight = Math.round(size * 1.2);
  const images = await Promise.all(
    drawings.map(async ({ letter, svg }) => ({ ...trim(await renderSvg(svg)), letter })),
  );
  const { pages, placed } = pack(images);
  const chars = placed.map(({ item, x, y }) => {
    // Letters are drawn around y = size, which becomes the middle of the line. At size 36 the line
    // is 43 high and starts at 14.5, so a letter whose ink begins at 20.5 gets an offset of 6.
    const above = item.y - (size - lineHeight / 2);
    // A space leaves no ink to measure, so its advance comes from the text width.
    const advance = item.letter === ' ' ? textWidth(' ', size) : item.width;
    return `<char id="${item.letter.codePointAt(0)}" x="${x}" y="${y}" width="${item.width}" height="${item.height}" xoffset="0" yoffset="${Math.round(above)}" xadvance="${Math.round(advance)}"/>`;
  });
  const xml = `<font><info size="${size}"/><common lineHeight="${lineHeight}"/><chars>\n${chars.join('\n')}\n</chars></font>\n`;
  return [xml, await encodePng(pages[0])];
}
