import type { Message } from 'com/common/connect/structure/Message';
import { CM_EquipEnhance, CM_SellEquip, CM_TakeOnEquip, SM_EquipEnhance } from 'com/zkProtocol/equip';
import { CM_GMCommand } from 'com/zkProtocol/gm';
import { CM_UseItem } from 'com/zkProtocol/item';
import {
  CM_MainBoxIncrStage,
  CM_MainBoxLevelUp,
  CM_MainBoxSpeedUp,
  CM_OpenMainBox,
  SM_MainBoxInfo,
} from 'com/zkProtocol/mainbox';
import { CM_Rebirth, SM_Rebirth } from 'com/zkProtocol/miraclehandbook';
import { CM_GetTaskReward, SM_AddTask, SM_GetTaskReward } from 'com/zkProtocol/task';
import { afterEach, beforeEach, expect, it } from 'vitest';
import { toLong } from '../../game/make';
import type { Player } from '../../game/Player';
import { seeded } from '../../game/random';
import { TestClient } from '../../game/TestClient';
import { startWorld, type World } from '../../world';
import { addItem, countOf } from '../bag/server';
import { battleScore, sum } from '../growth/attributes';
import { scoreOf } from '../growth/server';
import { type BoxFault, spoilBox } from './faults';
import { experienceNeeded, type Piece, ticketId } from './rules';

const hourglass = 10104;

let world: World;
let client: TestClient;
let player: Player;

beforeEach(async () => {
  world = await startWorld({ random: seeded(7) });
  client = await TestClient.play(world.url, 'ann');
  player = world.game.players.find('ann') as Player;
});
afterEach(() => world.close());

/** Sends a request and gives the names of all that comes back. */
async function ask<M extends Message>(Request: new () => M, fields: Partial<M> = {}): Promise<string[]> {
  const before = client.received.length;
  client.send(Request, fields);
  await client.beat();
  return client.received.slice(before, -1).map(({ constructor }) => constructor.name);
}

const open = (count = 1) => ask(CM_OpenMainBox, { count });
const takeOn = ({ id, slot }: Piece) => ask(CM_TakeOnEquip, { objId: toLong(id), posId: slot });
const sell = (...pieces: Piece[]) => ask(CM_SellEquip, { objIds: pieces.map(({ id }) => toLong(id)) });
const waiting = () => player.state.box.waiting;
const tickets = () => countOf(player, ticketId);

it('answers in the order that clients need, the box info last', async () => {
  const tasks = ['SM_UpdateTaskInfo', 'SM_UpdateTaskInfo'];
  expect(await open()).toEqual(['SM_Pack_ReduceItem', 'SM_OpenMainBox', ...tasks, 'SM_MainBoxInfo']);
  const score = ['SM_AttributeUpdate', 'SM_BattleScore_Update'];
  expect(await takeOn(waiting()[0])).toEqual(['SM_TakeOnEquip', ...score, 'SM_UpdateTaskInfo', 'SM_MainBoxInfo']);
  await open();
  expect(await sell(...waiting())).toEqual(['SM_SellEquip', 'SM_Purse', 'SM_PlayerUpgrade', 'SM_MainBoxInfo']);
});

it('changes nothing for what is impossible or comes twice', async () => {
  await open(5);
  const [first, ...others] = waiting();
  const stranger = { ...first, id: 999 };
  const only = ['SM_MainBoxInfo'];
  expect(await open()).toEqual(only);
  expect(await takeOn(stranger)).toEqual(only);
  expect(await sell(stranger)).toEqual(only);
  const refused = [...only, 'SM_Notify_Message'];
  expect(await ask(CM_MainBoxIncrStage)).toEqual(refused);
  expect(await ask(CM_MainBoxSpeedUp, { consumeNum: 1 })).toEqual(refused);
  expect(waiting()).toEqual([first, ...others]);
  await sell(...waiting());
  expect(await sell(first)).toEqual(only);
  player.state.bag.stacks = [];
  expect(await open()).toEqual(refused);
});

it('gives twelve gains, then grows at the pace that was planned', async () => {
  const gains: boolean[] = [];
  const levels: number[] = [];
  while (gains.length < 400) {
    await open();
    gains.push(await keepBetter());
    await improveBox();
    client.send(CM_GetTaskReward, { taskIds: Object.keys(player.state.tasks.running).map(Number) });
    player.state.growth.rebirth = 9;
    levels.push(player.state.growth.level);
  }
  const share = (from: number, to: number) => gains.slice(from, to).filter(Boolean).length / (to - from);
  expect(share(0, 12)).toBe(1);
  expect(share(12, 100)).toBeGreaterThan(0.4);
  expect(share(200, 400)).toBeLessThan(0.3);
  expect(levels[99]).toBeGreaterThanOrEqual(9);
  expect(levels[399]).toBeGreaterThanOrEqual(22);
  expect(levels[399]).toBeLessThanOrEqual(26);
  expect(player.state.box.level).toBeGreaterThanOrEqual(4);
  expect(tickets()).toBeGreaterThan(100);
});

