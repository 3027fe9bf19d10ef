import { UserObj } from 'com/game/model/UserObj';
import { LocalStorage } from 'engine';
import { getServerTimeMS } from './toolkit/clock';

/** Remembers on the device that a player has done something today: by the server's clock, in the device's calendar. */
export class DayMark {
  constructor(private readonly prefix: string) {}

  /** Where the mark of the present player is stored. */
  get key(): string {
    return `${this.prefix}${UserObj.ins.playerInfo.personId}`;
  }

  get isSet(): boolean {
    return LocalStorage.getItem(this.key) === today();
  }

  set() {
    LocalStorage.setItem(this.key, today());
  }
}

/** The month counts from 0, as in the marks that devices already hold. */
function today(): string {
  const date = new Date(getServerTimeMS());
  return `${date.getFullYear()}_${date.getMonth()}_${date.getDate()}`;
}
