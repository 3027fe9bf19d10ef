// biome-ignore-all format: a table is easier to read with several fields on a line
import { definitions, list, listOf, number, numbers, pair, row, text, texts } from '../row';

/** Every function of the game by function id: its button, its place and what opens it. */
export class BUTTONSORTRESOURCE extends row({
  id: number, name: text,
  twoButton: numbers, // functions whose buttons sit under this one
  type: number, // opens the screen; the first row of a type stands for it
  posType: number, // menu area
  order: number,
  isRetract: number, // 1 stays when the menu is folded
  light: number, // 1 glows until clicked
  npcId: number, isShowTime: number,
  countDown: number, // hours before the end in red; -1 always shows the time
  clickRecord: number, // 1 remembers the first click
  openKey: texts, // "1:level", "2:main task", "5:open-server day"; all are needed
  forceItems: list, forceLimit: number, activityId: numbers, isNewIcon: number,
  platid: texts, // the only builds that show it, as in gameid and pf; empty for all
  gameid: texts, pf: texts, auditingShow: number,
  pay: number, // 0 closed where payments are off
  chatHog: number, // hidden on some mini-game hosts
  backGround: text,
  earlyShow: number, // listed before it opens
  isPreloadIcon: number,
  show: number, // its opening is celebrated
  redPoint: number, // badge behind the red dot
  lockTip: number, // left out of its parent's list while closed
  openType: number, // which text tells what still opens it
  key: text,
}) {}

/** Order of the buttons at the bottom right of the main screen. */
export class BUTTONORDERRESOURCE extends row({
  id: number,
  name: text, // the button's key
  order: number,
}) {}

/** Ways to get something, offered by item tips and after a defeat. */
export class ACCESSRESOURCE extends row({
  id: number, name: text,
  icon: number, // function id
  // The first one opens function type `value`, if its key is 1.
  link: listOf<{ key: number | string; value: number | string; param?: unknown }>(),
  superrule: list,
  buttonId: number, // function that must be open
  guide: number, // guide that item tips start in place of the link
  desc: number,
}) {}

/** Steps of the tutorials. */
export class ACTIVERESOURCE extends row({
  id: number, group: number,
  step: number, // order within the group
  type: number,
  key: text, // starts the guide, together with the type
  isForce: number, // 1 lets nothing else be touched
  bubbleChat: text, chat: text, arrowPosition: number, save: number, ladyPosition: number,
  dialogPosition: pair, // [x, y]
  coordinates: pair, // [x, y] from the middle of the screen
  picture: text,
  mask: number, // 1 a round hole, else a rectangle
  offset: numbers, // [dx, dy, dw, dh] of the hole
  ctor: number, // the anchor pointed at; 100 the guide's own background
  clickstream: number, // report code of the click
}) {}

/** Short guides to a function. */
export class FUNCTIONACTIVERESOURCE extends row({
  id: number,
  guides: numbers, // the anchors to visit, in order
}) {}

/** Quests that lead to a function. */
export class FUNCTIONQUESTRESOURCE extends row({
  id: number, functionId: number, targetText: text, targetDefs: definitions, rewardId: text, sort: number, jump: text,
  guide: number,
}) {}

/** Previews of functions to come, with a reward once they open. */
export class ADVANCENOTICERESOURCE extends row({
  id: number, name: text, functionId: number,
  seeLv: definitions, // {type: "LevelGT", value}: seen from that level
  type: number,
  drawCondition: definitions, // {type: "Function", value}: the function that must be open
  icon: text, detailDesc: text, openDesc: text, order: number, reward: number,
}) {}

/** Pages of the comic that introduces a function once. */
export class COMICRESOURCE extends row({
  id: number, buttonId: number, resPath: text, picLayer: number, playTime: number, playInterval: number, picPos: list,
  SoundId: number,
}) {}
