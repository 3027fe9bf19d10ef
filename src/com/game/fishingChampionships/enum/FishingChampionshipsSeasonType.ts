import { Lan } from 'com/lan/Lan';

const NAMES: Record<number, number | undefined> = { 1: 141280179, 2: 141280180, 3: 141280181, 4: 141280182 };

export class FishingChampionshipsSeasonType {
  static readonly SEASON_SPRING = 1;
  static readonly SEASON_SUMMER = 2;
  static readonly SEASON_AUTUMN = 3;
  static readonly SEASON_WINTER = 4;

  static getChName(season: number): string | undefined {
    const name = NAMES[season];
    return name === undefined ? undefined : Lan.getLan(name);
  }
  static nextSeason(season: number): number {
    return (season % FishingChampionshipsSeasonType.SEASON_WINTER) + 1;
  }
}
