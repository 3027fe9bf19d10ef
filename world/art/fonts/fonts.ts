import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import subsetFont from 'subset-font';
import { joinFonts } from './truetype';

const require = createRequire(import.meta.url);

/** Both Chinese faces claim a few Thai letters that they do not have. */
const isThai = (code: number) => code >= 0xe01 && code <= 0xe5b;

/** The rounded face sets commas and stops in the middle, as Taiwan does; most of our texts are simplified Chinese. */
const isPunctuation = (code: number) => (code >= 0x3000 && code < 0x3020) || (code >= 0xff00 && code < 0xffef);

/** Chinese sets the dots of "…" in the middle of the line, English at its foot. */
const isEllipsis = (code: number) => code === 0x2026;

/** Open typefaces in order of preference: a rounded Chinese one, then what it lacks or draws less well. */
const sources = [
  { name: 'chiron-goround-tc', isChinese: true, leaves: (code: number) => isThai(code) || isPunctuation(code) },
  { name: 'noto-sans-sc', isChinese: true, leaves: isThai },
  { name: 'noto-sans-thai', isChinese: false, leaves: () => false },
];

/** The settings name each language in its own letters. */
const LANGUAGE_NAMES = '简体中文';

/** The Latin alphabet with signs; in a whole font also the two common Chinese sets, Vietnamese and Thai. */
function wantedCharacters(isWhole: boolean): Set<number> {
  const wanted = new Set([...LANGUAGE_NAMES].map((letter) => letter.charCodeAt(0)));
  const add = (from: number, to: number) => {
    for (let code = from; code <= to; code++) wanted.add(code);
  };
  const addTable = (encoding: string, first: number, last: number, lowest: number) => {
    const decoder = new TextDecoder(encoding);
    for (let high = first; high <= last; high++) {
      for (let low = lowest; low <= 0xfe; low++) {
        const text = decoder.decode(Uint8Array.of(high, low));
        if ([...text].length === 1 && text !== '\ufffd') wanted.add(text.codePointAt(0) as number);
      }
    }
  };
  if (isWhole) {
    addTable('gb2312', 0xb0, 0xf7, 0xa1);
    addTable('big5', 0xa4, 0xc6, 0x40);
    add(0x1a0, 0x1b0);
    add(0x300, 0x323);
    add(0x1ea0, 0x1ef9);
    add(0xe01, 0xe5b);
  }
  add(0x20, 0x17f);
  add(0x2010, 0x2044);
  add(0x2103, 0x2122);
  add(0x2190, 0x2199);
  add(0x2200, 0x22ff);
  add(0x2460, 0x2473);
  add(0x25a0, 0x26ff);
  add(0x3000, 0x303f);
  add(0xff00, 0xffef);
  return wanted;
}

function* codesOf(ranges: string) {
  for (const range of ranges.split(',')) {
    const [from, to = from] = range
      .replace('U+', '')
      .split('-')
      .map((text) => Number.parseInt(text, 16));
    for (let code = from; code <= to; code++) yield code;
  }
}

/** Builds one font file of the given weight with every character that the game shows, or that English needs. */
export async function buildFont(family: string, weight: number, isWhole: boolean): Promise<Uint8Array> {
  const wanted = wantedCharacters(isWhole);
  const parts: Uint8Array[] = [];
  for (const { name, isChinese, leaves } of sources) {
    const folder = `@fontsource-variable/${name}`;
    const files: Record<string, string> = JSON.parse(readFileSync(require.resolve(`${folder}/unicode.json`), 'utf8'));
    for (const [key, covered] of Object.entries(files)) {
      const isLeft = (code: number) => leaves(code) || (isEllipsis(code) && isChinese && !isWhole);
      const codes = [...codesOf(covered)].filter((code) => !isLeft(code) && wanted.delete(code));
      if (!codes.length) continue;
      const file = `${folder}/files/${name}-${key.replace(/[[\]]/g, '')}-wght-normal.woff2`;
      const part = await subsetFont(readFileSync(require.resolve(file)), String.fromCodePoint(...codes), {
        targetFormat: 'truetype',
        variationAxes: { wght: weight },
        noHinting: true,
        dropTables: ['GSUB', 'GPOS', 'GDEF'],
      } as Parameters<typeof subsetFont>[2]);
      parts.push(part);
    }
  }
  return joinFonts(parts, family);
}
