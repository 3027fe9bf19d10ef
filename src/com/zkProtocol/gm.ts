import { message, text } from 'com/common/connect/structure/declare';

// Commands of game masters.

export class CM_GMCommand extends message(-1002, {
  command: text, // a word and its arguments, separated by blanks
}) {}
