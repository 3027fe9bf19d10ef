import { DungeonControl } from 'com/game/dungeon/control/DungeonControl';
import { TreasureBoxControl } from 'com/game/treasureBox/control/TreasureBoxControl';
import type { Play } from 'tests/play';
import { expect } from 'vitest';
import { isInDungeon } from 'world/features/battle/challenge';
import { onScreen } from '../kit/testBoard';

/** Taps something on a board, and waits for what follows. */
export async function tapOn(game: Play, board: string, label: string, row?: string | number) {
  onScreen(board).tap(label, row);
  await game.settle();
}

/** Neither side is in a dungeon, and the next box opens. */
export async function expectBackHome(game: Play) {
  expect([DungeonControl.ins.curDungeonBase, isInDungeon(game.player)]).toEqual([null, false]);
  const opened = () => game.player.state.tasks.deeds.OPEN_BOX ?? 0;
  const before = opened();
  TreasureBoxControl.ins.openBox(1);
  await game.until(() => opened() > before);
}
