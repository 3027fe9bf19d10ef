/*
 * Lets a player give one item from his bag to another real player by mail. The client can first
 * ask whether the receiver is possible, and the gift itself checks that again.
 */
import type { long } from 'com/common/connect/utils/long';
import { CM_PresentedItem, CM_ReqCanPresented, SM_CanPresented, SM_PresentSuccess } from 'com/zkProtocol/presented';
import { feature, on } from '../../game/feature';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { items } from '../bag/goods';
import { BAG, reduceStack, stackById, storageOf } from '../bag/stacks';
import { sendMail } from '../mail/server';
import { letter } from './content';

export default feature({
  answers: [
    on(CM_ReqCanPresented, ({ targetPlayerId: playerId, targetServerId: serverId }, player) => {
      // For an impossible receiver no answer is sent.
      if (receiverOf(player, playerId)) player.send(SM_CanPresented, { playerId, serverId });
    }),
    on(CM_PresentedItem, ({ targetId, itemObjectId }, player) => {
      const receiver = need(receiverOf(player, targetId));
      const stack = need(stackById(player, itemObjectId.toNumber()));
      // Items kept in another storage cannot be given away.
      need(storageOf(player, stack.itemId).storageType === BAG);
      // Comes after all the checks, so a refused gift costs nothing. One piece leaves the stack
      // and one goes into the mail.
      reduceStack(player, stack, 1);
      sendMail(receiver, { ...letter, sender: player.state.name, rewards: [items(stack.itemId, 1)] });
      player.send(SM_PresentSuccess);
    }),
  ],
});

/** Any real player but the giver. */
function receiverOf(giver: Player, id: long): Player | undefined {
  return giver.game.players.real.find((player) => player !== giver && player.state.id === id.toNumber());
}
