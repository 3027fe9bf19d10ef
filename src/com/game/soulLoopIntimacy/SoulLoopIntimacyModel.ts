/*
 * Keeps the intimacy level of each slot and tells the screens when one changes. A full message
 * replaces all levels, a level-up sets one. Dots take a detour: the model asks
 * `SoulLoopIntimacyRed`, which raises the slot's red event back on this model, and listeners then
 * work the dot out from the levels here. So levels must be stored before any event goes out.
 */
import { ResourceNames } from 'com/game/staticdata/ResourceNames';
import type { SM_SoulLoopIntimacyInfo, SM_SoulLoopIntimacyLevelUp } from 'com/zkProtocol/soulloopintimacy';
import { EventDispatcher, single } from 'engine';
import { SoulLoopIntimacyCfg } from './SoulLoopIntimacyCfg';
import { SoulLoopIntimacyRed } from './SoulLoopIntimacyRed';

type LevelEvent = `UPDATE_INFO${number}`;
type RedEvent = `UPDATE_RED${number}`;

/** How well the player knows the soul ring of each slot. "UPDATE_INFO" without a slot means all of them. */
export class SoulLoopIntimacyModel extends EventDispatcher<'UPDATE_INFO' | LevelEvent | RedEvent> {
  static get ins() {
    return single(SoulLoopIntimacyModel);
  }
  static getRedEvenName(slot: number): RedEvent {
    return `UPDATE_RED${slot}`;
  }
  static getEvenName(slot: number): LevelEvent {
    return `UPDATE_INFO${slot}`;
  }

  private levels = new Map<number, number>();

  setInfo({ soulLoopIntimacyVO }: SM_SoulLoopIntimacyInfo) {
    // Copies the entries, so later level-ups leave the message alone. A missing map gives an empty
    // one, and slots not in it fall back to level 0.
    this.levels = new Map(soulLoopIntimacyVO?.levelMap);
    this.event('UPDATE_INFO');
    SoulLoopIntimacyRed.ins.updateRed();
  }
  updateLvMap({ index, level }: SM_SoulLoopIntimacyLevelUp) {
    this.levels.set(index, level);
    // Only this slot's dot is told, as `UPDATE_RED3` for slot 3, and before its level event.
    this.updateRed(index);
    this.event(SoulLoopIntimacyModel.getEvenName(index));
  }
  updateRed(slot: number) {
    SoulLoopIntimacyRed.ins.updateRedByIndex(slot);
  }

  getLvByType(slot: number): number {
    return this.levels.get(slot) ?? 0;
  }
  /** The ring's effect at a level. */
  getEffUrlByIndex(slot: number, level: number): string | null {
    const row = SoulLoopIntimacyCfg.ins.getCfgByTypeAndLv(slot, level);
    // Null when the table has no row for that slot and level.
    return row && ResourceNames.getEffectUrl(row.effect);
  }
}
