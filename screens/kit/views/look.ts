import { displayFont, textFont } from 'com/utils/fonts';
import { AutoFitText, Image, type Sprite } from 'engine';
import type { Tone } from '../description';

/** Where blocks stand, which decides their sizes and colours. */
export interface Look {
  fontSize: number;
  colors: Record<Tone, string>;
  gap: number;
  tileSide: number;
  button: { width: number; height: number; fontSize: number };
  /** Tiles and buttons stand in the middle, or else at the left. */
  isCentred: boolean;
}

const ON_PAPER = { usual: '#5b4636', heading: '#b4632a', faint: '#94795a', good: '#2f8f3c', bad: '#d0402f' };
const ON_GLASS = { usual: '#ffffff', heading: '#ffe08a', faint: '#c9d2e6', good: '#9cff9c', bad: '#ff9c8a' };

const page: Look = {
  fontSize: 22,
  colors: ON_PAPER,
  gap: 8,
  tileSide: 80,
  button: { width: 150, height: 48, fontSize: 20 },
  isCentred: true,
};

export const looks = {
  page,
  footer: { ...page, button: { width: 176, height: 58, fontSize: 24 } },
  card: {
    ...page,
    fontSize: 18,
    gap: 4,
    tileSide: 62,
    button: { width: 124, height: 45, fontSize: 20 },
    isCentred: false,
  },
  glass: { ...page, colors: ON_GLASS, tileSide: 62 },
} satisfies Record<string, Look>;

export const DIM = 0.5;
export { displayFont, textFont };

/** One line that shrinks to its width, and is cut off where that does not suffice. */
export class FittedText extends AutoFitText {
  protected override $minFontSize = 11;

  constructor(align: AutoFitText['align'] = 'left') {
    super();
    this.font = displayFont;
    this.align = align;
    this.valign = 'middle';
    this.overflow = 'scroll';
    this.autoChangeFontSize = true;
  }

  write(text: string | number, fontSize: number, color: string): this {
    this.text = String(text);
    this.fontSize = fontSize;
    this.color = color;
    return this;
  }
}

export function place(part: Sprite, x: number, y: number, width: number, height: number) {
  part.pos(x, y);
  part.setSize(width, height);
}

export function stretched(skin: string, inset: number): Image {
  const image = new Image(skin);
  image.sizeGrid = [inset, inset, inset, inset].join(',');
  return image;
}

export class Dot extends Image {
  constructor() {
    super('skins/skins_red.png');
    this.setSize(22, 23);
  }

  /** At the upper right corner of something that wide. */
  show(isShown: boolean | undefined, width: number) {
    this.visible = Boolean(isShown);
    this.pos(width - 17, -4);
  }
}
