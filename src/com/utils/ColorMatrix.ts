import { DynamicMatrix } from './DynamicMatrix';

/** How much of the light is red, green and blue. */
const LUMINANCE = [0.3086, 0.6094, 0.082];

/** The hue rotation of the web's colour matrix filter: what all rows have, a part for the cosine, one for the sine. */
const HUE = [0.213, 0.715, 0.072];
const HUE_COS = [
  [0.787, -0.715, -0.072],
  [-0.213, 0.285, -0.072],
  [-0.213, -0.715, 0.928],
];
const HUE_SIN = [
  [-0.213, -0.715, 0.928],
  [0.143, 0.14, -0.283],
  [-0.787, 0.715, 0.072],
];

/**
 * Colour effects as a matrix. Rows give red, green, blue and alpha out of these four; the last column is added, from 0
 * to 255. Each setter writes only its own entries: to join effects, multiply their matrices.
 */
export class ColorMatrix extends DynamicMatrix {
  constructor() {
    super(5, 5);
    this.LoadIdentity();
  }

  SetBrightnessMatrix(brightness: number) {
    for (let row = 0; row < 3; row++) this.SetValue(row, 4, brightness);
  }

  /** 127 changes nothing. */
  SetContrastMatrix(contrast: number) {
    for (let row = 0; row < 3; row++) {
      this.SetValue(row, row, contrast / 127);
      this.SetValue(row, 4, (127 - contrast) / 2);
    }
  }

  /** 0 is grey, 1 changes nothing. */
  SetSaturationMatrix(saturation: number) {
    this.setColors((row, column) => LUMINANCE[column] * (1 - saturation) + (row === column ? saturation : 0));
  }

  /** Turns all colours by an angle in degrees. */
  SetHueMatrix(degrees: number) {
    const angle = (degrees * Math.PI) / 180;
    const [cos, sin] = [Math.cos(angle), Math.sin(angle)];
    this.LoadIdentity();
    this.setColors((row, column) => HUE[column] + cos * HUE_COS[row][column] + sin * HUE_SIN[row][column]);
  }

  /** The 20 numbers of a colour filter. */
  GetFlatArray(): number[] | null {
    return this.m_matrix && this.m_matrix.slice(0, 4).flat();
  }

  private setColors(cell: (row: number, column: number) => number) {
    for (let row = 0; row < 3; row++) {
      for (let column = 0; column < 3; column++) this.SetValue(row, column, cell(row, column));
    }
  }
}
