import { bool, int, long, message } from 'com/common/connect/structure/declare';

// Players of the maker's own staff.

export class CM_BanChat extends message(3691, { playerId: long, serverId: int }) {}
export class SM_InnerGMInfo extends message(3692, { isInner: bool }) {}
