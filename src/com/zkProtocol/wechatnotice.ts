import { bool, int, map, message } from 'com/common/connect/structure/declare';

// Notices that the player can subscribe to on the host.

export class CM_WeChatNoticeSetting extends message(2011, {
  settings: map(int, int), // 1 accepted, 0 refused, by notice
  open: bool,
}) {}

export class SM_WeChatNoticeSetting extends message(2012, {
  settings: map(int, int), // 1 accepted, 0 refused, by notice
  open: bool,
}) {}
