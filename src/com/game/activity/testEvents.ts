/*
 * Gives tests of activity events a running game that is already at the event's screen, with
 * helpers to read it, tap it, finish tasks and buy packs. Each helper that acts waits until the
 * game has settled and the red dots have followed, so a test can check the result right after
 * awaiting it.
 */
import { GameMenuModel } from 'com/game/mainview/gamemenu/GameMenuModel';
import { GameMenuType } from 'com/game/mainview/gamemenu/GameMenuType';
import { MallControl } from 'com/game/mall/control/MallControl';
import { onScreen } from 'screens/kit/testBoard';
import { play } from 'tests/play';
import { packId } from 'world/features/activities/rows';
import { count } from 'world/features/task/server';

export const LAST_DAY = 'time +4d';
/** Numbered dots follow within this time. */
export const DOT_MS = 300;

export const isRed = (functionId: number) => GameMenuModel.ins.getRed(functionId) > 0;
export const isHidden = (functionId: number) => GameMenuType.ins.checkIsNeedCloseBtn(functionId);

/** A player of level 15 at the screen of an event. */
export async function atEvent(functionId: number, panel: string, ...commands: string[]) {
  const game = await play('level 15', `event ${functionId}`, ...commands, { language: 'en' });
  // Lets the dots catch up with the starting commands before the screen opens.
  await game.pass(DOT_MS);
  await game.open(functionId);
  const rest = async () => {
    await game.settle();
    await game.pass(DOT_MS);
  };
  return {
    game,
    rest,
    // A function rather than a value, so each call reads the screen as it is then.
    text: () => onScreen(panel).text,
    async tap(label: string, row?: string | number) {
      onScreen(panel).tap(label, row);
      await rest();
    },
    async finishTasks() {
      count(game.player, 'OPEN_BOX', 20);
      count(game.player, 'SELL', 20);
      await rest();
    },
    async buy(activityId: number, ...packs: number[]) {
      // The packs are numbers within the activity, which packId turns into mall ids. Each is
      // bought once, so a repeated number buys again, and the wait follows after the last one.
      for (const pack of packs) MallControl.ins.mallBuy(packId(activityId, pack), 1, activityId);
      await rest();
    },
  };
}
