import { Lan } from 'com/lan/Lan';

/** Dungeon type → the text of its name. */
// biome-ignore format: a table
const NAME_TEXTS: Readonly<Record<number, number>> = {
  100: 13508, 200: 13509, 300: 13510, 400: 13511, 500: 13512, 600: 13513, 700: 13514, 900: 13515, 998: 13518,
  999: 13520, 1000: 13516, 1100: 13517, 1600: 13519, 2000: 13521, 2100: 13522, 2200: 13523, 2400: 13524,
  9998: 13525, 9999: 13525,
};

export class DungeonConst {
  /** Only some types have a name. */
  static GetDungeonName(dungeonType: number): string | null {
    return dungeonType in NAME_TEXTS ? Lan.getLan(NAME_TEXTS[dungeonType]) : null;
  }
}

/** A name that the feature screens may look up; the events are those of `DungeonControl`. */
export class DungeonEvent {}
