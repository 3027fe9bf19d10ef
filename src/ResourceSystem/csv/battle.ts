// biome-ignore-all format: a table is easier to read with several fields on a line
import type { SkillReleaseConditionVO } from 'com/game/RoundFight/vo/SkillReleaseConditionVO';
import type { TargetRow } from 'com/game/RoundFight/vo/TargetConditionVO';
import { list, listOf, number, numbers, row, text, texts } from '../row';

/** Skills of players, guards and monsters. */
export class SKILLRESOURCE extends row({
  id: number, skillName: text, nameFlyId: number,
  designerDesc: text, // long description, may hold "@{formula}"
  shortdesignerDesc: text, activeCondDefs: list, skillLevel: number,
  type: number, // 1 active, 2 normal attack, 3 passive, 4 group, 5 replaces others
  skillGroup: texts, // ids of the skills that a group gives
  skillReplace: texts, // "skill_skill|skill"
  moduleId: number,
  triggerPoint: number, // when a passive one fires
  triggerParam: text,
  useTime: text, // number of uses, empty for any
  isPublicSkill: number, cd: text, priority: number, designerDesc2: text, qSmallIco: text, iconLevel: text,
  showEffect: text, selfEffect: numbers, selfGroundEffect: numbers, targetEffect: numbers,
  targetGroundEffect: numbers, // EFFECTSHOWRESOURCE ids, as in the other effect lists
  sceneEffect: numbers,
  hurtDelay: number, // ms to the hit
  soulCost: number, angerCost: number, releaseCondition: listOf<Partial<SkillReleaseConditionVO>>(),
  targetConditionType: number, targetCondition: listOf<TargetRow>(),
  damageType: text, // attribute that the damage builds on
  damageBaseAddtionRatio: text, // formula in "LV", in 1/10000
  damageExtra: text, // formula in "LV", added flat
  isRealDamage: number,
  maxDamageType: text, // attribute that caps the damage
  maxDamageRatio: number, // 1/10000
  suckBloodRatio: number, // 1/10000
  // One for each entry of triggerBuffCondition.
  triggerBuff: listOf<{ buffId: string | number; triggerRate: string | number }>(),
  triggerBuffCondition: listOf<TargetRow>(), skillPower: number, dezarType: number,
}) {}

/** Skills that a job can learn. */
export class SKILLSTUDYRESOURCE extends row({
  id: number, job: number, order: number, skillId: number, skillLevel: number, nextSkillId: number,
  maxSkillId: number, priority: number, condition: list, consume: list,
}) {}

/** Buffs. */
export class EFFECTRESOURCE extends row({
  id: number, qBuffName: text, qBuffDec: text,
  benefitType: number, // group that removal works on
  surroundEffectId: numbers, // EFFECTSHOWRESOURCE ids by state
  effectShowid: numbers,
  buffKind: number, // buffs that share an icon
  buffUniqueType: number, uniqueBuffLayer: number, needShowName: number, nameFlyId: number, targetCondition: text,
  defType: text, // keyword of its logic, which reads value and extraParam
  value: text, extraParam: text,
  effectKey: text, // attribute concerned
  realDamage: number, triggerDelay: number, triggerPoint: number, triggerParam: text,
  triggerTime: text, // how often it fires
  duration: text, // rounds; 0 at once, -1 for ever
  mergeTime: number, // not 0: repeats merge
  overlay: number, // 2 a repeat adds, else it starts again
  uniqueType: number, // 1 ends others of its defType, 2 of its id
  deactiveTriggerPoint: number, deactivetriggerParam: text, group: text, priority: number, retainAfterDeath: number,
}) {}

/** Effect animations in battle. */
export class EFFECTSHOWRESOURCE extends row({
  id: number, resPath: text, scale: text, delay: number, pivotX: number, pivotY: number,
  ballType: number, // not 0 flies to its target
  ballParam: text, ballSpeed: number, color: number,
}) {}

/** Names that fly up over a unit, as pictures. */
export class BATTLEFLYNUMBERRESOURCE extends row({
  id: number,
  type: number, // 1 buff, 2 skill
  displayType: number, imgName: text, scale: number, pivotY: number, duration: number,
}) {}

/** Skills of a job in battle. */
export class BATTLESKILLRESOURCE extends row({
  id: number, skills: numbers, defaultSkill: number, baseAoeSkill: numbers,
}) {}

/** Playback settings for each kind of battle. */
export class DUNGEONRESOURCE extends row({
  id: number, dungeonType: number,
  skipRing: number, // round from which it can be skipped
  // Of type "OPEN_SERVER": another round from that day on.
  specialSkipCondtion: listOf<{ type: string; value: string; ring: string }>(),
  beginDelay: number, playDelay: number, finishDelay: number, showSpeed: number,
  forceSpeed: number, // fixed speed in 1/10000, 0 leaves the player's
  canShare: number, canReplay: number,
}) {}

/** States of a unit that conditions and formulas can name. */
export class STATEVALUERESOURCE extends row({
  id: number, attr: text,
  type: number, // 1 number of buffs of kind `param`, 2 whether there is one, 3 worked out by the battle
  param: text,
}) {}

/** Summoned units. */
export class SUMMONRESOURCE extends row({ id: number, name: text, skills: list }) {}

/** Heroes that fight in battles. */
export class HERORESOURCE extends row({
  id: number, name: text, rarity: number, profession: number, faction: number, dezarSpineId: number, baseSkin: number,
  shadow: text, desc: text, atkBase: number, defBase: number, hpBase: number, speedBase: number, atkAdd: number,
  defAdd: number, hpAdd: number, speedAdd: number, atkRate: number, defRate: number, hpRate: number, atkType: number,
  normalAttackId: number, skill: list, cost: list, giftBoxId: list, assetsGet: number, sort: number, itemId: number,
  appearSound: number, deadSound: number, relation: list,
}) {}

/** Skins of the heroes. */
export class HEROSKINRESOURCE extends row({
  id: number, name: text, heroId: number, skinItemId: number, atkAddRate: number, hpAddRate: number,
  defAddRate: number, aspAddRate: number, spineId: number, scale: number, headIcon: text, headHeight: number,
  desc: text, cost: list, condition: list, i18n: number, sort: number,
}) {}

/** Flight effects of bows. */
export class ARCHER_FLYEFFECT extends row({
  equidId: number, qName: text, qTrajectoryEffect: text, qUseEffect: text, qHitEffect: text, qFlyPenetrate: number,
}) {}

/** Grades for the result of a dungeon. */
export class COPYEVALUATIONRESOURCE extends row({
  id: number, type: number,
  passlevel: number, // the grade
  passtime: number, killnum: number, floor: number,
}) {}
