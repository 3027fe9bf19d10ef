/*
 * Answers a background request with up to eight made-up players, built afresh from the game's own
 * list; nothing is stored.
 */
import { BackgroundVO, CM_LoadBackground, SM_LoadBackground } from 'com/zkProtocol/background';
import { feature, on } from '../../game/feature';
import { make } from '../../game/make';
import type { Player } from '../../game/Player';
import { looksOf } from '../profile/looks';

const WALKING = 31107;
const BUSY_STREET = 31106;
/** How many made-up players walk about in the main scene. */
const WALKERS = 8;

export default feature({
  functions: [WALKING, BUSY_STREET],
  answers: [on(CM_LoadBackground, sendWalkers)],
});

function sendWalkers(_: CM_LoadBackground, player: Player) {
  // A negative start counts from the end, so these are the last eight in the list, or all of them
  // if there are fewer.
  const walkers = player.game.players.madeUp.slice(-WALKERS);
  const serverId = player.state.server;
  player.send(SM_LoadBackground, {
    list: walkers.map((walker) => make(BackgroundVO, { ...looksOf(walker), serverId })),
  });
}
