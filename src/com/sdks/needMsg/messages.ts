import { message, text } from 'com/common/connect/structure/declare';

// The signature that the QQ open platform wants before it tells who the player is.

export class CM_GetShareSig extends message(-7052, {}) {}
export class SM_GetShareSig extends message(-7053, { sig: text }) {}
