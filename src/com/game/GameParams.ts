/**
 * Turns a yes-or-no state, such as whether a price can be paid, into text colours, and holds the
 * paths of some shared pictures. The setters write straight into the label they are given.
 * setCostColor and setTaskColor pick one of the shared pairs and pass it through setColor to
 * setTxtColor, which also sets the stroke width. setCostColor1 and setCostColor2 leave that width
 * as it was.
 */
interface ColoredLabel {
  color: string;
  stroke: number;
  strokeColor: string;
}

interface LabelColor {
  color: string;
  strokeColor: string;
}

/** Pictures and colours of prices and tasks. */
export class GameParams {
  static readonly DEFAULT_HEAD_URL = 'skins/skins_head.png';
  static readonly DIAMOND_SKIN = 'skins/i10121.png';
  static readonly COIN_SKIN = 'skins/i_hunjin.png';
  static readonly TOKEN_SKIN = 'skins/i_10012.png';

  static readonly COLOR_GREEN_LIGHT: LabelColor = { color: '#5ef553', strokeColor: '#165300' };
  static readonly COLOR_RED_LIGHT: LabelColor = { color: '#ff6464', strokeColor: '#4e0000' };
  static readonly COLOR_TASK_NORMAL: LabelColor = { color: '#ffffff', strokeColor: '#b46824' };

  static initColor() {}

  // `enough` tells whether the player can pay.
  static getCostColor(enough: boolean): string {
    return enough ? '#57EA57' : '#DE2524';
  }
  static getCostColor1(enough: boolean): string {
    return enough ? '#5EF553' : '#FFFFF2';
  }
  static getCostStrokeColor(enough: boolean): string {
    return enough ? '#2f8710' : '#b01616';
  }
  static setCostColor1(label: ColoredLabel, enough: boolean) {
    label.color = GameParams.getCostColor1(enough);
    label.strokeColor = enough ? '#2F8710' : '#9C0000';
  }
  static setCostColor2(label: ColoredLabel, enough: boolean) {
    Object.assign(label, costColor2(enough));
  }
  /** The same colours as markup around a text. */
  static setCostColor2Str(text: string | number, enough: boolean): string {
    // Takes the pair from the same helper as setCostColor2, so label and markup can't drift apart.
    // The markup carries no stroke width.
    const { color, strokeColor } = costColor2(enough);
    return `<font color ='${color}' style='strokeColor:${strokeColor}'>${text}</font>`;
  }
  static setCostColor(label: ColoredLabel, enough: boolean) {
    setColor(label, enough ? GameParams.COLOR_GREEN_LIGHT : GameParams.COLOR_RED_LIGHT);
  }
  static setTaskColor(label: ColoredLabel, done: boolean) {
    setColor(label, done ? GameParams.COLOR_GREEN_LIGHT : GameParams.COLOR_TASK_NORMAL);
  }
  /**
   * Overwrites all three fields, so a caller that leaves out the last two gets a black outline of
   * width 4, whatever the label had before.
   */
  static setTxtColor(label: ColoredLabel, color: string, stroke = 4, strokeColor = '#000000') {
    Object.assign(label, { color, stroke, strokeColor });
  }

  /**
   * Grades count from 0 and pictures from 1: grade 0 gives grade_1.png.
   */
  static getGradeImg(grade: number): string {
    return `art/res/title/grade_${grade + 1}.png`;
  }
}

function costColor2(enough: boolean): LabelColor {
  return enough ? { color: '#5EF553', strokeColor: '#165300' } : { color: '#FF6464', strokeColor: '#4E0000' };
}

function setColor(label: ColoredLabel, { color, strokeColor }: LabelColor) {
  // Names the width because the default of setTxtColor is 4, twice what these labels get.
  GameParams.setTxtColor(label, color, 2, strokeColor);
}
