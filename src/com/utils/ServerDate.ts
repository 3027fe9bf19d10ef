const zone = 8 * 3_600_000;

/** The server's calendar and wall clock at an instant: UTC+8 without daylight saving, wherever the device is. */
export class ServerDate {
  /** Its UTC fields are the server's. */
  private readonly clock: Date;

  /** @param time milliseconds since the Unix epoch */
  constructor(time: number) {
    this.clock = new Date(time + zone);
  }

  /** A date as tables write it: year, month and day, then perhaps the time, parted by anything. */
  static parse(text: string): ServerDate {
    const [year, month = 1, ...rest] = (text.match(/\d+/g) ?? []).map(Number);
    const [day = 1, hour = 0, minute = 0, second = 0] = rest;
    return new ServerDate(Date.UTC(year, month - 1, day, hour, minute, second) - zone);
  }

  get time(): number {
    return this.clock.getTime() - zone;
  }
  get year(): number {
    return this.clock.getUTCFullYear();
  }
  /** 1 to 12. */
  get month(): number {
    return this.clock.getUTCMonth() + 1;
  }
  get day(): number {
    return this.clock.getUTCDate();
  }
  get hour(): number {
    return this.clock.getUTCHours();
  }
  get minute(): number {
    return this.clock.getUTCMinutes();
  }
  get second(): number {
    return this.clock.getUTCSeconds();
  }
  get millisecond(): number {
    return this.clock.getUTCMilliseconds();
  }

  /** 0 Sunday to 6 Saturday. */
  get weekday(): number {
    return this.clock.getUTCDay();
  }
  /** 1 Monday to 7 Sunday, as schedules count. */
  get weekdayFromMonday(): number {
    return this.weekday || 7;
  }
  /** 1 Sunday to 7 Saturday, as the tables of scan times and of the race tower count. */
  get weekdayFromSunday(): number {
    return this.weekday + 1;
  }

  /** The same day at another time. */
  at(hour: number, minute = 0, second = 0, millisecond = 0): ServerDate {
    return new ServerDate(new Date(this.clock).setUTCHours(hour, minute, second, millisecond) - zone);
  }
}
