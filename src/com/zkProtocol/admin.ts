import { int, long, message, text } from 'com/common/connect/structure/declare';

// Two notices of the server.

export class SM_PromptRefresh extends message(-1023, {
  content: text, // asks the player to reload the game; empty for the usual text
}) {}

export class SM_AfterRecharge extends message(-7655, { id: int, gold: long }) {}
