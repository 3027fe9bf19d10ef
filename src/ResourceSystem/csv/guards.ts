// biome-ignore-all format: a table is easier to read with several fields on a line
import { attributes, definitions, list, number, numbers, pair, row, text, texts } from '../row';

/** Guards, by item id. */
export class GUARDBASICRESOURCE extends row({
  id: number, name: text, openDay: list, quality: number, qualityName: text, attrDesc: number, notActiveIcon: text,
  model: text, spineId: number, dezarSpineId: number, picture: text, park: number, price: definitions, dispatch: number,
  score: number, dec: text,
  type: number, // kind that dispatch maps and race towers ask for
  atkType: number, position1: number, position2: number, position3: number,
  updateConsume: number, // times the level: price of the next one
  attr: attributes, // at the start
  updateAttr: attributes, // more for each further level
  starAttr: attributes, // more for each star
  skillId: text, // "level_skill_level|..": the last one reached counts
  boneSkill: text, // the same, with the special soul bone
  specialAttrPool: text, specialAttrPool2: text, reset: number, modelUi: number, i18Id: number, battleEffOffset: text,
  subAttr: number, // share in 1/10000 of its special attributes at position 1, then 2 and 3
  subAttr2: number, subAttr3: number, skillProb: number, skillProb2: number, skillProb3: number, recruitSound: number,
  attackSound: number,
  talent: numbers, // talent types open to it
}) {}

/** Break-through steps. */
export class GUARDBREAKRESOURCE extends row({
  id: number, name: text, quality: number, breakLimit: number,
  breakConsume: text, // "item_count,item_count", one for each step
  resetCost: list,
}) {}

/** Points of dispatched guards. */
export class GUARDDISPATCHRESOURCE extends row({
  id: number,
  integral: texts, // "lowest star_highest star_points"
  material: number,
}) {}

/** Maps that guards are sent to. */
export class GUARDDISPATCHTYPERESOURCE extends row({
  id: number, name: text,
  unlockHole: text, // "n|n": price of each slot
  unlockMap: definitions, incomeType: number,
  holeId: text, // "id|id": its slots
}) {}

/** The guard park. */
export class GUARDPARKRESOURCE extends row({
  id: number, type: number, consume: definitions, weight: list, weightShow: list,
}) {}

/** Special attributes of guards. */
export class GUARDSPECIALATTRRESOURCE extends row({
  id: number, attrId: number, name: text, quality: number, max: text, order: number,
}) {}

/** Guard talents. */
export class GUARDTALENTRESOURCE extends row({
  id: number, talentType: number, talentAttrsType: number, name: text,
  preTalent: numbers, // needed first
  attrs: attributes, talentSkill: number,
  consume: pair, // [kind of point, amount]
  icon: text, quality: number,
}) {}

/** Lines of guard talents. */
export class GUARDTALENTTYPERESOURCE extends row({
  id: number, talentType: number, line: number,
  talentID: numbers, // talents on the line, 0 for an empty place
  unlockStar: number,
  activeNum: number, // how many of them can be active
  effectType: number,
}) {}

/** Bonds between guards. */
export class GUARDTRAMMELSRESOURCE extends row({
  id: number, name: text, num: number,
  items: numbers, // the guards that it joins
  attr: attributes, openDay: list,
}) {}

/** Places of the soul bones. */
export class BONERESOURCE extends row({
  id: number,
  type: number, // position; the id is 100 more
  itemId: number,
}) {}

/** Soul-bone levels, by 10000 * bone + level. */
export class BONELEVELRESOURCE extends row({
  id: number, boneId: number, level: number, consume: definitions, generalAttrs: attributes, score: number,
}) {}

/** Refinement of soul bones, by 10000 * bone + quality. */
export class BONEREFINERESOURCE extends row({
  id: number, boneId: number, score: number, quality: number, realQuality: number, starShow: number,
  consume: definitions, generalAttrs: attributes,
  firstPosAttrs: attributes, // more at position 1, then 2 and 3
  secondPosAttrs: attributes, thirdPosAttrs: attributes,
  soulAttrs01: attributes, // more for each martial soul
  soulAttrs02: attributes, soulAttrs03: attributes, soulAttrs04: attributes, soulAttrs05: attributes,
}) {}

/** Stars of the star bone, by star. */
export class BONESTARRESOURCE extends row({
  id: number, boneId: number, score: number, star: number, skillLevel: number, refine: number, stage: number,
  isStage: number, name: text, consume: definitions, generalAttrs: attributes,
}) {}

/** Soul cores, by item id. */
export class HUNHERESOURCE extends row({
  id: number, name: text, fitHoleId: numbers, isMax: number, isCompose: number, quality: number,
  type: number, // kind of slot that it fits
  starNum: number,
  swallow: definitions, // what breaking it down gives
  attr: attributes, starAttr: attributes, skill: list,
}) {}

/** Levels of the soul-core slots. */
export class HUNHEQIANGHUARESOURCE extends row({
  id: number,
  kongId: number, // slot
  level: number, isMax: number, consume: definitions, attr: attributes, i18: number,
}) {}

/** True-body steps of the guards' martial souls. */
export class WUHUNZHENSHENRESOURCE extends row({
  id: number,
  type: number, // guard
  level: number,
  starNum: number, // stars needed in ordinary slots
  attr: attributes, skill: numbers, previewSkills: list, spineId: number, showSpineId: number, offset: list,
  highStarNum: number, // stars needed in final slots
}) {}
