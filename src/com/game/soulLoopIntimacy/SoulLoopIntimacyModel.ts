import { EventDispatcher, pending, single } from 'engine';

/** How well the player knows the soul ring of each slot. Raises "UPDATE_RED" and the slot. */
export class SoulLoopIntimacyModel extends EventDispatcher {
  static get ins() {
    return single(SoulLoopIntimacyModel);
  }
  static getRedEvenName(slot: number): string {
    return `UPDATE_RED${slot}`;
  }

  getLvByType(_slot: number): number {
    return pending('SoulLoopIntimacyModel.getLvByType') ?? 0;
  }
  /** The ring's effect at a level. */
  getEffUrlByIndex(_slot: number, _level: number): string | null {
    return pending('SoulLoopIntimacyModel.getEffUrlByIndex') ?? null;
  }
}
