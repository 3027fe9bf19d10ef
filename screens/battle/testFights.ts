import { UIManager } from 'com/f1/ui/UIManager';
import type { play } from 'tests/play';

type Game = Awaited<ReturnType<typeof play>>;

const WIN_PANEL = 'sub.fightResult.FightResultWinPanel';
const FAILURE_PANEL = 'sub.common.view.CommonFailedPanel';

/** Plays the fight that is on, or about to begin, up to its result screen. */
export async function finishFight(game: Game, winPanel = WIN_PANEL): Promise<'won' | 'lost'> {
  const isOpen = (name: string) => UIManager.ins.getModuleIsOpen(name);
  await game.until(() => isOpen(winPanel) || isOpen(FAILURE_PANEL));
  return isOpen(winPanel) ? 'won' : 'lost';
}

export async function leaveResult(game: Game) {
  for (const name of [WIN_PANEL, FAILURE_PANEL]) UIManager.ins.closeModuleByName(name);
  await game.settle();
}
