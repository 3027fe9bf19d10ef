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

  setValue(value: number, style = 0, decimals = 2) {
    this.show(digitText(value, decimals), `skins/skins_num_style_${style}_`);
  }
}
