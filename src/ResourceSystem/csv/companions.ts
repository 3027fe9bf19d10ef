// biome-ignore-all format: a table is easier to read with several fields on a line
import { attributes, definitions, list, listOf, number, numbers, pair, row, text, texts } from '../row';

/** Element spirits. */
export class ELEMENTRESOURCE extends row({
  id: number, quality: number, name: text, openDay: number,
  res: text, // SPINERESOURCE id
  bgRes: text, scale: number, attr2Name: text, background: text,
  attr1Type: text, // attribute key
  attr1Value: list, attr2Type: text, attr2Value: list, condition: definitions, consume: definitions,
  conditionDes: text, // stands before the progress of a condition
  conditionDes2: text, conditionDes3: text, conditionDes4: text, conditionDes5: text, conditionDes6: text,
}) {}

/** Levels of the element spirits. */
export class ELEMENTLEVELRESOURCE extends row({
  id: number, stage: number, name: text, stageUp: number,
  elementExp: number, // fills the level
  levelAttrs: attributes,
}) {}

/** Training chapters of an element spirit. */
export class ELEMENTTRAINRESOURCE extends row({
  id: number, chapterId: number, elementId: number, condition: definitions, mapId: number, levelId: number,
  monId: number, rewardId: number, stageName: text,
}) {}

/** Places that element spirits explore. */
export class ELEMENTEXPLOREPOSITIONRESOURCE extends row({
  id: number, name: text, showReward: number, showElement: list,
}) {}

/** What they find there. */
export class ELEMENTEXPLOREREWARDRESOURCE extends row({
  id: number, rewardId: number, elementExp: list, positionId: number, conditionDefs: list, i18: number,
}) {}

/** Elite monsters. */
export class ELITEMONSTERRESOURCE extends row({
  id: number, eliteId: number, name: text, quality: number, icon: text, background: text, roleRes: text,
  scale: number, offset: list, levelMax: number,
  itemconsume: number, // its pieces
  consume: text, // "level_count|..": pieces for the next level
  attrs: attributes, // added once for every five levels
  battleSkill: text, // "level_skill_level|.."
  skillId: number, i18Id: number,
}) {}

/** Sets of elite monsters. */
export class ELITEMONSTERSUITERESOURCE extends row({
  id: number, groupId: number, name: text, lv: number, eliteList: texts, attrs: attributes,
}) {}

/** Special steps of the elite monsters. */
export class ELITESPECIALEFFECTRESOURCE extends row({
  id: number, nextId: number, stage: number,
  level: text, // "from_to" of their summed levels
  attr: attributes,
  slotEffect: numbers, // a value for each companion slot, as slotSkillOdds
  slotSkillOdds: numbers, skillId: list, specialSkillId: list, slotEffectShow: text, slotSkillOddsShow: text,
  slotEffectShow2: text, slotSkillOddsShow2: text, notice: number,
}) {}

/** Wing levels of each job. */
export class WINGRESOURCE extends row({
  id: number, job: number, level: number, stage: number,
  clientLevel: number, // level shown on the slot
  showLevel: number,
  type: number, // 1 refining, 2 advancing
  maxStage: number, maxLevel: number,
  consumeItem: number, // item of one step
  upStageConsume: definitions, attrs: attributes, stageAttrs: attributes, exp: number, i18Id: number,
}) {}

/** Looks of the wings at each stage. */
export class WINGUPRESOURCE extends row({
  id: number, wingId: number, res: text, icon: text, name: text, background: text, stage: number, quality: number,
  consume: definitions, attrs: attributes, isDefault: number,
}) {}

/** Wing awakenings, in the order of their ids. */
export class WINGAWAKERESOURCE extends row({
  id: number, res: text, roleRes: text, name: text, quality: number, condition: list, desc: text, consume: definitions,
  attrs: attributes,
}) {}

/** Mounts. */
export class MOUNTBASERESOURCE extends row({
  id: number, name: text, activateType: number, activateConsumes: definitions, isShow: number, skillshow: text,
  head: text, mountEffect: text,
}) {}

/** Mount levels, by 1000 * mount + level. */
export class MOUNTUPDATERESOURCE extends row({
  id: number, mountId: number, level: number,
  mountSign: number, // 2 the top level
  attrs: attributes, consumes: definitions, skill: list,
}) {}

/** Mounts to ride. */
export class CHITAGUARDRESOURCE extends row({ id: number, name: text, consume: definitions, show: number }) {}

/** Their levels. */
export class CHITAGUARDLEVELRESOURCE extends row({
  id: number,
  type: number, // the mount
  level: number, quality: number, headIcon: text, levelName: text, consume: definitions, attr: attributes,
  skill: listOf<number | string>(),
  speed: number, // of the rider
  RideSpine: text, // folder of the animation
  ShowSpine: number, rideScale: text, roleScale: text,
  fix: pair, // [x, y] of the rider on the mount
  frameAnimeFix: list,
}) {}

/** Hidden weapons. */
export class HIDDENWEAPONRESOURCE extends row({
  id: number, type: number, HiddenWeaponType: text, name: text, desc: text, itemId: number, flatId: number,
  changeId: number, attrsType: number, addAttrsType: text, remouldDesc: text, consumes: definitions, exChange: list,
}) {}

/** Their levels; a row holds what the next level takes. */
export class HIDDENWEAPONLEVELRESOURCE extends row({
  id: number, weaponId: number, level: number, needLevel: number, consumes: definitions, attrs: attributes,
  specialAttrs: number, specialAttrsLimit: number,
}) {}

/** Their stars; a row holds what the next star takes. */
export class HIDDENWEAPONSTARRESOURCE extends row({
  id: number, weaponId: number, star: number, consumes: definitions, attrs: attributes, LevelAttrs: number,
}) {}

/** Suits of hidden weapons. */
export class HIDDENWEAPONSUITRESOURCE extends row({
  id: number, name: text,
  suits: listOf<number | string>(), // the weapons
}) {}

/** What a suit gives at a star. */
export class HIDDENWEAPONSUITLEVELRESOURCE extends row({
  id: number,
  groupId: number, // suit
  name: text, star: number, attrs: attributes,
}) {}

/** Artifacts. */
export class ARTIFACTRESOURCE extends row({ id: number, name: text, quality: number, chip: number }) {}

/** Artifact levels. */
export class ARTIFACTUPDATERESOURCE extends row({
  id: number, artifactId: number, name: text, level: number, isMax: number, consume: definitions, attrs: attributes,
  skill: list,
}) {}

/** What the artifact draw holds. */
export class ARTIFACTLOTTORYRESOURCE extends row({
  id: number, quality: number, rewardShow: list, type: number, reward: definitions, value: number, weight: number,
  artifact: number,
}) {}

/** What artifacts of a quality and level give. */
export class ATTRIBUTEBONUSRESOURCE extends row({
  id: number, quality: number, level: number, type: number, value: number, attrs: attributes,
}) {}
