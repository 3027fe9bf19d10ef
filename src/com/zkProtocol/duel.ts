/*
 * Asks for a duel with a player, named by server and id, and reports its result. The answer
 * describes both sides in the same form, with `isRobot` marking a robot.
 */
import { bool, int, long, message, record, text } from 'com/common/connect/structure/declare';

// A duel between two players.

export class DuelVO extends record({
  serverId: int,
  playerId: long,
  name: text,
  dezarType: int,
  skinDisguise: int,
  headDisguise: int,
  titleDisguise: int,
  head: text,
  isRobot: bool,
}) {}

export class CM_DualStart extends message(1821, { serverId: int, target: long }) {}
export class SM_DuelResult extends message(1822, { selfVO: DuelVO, targetVO: DuelVO, result: int }) {}
