/*
 * Declares the messages that list gifts by id, open one by its recharge id and report the outcome.
 */
import { bool, int, list, message } from 'com/common/connect/structure/declare';

// Gifts for new players.

export class SM_AllNewPlayerGift extends message(-8301, { newPlayerGiftIdList: list(int) }) {}
export class SM_NewPlayerGift extends message(-8302, { newPlayerGiftId: int }) {}
export class CM_OpenNewPlayerGift extends message(-8303, { rechargeId: int }) {}
/**
 * Names no gift, so the receiver has to know which request it answers.
 */
export class SM_OpenNewPlayerGiftResult extends message(-8304, { result: bool }) {}

export class SM_NewPlayerExtraInfo extends message(-8305, {
  buy: bool, // has paid once
}) {}
