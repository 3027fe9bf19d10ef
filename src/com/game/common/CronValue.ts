import { Lan } from 'com/lan/Lan';

/** A time pattern such as "0 30 4 * * 2"; -1 stands for any value. */
export class CronValue {
  sec = -1;
  min = -1;
  hour = -1;
  dayOfMon = -1;
  mon = -1;
  /** 1 Monday to 7 Sunday; the text counts from Sunday. */
  dayOfWeek = -1;

  static parse(text: string): CronValue {
    const parts = text.split(' ');
    if (parts.length !== 6) throw new Error(Lan.getLan(10884, [text]));
    const [sec, min, hour, dayOfMon, mon, day] = parts.map((part) => (part === '*' ? -1 : Number.parseInt(part, 10)));
    const dayOfWeek = day === -1 ? -1 : day === 1 ? 7 : day - 1;
    return Object.assign(new CronValue(), { sec, min, hour, dayOfMon, mon, dayOfWeek });
  }
}
