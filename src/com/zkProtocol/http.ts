/*
 * Sends a gift code as text and brings back a numeric result.
 */
import { int, message, text } from 'com/common/connect/structure/declare';

// Gift codes.

export class CM_ActivCode extends message(-7004, { code: text }) {}

export class SM_ActivCode extends message(-7005, {
  code: int, // 1 accepted
}) {}
