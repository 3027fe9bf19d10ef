/*
 * Declares the messages for drawing, activating, upgrading and wearing artifacts. SM_Artifact
 * holds the list of artifacts with the draw counters, and SM_ArtifactDrawResult what a draw gave.
 */
import { bool, int, itemMap, list, long, message, record } from 'com/common/connect/structure/declare';
import { ItemInfo } from './item';

// Artifacts, drawn and worn.

export class Artifact extends record({ id: int, level: int, wear: bool }) {}
export class ArtifactDrawRecord extends record({ time: long, drawTimes: int, reward: itemMap(() => ItemInfo) }) {}

export class CM_ArtifactDrawRecord extends message(-8331, {}) {}
/**
 * Numbered -8337 although its request is -8331; the numbers between belong to other messages.
 */
export class SM_ArtifactDrawRecord extends message(-8337, { drawRecordList: list(ArtifactDrawRecord) }) {}

export class CM_ActivateArtifact extends message(-8332, { id: int }) {}
export class CM_UpgradeArtifact extends message(-8333, { id: int }) {}
export class CM_DrawArtifact extends message(-8334, {}) {}
/**
 * One request for both directions: wear is true to put the artifact on and false to take it off.
 */
export class CM_WearOrTakeOffArtifact extends message(-8335, { id: int, wear: bool }) {}

export class SM_Artifact extends message(-8336, {
  artifactList: list(Artifact),
  freeTimes: int, // free draws left
  counter: int, // draws until the next reward
}) {}

export class SM_ArtifactDrawResult extends message(-8338, { resultList: list(int) }) {}
