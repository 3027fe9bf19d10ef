/*
 * Describes a fight as nested records and carries the whole of it in one message as a compressed
 * block. The report holds hit points before and after, details of both sides and, one level down,
 * lists of log entries; an entry in turn can hold a skill log with its own damage, buff and summon
 * records. Most records name each other directly, so a record must be declared above the one that
 * uses it, or loading the module fails.
 */
import {
  bool,
  bytes,
  double,
  fieldOf,
  int,
  list,
  long,
  map,
  message,
  record,
  text,
} from 'com/common/connect/structure/declare';
import { ByteBuffer } from 'engine';
import { AccountAlterDetailInfo } from './packet';

// The log of a fight that the server computed for a test. It is only printed.

export class ServerFightTestDurationLog extends record({ onlyId: long, targetId: long }) {}
export class ServerFightTestPositionLog extends record({ x: int, y: int, decimalX: double, decimalY: double }) {}

export class ServerFightTestSkillBuffLog extends record({
  casterId: long,
  targetId: long,
  buffId: int,
  buffOnlyId: long,
}) {}

export class ServerFightTestSkillDamageLog extends record({
  targetId: long,
  ignore: bool,
  dodge: bool,
  knowingAttack: bool,
  perfectAttack: bool,
  deadlyAttack: bool,
  critAttack: bool,
  reflect: long,
  damage: long,
  recover: long,
  faShenPiYou: bool,
  summonShareDamage: map(long, int),
  friendShareDamageMapByYuanHu: map(long, int),
  huzhuReflect: map(long, int),
  siwangxianjiReflect: map(long, int),
  chongshen: bool,
  sheShouTianFu: bool,
  doubleHitDamage: long,
  strikeBackDamage: long,
  anger: int,
}) {}

export class ServerFightTestSummonLog extends record({ summonId: long, objectResId: int }) {}

export class ServerFightTestSkillLog extends record({
  skillId: int,
  realOwnerId: long,
  isDoubleHit: bool,
  isYouHunHit: bool,
  xixue: int,
  skillToTargetLogs: list(ServerFightTestSkillDamageLog),
  buffLogs: list(ServerFightTestSkillBuffLog),
  summonLog: ServerFightTestSummonLog,
  durationSkillLog: ServerFightTestDurationLog,
  triggerSkill: map(int, int),
  anger: int,
}) {}

/**
 * Buff logs occur both here and inside skillLog, so code that wants the buffs of an entry has to
 * look in both places.
 */
export class ServerFightTestLog extends record({
  logType: text,
  personId: long,
  objectType: text,
  timeStamp: long,
  excuteTime: int,
  targetId: long,
  skillLog: ServerFightTestSkillLog,
  extraParam: map(int, long),
  shieldBuffHurtTargets: map(long, int),
  buffValue: list(int),
  position: ServerFightTestPositionLog,
  buffLogs: list(ServerFightTestSkillBuffLog),
}) {}

export class ServerFightTestLogInfo extends record({ infos: map(long, list(ServerFightTestLog)) }) {}

export class ServerFightTestReport extends record({
  id: long,
  id2: long,
  winnerAccount: int,
  randSeed: int,
  mapId: int,
  time: int,
  player2HpForAttackBegin: map(long, int),
  player2HpForDefancerBegin: map(long, int),
  player2HpForAttackEnd: map(long, int),
  player2HpForDefancerEnd: map(long, int),
  attackInfo: list(() => AccountAlterDetailInfo),
  defanceInfo: list(() => AccountAlterDetailInfo),
  logInfo: ServerFightTestLogInfo,
  delRoleNpcToConfigIdMap: map(long, int),
}) {}

/** A fight that the server computed for a test, packed into one block. */
export class ResServerFightTestReport extends message(-1011, { byteArray: bytes }) {
  /**
   * Unpacks the block again on each read, so keep the result in a variable when several fields are
   * needed. Assigning a field of the result does not change byteArray; a change lasts only when
   * the whole report is assigned back. A missing or zero-length block gives null before anything
   * is inflated.
   */
  get report(): ServerFightTestReport | null {
    if (!this.byteArray?.length) return null;
    const block = new ByteBuffer(this.byteArray.toBytes());
    block.inflate();
    return fieldOf(ServerFightTestReport).read(block);
  }
  /**
   * Compresses only once the report is fully written. The getter inflates first and reads
   * afterwards, so the two must change together.
   */
  set report(report: ServerFightTestReport | null) {
    this.byteArray = new ByteBuffer();
    fieldOf(ServerFightTestReport).write(this.byteArray, report);
    this.byteArray.deflate();
  }
}
