/*
 * Carries the state of talents and the requests that change it. SM_TalentInfo brings both the
 * talents and the fighting one of each type, and smaller messages bring parts of that state.
 * Requests about a single talent give its type together with its id, while the collection has ids
 * and messages of its own.
 */
import { int, list, long, map, message, record } from 'com/common/connect/structure/declare';
import { TalentMark } from './item';

// Talents, named by type and id, and the marks worn on them.

export class TalentCollectInfoVO extends record({ id: int, level: int }) {}
export class TalentShowVO extends record({ id: int, level: int, pieceNum: int }) {}

export class TalentVO extends record({
  id: int,
  level: int,
  breakLv: int, // breakthroughs
  pieceNum: int, // pieces held
  talentMarks: map(int, () => TalentMark), // by slot
}) {}

export class CM_TalentBreakthrough extends message(-8501, { type: int, talentId: int }) {}
export class CM_TalentLevelUp extends message(-8502, { type: int, talentId: int }) {}

export class CM_TalentBattleOn extends message(-8505, { type: int, talentId: int }) {}
export class SM_TalentBattleOn extends message(-8503, { type: int, battleTalentId: int }) {}

export class SM_TalentInfo extends message(-8504, {
  type2Id: map(int, list(TalentVO)), // talents by type
  type2BattleTalent: map(int, int), // the talent that fights, by type
}) {}

export class CM_TalentReset extends message(-8506, { type: int, talentId: int }) {}
export class CM_TalentLottery extends message(-8507, {}) {}
export class CM_TalentMarkCompose extends message(-8508, { types: list(int) }) {}
/**
 * The mark is named by objId and its place by type, talentId and posId. Taking a mark off needs
 * the place alone, because a slot is a key of talentMarks and so holds one mark at most.
 */
export class CM_TakeOnTalentMark extends message(-8512, { type: int, talentId: int, posId: int, objId: long }) {}
export class CM_TakeOffTalentMark extends message(-8513, { type: int, talentId: int, posId: int }) {}
/**
 * Brings no fighting talents, so it must not replace the whole state taken from SM_TalentInfo; a
 * change of the fighting talent has SM_TalentBattleOn.
 */
export class SM_TalentInfoUpdate extends message(-8514, { type2Talent: map(int, list(TalentVO)) }) {}
export class SM_TalentCollectInfo extends message(-8515, { collectInfos: map(int, TalentCollectInfoVO) }) {}
export class CM_TalentCollectLevelUp extends message(-8516, { collectId: int }) {}
export class SM_TalentCollectUpdate extends message(-8517, { talentCollectInfo: TalentCollectInfoVO }) {}

export class SM_TalentShow extends message(-8518, {
  talents: list(TalentShowVO), // drawn whole
  talentPieces: list(TalentShowVO),
}) {}

export class CM_TalentBreakthroughAll extends message(-8519, {}) {}
