import { playLasting } from 'com/game/equip/equipLook';
import { Box, ColorFilter, Image } from 'engine';

/** Tint of the lights that come on top of the first. */
const extraColor = [63 / 255, 0.8, 220 / 255];
const extraAlpha = 0.8;

/** Light that flows over the icon of an enhanced piece, within its shape. It lies around the icon's middle. */
export class FlowLight extends Box {
  declare private shape: Image;

  protected override $initFields() {
    super.$initFields();
    // Light adds to the icon. A filter that took its alpha away for that would leave nothing to see.
    this.blendMode = 'add';
    this.shape = new Image();
    this.shape.anchorX = 0.5;
    this.shape.anchorY = 0.5;
    this.mask = this.shape;
  }

  /** Layer 0 takes a colour, red, green and blue up to 1; the layers 1 and 2 have their own. */
  play(layer: number, { skin, width, height }: Image, color: readonly number[] = extraColor) {
    const [red, green, blue] = color;
    this.shape.skin = skin;
    this.shape.setSize(width, height);
    this.alpha = layer > 0 ? extraAlpha : 1;
    // biome-ignore format: a table
    this.filters = [
      new ColorFilter([red, 0, 0, 0, 0, 0, green, 0, 0, 0, 0, 0, blue, 0, 0, 0, 0, 0, 1, 0]),
    ];
    playLasting(this, `art/res/equip/flow/${layer}.json`);
  }
}
