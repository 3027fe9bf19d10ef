import { int, message, text } from 'com/common/connect/structure/declare';

export class SM_QuestionnaireInfo extends message(-14701, { url: text, qid: int }) {}
