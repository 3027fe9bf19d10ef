import { CM_UseItem, type Equipment, ItemInfo } from 'com/zkProtocol/item';
import {
  CM_MainBoxIncrStage,
  CM_MainBoxLevelUp,
  CM_MainBoxSpeedUp,
  CM_OpenMainBox,
  SM_MainBoxInfo,
  SM_MainBoxQuickLevelup,
  SM_MainBoxSpeedUp,
  SM_OpenMainBox,
} from 'com/zkProtocol/mainbox';
import { nextId, pay, takeItem } from './bag';
import { type BoxState, type BoxStep, findPiece, levelUpMs, nextStep, type Piece, settle, ticketId } from './boxRules';
import { toEquipment } from './equipment';
import type { GameServer } from './GameServer';
import { readGoods } from './goods';
import { toLong } from './make';
import type { Player } from './Player';
import { count, updateTasks } from './tasks';

const equipmentType = 6;
const doublingItem = 117;
/** "item_.." of what shortens a level-up. */
const speedUpItem = 100106;
const speedUpMs = 60_000;
const mostAtOnce = 100;

export function newBox(): BoxState {
  return { level: 1, stage: 0, levelUpEnd: 0, doubleEnd: 0, waiting: [] };
}

export function installBox(game: GameServer) {
  game.onEntry((player) => {
    const { box } = player.state;
    sendBox(player);
    if (box.doubleEnd > Date.now()) sendDoubling(player);
  });
  game.onSecond((player) => {
    const { box } = player.state;
    if (box.levelUpEnd && box.levelUpEnd <= Date.now()) finish(player);
  });

  game.on(CM_OpenMainBox, ({ count }, player) => {
    open(player, count);
    finish(player);
  });
  game.on(CM_MainBoxIncrStage, (_, player) => {
    if (payFor(player, 'stage')) player.state.box.stage++;
    finish(player);
  });
  game.on(CM_MainBoxLevelUp, (_, player) => {
    const { box } = player.state;
    if (payFor(player, 'level')) box.levelUpEnd = Date.now() + levelUpMs(game.tables, box.level);
    finish(player);
  });
  game.on(CM_MainBoxSpeedUp, ({ consumeNum }, player) => {
    speedUp(player, consumeNum);
    finish(player);
  });
  game.on(CM_UseItem, ({ guid, num }, player, usual) => {
    const stack = player.state.bag.stacks.find(({ id }) => id === guid.toNumber());
    if (stack?.itemId === hourglassOf(player)) {
      speedUp(player, num);
      finish(player);
    } else if (stack?.itemId !== doublingItem) usual();
    else if (takeItem(player, doublingItem, num)) double(player, num);
  });
}

function hourglassOf({ game }: Player): number {
  return Number.parseInt(game.tables.value(speedUpItem), 10);
}

function speedUp(player: Player, items: number) {
  const { box } = player.state;
  if (!box.levelUpEnd || !takeItem(player, hourglassOf(player), items)) return;
  box.levelUpEnd -= items * speedUpMs;
  player.send(SM_MainBoxSpeedUp);
}

/** The last message of every answer around the box: clients go on when it comes. */
export function finish(player: Player) {
  player.state.box = settle(player.state.box, Date.now());
  updateTasks(player);
  sendBox(player);
}

export function sendBox(player: Player) {
  const { level, stage, levelUpEnd, waiting } = player.state.box;
  player.send(SM_MainBoxInfo, {
    ...{ level, stage, levelUpMs: toLong(levelUpEnd), isFull: false },
    freeEquipmentList: waiting.map((piece) => toEquipment(player.game.tables, piece)),
  });
}

/** One more found piece that waits for the player's decision. */
export function addPiece(player: Player): Piece {
  const { tables, random } = player.game;
  const { box, equipment, growth } = player.state;
  const filled = [...Object.keys(equipment.worn).map(Number), ...box.waiting.map(({ slot }) => slot)];
  const found = findPiece(tables, random, { boxLevel: box.level, playerLevel: growth.level, filled });
  const piece = { id: nextId(player), ...found };
  box.waiting.push(piece);
  return piece;
}

/** Nothing opens while a piece waits; a request that was held back by a broken line may come twice. */
function open(player: Player, boxes: number) {
  const { box } = player.state;
  if (box.waiting.length > 0 || boxes > mostAtOnce || !takeItem(player, ticketId, boxes)) return;
  const pieces = box.doubleEnd > Date.now() ? 2 * boxes : boxes;
  const found = Array.from({ length: pieces }, () => toEquipment(player.game.tables, addPiece(player)));
  player.send(SM_OpenMainBox, { itemInfos: found.map(toInfo) });
  count(player, 'OPEN_BOX', boxes);
}

function toInfo(item: Equipment): ItemInfo {
  return Object.assign(new ItemInfo(), { itemType: equipmentType, item });
}

function payFor(player: Player, step: BoxStep): boolean {
  const { tables } = player.game;
  const { box } = player.state;
  if (nextStep(tables, box) !== step) return false;
  return pay(player, readGoods(tables.row('BOXLEVELRESOURCE', box.level)?.consumeDefs));
}

function double(player: Player, items: number) {
  const { box } = player.state;
  const seconds = Number(player.game.tables.row('ITEMRESOURCE', doublingItem)?.effectValue);
  box.doubleEnd = Math.max(box.doubleEnd, Date.now()) + items * seconds * 1000;
  sendDoubling(player);
}

function sendDoubling(player: Player) {
  player.send(SM_MainBoxQuickLevelup, { quickLevelupTime: toLong(player.state.box.doubleEnd) });
}
