// biome-ignore-all format: a table is easier to read with several fields on a line
import { definitions, list, listOf, number, numbers, pair, record, row, text, texts } from '../row';

/** Maps and dungeons. */
export class MAPRESOURCE extends row({
  id: number, name: text,
  isReplace: number, // 1 puts `corresponding` into the name
  corresponding: text,
  mapType: number, // kind, 101 a personal boss
  roundMapId: number, nameIcon: text, nameNumIcon: number, objectId: number, monsterLevel: number, monsterYear: text,
  enterConditionDefs: definitions, // needed to enter
  group: number, duration: number, waitTime: number, endTime: number, passRewardShow: text, sweepRewardShow: text,
  chapterid: number, layer: number, bossId: number,
  sweepConsume: numbers, // price of each sweep in turn
}) {}

/** Route and spawn points of a map. */
export class MAPPOINTRESOURCE extends row({
  id: text, mapId: number, monsterPoint: list, jumpPoint: record,
  sequence: listOf<{ x: number; y: number }>(), // units enter at the last one
}) {}

/** Battle grounds. */
export class ROUNDMAPRESOURCE extends row({
  id: number, name: text, type: number, res: text, centerPivot: list, myStationPos: record, enemyStationPos: record,
}) {}

/** Effects that decorate the main scene. */
export class MAINSHOWRESOURCE extends row({
  id: number, resPath: text,
  scale: number, // percent
  duration: pair, // [shortest, longest] seconds between two plays
  mapDezarId: number, // the martial soul whose stretch they stand in
  pivotX: number, pivotY: number,
}) {}

/** The figures of the main scene. */
export class NPCRESOURCE extends row({
  id: number, name: text,
  npcType: number, // 0 ordinary, 1 likes, 2 martial-soul exchange, 3 and 4 miracle manual, 5 fisherman
  extraParams: text, // what the type needs
  spineId: number, dezarSpineId: number,
  modelZoom: number, // percent
  effect: text, layer: number,
  mapDezarId: number, // the martial soul whose stretch it stands in
  px: number, py: number,
  buttonId: number, // function that it opens
  btnName: texts, // [confirm, cancel] of its dialog; empty opens at once
  show: number, icon: text, talk: text, npcSoundId: number, npcresid: text, sketch: text, npchead: text,
  direct: number, chat: text, funclist: number, notice: number, desc: text, iconHigh: number, mapType: number,
  mapId: number, isMission: number, bubbleId: number, bornPos: list, nameHigh: number, click: number,
  activityId: number, npcresid2: text, isFloat: number, canClick: number,
}) {}

/** Figures, as a skeleton, as frames or both. */
export class SPINERESOURCE extends row({
  id: number,
  fixScale: number, // percent
  fixHeight: number, // px added to the height of name and bars
  actIndexs: numbers,
  spinePath: text, // skeleton
  framePath: text, // folder of the frames
  lowFramePath: text,
}) {}

/** What the player's figure says. */
export class CONTENTRESOURCE extends row({
  id: number,
  type: number, // 1 at random, 2 after the tasks in `key`, 3 at level key[0]
  key: numbers, // of type 1: [shortest, longest] seconds between two
  duration: number,
  judgment: number, // 1 while asleep
  role1chat: text, // the words of each martial soul
  role2chat: text, role3chat: text, role4chat: text, role5chat: text, role6chat: text,
}) {}

/** When and where other players walk through the main scene. */
export class SCANTIMERESOURCE extends row({
  id: number,
  openAndEndTime: text, // "day,day;HH:MM_HH:MM,.."; empty for always
  area: text, // "min,max_min,max" in px
  value: text, // weight of each area, "n_n"
}) {}

/** Scan areas. */
export class SCANAREARESOURCE extends row({ id: number, CentreCoordinate: list, CoordinateGroup: list }) {}
