import { DigitRow, digitText } from './DigitRow';

const GAP = -4;

/** A battle score in picture digits. */
export class BattleScoreNumImg extends DigitRow {
  static getNumStr(value: number, decimals = 2): string {
    return digitText(value, decimals);
  }

  constructor() {
    super(GAP);
  }

  /** Takes the score and the style of its digits. */
  override setValue(value: any, style: any = 0, decimals = 2) {
    this.show(digitText(value, decimals), `skins/skins_num_style_${style}_`);
  }
}
