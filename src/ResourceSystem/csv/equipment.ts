// biome-ignore-all format: a table is easier to read with several fields on a line
import { attributes, definitions, list, long, number, numbers, row, text, texts } from '../row';

/** Equipment pieces. */
export class EQUIPMENTRESOURCE extends row({
  id: number, itemId: number,
  equipmentIconId: number, // look when worn
  equipmentIconId1: text, // icon for each martial soul
  equipmentIconId2: text, equipmentIconId3: text, equipmentIconId4: text, equipmentIconId5: text,
  equipmentIconId6: text,
  name: texts, // one for each martial soul
  jobLimit: numbers, // empty for all jobs
  equipmentType: text, // slot
  excellenceId: number,
  attrType1: number, // set of enhancement levels
  attrType2: number, // set of extra levels
  isDts: number, strengthLimit: number, agilityLimit: number, vitalityLimit: number, intelligenceLimit: number,
}) {}

/** How a piece looks on the figure, by job, slot and look number. */
export class EQUIPMENTSHOWRESOURCE extends row({
  id: number, jobId: number, equipmentType: text, equipmentIconId: number, equipName: text, equipModel: text,
}) {}

/** Levels that equipment can be raised to. */
export class EQUIPMENTENHANCERESOURCE extends row({
  id: number,
  type: number, // 1 enhancement, else extra level
  effRes: text, posId: number,
  attrType: number, // set that a piece names
  level: number, nextLevel: number, consumes: definitions, attrs: attributes,
}) {}

/** The soul-ring skill of a slot for each martial soul. */
export class SOULLOOPSKILLRESOURCE extends row({
  id: number, equipmentType: text,
  unlockLevel: number, // player level
  spearSkill: number, sausageSkill: number, hammerSkill: number, rabbitSkill: number, angelSkill: number,
  towerSkill: number,
}) {}

/** Levels of the soul-ring skills. */
export class SOULLOOPSKILLLEVELRESOURCE extends row({
  id: number, equipmentType: text, skillLevel: number, isMax: number,
}) {}

/** Awakening levels of the soul rings. */
export class SOULLOOPAWAKENLEVELRESOURCE extends row({
  id: number, equipmentType: text, awakenLevel: number, consume: definitions, skillLevel: number, attrs: attributes,
  baseAttrsType: texts, // attributes of the piece that grow
  baseAttrs: numbers, // by how much, in 1/10000
  isMax: number,
}) {}

/** The awakening skill of a slot for each martial soul. */
export class SOULLOOPAWAKENSKILLRESOURCE extends row({
  id: number, equipmentType: text, spearSkill: number, sausageSkill: number, hammerSkill: number, rabbitSkill: number,
  angelSkill: number, towerSkill: number,
}) {}

/** Intimacy levels of the soul rings. */
export class SOULLOOPINTIMACYRESOURCE extends row({
  id: number,
  equipmentType: number, // slot number
  level: number, max: number, effect: text, consume: definitions,
  effectShow: text, // what the level gives, lines split by "<br>"
  effectSweep: number, attr: attributes,
  skillId: text, // "skill_level"
  notice: number, skillDes: text,
}) {}

/** Battle-armour pieces. */
export class FIGHTARMORRESOURCE extends row({
  id: number, name: text, show: number, skillName: text, itemId: number, iconImg: text, iconEff: text,
  type: number, // slot
  group: number, // suit
  suiteName: text,
}) {}

/** Quality steps of a battle-armour piece. */
export class FIGHTARMORPROGRESSRESOURCE extends row({
  id: number,
  fightId: number, // the piece
  level: number, quality: number, progressName: text, iconImg: text, iconEff: text, consumes: definitions,
  attrs: attributes, attrsConditions1: number, attrs1: list, attrsDesc1: text, attrsConditions2: number, attrs2: list,
  attrsDesc2: text,
  skillNumConditions: number, // pieces of the suit needed for the skill
  skillQualityConditions: number, // and their quality
  skillQualityConditionClient: number, skillConditionsDesc: text, skillNeed: list, skillId: numbers,
}) {}

/** What a number of pieces of one suit gives. */
export class FIGHTARMORSUITRESOURCE extends row({
  id: number,
  type: number, // suit
  suitNumCondition: number, // pieces needed
  suitIcon: text, suitEff: text,
  suitQualityCondition: number, // and their quality
  suitQualityConditionClient: number, attrs: attributes,
}) {}

/** Runes, by item id. */
export class RUNEBASICTRESOURCE extends row({
  id: number, name: texts, icon: texts, quality: number,
  type: number, // the place that the rune goes to
  firAttributeRan: text, suit: text, atk: text, maxHp: text, defense: text, newAtkSpeed: text, dizzyRate: text,
  criRate: text, doubleHitRate: text, newDodge: text, reflectRate: text, attackRecover: text, dizzyRateReduce: text,
  reStunResist: text, doubleHitRateReduce: text, newDodgeResist: text, reflectRateResist: text,
  vampirismResistReduce: text,
}) {}

/** Rune casting. */
export class RUNECASTRESOURCE extends row({ id: number }) {}

/** Rune levels. */
export class RUNELEVELRESOURCE extends row({
  id: number, level: number, basic: long, second: number, secondDef: number, reward: text,
}) {}

/** Rune realms. */
export class RUNEREALMRESOURCE extends row({ id: number, levelWeight: text, exp: number }) {}

/** Rune suits. */
export class RUNESUITRESOURCE extends row({
  id: number, type: number, name: text, grade: number, newSkillId: number, preview: text, background: text,
}) {}

/** Marks that fit into talents. */
export class MARKRESOURCE extends row({
  id: number, name: text, quality: number, type: number, grade: number, icon: text, attribute: attributes,
  itemId: number, synthesis: number,
}) {}

/** Talents. */
export class TALENTRESOURCE extends row({
  id: number, name: text, background: text, type: number, quality: number, icon: text, itemId: number,
  stoneNum: number, // mark slots
  stoneUnlock: text, // "level|level" that opens them
  stoneType: text, // "type|type" of the marks that fit
  combineId: number, i18Id: number,
}) {}

/** Breaks of a talent. */
export class TALENTSTARRESOURCE extends row({
  id: number, effectId: number,
  cost: text, // pieces for each break, "n|n|n"
  maxLv: text, gradeMax: number,
}) {}

/** Talent levels. */
export class TALENTUPDATERESOURCE extends row({
  id: number,
  cost1: text, // "item=count" to the next level, as cost2
  cost2: text, attack: number, hp: number, defence: number,
  unlock: number, // break level needed
}) {}

/** Collections of talents. */
export class TALENTCOLLECTRESOURCE extends row({
  id: number, name: text,
  talentID: text, // "id|id"
  attributeId: number, base: text,
  coefficient: text, // an entry for each level, "n|n"
}) {}
