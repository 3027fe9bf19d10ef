import { Camp, RoleType } from 'com/game/battleVision/constant/codes';
import { DamageType } from 'com/game/RoundFight/constant/DamageType';
import {
  BattleReportActionVO,
  BattleReportBuffVO,
  BattleReportRoleVO,
  BattleReportSkillResultVO,
  type BattleReportVO,
} from 'com/zkProtocol/fight';
import { make, toLong } from '../../game/make';
import { Buff, Skill, STAR_SPIRIT } from './content';

const HOST_STATION = 1;
const SPIRIT_STATION = 6;
/** It gains a star with each action of its host, and attacks with this many. */
const MOST_STARS = 3;

/**
 * Lets a summon help the fighter at station 1. The rules know no summons, so it joins a fight that is decided: its
 * attacks miss.
 */
export function addSpirit(report: BattleReportVO) {
  const spirit = { camp: Camp.OWN, stationId: SPIRIT_STATION, bindStationId: HOST_STATION, roleType: RoleType.SUMMON };
  report.selfRoleList.push(
    make(BattleReportRoleVO, { ...spirit, configId: STAR_SPIRIT, hp: toLong(1), hpMax: toLong(1) }),
  );
  const lastRing = report.logList.findLast(isOfHost)?.ringIndex ?? 0;
  const afterwards = report.logList.find(({ ringIndex }) => ringIndex > lastRing);
  // The host has fallen.
  afterwards?.endRemoveBuffs.push(starsOn(SPIRIT_STATION, 0), starsOn(HOST_STATION, 0));
  let stars = 0;
  report.logList = report.logList.flatMap((action) => {
    const target = action.skillResultList.find(({ effectCamp }) => effectCamp === Camp.ENEMY);
    if (!isOfHost(action) || !target) return action;
    const isReady = stars === MOST_STARS;
    stars = isReady ? 1 : stars + 1;
    action.endAddBuff.push(starsOn(SPIRIT_STATION, stars), starsOn(HOST_STATION, stars));
    return isReady ? [missed(action, target), action] : action;
  });
}

const isOfHost = ({ sourceRoleCamp, sourceRoleStation }: BattleReportActionVO) =>
  sourceRoleCamp === Camp.OWN && sourceRoleStation === HOST_STATION;

/** The spirit shows them as a ring, its host as an icon with their number. */
function starsOn(effectStation: number, buffLayer: number): BattleReportBuffVO {
  const buffOnlyId = toLong(-effectStation);
  return make(BattleReportBuffVO, { effectCamp: Camp.OWN, effectStation, buffId: Buff.STARS, buffOnlyId, buffLayer });
}

function missed(
  { ringIndex, turnIndex }: BattleReportActionVO,
  { effectCamp, effectStation }: BattleReportSkillResultVO,
): BattleReportActionVO {
  const miss = make(BattleReportSkillResultVO, { effectCamp, effectStation, hurtType: [DamageType.DODGE] });
  return make(BattleReportActionVO, {
    ringIndex,
    turnIndex,
    sourceRoleCamp: Camp.OWN,
    sourceRoleStation: SPIRIT_STATION,
    skillId: Skill.THROW,
    skillResultList: [miss],
  });
}
