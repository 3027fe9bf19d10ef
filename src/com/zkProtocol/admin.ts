import { int, long, message, text } from 'com/common/connect/structure/declare';

export class SM_PromptRefresh extends message(-1023, { content: text }) {}
export class SM_AfterRecharge extends message(-7655, { id: int, gold: long }) {}
