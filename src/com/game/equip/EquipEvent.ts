import { Event } from 'engine';

const changeEvents: string[] = [];

/** Names of the events that `EquipControl` raises. */
export class EquipEvent extends Event {
  /** The piece of the slot changed, or what it can be raised to. */
  static getEvent_ON_EQUIP_CHANGE(slot: number): string {
    changeEvents[slot] ??= `on_equip_change_${slot}`;
    return changeEvents[slot];
  }
}
