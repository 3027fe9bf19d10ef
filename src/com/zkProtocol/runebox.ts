/*
 * Declares the messages that open rune boxes and report their state; ItemInfo is named through
 * arrow functions, so the class is looked up only when they are called.
 */
import { int, message } from 'com/common/connect/structure/declare';
import { ItemInfo } from './item';

// The rune box.

export class CM_OpenRuneBox extends message(-8426, { count: int }) {}
export class SM_OpenRuneBox extends message(-8427, { runeInfo: () => ItemInfo }) {}

export class SM_RuneBoxInfo extends message(-8428, {
  realmLevel: int,
  realmExp: int,
  quenchLevel: int,
  freeRune: () => ItemInfo, // still to be worn or sold
}) {}

export class CM_IncrRuneBoxQuenchLevel extends message(-8429, { count: int }) {}
