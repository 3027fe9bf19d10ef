import type { Bean } from 'com/common/connect/structure/Bean';
import { long } from 'com/common/connect/utils/long';
import {
  BattleReportActionVO,
  BattleReportBuffEffectVO,
  BattleReportBuffVO,
  BattleReportRoleVO,
  BattleReportSkillResultVO,
  BattleReportVO,
} from 'com/zkProtocol/fight';
import { ByteBuffer } from 'engine';

// Reports written by hand. A unit is named by its id: ten times its camp, and its station.

/** Plain numbers may stand for long ones. */
type Fields<T> = { [Name in keyof T]?: T[Name] extends long ? number : T[Name] };

/** A record as it comes off the wire, where no list or number is missing. */
function wired<T extends Bean>(Record: new (source?: ByteBuffer) => T, fields: Fields<T>): T {
  const record = new Record();
  const { names, fields: types } = record.layout;
  for (const [name, value] of Object.entries(fields)) {
    const isLong = types[names.indexOf(name)].kind === 'long';
    Reflect.set(record, name, isLong ? long.fromNumber(value) : value);
  }
  return new Record(new ByteBuffer(record.write().toBytes()));
}

const campOf = (id: number) => Math.floor(id / 10);
const on = (id: number) => ({ effectCamp: campOf(id), effectStation: id % 10 });

/** A monster with 1000 hit points, unless told otherwise. */
export function role(id: number, configId: number, fields: Fields<BattleReportRoleVO> = {}) {
  const usual = { camp: campOf(id), stationId: id % 10, roleType: 2, configId, hp: 1000, hpMax: 1000, showAnger: true };
  return wired(BattleReportRoleVO, { ...usual, ...fields });
}

export function hit(target: number, hurt: number, fields: Fields<BattleReportSkillResultVO> = {}) {
  return wired(BattleReportSkillResultVO, { ...on(target), hurt, hurtType: [2], ...fields });
}

export function effect(target: number, fields: Fields<BattleReportBuffEffectVO>) {
  return wired(BattleReportBuffEffectVO, { ...on(target), ...fields });
}

export function buff(target: number, buffId: number, buffOnlyId = buffId, buffLayer = 1) {
  return wired(BattleReportBuffVO, { ...on(target), buffId, buffOnlyId, buffLayer });
}

export function action(
  actor: number,
  skillId: number,
  hits: BattleReportSkillResultVO[],
  fields: Fields<BattleReportActionVO> = {},
) {
  const source = { sourceRoleCamp: campOf(actor), sourceRoleStation: actor % 10 };
  return wired(BattleReportActionVO, { ...source, ringIndex: 1, skillId, skillResultList: hits, ...fields });
}

/** Whole, and won, unless told otherwise. */
export function report(
  roles: BattleReportRoleVO[],
  logList: BattleReportActionVO[],
  fields: Fields<BattleReportVO> = {},
) {
  const [selfRoleList, enemyRoleList] = [1, 2].map((camp) => roles.filter((unit) => unit.camp === camp));
  const usual = { reportId: 7, section: 1, isEnd: 1, maxRing: 20, result: 1 };
  return wired(BattleReportVO, { ...usual, selfRoleList, enemyRoleList, logList, ...fields });
}
