import { Box, Sprite } from 'engine';

const SETTINGS = {
  /** "Rect" or "Circle"; any other shape shows nothing. */
  maskType: 'Rect',
  /** The rectangle's corner or the circle's centre. */
  maskOffsetX: 0,
  maskOffsetY: 0,
  /** Degrees. */
  maskRotate: 0,
  /** Width or radius; -1: as wide as the box. */
  maskVal1: -1,
  /** Height; -1: as high as the box. */
  maskVal2: -1,
};
type Settings = typeof SETTINGS;

export interface MaskBox extends Settings {}

/** A box that a rectangle or a circle cuts out. It has no mask until one of the settings changes. */
export class MaskBox extends Box {
  declare private $settings: Settings;

  protected override $initFields() {
    super.$initFields();
    this.$settings = { ...SETTINGS };
  }

  /** Makes the mask anew, in the box's present size. */
  update() {
    const { maskType, maskOffsetX: x, maskOffsetY: y, maskRotate, maskVal1, maskVal2 } = this.$settings;
    const mask = this.mask ?? new Sprite();
    mask.graphics.clear();
    if (maskType === 'Rect') {
      const width = maskVal1 === -1 ? this.width : maskVal1;
      const height = maskVal2 === -1 ? this.height : maskVal2;
      mask.graphics.drawRect(x, y, width, height, '#ff0000');
    } else if (maskType === 'Circle') {
      mask.graphics.drawCircle(x, y, maskVal1 === -1 ? this.width / 2 : maskVal1, '#ff0000');
    }
    mask.rotation = maskRotate;
    this.mask = mask;
  }

  static {
    for (const name of Object.keys(SETTINGS) as (keyof Settings)[]) {
      Object.defineProperty(MaskBox.prototype, name, {
        get(this: MaskBox) {
          return this.$settings[name];
        },
        set(this: MaskBox, value: never) {
          if (value === this.$settings[name]) return;
          this.$settings[name] = value;
          this.update();
        },
      });
    }
  }
}
