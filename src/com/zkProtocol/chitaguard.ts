/*
 * Carries the activating, riding, leaving and levelling of the animals, each named by its `id`.
 * The state comes back as a list with the ridden one, a level-up as a single `ChitaVO`.
 */
import { int, list, message, record } from 'com/common/connect/structure/declare';

// Chitas, the animals to ride.

export class ChitaVO extends record({ id: int, level: int }) {}

export class CM_ChitaActivation extends message(3301, { id: int }) {}

/**
 * Since `chitaId` 0 means on foot, 0 cannot serve as the id of an animal.
 */
export class SM_ChitaInfo extends message(3302, {
  chitaId: int, // 0 on foot
  list: list(ChitaVO),
}) {}

export class CM_ChitaOnRide extends message(3303, { id: int }) {}
export class CM_ChitaUnRide extends message(3304, {}) {}

export class CM_ChitaLevelup extends message(3305, { id: int }) {}
export class SM_ChitaLevelup extends message(3306, { chitaVO: ChitaVO }) {}
