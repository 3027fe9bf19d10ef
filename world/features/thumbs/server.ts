/*
 * Lets players like those who hold the first places of the score ranking, and reports the totals.
 * The ids a player has liked are kept in his own state and emptied at midnight, while the likes
 * received are summed in the shared state, which midnight leaves alone. An accepted like is
 * answered with the same two messages as a request for the list.
 */
import {
  CM_LoadThumbsTargetInfo,
  CM_ThumbsUp,
  SM_LoadThumbsUp,
  SM_ThumbsTargetInfo,
  ThumbsTargetVO,
  ThumbsVO,
} from 'com/zkProtocol/thumbs';
import { feature, on } from '../../game/feature';
import type { GameServer } from '../../game/GameServer';
import { make, toLong } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { scoreOf } from '../growth/server';
import { looksOf } from '../profile/looks';
import { ranking } from '../rank/server';
import { STATUES, THUMBS_FUNCTION } from './content';

declare module '../../game/feature' {
  interface PlayerState {
    /** The players liked today. */
    thumbsGiven: number[];
  }
  interface SharedState {
    /** By player. */
    thumbs: Record<number, number>;
  }
}

export default feature({
  functions: [THUMBS_FUNCTION],
  fresh: () => ({ thumbsGiven: [] }),
  shared: () => ({ thumbs: {} }),
  tell,
  midnight: (_, state) => (state.thumbsGiven = []),
  shows: (player) => ({ thumbsTotleCount: thumbsOf(player) }),
  answers: [on(CM_LoadThumbsTargetInfo, (_, player) => tell(player)), on(CM_ThumbsUp, like)],
});

function like({ targetId }: CM_ThumbsUp, player: Player) {
  const { game, state } = player;
  const id = targetId.toNumber();
  // The ranking is read again here, so a target who has dropped out of the first three since the
  // client got its list is refused. The second half limits a player to one like per target a day.
  need(best(game).some((target) => target.state.id === id) && !state.thumbsGiven.includes(id));
  state.thumbsGiven.push(id);
  // A player without an entry counts as 0, so the first like stores 1.
  game.shared.thumbs[id] = (game.shared.thumbs[id] ?? 0) + 1;
  tell(player);
}

function tell(player: Player) {
  const targetIds = player.state.thumbsGiven.map(toLong);
  player.send(SM_ThumbsTargetInfo, { targetVOS: best(player.game).map(toTarget) });
  player.send(SM_LoadThumbsUp, {
    vo: make(ThumbsVO, { thumbsTotleCount: thumbsOf(player), dailyCount: targetIds.length, targetIds }),
  });
}

function best(game: GameServer): Player[] {
  return ranking(game, scoreOf)
    .slice(0, STATUES)
    .map(({ player }) => player);
}

function thumbsOf({ game, state }: Player) {
  return toLong(game.shared.thumbs[state.id] ?? 0);
}

function toTarget(player: Player): ThumbsTargetVO {
  // The looks are spread in under their own names. Two of them are spelled differently in the
  // message and have to be copied over by hand.
  const looks = looksOf(player);
  const { rebirthLv: rebirthLevel, dezarType: deZarType } = looks;
  return make(ThumbsTargetVO, { ...looks, rebirthLevel, deZarType, thumbsupTimes: thumbsOf(player) });
}
