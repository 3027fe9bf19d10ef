// biome-ignore-all format: a table is easier to read with several fields on a line
import { attributes, definitions, list, listOf, long, number, numbers, pair, recordOf, row, text } from '../row';

/** Player levels. */
export class PLAYERLEVELRESOURCE extends row({
  id: number,
  exp: long, // fills the level
  attrs: attributes,
  getExp: definitions, // experience for selling equipment of this level
  specialPowerPrim: number, // weight of special attributes in the battle score, in 1/10000
}) {}

/** How levels are named, a row for each band of levels. */
export class LEVELSHOWRESOURCE extends row({
  id: number,
  name: text, // "{0}" stands for the level shown
  wide: number, upLv: number,
  trueLv: pair, // [lowest, highest] true level
  showLv: number, // taken off the true level
  uiIcon: number, icon: text, iconEffect: text, offsetX: number, groudEffect: text, uiEffect: text, repressId: number,
  attrTitle: text, skillTitle: text, headBox: text, chatBox: text, type: number, desc: text, desc3: text, attrs: list,
  imgType: number,
}) {}

/** Rebirth steps, from step 0, and their titles. */
export class CONVERTCAREERRESOURCE extends row({
  id: number, tape: number, condition: numbers,
  name: text, // title
  disguiseId: number, modelUi: number, thunderNum: number, sound: list, soulLoopEffect: list, flyTime: number,
  nextTime: number, damageRate: list,
  showName: text, // short title
  nameFormat: text, icon2: text, icon3: text,
  limit: number, // highest player level of the step
  star: number, i18Id: number,
}) {}

/** The martial souls, each with its stretch of the main scene. */
export class PLAYEREXCHANGERESOURCE extends row({
  id: number,
  soulSpine: number, // figure of the soul
  bgSpine: number, // figure of the desk, 0 none
  playTime: number, // ms between two strikes at the box
  headIcon: text, soulSpecial: list, desc: number, sort: number, condition: number, consume: list, i18Id: number,
  atkType: number,
  soundId: number, // sound of a strike
  atkSound: number, // sound of an attack
  isBlock: number,
  rolePos: pair, // [x, y] in the stretch, as the other places
  deskSpineId: number, deskPos: pair, deskLayer: number, hunhuanPos: pair, rabbitPos: pair, upgradePanelName: text,
  bgmId: number, // music, 0 keeps what plays
  mapSort: number, // order of the stretches
}) {}

/** The jobs. */
export class JOBRESOURCE extends row({
  id: number, type: number, time: number, branch: number, name: text, create: number, bornSkill: list,
  spineId: number, dezarSpineId: number, atkType: number,
}) {}

/** Model of a job for players without a look of their own. */
export class ROLERESOURCE extends row({ id: number, job: number, modelResourse: text }) {}

/** The attributes. */
export class ATTRSHOWRESOURCE extends row({
  id: number,
  attr: text, // key in code, such as "ATK"
  attrName: text, // name
  name: text,
  str: text, // label in lists
  type: number, sort: number,
  attrKind: number, // 2 and 3 grow with an item's battle and resistance bonus
  attrType: number, battleAttrType: number,
  attrPower: text, // weight of one unit in the battle score
  boneAttr: number, // order on soul bones
  soulSpiritShow: number, soulMonsterShow: number,
  runeSort: number, // order in tips
  runeType: number,
  specialPowerSign: number, // counts through the level's special weight
}) {}

/** What a point in a base attribute gives each job, as decimal factors. */
export class ATTRADDPOINTRESOURCE extends row({
  id: number, job: number,
  type: number, // base attribute, 1 to 4
  atk: text, defense: text, maxHp: text, hit: text, skillHurtRate: text, dodge: text,
}) {}

/** Figure skins, head pictures and titles. */
export class DISGUISERESOURCE extends row({
  id: number,
  type: number, // 1 skin, 2 head picture, 3 title
  subtype: number, // tab of the skin screen
  subtypeArea: number, name: text, quality: number,
  initialHide: number, // hidden until owned
  widthX: number, widthY: number,
  openDay: number, // listed from that open-server day
  condition: definitions,
  headShow: listOf<number | string>(), // [skin, its level] needed
  autoWear: number, icon: text, effect: text,
  dezarId: listOf<number | string>(), // martial souls that may wear it, empty for all
  spineId1: text, // the look for each martial soul
  spineId2: text, spineId3: text, spineId4: text, spineId5: text, spineId6: text, dec: text, dec2: text,
  islevelUp: number, // attributes and skill come from DISGUISELEVELRESOURCE
  attr: attributes,
  skillId: text, // "skill_level"
  time: number, i18Id: number,
}) {}

/** Levels of the skins that can grow. */
export class DISGUISELEVELRESOURCE extends row({
  id: number, disguiseId: number, actibeDisguiseId: number, level: number,
  max: number, // 1 the top level
  consume: definitions, attr: attributes,
  skillId: text, // "skill_level"
  notice: number, skillDes: text,
}) {}

/** Tasks. */
export class TASKRESOURCE extends row({
  id: number,
  type: number, // 1 main task
  describe: text,
  isReplace: number, // what fills the text: 0 nothing, 1 the target, 2 a tower layer, 3 a chapter-road map
  nextTriggerTaskId: number,
  task: listOf<{ type: string; param: string | number }>(), // targets; the first one's `param` is shown
  triggerCondDefs: list, reward: definitions,
  openUi: recordOf<{ type: string; value: string }>(), // of type "OpenUI": the screen that a click opens
  guides: numbers, // guide steps while the task runs
  clickstream: number, // report code of the reward
}) {}
