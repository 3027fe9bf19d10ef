/*
 * Carries likes in two separate parts: the counts with the ids already liked, and the list of
 * players who can be liked with what is shown of them. An id in targetIds matches the playerId of
 * a target, which tells whether that player was liked before.
 */
import { int, list, long, message, record, text } from 'com/common/connect/structure/declare';

// Likes for the best players, who stand in the main scene.

export class ThumbsTargetVO extends record({
  playerId: long,
  nickName: text,
  rebirthLevel: int,
  passAreaBossId: int,
  battleScore: long,
  skinDisguise: int,
  titleDisguise: int,
  deZarType: int,
  thumbsupTimes: long,
}) {}

export class ThumbsVO extends record({
  thumbsTotleCount: long,
  dailyCount: int,
  targetIds: list(long), // liked already
}) {}

export class CM_ThumbsUp extends message(-14940, { targetId: long }) {}
export class SM_LoadThumbsUp extends message(-14941, { vo: ThumbsVO }) {}
export class SM_ThumbsTargetInfo extends message(-14942, { targetVOS: list(ThumbsTargetVO) }) {}
export class CM_LoadThumbsTargetInfo extends message(-14943, {}) {}
