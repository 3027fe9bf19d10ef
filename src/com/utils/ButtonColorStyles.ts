/**
 * Holds the text and outline colours of button labels by style name. Both getters go through one
 * lookup, so for a given name they read the same entry.
 */
interface LabelStyle {
  /** Of the states normal, over, pressed and disabled. */
  colors: string;
  outline: string;
}

/** Label colours of plain buttons. */
export class ButtonColorStyles {
  /**
   * `normal` has to stay in the table, because it is the fallback for names that are not there.
   * Its text turns '#2e2e2e' only in the fourth state, disabled.
   */
  static readonly colorData: Readonly<Record<string, LabelStyle>> = {
    gray: { colors: '#adaaa3,#adaaa3,#adaaa3,#adaaa3', outline: '#2e2e2e' },
    red: { colors: '#fefefe,#989898,#989898,#989898', outline: '#623807' },
    green: { colors: '#fff3d5,#999280,#999280,#999280', outline: '#35430f' },
    yellow: { colors: '#fff3d5,#999280,#999280,#999280', outline: '#5b3406' },
    normal: { colors: '#fff3d5,#ae924e,#ae924e,#2e2e2e', outline: '#35430f' },
  };

  static getColorByStyle(name: string): string {
    return styleOf(name).colors;
  }
  static getStrokeColorByStyle(name: string): string {
    return styleOf(name).outline;
  }
}

function styleOf(name: string): LabelStyle {
  return ButtonColorStyles.colorData[name] ?? ButtonColorStyles.colorData.normal;
}
