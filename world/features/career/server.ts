import { SM_CareerLoad, SM_CareerUpdate } from 'com/zkProtocol/career';
import { feature } from '../../game/feature';
import type { Player } from '../../game/Player';

declare module '../../game/feature' {
  interface Feature {
    /** Its best results, by the number of their record in the career. */
    career?: Record<number, (player: Player) => number>;
  }
}

export default feature({
  isEarly: true,
  tell: (player) => player.send(SM_CareerLoad, { careerMap: careerOf(player) }),
});

/** After a new best result. */
export function sendCareer(player: Player) {
  player.send(SM_CareerUpdate, { careerMap: careerOf(player) });
}

function careerOf(player: Player): Map<number, string> {
  const records = Object.entries(player.game.joined('career'));
  return new Map(records.map(([id, read]) => [Number(id), String(read?.(player))]));
}
