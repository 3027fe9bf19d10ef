import type { Play } from 'tests/play';
import { onScreen } from '../kit/testBoard';

/** Taps something on a board, and waits for what follows. */
export async function tapOn(game: Play, board: string, label: string, row?: string | number) {
  onScreen(board).tap(label, row);
  await game.settle();
}
