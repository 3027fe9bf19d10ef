import { ClassUtils, type List, type Sprite } from 'engine';
import type { AppFieldBoxField, AppIFieldBoxFieldCustom } from './AppFieldBoxField';
import { drawOwnValue } from './fieldRow';

/** A range of numbers, written "1,2". */
export class AppRangeValueNumber implements AppIFieldBoxFieldCustom {
  begin = 0;
  end = 0;

  get randomValue(): number {
    const { begin, end } = this;
    return end >= begin ? begin + Math.random() * (end - begin) : end;
  }

  /** The value at a share of the way through the range, on which a sine wave of some height and number rides. */
  getRangeValue(share: number, height: number, waves: number): number {
    return this.begin + (this.end - this.begin) * share + Math.sin(2 * Math.PI * waves * share) * height;
  }

  /** A text that is no range changes nothing; an empty one gives 0. */
  parseByString(text: string) {
    if (!text) this.begin = this.end = 0;
    const numbers = (text ?? '').split(',').map((part) => (part.trim() ? Number(part) : Number.NaN));
    if (numbers.length === 2 && !numbers.some(Number.isNaN)) [this.begin, this.end] = numbers;
    else console.error(`解析失败:${text}`);
  }

  toString(): string {
    return `${this.begin},${this.end}`;
  }

  onDraw(object: any, field: AppFieldBoxField, cell: Sprite, box: List) {
    drawOwnValue(this, object, field, cell, box);
  }
}

/** A value at birth, and its change over a life. Written "1,2|3,4". */
export class AppTimelifeValue implements AppIFieldBoxFieldCustom {
  readonly start = new AppRangeValueNumber();
  readonly timelife = new AppRangeValueNumber();

  parseByString(text: string) {
    if (!text) for (const range of [this.start, this.timelife]) range.begin = range.end = 0;
    const parts = (text ?? '').split('|');
    if (parts.length === 2) {
      this.start.parseByString(parts[0]);
      this.timelife.parseByString(parts[1]);
    } else console.error(`解析失败:${text}`);
  }

  toString(): string {
    return `${this.start}|${this.timelife}`;
  }

  onDraw(object: any, field: AppFieldBoxField, cell: Sprite) {
    drawOwnValue(this, object, field, cell, null);
  }
}
ClassUtils.register('app.animation.AppRangeValueNumber', AppRangeValueNumber);
ClassUtils.register('app.animation.AppTimelifeValue', AppTimelifeValue);
