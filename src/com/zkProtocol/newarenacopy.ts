/*
 * Declares the messages of the second arena: choosing targets, fighting, buying tickets, ranking
 * and looking back at past fights. A target from `SM_FreshArenaTarget_Copy` supplies the
 * `playerId` and `serverId` that `CM_ArenaChallenge_Copy` sends, and
 * `SM_ArenaChallengeResult_Copy` then shows both sides with the same record type.
 */
import { bool, int, list, long, message, record, text } from 'com/common/connect/structure/declare';
import { BattleBrief } from './fight';
import { ItemTipMesg } from './packet';
import { ArenaRankPlayerInfoVO } from './rank';

// The second arena, with the messages of `arenaNew`.

export class ArenaRecordVO extends record({
  operation: int, // 2 the player was attacked
  serverId: int,
  playerId: long,
  headUrl: text,
  nickName: text,
  dezarType: int,
  skinDisguise: int,
  headDisguise: int,
  titleDisguise: int,
  scoreChange: int,
  battleBrief: () => BattleBrief,
  time: long,
}) {}

/**
 * Has the same fields as the class of this name in `newarena`, but is a class of its own: a field
 * added there doesn't appear here, and an import must name the right module.
 */
export class SimplePlayerShowVo extends record({
  playerId: long,
  serverId: int,
  name: text,
  battleScore: long,
  level: int,
  headUrl: text,
  dezarType: int,
  skinDisguise: int,
  headDisguise: int,
  titleDisguise: int,
  value: long,
  chitaId: int,
  chitaLevel: int,
}) {}

export class CM_ArenaChallenge_Copy extends message(1601, { playerId: long, server: int }) {}

/**
 * `SimplePlayerShowVo` is passed directly, which works because it is declared above. Moved below
 * this class, it would fail with a reference error while the module loads.
 */
export class SM_ArenaChallengeResult_Copy extends message(1602, {
  win: bool,
  myChangeScore: long,
  targetChangeScore: long,
  playerShowVo: SimplePlayerShowVo,
  target: SimplePlayerShowVo,
  tipMesgs: list(() => ItemTipMesg),
}) {}

export class CM_FreshArenaTarget_Copy extends message(1603, {}) {}

export class SM_FreshArenaTarget_Copy extends message(1604, {
  simplePlayerShowVos: list(SimplePlayerShowVo),
  useTime: int, // tickets left
  refreshTime: long,
  historyWin: int,
}) {}

export class CM_OpenArenaRank_Copy extends message(1606, {}) {}
/**
 * Holds only the player's own standing and a count; the rows of a ranking come in
 * `SM_OpenArenaKingRank_Copy`.
 */
export class SM_OpenArenaRank_Copy extends message(1607, { levelId: int, myRank: int, myValue: long, rankNum: int }) {}

export class CM_BuyArenaTicket_Copy extends message(1609, { num: int }) {}

export class SM_OpenArenaKingRank_Copy extends message(1611, {
  levelId: int,
  rankInfoVOS: list(() => ArenaRankPlayerInfoVO),
  myRank: int,
}) {}

export class SM_ChangeArenaLevel_Copy extends message(1612, { oldLevel: int, nowLevel: int }) {}

export class CM_ArenaRecords_Copy extends message(1613, {}) {}
export class SM_ArenaRecords_Copy extends message(1614, { records: list(ArenaRecordVO) }) {}

export class SM_MyArenaRank_Copy extends message(1615, { myRank: int }) {}
