/*
 * Carries the wish for a new name to the server and brings back a code with the name.
 */
import { int, message, text } from 'com/common/connect/structure/declare';

// Renaming the player.

export class CM_ChangeName extends message(-14691, { changeName: text }) {}

export class SM_ChangeName extends message(-14692, {
  code: int, // 1 to 6 refused
  newName: text,
}) {}
