import { UserObj } from 'com/game/model/UserObj';
import { LocalStorage } from 'engine';
import { getServerTimeMS } from './toolkit/clock';

/** Remembers on the device that a player has done something today: by the server's clock, in the device's calendar. */
export class DayMark {
  constructor(
    private readonly prefix: string,
    private readonly format = { hasYear: true },
  ) {}

  /** Where the mark of the present player is stored. */
  get key(): string {
    return `${this.prefix}${UserObj.ins.playerInfo.personId}`;
  }

  get isSet(): boolean {
    return LocalStorage.getItem(this.key) === today(this.format.hasYear);
  }

  set() {
    LocalStorage.setItem(this.key, today(this.format.hasYear));
  }
}

/** The month counts from 0, as in the marks that devices already hold. */
function today(hasYear: boolean): string {
  const date = new Date(getServerTimeMS());
  const day = `${date.getMonth()}_${date.getDate()}`;
  return hasYear ? `${date.getFullYear()}_${day}` : day;
}
