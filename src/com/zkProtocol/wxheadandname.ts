import { int, long, message, text } from 'com/common/connect/structure/declare';

// Name and picture from the host's profile.

export class CM_UpdateHeadAndName extends message(-1140, { headUrl: text, nickName: text }) {}
export class SM_UpdateHeadAndName extends message(-1141, { headUrl: text, nickName: text }) {}

export class CM_HeadAuditRecord extends message(-1144, { imgId: text, imgUrl: text, state: int }) {}

export class SM_HeadAuditInfo extends message(-1145, {
  cdType: int, // the review's cooldown
  cdEndTime: long,
}) {}
