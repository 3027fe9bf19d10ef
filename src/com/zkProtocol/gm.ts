import { message, text } from 'com/common/connect/structure/declare';

export class CM_GMCommand extends message(-1002, { command: text }) {}
