/*
 * Builds a fighter of the own side from a hero's record and the bonuses of its place in the
 * line-up. The base values come first, then the station and hidden weapon bonuses, then the
 * skills, and getReady closes the work with the starting HP and anger. It has to stay last, since
 * what it works on must be complete by then.
 */
import { skillRow } from 'ResourceSystem/data/skillRows';
import type { long } from 'com/common/connect/utils/long';
import { RoleType } from 'com/game/battleVision/constant/codes';
import type { AttributeContainerVO } from 'com/zkProtocol/gameobjects';
import type { SkillContainerVO } from 'com/zkProtocol/skill';
import { single } from 'engine';
import { Camp, WHOLE } from '../constant/codes';
import { RoleProperty } from '../constant/RoleProperty';
import { HeroRoleVO } from '../vo/roles';
import { SkillShowVo } from '../vo/SkillShowVo';
import { TargetConditionVO, type TargetRow } from '../vo/TargetConditionVO';
import { RoundFightUtil } from './RoundFightUtil';

const HERO_SKILL_EFFECT = 5;

export interface HeroRecord {
  configId: number;
  skin: number;
  level: number;
  starLevel: number;
  battleScore: long;
  /** The skills to show are its keys. */
  heroSkillMap: ReadonlyMap<number, number>;
  /**
   * The skills that the hero fights with come from skillContainerVO, not from heroSkillMap.
   */
  attributeContainerVO: AttributeContainerVO;
  skillContainerVO: SkillContainerVO;
}

/** Values by attribute name. */
type Bonuses = Readonly<Record<string, number>>;

export class RoundRoleFactory {
  static get ins() {
    return single(RoundRoleFactory);
  }

  /** A fighter of the own side. "ANGER" among the bonuses of the station raises the anger that it starts with. */
  static GenerateHeroVOByStatus(
    stationId: number,
    record: HeroRecord,
    status?: { hpPercent: number } | null,
    stationBonuses: Bonuses = {},
    hiddenWeaponBonuses: Bonuses = {},
    extraSkills: readonly number[] = [],
    moreExtraSkills: readonly number[] = [],
  ): HeroRoleVO {
    const hero = newHero(stationId, record);
    const { buffEnable } = RoundFightUtil;
    // ANGER is taken out so that it goes to getReady and is not set as a station property. With
    // buffs off it drops to 0 along with the bonuses.
    const { ANGER = 0, ...ofStation }: Bonuses = buffEnable ? stationBonuses : {};
    for (const [name, value] of Object.entries(ofStation)) hero.SetStationProperty(name, value);
    for (const [name, value] of Object.entries(buffEnable ? hiddenWeaponBonuses : {})) {
      hero.SetHiddenWeaponProperty(name, value);
    }
    addSkills(hero, record.skillContainerVO, buffEnable ? [...extraSkills, ...moreExtraSkills] : []);
    // Without a status the hero starts at WHOLE, which is full HP; a given 0 stays 0.
    hero.getReady(status?.hpPercent ?? WHOLE, ANGER);
    return hero;
  }

  static GetTargetConditions(rows: readonly TargetRow[]): TargetConditionVO[] {
    return TargetConditionVO.fromRows(rows);
  }
}

function newHero(stationId: number, record: HeroRecord): HeroRoleVO {
  const hero = new HeroRoleVO();
  hero.heroVO = record;
  hero.camp = Camp.OWN;
  hero.stationId = stationId;
  hero.roleType = RoleType.PLAYER;
  hero.configId = record.configId;
  hero.atkType = hero.GetCfg()?.atkType ?? 0;
  hero.profession = hero.GetCfg()?.profession ?? 0;
  hero.skinId = record.skin;
  hero.level = record.level;
  hero.starLevel = record.starLevel;
  hero.battleScore = record.battleScore.toNumber();
  hero.heroskillList = byKey(record.heroSkillMap).map(([skillId]) => new SkillShowVo(skillId, HERO_SKILL_EFFECT));
  for (const [id, value] of record.attributeContainerVO.originAttribute) {
    const name = RoleProperty.GetAttrName(id);
    // Attributes whose id has no name are passed over.
    if (name) hero.SetOriginProperty(name, Number.parseFloat(value));
  }
  return hero;
}

/** By type, so that a replacement comes after the skills that it replaces. The extra ones have the last one's level. */
function addSkills(hero: HeroRoleVO, { skills }: SkillContainerVO, extraIds: readonly number[]) {
  const typeOf = (id: number) => skillRow(id)?.type ?? 0;
  let level = 1;
  // The sort is stable, so skills of one type keep the order of their keys. If the last skill by
  // type has level 3, the extra ones get 3, even when an earlier one has 5; without any skills
  // they get 1.
  for (const [, entry] of byKey(skills).sort(([, a], [, b]) => typeOf(a.id) - typeOf(b.id))) {
    level = Number.parseFloat(entry.level);
    hero.AddSkill(entry.id, hero, level);
  }
  for (const id of extraIds) hero.AddSkill(id, hero, level);
}

/**
 * Sorts a copy by number, so the order in which the map was filled has no effect on the fight.
 */
const byKey = <T>(map: ReadonlyMap<number, T>) => [...map].sort(([a], [b]) => a - b);
