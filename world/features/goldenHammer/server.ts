/*
 * Turns opened boxes into steps on two ladders, the ship's after the hammer's, whose bonuses add
 * up in one attribute. The state holds just the number of activated steps for each ladder. That
 * number is the index of the next goal, and one less is the index of the bonus in force. Deeds
 * only refresh the client's progress; a step is taken when the client asks for it.
 */
import { CM_GoldenHammerLevelup, SM_GoldenHammerInfo } from 'com/zkProtocol/goldenhammer';
import { feature, on } from '../../game/feature';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { isOpen } from '../functions/server';
import { sendAttributes } from '../growth/server';
import { progressOf } from '../task/server';
import { EXPERIENCE_BONUS, HAMMER, SHIP } from './content';

declare module '../../game/feature' {
  interface PlayerState {
    /** The steps that are activated, by function. */
    hammerSteps: Record<number, number>;
  }
}

const DEED = 'OPEN_BOX';

export default feature({
  functions: [HAMMER, SHIP],
  fresh: () => ({ hammerSteps: { [HAMMER]: 0, [SHIP]: 0 } }),
  tell(player) {
    send(player, HAMMER);
    // The ship stays unmentioned until the hammer has no goal left.
    if (ladderOf(player) === SHIP) send(player, SHIP);
  },
  deed(player, deed) {
    const ladder = ladderOf(player);
    if (deed === DEED && isOpen(player, ladder) && nextGoal(player, ladder)) send(player, ladder);
  },
  answers: [
    on(CM_GoldenHammerLevelup, ({ funcId }, player) => {
      // The ship is refused while the hammer has goals. The inner need refuses a finished ladder,
      // because ladderOf still names the ship when that is complete too.
      need(funcId === ladderOf(player) && progressOf(player, DEED) >= need(nextGoal(player, funcId)));
      player.state.hammerSteps[funcId]++;
      // Clients read the new bonus when they hear of the step.
      sendAttributes(player);
      send(player, funcId);
      // Differs only right after the hammer's last step, when the client has to hear of the ship
      // for the first time.
      if (ladderOf(player) !== funcId) send(player, SHIP);
    }),
  ],
  attributes: (player) => ({ [EXPERIENCE_BONUS]: bonusOf(player, HAMMER) + bonusOf(player, SHIP) }),
});

/** The ship follows the hammer. */
function ladderOf(player: Player): number {
  return nextGoal(player, HAMMER) ? HAMMER : SHIP;
}

/** What the last activated step gives. */
function bonusOf({ game, state }: Player, funcId: number): number {
  // With no step the index is -1, which finds nothing and gives 0. After the hammer's second step
  // it is 1 and gives 1000, or 10%.
  return game.tables.row('GOLDENHAMMERRESOURCE', funcId)?.attrsValue?.[state.hammerSteps[funcId] - 1] ?? 0;
}

function nextGoal(player: Player, funcId: number): number | undefined {
  // Undefined once all steps are activated, which is how the others recognise a finished ladder.
  return goalsOf(player, funcId)[player.state.hammerSteps[funcId]];
}

function goalsOf({ game }: Player, funcId: number): readonly number[] {
  return game.tables.row('GOLDENHAMMERRESOURCE', funcId)?.conditionValue ?? [];
}

function send(player: Player, funcId: number) {
  // The last activated step counted from 0, so -1 stands for none. For the progress below, 25
  // boxes on the hammer are sent as 20, its last goal.
  const index = player.state.hammerSteps[funcId] - 1;
  // Clients show it beside the last goal, which it must not pass.
  const progress = Math.min(progressOf(player, DEED), ...goalsOf(player, funcId).slice(-1));
  player.send(SM_GoldenHammerInfo, { funcId, index, progress });
}