/** Wears the better of two pieces and sells the other. */
async function keepBetter(): Promise<boolean> {
  const [found] = waiting();
  const worn = player.state.equipment.worn[found.slot];
  const valueOf = ({ base, excellent }: Piece) => battleScore(world.game.tables, sum(base, excellent), 1);
  const isGain = !worn || valueOf(found) > valueOf(worn);
  if (isGain) await takeOn(found);
  if (waiting().length > 0) await sell(...waiting());
  return isGain;
}

async function improveBox() {
  await ask(player.state.box.stage < 3 ? CM_MainBoxIncrStage : CM_MainBoxLevelUp);
  const { box } = player.state;
  if (box.levelUpEnd) box.levelUpEnd = Date.now();
}

it('finishes a level-up by itself, sooner with the items for it', async () => {
  const { box } = player.state;
  Object.assign(box, { stage: 3 });
  player.state.bag.purse[2] = 150;
  addItem(player, hourglass, 1);
  await ask(CM_MainBoxLevelUp);
  expect(player.state.box.levelUpEnd).toBeGreaterThan(Date.now() + 20_000);
  player.state.box.levelUpEnd += 30_500;
  await ask(CM_MainBoxSpeedUp, { consumeNum: 1 });
  expect(player.state.box.level).toBe(1);
  expect(await client.next(SM_MainBoxInfo)).toMatchObject({ level: 2, stage: 0 });
});

it('takes no more items for a level-up than the time left needs', async () => {
  player.state.box.levelUpEnd = Date.now() + 110_000;
  addItem(player, hourglass, 5);
  await ask(CM_MainBoxSpeedUp, { consumeNum: 4 });
  expect([player.state.box.level, countOf(player, hourglass)]).toEqual([2, 3]);
});

it('gives two pieces a ticket while the double time runs', async () => {
  addItem(player, 117, 1);
  const stack = player.state.bag.stacks.find(({ itemId }) => itemId === 117);
  client.send(CM_UseItem, { guid: toLong(stack?.id ?? 0), num: 1 });
  await open(2);
  expect(waiting()).toHaveLength(4);
  expect(tickets()).toBe(98);
});

it('raises a slot for the price in the table, and the score with it', async () => {
  await open();
  const [{ slot }] = waiting();
  await takeOn(waiting()[0]);
  const before = scoreOf(player);
  client.send(CM_EquipEnhance, { posId: slot });
  addItem(player, 10101, 100);
  player.state.bag.purse[2] = 1000;
  client.send(CM_EquipEnhance, { posId: slot });
  expect(await client.next(SM_EquipEnhance)).toMatchObject({ posId: slot, enhanceLv: 1 });
  expect(scoreOf(player)).toBeGreaterThan(before);
});

it('rewards a task once and leads to the next, which counts what is done already', async () => {
  await open();
  const before = tickets();
  client.send(CM_GetTaskReward, { taskIds: [1, 1, 2] });
  expect(await client.next(SM_GetTaskReward)).toMatchObject({ taskIdList: [1, 1] });
  expect((await client.next(SM_AddTask)).taskEntryVOs).toMatchObject([
    { taskId: 2, executeProgress: 0, totalProgress: 3 },
  ]);
  client.send(CM_GetTaskReward, { taskIds: [1] });
  await client.next(SM_GetTaskReward);
  expect(tickets()).toBe(before + 30);
});

it('stops the experience at the end of a stage until the rebirth', async () => {
  const { growth, tasks } = player.state;
  Object.assign(growth, { level: 10, exp: experienceNeeded(world.game.tables, 10) - 1 });
  await open(2);
  await sell(...waiting());
  expect(growth).toMatchObject({ level: 10, exp: experienceNeeded(world.game.tables, 10) });
  client.send(CM_Rebirth);
  await client.beat();
  expect(growth.rebirth).toBe(0);
  tasks.rewarded.push(101, 102, 103);
  client.send(CM_Rebirth);
  expect(await client.next(SM_Rebirth)).toMatchObject({ rebirthLv: 1 });
  await open(2);
  await sell(...waiting());
  expect(growth.level).toBe(11);
});

it.each<[BoxFault, number[]]>([
  ['silence', []],
  ['refusal', [1]],
  ['stranger', [2]],
  ['boxFirst', [1]],
])('goes wrong with %s when it is told to', async (fault, left) => {
  await open();
  const [found] = waiting();
  player.state.equipment.worn[found.slot] = { ...found, id: 999 };
  const before = client.received.length;
  const end = spoilBox(world.game, fault);
  client.send(CM_TakeOnEquip, { objId: toLong(found.id), posId: found.slot });
  await client.beat();
  end();
  const infos = client.received.slice(before).filter((message) => message instanceof SM_MainBoxInfo);
  expect(infos.map(({ freeEquipmentList }) => freeEquipmentList.length)).toEqual(left);
  await sell(...waiting());
  expect(waiting()).toEqual([]);
});

it('obeys developers only', async () => {
  const addTickets = async () => {
    client.send(CM_GMCommand, { command: 'addItem 10000 7' });
    await client.beat();
  };
  await addTickets();
  expect(tickets()).toBe(107);
  player.isDeveloper = false;
  await addTickets();
  expect(tickets()).toBe(107);
});
