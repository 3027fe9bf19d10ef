import { bool, int, map, message } from 'com/common/connect/structure/declare';

export class CM_WeChatNoticeSetting extends message(2011, { settings: map(int, int), open: bool }) {}
export class SM_WeChatNoticeSetting extends message(2012, { settings: map(int, int), open: bool }) {}
