import { EventDispatcher, single } from 'engine';

/** Excellent attributes whose values are percentages. */
// biome-ignore format: a table is easier to read with several numbers on a line
const percentages = [
  7, 11, 20, 21, 22, 23, 24, 26, 27, 28, 30, 31, 32, 34, 37, 39, 40, 41, 42, 43, 44, 45, 46, 47, 48, 49, 50, 51, 52, 54,
  55,
];

export class RoleEquipModel extends EventDispatcher {
  static get ins() {
    return single(RoleEquipModel);
  }

  /** 1 for each attribute that is one. */
  static readonly PERCENTEXC: readonly number[] = Array.from({ length: 59 }, (_, id) =>
    percentages.includes(id) ? 1 : 0,
  );
}
