/*
 * Declares the messages of the duel between two alliances: sign-up, the timetable, the view of
 * both sides and the result of a fight. Classes from other modules are wrapped in functions, so
 * they are read only when needed and not while this module loads.
 */
import { bool, int, list, long, message, record } from 'com/common/connect/structure/declare';
import { BrawlingAllianceVO } from './model';
import { SimplePlayerShowVo } from './newarena';
import { ItemTipMesg } from './packet';

// The alliance duel. `Singup` is a sign-up.

export class BrawlingRank extends record({ playerId: long, score: int }) {}

export class CM_BrawlingFight extends message(4350, { targetId: long }) {}

export class CM_BrawlingSingup extends message(4351, {}) {}
export class SM_BrawlingSingup extends message(4355, { singup: bool }) {}

export class CM_BrawlingView extends message(4352, {}) {}

export class SM_BrawlingView extends message(4353, {
  joinTimes: int, // sign-ups
  allianceLeft: () => BrawlingAllianceVO,
  allianceRight: () => BrawlingAllianceVO,
}) {}

/**
 * Both rounds pass through the same six stages, from upload to show, and `end` closes the whole
 * duel.
 */
export class SM_BrawlingTime extends message(4354, {
  nextSignUpBegin: long,
  signUpBegin: long,
  signUpEnd: long,
  upLoadFirst: long, // first round
  matchFirst: long,
  prepareFirst: long,
  fightFirst: long,
  fightEndFirst: long,
  showFirst: long,
  upLoadSecond: long, // second round
  matchSecond: long,
  prepareSecond: long,
  fightSecond: long,
  fightEndSecond: long,
  showSecond: long,
  end: long,
}) {}

/**
 * Carries both fighters, so the result can be shown without a further request.
 */
export class SM_BrawlingFightResult extends message(4356, {
  win: bool,
  score: int,
  playerShowVo: () => SimplePlayerShowVo,
  target: () => SimplePlayerShowVo,
  tipMesgs: list(() => ItemTipMesg),
}) {}

export class SM_BrawlingCanSignup extends message(4358, { canSignup: bool }) {}
export class SM_BrawlingCanFight extends message(4359, { canFight: bool }) {}
