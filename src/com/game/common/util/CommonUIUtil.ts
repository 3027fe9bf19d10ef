/*
 * Spells numbers in Chinese numerals from language entries, where the text of a digit lies at the
 * id `zero` plus that digit.
 */
import { Lan } from 'com/lan/Lan';

const zero = 644200010;

export class CommonUIUtil {
  /** A number below 1000 as Chinese numerals, "" for any other. Of fractions above 10 the whole digits count. */
  static GetChineseNum(number: number): string {
    if (!(number >= 0 && number < 1000) || (number < 10 && !Number.isInteger(number))) return '';
    const [hundreds, tens, units] = [100, 10, 1].map((unit) => numeral(Math.floor(number / unit) % 10));
    if (number < 10) return units;
    const [ten, hundred] = [Lan.getLan(644200020), Lan.getLan(644200031)];
    const end = number % 10 === 0 ? '' : units;
    if (number < 20) return ten + end;
    // 305 becomes 3, hundred, 0, 5: the zero stands without the word for ten. 300 drops the rest
    // altogether.
    const isWithoutTens = number % 100 < 10;
    const rest = (isWithoutTens ? tens : tens + ten) + end;
    if (number < 100) return rest;
    return hundreds + hundred + (number % 100 === 0 ? '' : rest);
  }
}

function numeral(digit: number): string {
  return Lan.getLan(zero + digit);
}
