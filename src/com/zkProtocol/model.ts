import { chosen, int, list, long, places, record, text } from 'com/common/connect/structure/declare';
import { BrawlingRank } from './alliancebrawling';
import { PlayerHeadVO } from './disguise';
import { i18nRecordOf } from './i18n';

// Records that several packages carry.

export class BrawlingMemberVO extends record({
  playerId: long,
  serverId: int,
  rank: int,
  name: text,
  fightPower: long,
  loseCount: int,
  fightCount: int, // fights done
  hpPercent: int,
  rebirthLv: int,
  headVO: () => PlayerHeadVO,
}) {}

export class BrawlingAllianceVO extends record({
  allianceId: long,
  name: text,
  serverId: int,
  flag: int,
  fightPower: long,
  score: int,
  status: int, // 1 without an opponent: a bye
  members: list(BrawlingMemberVO),
  rank: list(() => BrawlingRank),
}) {}

/** One value of a localised text; its type tells what it is. */
export class I18nWrapInfo extends record({
  type: int,
  info: chosen((value: { type: number }) => i18nRecordOf(value.type)),
}) {}

export class I18nUtils extends record({
  i18nId: int, // row of the server's texts
  systemNews: int, // row of the system news, which limits who sees it; 0 none
  infos: places(I18nWrapInfo), // values for the places in the text, in order
}) {}
