// biome-ignore-all format: a table is easier to read with several fields on a line
import type { AccessWay } from 'com/game/getWin/control/GetPopWinControl';
import { definitions, listOf, number, numbered, row, text, texts } from '../row';

/** All items. */
export class ITEMRESOURCE extends row({
  id: number,
  chinaname: text, // name shown
  iconBag: text,
  cornorMARK: number, // corner mark
  itemDescribe: text,
  lookTips: definitions, // contents shown in the tip
  type: text, // kind, such as "EQUIPMENT" or "PANDORA"
  quality: number,
  disguiseId: number, // skin that it gives
  soulLevel: number, deprecatedTime: text, isBatch: number,
  openUi: text, // screen that using it opens
  openPage: number,
  effectValue: text, // what it means depends on the kind
  waybutton: listOf<AccessWay>(), // ways to get it
  autoUse: number, // 1 used on arrival
  actId: number, sign: number, present: number, hide: number,
}) {}

/** Rewards, which many tables name by id. */
export class REWARDRESOURCE extends row({ id: number, rewardDefs: definitions }) {}

/** Costs by id. */
export class CONSUMERESOURCE extends row({ id: number, consumeDefs: definitions }) {}

/** What a "WISHFULBOX" item holds. */
export class GIFTBOXRESOURCE extends row({
  id: number,
  rewardId: number, // its contents
  chooseMax: number, // how many of them may be chosen
}) {}

/** What a "PANDORA" item may hold, "word item_count" in each item column. */
export class PANDORADROPRESOURCE extends row({
  id: number, type: text, num1: number, num2: number, control: number, ...numbered('item', 96, text),
}) {}

/** An older form of the box contents. */
export class PANDORADROPRESOURC extends row({
  id: number, type: text, num1: number, num2: number, ...numbered('item', 96, text),
}) {}

/** Levels of the treasure box. */
export class BOXLEVELRESOURCE extends row({
  id: number,
  stage: number, // differs from the server's when a stage step is due
  consumeDefs: definitions, // price of the next level
  costTime: number, i18Id: number,
  probabilityShow: texts, // "n%" for each quality from the lowest
}) {}

/** What the forge drops at a level. */
export class FORGEFALLINGRESOURCE extends row({
  id: number, level: number, item: number, number: number, fallingGroup1: text, fallingGroup2: text,
  fallingGroup3: text,
}) {}

/** What soul cores can be composed to. */
export class COMPOSERESOURCE extends row({
  id: number, originItemId: number, itemId: number, composeType: number, maxSuccess: number,
  extraItem: texts, // "core_rate": adding it raises the chance
  maxNum: number, // how many may be added
}) {}
