/*
 * Keeps the monsters' levels, the squads they stand in and the levels of their suits. One message
 * brings the full state, and later answers carry the part that changed: a monster, a squad, the
 * active squad or the suits.
 */
import { int, map, message, record } from 'com/common/connect/structure/declare';

// Elite monsters of the player and their squads.

export class EliteMonsterSquadVO extends record({
  squadMap: map(int, int), // monster by place
}) {}

export class EliteMonsterVO extends record({ id: int, level: int }) {}

/**
 * Squads are nested two deep: `squadMap` gives an `EliteMonsterSquadVO`, whose own `squadMap`
 * gives the monster at a place.
 */
export class SM_EliteMonsterPlayerInfo extends message(-14721, {
  squadId: int, // the active one
  monsterInfoMap: map(int, EliteMonsterVO),
  squadMap: map(int, EliteMonsterSquadVO),
  suiteMap: map(int, int),
}) {}

export class CM_EliteMonsterLevelUp extends message(-14722, { id: int }) {}
export class SM_EliteMonsterLevelUp extends message(-14723, { monsterVO: EliteMonsterVO }) {}

/**
 * Here `squadMap` is the flat map of one squad, unlike the field of that name in
 * `SM_EliteMonsterPlayerInfo`. The answer calls the same kind of map `monsterMap`.
 */
export class CM_EliteMonsterTakeIn extends message(-14724, {
  squadId: int,
  squadMap: map(int, int), // monster by place
}) {}

export class SM_EliteMonsterTakeIn extends message(-14725, {
  squadId: int,
  monsterMap: map(int, int), // monster by place
}) {}

export class CM_EliteMonsterSwitchSquad extends message(-14726, { squadId: int }) {}
export class SM_EliteMonsterSwitchSquad extends message(-14727, { squadId: int }) {}

export class CM_EliteMonsterSuiteLevelUp extends message(-14728, { suiteId: int }) {}

export class SM_EliteMonsterSuiteLevelUp extends message(-14729, {
  suiteMap: map(int, int), // level by suit
}) {}
