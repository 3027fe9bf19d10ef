import type { Message } from 'com/common/connect/structure/Message';
import { CM_SellEquip, CM_TakeOnEquip } from 'com/zkProtocol/equip';
import { CM_OpenMainBox, SM_MainBoxErrorCD, SM_MainBoxInfo } from 'com/zkProtocol/mainbox';
import type { Answer } from '../../game/feature';
import type { GameServer } from '../../game/GameServer';
import type { Player } from '../../game/Player';
import { addPiece, sendBox } from './server';

/** Ways in which a server may go wrong around the box. Each stands before the usual answers to open, equip and sell. */
export const boxFaults = {
  silence: () => {},
  refusal: (_, player) => sendBox(player),
  coolDown: (request, player, usual) => {
    if (request instanceof CM_OpenMainBox) player.send(SM_MainBoxErrorCD);
    else usual();
  },
  /** After an equip a piece that the client has never seen stands before the one taken off. */
  stranger: (request, player, usual) => {
    if (!(request instanceof CM_TakeOnEquip)) return usual();
    changeBox(player, usual, () => {
      const { box } = player.state;
      addPiece(player);
      box.waiting = [...box.waiting.slice(-1), ...box.waiting.slice(0, -1)];
    });
  },
  unknownItem: (request, player, usual) => {
    if (!(request instanceof CM_OpenMainBox)) return usual();
    changeBox(player, usual, () => {
      for (const piece of player.state.box.waiting) piece.itemId = 999_999;
    });
  },
  /** The box info overtakes all other parts of the answer. */
  boxFirst: (_, player, usual) => {
    const messages = player.hold(usual);
    for (const message of [...messages.slice(-1), ...messages.slice(0, -1)]) player.link?.send(message);
  },
} satisfies Record<string, Answer<Message>>;

export type BoxFault = keyof typeof boxFaults;

/** The fault lasts until the function returned is called. */
export function spoilBox(game: GameServer, fault: BoxFault): () => void {
  const ends = [CM_OpenMainBox, CM_TakeOnEquip, CM_SellEquip].map((Request) => {
    return game.on(Request as new () => Message, boxFaults[fault]);
  });
  return () => {
    for (const end of ends) end();
  };
}

/** The usual answer, with another box info at its end. */
function changeBox(player: Player, usual: () => void, change: () => void) {
  for (const message of player.hold(usual)) {
    if (!(message instanceof SM_MainBoxInfo)) player.link?.send(message);
  }
  change();
  sendBox(player);
}
