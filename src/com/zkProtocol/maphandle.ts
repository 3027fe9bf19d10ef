/*
 * Moves the player within and between maps. Entering and changing name both game and map, while
 * quitting names the map alone; positions are shorts.
 */
import { int, message, short, text } from 'com/common/connect/structure/declare';

// Maps of the different games.

export class CM_CMove extends message(-10401, { currentX: short, currentY: short, targetX: short, targetY: short }) {}

export class CM_CEnter extends message(-10402, {
  gameType: int,
  mapId: int,
  plat: text, // the player's server
}) {}

export class SM_CChangeMap extends message(-10404, { gameType: int, mapId: int }) {}
export class CM_CQuit extends message(-10405, { mapId: int }) {}
