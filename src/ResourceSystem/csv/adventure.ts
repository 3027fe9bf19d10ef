// biome-ignore-all format: a table is easier to read with several fields on a line
import { definitions, list, number, numbers, pair, row, text } from '../row';

/** Layers of the endless tower, by layer. */
export class CHALLENGETOWERRESOURCE extends row({
  layer: number, mapId: number, name: text,
  isReplace: number, // 1 puts "storey-stage" into the name
  startLevel: number, storey: number, stage: number,
}) {}

/** Rewards on the way up the endless tower. */
export class CHALLENGETOWERPASSREWARDRESOURCE extends row({
  id: number, unlockStorey: number, desc: text,
  isReplace: number, // 1 puts the storey into the text
  reward: number,
}) {}

/** Bonuses to choose from in the endless tower. */
export class CHALLENGETOWERBOOTYRESOURCE extends row({
  id: number, name: text, attrId: number, icon: text, quality: text, foundatuon: number, development: text,
  refreshWeight: text, max: number,
}) {}

/** Floors of the race towers. */
export class RACETOWERRESOURCE extends row({
  id: number,
  race: number, // the tower
  level: number, mapId: number, bossId: number, bossLevel: number, firstReward: definitions, firstTalentShow: list,
  firstTalent: list, sweepReward: definitions, sweepTalentShow: list, sweepTalent: list, firstValue: number,
  sweepValue: number,
}) {}

/** Days on which a race tower is open. */
export class RACETOWERTYPERESOURCE extends row({
  id: number,
  openTime: numbers, // weekdays, 1 Sunday to 7 Saturday
}) {}

/** Floors of the cross-server soul tower. */
export class WORLDCUPTOWERRESOURCE extends row({
  id: number, num: number, rewardId: number, commonRewardId: number, showObjectId: number,
}) {}

/** Chapters of the chapter road. */
export class SOULROADCONDITIONRESOURCE extends row({
  id: number, chaptername: text, chapter: number, condition: list, chapterImg: number,
}) {}

/** Stations of the chapter road. */
export class SOULROADRESOURCE extends row({
  id: number, name: text, fullname: text, loadingTitle: number, isBornInBattlePoint: number, chapter: number,
  checkpoint: number, sort: number,
  matter: text, // "chapter-station"
  difficulty: number, // 2 hard
  showBoss: number, uvs: number, matterPos: pair, pos: pair, imgId: text, rectPos: pair, taskDesc: text,
}) {}

/** Maps of the older chapter road. */
export class VARROWROADMAPRESOURCE extends row({
  id: number, name: text, hard: number, corresponding: text, chapterid: number, bossId: number, monsterLevel: number,
  passRewardShow: text, unlockCondition: list,
}) {}

/** Chapter rewards of the field road. */
export class CHAPTERREWARDRESOURCE extends row({
  id: number,
  hard: number, // difficulty
  chapterid: number, chapterName: text, unlockMap: number, reward: definitions, i18Id: number, killBossId: number,
}) {}

/** Missions of the nine trials. */
export class NINEEXAMINATIONRESOURCE extends row({
  id: number, grade: number, gradeName: text, round: number, bossId: number, level: number, name: text,
  Describe: text, mapId: number, routineReward: number, routineBox: numbers, showReward: number,
}) {}

/** Cells of the nine-trials map. */
export class NINEEXAMINATIONMAPRESOURCE extends row({ id: number, coordinate: list }) {}

/** Boxes of the nine trials. */
export class NINEEXAMINATIONBOXRESOURCE extends row({
  id: number, name: text, icon: text, reward: number,
  consumes: definitions, // trial points
}) {}

/** Rounds of the beast tide. */
export class BEASTTIDECHALLENGERESOURCE extends row({
  id: number, layer: number, round: number, name: text, reward: number, objectId: number, monsterLevel: number,
  roundMapId: number, duration: number,
}) {}

/** Rank rewards of the beast tide. */
export class BEASTTIDERANKRESOURCE extends row({
  id: number, rankType: number, rankCeil: number, rankFloor: number, rewardDefs: number,
}) {}

/** Further rewards of the beast tide. */
export class BEASTTIDEREWARDRESOURCE extends row({ id: number, type: number, condition: number, reward: number }) {}

/** Field bosses. */
export class FORESTBOSSRESOURCE extends row({
  id: number, objectId: number, level: number,
  type: number, // line that they stand on
  condition: definitions, mapId: number, background: text, pos: numbers, fixHeight: number, showSpine: number,
  effect: text, levelShow: text, fixScale: number,
  bossTalk1: text, // said while tries are left
  bossTalk2: text, // said when none are left
  attention: number, itemMustReward: number, itemDrop: number, itemMustShow: list, itemShow: definitions,
}) {}

/** Figures of the alien-training game. */
export class ALIENTRAINRESOURCE extends row({
  id: number,
  type: number, // 2 a monster
  fixScale: number, spinePath: text,
}) {}

/** What can be caught when fishing. */
export class FISHKINDRESOURCE extends row({
  id: number,
  type: number, // 1 fish, 2 role, 3 box, 4 other
  name: text, desc: text, spineId: number, resource: text, iconResource: text, star: number, speed: number,
  speedUpInterval: number, speedUp: number, isSprint: number, isCall: number,
  start: pair, // [x, y] of the picture
  area: pair, // [width, height] that catches
  angle: number, unlockReward: number, coinReward: number, pointReward: number, specialReward: number,
  dialogueResource: text, dialogue: number, refreshSeason: numbers,
  refreshArea: pair, // [from, to] metres of depth
  callRefreshArea: pair, commonWeight: number, rareWeight: number, maxNum: number,
  isPublic: number, // 1 a rare big fish
}) {}

/** Levels of the fishing tools. */
export class FISHEQUIPMENTLEVELRESOURCE extends row({
  id: number,
  type: number, // 1 line, 2 hook, 3 drop
  level: number, consume: number,
  levelLimit: pair, // [tool, level] needed
  effect: number, // for the line: metres of depth
  icon: text,
  hitBox: pair, // [width, height] of the hook
}) {}

/** Rewards for the stars of all fish caught. */
export class FISHHANDBOOKRESOURCE extends row({
  id: number, activityId: number, star: number, reward: number, icon: text, openday: pair,
}) {}

/** Rewards for kinds caught. */
export class FISHTYPEHANDBOOKRESOURCE extends row({
  id: number, activityId: number, type: number,
  catchType: number, // how many kinds
  reward: number, openday: pair,
}) {}

/** Levels of the fishing pass. */
export class FISHWARORDERRESOURCE extends row({
  id: number, activityId: number,
  condition: number, // score
  level: number, isMax: number, commonReward: number, creamReward: number, apexReward: number, openday: pair,
}) {}

/** What opens the tracks of the fishing pass. */
export class FISHWARUNLOCKRESOURCE extends row({
  id: number, activityId: number,
  unlockType: number, // 1 free, 2 items, 3 other
  condition: text, addition: number, rewardType: number, openday: pair,
}) {}
