import { int, list, message, text } from 'com/common/connect/structure/declare';

// Inviting friends with a share code.

export class CM_ShareCode extends message(1861, { type: int, ext: text }) {}
export class SM_ShareCode extends message(1862, { type: int, code: text }) {}

export class SM_InviteGiftInfo extends message(1863, {
  inviteNum: int,
  rewards: list(int), // already claimed, rows of INVITEFRIENDRESOURCE
}) {}

export class CM_CheckShareCode extends message(1864, { code: text }) {}
