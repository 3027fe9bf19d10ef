/*
 * Declares the request that gives away an item, the question whether a player can be given one,
 * and the replies.
 */
import { int, long, message } from 'com/common/connect/structure/declare';

// Giving an item to another player.

export class CM_PresentedItem extends message(3201, {
  targetId: long,
  serverId: int,
  itemObjectId: long,
  itemModelId: int,
}) {}

export class SM_PresentSuccess extends message(3202, {}) {}

export class CM_ReqCanPresented extends message(3203, { targetPlayerId: long, targetServerId: int }) {}
/**
 * Has no yes or no, just the ids of a player and a server.
 */
export class SM_CanPresented extends message(3204, { playerId: long, serverId: int }) {}
