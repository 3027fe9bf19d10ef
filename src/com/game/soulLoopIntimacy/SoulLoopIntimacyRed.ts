import { pending, single } from 'engine';

export class SoulLoopIntimacyRed {
  static get ins() {
    return single(SoulLoopIntimacyRed);
  }

  /** The player can pay for the next level of the slot. */
  hasRedByIndex(_slot: number): boolean {
    return pending('SoulLoopIntimacyRed.hasRedByIndex') ?? false;
  }
}
