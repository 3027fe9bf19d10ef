/*
 * Carries levels in two ways: the info message holds the whole map, and the level-up message a
 * single index with its level.
 */
import { int, map, message, record } from 'com/common/connect/structure/declare';

// Intimacy with the soul rings.

export class SoulLoopIntimacyVO extends record({
  levelMap: map(int, int), // by ring
}) {}

export class SM_SoulLoopIntimacyInfo extends message(3931, { soulLoopIntimacyVO: SoulLoopIntimacyVO }) {}

export class CM_SoulLoopIntimacyLevelUp extends message(3932, { index: int }) {}
export class SM_SoulLoopIntimacyLevelUp extends message(3933, { index: int, level: int }) {}
