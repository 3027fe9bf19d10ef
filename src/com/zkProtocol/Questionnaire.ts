import { int, message, text } from 'com/common/connect/structure/declare';

// The player survey.

export class SM_QuestionnaireInfo extends message(-14701, {
  url: text, // the page of the survey
  qid: int,
}) {}
