import { ReddotConst } from 'com/game/reddot/ReddotConst';

/** Paths of the red dots that functions show in the list of a button, by function type. */
export const cellDots: Readonly<Record<number, readonly string[] | undefined>> = {
  30: [ReddotConst.BAG],
  1021: [ReddotConst.ARENA_NORMAL, ReddotConst.ARENA_TUGWAR, ReddotConst.ARENA_NORMAL_COPY],
  1110: [ReddotConst.FOREST_ICON],
  1209: [ReddotConst.KFLadder],
  1211: [ReddotConst.NineExamination],
  1278: ['RaceTower'],
  1294: [ReddotConst.PEAK_MATCH],
  1295: [ReddotConst.BEST_RANK],
};
