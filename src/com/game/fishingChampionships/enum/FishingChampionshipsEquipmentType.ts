import { Lan } from 'com/lan/Lan';

const NAMES: Record<number, number | undefined> = { 1: 141280183, 2: 141280184, 3: 141280185 };

export class FishingChampionshipsEquipmentType {
  static readonly FISHING_LINE = 1;
  static readonly FISHHOOK = 2;
  static readonly FISH_DROP = 3;

  static getChName(type: number): string {
    const name = NAMES[type];
    return name === undefined ? '' : Lan.getLan(name);
  }
}
