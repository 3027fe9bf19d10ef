import type { long } from 'com/common/connect/utils/long';
import { UserObj } from 'com/game/model/UserObj';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { LocalStorage } from 'engine';
import { Operation } from '../constant/ArenaConst';

/** The log of the peak match tells no times. */
type Defence = { time: long } | { isAttack: boolean };

/** Null while no log has come. */
export function defencesIn<Fight extends { operation: number }>(log: readonly Fight[] | undefined): Fight[] | null {
  return log?.length ? log.filter(({ operation }) => operation === Operation.DEFENCE) : null;
}

/** Remembers on the device which defences of a log the player has seen, and lights a dot for further ones. */
export class SeenDefences {
  constructor(
    private readonly prefix: string,
    private readonly dot: string,
    private readonly defences: () => readonly Defence[] | null,
  ) {}

  private get key(): string {
    return `${this.prefix}${UserObj.ins.playerInfo.personId}`;
  }
  /** Of the newest one. A full log drops an old defence for each new one, so that their number tells nothing. */
  private get timeKey(): string {
    return `${this.key}Time`;
  }

  /** Only reading the log or the end of the mode puts the dot out. */
  updateDot(isModeOpen = true) {
    if (!isModeOpen) return this.clearDot();
    const defences = this.defences();
    if (!defences) return;
    const seen = Number(LocalStorage.getItem(this.key)) || 0;
    const seenUntil = Number(LocalStorage.getItem(this.timeKey) ?? Number.POSITIVE_INFINITY);
    if (defences.length > seen || newest(defences) > seenUntil) ReddotControl.ins.SetValue(this.dot, 1);
    else if (defences.length < seen) this.remember();
  }

  /** Stores what the log holds at present. */
  remember() {
    const defences = this.defences() ?? [];
    LocalStorage.setItem(this.key, String(defences.length));
    LocalStorage.setItem(this.timeKey, String(newest(defences)));
  }

  markAsRead() {
    this.remember();
    this.clearDot();
  }

  private clearDot() {
    ReddotControl.ins.SetValue(this.dot, 0);
  }
}

/** When the last one was fought; 0 if that is not known. */
function newest(defences: readonly Defence[]): number {
  return Math.max(0, ...defences.map((defence) => ('time' in defence ? defence.time.toNumber() : 0)));
}
