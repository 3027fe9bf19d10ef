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
import { SECOND } from '../../game/Clock';
import { feature, on } from '../../game/feature';
import { make, toLong } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { items, readGoods } from '../bag/goods';
import { addItem, countOf, pay } from '../bag/server';
import { nextId, stackById } from '../bag/stacks';
import { toEquipment } from '../equip/server';
import { count, updateTasks } from '../task/server';
import {
  type BoxState,
  type BoxStep,
  findPiece,
  levelUpMs,
  nextStep,
  type Piece,
  refill,
  settle,
  ticketId,
} from './rules';

declare module '../../game/feature' {
  interface PlayerState {
    box: BoxState;
  }
}

const equipmentType = 6;
const doublingItem = 117;
/** "item_.." of what shortens a level-up. */
const speedUpItem = 100106;
const speedUpMs = 60_000;
const mostAtOnce = 100;

export default feature({
  isEarly: true,
  fresh: ({ now }) => ({ box: { level: 1, stage: 0, levelUpEnd: 0, doubleEnd: 0, refilledAt: now, waiting: [] } }),
  tell(player, { box }, occasion) {
    refillTickets(player);
    finish(player);
    if (occasion === 'entry' && box.doubleEnd > player.game.now) sendDoubling(player);
  },
  second(player, { box }) {
    refillTickets(player);
    if (box.levelUpEnd && box.levelUpEnd <= player.game.now) finish(player);
  },
  answers: [
    on(CM_OpenMainBox, ({ count }, player) => finishing(player, () => open(player, count))),
    on(CM_MainBoxIncrStage, (_, player) => finishing(player, () => buy(player, 'stage'))),
    on(CM_MainBoxLevelUp, (_, player) => finishing(player, () => buy(player, 'level'))),
    on(CM_MainBoxSpeedUp, ({ consumeNum }, player) => finishing(player, () => speedUp(player, consumeNum))),
    on(CM_UseItem, ({ guid, num }, player, usual) => {
      const itemId = stackById(player, guid.toNumber())?.itemId;
      if (itemId === hourglassOf(player)) finishing(player, () => speedUp(player, num));
      else if (itemId === doublingItem) double(player, num);
      else usual();
    }),
  ],
  measures: { BOX_LEVEL: ({ state }) => state.box.level },
});

function refillTickets(player: Player) {
  const { box } = player.state;
  const { tickets, since } = refill(countOf(player, ticketId), box.refilledAt, player.game.now);
  box.refilledAt = since;
  addItem(player, ticketId, tickets);
}

function hourglassOf({ game }: Player): number {
  return Number.parseInt(game.tables.value(speedUpItem), 10);
}

/** Takes no more than the time left needs. */
function speedUp(player: Player, hourglasses: number) {
  const { box } = player.state;
  const left = need(box.levelUpEnd) - player.game.now;
  const used = Math.min(hourglasses, Math.ceil(left / speedUpMs));
  pay(player, [items(hourglassOf(player), used)]);
  box.levelUpEnd -= used * speedUpMs;
  player.send(SM_MainBoxSpeedUp);
}

/** Clients wait for the box after a refusal too. */
function finishing(player: Player, step: () => void) {
  try {
    step();
  } finally {
    finish(player);
  }
}

/** The last message of every answer around the box: clients go on when it comes. */
export function finish(player: Player) {
  player.state.box = settle(player.state.box, player.game.now);
  updateTasks(player);
  sendBox(player);
}

export function sendBox(player: Player) {
  const { level, stage, levelUpEnd, waiting } = player.state.box;
  player.send(SM_MainBoxInfo, {
    level,
    stage,
    levelUpMs: toLong(levelUpEnd),
    isFull: false,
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
  if (box.waiting.length > 0) return;
  need(boxes >= 1 && boxes <= mostAtOnce);
  pay(player, [items(ticketId, boxes)]);
  const pieces = box.doubleEnd > player.game.now ? 2 * boxes : boxes;
  const found = Array.from({ length: pieces }, () => toEquipment(player.game.tables, addPiece(player)));
  player.send(SM_OpenMainBox, { itemInfos: found.map(toInfo) });
  count(player, 'OPEN_BOX', boxes);
}

function toInfo(item: Equipment): ItemInfo {
  return make(ItemInfo, { itemType: equipmentType, item });
}

function buy(player: Player, step: BoxStep) {
  const { tables, now } = player.game;
  const { box } = player.state;
  need(nextStep(tables, box) === step);
  pay(player, readGoods(tables.row('BOXLEVELRESOURCE', box.level)?.consumeDefs));
  if (step === 'stage') box.stage++;
  else box.levelUpEnd = now + levelUpMs(tables, box.level);
}

function double(player: Player, hammers: number) {
  const { tables, now } = player.game;
  const { box } = player.state;
  const seconds = Number(tables.row('ITEMRESOURCE', doublingItem)?.effectValue);
  pay(player, [items(doublingItem, hammers)]);
  box.doubleEnd = Math.max(box.doubleEnd, now) + hammers * seconds * SECOND;
  sendDoubling(player);
}

function sendDoubling(player: Player) {
  player.send(SM_MainBoxQuickLevelup, { quickLevelupTime: toLong(player.state.box.doubleEnd) });
}
