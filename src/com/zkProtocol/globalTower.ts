/*
 * Carries the challenge, the reward claim and the opening of the panel, with one state message for
 * the claimed rows and the layer.
 */
import { bool, int, list, message } from 'com/common/connect/structure/declare';

// The soul tower of the championship.

export class CM_WorldCupTowerChallenge extends message(3510, { id: int }) {}
export class CM_WorldCupTowerGainReward extends message(3511, { id: int }) {}
export class CM_WorldCupTowerOpenPanel extends message(3512, {}) {}

export class SM_WorldCupTowerInfo extends message(3513, {
  rewarded: list(int), // rows already claimed
  layer: int,
  isFirst: bool,
  firstType: int,
}) {}
