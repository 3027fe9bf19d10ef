import { UserObj } from 'com/game/model/UserObj';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { LocalStorage } from 'engine';
import { Operation } from '../constant/ArenaConst';

export function countDefences(records: readonly { operation: number }[] | null | undefined): number {
  return records?.filter(({ operation }) => operation === Operation.DEFENCE).length ?? 0;
}

/** Remembers on the device how many defences of a log the player has seen, and lights a dot for further ones. */
export class SeenDefences {
  constructor(
    private readonly prefix: string,
    private readonly dot: string,
    private readonly count: () => number,
  ) {}

  private get key(): string {
    return `${this.prefix}${UserObj.ins.playerInfo.personId}`;
  }

  /** Only reading the log or the end of the mode puts the dot out. */
  updateDot(isModeOpen = true) {
    if (!isModeOpen) this.clearDot();
    else if ((Number(LocalStorage.getItem(this.key)) || 0) < this.count()) ReddotControl.ins.SetValue(this.dot, 1);
  }

  /** Stores the present count. */
  remember() {
    LocalStorage.setItem(this.key, String(this.count()));
  }

  markAsRead() {
    this.remember();
    this.clearDot();
  }

  private clearDot() {
    ReddotControl.ins.SetValue(this.dot, 0);
  }
}
