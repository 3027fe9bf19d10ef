/*
 * Lets a player fight the team of another player, then sends the result with the looks of both
 * sides.
 */
import { CM_DualStart, DuelVO, SM_DuelResult } from 'com/zkProtocol/duel';
import { feature, on } from '../../game/feature';
import { make } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { challenge } from '../battle/challenge';
import { DUEL_DUNGEON } from '../battle/content';
import { teamOf } from '../battle/teams';
import { rivalOf } from '../contests/rivals';
import { looksOf } from '../profile/looks';

export default feature({ answers: [on(CM_DualStart, duel)] });

/** It costs nothing and brings nothing. */
function duel({ target }: CM_DualStart, player: Player) {
  const rival = rivalOf(player, target);
  // Refuses a duel with oneself, which would otherwise put a team against itself.
  need(rival !== player);
  // Taken before the fight, so the result shows both sides as they were when it began.
  const [selfVO, targetVO] = [player, rival].map((side) => make(DuelVO, looksOf(side)));
  challenge(player, {
    dungeonType: DUEL_DUNGEON,
    enemy: teamOf(rival),
    settle: ({ result }) => player.send(SM_DuelResult, { selfVO, targetVO, result }),
  });
}
