import { ToolKit } from 'com/utils/ToolKit';
import { ZkUtil } from 'com/utils/ZkUtil';
import { Image, loader, Sprite, type Texture } from 'engine';

/** Names of the pictures that are no digits. */
const glyphNames: Readonly<Record<string, string>> = {
  '.': 'dian',
  K: 'q',
  T: 'wy',
  B: 'sy',
  E: 'yi',
  M: 'bw',
  W: 'wan',
  '-': 'dec',
  '+': 'plus',
};

/** A number with a letter for its unit, one character a picture. */
export function digitText(value: number, decimals = 2): string {
  return ToolKit.getTransPicNumber(ZkUtil.formatNum(value, false, decimals));
}

/** Pictures of characters in a row, each centred on the tallest. */
export class DigitRow extends Sprite {
  /** `missingWidth` is the room for a picture that has not come yet. */
  constructor(
    private readonly gap: number,
    private readonly missingWidth = 0,
  ) {
    super();
  }

  /** `path` is the beginning of the pictures' addresses. */
  show(text: string, path: string) {
    this.clear();
    const addressOf = (character: string) => `${path}${glyphNames[character] ?? character}.png`;
    const pictures = [...text].map((character) => this.addChild(new Image(addressOf(character))));
    // Runs again for each picture that comes late, as it had no size before.
    const lineUp = () => {
      const tallest = Math.max(heightOf(addressOf('W')), ...pictures.map(({ height }) => height));
      let x = 0;
      for (const picture of pictures) {
        picture.pos(x, (tallest - picture.height) / 2);
        x += (picture.width || this.missingWidth) + this.gap;
      }
      this.width = Math.max(x - this.gap, 0);
    };
    lineUp();
    for (const picture of pictures) if (!picture.source) picture.once('loaded', this, lineUp);
  }

  clear() {
    for (const picture of [...this._children]) picture.destroy();
    this.width = 0;
  }
}

function heightOf(url: string): number {
  return (loader.getRes(url) as Texture | null)?.height ?? 0;
}
